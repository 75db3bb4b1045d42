using FE;

namespace Content.Screens;

/// <summary>Stands in: the screen after a round, so far a ribbon and the way on.</summary>
internal static class EndOfRoundScene
{
    private const string Name = "end_of_round";

    private static readonly TextTable Text = new("title_screen_text");

    [Resource(Name)]
    private static FlowState State() =>
        new()
        {
            _uiScreen = Name,
            _panelType = NarrativePanel.PanelType.EndOfRound,
            _musicTag = MusicTag.Highscore,
        };

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        var (root, canvas) = scene.AddScreen("End of round");
        var screen = root.Add<EOR>();
        canvas.AddRibbon(Text["ROUND_OVER"], Place.Top(0, 32, 460, 60), Face.Buy);
        canvas.AddButton(Text["CONTINUE"], Grid.MainAction, Face.Go, isMain: true).OnKey(Key.Enter).OnClick(screen.OnClickContinue);
        screen._animator = root.AddMotion();
    }
}
