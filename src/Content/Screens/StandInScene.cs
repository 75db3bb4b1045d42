/*
 * Gives any number of flow states one shared placeholder: State keeps the caller's name but points
 * _uiScreen at the scene registered under Name. Build fills that scene with a notice whose button
 * leads back through StandInScreen, which also gets the motion as its animator.
 */
using FE;

namespace Content.Screens;

/// <summary>Stands in: for the screen of every state that no file declares.</summary>
internal static class StandInScene
{
    private const string Name = "stand_in";

    private static readonly TextTable Text = new("title_screen_text");

    public static FlowState State(string name) =>
        new()
        {
            Name = name,
            _uiScreen = Name,
            _navBarAction = FlowState.NavBarAction.Show,
            _requireBlur = true,
        };

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        var (root, canvas) = scene.AddScreen("Not open yet");
        var screen = root.Add<StandInScreen>();
        DialogBox box = canvas.AddDialogBox("Notice", Text["CLOSED_TITLE"], Text["CLOSED_MESSAGE"], "hammer", Face.Plain);
        box.Veil.Hidden();
        box.AddButton(Text["BACK"], Face.Quiet).OnClick(screen.OnClickBack);
        screen._animator = root.AddMotion();
    }
}
