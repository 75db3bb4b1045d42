using Heist;
using Vq8;

namespace Server;

/// <summary>
/// Holds an operator's overrides against the tables that are shipped. What they do not have is only reported, for another version may have
/// it. A word for a number is refused: clients would read it as nought, and give away what has such a price.
/// </summary>
internal static class TuningCheck
{
    // In a table of settings each record has a kind of its own.
    private const string SettingsColumn = "value";

    /// <exception cref="JsonException">A word stands for a number.</exception>
    public static void Hold(string file, string index, JsonObject rows, Action<string> report)
    {
        if (Meta.ReadCsv(file) is not { } text)
        {
            report($"there is no table {file}");
            return;
        }

        List<Shipped> records = Read(text, keyColumns: index.AsSpan().Count('|') + 1);
        foreach ((string key, JsonNode? row) in rows)
        {
            if (records.Find(record => record.Key == key) is not { } tuned)
            {
                report($"{file} has no row {key}");
                continue;
            }

            foreach ((string column, JsonNode? cell) in row!.AsObject())
            {
                if (!tuned.Cells.ContainsKey(column))
                    report($"{file} has no column {column}");
                else if (IsWord(cell.AsText()) && HoldsNumbers(column == SettingsColumn ? [tuned] : records, column))
                    throw new JsonException($"{file}, row {key}, {column}: \"{cell.AsText()}\" is not a number.");
            }
        }
    }

    private static List<Shipped> Read(string text, int keyColumns)
    {
        List<Shipped> records = [];
        Parse.CsvText(text, null, csv =>
        {
            do
            {
                Dictionary<string, string> cells = [];
                csv.ReadAll(column => cells[column ?? ""] = csv.ReadString("")!);
                records.Add(new Shipped(string.Join('|', cells.Values.Take(keyColumns)), cells));
            } while (!csv.done);
        });
        return records;
    }

    /// <summary>Dates and switches stand in columns of numbers too.</summary>
    private static bool IsWord(string text) =>
        text != ""
        && !IsNumber(text)
        && !bool.TryParse(text, out _)
        && !DateTime.TryParseExact(text, Constants.TimeStampFormats, CultureInfo.InvariantCulture, DateTimeStyles.None, out _);

    private static bool IsNumber(string text) => double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out _);

    private static bool HoldsNumbers(List<Shipped> records, string column) =>
        records.Select(record => record.Cells[column]).Where(cell => cell != "").DefaultIfEmpty("").All(IsNumber);

    private sealed record Shipped(string Key, Dictionary<string, string> Cells);
}
