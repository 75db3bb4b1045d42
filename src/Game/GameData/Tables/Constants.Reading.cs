/*
 * Reads whole tables into lists and dictionaries, and single cells into dates, colours and number
 * tables. The loaders all go through ReadTable, which keeps TableCursor on the current record and
 * reports a bad one without ending the table. A loader adds its row only after reading it, so a
 * record that fails leaves nothing behind. Cell readers either throw a format error, which ends up
 * in that report, or log the problem and return a fallback.
 */
using System.Globalization;

namespace Heist;

public static partial class Constants
{
    public static readonly string[] TimeStampFormats = ["yyyyMMddHHmm", "yyyy/MM/dd-HHmm"];

    public static void LoadDefs<T>(string name, out List<T> list)
        where T : ConstantsDef, new()
    {
        // A lambda cannot capture an out parameter, so the rows are gathered in a local and handed
        // over at the end.
        List<T> rows = [];
        ReadTable(name, csv =>
        {
            var row = new T();
            row.Load(csv);
            rows.Add(row);
        });
        list = rows;
    }

    public static void LoadDefs<T>(string name, out Dictionary<string, T> dictionary)
        where T : ConstantsDictDef, new()
    {
        Dictionary<string, T> rows = [];
        ReadTable(name, csv =>
        {
            var row = new T();
            string key = row.Load(csv);
            // The first row keeps the key; a later one is reported and dropped.
            if (!rows.TryAdd(key, row))
                TableCursor.DataError($"'{key}' is there twice");
        });
        dictionary = rows;
    }

    public static float ReadFloat(ParseCsv csv) => csv.ReadFloat(0);

    public static int ReadInt(ParseCsv csv) => csv.ReadInt(0);

    public static string? ReadString(ParseCsv csv) => csv.ReadString(null);

    /// <summary>True only for a cell that holds 1.</summary>
    public static bool ReadBool(ParseCsv csv) => ReadText(csv).Trim() == "1";

    /// <summary>
    /// An empty cell is a format error, not an empty array, because Split gives one empty part and
    /// ToInt rejects it.
    /// </summary>
    public static int[] ReadIntArray(ParseCsv csv, char delimiter) => Array.ConvertAll(ReadText(csv).Split(delimiter), Cells.ToInt);

    /// <summary>
    /// Logs the failure itself, so callers need only choose a fallback. Dates are taken as written,
    /// with no change of time zone.
    /// </summary>
    public static bool TryReadDate(string? text, out DateTime date)
    {
        if (DateTime.TryParseExact(text, TimeStampFormats, CultureInfo.InvariantCulture, DateTimeStyles.None, out date))
            return true;

        if (string.IsNullOrEmpty(text))
            Debug.LogError("Invalid Date format: empty string");
        else
            Debug.LogErrorf("Invalid Date format: '{0}'", text);
        return false;
    }

    /// <summary>Reads "cash:100, gold:5", up to the first element that is no name with a colon.</summary>
    public static Dictionary<string, int> StringToIntTable(string text)
    {
        Dictionary<string, int> table = [];
        List<ParseNode> nodes = Parse.Tree(text, 0);
        // A name and its value take two nodes, with perhaps a comma before them. For the nodes
        // cash, 100, comma, gold, 5 it reads cash at 0, skips the comma at 2 and reads gold at 3.
        for (int i = 0; i < nodes.Count; i += 2)
        {
            if (nodes[i].token == ParseToken.Comma)
                i++;
            // The first test catches a comma at the very end, after which there is no node left to
            // look at.
            if (i == nodes.Count || nodes[i].token != ParseToken.Let)
                break;
            // A word that is no whole number gives -1; a missing or empty value gives 0. A
            // repeated name takes the later value.
            table[(string)nodes[i].value!] = (i + 1 < nodes.Count ? nodes[i + 1].value : null) switch
            {
                long whole => (int)whole,
                double real => (int)real,
                string { Length: > 0 } word => Cells.TryInt(word, out int number) ? number : -1,
                _ => 0,
            };
        }

        return table;
    }

