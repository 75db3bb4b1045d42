/*
 * Builds the season league screen as a tree of nodes and hands the parts to the fields of one
 * SeasonLeaderboards component, whose handlers the buttons and the drag zone call. Build makes
 * that component first, because the methods below it fill its fields. AddSide has to run before
 * the podium is added, since it creates the leaders node that the podium is given. Whether the
 * prizes node is active is shared state: repeated steps read it to place the list of players and
 * to show or fade the side panel.
 */
using FE;

namespace Content.Screens;

/// <summary>The season's tables: the prizes and the best at the left, the first three on their steps, each over his card.</summary>
internal static class SeasonLeaderboardsScene
{
    /// <summary>
    /// The flow state and the scene are both registered under this one name, so that the two agree.
    /// </summary>
    private const string Name = "season_leaderboards";
    private const int Leaders = 6;
    private const int Prizes = 3;
    private const float SideWidth = SeasonLeaderboards.SIDE_WIDTH;
    private const float CardsTop = 552;
    private const float PodiumX = -0.58f;
    private const float PodiumScale = 0.69f;
    /// <summary>
    /// Turns the podium's place in the scene into canvas units, so that the cards keep in line with
    /// it: -0.58 * 229 is about -133. A change of PodiumX moves both.
    /// </summary>
    private const float PixelsPerMetre = 229;
    private const float CardWidth = 148;
    private const float PrizeHeight = 150;

    private static readonly TextTable Text = new("leaderboards_text");

    [Resource(Name)]
    private static FlowState State() => States.UnderBars(Name);

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Season league");
        SeasonLeaderboards screen = root.Add<SeasonLeaderboards>();
        canvas.AddShade();
        canvas.AddTitle(Text["SEASON_LEAGUE"], "trophy");
        AddSide(screen, canvas.AddPanel("Side", Place.Left(Theme.Margin, -34, SideWidth, Grid.Bottom - Grid.Top)));
        Podium.AddTo(root.AddBackdrop(Venue.Roof), screen.leaders, PodiumX, PodiumScale);
        AddClock(screen, canvas);

        // Three cards of 148 and two gaps of 10 make the 464 asked for here; the height is that of
        // one card.
        SceneObject cards = canvas.AddNode(
            "Cards",
            Place.Middle(PodiumX * PixelsPerMetre, -264, 3 * CardWidth + 20, Grid.Bottom - CardsTop)
        );
        cards.Add<HitArea>();
        cards.Add<RankSeasonScreenDragZone>().onDragged.Bind(screen.OnEliteRewardsDragged);
        (screen.currentSeasonRewards, screen.eliteRewards) = AddCards(cards, "This season");
        (screen.previousSeasonRewards, screen.previousSeasonEliteRewards) = AddCards(cards, "Last season");
        // Both rows fill the same node and would cover each other, so last season's starts hidden.
        screen.previousSeasonRewards.Hidden();

