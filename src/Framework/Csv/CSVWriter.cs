/*
 * Gathers each line as its own map from column to cell, with cline as the one being filled. The
 * Set methods turn a value into finished text and Store puts it in; ToString can only then work
 * out the header, since any line may bring new columns.
 */
namespace Vq8;

/// <summary>Collects lines cell by cell and writes them under a header made of every column that was used.</summary>
public sealed class CSVWriter
{
    private readonly List<OrderedDictionary<string, string>> lines = [];
    private OrderedDictionary<string, string>? cline;

    /// <summary>
    /// A fresh Csv holds a single cell, so it adds quotes and escapes but no comma.
    /// </summary>
    public void Set(string column, string? text) => Store(column, new Csv().Value(text).ToString());

    public void Set(string column, int value) => Store(column, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string column, float value) => Store(column, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string column, bool value) => Set(column, value ? 1 : 0);

    public void NewLine() => lines.Add(cline = []);

    public override string ToString()
    {
        // Columns stand in the order of first use: lines with a,b and then b,c give a,b,c, and the
        // second row starts with an empty cell.
        string[] header = [.. lines.SelectMany(line => line.Keys).Distinct()];
        IEnumerable<IEnumerable<string>> rows = lines.Select(line => header.Select(column => line.GetValueOrDefault(column, "")));
        return string.Join('\n', rows.Prepend(header).Select(cells => string.Join(',', cells)));
    }

    private void Store(string column, string cell)
    {
        // The first Set opens a line by itself, so NewLine is needed only between lines.
        if (cline == null)
            NewLine();
        cline![column] = cell;
    }
}
