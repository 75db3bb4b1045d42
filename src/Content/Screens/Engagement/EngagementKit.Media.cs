using CorvaneVantorSDK;

namespace Content.Screens;

public static partial class EngagementKit
{
    /// <summary>Of a card as wide as a pane, which a film fills.</summary>
    public const float CardHeight = 258;

    private const float CardRadius = 14;
    private const float CardEdge = 4.5f;

    private static readonly Shape CardGround = Shapes.Gradient(Theme.Navy, Theme.Ink, CardRadius);

    /// <summary>Lies over the picture, and so rounds its corners.</summary>
    private static readonly Shape CardRim = new(
        (painter, rect) =>
        {
            painter.Box(rect.Grown(2), CardRadius + 2, Theme.Ink, Theme.Ink, ring: CardEdge + 3);
            painter.Box(rect, CardRadius, Theme.Edge.Lighter(0.35f), Theme.Edge, ring: 2.5f);
        }
    );

    /// <summary>A rim around a dark ground. Answers the window in it, where pictures go.</summary>
    public static SceneObject AddCard(this SceneObject parent, string name, Place place)
    {
        SceneObject card = parent.AddShape(name, place, CardGround).Object;
        SceneObject window = card.AddNode("Window", Place.Inset(CardEdge));
        card.AddShape("Rim", Place.All, CardRim);
        return window;
    }

    /// <summary>A card that shows a record's film or picture whole.</summary>
    public static VantorMediaView AddMediaCard(this SceneObject parent, Place place) => parent.AddCard("Media", place).AsMediaView();

    public static VantorMediaView AsMediaView(this SceneObject window) =>
        window.Add(new VantorMediaView { _videoView = window.AddVideoView(), _imageView = window.AddImageView("gift") });

    /// <summary>Fills the parent. The icon, with this share free on every side, stands for a picture that did not come.</summary>
    public static VantorImageView AddImageView(
        this SceneObject parent,
        string missingIcon,
        Colour? iconColour = null,
        float iconInset = 0.3f
    )
    {
        SceneObject root = parent.AddNode("Picture view", Place.All);
        VantorImage image = root.AddImage(missingIcon, iconColour, iconInset);
        return root.Add(new VantorImageView { _image = image, _imageAspectRatioFitter = image._image!.Object.Get<AspectFitter>() });
    }

    /// <summary>As large as the parent lets it be in the ratio of its fitter.</summary>
    public static RawImage AddFittedPicture(this SceneObject parent, string name)
    {
        RawImage picture = parent.AddNode(name, Place.Square(0)).Add(new RawImage { CatchesPointer = false });
        picture.Object.Add<AspectFitter>();
        return picture;
    }

    /// <summary>A pill with the bonus that redeeming pays, growing away from the given side.</summary>
    public static VantorInGameRewardView AddBonus(this SceneObject parent, Place place, Align from = Align.Start)
    {
        float height = place.Size.Y;
        SceneObject pill = parent
            .AddShape("Bonus", place, Shapes.Flat(Shapes.Round), Theme.Ink.WithAlpha(0.5f))
            .Object.Hugging(height * 0.36f, 7, from);
        pill.AddLabel(default, default, Theme.Heading).Translated("BONUS");
        return pill.AsRewardView(height * 0.78f, Theme.Name.Sized(height * 0.48f));
    }

    /// <summary>Puts a currency's icon and an amount into a row.</summary>
    public static VantorInGameRewardView AsRewardView(this SceneObject row, float iconSide, TextStyle style) =>
        row.Add(
            new VantorInGameRewardView
            {
                _currencyIconView = row.AddNode("Currency", Place.Square(iconSide)).AddImageView("coin", Theme.Gold, iconInset: 0),
                _currencyAmountText = row.AddNumber("Amount", default, style),
            }
        );

    /// <summary>On white, with the margin that readers need.</summary>
    public static VantorQrCodeView AddQrCard(this SceneObject parent, Place place)
    {
        SceneObject card = parent
            .AddShape("QR code", place, Shapes.Chip(new Face(Colour.White, Colour.White, Theme.Ink), CardRadius))
            .Object;
        return card.Add(new VantorQrCodeView { _image = card.AddNode("Window", Place.Inset(10)).AddImage("nowifi", Theme.Quiet) });
    }

