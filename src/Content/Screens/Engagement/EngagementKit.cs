using CorvaneVantorSDK;

namespace Content.Screens;

/// <summary>What the engagement SDK's popups are made of. A text's key is one of the SDK's own table.</summary>
public static partial class EngagementKit
{
    /// <summary>An upright popup is one pane wide and a level one two, so that the same panes serve both.</summary>
    public const float PaneWidth = 452;

    /// <summary>A scroller keeps this free for its bar; a place so much wider has the bar in the margin.</summary>
    private const float BarRoom = 14;

    /// <summary>The design size of an upright canvas.</summary>
    private static readonly Vector2 Upright = new(540, 960);

    private static readonly Shape SpinnerArc = new(
        (painter, rect) => painter.Arc(rect.Centre, rect.Height * 0.43f, 0, 250, rect.Height * 0.14f, Colour.White)
    );

    /// <summary>It starts inactive.</summary>
    public static SceneObject NewCanvas(string name, bool isPortrait, int sortingOrder)
    {
        SceneObject canvas = ScreenKit.NewCanvas(name, sortingOrder).Hidden();
        if (isPortrait)
            canvas.Get<Element>()!.Size = canvas.Get<Canvas>()!.DesignSize = Upright;
        return canvas;
    }

    /// <summary>The canvas of a popup's view, with a veil named "Veil".</summary>
    public static SceneObject NewPopupCanvas(bool isPortrait, int sortingOrder)
    {
        SceneObject canvas = NewCanvas(isPortrait ? "Portrait" : "Landscape", isPortrait, sortingOrder);
        canvas.AddVeil("Veil", 0.66f).Add<Group>();
        return canvas;
    }

    /// <summary>A box named "Box" with a sign on its upper edge, a title and a close button.</summary>
    public static PopupFrame AddPopupFrame(this SceneObject canvas, Vector2 bodySize, string icon, Face face, Words title = default)
    {
        SceneObject box = canvas.AddPopupBox(bodySize);
        box.AddShape("Sign", Place.Top(0, -33, 66, 66), Shapes.Chip(face)).Object.AddIcon(icon, Place.Square(44));
        return box.AsFrame(box.AddLabel(title, Place.Row(41, 34, 60), Theme.Subtitle));
    }

    /// <summary>A prize's popup: its title stands on a ribbon, with rays behind it.</summary>
    public static PopupFrame AddPrizeFrame(this SceneObject canvas, Vector2 bodySize)
    {
        SceneObject box = canvas.AddPopupBox(bodySize);
        box.AddRays("Rays", Place.Top(0, -138, 360, 360), Theme.Gold.WithAlpha(0.4f));
        return box.AsFrame(box.AddRibbon(default, Place.Top(0, 16, 256, 52), Face.Buy));
    }

    /// <summary>Shows this key's text, in whatever language the SDK speaks when it comes into view.</summary>
    public static Label Translated(this Label label, string key)
    {
        // In a first scene the table wakes only together with the label.
        if (L10n.TextBible.instance != null)
            label.Text = L10n.TextBible.GetTranslation(key);
        label.Object.Add(new L10n.AutoTranslator { textKey = key });
        return label.Named(key);
    }

    public static FaceButton AddSdkButton(
        this SceneObject parent,
        string key,
        Place place,
        Face face,
        string? icon = null,
        bool isMain = false
    )
    {
        FaceButton button = parent.AddButton(Words.For(key), place, face, icon, isMain);
        button.Label.Translated(key).Named("Label");
        return button;
    }

    public static VantorButton AddTermsButton(this SceneObject parent, Place place) =>
        parent.AddSdkButton("TERMS_BUTTON", place, Face.Quiet, "book").Reported();

    /// <summary>Its presses go through the SDK, which reports them.</summary>
    public static VantorButton Reported(this Button button)
    {
        VantorButton reporter = button.Object.Add<VantorButton>();
        button.OnClick(reporter.OnButtonPressed);
        return reporter;
    }

    /// <summary>While its request runs it is off, and a spinner turns in the place of its words.</summary>
    public static VantorRequestButton AsRequestButton(this FaceButton button) =>
        button.Object.Add(new VantorRequestButton { _button = button, _spinner = button.AddButtonSpinner() });

    /// <summary>Inactive; the button's words give way while it is active.</summary>
    public static SceneObject AddButtonSpinner(this FaceButton button)
    {
        SceneObject spinner = button.Look.Top.Object.AddSpinner(Place.Square(28)).Hidden();
        button.Object.Every(() => button.Look.Content.Active = !spinner.Active);
        return spinner;
    }

    /// <summary>An arc that stands still, for a popup that turns and colours it by itself.</summary>
    public static Image AddSpinnerArc(this SceneObject parent, Place place) => parent.AddShape("Spinner", place, SpinnerArc, Theme.Mint);

    public static SceneObject AddSpinner(this SceneObject parent, Place place)
    {
        SceneObject arc = parent.AddSpinnerArc(place).Object;
        arc.Add(new VantorRotator { _rotationRate = 300 });
        arc.Add(new VantorColorOverTime { _colorGradient = new Gradient(Theme.Mint, Theme.Blue) });
        return arc;
    }

    /// <summary>A backend's text of any length: it scrolls when it has no room, from the top whenever it is another.</summary>
    public static Label AddLongText(this SceneObject parent, string name, Place place, TextStyle style)
    {
        ScrollView view = parent.AddScrollView($"{name} view", place.Indented(0, -BarRoom));
        view.IsElastic = false;
        Label text = view.Content.Object.AddParagraph(Words.For(name), default, style).Literal();
        string shown = "";
        view.Object.Every(() =>
        {
            if (text.Text != shown)
                view.ScrollToStart();
            shown = text.Text;
        });
        return text;
    }

    /// <summary>The small print, on paper.</summary>
    public static (PopupFrame Frame, Label Terms) AddTermsFrame(this SceneObject area, bool isPortrait)
    {
        PopupFrame frame = area.AddPopupFrame(isPortrait ? new(PaneWidth, 560) : new(640, 380), "book", Face.Plain);
        frame.Title.Translated("TERMS_TITLE");
        SceneObject sheet = frame.Body.AddSheet("Sheet", Place.All);
        return (frame, sheet.AddLongText("Terms", Place.Inset(new Edges(30, 40, 30, 16)), Theme.OnPaper.Left));
    }

    private static SceneObject AddPopupBox(this SceneObject canvas, Vector2 bodySize)
    {
        Vector2 size = bodySize + PopupFrame.Border;
        SceneObject box = canvas.AddShape("Box", Place.Middle(0, -8, size.X, size.Y), Shapes.Dialog).Catching().Object;
        box.Add<Group>();
        return box;
    }

    private static PopupFrame AsFrame(this SceneObject box, Label title)
    {
        const float Margin = PopupFrame.Margin;
        SceneObject body = box.AddNode("Body", Place.Inset(new Edges(Margin, PopupFrame.TitleHeight, Margin, Margin)));
        FaceButton close = box.AddRoundButton("Close", Place.TopRight(14, 14, 42, 42), "close");
        close.Object.Get<ClickSound>()!.Sound = "back";
        return new PopupFrame(box, body, title, close.Reported());
    }
}
