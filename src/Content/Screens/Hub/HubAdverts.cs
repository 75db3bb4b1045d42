/*
 * Adds two hub widgets as extension methods: a banner for house offers and a button for a rewarded
 * film or an offer wall. Each method builds the nodes, stores them in the fields of its advert
 * component and returns that component, which then decides what to show. AddHouseAd also creates a
 * HouseAdDisplay for the fades and moves, and AddBadges and AddShines fill in its remaining
 * fields. Much starts hidden or at alpha 0, so a new widget shows nothing until its component
 * acts.
 */
using FE;
using Heist;

namespace Content.Screens;

/// <summary>The banner of the game's own offers, and the button for a film that pays.</summary>
internal static class HubAdverts
{
    /// <summary>
    /// Width kept for the picture, which ends at 8 + 116 = 124. Texts start 6 further on, at 134.
    /// </summary>
    private const float PictureRoom = 128;

    private static readonly TextTable Text = new("hub_text");

    /// <summary>A slanted band of light.</summary>
    private static readonly Shape Shine = new(
        (painter, rect) =>
        {
            // The top edge is pushed right by 0.3 of the height, so a band 100 high leans 30
            // beyond its rect. Leave room for that when placing or clipping it.
            float slant = rect.Height * 0.3f;
            painter.Polygon(
                [new(rect.X + slant, rect.Top), new(rect.Right + slant, rect.Top), new(rect.Right, rect.Y), new(rect.X, rect.Y)],
                Colour.White.WithAlpha(0.2f),
                Colour.White.WithAlpha(0.04f)
            );
        }
    );

    /// <summary>
    /// The place needs a real width and height, because the path and the height of the shine are
    /// worked out from its Size.
    /// </summary>
    public static PopInHouseAd AddHouseAd(this SceneObject parent, Place place)
    {
        PopInHouseAd advert = parent
            .AddNode("House advert", place)
            .Add(new PopInHouseAd { role = HouseAdDefinition.Role.Thief, displayTime = 10 });
        // The fader goes on this child and not on the advert's own node, so fading the offer
        // leaves the advert component's node alone.
        SceneObject banner = advert.Object.AddNode("Banner", Place.All);
        ButtonLook look = banner.AddPressable("Offer", Place.All, new Face("#7B4FE0", "#3B2590", "#1D1250"), Theme.PanelRadius);
        look.Greys = false;
        // One button serves both fields: the look follows its state, and the advert reaches it as
        // adButton.
        look.Control = advert.adButton = look.Object.Add<ClickSound>().Object.Add<Button>().OnClick(advert.OnClicked);
        SceneObject face = look.Content;
        face.AddRays("Rays", Place.Left(-4, 0, 140, 140), Theme.Gold);
        advert.adImage = face.AddIcon(null, Place.Left(8, 0, 116, 116));
        face.AddLabel(Text["OFFER"], Place.Row(12, 18).Indented(PictureRoom + 6, 10), Theme.Heading.Left.Sized(13));
        advert.adText = face.AddLabel(
            Words.For("Offer's name"),
            Place.Row(34, 32).Indented(PictureRoom + 6, 10),
            Theme.Subtitle.Left.Sized(21)
        );

        // The fader starts at alpha 0 and lets input through, so an unseen banner takes no clicks.
        // The shine's path overshoots both ends: for a place 400 wide it runs from -200 - 70 =
        // -270 to 200 + 30 = 230.
        HouseAdDisplay display = advert.adDisplayController = banner.Add(
            new HouseAdDisplay
            {
                fader = banner.Add(new Group { Alpha = 0, BlocksInput = false }),
                locatorStart = new(80, 0),
                toggleLocatorStart = new(24, 0),
                shineStart = new(-place.Size.X / 2 - 70, 0),
                shineEnd = new(place.Size.X / 2 + 30, 0),
                _inEase = Ease.OutBack,
                _outEase = Ease.InCubic,
                _shineEase = Ease.InOutSine,
                displayMin = 2.5f,
                displayMax = 3.5f,
            }
        );
        AddBadges(advert, display, face.AddNode("Badges", Place.Row(74, 28).Indented(PictureRoom + 6, 10)));
        // The Clip cuts the shines to this window, so they stay unseen while they wait beyond its
        // ends.
        AddShines(display, face.AddNode("Shines", Place.Inset(new Edges(12, 2))).Add<Clip>().Object, place.Size.Y);
        return advert;
    }

