namespace Heist;

/// <summary>The server's overrides for single cells of one table. The first cells of a record are its key and are never replaced.</summary>
public class CsvTuner
{
    public bool enabled;

    /// <summary>The names of the key columns, joined by bars. Only their number counts.</summary>
    public string? index;
    public int indexCount;

    /// <summary>Record key, then column name. An override that was not sent as a string is null.</summary>
    public readonly Dictionary<string, Dictionary<string, string?>> data = [];
    public int currentIndexCount;
    public string? currentIndex;

    public CsvTuner(Dataset tuningData, string fileName)
    {
        tuningData.EnumSections("tun", section =>
        {
            section.Get("file", out string? file, "");
            if (file == fileName)
                Collect(section);
        });
        enabled = data.Count > 0;
    }

    public void OnRow()
    {
        currentIndex = null;
        currentIndexCount = 0;
    }

    /// <summary>Gives the text to use for the next cell of the record.</summary>
    public string? OnValue(string column, string? value)
    {
        if (!enabled)
            return value;

        if (currentIndexCount < indexCount)
        {
            currentIndex = currentIndexCount++ == 0 ? value : currentIndex + "|" + value;
            return value;
        }
        return
            data.TryGetValue(currentIndex ?? "", out Dictionary<string, string?>? record) && record.TryGetValue(column, out string? tuned)
            ? tuned
            : value;
    }

    private void Collect(DataSection section)
    {
        if (!section.Get("index", out string? keyColumns, "") || section.Get("rows")?.value is not List<ParseNode> rows)
        {
            Debug.LogWarningf("CsvTuner: section {0} has no index or no rows", section.name);
            return;
        }

        index = keyColumns;
        indexCount = keyColumns.AsSpan().Count('|') + 1;
        foreach ((string key, ParseNode row) in ParseNode.Members(rows))
        {
            if (row.List is not { } cells)
                continue;
            if (!data.TryGetValue(key, out Dictionary<string, string?>? record))
                data[key] = record = [];
            foreach ((string column, ParseNode cell) in ParseNode.Members(cells))
                record[column] = cell.token == ParseToken.Str ? cell.Text : null;
        }
    }
}
