namespace Content.Screens;

public static partial class ScreenKit
{
    private const float LargestButtonRadius = 24;

    /// <summary>A button that is named like its text's key. Only the one main action of a screen glows.</summary>
    public static FaceButton AddButton(
        this SceneObject parent,
        Words text,
        Place place,
        Face face,
        string? icon = null,
        bool isMain = false
    )
    {
        float height = HeightOfButton(parent, place);
        float size = height switch
        {
            < 44 => 17,
            < 54 => 20,
            < 66 => 23,
            < 84 => 28,
            _ => 36,
        };
        ButtonLook look = parent.AddPressable(text.Key, place, face, RadiusOfButton(height), isMain);
        var style = new TextStyle(size, Colour.White, Outline: size * 0.11f, Shadow: 1.5f) { OutlineColour = face.Ink };
        FaceButton button = AsButton<FaceButton>(look, isMain ? "play-button" : SoundOf(icon));
        (button.Icon, button.Label) = look.Content.AddCaptioned(text, icon, style, 11);
        return button;
    }

    public static FaceButton AddRoundButton(this SceneObject parent, string name, Place place, string icon, Face? face = null)
    {
        ButtonLook look = parent.AddPressable(name, place, face ?? Face.Quiet, Shapes.Round);
        FaceButton button = AsButton<FaceButton>(look, SoundOf(icon));
        button.Icon = look.Content.AddIcon(icon, Place.Square(HeightOfButton(parent, place) * 0.62f));
        return button;
    }

    /// <summary>Says what it costs in "cash", "gold" or "token"; from 60 high also, above that, what it does. Lower, the text only names it.</summary>
    public static PriceButton AddPriceButton(
        this SceneObject parent,
        Words text,
        Place place,
        string currency,
        string price = "",
        Face? face = null,
        bool isMain = false
    )
    {
        face ??= Face.Buy;
        float height = HeightOfButton(parent, place);
        bool hasTwoLines = height >= 60;
        float size = height * (hasTwoLines ? 0.34f : 0.44f);
        ButtonLook look = parent.AddPressable(text.Key, place, face, RadiusOfButton(height), isMain);
        var style = new TextStyle(size, Colour.White, Outline: 2.2f) { OutlineColour = face.Ink };
        PriceButton button = AsButton<PriceButton>(look);
        button.Affordable = face;
        button.Label = look.Content.AddLabel(
            text,
            Place.Row(height * 0.12f, height * 0.3f, 10),
            style.Sized(MathF.Max(Theme.LeastTextSize, height * 0.25f))
        );
        button.Label.Object.Active = hasTwoLines;
        Place chipPlace = hasTwoLines ? Place.Bottom(0, height * 0.1f, 0, height * 0.46f) : Place.Sized(0, size * 1.44f);
        SceneObject chip = look
            .Content.AddShape("Chip", chipPlace, Shapes.Flat(Shapes.Round), Theme.Ink.WithAlpha(0.36f))
            .Object.Hugging(size * 0.47f);
        button.OldPrice = chip.AddNumber("Old price", default, style.Sized(MathF.Max(14, size * 0.72f)).In(Colour.White.WithAlpha(0.75f)));
        button
            .OldPrice.Object.Hidden()
            .AddShape("Stroke", new Place(new(0, 0.5f), new(1, 0.5f), default, new(4, 2.2f)), Shapes.Flat(1), Theme.Red);
        button.Currency = chip.AddIcon($"money_{currency}", Place.Square(size * 1.3f));
        button.Price = chip.AddNumber("Price", default, style, price);
        return button;
    }

    /// <summary>The body of a button, without a control or anything written on it.</summary>
    public static ButtonLook AddPressable(this SceneObject parent, string name, Place place, Face face, float radius, bool glows = false)
    {
        SceneObject root = parent.AddNode(name, place);
        Image? glow = glows ? root.AddShape("Glow", Place.Inset(new Edges(-4, -2, -4, -8)), Shapes.Glow(radius + 6, 18), face.Top) : null;
        Image foot = root.AddShape("Foot", Place.All, Shapes.ButtonFoot(face, radius)).Catching();
        Image top = root.AddShape("Face", Place.All, Shapes.ButtonFace(face, radius));
        top.Object.AddNode("Content", Place.All).Add<Group>();
        var look = new ButtonLook
        {
            Foot = foot,
            Top = top,
            Glow = glow,
            Radius = radius,
        };
        look.Wear(face);
        return root.Add(look);
    }

    /// <summary>Calls back on every click. A clone calls back about its own parts.</summary>
    public static T OnClick<T>(this T button, Action action)
        where T : Button
    {
        button.Clicked.Bind(action);
        return button;
    }

    /// <summary>Makes a veil a button that sounds like going back. The sound comes first, for the click may put the veil away.</summary>
    public static Button AsWayBack(this SceneObject veil) => veil.Add(new ClickSound { Sound = "back" }).Object.Add<Button>();

    /// <summary>An unseen button over the whole parent, which Enter presses too.</summary>
    public static Button AddTapAnywhere(this SceneObject parent, string name = "Anywhere", bool isSilent = false)
    {
        SceneObject area = parent.AddNode(name, Place.All).Add<HitArea>().Object;
        area.Add(new Hotkey { Key = Key.Enter, Spot = new Vector2(0.005f, 0.5f) });
        if (!isSilent)
            area.Add<ClickSound>();
        return area.Add<Button>();
    }

    /// <summary>The wheel over this object, or anything in it that catches the pointer, presses the buttons that turn its pages.</summary>
    public static SceneObject TurnedByWheel(this SceneObject pages, Button previous, Button next) =>
        pages.Add(new WheelSteps { Previous = previous, Next = next }).Object;

    /// <summary>Calls back whenever it is switched on.</summary>
    public static T OnChosen<T>(this T toggle, Action action)
        where T : Toggle
    {
        toggle.Changed.Bind(isOn =>
        {
            if (isOn)
                action();
        });
        return toggle;
    }

    /// <summary>An icon, if any, and a text in the middle of the parent.</summary>
    private static (Image? Icon, Label Label) AddCaptioned(this SceneObject parent, Words text, string? icon, TextStyle style, float sides)
    {
        const float LeastSize = 13;
        var place = Place.Inset(new Edges(sides, 0));
        if (icon == null)
            return (null, parent.AddLabel(text.Text, place, style).Fitted(LeastSize / style.Size));
        SceneObject row = parent.AddRow("Row", place, style.Size * 0.2f);
        return (
            row.AddIcon(icon, Place.Square(style.Size * 1.4f)),
            row.AddLabel(text.Text, default, style).Fitted(LeastSize / style.Size).Yielding()
        );
    }

    private static float HeightOfButton(SceneObject parent, Place place) => place.SizeIn(parent).Y is > 0 and var height ? height : 52;

    private static float RadiusOfButton(float height) => MathF.Min(LargestButtonRadius, height * 0.32f);

    private static string SoundOf(string? icon) => icon == "back" ? "back" : ClickSound.Usual;

    private static T AsButton<T>(ButtonLook look, string sound = ClickSound.Usual)
        where T : FaceButton, new()
    {
        look.Object.Add(new ClickSound { Sound = sound });
        T button = look.Object.Add(new T { Look = look });
        look.Control = button;
        return button;
    }
}
