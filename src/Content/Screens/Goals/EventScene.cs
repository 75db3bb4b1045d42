/*
 * Builds the event screen in code and fills the fields its EventInfo, EventBookie and
 * EventLeaderboard components work with. Build lays out the canvas and hands panels to AddPrize,
 * AddBookie and AddRanking, which each return the object they have wired up. Afterwards live state
 * such as screen.isOpen and board.standing decides which panels and notices show. The bet row and
 * the ranking row are templates, built outside the canvas and given to their components.
 */
using FE;

namespace Content.Screens;

/// <summary>The bookie under his prizes, the bets in the middle, and the ranking at the right.</summary>
internal static class EventScene
{
    private const string Name = "event_info";
    private const int Prizes = 4;
    private static readonly TextTable Text = new("goals_text");

    [Resource(Name)]
    private static FlowState State() => States.UnderBars(Name);

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Event");
        EventInfo screen = root.Add<EventInfo>();
        HallFigure.AddTo(root, "bear", "fidget", new(-1.8f, 0, -0.55f), yaw: -30);
        canvas.AddShade();
        screen.eventTitle = canvas.AddTitle(Words.For("Event"), "calendar", 620);

        // Open and Shut test the same flag in opposite senses, so one of them is up at a time. The
        // ranking hangs on the canvas itself and stays through both.
        SceneObject open = canvas.AddWhile("Open", Place.All, () => screen.isOpen);
        SceneObject prizes = open.AddPanel("Prizes", Grid.Left(3, bottom: 308), Text["PRIZES_HEADING"], icon: "trophy");
        // The spread runs AddPrize at once for indexes 0 to 3, so eventRewards keeps the order of
        // the rows from the top.
        screen.eventRewards = [.. Enumerable.Range(0, Prizes).Select(index => AddPrize(prizes, index))];
        screen.bookie = AddBookie(open.AddPanel("Bets", Grid.Right(5, skip: 4), Text["BETS_HEADING"], icon: "ticket"));
        canvas
            .AddWhile("Shut", Place.All, () => !screen.isOpen)
            .AddPanel("Notice", Grid.Right(5, skip: 4))
            .AddEmptyNotice(Place.Sized(440, 220), "hourglass", Text["BOOKIE_AWAY"], Text["BOOKIE_AWAY_LINE"]);

