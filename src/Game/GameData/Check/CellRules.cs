/*
 * Supplies the rules that the table checks are made of, each a function from a cell to a complaint
 * or null. Fields hold ready rules, methods build rules from limits, words or patterns, and All,
 * Optional, ListOf, PartsOf and By combine them. All stops at its first complaint, so a test of
 * form placed first shields the ones after it. Rules can reach the rest of the record and the
 * sheet through the cell.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Heist;

/// <summary>The kinds of cell, and ways to put them together.</summary>
internal static class CellRules
{
    public static readonly CellRule Anything = _ => null;
    public static readonly CellRule Filled = cell => cell.Text.Length > 0 ? null : "the cell is empty";
    public static readonly CellRule Unused = cell => cell.Text.Length == 0 ? null : $"nothing reads '{cell.Text}' here";
    public static readonly CellRule Flag = OneOf("0", "1");
    public static readonly CellRule Count = Whole(0);
    public static readonly CellRule Amount = Number(0);
    /// <summary>
    /// Limits are inclusive, so a small least value is what shuts out 0; 0.0005 is refused too.
    /// </summary>
    public static readonly CellRule Positive = Number(0.001f);
    public static readonly CellRule Share = Number(0, 1);
    public static readonly CellRule HexColour = Like("#[0-9A-Fa-f]{6}", "a colour (#RRGGBB)");
    public static readonly CellRule Word = Like("[A-Za-z][A-Za-z0-9_]*", "a name of letters, digits and underscores");

    public static readonly CellRule Date = cell => DateOf(cell) is null ? IsNot(cell, "a date (202605011230)") : null;

    /// <summary>
    /// Finds the first cell in the column with the same text and complains only if it stands higher
    /// up, so the first of two twins stays without a fault. It needs the whole cell: for a part cut
    /// out by ListOf or PartsOf, First may find no match and throw. "1" and "01" count as
    /// different.
    /// </summary>
    public static readonly CellRule Unique = cell =>
        cell.Sheet.Records.Select(record => record[cell.Column - 1]).First(other => other.Text == cell.Text) is { } first
        && first.Line < cell.Line
            ? $"'{cell.Text}' stands in line {first.Line} already"
            : null;

    /// <summary>
    /// Static fields are set in the order they are written, so Word and Unique must stand above
    /// this, and Count above Threshold; else a null rule would be captured.
    /// </summary>
    public static readonly CellRule Id = All(Word, Unique);

    /// <summary>Starts at 0 and never falls.</summary>
    public static readonly CellRule Threshold = All(Count, cell => cell.Above is { } above
            ? cell.Number < above.Number
                ? $"{cell.Text} is less than the {above.Text} above it"
                : null
            : cell.Number == 0
                ? null
                : "the first row must have 0");

    public static CellRule Whole(int least, int most = int.MaxValue) =>
        cell => Cells.TryInt(cell.Text, out int number) ? Within(cell, number, least, most) : IsNot(cell, "a whole number");

    public static CellRule Number(float least, float most = float.MaxValue) =>
        cell => float.IsNaN(cell.Number) ? IsNot(cell, "a number") : Within(cell, cell.Number, least, most);

    /// <summary>Numbers the records without a gap.</summary>
    public static CellRule CountsFrom(int first) =>
        cell => cell.Number == first + cell.Line - 2 ? null : IsNot(cell, $"{first + cell.Line - 2}, the next in turn");

    public static CellRule OneOf(params string[] words) =>
        cell => words.Contains(cell.Text) ? null : IsNot(cell, $"one of {string.Join(", ", words)}");

    public static CellRule Member<T>()
        where T : struct, Enum => OneOf(Enum.GetNames<T>());

    public static CellRule Like(string pattern, string what)
    {
        // The group makes the anchors hold for the whole pattern; without it, "a|b" would also
        // accept "ax".
        var whole = new Regex($"^(?:{pattern})$");
        return cell => whole.IsMatch(cell.Text) ? null : IsNot(cell, what);
    }

    /// <summary>
    /// A cell that is no number gives NaN, which makes the comparison false, so the form of both
    /// cells is left to other rules.
    /// </summary>
    public static CellRule NotBelow(string column) =>
        cell => cell.Number < cell[column].Number ? $"{cell.Text} is less than the {cell[column].Text} of '{column}'" : null;

    /// <summary>
    /// If the other cell is no date the comparison with null is false, and only that cell's own
    /// rule complains. Equal dates pass.
    /// </summary>
    public static CellRule DateFrom(string column) =>
        All(Date, cell => DateOf(cell) < DateOf(cell[column]) ? $"{cell.Text} is before the {cell[column].Text} of '{column}'" : null);

    public static CellRule Optional(CellRule rule) => cell => cell.Text.Length == 0 ? null : rule(cell);

    /// <summary>Gives the first complaint.</summary>
    public static CellRule All(params CellRule[] rules) => cell => rules.Select(rule => rule(cell)).FirstOrDefault(why => why != null);

    /// <summary>
    /// Each entry is judged as a copy of the cell with the same line and column, so rules that look
    /// at neighbours still work. "a,,b" has an empty entry, and an empty cell is one empty entry.
    /// </summary>
    public static CellRule ListOf(char separator, CellRule entry) =>
        cell => cell.Text.Split(separator).Select(text => entry(cell with { Text = text })).FirstOrDefault(why => why != null);

    /// <summary>
    /// The number of parts is tested first because Zip would silently drop what is left over.
    /// </summary>
    public static CellRule PartsOf(char separator, params CellRule[] parts) =>
        cell =>
            cell.Text.Split(separator) is var texts && texts.Length == parts.Length
                ? texts.Zip(parts, (text, rule) => rule(cell with { Text = text })).FirstOrDefault(why => why != null)
                : IsNot(cell, $"{parts.Length} parts with '{separator}' between them");

    /// <summary>Chooses the rule by another cell of the record.</summary>
    public static CellRule By(string column, Func<string, CellRule> choose) => cell => choose(cell[column].Text)(cell);

    public static string IsNot(Cell cell, string what) => $"'{cell.Text}' is not {what}";

    private static DateTime? DateOf(Cell cell) =>
        DateTime.TryParseExact(cell.Text, Constants.TimeStampFormats, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime date)
            ? date
            : null;

    /// <summary>
    /// NaN would slip through both comparisons, which is why Number refuses it beforehand.
    /// </summary>
    private static string? Within(Cell cell, double number, double least, double most) =>
        number < least ? FormattableString.Invariant($"{cell.Text} is below {least:0.###}")
        : number > most ? FormattableString.Invariant($"{cell.Text} is above {most:0.###}")
        : null;
}
