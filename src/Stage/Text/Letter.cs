namespace Stage;

/// <summary>A character, or an inline picture, with the style that the markup gave it and the place that the layout gave it.</summary>
internal struct Letter
{
    public char Character;
    public Glyph Glyph;

    /// <summary>The resource name of the picture that stands here instead of a glyph.</summary>
    public string? Picture;

    /// <summary>Null: the label's own colour.</summary>
    public Colour? Colour;

    /// <summary>As a multiple of the label's size.</summary>
    public float Scale;

    /// <summary>The pen on the baseline: from the start of the line and down from the top of the text.</summary>
    public Vector2 Pen;

    public float Advance;
}
