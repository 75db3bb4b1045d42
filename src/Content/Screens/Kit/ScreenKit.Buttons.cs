namespace Content.Screens;

public static partial class ScreenKit
{
    private const float LargestButtonRadius = 24;

    /// <summary>A button that is named like its text. Only the one main action of a screen glows.</summary>
    public static Button AddButton(this SceneObject parent, string text, Place place, Face face, string? icon = null, bool isMain = false)
    {
        float height = place.Size.Y,
            size = height switch
            {
                < 44 => 17,
                < 54 => 20,
                < 66 => 23,
                < 84 => 28,
                _ => 36,
            };
        var look = parent.AddPressable(text, place, face, MathF.Min(LargestButtonRadius, height * 0.32f), isMain);
        var style = new TextStyle(size, Colour.White, Outline: size * 0.11f, Shadow: 1.5f) { OutlineColour = face.Ink };
        if (icon == null)
        {
            look.Content.AddLabel(text, Place.Inset(new Edges(11, 0)), style).Fitted(0.5f);
        }
        else
        {
            var row = look.Content.AddRow("Row", Place.All, size * 0.2f);
            row.AddIcon(icon, Place.Square(size * 1.4f));
            row.AddLabel(text, default, style);
        }
        return AsButton(
            look,
            isMain ? "play-button"
                : icon == "back" ? "back"
                : ClickSound.Usual
        );
    }

    public static Button AddRoundButton(this SceneObject parent, string name, Place place, string icon, Face? face = null)
    {
        var look = parent.AddPressable(name, place, face ?? Face.Quiet, Shapes.Round);
        look.Content.AddIcon(icon, Place.Square(place.Size.Y * 0.62f));
        return AsButton(look);
    }

    /// <summary>Says what it does above and what that costs below. Too dear, it turns slate and the price red, but still answers.</summary>
    public static Button AddPriceButton(
        this SceneObject parent,
        string text,
        Place place,
        string currency,
        string price,
        bool isTooDear = false
    )
    {
        var face = isTooDear ? Face.Quiet : Face.Buy;
        float height = place.Size.Y;
        var look = parent.AddPressable(text, place, face, MathF.Min(LargestButtonRadius, height * 0.32f));
        var style = new TextStyle(height * 0.25f, Colour.White, Outline: 2.2f) { OutlineColour = face.Ink };
        look.Content.AddLabel(text, Place.Row(height * 0.12f, height * 0.3f, 10), style).Fitted();
        var chip = look.Content.AddShape(
            "Price",
            Place.Bottom(0, height * 0.1f, 0, height * 0.46f),
            Shapes.Flat(Shapes.Round),
            face.Ink.WithAlpha(0.45f)
        );
        chip.Object.Hugging(height * 0.16f).AddIcon($"money_{currency}", Place.Square(height * 0.44f));
        chip.Object.AddLabel(price, default, style.Sized(height * 0.34f).In(isTooDear ? Theme.Red.Lighter(0.4f) : Colour.White));
        return AsButton(look);
    }

    /// <summary>The body of a button, without a control or anything written on it.</summary>
    public static ButtonLook AddPressable(this SceneObject parent, string name, Place place, Face face, float radius, bool glows = false)
    {
        var root = parent.AddNode(name, place);
        var glow = glows ? root.AddShape("Glow", Place.Inset(new Edges(-4, -2, -4, -8)), Shapes.Glow(radius + 6, 18), face.Top) : null;
        var foot = root.AddShape("Foot", Place.All, Shapes.ButtonFoot(face, radius)).Catching();
        var top = root.AddShape("Face", Place.All, Shapes.ButtonFace(face, radius));
        top.Object.AddNode("Content", Place.All).Add<Group>();
        return root.Add(
            new ButtonLook
            {
                Foot = foot,
                Top = top,
                Glow = glow,
                Resting = new(foot.Shape!, top.Shape!),
                Hovered = new(
                    foot.Shape!,
                    Shapes.ButtonFace(face with { Top = face.Top.Lighter(0.22f), Bottom = face.Bottom.Lighter(0.14f) }, radius)
                ),
                Off = new(Shapes.ButtonFoot(Face.Off, radius), Shapes.ButtonFace(Face.Off, radius)),
            }
        );
    }

    /// <summary>Calls back on every click, for as long as this very button lives; copies of it do not.</summary>
    public static Button OnClick(this Button button, Action action)
    {
        button.Clicked.Add(action);
        return button;
    }

    private static Button AsButton(ButtonLook look, string sound = ClickSound.Usual)
    {
        look.Object.Add(new ClickSound { Sound = sound });
        return look.Control = look.Object.Add<Button>();
    }
}
