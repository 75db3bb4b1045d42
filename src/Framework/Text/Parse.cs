using System.Buffers;

namespace Vq8;

/// <summary>
/// The one text reader, for replies, tables and level scripts. The grammar is JSON-like but looser: names may be unquoted, numbers
/// have no exponent, parentheses group too, and any closing bracket closes the innermost group. Malformed text never throws.
/// </summary>
public static partial class Parse
{
    /// <summary>Groups nested deeper than this end the parse, as a malformed string does.</summary>
    public const int MAX_DEPTH = 256;

    /// <param name="str">Scratch space into which the text of each token is decoded.</param>
    public delegate void ParseMethod(byte[] str, ref ParsePos end);

    public delegate void ParseCsvMethod(ParseCsv csv);

    /// <summary>Calls <paramref name="m"/> at the first byte of the text. Nothing it is given may be kept after it returns.</summary>
    public static void Text(string s, ParseMethod m)
    {
        int length = Encoding.UTF8.GetByteCount(s);
        byte[] copy = ArrayPool<byte>.Shared.Rent(length);
        byte[] scratch = ArrayPool<byte>.Shared.Rent(length);
        var end = new ParsePos(copy, Encoding.UTF8.GetBytes(s, copy));
        try
        {
            m(scratch, ref end);
        }
        finally
        {
            if (end.ptr > length)
                Debug.LogErrorf("Text: read buffer overflowed: {0};{1}", end.ptr, length);
            ArrayPool<byte>.Shared.Return(scratch);
            ArrayPool<byte>.Shared.Return(copy);
        }
    }

    /// <summary>Reads the text from a byte offset into its UTF-8 form to its end.</summary>
    public static List<ParseNode> Tree(string s, long off = 0)
    {
        var list = new List<ParseNode>();
        Text(s, (byte[] str, ref ParsePos end) =>
        {
            end.ptr = (int)Math.Clamp(off, 0, int.MaxValue);
            List(list, new Stack<ParseNode>(1), str, ref end);
        });
        return list;
    }

    /// <summary>Reads one token and pushes its node, a group with all its content. Stop and Pop push nothing.</summary>
    public static ParseToken Term(Stack<ParseNode> stack, byte[] str, ref ParsePos end) => Term(stack, str, ref end, 0);

    /// <summary>Fills the list up to the Pop or Stop that ends it, and tells which it was.</summary>
    public static ParseToken List(List<ParseNode> list, Stack<ParseNode> stack, byte[] str, ref ParsePos end) =>
        List(list, stack, str, ref end, 0);

    /// <summary>Passes over the rest of the group that <paramref name="pt"/> opened, if it opened one.</summary>
    public static void SkipToken(ParseToken pt, byte[] str, ref ParsePos end)
    {
        ParseValue value = default;
        for (int open = OpensGroup(pt) ? 1 : 0; open > 0 && pt != ParseToken.Stop; )
        {
            pt = Token(ref value, str, ref end);
            if (OpensGroup(pt))
                open++;
            else if (pt == ParseToken.Pop)
                open--;
        }
    }

    /// <summary>Passes over the rest of the group the position is in and counts its tokens, a nested group as one.</summary>
    public static int SkipToEnd(ParseToken pt, byte[] str, ref ParsePos end)
    {
        ParseValue value = default;
        int skipped = 0;
        while (!EndsList(pt) && !EndsList(pt = Token(ref value, str, ref end)))
        {
            SkipToken(pt, str, ref end);
            skipped++;
        }
        return skipped;
    }

    /// <summary>Calls <paramref name="m"/> with a reader that stands on the first record.</summary>
    public static void CsvText(string s, ParseCsvModifier? mod, ParseCsvMethod m) => Text(s, (byte[] str, ref ParsePos end) =>
        {
            var csv = new ParseCsv(str, end, mod);
            csv.ReadHeader();
            m(csv);
            end = csv.end;
        });

    /// <summary>Reads exactly one record: <paramref name="a"/> is called once for each column.</summary>
    public static void CsvText(string s, ParseCsvModifier? mod, Action<string, ParseCsv> a) =>
        CsvText(s, mod, csv => csv.ReadAll(column => a(column, csv)));

    private static ParseToken Term(Stack<ParseNode> stack, byte[] str, ref ParsePos end, int depth)
    {
        ParseValue value = default;
        ParseToken kind = Token(ref value, str, ref end);
        if (EndsList(kind))
            return kind;

        if (!OpensGroup(kind))
        {
            stack.Push(new ParseNode(kind, Box(value, kind)));
            return kind;
        }

        if (depth >= MAX_DEPTH)
        {
            end.ptr = end.Length;
            return ParseToken.Stop;
        }

        var content = new List<ParseNode>();
        List(content, stack, str, ref end, depth + 1);
        stack.Push(new ParseNode(kind, content));
        return kind;
    }

    private static ParseToken List(List<ParseNode> list, Stack<ParseNode> stack, byte[] str, ref ParsePos end, int depth)
    {
        ParseToken kind;
        while (!EndsList(kind = Term(stack, str, ref end, depth)))
            list.Add(stack.Pop());
        return kind;
    }

    private static object? Box(in ParseValue value, ParseToken kind) =>
        kind switch
        {
            ParseToken.Int => value.i,
            ParseToken.Float => value.f,
            ParseToken.Comma => null,
            _ => value.ToString(kind, ""),
        };

    private static bool OpensGroup(ParseToken kind) => kind is ParseToken.Brace or ParseToken.Bracket or ParseToken.Paren;

    private static bool EndsList(ParseToken kind) => kind is ParseToken.Stop or ParseToken.Pop;
}
