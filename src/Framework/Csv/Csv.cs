/*
 * Appends cells to one buffer, with _num counting those of the current record. Each Value writes a
 * prefix, which adds a comma unless the cell is the first, and then Finish, which adds the text
 * and counts the cell. BeginRecord ends the record and starts the count again. Calls return the
 * same object, so they can be chained.
 */
namespace Vq8;

/// <summary>Streaming table writer. It places the commas and line ends; texts are escaped the way the readers undo it.</summary>
public sealed class Csv
{
    private readonly StringBuilder _buf = new(2048);
    private int _num;

    public Csv Clear()
    {
        _buf.Clear();
        _num = 0;
        return this;
    }

    public Csv BeginRecord()
    {
        // A record without cells gets no line end, so beginning the first record, or beginning
        // twice, leaves no blank line.
        if (_num > 0)
            _buf.Append('\n');
        _num = 0;
        return this;
    }

    /// <summary>
    /// Does not count the cell; only Finish does, so the two must be called as a pair.
    /// </summary>
    public Csv VanillaPrefix()
    {
        if (_num > 0)
            _buf.Append(',');
        return this;
    }

    public Csv StringPrefix()
    {
        VanillaPrefix()._buf.Append('"');
        return this;
    }

    public Csv Value(long v) => VanillaPrefix().Finish(v.ToString(CultureInfo.InvariantCulture));

    public Csv Value(double v) => VanillaPrefix().Finish(v.ToString("R", CultureInfo.InvariantCulture));

    public Csv Value(bool v) => VanillaPrefix().Finish(v.ToString());

    /// <summary>
    /// Empty text still takes a cell but has no quotes. A line end becomes a backslash and an n,
    /// which keeps the record on one line.
    /// </summary>
    public Csv Value(string? v) =>
        string.IsNullOrEmpty(v)
            ? VanillaPrefix().Finish("")
            : StringPrefix().Finish(v.Replace("\"", "\\\"").ReplaceLineEndings("\\n") + '"');

    /// <summary>A value of any other type writes nothing and takes no cell.</summary>
    public Csv Value(object? o) =>
        o switch
        {
            null or string => Value((string?)o),
            float or double => Value(Convert.ToDouble(o, CultureInfo.InvariantCulture)),
            byte or short or int or long => Value(Convert.ToInt64(o, CultureInfo.InvariantCulture)),
            bool flag => Value(flag),
            _ => this,
        };

    public Csv Values(object?[,] grid) => Records(grid.GetLength(0), grid.GetLength(1), (record, cell) => grid[record, cell]);

    /// <summary>
    /// A grid of 2 by 3 gives 3 records of 2 cells, as the indexes change places.
    /// </summary>
    public Csv Transpose(object?[,] grid) => Records(grid.GetLength(1), grid.GetLength(0), (record, cell) => grid[cell, record]);

    public override string ToString() => _buf.ToString();

    private Csv Records(int records, int cells, Func<int, int, object?> valueAt)
    {
        for (int record = 0; record < records; record++)
        {
            BeginRecord();
            for (int cell = 0; cell < cells; cell++)
                Value(valueAt(record, cell));
        }
        return this;
    }

    private Csv Finish(string rest)
    {
        _buf.Append(rest);
        _num++;
        return this;
    }
}
