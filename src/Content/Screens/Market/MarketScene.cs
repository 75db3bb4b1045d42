/*
 * Builds the market's screen and keeps its moving parts in step with GreyMarket, the component
 * that all the pieces report to. Build makes that component first, then lets the helpers fill its
 * fields: bundle, goods, countdown, the two popups from MarketPopups, and the stall behind them.
 * Small callbacks then read the market again and again to set the thing on the counter, the dial,
 * the bundle's pitch and the fading of the front. The order in Build matters, since later helpers
 * read fields that earlier ones set.
 */
using Content.Characters;
using FE;
using Heist;

namespace Content.Screens;

/// <summary>The stall and its dealer at the left; at the right the bundle, and under it two rows of goods.</summary>
internal static class MarketScene
{
    /// <summary>
    /// Five columns of goods fit exactly: 5 * (140 + 8) = 740. A change to the cell's width or to
    /// Gap breaks that unless this follows.
    /// </summary>
    public const float Width = 740;

    /// <summary>
    /// Column reaches half a gap beyond the screen's margin, and the grid and the bundle take half
    /// a gap off again at their sides, so that their visible edges meet the margin.
    /// </summary>
    private const float Gap = 8;
    private const float BundleHeight = 152;
    private const float BundleItemSide = 66;
    private const float FadeSeconds = 0.3f;

    private static readonly TextTable Text = GoodsParts.Text;
    private static readonly Vector2 CellSize = new(140, 214);

    /// <summary>In the column of the goods, between two heights of the window.</summary>
    public static Place Column(float top, float bottom) =>
        Place.Right(Theme.Margin - Gap / 2, (Grid.Window.Y - top - bottom) / 2, Width, bottom - top);

    [Resource("black_market")]
    private static FlowState State() => States.UnderBars("black_market", MusicTag.BlackMarket);

    [Scene("black_market"), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Black market");
        // Width, gap and row count repeat what AddGoods gives to the grid. The 2 in its height and
        // the rows here are separate literals and have to change together.
        GreyMarket market = root.Add(
            new GreyMarket
            {
                cellWidth = CellSize.X,
                cellGap = Gap,
                cellPad = -Gap,
                groupPad = 0,
                rows = 2,
            }
        );
        SceneObject front = canvas.AddNode("Stall front", Place.All);
        front.AddShade();
        front.AddTitle(Text["BLACK_MARKET_TITLE"], "moon");
        SceneObject stock = front.AddNode("Stock", Place.All);
        AddBundle(stock, market);
        // Must stay ahead of AddItemPopup, which copies market.cellTemplate when it is called.
        AddGoods(stock, market);
        AddCountdown(front, market);
        market.popup = MarketPopups.AddItemPopup(front, market);
        market.refreshDisplayPopup = MarketPopups.AddRefreshOverlay(front, market);
        // Hangs on the canvas beside the front, not inside it, so the fading of the front's group
        // does not touch it.
        market.gachaBlocker = canvas.AddNode("Blocker", Place.All).Add<HitArea>().Object.Passing();

        market.animator = root.AddMotion(
            new Panel
            {
                ByTriggers = true,
                OnShown = nameof(GreyMarket.OnAnimationShown),
                OnHidden = nameof(GreyMarket.OnAnimationHidden),
            }
        );
        // Declares the flag that GiveWayToTheShow reads through GetBool; while it is set, the
        // front fades out.
        market.animator.Machine!.Bool("fade");
        GiveWayToTheShow(market, front.Add<Group>(), AddStall(root, market));
    }

    private static Backdrop AddStall(SceneObject root, GreyMarket market)
    {
        Backdrop stall = root.AddBackdrop(Venue.Market);
        StateMachine patience = new StateMachine("Dealer").Int("IdleChoice");
        patience.Base.AddPastimes("waiting", () => new idle_BM_thumb_picker(), "idle", "fidget");
        stall.Stand(Figures.Mannequin("bat", null, patience), new(0.2f, 0, 0.92f)).Object.Parent!.LocalScale = new Vector3(1.5f);
        Turntable counter = stall.AddTurntable(new(-0.42f, 0.89f, 0.08f), height: 0.5f);
        // Followed by a callback because the choice changes while the screen is open. With nothing
        // on the counter the icon is null.
        root.Every(() => counter.Icon = market.onTheCounter?.icon);
        return stall;
    }

