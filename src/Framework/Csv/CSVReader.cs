/*
 * Walks through the text with one position, pos, that moves only forward until FromString sets a
 * new text. FromString takes the header and steps over its line end, so the caller must call
 * NextLine once before the first record can be read. NextLine cuts the record with NextField,
 * passes each cell through the tuner, if there is one, and stores it by column name. The Get
 * methods then look into that stored line and leave the position alone.
 */
namespace Vq8;

/// <summary>Reads a table line by line and gives the cells of the current line by their column's name.</summary>
public sealed class CSVReader
{
    public bool ignoreMissingColumns;
    public string[] columns = [];

    private readonly Dictionary<string, int> columnsr = [];
    private readonly Dictionary<string, string?> line = [];
    private string data = "";
    private int pos;
    private CsvTuner? tuner;

    public string rawData => data;

    public bool EOF => pos >= data.Length;

    public bool EOL => EOF || data[pos] is '\r' or '\n';

    public static CSVReader LoadFromString(string? data, CsvTuner? tuner = null)
    {
        var reader = new CSVReader { tuner = tuner };
        // Null or empty text leaves a reader without columns, whose first NextLine returns false.
        if (!string.IsNullOrEmpty(data))
            reader.FromString(data);
        return reader;
    }

    /// <summary>A file shipped with the game, else a file at that path, else an empty table.</summary>
    public static CSVReader LoadFromFile(string fileName, CsvTuner? tuner = null) =>
        LoadFromString(DataFiles.ReadText(fileName) ?? (File.Exists(fileName) ? File.ReadAllText(fileName) : null), tuner);

    public void FromString(string s)
    {
        (data, pos) = (s, 0);
        columnsr.Clear();
        var names = new List<string>();
        while (!EOL)
        {
            string name = NextField();
            if (columnsr.ContainsKey(name))
                Debug.LogError($"({this}): Duplicate column: {name}");
            // For a name that occurs twice the later column counts, as its cell also overwrites
            // the earlier one in each line.
            columnsr[name] = names.Count;
            names.Add(name);
        }
        columns = [.. names];
        // No cells are left on the header's line, so this mainly moves on to the first record.
        NextLine();
    }

    /// <summary>A line that is two or more cells short keeps those of the line before; cells beyond the header are dropped.</summary>
    public bool NextLine()
    {
        if (EOF)
            return false;
        tuner?.OnRow();
        int count = 0;
        while (!EOL)
            AddToLine(count++, NextField());
        // A comma at the very end opens no further field: "a,b," under three columns counts two
        // cells, and the third is set empty here.
        if (count == columns.Length - 1)
            AddToLine(count, "");
        // Takes "\r\n" as well as blank lines in one go.
        while (!EOF && EOL)
            pos++;
        return true;
    }

    public string NextField()
    {
        int start = pos;
        // Commas and line ends inside quotes belong to the field. A quote after a backslash does
        // not close it, and a doubled quote closes and reopens it.
        for (bool quoted = false; !EOF && (quoted || !(EOL || data[pos] == ',')); pos++)
        {
            if (data[pos] == '"')
                quoted = !quoted || data[pos - 1] == '\\';
        }
        string field = data[start..pos];
        if (!EOF && data[pos] == ',')
            pos++;
        return field is ['"', .. var inner, _] ? inner : field;
    }

    public void AddToLine(int index, string value)
    {
        if (index < columns.Length)
            line[columns[index]] = tuner == null ? value : tuner.OnValue(columns[index], value);
    }

    public bool ContainsColumn(string column) => columnsr.ContainsKey(column);

    public string? Get(string column, string? def = null)
    {
        // Cells exist only once a record was read, so before that a column of the header is
        // missing too.
        if (!line.TryGetValue(column, out string? text) && !ignoreMissingColumns)
            Debug.LogError("CSVReader: invalid column: " + column);
        // The escapes are undone here, not in NextField, so the tuner sees them still in place.
        return string.IsNullOrEmpty(text) ? def : text.Replace("\"\"", "\"").Replace("\\\"", "\"").Replace("\\n", "\n");
    }

    public bool Get(string column, out int res, int def = 0) =>
        OrDefault(int.TryParse(Get(column), CultureInfo.InvariantCulture, out res), ref res, def);

    public bool Get(string column, out float res, float def = 0) =>
        OrDefault(float.TryParse(Get(column), NumberStyles.Any, CultureInfo.InvariantCulture, out res), ref res, def);

    /// <summary>
    /// Whole numbers are tried first, so "2" is true and "0" is false; other text must read as true
    /// or false.
    /// </summary>
    public bool Get(string column, out bool res, bool def = false)
    {
        string? text = Get(column);
        if (!int.TryParse(text, CultureInfo.InvariantCulture, out int number))
            return OrDefault(bool.TryParse(text, out res), ref res, def);
        res = number != 0;
        return true;
    }

    /// <summary>
    /// TryParse leaves zero or false behind when it fails, which is replaced by the default here.
    /// </summary>
    private static bool OrDefault<T>(bool parsed, ref T value, T def)
    {
        if (!parsed)
            value = def;
        return parsed;
    }
}
