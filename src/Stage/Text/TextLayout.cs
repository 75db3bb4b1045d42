/*
 * Places letters in two passes: Arrange first measures every advance, then alternates between
 * EndOfLine, which finds where a line stops, and AddLine, which sets the pens and grows Width and
 * Height. Fits and Cut work on that result, so Arrange must come first. Cut overwrites letters in
 * the shared list with an ellipsis, so arranging again without refilling Letters would measure the
 * ellipsis instead of the text.
 */
using System.Runtime.InteropServices;

namespace Stage;

/// <summary>Breaks letters into lines and gives each its place. The same with and without a window.</summary>
internal sealed class TextLayout
{
    private const float PictureAdvance = 1.1f;

    /// <summary>Widths that were measured once must fit again, whatever rounding did to them on the way.</summary>
    private const float Tolerance = 0.01f;

    public List<Letter> Letters { get; } = [];

    public List<TextLine> Lines { get; } = [];

    public float Width { get; private set; }

    public float Height { get; private set; }

    public float Size { get; private set; }

    public void Arrange(float size, float tracking, float lineSpacing, float wrapWidth)
    {
        Span<Letter> letters = CollectionsMarshal.AsSpan(Letters);
        Size = size;
        Width = Height = 0;
        Lines.Clear();
        // Measure reads Size, which therefore has to be set before it.
        Measure(letters, tracking);
        int start = 0;
        // The body runs once even without letters, so there is at least one line for Fits and Cut
        // to rely on.
        do
        {
            int end = EndOfLine(letters, start, wrapWidth);
            AddLine(letters, start, end, lineSpacing);
            start = end;
        } while (start < letters.Length);
    }

    /// <summary>
    /// The height of a single line is ignored, just as Cut never drops the first line.
    /// </summary>
    public bool Fits(Vector2 room) => Width <= room.X + Tolerance && (Lines.Count == 1 || Height <= room.Y + Tolerance);

    /// <summary>Drops the lines that have no room and ends the last one with an ellipsis.</summary>
    public void Cut(Vector2 room)
    {
        bool dropped = false;
        while (Lines.Count > 1 && Lines[^1].Bottom > room.Y + Tolerance)
        {
            Lines.RemoveAt(Lines.Count - 1);
            dropped = true;
        }

        Height = Lines[^1].Bottom;
        Width = 0;
        for (int i = 0; i < Lines.Count; i++)
        {
            // Empty lines are passed over because Shorten reads the letter before End. After a
            // drop the last line gets its ellipsis even if it fits.
            if (Lines[i].End > Lines[i].Start && (Lines[i].Width > room.X + Tolerance || (dropped && i == Lines.Count - 1)))
                Lines[i] = Shorten(Lines[i], room.X);

            Width = MathF.Max(Width, Lines[i].Width);
        }
    }

    private TextLine Shorten(TextLine line, float room)
    {
        Span<Letter> letters = CollectionsMarshal.AsSpan(Letters);
        int last = line.End - 1;
        Glyph ellipsis = letters[last].Glyph.Font.GlyphOf('…');
        if (ellipsis.Advance * Size * letters[line.Start].Scale > room + Tolerance)
            return line with { End = line.Start, Width = 0 };

        // Steps back until an ellipsis at that letter's pen fits and no blank stands before it.
        // With "ab cd", all advances 10 and room 35, pens 40 and 30 are too far; at 20 it replaces
        // the space, giving "ab…" with width 30.
        while (
            last > line.Start && (letters[last].Pen.X + ellipsis.Advance * Size * letters[last].Scale > room || IsBlank(letters[last - 1]))
        )
        {
            last--;
        }

        ref Letter letter = ref letters[last];
        letter.Glyph = ellipsis;
        letter.Picture = null;
        letter.Advance = ellipsis.Advance * Size * letter.Scale;
        return line with { End = last + 1, Width = letter.Pen.X + letter.Advance };
    }

    private void Measure(Span<Letter> letters, float tracking)
    {
        for (int i = 0; i < letters.Length; i++)
        {
            ref Letter letter = ref letters[i];
            float advance = letter.Picture != null ? PictureAdvance : letter.Glyph.Advance;
            bool isLast = i == letters.Length - 1;
            // Kerning pairs exist within one font only, so a change of font adds none.
            if (!isLast && letters[i + 1].Glyph.Font == letter.Glyph.Font)
                advance += letter.Glyph.Font.Kerning(letter.Glyph, letters[i + 1].Glyph);

            letter.Advance = advance * Size * letter.Scale + (isLast ? 0 : tracking);
        }
    }

    /// <summary>
    /// Returns the index after the line's last letter, beyond start whenever letters remain, so
    /// Arrange moves on. Blanks may hang over the edge. With advances of 10 and a width of 35, "ab
    /// cd" breaks after the blank at 3; "abcde" has no blank and breaks before the fourth letter.
    /// </summary>
    private static int EndOfLine(Span<Letter> letters, int start, float wrapWidth)
    {
        float x = 0;
        int afterBlank = start;
        for (int i = start; i < letters.Length; i++)
        {
            x += letters[i].Advance;
            if (letters[i].Character == '\n')
                return i + 1;

            if (IsBlank(letters[i]))
                afterBlank = i + 1;
            else if (x > wrapWidth + Tolerance && i > start)
                return afterBlank > start ? afterBlank : i;
        }

        return letters.Length;
    }

    private void AddLine(Span<Letter> letters, int start, int end, float lineSpacing)
    {
        // An empty line gets the height of unscaled text; otherwise the largest letter decides.
        float scale = end > start ? 0 : 1;
        foreach (ref Letter letter in letters[start..end])
            scale = MathF.Max(scale, letter.Scale);

        float height = Size * scale;
        // Height is still the bottom of the line before. At size 20 and spacing 1.2 the second
        // line starts at 20 + 4 = 24.
        float top = Lines.Count == 0 ? 0 : Height + height * (lineSpacing - 1);
        float x = 0;
        float width = 0;
        foreach (ref Letter letter in letters[start..end])
        {
            letter.Pen = new Vector2(x, top + height * letter.Glyph.Font.Ascent);
            x += letter.Advance;
            width = IsBlank(letter) ? width : x;
        }

        Height = top + height;
        Width = MathF.Max(Width, width);
        Lines.Add(new TextLine(start, end, width, Height));
    }

    private static bool IsBlank(in Letter letter) => letter.Character is ' ' or '\n' or '\t';
}

/// <summary>The letters from <paramref name="Start"/> to before <paramref name="End"/>; blanks at the end have no width.</summary>
internal readonly record struct TextLine(int Start, int End, float Width, float Bottom);
