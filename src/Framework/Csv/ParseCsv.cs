namespace Vq8;

/// <summary>
/// Reads a table field by field; its user reads or skips exactly one field for each column. A field that starts with a digit is a
/// number, one that starts with a quote is a string with backslash escapes, anything else is raw text. Valid only inside
/// <see cref="Parse.CsvText(string, ParseCsvModifier?, Parse.ParseCsvMethod)"/>.
/// </summary>
public sealed partial class ParseCsv
{
    private readonly byte[] str;
    public ParsePos end;
    public readonly ParseCsvModifier? modifier;

    /// <summary>The column names; an empty header cell is null.</summary>
    public List<string> header = [];
    public ParseToken token;
    public ParseValue value;
    public ParseCsvResult result;

    internal ParseCsv(byte[] str, ParsePos end, ParseCsvModifier? modifier)
    {
        this.str = str;
        this.end = end;
        this.modifier = modifier;
    }

    public bool done => result == ParseCsvResult.EndOfFile;

    public void ReadHeader()
    {
        header = new List<string>(16);
        do
        {
            header.Add(ReadString(null)!);
        } while (result == ParseCsvResult.Record);
    }

    /// <summary>Names the columns one after the other. Line ends are not looked at: a short line shifts all that follows.</summary>
    public void ReadAll(Action<string> action)
    {
        foreach (string column in header)
            action(column);
    }

    /// <summary>A skipped field still passes the modifier, which counts the columns.</summary>
    public void Skip()
    {
        Read();
        modifier?.GetModifiedRecordValue(this, out string? _, null);
    }

    public void Read()
    {
        if (result == ParseCsvResult.EndOfRecord)
            modifier?.NextRecord();

        int fieldEnd = FindFieldEnd();
        if (end.Current == '"' || Parse.IsDigit(end.Current))
        {
            token = Parse.Token(ref value, str, ref end);
            fieldEnd = Math.Max(fieldEnd, end.ptr);
        }
        else
        {
            token = ParseToken.Str;
            value = new ParseValue { s = end.Slice(end.ptr, fieldEnd) };
        }
        StepOverSeparator(fieldEnd);
    }

    private int FindFieldEnd()
    {
        bool quoted = false;
        for (int at = end.ptr; ; at++)
        {
            char c = (char)end[at];
            if (c == '\0' || (!quoted && c is ',' or '\n' or '\r'))
                return at;
            if (c == '"')
                quoted = !quoted;
        }
    }

    private void StepOverSeparator(int at)
    {
        char separator = (char)end[at];
        if (separator == '\r' && end[at + 1] == '\n')
            at++;
        end.ptr = separator == '\0' ? at : at + 1;

        if (end.Current == 0)
            result = ParseCsvResult.EndOfFile;
        else
            result = separator is '\n' or '\r' ? ParseCsvResult.EndOfRecord : ParseCsvResult.Record;
    }
}
