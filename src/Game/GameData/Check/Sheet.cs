/*
 * Checks one comma-separated table and files faults in the report it is given. The constructor
 * does the whole read: it decodes the bytes, takes the first line as the header and has ReadRecord
 * cut the other lines into cells, which Misreading judges. Apart from a missing file, a fault does
 * not stop the read, so a broken sheet can still be queried. Column, Holds and HasHeader answer
 * from what the constructor left behind.
 */
using System.Text;
using System.Text.RegularExpressions;

namespace Heist;

/// <summary>A table file read strictly. It reports what the game's forgiving reader would take without a word and get wrong.</summary>
internal sealed partial class Sheet
{
    private readonly Dictionary<string, HashSet<string>> valuesByColumn = [];

    public Sheet(string path, CheckReport report)
    {
        (Path, Report) = (path, report);
        // Header and Records stay empty here, so Column yields nothing and HasHeader adds no
        // second fault.
        if (DataFiles.ReadBytes(path) is not { } bytes)
        {
            report.Fault(path, "the file is missing");
            return;
        }

        if (bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble))
            report.Fault(path, 1, 1, "the file begins with a byte-order mark");
        // Bytes that are not UTF-8 turn into U+FFFD here, and Misreading looks for that character
        // later.
        string text = Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF').ReplaceLineEndings("\n");
        // Only one closing line break is dropped; a second one leaves a blank line that is read as
        // a record.
        string[] lines = (text.EndsWith('\n') ? text[..^1] : text).Split('\n');
        Header = lines[0].Split(',');
        for (int i = 1; i < lines.Length; i++)
            Records.Add(ReadRecord(lines[i], i + 1));
        if (Records.Count == 0)
            report.Fault(path, 2, 1, "the table has no record");
    }

    public string Path { get; }
    public CheckReport Report { get; }
    public string[] Header { get; } = [];

    /// <summary>A line has too few or too many cells, so what seems to stand in its columns says nothing.</summary>
    public bool IsRagged { get; private set; }

    /// <summary>One for each line, and each as long as the header.</summary>
    public List<Cell[]> Records { get; } = [];

    /// <summary>
    /// \G makes each match start where the last one ended. A quoted part must be followed by a
    /// comma or the end, so "a"b falls back to plain, where its quotes give it away.
    /// </summary>
    [GeneratedRegex("""\G(?:"(?<quoted>(?:[^"\\]|\\.)*)"|(?<plain>[^,]*))(?:(?<more>,)|$)""")]
    private static partial Regex Field { get; }

    [GeneratedRegex("""^(?:[^\\]|\\["\\bfnrt]|\\u[0-9a-fA-F]{4})*$""")]
    private static partial Regex WithKnownEscapes { get; }

    /// <summary>
    /// Takes 0, 12 and 0.5, but not 007, 1. or 3x.
    /// </summary>
    [GeneratedRegex(@"^(?:0|[1-9]\d*)(?:\.\d+)?$")]
    private static partial Regex PlainNumber { get; }

    public IEnumerable<Cell> Column(string name) =>
        Array.IndexOf(Header, name) is >= 0 and var at ? Records.Select(record => record[at]) : [];

    /// <summary>
    /// The set is built at the first question about a column, so records added later would not be
    /// seen.
    /// </summary>
    public bool Holds(string column, string text) =>
        valuesByColumn.GetOrAdd(column, name => [.. Column(name).Select(cell => cell.Text)]).Contains(text);

    /// <summary>Reports the first column that is not the one expected in its place.</summary>
    public bool HasHeader(string[] expected)
    {
        // The length of the common start is also the index of the first difference: id,name
        // against id,tag gives 1, reported as column 2.
        int same = Header.AsSpan().CommonPrefixLength(expected);
        if (Header.Length > 0 && same < Math.Max(Header.Length, expected.Length))
        {
            string found = Header.ElementAtOrDefault(same) ?? "";
            Report.Fault(
                Path,
                1,
                same + 1,
                same < expected.Length ? $"this column is '{found}' and not '{expected[same]}'" : $"'{found}' is no column"
            );
        }

        return Header.SequenceEqual(expected);
    }

    /// <summary>
    /// The first rule that applies wins. In a quoted cell the plain group is empty, so the rules on
    /// quotes, blanks and digits pass it by.
    /// </summary>
    private static string? Misreading(Match field) =>
        field.Groups["plain"].Value switch
        {
            _ when !WithKnownEscapes.IsMatch(field.Groups["quoted"].Value) => "an unknown escape would empty the cell",
            _ when field.Value.Contains('\uFFFD') => "the cell is not written in UTF-8",
            var text when text.Contains('"') => "a quote stands inside the cell, or is not closed",
            var text when text != text.Trim() => "a blank stands beside the comma",
            [>= '0' and <= '9', ..] text when !PlainNumber.IsMatch(text) =>
                $"'{text}' begins with a digit and would be read as a number: quote it",
            _ => null,
        };

    private Cell[] ReadRecord(string line, int number)
    {
        List<Cell> cells = [];
        // A comma promises one more cell, so "a," gives two, the last one empty.
        for (Match field = Field.Match(line); ; field = field.NextMatch())
        {
            cells.Add(new Cell(this, number, cells.Count + 1, field.Groups["quoted"].Value + field.Groups["plain"].Value));
            if (Misreading(field) is { } why)
                cells[^1].Fault(why);
            if (!field.Groups["more"].Success)
                break;
        }

        if (cells.Count != Header.Length)
        {
            IsRagged = true;
            Report.Fault(
                Path,
                number,
                Math.Min(cells.Count, Header.Length) + 1,
                line.Length == 0 ? "the line is blank" : $"the line has {cells.Count} cells and the header {Header.Length}"
            );
        }

        // Cutting or padding to the header's length is what lets Column index a record without a
        // check.
        return [.. Header.Select((_, i) => cells.ElementAtOrDefault(i) ?? new Cell(this, number, i + 1, ""))];
    }
}
