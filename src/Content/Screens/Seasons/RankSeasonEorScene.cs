using FE;

namespace Content.Screens;

/// <summary>Stands in: the season's standing, so far only the way on.</summary>
internal static class RankSeasonEorScene
{
    private const string Name = "rank_season_eor";

    private static readonly TextTable Text = new("title_screen_text");

    [Resource(Name)]
    private static FlowState State() => new() { _uiScreen = Name, _requireBlur = true };

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        var (root, canvas) = scene.AddScreen("Season");
        var screen = root.Add<RankSeasonEOR>();
        DialogBox box = canvas.AddDialogBox("Notice", Text["CLOSED_TITLE"], Text["CLOSED_MESSAGE"], "trophy", Face.Plain);
        box.AddButton(Text["CONTINUE"], Face.Go).OnKey(Key.Enter).OnClick(screen.OnClickContinue);
        screen._animator = root.AddMotion();
    }
}
