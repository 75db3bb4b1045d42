/*
 * Builds the end-of-season screen: the standing with its shield, bar and prizes, the road of
 * prizes below, the buttons and the gift popup. Build makes a RankSeasonEOR on the root and a
 * RankingScreen on the panel, and the Add helpers fill the fields of these two as they create the
 * nodes. Nothing here sets real values: most alternatives are built side by side and hidden, for
 * the components to show one of them. Clicks, landed flights and claimed gifts come back through
 * methods of the two components that are bound here.
 */
using FE;

namespace Content.Screens;

/// <summary>The player's standing: his shield over the roof, the bar of stars under it, and the season's road of prizes below.</summary>
internal static class RankSeasonEorScene
{
    private const string Name = "rank_season_eor";
    /// <summary>
    /// The road panel and the button column both start at this height; their grid spans of 9 and 3
    /// lie side by side, so change it for both at once.
    /// </summary>
    private const float RoadTop = 496;

    private static readonly TextTable Text = new("leaderboards_text");
    /// <summary>
    /// The flights of cash and gold also start from this place, so moving it moves their first
    /// point too.
    /// </summary>
    private static readonly Place NextPrize = Place.Middle(400, 66, 188, 226);
    private static readonly Place HeldPrize = Place.Middle(-400, 66, 188, 226);

    [Resource(Name)]
    private static FlowState State() => States.UnderBars(Name);

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Season");
        // It comes before everything else because the popup and the buttons bind its methods, and
        // the helpers write into its fields.
        RankSeasonEOR screen = root.Add<RankSeasonEOR>();
        canvas.AddShade();
        Label title = canvas.AddTitle(Text["SEASON"], "trophy", 620);

        SceneObject panel = canvas.AddNode("Ranking", Place.All);
        // The names of this node and of the two inside the bar are constants of StandingMotion,
        // which gets the panel below, so that the tree and the motion agree on them.
        SceneObject standing = panel.AddNode(StandingMotion.Content, Place.All);
        standing.Add<Group>();
        RankingScreen ranking = screen.rankingScreen = panel.Add<RankingScreen>();
        RankMedal.AddTo(
            ranking,
            root.AddBackdrop(Venue.Roof).Floor,
            new Vector3(0, 1.25f, 0),
            panel.AddNode("Flat badge", default).Hidden()
        );
        AddRank(ranking, standing);
        AddPrizes(ranking, standing);
        AddRoad(ranking, canvas.AddPanel("Road", Grid.Left(9, RoadTop)));
        (ranking.moneySpline, ranking.moneyParticle) = AddFlight(standing, "cash", Place.TopRight(368, 42, 0, 0), ranking.OnMoneyDone);
        (ranking.goldSpline, ranking.goldParticle) = AddFlight(standing, "gold", Place.TopRight(204, 42, 0, 0), ranking.OnGoldDone);
        ranking.mainAnimator = StandingMotion.AddTo(panel);

