/*
 * Cuts UTF-8 bytes into tokens, one a call: Token skips white space, looks at the next byte and
 * hands quoted text, numbers and words to String, Number and Symbol. Decoded text is written from
 * the start of str and pv.s is a view of it, so it must be used or copied before the next token
 * overwrites it. A zero byte counts as the end of the text.
 */
namespace Vq8;

public static partial class Parse
{
    /// <summary>
    /// Eighteen digits fit into a long whatever they are; nineteen may not.
    /// </summary>
    private const int MAX_FRACTION_DIGITS = 18;

    /// <summary>Reads one token into <paramref name="pv"/> and moves the position behind it.</summary>
    public static ParseToken Token(ref ParseValue pv, byte[] str, ref ParsePos end)
    {
        pv = default;
        while (IsSpace(end.Current))
            end.ptr++;

        char first = (char)end.Current;
        if (first == '\0')
            return ParseToken.Stop;
        if (first == '"')
            return String(ref pv, str, ref end);
        // A sign needs a digit behind it: "-5" is a number, while "-x" and ".5" are symbols.
        if (IsDigit(end.Current) || (first is '+' or '-' && IsDigit(end[end.ptr + 1])))
            return Number(ref pv, ref end);

        ParseToken kind = first switch
        {
            '{' => ParseToken.Brace,
            '[' => ParseToken.Bracket,
            '(' => ParseToken.Paren,
            '}' or ']' or ')' => ParseToken.Pop,
            ',' => ParseToken.Comma,
            _ => ParseToken.Sym,
        };
        if (kind == ParseToken.Sym)
            return Symbol(ref pv, str, ref end);
        end.ptr++;
        return kind;
    }

    /// <summary>Opening brackets and quotes do not end a symbol.</summary>
    public static ParseToken Symbol(ref ParseValue pv, byte[] str, ref ParsePos end)
    {
        // Token has already dealt with closing brackets, commas and space, so a symbol has at
        // least one byte or is a lone colon, read as an empty name. Either way the position
        // advances.
        int length = 0;
        while ((char)end.Current is not ('\0' or ')' or ']' or '}' or ',' or ':') && !IsSpace(end.Current))
            str[length++] = end[end.ptr++];
        pv.s = str.AsMemory(0, length);

        bool isName = end.Current == ':';
        // A closing bracket or comma stays unread, being a token of its own: "ab," gives Sym, then
        // Comma.
        if (isName || IsSpace(end.Current))
            end.ptr++;
        return isName ? ParseToken.Let : ParseToken.Sym;
    }

    /// <summary>A string that is not closed, or has an unknown escape, reads as Stop and leaves the position where it was.</summary>
    public static ParseToken String(ref ParseValue pv, byte[] str, ref ParsePos end)
    {
        int at = end.ptr + 1;
        int length = 0;
        for (byte next; (next = end[at++]) != '"'; )
        {
            if (next == 0)
                return ParseToken.Stop;
            if (next != '\\')
                str[length++] = next;
            else if (TryReadEscape(end, ref at, out Rune escaped))
                length += escaped.EncodeToUtf8(str.AsSpan(length));
            else
                return ParseToken.Stop;
        }

        pv.s = str.AsMemory(0, length);
        bool isName = end[at] == ':';
        end.ptr = isName ? at + 1 : at;
        return isName ? ParseToken.Let : ParseToken.Str;
    }

    public static ParseToken Number(ref ParseValue pv, ref ParsePos end)
    {
        // Kept apart from the digits, because in "-0.5" the whole part is 0 and could not carry
        // the sign.
        int sign = end.Current == '-' ? -1 : 1;
        if ((char)end.Current is '+' or '-')
            end.ptr++;

        long whole = 0;
        while (IsDigit(end.Current))
            whole = whole * 10 + (end[end.ptr++] - '0');
        if (end.Current != '.')
        {
            pv.i = sign * whole;
            return ParseToken.Int;
        }

        // For "-2.50" the whole part is 2, the fraction 50 and the scale 100, which gives -2.5. A
        // bare "5." is a Float too.
        long fraction = 0;
        double scale = 1;
        end.ptr++;
        for (int digits = 0; IsDigit(end.Current); end.ptr++, digits++)
        {
            // Surplus digits are dropped but still passed over, or they would read as a further
            // number.
            if (digits >= MAX_FRACTION_DIGITS)
                continue;
            fraction = fraction * 10 + (end.Current - '0');
            scale *= 10;
        }
        pv.f = sign * (whole + fraction / scale);
        return ParseToken.Float;
    }

    internal static bool IsDigit(byte b) => char.IsAsciiDigit((char)b);

    private static bool IsSpace(byte b) => (char)b is ' ' or '\t' or '\n' or '\f' or '\r';

    private static bool TryReadEscape(in ParsePos text, ref int at, out Rune escaped)
    {
        escaped = Rune.ReplacementChar;
        char letter = (char)text[at++];
        if (letter != 'u')
        {
            // The two strings run in parallel: n is at index 4 in the first, the line feed at
            // index 4 in the second.
            int known = "\"\\bfnrt".IndexOf(letter);
            if (known >= 0)
                escaped = new Rune("\"\\\b\f\n\r\t"[known]);
            return known >= 0;
        }

        if (!TryReadCodeUnit(text, at, out char unit))
            return false;
        at += 4;
        // Rune rejects a lone surrogate. One followed directly by its partner is joined with it,
        // as D83D and DE00 make U+1F600; otherwise the replacement character stands in and reading
        // goes on.
        if (!char.IsSurrogate(unit))
        {
            escaped = new Rune(unit);
        }
        else if (text[at] == '\\' && text[at + 1] == 'u' && TryReadCodeUnit(text, at + 2, out char low) && char.IsSurrogatePair(unit, low))
        {
            escaped = new Rune(unit, low);
            at += 6;
        }
        return true;
    }

    private static bool TryReadCodeUnit(in ParsePos text, int at, out char unit)
    {
        unit = '\0';
        for (int i = at; i < at + 4; i++)
        {
            char digit = (char)text[i];
            if (!char.IsAsciiHexDigit(digit))
                return false;
            // Setting bit 0x20 turns A-F into a-f, so "00E9" and "00e9" both give 233.
            unit = (char)(unit * 16 + (digit <= '9' ? digit - '0' : (digit | 0x20) - 'a' + 10));
        }
        return true;
    }
}
