namespace Vq8;

/// <summary>Stands between a <see cref="ParseCsv"/> and its caller and may replace any field.</summary>
public interface ParseCsvModifier
{
    /// <summary>The field about to be read is the first of a record.</summary>
    void NextRecord();

    void GetModifiedRecordValue(ParseCsv csv, out float v, float dv);

    void GetModifiedRecordValue(ParseCsv csv, out double v, double dv);

    void GetModifiedRecordValue(ParseCsv csv, out byte v, byte dv);

    void GetModifiedRecordValue(ParseCsv csv, out short v, short dv);

    void GetModifiedRecordValue(ParseCsv csv, out int v, int dv);

    void GetModifiedRecordValue(ParseCsv csv, out long v, long dv);

    void GetModifiedRecordValue(ParseCsv csv, out string? v, string? dv);

    void GetModifiedRecordValue(ParseCsv csv, out bool v, bool dv);
}
