namespace Stage;

/// <summary>One character of a font. Measures are fractions of the text size; the picture is made when it is first drawn.</summary>
internal sealed class Glyph(Font font, int index, float advance)
{
    public Font Font { get; } = font;

    public int Index { get; } = index;

    public float Advance { get; } = advance;

    /// <summary>The filling of the atlas that <see cref="Bounds"/> and <see cref="Region"/> belong to.</summary>
    public int AtlasGeneration { get; set; }

    /// <summary>The picture's place relative to the pen on the baseline; without width for a blank.</summary>
    public Rect Bounds { get; set; }

    public Rect Region { get; set; }
}