        screen.eventLeaderboard = AddRanking(canvas.AddPanel("Ranking", Grid.Right(4), Text["RANKING_HEADING"], icon: "crown"));
        screen.mainAnimator = root.AddMotion();
    }

    private static EventInfo.RewardInfo AddPrize(SceneObject panel, int index)
    {
        // Rows are 37 high and start 41 apart, leaving gaps of 4: index 0 starts at 44, index 3 at
        // 44 + 3 * 41 = 167, and ends at 204. Check the panel's height before raising Prizes.
        SceneObject row = panel.AddShape("Prize", Place.Row(44 + index * 41, 37, 12), Shapes.Row).Object;
        Label who = row.AddLabel(Words.For("Winners"), Place.All.Indented(12, 84), Theme.Caption.Left.Sized(15));
        return new(who, row.AddLabel(Words.For("Prize"), Place.Right(10, 0, 76, 30), Theme.Value.Right.In(Theme.Gold)));
    }

    private static EventBookie AddBookie(SceneObject panel)
    {
        EventBookie bookie = panel.Add<EventBookie>();
        bookie.optionContainer = panel.AddScrollView("Offers", Place.Inset(new Edges(16, 50, 6, 64))).Content.Object;
        bookie.optionTemplate = NewBet();
        Label note = panel.AddParagraph(Words.For("Note"), Place.BottomRow(10, 46, 20), Theme.Note.Sized(15).In(Theme.Quiet));
        note.AlignY = Align.Middle;
        (string none, string held) = (Text["BET_NONE"], Text["BET_HELD"]);
        // Without a live profile the comparison is null > 0, which is false, so the note shows the
        // no-bet text, just as it does for a bet of 0.
        panel.Every(() =>
            (note.Text, note.Colour) = PlayerProfile.instance.Live()?.bookieBet > 0 ? (held, Theme.Mint) : (none, Theme.Quiet)
        );
        return bookie;
    }

    private static EventBookieBetOption NewBet()
    {
        SceneObject row = ScreenKit.NewNode("Bet", Place.Sized(460, 76));
        Image ground = row.Add(new Image { Shape = Shapes.Gradient(Colour.Hex("#5570E0"), Colour.Hex("#4254BE"), 14) });
        // The two signs share one place, so the step at the end of this method must choose between
        // them. The parent is kept because switching it off hides the whole sign.
        SceneObject thief = row.AddSign("Thief", Place.Left(12, 0, 42, 42), "mask", Face.Go).Object.Parent!;
        SceneObject sniper = row.AddSign("Sniper", Place.Left(12, 0, 42, 42), "cross", Face.Stop).Object.Parent!;
        SceneObject held = row.AddShape("Held", Place.Inset(1), Shapes.Ring(2.5f, 14), Theme.Text).Object;
        row.AddLabel(Text["BET_PAYS"], Place.TopRight(14, 12, 100, 16), Theme.Heading.Right.Sized(13));
        SceneObject prize = row.AddRow("Prize", Place.BottomRight(12, 12, 112, 32), 2, Align.End);
        // The texts' left indent of 66 clears the signs, which end at 12 + 42 = 54. The bet's
        // right indent of 128 clears the prize, which takes 12 + 112 = 124.
        EventBookieBetOption option = row.Add(
            new EventBookieBetOption
            {
                button = row.Add<ClickSound>().Object.Add<Button>(),
                betText = row.AddLabel(Words.For("Bet"), Place.Row(6, 24).Indented(66, 128), Theme.Value.Left),
                termsText = row.AddParagraph(
                    Words.For("Terms"),
                    Place.Row(30, 42).Indented(66, 112),
                    Theme.Note.Left.In(Theme.Text.WithAlpha(0.8f))
                ),
                cashSymbol = prize.AddIcon("money_cash", Place.Square(28)).Object,
                goldSymbol = prize.AddIcon("money_gold", Place.Square(28)).Object,
                rewardText = prize.AddNumber("Winnings", default, Theme.Name),
            }
        );
        // The hover look needs option.button, so it is made late and then moved in front of its
        // siblings in child order.
        row.AddNode("Hover", Place.All).Add(new HoverLook { Control = option.button, CatchesPointer = false }).Object.MoveToFirst();
        // The row has no bookie above it while it is being built, so the bookie is looked up on
        // the click. A row clicked outside an EventBookie would fail here.
        option.button.OnClick(() => option.Object.GetInParents<EventBookie>()!.OnChoose(option));
        row.Every(() =>
        {
            thief.Active = option.bet.Accept(true);
            sniper.Active = option.bet.Accept(false);
            // The ring has no flag of its own: it shows while the ground's colour is exactly
            // white. Any other tint given to the ground hides it.
            held.Active = ground.Colour == Colour.White;
        });
        return option;
    }

    private static EventLeaderboard AddRanking(SceneObject panel)
    {
        EventLeaderboard board = panel.Add<EventLeaderboard>();
        SceneObject well = panel.AddWell("Well", Place.Inset(new Edges(14, 50, 14, 80)));
        board.scroller = well.AddScrollView("Rows", Place.Inset(new Edges(6, 6, 0, 6)), 6);
        board.entryContainer = board.scroller.Content.Object.Add<GameObjectsContainer>();
        board.entryTemplate = ScreenKit.NewNode("Template", default).AddLeaderboardEntry("Punter", Place.Sized(352, 56));

        // The row takes this score for money, but it counts bets.
        Image unit = board.entryTemplate.cash.Children[0].Get<Image>()!;
        (unit.Sprite, unit.Colour) = (Icons.Get("ticket"), Theme.Gold);

        var notice = Place.Sized(360, 200);
        // Each notice is tied to one standing, which also names its node. As the four values
        // differ, at most one notice shows, and a standing not listed below shows none.
        SceneObject While(EventLeaderboard.Standing standing) => well.AddWhile($"{standing}", Place.All, () => board.standing == standing);
        While(EventLeaderboard.Standing.Loading).AddLoadingRows(Place.Inset(6));
        While(EventLeaderboard.Standing.Empty).AddEmptyNotice(notice, "crown", Text["NO_WINNERS"], Text["NO_WINNERS_LINE"]);
        While(EventLeaderboard.Standing.Unplaced).AddEmptyNotice(notice, "ticket", Text["UNPLACED"], Text["UNPLACED_LINE"]);
        While(EventLeaderboard.Standing.Failed).AddEmptyNotice(notice, "nowifi", Text["NO_RANKING"], Text["NO_RANKING_LINE"]);

        panel.AddButton(Text["RANKING_TOP"], Place.BottomLeft(20, 22, 174, 44), Face.Plain, "crown").OnClick(board.OnTop10Clicked);
        panel.AddButton(Text["RANKING_ME"], Place.BottomRight(20, 22, 174, 44), Face.Plain, "pin").OnClick(board.OnRefreshClicked);
        return board;
    }
}
