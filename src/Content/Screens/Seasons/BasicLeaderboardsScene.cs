/*
 * Builds the screen of all-time leaders: a podium on the roof backdrop, a tile for each of its
 * three steps, the ranking panel with four tabs, and buttons to the season and the clans. Build
 * adds the screen component first, because everything after it fills or uses its fields.
 * AddLeaders must run before Podium.AddTo, which takes screen.leaders and reads its children by
 * place.
 */
using FE;

namespace Content.Screens;

/// <summary>The best of all time on their steps, and the way to the other rankings.</summary>
internal static class BasicLeaderboardsScene
{
    private const string Name = "basic_leaderboards";
    private const float PodiumX = -1.18f;
    /// <summary>
    /// Turns PodiumX into canvas units, so that the tiles line up with the podium in the scene:
    /// -1.18 * 222 is about -262.
    /// </summary>
    private const float PixelsPerMetre = 222;

    private static readonly TextTable Text = new("leaderboards_text");

    [Resource(Name)]
    private static FlowState State() => States.UnderBars(Name);

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("League");
        BasicLeaderboards screen = root.Add<BasicLeaderboards>();
        canvas.AddShade();
        canvas.AddTitle(Text["LEAGUE"], "trophy", 200);
        AddLeaders(screen, canvas);
        Podium.AddTo(root.AddBackdrop(Venue.Roof), screen.leaders, PodiumX, 1);

        canvas
            .AddRankingPanel(screen)
            .AddRankingTabs(
                screen,
                (Text["TAB_SNIPERS"], Text["SIDE_SNIPERS"]),
                (Text["TAB_THIEVES"], Text["SIDE_THIEVES"]),
                (Text["TAB_HEADSHOTS"], Text["SIDE_HEADSHOTS"]),
                (Text["TAB_ESCAPES"], Text["SIDE_ESCAPES"])
            );
        canvas
            .AddButton(Text["TO_SEASON"], Place.BottomLeft(Theme.Margin, 29, 192, 48), Face.Plain, "star")
            .OnClick(screen.OnSeasonPressed);
        canvas.AddButton(Text["TO_CLANS"], Place.BottomLeft(232, 29, 192, 48), Face.Crew, "crew").OnClick(screen.OnClansPressed);
        screen._animator = root.AddMotion();
    }

    private static void AddLeaders(BasicLeaderboards screen, SceneObject canvas)
    {
        SceneObject side = canvas.AddNode("Side", Place.TopLeft(136, 64, 400, 28));
        screen.sideTitle = side.AddLabel(Words.For("Side title"), Place.All, Theme.OnScene.Left.Sized(18).In(Theme.Gold));
        screen.sideFader = screen.sideTitle.Object.Add<Group>();

        screen.leaders = canvas.AddNode("Leaders", Place.Middle(PodiumX * PixelsPerMetre, -222, 672, 74));
        // The tiles are added in order of place, while step gives the side: first in the middle,
        // second at -228, third at 228. Podium takes child 0 as first place, so this order must
        // stay.
        foreach ((int index, int step) in ((int[])[0, -1, 1]).Index())
            screen.leaders.AddLeaderTile(index + 1, Place.Middle(step * 228, 0, 218, 74), Shapes.Panel(16));
    }
}