    public static MainVideoAd AddVideoAd(this SceneObject parent, Place place)
    {
        // The outer node holds the component and the animator, while root below it holds all that
        // is seen and clicked. This lets root be switched off on its own.
        MainVideoAd advert = parent.AddNode("Bonus", place).Hidden().Add<MainVideoAd>();
        SceneObject root = advert.animRoot = advert.Object.AddNode("Bonus film", Place.All);
        Button button = root.Add<ClickSound>().Object.Add<Button>().OnClick(advert.OnClick);
        advert.standardBackground = root.AddShape("Film's ground", Place.All, Shapes.Panel(18, Theme.Violet)).Catching().Object;
        // The wall's ground and the wall's texts start hidden, so the film is the first mode. A
        // change of mode has to switch both pairs.
        advert.offerWallBackground = root.AddShape("Wall's ground", Place.All, Shapes.Panel(18, Theme.Gold)).Catching().Object.Hidden();
        root.AddNode("Hover", Place.Inset(5)).Add(new HoverLook { Control = button, CatchesPointer = false });
        var picture = Place.Left(6, 0, 68, 68);
        Place title = Place.Row(12, 26).Indented(80, 56);
        Place note = Place.Row(39, 20).Indented(80, 56);

        SceneObject film = advert.upsellMode = root.AddNode("Film", Place.All);
        advert.upsellText = film.AddLabel(Words.For("Prize"), title, Theme.Name.Left.Sized(18));
        film.AddLabel(Text["WATCH_FILM"], note, Theme.Note.Left.In(Theme.Quiet));
        advert.tvIcon = film.AddSign("Screen", Place.Right(14, 0, 38, 38), "video", Face.Crew);
        (advert.adsIcon, advert.noAdsIcon) = (Icons.Get("video"), Icons.Get("gift"));

        SceneObject wall = advert.offerWallMode = root.AddNode("Wall", Place.All).Hidden();
        wall.AddIcon(Things.SpriteOf("gold"), picture);
        wall.AddLabel(Text["WALL_TITLE"], title, Theme.Name.Left.Sized(18));
        wall.AddLabel(Text["WALL_NOTE"], note, Theme.Note.Left.In(Theme.Quiet));
        wall.AddSign("Go", Place.Right(14, 0, 38, 38), "right", Face.Buy);

        (advert.cashRewardRoot, advert.cashRewardAmount) = AddMoney("cash");
        (advert.goldRewardRoot, advert.goldRewardAmount) = AddMoney("gold");
        // The item shares its place with the cash and gold pictures. All three start hidden, and
        // the advert should have only one of them up at a time.
        advert.itemBackground = root.AddIcon("rarity_common", picture);
        advert.itemRewardRoot = advert.itemBackground.Object.Hidden();
        advert.itemRewardIcon = advert.itemRewardRoot.AddIcon(null, Place.Inset(6));
        advert.commonItem = Icons.Get("rarity_common");
        advert.rareItem = Icons.Get("rarity_rare");
        advert.epicItem = Icons.Get("rarity_epic");

        // The look finds its node by name, so it takes root.Name and not a copy of the text.
        advert.mainAnimator = new Panel { Looks = [new(root.Name, Offset: new(80, 0), Ease: Ease.OutBack)] }.AddTo(advert.Object);
        advert.mainAnimator.Machine!.Bool(MainVideoAd.BONUS_ACTIVE);
        // Nothing in this method adds a Group to root itself, so it is fetched only after the
        // panel is in place. If it were missing, the next line would fail.
        Group shown = root.Get<Group>()!;
        shown.Alpha = 0;
        // The watcher sits on the outer node, so switching root off does not stop it. At alpha 0
        // root goes inactive and its button with it.
        advert.Object.Every(() => root.Active = shown.Alpha > 0);
        return advert;

        (SceneObject, Label) AddMoney(string currency)
        {
            SceneObject money = root.AddIcon(Things.SpriteOf(currency), picture).Object.Hidden();
            return (money, money.AddNumber("Amount", Place.BottomRow(2, 20), Theme.OnScene));
        }
    }

    /// <summary>
    /// The timer and the tags fill the same place. Each row hands the display an Element and a
    /// Group of its own, so the two can be moved and faded separately.
    /// </summary>
    private static void AddBadges(PopInHouseAd advert, HouseAdDisplay display, SceneObject place)
    {
        SceneObject timer = advert.timeRemaining = place.AddRow("Time left", Place.All, 4, Align.Start);
        timer.AddIcon("clock", Place.Square(24), Theme.Gold);
        advert.timeRemainingAmount = timer.AddLabel(Words.For("Time"), default, Theme.OnScene).Yielding();
        (display.timerDisplay, display.timerFader) = (timer.Get<Element>()!, timer.Add<Group>());

        SceneObject tags = place.AddRow("Tags", Place.All, 0, Align.Start);
        display.promoObj = tags.AddTag(Text["OFFER_NEW"], default, Theme.Gold).Object.Parent!;
        advert.valueMultiplierAmount = tags.AddTag(Words.For("Multiplier"), default, Theme.Mint);
        // One node under two names: hiding it through the display or through the advert has the
        // same effect. It starts hidden, while the tag for a new offer starts visible.
        display.multiplierObj = advert.valueBonus = advert.valueMultiplierAmount.Object.Parent!.Hidden();
        display.multiplierObj.AddLabel(Text["OFFER_VALUE"], default, Theme.Heading.Sized(13).In(Theme.Ink));
        display.multiplierObj.Get<StackLayout>()!.Spacing = 1;
        (display.multiplierDisplay, display.multiplierFader) = (tags.Get<Element>()!, tags.Add<Group>());
    }

    /// <summary>
    /// Fills two hidden containers, one plain and one golden, for the display to choose from. The
    /// height is the whole banner's, more than the inset window, so the bands reach past its edges.
    /// </summary>
    private static void AddShines(HouseAdDisplay display, SceneObject window, float height)
    {
        display.defaultVFXContainer = window.AddNode("Plain", Place.All).Hidden();
        display.shine_image = display.defaultVFXContainer.AddShape("Shine", Place.Sized(36, height), Shine);
        SceneObject gold = display.premiumGoldVFXContainer = window.AddNode("Golden", Place.All).Hidden();
        display.premium_gold_shine_image = gold.AddShape("Shine", Place.Sized(48, height), Shine, Theme.Gold);
        display.premium_gold_rim_shine_image = gold.AddShape("Rim", Place.Sized(12, height), Shine);
        // Hidden on its own as well as through its container, so both must be active before the
        // star shows.
        display.premium_gold_glint = gold.AddIcon("star", Place.TopRight(4, 4, 24, 24), Theme.Gold).Object.Hidden();
    }
}