    /// <summary>Two arrows on the card's edges, and over the card an area for swipes and the wheel.</summary>
    public static (VantorButton Previous, VantorButton Next, VantorGestureDetector Swipes) AddPaging(this SceneObject parent, Place card)
    {
        SceneObject area = parent.AddNode("Swipe area", card).Add<VantorNonDrawingGraphic>().Object;
        var limits = new VantorSwipeGestureRequirements(MaxDuration: 0.5f, MinLength: 0.05f, MinX: new(true, 0.05f), MaxY: new(true, 0.1f));
        SceneObject arrows = parent.AddNode("Arrows", card);
        FaceButton previous = arrows.AddRoundButton("Previous", Place.Left(-16, 0, 44, 44), "left", Face.Plain).OnKey(Key.Left);
        FaceButton next = arrows.AddRoundButton("Next", Place.Right(-16, 0, 44, 44), "right", Face.Plain).OnKey(Key.Right);
        area.TurnedByWheel(previous, next);
        return (Turning(previous), Turning(next), area.Add(new VantorGestureDetector { SwipeRequirements = limits }));

        // The sound belongs to the turning of the page, however that was asked for.
        static VantorButton Turning(FaceButton arrow)
        {
            arrow.Object.Get<ClickSound>()!.Destroy();
            return arrow.OnClick(arrow.Object.AddCue(ClickSound.Usual).Cue).Reported();
        }
    }

    /// <summary>Fills the parent; what it holds comes in from the side that was asked for.</summary>
    public static SceneObject AddPage(this SceneObject parent, VantorButton previous, VantorButton next)
    {
        SceneObject page = parent.AddNode("Page", Place.All);
        PageTurn turn = page.Add<PageTurn>();
        previous.onClick.Bind(turn.Back);
        next.onClick.Bind(turn.Onward);
        return page;
    }

    public static VantorPositionIndicatorList AddDots(this SceneObject parent, Place place)
    {
        SceneObject root = parent.AddNode("Dots", place);
        root.Add<Clip>();
        SceneObject dot = ScreenKit.NewNode("Dot", Place.Square(12));
        dot.Add(
            new VantorPositionIndicator
            {
                _currentPositionObjects = [dot.AddShape("Here", Place.All, Shapes.Flat(Shapes.Round), Theme.Gold).Object],
                _notCurrentPositionObjects = [dot.AddShape("Elsewhere", Place.Inset(2), Shapes.Flat(Shapes.Round), Theme.Edge).Object],
            }
        );
        return root.Add(new VantorPositionIndicatorList { _itemPool = root.AddPool(root.AddRow("Row", Place.All, 8), dot) });
    }

    public static VantorImage AddImage(this SceneObject root, string missingIcon, Colour? iconColour, float iconInset = 0.3f)
    {
        RawImage picture = root.AddFittedPicture("Picture");
        root.AddWhile("No picture", Share(iconInset), () => picture.Object.Active && picture.Texture == null)
            .AddIcon(missingIcon, Place.All, iconColour ?? Face.Quiet.Top);
        return root.Add(new VantorImage { _image = picture, _spinner = root.AddWaiting() });
    }

    private static VantorVideoView AddVideoView(this SceneObject parent)
    {
        SceneObject root = parent.AddNode("Film view", Place.All).Hidden();
        RawImage picture = root.AddFittedPicture("Film");
        var video = new VantorVideo
        {
            _videoPlayer = root.Add<VideoPlayer>(),
            _videoImage = picture,
            _videoImageAspectRatioFitter = picture.Object.Get<AspectFitter>(),
            _spinner = root.AddWaiting(),
            _allocRenderTexture = true,
        };
        return root.Add(new VantorVideoView { _video = root.Add(video) });
    }

    private static SceneObject AddWaiting(this SceneObject root)
    {
        SceneObject waiting = root.AddNode("Waiting", Share(0.38f)).Add<Patience>().Object.Hidden();
        waiting.AddSpinner(Place.Square(0)).Add<AspectFitter>();
        return waiting;
    }

    /// <summary>The parent without this share of it on every side.</summary>
    private static Place Share(float inset) => new(new Vector2(inset), new Vector2(1 - inset), default, default);
}
