/*
 * Builds the vault screen: a thief with a coin to toss, and one button for each way to play. Both
 * buttons call the EnterVault component on the root, which also receives the animator.
 */
using Content.Characters;
using FE;

namespace Content.Screens;

/// <summary>Stands in: the hub, so far a thief and two buttons.</summary>
internal static class EnterVaultScene
{
    private const string Name = "enter_vault";

    private static readonly TextTable Text = new("title_screen_text");

    [Resource(Name)]
    private static FlowState State() =>
        new()
        {
            _uiScreen = Name,
            _navBarAction = FlowState.NavBarAction.ShowMoveEnd,
            _navBarActionDelay = .2f,
            _invokeUiPostMove = true,
            _musicTag = MusicTag.Menus,
        };

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        var (root, canvas) = scene.AddScreen("Vault");
        var screen = root.Add<EnterVault>();
        Figure thief = Figures.Mannequin("fox", "sack", Clips.Repeating("hero"));
        TossedCoin.GiveTo(thief);
        // The thief hangs straight on the root, without a HallFigure, so he does not scale with
        // the entrance. At 174 he stands 6 degrees off the 180 that faces the camera.
        root.AddChild(thief.Object).LocalRotation = Rotations.Yaw(174);

        canvas
            .AddButton(Text["PLAY_SNIPER"], Place.BottomRight(Theme.Margin, 124, Grid.Span(3), 60), Face.Stop, "scope")
            .OnClick(screen.OnClickSniper);
        // The Enter key is bound to this button only, so it starts the thief's game.
        canvas.AddButton(Text["PLAY_THIEF"], Grid.MainAction, Face.Buy, "mask", isMain: true).OnKey(Key.Enter).OnClick(screen.OnClickThief);
        screen._animator = root.AddMotion();
    }
}