    /// <summary>The opening of a safe needs the window and the camera for itself.</summary>
    private static void GiveWayToTheShow(GreyMarket market, Group front, Backdrop stall) =>
        market.Object.Every(() =>
        {
            // A full fade takes 0.3 seconds either way: at 60 frames a second each step is about
            // 0.056, so some 18 frames. Unscaled time keeps it going when the game's clock is
            // slowed or stopped.
            front.Alpha += (market.animator.GetBool("fade") ? -1 : 1) * Clock.UnscaledDelta / FadeSeconds;
            // The stall is switched off only once the front has faded out entirely, and is back on
            // with the first step of the return.
            stall.Enabled = front.Alpha > 0;
        });

    private static void AddBundle(SceneObject stock, GreyMarket market)
    {
        // Column takes both heights from the window's top and turns them into an offset from its
        // middle. In a window 1000 high, 100 and 300 give a box 200 high, raised by (1000 - 400) /
        // 2 = 300.
        SceneObject spot = stock.AddNode("Special", Column(Grid.Top, Grid.Top + BundleHeight));
        // The condition reads market.bundleDisplay, which is set only further down, so it must not
        // be evaluated before this method is done. The sign hangs on the spot and not on the
        // panel, or it would vanish along with it.
        SceneObject gone = spot.AddWhile("No bundle", Place.Inset(new Edges(Gap / 2, 0)), () => !market.bundleDisplay.Object.Active);
        gone.AddPanel("Ground", Place.All).AddLabel(Text["BLACK_MARKET_NO_BUNDLE"], Place.Inset(24), Theme.Body.Sized(20));

        var violet = new Face("#8E5BE8", "#4A2A9C", "#3A1C7E");
        SceneObject panel = spot.AddShape("Market bundle", Place.Inset(new Edges(Gap / 2, 0)), Shapes.Chip(violet, Theme.PanelRadius))
            .Catching()
            .Object.Hidden();
        BlackMarketBundle bundle = market.bundleDisplay = panel.Add(
            new BlackMarketBundle
            {
                cellWidth = BundleItemSide,
                cellSpacing = 12,
                cellPadding = 0,
                sheen_width = 120,
            }
        );
        // The whole panel is the button. The price plate below is given this same control, so it
        // shows the button's state without a click handler of its own.
        Button button = panel.Add<Button>().OnClick(bundle.OnPointerClick);
        panel.AddCueSounds(("click_gold", "gem"));

        SceneObject glass = panel.AddNode("Glass", Place.Inset(new Edges(Theme.PanelRadius, 0))).Add<Clip>().Object;
        // Waits 120 to the left of the glass, where the clip hides it until it is moved across.
        bundle.sheen = glass.AddShape("Sheen", Place.Left(-120, 0, 46, 260), Shapes.Glow(20, 24), Colour.White.WithAlpha(0.14f)).Element;
        bundle.sheen.Object.LocalRotation = Rotations.Euler(0, 0, -20);

        bundle.bundleTitle = panel.AddLabel(Words.For("Bundle name"), Place.TopLeft(22, 12, 460, 32), Theme.Subtitle.Left.Sized(22));
        Label pitch = panel.AddLabel(Words.For("Pitch"), Place.TopLeft(22, 43, 680, 20), Theme.Note.Left.In(Theme.Text));
        // Until a bundle is set, bundle.bundle is null and the line stays empty.
        panel.Every(() => pitch.Text = bundle.bundle?.description ?? "");
        // Both fields hold the same row. Its top lies at 152 - 12 - 66 = 74, which leaves 11 below
        // the pitch; the pivot at the left makes it grow to the right.
        bundle.mainContainer = bundle.itemRoot = panel
            .AddRow("Contents", Place.BottomLeft(24, 12, 0, BundleItemSide), bundle.cellSpacing, Align.Start)
            .Get<Element>()!;
        bundle.itemRoot.Pivot = new Vector2(0, 0.5f);
        bundle.itemTemplate = panel.AddCell<BlackMarketBundleItem>(new(BundleItemSide), BundleItemSide);

        bundle.oneTimeBanner = panel.AddTag(Text["ONE_TIME_ONLY_04"], Place.TopRight(116, 18, 0, 23), Theme.Gold).Chip();
        // The price plate reaches 24 + 184 = 208 from the right edge, so 230 leaves 22 between
        // them.
        bundle.timeDisplay = panel.AddNumber("Time left", Place.BottomRight(230, 34, 120, 24), Theme.OnScene);
        bundle.timerBody = bundle.timeDisplay.Object.Hidden();
        ButtonLook look = panel.AddPressable("Bundle price", Place.BottomRight(24, 20, 184, 60), Face.Buy, 20, glows: true);
        look.Control = button;
        bundle.priceDisplay = look.Content.AddPrices(Place.Sized(0, 38), 26).Plain;
    }