        AddTables(screen, canvas.AddRankingPanel(screen));
        screen.seasonGiftPopup = canvas.AddSeasonGiftPopup(screen.OnClaimSeasonGifts);
        screen._animator = root.AddMotion();
    }

    private static void AddTables(SeasonLeaderboards screen, SceneObject panel)
    {
        // The tabs are handed out by index below, so the order of these pairs decides which toggle
        // gets which table. Change the two together.
        Tab[] tabs = panel.AddRankingTabs(
            screen,
            (Text["TAB_ELITE"], Text["SIDE_ELITE"]),
            (Text["TAB_LAST_SEASON"], Text["SIDE_LAST_SEASON"]),
            (Text["TAB_SNIPERS"], Text["SIDE_SNIPERS"]),
            (Text["TAB_THIEVES"], Text["SIDE_ESCAPES"])
        );
        (screen.topCurrentSeasonToggle, screen.topPreviousSeasonToggle) = (tabs[0], tabs[1]);
        (screen.topSnipersToggle, screen.topThievesToggle) = (tabs[2], tabs[3]);
        // What AddSign answers lies inside the sign. Its parent is kept and hidden, so that the
        // whole sign comes and goes.
        screen.showMeLock = screen
            .showMeButton.Object.AddSign("Lock", Place.TopRight(-5, -8, 28, 28), "lock", Face.Buy)
            .Object.Parent!.Hidden();
    }

    private static void AddClock(SeasonLeaderboards screen, SceneObject canvas)
    {
        SceneObject clock = canvas.AddColumn("Clock", Place.Middle(-128, 232, 440, 64), 6);
        screen.seasonTimer = clock.AddRow("Timer", Place.Sized(0, 28), 6);
        screen.seasonTimer.AddIcon("clock", Place.Square(26), Theme.Gold);
        screen.seasonTime = screen.seasonTimer.AddLabel(Words.For("Season ends"), default, Theme.OnScene.Sized(18));
        screen.seasonOver = clock.AddLabel(Text["SEASON_OVER"], Place.Sized(0, 28), Theme.OnScene.Sized(18).In(Theme.Gold)).Object.Hidden();
    }

    private static void AddSide(SeasonLeaderboards screen, SceneObject panel)
    {
        // The 62 left free below make room for the switch button, which reaches from 17 up to 59.
        SceneObject window = panel.AddNode("Window", Place.Inset(new Edges(0, 0, 0, 62)));
        // The list of players can lie a full SideWidth to the right of the prizes, and there it
        // must not be seen.
        window.Add<Clip>();
        SceneObject holder = window.AddNode("Switcher", Place.All);
        screen.switcherHolder = holder.Get<Element>()!;

        SceneObject prizes = screen.rewards_content = holder.AddNode("Prizes", Place.All).Hidden();
        prizes.AddLabel(Text["SIDE_PRIZES"], Place.Row(14, 22, 16), Theme.Heading.Left);
        screen.seasonRewards = [.. Enumerable.Range(1, Prizes).Select(place => AddPrize(prizes, place))];

        // The first three stand on the podium already, so the prizes come first wherever there are any.
        SceneObject players = holder.AddNode("Players", Place.All);
        Element shelf = players.Get<Element>()!;
        // With prizes the list lies one panel's width to the right; without them it moves to 0,
        // into their place. The step repeats, so the list follows when prizes.Active changes.
        players.Every(() => shelf.AnchoredPosition = new Vector2(prizes.Active ? SideWidth : 0, 0));
        screen.sideTitle = players.AddLabel(Words.For("Side title"), Place.Row(14, 22, 16), Theme.Heading.Left);
        screen.sideFader = screen.sideTitle.Object.Add<Group>();
        // Tile 1 stands 10 + 5 * 82 = 420 from below and tile 6 stands at 10. At 76 high they
        // leave gaps of 6.
        screen.leaders = players.AddNode("Leaders", Place.All);

        // The list scrolls to where the player's own tile stands. Measured from below, that is its top.
        for (int i = 0; i < Leaders; i++)
            screen.leaders.AddLeaderTile(i + 1, Place.BottomRow(10 + (Leaders - 1 - i) * 82, 76, 10), Shapes.Row);

        FaceButton switcher = panel.AddButton(Text["TO_PLAYERS"], Place.Bottom(0, 17, SideWidth - 24, 42), Face.Quiet, "swap");
        screen.switcherButton = switcher.OnClick(screen.SwitcherToggle).Object;
        (string toPrizes, string toPlayers) = (Text["TO_PRIZES"], Text["TO_PLAYERS"]);
        // Replaces the text the button was made with: TO_PLAYERS while playersSwitchActive is
        // true, TO_PRIZES otherwise.
        switcher.Object.Every(() => switcher.Label.Text = screen.playersSwitchActive ? toPlayers : toPrizes);

        // In a table without prizes it would only repeat the podium and the list.
        Group column = panel.Add<Group>();
        // The panel is made transparent and deaf to input but stays active, and the button and the
        // list inside it go with it.
        panel.Every(() => (column.Alpha, column.AcceptsInput) = (prizes.Active ? 1 : 0, prizes.Active));
    }

    private static LeaderboardRewardTile AddPrize(SceneObject parent, int place)
    {
        // The three tiles start at 46, 206 and 366 from above, clear of the heading, and the last
        // ends at 516.
        SceneObject tile = parent
            .AddShape($"Prize {place}", Place.Row(46 + (place - 1) * (PrizeHeight + 10), PrizeHeight, 10), Shapes.Row)
            .Object;
        SceneObject frame = tile.AddShape("Frame", Place.Left(10, 0, 80, 80), Shapes.Tile(RankingRows.MedalOf(place))).Object;
        SceneObject lines = tile.AddColumn("Lines", Place.All.Indented(100, 6), 2, Align.Middle);
        return tile.Add(
            new LeaderboardRewardTile
            {
                fader = tile.Add<Group>(),
                itemReward = frame,
                gear_rifle = frame.AddIcon(null, Place.Inset(3)),
                gear_mask = frame.AddIcon(null, Place.Inset(3)),
                gold_icon = frame.AddIcon(Things.SpriteOf("gold"), Place.Inset(6)),
                place = lines.AddLabel(Words.For("Place"), default, Theme.Heading.Left.In(RankingRows.MedalOf(place).Top)),
                entryName = lines.AddParagraph(Words.For("Prize"), default, Theme.Value.Left),
                gold_count = lines.AddNumber("Amount", default, Theme.Name.Left),
                flavorText = lines.AddParagraph(Words.For("Flavour"), default, Theme.Note.Left),
            }
        );
    }

    private static (SceneObject Row, RankSeasonRewardElite[] Cards) AddCards(SceneObject parent, string name)
    {
        SceneObject row = parent.AddRow(name, Place.All, 10);
        RankSeasonRewardElite AddCard(int place) => EliteCard.AddTo(row, place, Place.Sized(CardWidth, Grid.Bottom - CardsTop));

        // As they stand on the podium.
        RankSeasonRewardElite second = AddCard(2);
        // The second card is made before the list is, so the row reads 2, 1, 3 from its start
        // while the array keeps the order of places: index 0 is the first. Inlining that call
        // would change the row.
        return (row, [AddCard(1), second, AddCard(3)]);
    }
}
