using Heist;
using Vq8;

namespace Server;

/// <summary>
/// Holds an operator's overrides against the tables that are shipped. What they do not have is only reported, for another version may have
/// it. A word for a number, or a sum without its currency, is refused: clients would read it as nought, and give away what has such a price.
/// </summary>
internal static class TuningCheck
{
    // In a table of settings each record has a kind of its own.
    private const string SettingsColumn = "value";

    // Where all shipped cells have one of these, a tuned one must have it too.
    private static readonly Func<string, bool>[] Forms = [IsNumber, IsSum];

    /// <exception cref="JsonException">A cell has another form than all that are shipped.</exception>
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
                string value = cell.AsText();
                List<Shipped> alike = column == SettingsColumn ? [tuned] : records;
                string[] shipped = [.. alike.Select(record => record.Cells.GetValueOrDefault(column, "")).Where(text => text != "")];
                if (!tuned.Cells.ContainsKey(column))
                    report($"{file} has no column {column}");
                else if (value != "" && shipped is [var example, ..] && Forms.Any(form => shipped.All(form) && !form(value)))
                    throw new JsonException($"{file}, row {key}, {column}: \"{value}\" is not written like \"{example}\".");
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

    /// <summary>Or a date or a switch, which may be written as numbers too.</summary>
    private static bool IsNumber(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out _)
        || bool.TryParse(text, out _)
        || DateTime.TryParseExact(text, Constants.TimeStampFormats, CultureInfo.InvariantCulture, DateTimeStyles.None, out _);

    /// <summary>Such as "cash:500", or "gold:20,title_light_fingers:1".</summary>
    private static bool IsSum(string text) =>
        text.Split(',').All(part => part.LastIndexOf(':') is > 0 and var colon && IsNumber(part[(colon + 1)..]));

    private sealed record Shipped(string Key, Dictionary<string, string> Cells);
}
