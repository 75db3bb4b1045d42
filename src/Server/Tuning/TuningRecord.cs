namespace Server;

/// <summary>
/// The record that overrides single cells of the clients' tables. It is made from a map of table names, such as
/// <c>{"levels": {"index": "index", "rows": {"17": {"xp": "250"}}}}</c>: the key columns joined by bars, and the cells as texts.
/// </summary>
public static class TuningRecord
{
    public static readonly RecordKey Key = new(Models.Tuning, "tuning");

    private const string StampSection = "tuning";

    /// <summary>The same tables again change nothing: a signature that moved by itself would have clients reload for ever.</summary>
    /// <exception cref="JsonException">A table is not of that form, or a value does not fit.</exception>
    internal static void Publish(Transaction records, JsonObject tables, Action<string> report)
    {
        Record record = records.FindOrCreate(Key);
        string hash = Hashes.Md5OfUtf8(Wire.Text(tables));
        if (record.Find(StampSection) is { } published ? published["hash"].AsText() == hash : tables.Count == 0)
            return;

        foreach (Section old in record.Sections.Where(section => section.Name != StampSection).ToArray())
            record.Delete(old.Name);
        foreach ((int number, (string file, JsonNode? table)) in tables.Index())
        {
            if (!table.Member("index").IsText() || table.Member("rows") is not JsonObject rows || !rows.All(row => IsRowOfTexts(row.Value)))
                throw new JsonException($"The table {file} needs an index, and rows whose cells are texts.");
            TuningCheck.Hold(file, table.Member("index").AsText(), rows, report);
            Section section = record[$"tun_{number + 1}"];
            section["file"] = file;
            section["index"] = table.Member("index");
            section["rows"] = rows;
        }
        Section stamp = record[StampSection];
        (stamp["ts"], stamp["hash"]) = (Math.Max(records.Now, stamp["ts"].AsLong() + 1), hash);
    }

    private static bool IsRowOfTexts(JsonNode? row) => row is JsonObject cells && cells.All(cell => cell.Value.IsText());
}
