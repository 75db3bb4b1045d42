namespace Content.Screens;

/// <summary>The ground of a text field, ringed in mint while it has the keyboard.</summary>
public sealed class FieldLook : Graphic
{
    public TextInput Input { get; set; } = null!;

    protected override void Paint(Painter painter, Rect rect)
    {
        Colour line = Input.IsFocused ? Theme.Mint : Theme.Edge.WithAlpha(Input.IsHovered ? 1 : 0.7f);
        painter.Box(rect, Shapes.Round, Theme.Ink.WithAlpha(0.62f), Theme.Ink.WithAlpha(0.45f));
        painter.Box(rect, Shapes.Round, line, line, ring: Input.IsFocused ? 2.5f : 1.5f);
    }
}
