namespace Stage;

/// <summary>Shows a texture stretched over its rectangle; nothing without one.</summary>
public class RawImage : Graphic
{
    public Texture? Texture { get; set; }

    /// <summary>The part shown, in fractions from the lower left.</summary>
    public Rect Region { get; set; } = Rect.Unit;

    protected override void Paint(Painter painter, Rect rect)
    {
        if (Texture != null)
            painter.Picture(Texture, rect, Region, Colour.White);
    }
}
