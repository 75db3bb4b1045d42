/*
 * Puts the server's tuning in place of a table's own cells while its rows are read. The typed
 * GetModifiedRecordValue methods ask Override first and otherwise convert the file's cell.
 * Override counts the cells of a record: the first indexCount build the record's key, the later
 * ones are looked up by key and column name. Cells must therefore be read once each and in column
 * order.
 */
using System.Globalization;

namespace Heist;

/// <summary>Replaces the cells of one table that the server's tuning names. An override that does not fit its column gives the default.</summary>
public sealed class MetaCsvTuner(Dataset tuningData, string fileName) : CsvTuner(tuningData, fileName), ParseCsvModifier
{
    /// <summary>
    /// False until the first NextRecord, so the header row is neither counted nor tuned.
    /// </summary>
    private bool isHeaderComplete;

    public void NextRecord()
    {
        OnRow();
        isHeaderComplete = true;
    }

    /// <summary>
    /// Saves the place in the record; giving it back through SetCookie lets the same cells be read
    /// again without shifting the count.
    /// </summary>
    public void GetCookie(out MetaCsvTunerCookie cookie) => cookie = new MetaCsvTunerCookie(currentIndex, currentIndexCount);

    public void SetCookie(string? index, int count) => (currentIndex, currentIndexCount) = (index, count);

    public void GetModifiedRecordValue(ParseCsv csv, out float v, float dv) =>
        v = Override(csv, out string? text) ? Number(text, dv) : csv.value.ToFloat(csv.token, dv);

    public void GetModifiedRecordValue(ParseCsv csv, out double v, double dv) =>
        v = Override(csv, out string? text) ? Number(text, dv) : csv.value.ToDouble(csv.token, dv);

    public void GetModifiedRecordValue(ParseCsv csv, out byte v, byte dv) =>
        v = Override(csv, out string? text) ? Number(text, dv) : csv.value.ToByte(csv.token, dv);

    public void GetModifiedRecordValue(ParseCsv csv, out short v, short dv) =>
        v = Override(csv, out string? text) ? Number(text, dv) : csv.value.ToShort(csv.token, dv);

    public void GetModifiedRecordValue(ParseCsv csv, out int v, int dv) =>
        v = Override(csv, out string? text) ? Number(text, dv) : csv.value.ToInt(csv.token, dv);

    public void GetModifiedRecordValue(ParseCsv csv, out long v, long dv) =>
        v = Override(csv, out string? text) ? Number(text, dv) : csv.value.ToLong(csv.token, dv);

    public void GetModifiedRecordValue(ParseCsv csv, out string? v, string? dv) =>
        v = Override(csv, out string? text) ? text ?? dv : csv.value.ToString(csv.token, dv);

    public void GetModifiedRecordValue(ParseCsv csv, out bool v, bool dv)
    {
        if (!Override(csv, out string? text))
            v = csv.value.ToBool(csv.token, dv);
        else if (Cells.TryInt(text, out int number))
            v = number != 0;
        else if (!bool.TryParse(text, out v))
            v = Unexpected(text, dv);
    }

    /// <summary>
    /// For an int, "1e3" gives 1000, while "2.5" does not fit and gives the fallback, as NaN and
    /// infinity do for a float.
    /// </summary>
    private static T Number<T>(string? text, T fallback)
        where T : struct, INumber<T> =>
        T.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out T number) && T.IsFinite(number)
            ? number
            : Unexpected(text, fallback);

    /// <summary>An override without a text stands for an empty cell and is no error.</summary>
    private static T Unexpected<T>(string? text, T fallback)
    {
        if (text != null)
            Debug.LogErrorf("Unexpected {0} tuning value '{1}'", typeof(T).Name, text);
        return fallback;
    }

    /// <summary>
    /// True when the tuning has an entry for the cell, even one whose text is null; on false the
    /// caller uses the file's cell.
    /// </summary>
    private bool Override(ParseCsv csv, out string? text)
    {
        text = null;
        if (!enabled || !isHeaderComplete)
            return false;

        // Counted whether or not an override exists, because the position also picks the column
        // name from the header.
        int position = currentIndexCount++;
        if (position >= indexCount)
        {
            return data.TryGetValue(currentIndex ?? "", out Dictionary<string, string?>? record)
                && csv.header.ElementAtOrDefault(position) is { } column
                && record.TryGetValue(column, out text);
        }

        string cell = csv.value.ToString(csv.token, "");
        // With an indexCount of 2, the cells "a" and "3" make the key "a|3". Position 0 drops the
        // key of the record before.
        currentIndex = position == 0 ? cell : $"{currentIndex}|{cell}";
        return false;
    }
}
