/*
 * Builds one prize card for the pool and animates its flight. AddTo makes an outer object with the
 * PrizeCard, the GachaPrize and the animator, and a body below it with a back for each kind, the
 * face and the description sheet. The animator drives the Flight property, whose setter is Fly, so
 * that one number from 0 to 1 places and scales the body. CardFan moves the outer object
 * meanwhile, and the two do not disturb each other.
 */
using FE;

namespace Content.Screens;

/// <summary>A prize's card, which flies out of the safe's mouth to its place in the fan.</summary>
public sealed class PrizeCard : Component
{
    public static readonly Vector2 Size = new(184, 252);

    private const float Radius = 20;
    private const float FlightSeconds = 0.4f;
    private const float NameSize = 23;
    private const float MoneySize = 34;

    /// <summary>From the fan's middle.</summary>
    private static readonly Vector2 Mouth = new(0, -300);

    private static readonly TextTable Text = new("eor_text");
    /// <summary>
    /// Lets a clip animate the flight: each value written to it goes through Fly, which moves the
    /// body at once.
    /// </summary>
    private static readonly Property Flight = Property.Of<PrizeCard>(card => card.flown, (card, value) => card.Fly(value));

    /// <summary>In the order of <see cref="GachaPrize.vfx_settings"/>.</summary>
    private static readonly (Face Frame, string Sound, bool IsRare)[] Kinds =
    [
        (Theme.Qualities[0], "card-bronze", false),
        (Theme.Qualities[1], "card-silver", false),
        (Theme.Qualities[2], "card-diamond", true),
        (Face.Plain, "card-bronze", false),
        (Theme.Qualities[3], "card-silver", true),
        (Face.Crew, "card-platinum", true),
        (Face.Buy, "coins", false),
        (new Face("#8DEBAC", "#1F8F58", "#0B3B28"), "banknotes", false),
    ];

    private Element body = null!;
    private Sparks sparks = null!;
    private float flown;

    public static void AddTo(SceneObject pool, Sparks sparks)
    {
        SceneObject root = pool.AddNode("Prize", Place.Sized(Size.X, Size.Y)).Hidden();
        // What flies is the body. The outer object keeps the place and tilt that CardFan gives it,
        // so a card can be in flight while the fan rearranges.
        SceneObject body = root.AddNode("Body", Place.All);
        root.Add(new PrizeCard { body = body.Get<Element>()!, sparks = sparks });
        GachaPrize prize = root.Add<GachaPrize>();
        body.AddShape("Ground", Place.All, Shapes.Chip(Face.Pale, Radius)).Catching();
        body.Add<Button>().OnClick(prize.OnClick).Object.Add<ClickSound>();
        // One hidden back for each entry of Kinds, in the same order, because the settings below
        // pair them by index. They are added before the face, so that they lie behind it.
        SceneObject[] backs = [.. Kinds.Select(kind => AddBack(body, kind.Frame, kind.IsRare))];
        AddFace(prize, body);
        prize.vfx_settings =
        [
            .. Kinds.Select(
                (kind, i) =>
                    new GachaVFXSettings
                    {
                        vfx_back = backs[i],
                        vfx_front = body.AddChild("Chime").Hidden().AddCue(kind.Sound).Object,
                        text_color = kind.Frame.Top.Lighter(0.65f),
                    }
            ),
        ];
        // The last two entries of Kinds are the money cards, whose text is an amount and is set at
        // 34 instead of 23. They are counted from the end, so a kind added after them would shift
        // this choice.
        body.Every(() => prize._descriptionLabel.Size = backs[^1].Active || backs[^2].Active ? MoneySize : NameSize);
        AddAbout(prize, body);
        prize._newBadge = body.AddNewBadge("New", Place.TopRight(8, -10, 50, 21), out Label isNew);
        isNew.Text = Text["PRIZE_NEW"];
        prize._animator = root.Add(new Animator { Machine = Machine() });
    }

    /// <summary>
    /// Called by name from the "shown" clip. A card without a cue among its children lands
    /// silently, but still throws its sparks.
    /// </summary>
    public void OnLanded()
    {
        Object.GetInChildren<UISpotEffectOnCue>()?.Cue();
        sparks.Burst(body, 8, 190);
    }

    /// <summary>
    /// Puts the body back at the safe's mouth with no size as soon as the card is enabled, so it
    /// does not flash in its final place before the animator takes over.
    /// </summary>
    protected override void OnEnable() => Fly(0);

    private static SceneObject AddBack(SceneObject body, Face frame, bool isRare)
    {
        SceneObject back = body.AddNode("Back", Place.All).Hidden();
        // Added first, so that the glow lies behind the frame; it is 4 larger on each side, and
        // its corner radius grows by the same 4.
        if (isRare)
            back.AddShape("Glow", Place.Inset(-4), Shapes.Glow(Radius + 4, 30), frame.Top);
        back.AddShape("Frame", Place.All, Shapes.Chip(frame, Radius));
        back.AddShape(
            "Well",
            Place.Inset(8),
            Shapes.Gradient(Colour.Lerp(frame.Bottom, Theme.Ink, 0.72f), frame.Bottom.Shaded(0.85f), Radius - 6)
        );
        back.AddRays("Rays", Place.Square(176, 0, 34), frame.Top.WithAlpha(isRare ? 1 : 0.55f));
        return back;
    }

