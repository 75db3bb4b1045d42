namespace Stage;

/// <summary>A typeface. A text size is the height of a line from ascender to descender; capitals stand centred in it.</summary>
public sealed class Font
{
    private readonly Lazy<FontFile> file;
    private readonly Dictionary<char, Glyph> glyphs = [];
    private readonly Dictionary<int, float> kernings = [];

    private Font(string fileName) => file = new Lazy<FontFile>(() => new FontFile(FontPackage.Read(fileName)));

    /// <summary>For sentences.</summary>
    public static Font Regular { get; } = new("Inter-SemiBold.ttf");

    /// <summary>For names, numbers and buttons.</summary>
    public static Font Bold { get; } = new("Inter-Bold.ttf");

    /// <summary>From the top of a line to its baseline, as a fraction of the text size.</summary>
    public float Ascent => file.Value.Ascent * Unit;

    private float Unit => 1f / (file.Value.Ascent + file.Value.Descent);

    public bool CanDraw(char character) => GlyphOf(character).Index != 0;

    /// <summary>The letters of one line at the size 1, from the origin along the baseline, with y up. This alone may be called on any thread.</summary>
    public List<Segment[]> OutlinesOf(string text, float spacing, out float width)
    {
        List<Segment[]> letters = [];
        float pen = 0;
        for (int i = 0; i < text.Length; i++)
        {
            int glyph = file.Value.GlyphOf(text[i]);
            if (i > 0)
                pen += file.Value.KerningOf(file.Value.GlyphOf(text[i - 1]), glyph) * Unit + spacing;
            var start = new Vector2(pen, 0);
            if (file.Value.OutlineOf(glyph) is { Count: > 0 } outline)
                letters.Add([.. outline.Select(piece => new Segment(start + piece.From * Unit, start + piece.To * Unit))]);
            pen += file.Value.AdvanceOf(glyph) * Unit;
        }
        width = pen;
        return letters;
    }

    internal Glyph GlyphOf(char character)
    {
        if (!glyphs.TryGetValue(character, out Glyph? glyph))
        {
            int index = file.Value.GlyphOf(character);
            glyphs[character] = glyph = new Glyph(this, index, file.Value.AdvanceOf(index) * Unit);
        }

        return glyph;
    }

    internal float Kerning(Glyph left, Glyph right)
    {
        int pair = left.Index << 16 | right.Index;
        if (!kernings.TryGetValue(pair, out float kerning))
            kernings[pair] = kerning = file.Value.KerningOf(left.Index, right.Index) * Unit;

        return kerning;
    }

    internal Segment[] OutlineOf(Glyph glyph, float size) =>
        [.. file.Value.OutlineOf(glyph.Index).Select(piece => new Segment(piece.From * Unit * size, piece.To * Unit * size))];
}