    private static void AddGoods(SceneObject stock, GreyMarket market)
    {
        // Two rows of 214 with a gap of 8 between and half a gap of padding above and below: 4 +
        // 214 + 8 + 214 + 4 = 444. The window ends half a gap under Grid.Bottom, so the last row
        // itself ends on it.
        float height = 2 * (CellSize.Y + Gap);
        SceneObject window = stock.AddNode("Goods", Column(Grid.Bottom + Gap / 2 - height, Grid.Bottom + Gap / 2));
        window.Add<HitArea>();
        SceneObject viewport = window.AddNode("Viewport", Place.All).Add<Clip>().Object;
        market.content = viewport.AddNode("Content", Place.Left(0, 0, 0, height)).Get<Element>()!;
        market.offerRoot = market.content.Object.AddNode("Strip", Place.Left(0, 0, 0, height)).Get<Element>()!;
        // With the pivot at the left edge, both strips widen to the right only, and the first
        // column stays in place as goods are added.
        market.content.Pivot = market.offerRoot.Pivot = new Vector2(0, 0.5f);
        market.offerRoot.Object.Add(
            new GridLayout
            {
                CellSize = CellSize,
                Spacing = new(Gap),
                Padding = new Edges(Gap / 2, Gap / 2),
            }
        );
        window.Add(
            new ScrollView
            {
                Content = market.content,
                Horizontal = true,
                Vertical = false,
            }
        );
        // A child of the window and not of the strip, so the grid does not give the template a
        // place among the goods.
        market.cellTemplate = window.AddCell<BlackMarketCellV2>(CellSize, 92);
    }

    private static void AddCountdown(SceneObject front, GreyMarket market)
    {
        SceneObject panel = front.AddPanel("Countdown", Place.BottomLeft(Theme.Margin, 32, Grid.Span(3), 76), edge: Theme.Violet);
        panel.AddShape("Track", Place.Left(16, 0, 48, 48), Shapes.Ring(6), Theme.TrackLight);
        Image dial = panel.AddShape("Dial", Place.Left(16, 0, 48, 48), Shapes.Dial(6), Theme.Violet);
        panel.AddIcon("refresh", Place.Left(27, 0, 26, 26));
        panel.AddLabel(Text["BLACK_MARKET_NEW_GOODS"], Place.Row(13, 20, 20).Indented(60), Theme.Note.Left.In(Theme.Quiet));
        market.timeDisplay = panel.AddNumber("Time left", Place.Row(33, 32, 20).Indented(60), Theme.Subtitle.Left);
        // The dial shows the share of time still left: 45 minutes of 180 fill a quarter. The cast
        // comes before the division, so the result keeps its fraction.
        panel.Every(() =>
            dial.FillAmount =
                (float)PlayerProfile.instance.TimeToRefreshMarket.TotalMinutes / Constants.GameGlobals.blackmarketRefreshTimeMins
        );
        // Built on every run but left hidden; GreyMarket holds it in case it is to be shown.
        market.devResetRoot = panel
            .AddRoundButton("Force timer", Place.Right(12, 0, 40, 40), "clock")
            .OnClick(market.OnDevForceTimer)
            .Object.Hidden();
    }
}
