using FE;

namespace Content.Screens;

/// <summary>The season's tables: the best and their prizes at the left, the first three on their steps over their cards.</summary>
internal static class SeasonLeaderboardsScene
{
    private const string Name = "season_leaderboards";
    private const int Leaders = 4;
    private const int Prizes = 3;
    private const float SideWidth = SeasonLeaderboards.SIDE_WIDTH;
    private const float CardsTop = 552;

    private static readonly TextTable Text = new("leaderboards_text");

    [Resource(Name)]
    private static FlowState State() => States.UnderBars(Name);

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        var (root, canvas) = scene.AddScreen("Season league");
        var screen = root.Add<SeasonLeaderboards>();
        canvas.AddShade();
        canvas.AddTitle(Text["SEASON_LEAGUE"], "trophy");
        AddSide(screen, canvas.AddPanel("Side", Place.Left(Theme.Margin, 46, SideWidth, 444)));
        Podium.AddTo(root.AddBackdrop(Venue.Roof), screen.leaders, -0.58f, 0.69f);
        AddClock(screen, canvas);

        SceneObject cards = canvas.AddNode("Cards", Grid.Left(7, CardsTop));
        cards.Add<HitArea>();
        cards.Add<RankSeasonScreenDragZone>().onDragged.Bind(screen.OnEliteRewardsDragged);
        (screen.currentSeasonRewards, screen.eliteRewards) = AddCards(cards, "This season");
        (screen.previousSeasonRewards, screen.previousSeasonEliteRewards) = AddCards(cards, "Last season");
        screen.previousSeasonRewards.Hidden();

        AddTables(screen, canvas.AddRankingPanel(screen));
        screen.seasonGiftPopup = canvas.AddSeasonGiftPopup(screen.OnClaimSeasonGifts);
        screen._animator = root.AddMotion();
    }

    private static void AddTables(SeasonLeaderboards screen, SceneObject panel)
    {
        Tab[] tabs = panel.AddRankingTabs(
            screen,
            (Text["TAB_ELITE"], Text["SIDE_ELITE"]),
            (Text["TAB_LAST_SEASON"], Text["SIDE_LAST_SEASON"]),
            (Text["TAB_SNIPERS"], Text["SIDE_SNIPERS"]),
            (Text["TAB_THIEVES"], Text["SIDE_ESCAPES"])
        );
        (screen.topCurrentSeasonToggle, screen.topPreviousSeasonToggle) = (tabs[0], tabs[1]);
        (screen.topSnipersToggle, screen.topThievesToggle) = (tabs[2], tabs[3]);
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
        SceneObject window = panel.AddNode("Window", Place.Inset(new Edges(0, 0, 0, 62)));
        window.Add<Clip>();
        SceneObject holder = window.AddNode("Switcher", Place.All);
        screen.switcherHolder = holder.Get<Element>()!;

        screen.sideTitle = holder.AddLabel(Words.For("Side title"), Place.Row(14, 22, 16), Theme.Heading.Left);
        screen.sideFader = screen.sideTitle.Object.Add<Group>();
        screen.leaders = holder.AddNode("Leaders", Place.All);
        for (int i = 0; i < Leaders; i++)
            screen.leaders.AddLeaderTile(i + 1, Place.BottomRow(10 + (Leaders - 1 - i) * 83, 77, 10), Shapes.Row);

        SceneObject prizes = screen.rewards_content = holder
            .AddNode("Prizes", Place.All with { Position = new Vector2(SideWidth, 0) })
            .Hidden();
        prizes.AddLabel(Text["SIDE_PRIZES"], Place.Row(14, 22, 16), Theme.Heading.Left);
        screen.seasonRewards = [.. Enumerable.Range(1, Prizes).Select(place => AddPrize(prizes, place))];

        FaceButton switcher = panel.AddButton(Text["TO_PRIZES"], Place.Bottom(0, 17, SideWidth - 24, 42), Face.Quiet, "swap");
        screen.switcherButton = switcher.OnClick(screen.SwitcherToggle).Object;
        (string toPrizes, string toPlayers) = (Text["TO_PRIZES"], Text["TO_PLAYERS"]);
        switcher.Object.Every(() => switcher.Label.Text = screen.playersSwitchActive ? toPrizes : toPlayers);
    }

    private static LeaderboardRewardTile AddPrize(SceneObject parent, int place)
    {
        SceneObject tile = parent.AddShape($"Prize {place}", Place.Row(46 + (place - 1) * 111, 104, 10), Shapes.Row).Object;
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
        return (
            row,
            [.. Enumerable.Range(1, Prizes).Select(place => EliteCard.AddTo(row, place, Place.Sized(230, Grid.Bottom - CardsTop)))]
        );
    }
}
