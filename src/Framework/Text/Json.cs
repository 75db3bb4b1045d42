namespace Vq8;

/// <summary>Streaming JSON writer. It places the commas; balancing groups and naming members is the caller's task.</summary>
public sealed class Json
{
    private readonly StringBuilder _buf = new(2048);

    // Bit 0 is set while the current level holds an item.
    private ulong _mask;

    public Json Clear()
    {
        _buf.Clear();
        _mask = 0;
        return this;
    }

    public Json Begin(char c)
    {
        VanillaPrefix()._buf.Append(c);
        _mask <<= 1;
        return this;
    }

    public Json End(char c)
    {
        _buf.Append(c);
        _mask >>= 1;
        return ItemWritten();
    }

    public Json BeginObject() => Begin('{');

    public Json EndObject() => End('}');

    public Json BeginArray() => Begin('[');

    public Json EndArray() => End(']');

    public Json VanillaPrefix()
    {
        if ((_mask & 1) != 0)
            _buf.Append(',');
        return this;
    }

    public Json StringPrefix()
    {
        VanillaPrefix()._buf.Append('"');
        return this;
    }

    /// <summary>The name is written as it is, not escaped.</summary>
    public Json Name(string name)
    {
        StringPrefix()._buf.Append(name).Append("\":");
        _mask &= ~1UL;
        return this;
    }

    public Json Value(bool v) => Verbatim(v ? "true" : "false");

    public Json Value(long v)
    {
        VanillaPrefix()._buf.Append(CultureInfo.InvariantCulture, $"{v}");
        return ItemWritten();
    }

    /// <summary>Infinity and NaN become 0: with either in it, nobody could read the text.</summary>
    public Json Value(double v)
    {
        VanillaPrefix()._buf.Append(CultureInfo.InvariantCulture, $"{(double.IsFinite(v) ? v : 0):R}");
        return ItemWritten();
    }

    /// <summary>Null is written as the empty string.</summary>
    public Json Value(string? v)
    {
        AppendEscaped(StringPrefix()._buf, v).Append('"');
        return ItemWritten();
    }

    public Json EscapedValue(string? v) => Value(v);

    public Json Value(Json j)
    {
        VanillaPrefix()._buf.Append(j._buf);
        return ItemWritten();
    }

    /// <summary>Types other than the ones with an overload of their own, float and int are written as null.</summary>
    public Json Value(object? o) =>
        o switch
        {
            float number => Value((double)number),
            double number => Value(number),
            int number => Value((long)number),
            long number => Value(number),
            bool flag => Value(flag),
            string text => Value(text),
            _ => Null(),
        };

    public Json Null() => Verbatim("null");

    /// <summary>Inserts JSON text made elsewhere.</summary>
    public Json Verbatim(string s)
    {
        VanillaPrefix()._buf.Append(s);
        return ItemWritten();
    }

    public Json ArrayValue(IEnumerable list)
    {
        BeginArray();
        foreach (object? element in list)
            Value(element);
        return EndArray();
    }

    public override string ToString() => _buf.ToString();

    /// <summary>The text in printable ASCII, as it stands between the quotes of a JSON string.</summary>
    public static string Escape(string? s) => IsPlain(s) ? s ?? "" : AppendEscaped(new StringBuilder(), s).ToString();

    private static bool IsPlain(ReadOnlySpan<char> text) => !text.ContainsAnyExceptInRange(' ', '~') && !text.ContainsAny('"', '\\');

    private static StringBuilder AppendEscaped(StringBuilder to, ReadOnlySpan<char> text)
    {
        if (IsPlain(text))
            return to.Append(text);
        foreach (char c in text)
        {
            int known = "\"\\\b\f\n\r\t".IndexOf(c);
            if (known >= 0)
                to.Append('\\').Append("\"\\bfnrt"[known]);
            else if (c is >= ' ' and <= '~')
                to.Append(c);
            else
                to.Append(CultureInfo.InvariantCulture, $"\\u{(int)c:x4}");
        }
        return to;
    }

    private Json ItemWritten()
    {
        _mask |= 1;
        return this;
    }
}