    /// <summary>Reads "#RRGGBB" as an opaque colour; only the lowest 24 bits count.</summary>
    public static Colour ConvertRGBString(string str)
    {
        string digits =
            str.StartsWith("0x", StringComparison.OrdinalIgnoreCase) ? str[2..]
            : str.StartsWith('#') ? str[1..]
            : str;
        // Takes up to eight hex digits; more of them, or none, are a format error.
        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint n))
            throw Cells.NotA("colour (#RRGGBB)", str);
        // "#FF8000" gives 1, 128/255 and 0. The mask drops the bits above, so "#40FF8000" gives
        // the same colour.
        return new Colour((n >> 16 & 255) / 255f, (n >> 8 & 255) / 255f, (n & 255) / 255f, 1);
    }

    /// <summary>
    /// Turns a null text into an empty one, so callers can use the result without a check.
    /// </summary>
    internal static string ReadText(ParseCsv csv) => csv.ReadString("") ?? "";

    /// <summary>Calls for every record of a table, and at least once. A record that cannot be made is reported and dropped.</summary>
    internal static void ReadTable(string name, Action<ParseCsv> readRecord)
    {
        TableCursor.Enter(name);
        Meta.LoadCsv(
            name,
            csv =>
            {
                do
                {
                    // Comes before reading, so that an error is reported against this record and
                    // not the one before.
                    TableCursor.NextRecord();
                    try
                    {
                        // The try is inside the loop, so a bad record costs only itself.
                        // Exceptions that are not bad data end the loading.
                        readRecord(csv);
                    }
                    catch (Exception e) when (TableCursor.IsBadData(e))
                    {
                        TableCursor.DataError(e.Message);
                    }
                } while (!csv.done);
            },
            withTuning: true
        );
        TableCursor.Enter(null);
    }

    private static List<T> LoadList<T>(string name)
        where T : ConstantsDef, new()
    {
        LoadDefs(name, out List<T> rows);
        return rows;
    }

    private static List<T> LoadValues<T>(string name)
        where T : struct
    {
        List<T> rows = [];
        ReadTable(name, csv =>
        {
            // Boxed on purpose: reflection writes into the box, whereas a variable of type T would
            // be boxed anew for the call and stay at its default.
            object row = default(T);
            Columns.ReadRecord(row, csv);
            rows.Add((T)row);
        });
        return rows;
    }

    /// <summary>Files rows under their ids; a row without one, or with one that is taken, is reported and left out.</summary>
    private static Dictionary<string, T> IndexRows<T>(List<T> rows, string table, string column, Func<T, string?> idOf)
    {
        Dictionary<string, T> index = new(rows.Count);
        for (int i = 0; i < rows.Count; i++)
        {
            string? id = idOf(rows[i]);
            if (id != null && index.TryAdd(id, rows[i]))
                continue;
            // The table has been read by now, so the cursor is put back on the row for the report,
            // counting from 1, and cleared afterwards.
            TableCursor.Revisit(table, i + 1, column);
            TableCursor.DataError(id == null ? "the id is empty" : $"'{id}' is there twice");
            TableCursor.Enter(null);
        }

        return index;
    }

    /// <summary>
    /// Rows keep their order within a group, and a key without rows has no entry.
    /// </summary>
    private static Dictionary<TKey, List<T>> Group<TKey, T>(IEnumerable<T> rows, Func<T, TKey> keyOf)
        where TKey : notnull => rows.GroupBy(keyOf).ToDictionary(group => group.Key, group => group.ToList());

    private static bool TryFind<T>(List<T>? rows, Predicate<T> matches, out T row)
        where T : struct
    {
        // A null list counts as an empty one: the index becomes -1 and the row its default.
        int index = rows?.FindIndex(matches) ?? -1;
        row = index < 0 ? default : rows![index];
        return index >= 0;
    }

    /// <summary>
    /// With 3 rows, index 7 gives the last and -1 the first. The list must not be empty, as Clamp
    /// throws when the upper limit is below the lower.
    /// </summary>
    private static T Clamped<T>(List<T> rows, int index) => rows[Math.Clamp(index, 0, rows.Count - 1)];
}