    private static void AddFace(GachaPrize prize, SceneObject body)
    {
        var picture = Place.Top(0, 16, 152, 152);
        // The rarity marks and the quality icon share this corner, so they would cover each other
        // if shown together.
        var mark = Place.TopLeft(14, 14, 36, 36);
        prize._item = body.AddIcon(null, picture).Named("Thing");
        // Tokens have a picture and marks of their own under one node, so that a single switch
        // shows or hides them together.
        SceneObject tokens = prize._tokens = body.AddNode("Tokens", Place.All).Hidden();
        prize._item_token = tokens.AddIcon(null, picture).Named("Gadget");
        SceneObject Rarity(string icon) => tokens.AddIcon(icon, mark).Object.Hidden();
        prize._token_common = Rarity("rarity_common");
        prize._token_rare = Rarity("rarity_rare");
        prize._token_epic = Rarity("rarity_epic");

        prize._quality = body.AddIcon(null, mark).Named("Quality");
        (prize._bronzeQuality, prize._silverQuality) = (Icons.Get("quality_bronze"), Icons.Get("quality_silver"));
        prize._goldQuality = Icons.Get("quality_gold");

        prize._quantityRoot = body.AddRow("Quantity", Place.Row(132, 38, 14), 0, Align.End);
        prize._quantityLabel = prize._quantityRoot.AddNumber("Count", default, Theme.Title.Sized(34));
        prize._descriptionLabel = body.AddParagraph(Words.For("Prize name"), Place.BottomRow(14, 64, 14), Theme.Subtitle.Sized(NameSize));
        prize._descriptionLabel.AlignY = Align.Middle;
        prize._descriptionLabel.LineSpacing = 1.05f;
        prize._descriptionLabel.LeastSize = 15;
    }

    private static void AddAbout(GachaPrize prize, SceneObject body)
    {
        SceneObject about = body.AddNode("About", Place.Inset(8));
        // The sheet starts 8 below the card's top and is 164 high, so it ends at 172. The name
        // begins at 252 - 14 - 64 = 174, and so stays readable while the description is open.
        SceneObject sheet = about.AddShape("Sheet", Place.Row(0, 164), Shapes.Flat(Radius - 6), Theme.Navy).Object;
        Label text = prize._aboutDescription = sheet.AddParagraph(
            Words.For("About"),
            Place.Inset(new Edges(10, 14)),
            Theme.Body.Sized(15).In(Theme.Text)
        );
        text.AlignY = Align.Middle;
        text.LineSpacing = 1.1f;
        text.LeastSize = Theme.LeastTextSize;
        text.ExpectsCut = true;
        prize._aboutBonus = sheet.AddTag(Text["PRIZE_BOOST"], Place.Bottom(0, -10, 0, 21), Theme.Mint).Object.Parent!.Hidden();
        prize._aboutAnimator = new Panel
        {
            ByTriggers = true,
            Looks = [PanelLook.Fade],
            ShowSeconds = Theme.Quick,
            HideSeconds = Theme.Quick,
        }.AddTo(about);
    }

    private static StateMachine Machine()
    {
        StateMachine machine = new StateMachine("Prize").Triggers(GachaPrize.ANIM_SHOW, GachaPrize.ANIM_HIDE);
        // Holding the flight at 0 keeps the body without size, so a waiting card is not seen even
        // while it is active.
        MachineState hidden = machine.Base.Add("hidden", new PropertyClip("hidden", 1).Hold("", Flight, 0));
        MachineState shown = machine.Base.Add(
            "shown",
            new PropertyClip("shown", FlightSeconds).Move("", Flight, 0, 1, Ease.Linear).Calls(FlightSeconds * 0.6f, nameof(OnLanded))
        );
        // The clip runs the flight evenly, since Fly does the easing itself. OnLanded comes at 0.4
        // * 0.6 = 0.24 seconds, before the body has come to rest.
        hidden.To(shown).When(GachaPrize.ANIM_SHOW);
        shown.To(hidden).When(GachaPrize.ANIM_HIDE);
        return machine;
    }

    private void Fly(float share)
    {
        flown = share;
        // The way from the card's place back to the mouth. The body lies inside the scaled card,
        // so the distance is divided by that scale: at 0.5, a way of 300 has to be 600. The scale
        // must not be zero.
        Vector2 way = (Mouth - Object.Get<Element>()!.AnchoredPosition) / Object.LocalScale.X;
        // Different curves for the two axes bend the path, and the vertical one overshoots a
        // little before it settles. At 0 the body is at the mouth, at 1 in its place.
        body.AnchoredPosition = way * new Vector2(1 - Ease.InOutSine.At(share), 1 - Ease.OutBack.At(share));
        // The width has one more factor than the height and lags behind it, so the card leaves the
        // mouth narrow and then widens.
        body.Object.LocalScale = new Vector3(Ease.OutBack.At(share) * Ease.OutCubic.At(share), Ease.OutBack.At(share), 1);
    }
}
