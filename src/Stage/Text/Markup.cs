/*
 * Turns rich text into a flat list of letters, each with its glyph, colour and scale already
 * settled. Read goes through the text once; ApplyTag recognises a tag and changes the current
 * style, which the letters after it take over. That style lives in static fields which Read resets
 * at its start, so unclosed tags do not leak into the next text, but two reads must not overlap.
 * Strip uses the same pass, and so agrees with what is laid out about what counts as a tag.
 */
using System.Globalization;

namespace Stage;

/// <summary>
/// The tags of rich text: <c>colour</c>, <c>size</c>, <c>b</c> and <c>sprite</c>. They nest and need not be closed;
/// anything else between angle brackets is ordinary text.
/// </summary>
public static class Markup
{
    /// <summary>
    /// Invisible, and dropped by HasLetter. Escape puts it behind each opening bracket so that no
    /// tag name matches, and Read uses it in place of a tag it has applied.
    /// </summary>
    private const char Joiner = '\u2060';
    private const char EmojiJoiner = '\u200D';
    private const char FirstVariation = '\uFE00';
    private const char LastVariation = '\uFE0F';
    private const char PictureMark = '\uFFFC';

    /// <summary>
    /// The top is the current colour; an empty stack means the label's own.
    /// </summary>
    private static readonly Stack<Colour> Colors = [];
    /// <summary>
    /// The top alone counts: a nested size replaces the outer one and is not multiplied by it.
    /// </summary>
    private static readonly Stack<float> Scales = [];
    private static readonly Dictionary<string, string> NamedColours = new(StringComparer.OrdinalIgnoreCase)
    {
        ["red"] = "#FF5363",
        ["green"] = "#3CE6B4",
        ["blue"] = "#7FA2FF",
        ["yellow"] = "#FFC845",
        ["orange"] = "#F08A24",
        ["purple"] = "#B98BFF",
        ["white"] = "#FFFFFF",
        ["grey"] = "#8793C2",
        ["black"] = "#000000",
    };

    /// <summary>
    /// A count and not a flag, so that closing an inner bold leaves the outer one in force.
    /// </summary>
    private static int boldDepth;

    /// <summary>Makes somebody else's text safe to put between own tags: it shows exactly as it was written.</summary>
    public static string Escape(string? text) => (text ?? "").Replace("<", "<" + Joiner, StringComparison.Ordinal);

    /// <summary>The text as a reader sees it: without tags and pictures.</summary>
    public static string Strip(string text)
    {
        var letters = new List<Letter>();
        // Font and size are arbitrary here, since only the characters are used afterwards.
        Read(text, Font.Regular, 1, withTags: true, letters);
        return string.Concat(letters.Where(letter => letter.Picture == null).Select(letter => letter.Character));
    }

    internal static void Read(ReadOnlySpan<char> text, Font font, float baseSize, bool withTags, List<Letter> letters)
    {
        letters.Clear();
        Colors.Clear();
        Scales.Clear();
        boldDepth = 0;
        for (int i = 0; i < text.Length; i++)
        {
            char character = text[i];
            string? picture = null;
            // The distance to the closing bracket, or -1 without one. For "<b>" it is 2 and the
            // tag is 1 long; "<>" gives 1 and stays text.
            int length = withTags && character == '<' ? text[i..].IndexOf('>') : -1;
            // When the tag is refused, only the bracket becomes a letter and reading resumes right
            // behind it. In "<<b>" the first bracket is shown and the second starts a bold tag.
            if (length > 1 && ApplyTag(text.Slice(i + 1, length - 1), baseSize, out picture))
            {
                // Lands on the closing bracket, which the loop then steps over.
                i += length;
                character = picture == null ? Joiner : PictureMark;
            }

            // Letters can therefore be fewer than characters, and an index into the list is not
            // one into the text.
            if (!HasLetter(character))
                continue;

            letters.Add(
                new Letter
                {
                    Character = character,
                    Glyph = GlyphOf(character, boldDepth > 0 ? Font.Bold : font),
                    Picture = picture,
                    Colour = Colors.Count > 0 ? Colors.Peek() : null,
                    Scale = Scales.Count > 0 ? Scales.Peek() : 1,
                }
            );
        }
    }

    /// <summary>False for what only belongs to the character before it, as in an emoji, and is not drawn.</summary>
    internal static bool HasLetter(char character) =>
        character is not (Joiner or EmojiJoiner or (>= FirstVariation and <= LastVariation) or '\r') && !char.IsLowSurrogate(character);

    /// <summary>What the font lacks is a question mark, as it is in the chat, and not the font's black box.</summary>
    private static Glyph GlyphOf(char character, Font font) =>
        font.GlyphOf(
            char.IsControl(character) ? ' '
            : font.CanDraw(character) ? character
            : '?'
        );

    /// <summary>
    /// False means that the tag is to be shown as text, and then no style has changed. Tag names
    /// must match in case.
    /// </summary>
    private static bool ApplyTag(ReadOnlySpan<char> tag, float baseSize, out string? picture)
    {
        picture = null;
        switch (tag)
        {
            case "b":
                boldDepth++;
                return true;
            case "/b":
                // A surplus closing tag is ignored; below zero it would swallow the next opening
                // one.
                boldDepth = Math.Max(0, boldDepth - 1);
                return true;
            case "/color":
                Colors.TryPop(out _);
                return true;
            case "/size":
                Scales.TryPop(out _);
                return true;
        }

        // Quotes around the value are optional.
        if (tag.StartsWith("color="))
            return PushColour(tag["color=".Length..].Trim('"'));

        if (tag.StartsWith("size="))
            return PushSize(tag["size=".Length..], baseSize);

        picture = tag.StartsWith("sprite=\"") ? PictureName(tag["sprite=\"".Length..]) : null;
        return picture != null;
    }

    private static bool PushColour(ReadOnlySpan<char> value)
    {
        // A name is only replaced by its hexadecimal form, so both ways of writing a colour go
        // through the same parser.
        if (NamedColours.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(value, out string? named))
            value = named;

        // An unknown name has no # and is refused here, which leaves its tag visible.
        if (!value.StartsWith('#') || !Colour.TryParse(value, out Colour colour))
            return false;

        Colors.Push(colour);
        return true;
    }

    private static bool PushSize(ReadOnlySpan<char> value, float baseSize)
    {
        bool percent = value.EndsWith("%");
        // Only digits and a decimal point pass, so a signed size is refused. The second test
        // catches words such as NaN and numbers too large for a float.
        if (
            !float.TryParse(percent ? value[..^1] : value, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out float number)
            || !float.IsFinite(number)
        )
        {
            return false;
        }

        // Both forms become a multiple of the label's size: at a base size of 40, "20" and "50%"
        // each give 0.5.
        Scales.Push(number / (percent ? 100 : baseSize));
        return true;
    }

    /// <summary><c>Set" index=1</c> names the sprite resource "Set/1".</summary>
    private static string? PictureName(ReadOnlySpan<char> value)
    {
        const string Separator = "\" index=";
        int at = value.IndexOf(Separator);
        // The set's name must not be empty and the index must be digits up to the end of the tag.
        // It is written anew as a number, so 01 also names "Set/1".
        return at > 0 && int.TryParse(value[(at + Separator.Length)..], NumberStyles.None, null, out int index)
            ? $"{value[..at]}/{index}"
            : null;
    }
}
