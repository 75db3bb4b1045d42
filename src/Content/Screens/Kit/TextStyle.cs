namespace Content.Screens;

/// <summary>How a label is set. Vary one of <see cref="Theme"/> by <c>with</c>.</summary>
public sealed record TextStyle(
    float Size,
    Colour Colour,
    bool IsBold = true,
    float Outline = 0,
    float Shadow = 0,
    float Tracking = 0,
    Align Align = Align.Middle
)
{
    public Colour OutlineColour { get; init; } = Theme.Ink;

    public TextStyle Left => this with { Align = Align.Start };

    public TextStyle Right => this with { Align = Align.End };

    public TextStyle In(Colour colour) => this with { Colour = colour };

    public TextStyle Sized(float size) => this with { Size = size };
}
