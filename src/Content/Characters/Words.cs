/*
 * Splits the text of a figure table into one reader for each meaningful line, and hands out that
 * line's words, numbers and colours from left to right. Peek finds the next word, Next and Take
 * move past it, and the typed readers build on these. Each taken word leaves its start behind, so
 * that Fault can name file, line and column.
 */
using System.Globalization;

namespace Content.Characters;

/// <summary>Reads one line of a figure table word by word. A bar parts the line into sections.</summary>
internal sealed class Words
{
    /// <summary>
    /// File and line number, as in "bags.txt:7"; Fault appends the column.
    /// </summary>
    private readonly string place;
    private readonly string line;
    private int position;
    /// <summary>
    /// Start of the word last taken, counted from zero. It trails position, so a fault points at
    /// the offending word and not behind it.
    /// </summary>
    private int wordStart;

    private Words(string place, string line) => (this.place, this.line) = (place, line);

    public string Text => line;

    /// <summary>
    /// True at a bar as well as at the end of the line. The bar is not consumed; Take("|") does
    /// that.
    /// </summary>
    public bool SectionEnded => Peek() is "" or "|";

    /// <summary>The lines of a table that say something; those beginning with # are remarks.</summary>
    public static IEnumerable<Words> OfTable(string table) =>
        OfText(
            $"content/figures/{table}",
            DataFiles.ReadText($"content/figures/{table}") ?? throw new TableException($"content/figures/{table}: the file is missing")
        );

    /// <summary>
    /// Lines are numbered before blank ones and remarks are dropped, so the numbers agree with the
    /// file. The list pattern needs at least one character, which is what drops blank lines.
    /// </summary>
    public static IEnumerable<Words> OfText(string file, string text) =>
        text.ReplaceLineEndings("\n")
            .Split('\n')
            .Select((line, index) => new Words($"{file}:{index + 1}", line))
            .Where(words => words.line.Trim() is [not '#', ..]);

    public Words FromStart() => new(place, line);

    /// <summary>
    /// Moves over spaces but not over the word, so repeated calls give the same answer. At the end
    /// of the line it gives an empty string. Only a space parts words; a tab would stay inside one.
    /// </summary>
    public string Peek()
    {
        while (position < line.Length && line[position] == ' ')
            position++;
        int end = line.IndexOf(' ', position);
        return line[position..(end < 0 ? line.Length : end)];
    }

    public string Next()
    {
        string word = Peek();
        wordStart = position;
        position += word.Length;
        // The position is already noted here, so the fault shows where the missing word should
        // have stood.
        return word is "" or "|" ? throw Fault("something is missing here") : word;
    }

    public bool Take(string word)
    {
        if (Peek() != word)
            return false;
        wordStart = position;
        position += word.Length;
        return true;
    }

    /// <summary>
    /// A fill of 1 means that a word written "2&gt;5" counts as 5 here.
    /// </summary>
    public float Number() => Parse(Next(), 1) ?? throw Fault("a number is needed here");

    public float Number(string text) => Parse(text, 1) ?? throw Fault($"\"{text}\" is no number");

    public Vector3 Centimetres() => new Vector3(Number(), Number(), Number()) * ModelSpace.Centimetre;

    public Colour Colour(string text) =>
        text is ['#', .. { Length: 6 } digits] && digits.All(char.IsAsciiHexDigit)
            ? Stage.Colour.Hex(text)
            : throw Fault($"\"{text}\" is no colour");

    public Dyes Dyes() => new(Colour(Next()), Colour(Next()), Colour(Next()));

    /// <summary>All numbers that follow. One written "a>b" grows from a to b with <paramref name="fill"/>.</summary>
    public float[] Numbers(int least, int most, float fill = 1)
    {
        var numbers = new List<float>();
        // Next moves wordStart along with each number. Putting it back afterwards makes a wrong
        // count point at the word the numbers belong to.
        int owner = wordStart;
        // Ends at the first word that is no number, which includes a bar and the end of the line.
        while (Parse(Peek(), fill) is { } number)
        {
            numbers.Add(number);
            Next();
        }
        wordStart = owner;
        return numbers.Count >= least && numbers.Count <= most ? [.. numbers] : throw Fault($"{numbers.Count} numbers do not fit here");
    }

    public TableException Fault(string what) => new($"{place}:{wordStart + 1}: {what}");

    /// <summary>
    /// Gives null instead of throwing, so that Numbers can use it to find its end. With a fill of
    /// 0.5, "2&gt;6" gives 4. "1&gt;2&gt;3" has three parts and so is no number, nor are NaN and
    /// infinity.
    /// </summary>
    private static float? Parse(string word, float fill)
    {
        if (word.Split('>') is [string empty, string full])
            return Parse(empty, fill) is { } from && Parse(full, fill) is { } to ? float.Lerp(from, to, fill) : null;
        return float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)
            ? number
            : null;
    }
}