        AddButtons(screen, canvas);
        // The popup is added after the panels and the buttons because it has to cover them.
        screen.seasonGiftPopup = canvas.AddSeasonGiftPopup(screen.OnClaimSeasonGifts);
        screen.mainAnimator = root.AddMotion();
        root.Add(new SeasonName { Label = title });
    }

    private static void AddRank(RankingScreen ranking, SceneObject parent)
    {
        SceneObject titles = parent.AddRow("Titles", Place.Middle(0, -38, 580, 44));
        ranking.rankTitle = titles.AddLabel(Words.For("Rank title"), default, Theme.Title.Sized(34)).Yielding();
        // It shares the row with the rank title and starts hidden, so the row opens with the title
        // alone.
        ranking.rankTitleNoChange = titles.AddLabel(Text["NO_CHANGE"], default, Theme.OnScene).Object.Hidden();
        // Both banners are put in the same spot and start hidden; showing both would lay one over
        // the other.
        ranking.rankedUpTitle = AddBanner(parent, Text["RANK_UP"], Face.Buy);
        ranking.rankedDownTitle = AddBanner(parent, Text["RANK_DOWN"], Face.Quiet);

        ranking.rankProgressBar = parent.AddBar("Progress", Place.Middle(0, -88, 460, 30), Face.Buy, 0);
        // The bar's own object is only a part of the control. The nodes for stars and for places
        // go on its parent, so that they span the whole bar.
        SceneObject bar = ranking.rankProgressBar.Object.Parent!;
        SceneObject stars = bar.AddNode(StandingMotion.Stars, Place.All);
        // Stars and elite fill the same area, so one has to be hidden while the other shows; the
        // stars are visible at first.
        SceneObject elite = bar.AddNode(StandingMotion.ElitePlace, Place.All).Hidden();
        // Four icons share this place: the plain star, the two ticks and the crown. The ticks must
        // lie exactly over the star to seem to come out of it.
        var sign = Place.Left(-26, 2, 54, 54);
        ranking.starCount = stars.AddNumber("Star count", Place.All, Theme.OnScene.Sized(20));
        stars.AddIcon("star", sign, Theme.Gold);
        // A gain moves by +26 and a loss by -44, so the two part in opposite directions.
        ranking.gainStarsAnimator = AddTick(stars.AddIcon("star", sign, Theme.Gold.Lighter(0.4f)), "coin", new Vector2(0, 26));
        ranking.loseStarsAnimator = AddTick(stars.AddIcon("star", sign, Theme.Red), "count", new Vector2(0, -44));
        ranking.leaderboardPos = elite
            .AddWhile("Placed", Place.All, () => ranking.isInTable)
            .AddNumber("Place", Place.All, Theme.OnScene.Sized(20));
        // Its condition is the exact opposite of that of the node above, so within the elite view
        // either the number or the text for no place is up.
        elite.AddWhile("Unplaced", Place.All, () => !ranking.isInTable).AddLabel(Text["NO_PLACE"], Place.All, Theme.OnScene);
        elite.AddIcon("crown", sign, Theme.Gold);
    }

    private static SceneObject AddBanner(SceneObject parent, Words text, Face face)
    {
        // The ribbon call hands back an inner element, so the banner to hide and show is the
        // parent of its object. The panel then plays its pop, from a scale of 0.3, whenever the
        // banner is activated.
        SceneObject banner = parent.AddRibbon(text, Place.Middle(0, 20, 290, 52), face).Object.Parent!.Hidden();
        new Panel { ShowsWhenActivated = true, Looks = [PanelLook.Pop with { Scale = 0.3f }] }.AddTo(banner);
        return banner;
    }

    /// <summary>A star that swells out of the bar's own, and fades.</summary>
    private static Animator AddTick(Image star, string sound, Vector2 way)
    {
        // Keeps the extra star unseen until the state machine takes over its alpha.
        star.Object.Add<Group>().Alpha = 0;
        // Puts the UISpotEffectOnCue on the star itself; the clip calls its Cue by name at time 0,
        // so sound and movement start together.
        star.Object.AddCue(sound);
        // The quadratic ease keeps the star bright at first: half way through, the alpha has
        // fallen only by 0.5 * 0.5, to 0.75, and the rest goes in the second half.
        AnimClip tick = new PropertyClip("show", 0.35f)
            .Move("", Property.Alpha, 1, 0, Ease.InQuad)
            .Move("", Property.Scale, 1, 1.6f)
            .Move("", Property.Offset, Vector2.Zero, way)
            .Calls(0, nameof(UISpotEffectOnCue.Cue));
        StateMachine machine = new StateMachine("Star").Trigger("show");
        machine.Base.Add("rest", new PropertyClip("rest", 0).Hold("", Property.Alpha, 0));
        // The trigger is heard from any state and restarts the clip, so stars that are counted
        // quickly each get a tick of their own, even if the last is still fading. The clip ends at
        // alpha 0, so no way back to rest is needed.
        machine.Base.FromAnyTo(machine.Base.Add("show", tick)).When("show").Restarting();
        return star.Object.Add(new Animator { Machine = machine });
    }

    /// <summary>
    /// Each side gets an ordinary and a top card in one and the same place, so only one of a pair
    /// should be visible at a time.
    /// </summary>
    private static void AddPrizes(RankingScreen ranking, SceneObject parent)
    {
        ranking.mainStarBarReward = parent.AddRewardCard("Next prize", NextPrize);
        ranking.mainStarBarTopReward = parent.AddTopRewardCard("Next top prize", NextPrize);
        ranking.midStarBarReward = parent.AddRewardCard("Held prize", HeldPrize);
        ranking.midStarBarTopReward = parent.AddTopRewardCard("Held top prize", HeldPrize);
    }

    private static void AddRoad(RankingScreen ranking, SceneObject panel)
    {
        var heading = Place.TopLeft(Theme.PanelPadding, 12, 520, 22);
        // The two headings share a place and both start hidden; one is to be shown according to
        // the road.
        ranking.basicLabel = panel.AddLabel(Text["ROAD"], heading, Theme.Heading.Left).Object.Hidden();
        ranking.eliteLabel = panel.AddLabel(Text["ELITE_ROAD"], heading, Theme.Heading.Left).Object.Hidden();
        SceneObject clock = panel.AddRow("Clock", Place.TopRight(Theme.PanelPadding, 10, 300, 26), 6, Align.End);
        clock.AddLabel(Text["ENDS_IN"], default, Theme.Note);
        clock.AddIcon("clock", Place.Square(22), Theme.Quiet);
        ranking.seasonTimer = clock.AddLabel(Words.For("Time left"), default, Theme.Value);

        // The top edge of 36 clears the heading, which ends at 12 + 22 = 34, and the clock, which
        // ends at 10 + 26 = 36.
        ranking.rewardScroll = panel.AddStrip("Prizes", Place.Inset(new Edges(10, 36, 10, 10)), 0);
        ranking.rewardScrollContent = ranking.rewardScroll.Content.Object;
        // The parent is hidden rather than the tiles, so the templates stay out of sight without
        // being switched off themselves.
        SceneObject templates = panel.AddNode("Templates", default).Hidden();
        (ranking.rewardTemplate, ranking.topRewardTemplate) = (templates.AddRewardTile(), templates.AddTopRewardTile());
    }

    /// <summary>
    /// Makes a carrier that a spline leads over three points, from the next prize over a high point
    /// to the counter, with particles trailing from it. The currency also picks the sprite, "cash"
    /// giving money_cash, and the sound, where anything but "cash" gets coins.
    /// </summary>
    private static (LinearSpline, Particles) AddFlight(SceneObject parent, string currency, Place counter, Action onLanded)
    {
        // A size of zero turns the card's place into a single point, like the other two stops.
        Place start = NextPrize with { Size = Vector2.Zero };
        SceneObject[] way =
        [
            parent.AddNode("From", start),
            parent.AddNode("Over", Place.Middle(280, 190, 0, 0)),
            parent.AddNode("To", counter),
        ];
        SceneObject carrier = parent.AddNode($"Flying {currency}", start);
        // The particles loop but do not play by themselves on being enabled, so the caller gets
        // them back in order to start them.
        Particles trail = carrier.Add(
            new Particles
            {
                PlayOnEnable = false,
                Loops = true,
                Rate = 44,
                Lifetime = (0.3f, 0.5f),
                Speed = (30, 130),
                Size = (36, 54),
            }
        );
        // The trail is drawn by a node over the whole parent, not by the moving carrier. As it
        // spans everything, it must not catch the pointer, or it would take the clicks meant for
        // what lies under it.
        parent
            .AddNode($"Trail of {currency}", Place.All)
            .Add(
                new FlatParticles
                {
                    Source = trail,
                    Sprite = Icons.Get($"money_{currency}"),
                    CatchesPointer = false,
                }
            );

        LinearSpline spline = carrier.Add(new LinearSpline { points = way, time = 0.6f });
        UISpotEffectOnCue jingle = carrier.AddCue(currency == "cash" ? "banknotes" : "coins");
        // Landing does two things: it tells the ranking screen and it plays the sound of the
        // currency.
        spline.onDone.Bind(onLanded);
        spline.onDone.Bind(jingle.Cue);
        return (spline, trail);
    }

    private static void AddButtons(RankSeasonEOR screen, SceneObject canvas)
    {
        SceneObject buttons = canvas.AddColumn("Buttons", Grid.Right(3, RoadTop, Grid.Bottom - Shapes.Lip), 14, Align.End);
        buttons.AddButton(Text["HOW_IT_WORKS"], Place.Sized(0, 46), Face.Quiet, "info").OnClick(screen.OnInfoPressed);
        screen.leaderboardsButton = buttons
            .AddButton(Text["LEADERBOARDS"], Place.Sized(0, 46), Face.Plain, "trophy")
            .OnClick(screen.OnLeaderboardsPressed);
        screen.continueButton = buttons
            .AddButton(Text["CONTINUE"], Place.Sized(0, 72), Face.Go, isMain: true)
            .OnKey(Key.Enter)
            .OnClick(screen.OnContinuePressed);
        // Needs screen.rankingScreen, which Build has set by now. The button starts hidden and is
        // handed to the ranking screen, which can so hold it back.
        screen.rankingScreen.continueButtonObj = screen.continueButton.Object.Hidden();
    }
}
