/*
 * Holds the payload of one token and converts it to the type a caller wants. Text lies as bytes in
 * s, while whole numbers and doubles share the 64 bits of i, so the kind passed as pt decides
 * which of them is read. The integer conversions go through ToLong, and CopyTo builds on the
 * conversions that take a default. A kind that carries no value, such as a comma, gives back the
 * caller's dv.
 */
using System.Diagnostics.CodeAnalysis;

namespace Vq8;

/// <summary>The value of a token. It does not know its kind: every conversion is told.</summary>
public struct ParseValue
{
    /// <summary>The UTF-8 bytes of a name, symbol or string; valid until the next token is read.</summary>
    public ReadOnlyMemory<byte> s;

    /// <summary>
    /// Meaningful as a number only for kind Int. For Float it holds the bits of a double, so
    /// reading it directly gives an unrelated number.
    /// </summary>
    public long i;

    /// <summary>Shares its storage with <see cref="i"/>.</summary>
    public double f
    {
        readonly get => BitConverter.Int64BitsToDouble(i);
        set => i = BitConverter.DoubleToInt64Bits(value);
    }

    public static ParsePair operator +(ParseValue pv, ParseToken pt) => new(pv, pt);

    /// <summary>
    /// An Int goes straight from long to float and is rounded once; other kinds take the way
    /// through double.
    /// </summary>
    public readonly float ToFloat(ParseToken pt, float dv) => pt == ParseToken.Int ? i : (float)ToDouble(pt, dv);

    /// <summary>
    /// The default covers a missing value, not a bad one: the text "abc" gives not-a-number,
    /// whatever dv is.
    /// </summary>
    public readonly double ToDouble(ParseToken pt, double dv) =>
        pt switch
        {
            ParseToken.Int => i,
            ParseToken.Float => f,
            _ => HasText(pt) ? ParseDouble(s.Span) : dv,
        };

    /// <summary>
    /// A Float is cut towards zero, 2.9 to 2, but the text "2.9" is no integer and gives -1.
    /// </summary>
    public readonly long ToLong(ParseToken pt, long dv) =>
        pt switch
        {
            ParseToken.Int => i,
            ParseToken.Float => (long)f,
            _ => HasText(pt) ? ParseLong(s.Span) : dv,
        };

    /// <summary>
    /// A plain cast narrows the long here and in the next two methods; nothing is clamped to the
    /// range of the type.
    /// </summary>
    public readonly int ToInt(ParseToken pt, int dv) => (int)ToLong(pt, dv);

    public readonly short ToShort(ParseToken pt, short dv) => (short)ToLong(pt, dv);

    public readonly byte ToByte(ParseToken pt, byte dv) => (byte)ToLong(pt, dv);

    [return: NotNullIfNotNull(nameof(dv))]
    public readonly string? ToString(ParseToken pt, string? dv) =>
        pt switch
        {
            ParseToken.Int => i.ToString(CultureInfo.InvariantCulture),
            ParseToken.Float => f.ToString(CultureInfo.InvariantCulture),
            _ => HasText(pt) ? CreateString(s.Span) : dv,
        };

    public readonly bool ToBool(ParseToken pt, bool dv) =>
        pt switch
        {
            ParseToken.Int => i != 0,
            ParseToken.Float => f != 0,
            _ => HasText(pt) ? ParseBool(s.Span, dv) : dv,
        };

    /// <summary>
    /// The type of the out variable picks the overload. Its earlier content is lost: without a
    /// value it becomes 0, null or false.
    /// </summary>
    public readonly void CopyTo(out float v, ParseToken pt) => v = ToFloat(pt, 0);

    public readonly void CopyTo(out double v, ParseToken pt) => v = ToDouble(pt, 0);

    public readonly void CopyTo(out byte v, ParseToken pt) => v = ToByte(pt, 0);

    public readonly void CopyTo(out short v, ParseToken pt) => v = ToShort(pt, 0);

    public readonly void CopyTo(out int v, ParseToken pt) => v = ToInt(pt, 0);

    public readonly void CopyTo(out long v, ParseToken pt) => v = ToLong(pt, 0);

    public readonly void CopyTo(out string? v, ParseToken pt) => v = ToString(pt, null);

    public readonly void CopyTo(out bool v, ParseToken pt) => v = ToBool(pt, false);

    /// <summary>Logs a text that is no number and gives not-a-number for it.</summary>
    public static double ParseDouble(ReadOnlySpan<byte> bytes)
    {
        // A lone sign or point counts as zero and is not logged.
        if (bytes.SequenceEqual("-"u8) || bytes.SequenceEqual("."u8) || bytes.IsEmpty)
            return 0;
        if (double.TryParse(bytes, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out double value))
            return value;
        ReportBadNumber(bytes);
        return double.NaN;
    }

    /// <summary>Logs a text that is no integer and gives -1 for it.</summary>
    public static long ParseLong(ReadOnlySpan<byte> bytes)
    {
        if (bytes.SequenceEqual("-"u8) || bytes.IsEmpty)
            return 0;
        if (long.TryParse(bytes, NumberStyles.Integer, CultureInfo.InvariantCulture, out long value))
            return value;
        ReportBadNumber(bytes);
        return -1;
    }

    /// <summary>
    /// Case matters, and text that is neither word gives dv: "yes" is true only when dv is true.
    /// </summary>
    public static bool ParseBool(ReadOnlySpan<byte> bytes, bool dv) =>
        bytes.SequenceEqual("true"u8) || (dv && !bytes.SequenceEqual("false"u8));

    public static string CreateString(ReadOnlySpan<byte> bytes) => Encoding.UTF8.GetString(bytes);

    /// <summary>
    /// Empty text counts as no value, so the conversions answer dv for it.
    /// </summary>
    private readonly bool HasText(ParseToken pt) => pt is ParseToken.Let or ParseToken.Sym or ParseToken.Str && !s.IsEmpty;

    private static void ReportBadNumber(ReadOnlySpan<byte> bytes) =>
        Debug.LogException(new FormatException($"The text '{CreateString(bytes)}' is not a number of the kind asked for."));
}
