/*
 * Builds the clan screen's leaderboard tab: the list of standings, the player's own clan below it,
 * and the week's challenge with its prizes at the side. AddBoardTab creates the controls and
 * stores them in the ClanLeaderboardTab, which receives empty containers and a row template to
 * fill. AsStanding dresses both that template, loaded by StandingName, and the fixed row of the
 * own clan, so the two look alike.
 */
using FE;
using static Content.Screens.ClanLayout;

namespace Content.Screens;

internal static partial class ClanInspectScene
{
    private const string StandingName = "ClanLeaderboardTabEntry";
    private const float StandingHeight = 48;

    private static ClanLeaderboardTab AddBoardTab(SceneObject canvas)
    {
        ClanLeaderboardTab tab = canvas.AddClanTab<ClanLeaderboardTab>("Board");
        SceneObject page = tab.content.AddNode("Page", Page);
        SceneObject well = page.AddWell("Well", Place.Inset(new Edges(0, 0, SideWidth + 10, StandingHeight + 8)));
        // The list's content must hold nothing but standings, as the notice below takes a child
        // count of zero to mean that there are none.
        tab.clanContent = well.AddScrollView("List", Place.Inset(8), 4).Content.Object;
        tab.rowTemplate = Resources.Load<ClanLeaderboardTabEntry>(StandingName)!;
        tab.gettingClans = well.AddLoadingRows(Place.Inset(8), StandingHeight);
        // Waits for the loading rows to go, so that an unfinished request isn't shown as an empty
        // board.
        well.AddWhile("No standings", Place.Sized(440, 200), () => !tab.gettingClans.Active && tab.clanContent.Children.Count == 0)
            .AddEmptyNotice(Place.All, "trophy", Text["NO_STANDINGS"], Text["NO_STANDINGS_LINE"]);
        tab.myClanEntry = AsStanding(page.AddNode("Own place", Place.BottomRow(0, StandingHeight).Indented(8, SideWidth + 32)).Hidden());

        SceneObject side = page.AddWell("Side", Place.TopRight(0, 0, SideWidth, 432));
        side.AddLabel(Text["THIS_WEEK"], Place.Row(14, 20, 8), Theme.Heading.Sized(13));
        tab.challengeIcon = side.AddEffortIcons(Place.Top(0, 42, 72, 72));
        tab.challengeDescription = side.AddParagraph(Words.For("Challenge name"), Place.Row(122, 48, 12), Theme.Value);
        tab.challengeTime = side.AddRow("Time", Place.Row(172, 24), 0).AddFact("Time left", "clock");
        // The heading of 22, three rows of 50 and three gaps of 6 need 190 of the 206.
        AddPrizes(tab, tab.challengeRewards = side.AddColumn("Prizes", Place.BottomRow(10, 206, 10), 6, Align.End));
        return tab;
    }

    private static void AddPrizes(ClanLeaderboardTab tab, SceneObject column)
    {
        // The number of medals sets the number of prize rows, and the order is first, second,
        // third place.
        Colour[] medals = [Theme.Gold, Theme.QualityTexts[1], Theme.QualityTexts[0]];
        column.AddLabel(Text["PRIZES"], Place.Sized(0, 22), Theme.Heading.Sized(13));
        // Made into an array at once, because the rows are read three times below and a lazy query
        // would add new shapes on each reading.
        SceneObject[] rows = [.. medals.Select(_ => column.AddShape("Prize", Place.Sized(0, 50), Shapes.Row).Object)];
        foreach ((int index, SceneObject row) in rows.Index())
            row.AddLabel(RankingParts.PlaceName(index + 1), Place.Left(8, 0, 50, 26), Theme.Name.Sized(18).In(medals[index]));
        // Icon and amount at index 0 belong to first place, and so on. Gold is only the starting
        // picture; the tab is also given the sprite for cash.
        tab.rewardIcon = [.. rows.Select(row => row.AddIcon("money_gold", Place.Left(66, 0, 36, 36)))];
        tab.rewardQuantity = [.. rows.Select(row => row.AddNumber("Amount", Place.Right(12, 0, 72, 26), Theme.Value.Right))];
        (tab.goldReward, tab.cashReward) = (Icons.Get("money_gold"), Icons.Get("money_cash"));
    }

    [Template(StandingName)]
    private static SceneObject BuildStanding() => AsStanding(ScreenKit.NewNode(StandingName, Place.Sized(536, StandingHeight))).Object;

    /// <summary>
    /// The ground and the ring are added before the texts, since the initializer adds children in
    /// the order written.
    /// </summary>
    private static ClanLeaderboardTabEntry AsStanding(SceneObject row) =>
        row.Add(
            new ClanLeaderboardTabEntry
            {
                badgeTemplate = ClanBadges.Template,
                backgroundRow1 = Shapes.Row,
                backgroundRow2 = Shapes.Gradient(Theme.NavyLight, Theme.NavyLight, 14),
                backgroundRowPlayer = OwnRow,
                background = row.AddShape("Ground", Place.All, Shapes.Row),
                sheen = row.AddShape("Sheen", Place.All, Shapes.Ring(2, 14), Theme.Mint).Object,
                clanRanking = row.AddNumber("Position", Place.Left(6, 0, 48, 28), Theme.Value),
                clanBadgeLocator = row.AddNode("Badge", Place.Left(58, 0, 40, 40)),
                clanName = row.AddPlayerText("Name", Place.Inset(new Edges(108, 0, 140, 0)), Theme.Value.Left.Sized(18)),
                score = row.AddNumber("Score", Place.Right(46, 0, 88, 26), Theme.Value.Right.Sized(19)),
                effortIcon = row.AddEffortIcons(Place.Right(12, 0, 28, 28)),
            }
        );
}
