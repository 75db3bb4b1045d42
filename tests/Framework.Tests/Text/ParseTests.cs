/*
 * Pins down the lenient JSON-like parser and the Json writer. Parse.Tree turns text into nested
 * nodes, which Show flattens to one line for comparison, while Parse.Text hands a callback the raw
 * position from which Token and SkipToEnd read on step by step. Broken input is expected to end
 * the parse and leave what was read before it, not to throw.
 */
namespace Framework.Tests;

public sealed class ParseTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Numbers have no exponent, so 1e5 splits into 1 and the symbol e5, and 3-4 gives 3 and -4.
    /// Either closing bracket ends a group, but an opening one inside a symbol belongs to it, as in
    /// x(y. A stray brace, a bad escape such as \/ or a cut string stops everything after it. A
    /// surrogate pair becomes one character, half a pair the replacement character.
    /// </summary>
    [Theory]
    [InlineData("  \t\n", "")]
    [InlineData("""{"a":1,"b":[2,3]}""", "Brace(Let:a Int:1 Comma: Let:b Bracket(Int:2 Comma: Int:3))")]
    [InlineData("\"a\" : null", "Str:a Let: Sym:null")]
    [InlineData("1e5 -7 +7 -x .5 12. 1.25 3-4 -0.5", "Int:1 Sym:e5 Int:-7 Int:7 Sym:-x Sym:.5 Float:12 Float:1.25 Int:3 Int:-4 Float:-0.5")]
    [InlineData("[1,2) (go at:x(y)", "Bracket(Int:1 Comma: Int:2) Paren(Sym:go Let:at Sym:x(y)")]
    [InlineData("1 } 2", "Int:1")]
    [InlineData("""[1,"a\/b",2] 3""", "Bracket(Int:1 Comma:)")]
    [InlineData("""[1,"cut""", "Bracket(Int:1 Comma:)")]
    [InlineData("""1 "\uZZZZ" 2""", "Int:1")]
    [InlineData("1 \"\\", "Int:1")]
    [InlineData("\"\\u00e9\\t\\\"\\\\\"", "Str:é\t\"\\")]
    [InlineData("\"\\ud83d\\ude00 😀 \\ud83d!\"", "Str:😀 😀 \uFFFD!")]
    public void TextBecomesATree(string text, string tree) => Assert.Equal(tree, Show(Parse.Tree(text)));

    [Fact]
    public void NestingWithoutEndStopsTheParseAndNotTheProcess()
    {
        int depth = 0;
        // Walks down the first child of each level without recursion; the innermost list that was
        // still opened is empty and ends the loop.
        for (List<ParseNode> level = Parse.Tree(new string('[', 1_000_000)); level.Count > 0; level = level[0].List!)
            depth++;
        Assert.Equal(Parse.MAX_DEPTH, depth);
    }

    /// <summary>
    /// Each é takes two bytes in UTF-8, so offset 4 lands just behind both and leaves " 5".
    /// </summary>
    [Fact]
    public void AnOffsetCountsBytes() => Assert.Equal("Int:5", Show(Parse.Tree("éé 5", 4)));

    /// <summary>
    /// Fractions are cut towards zero, and 4294967297, which is 2^32 + 1, wraps to 1 as an int. An
    /// empty string or a bracket gives the default without complaint. Text that can't be converted
    /// gives -1 or NaN and logs one error for each attempt: "1e3" fails only as an int, true fails
    /// as both int and double.
    /// </summary>
    [Theory]
    [InlineData("2.9", 2, 2.9, "2.9", true, 0)]
    [InlineData("-2.9", -2, -2.9, "-2.9", true, 0)]
    [InlineData("4294967297", 1, 4294967297, "4294967297", true, 0)]
    [InlineData("\" 12\"", 12, 12, " 12", false, 0)]
    [InlineData("\"\"", 9, 9, "none", false, 0)]
    [InlineData("[", 9, 9, "none", false, 0)]
    [InlineData("\"1e3\"", -1, 1000, "1e3", false, 1)]
    [InlineData("true", -1, double.NaN, "true", true, 2)]
    public void ATokenConvertsToEveryType(string text, int whole, double real, string asText, bool flag, int complaints)
    {
        Parse.Text(text, (byte[] scratch, ref ParsePos end) =>
        {
            ParseValue value = default;
            ParseToken kind = Parse.Token(ref value, scratch, ref end);
            Assert.Equal(
                (whole, real, asText, flag),
                (value.ToInt(kind, 9), value.ToDouble(kind, 9), value.ToString(kind, "none"), value.ToBool(kind, false))
            );
        });
        Assert.Equal(complaints, Log.ErrorCount);
        stage.TakeErrors();
    }

    [Fact]
    public void SkippingPassesNestedGroupsWhole() => Parse.Text("{id: [1,[2]] 3} after", (byte[] scratch, ref ParsePos end) =>
        {
            ParseValue value = default;
            Parse.Token(ref value, scratch, ref end);
            ParseToken kind = Parse.Token(ref value, scratch, ref end);
            // The name has to match in full: neither a longer text nor a mere beginning of it is
            // equal.
            Assert.True(value + kind == "id" && value + kind != "idx" && value + kind != "i");
            // Counts only what lies directly in the group, the list and the 3, and leaves the
            // position behind the closing brace.
            Assert.Equal(2, Parse.SkipToEnd(kind, scratch, ref end));
            kind = Parse.Token(ref value, scratch, ref end);
            Assert.Equal("after", value.ToString(kind, null));
        });

    [Fact]
    public void ElementsOfOtherKindsTakeUpAnIndex()
    {
        List<(int, int)> seen = [];
        // The string is left out but still counted, so the 2 comes with index 2; commas take up no
        // index.
        ParseNode.IterateIntArray(Parse.Tree("1,\"x\",2"), (index, value) => seen.Add((index, value)));
        Assert.Equal([(0, 1), (2, 2)], seen);
    }

    /// <summary>
    /// A float is widened to double first, which brings out the digits of 0.1f. A short isn't a
    /// supported type and becomes null. Characters beyond ASCII are escaped, with an emoji as its
    /// two surrogates, but a slash is not.
    /// </summary>
    [Theory]
    [InlineData(1.0, "1")]
    [InlineData(0.5, "0.5")]
    [InlineData(0.1f, "0.10000000149011612")]
    [InlineData(-7L, "-7")]
    [InlineData((short)7, "null")]
    [InlineData(null, "null")]
    [InlineData(true, "true")]
    [InlineData("\t\"\\é\u007f/😀", "\"\\t\\\"\\\\\\u00e9\\u007f/\\ud83d\\ude00\"")]
    public void TheWriterSpellsValues(object? value, string text) => Assert.Equal(text, new Json().Value(value).ToString());

    [Fact]
    public void TheWriterPlacesCommasAtAnyDepth()
    {
        var json = new Json();
        // A null passed as a string is written as "", unlike Null() further down, which writes the
        // word null.
        for (int i = 0; i < 100; i++)
            json.BeginObject().Name("a").Value((string?)null).Name("b");
        json.BeginArray().BeginObject().EndObject().BeginObject().EndObject().EndArray();
        // Each closed object is itself the value of b one level up, so a comma is due before every
        // c.
        for (int i = 0; i < 100; i++)
            json.Name("c").Null().EndObject();
        Assert.Equal(Repeat("""{"a":"","b":""") + "[{},{}]" + Repeat(""","c":null}"""), json.ToString());

        static string Repeat(string text) => string.Concat(Enumerable.Repeat(text, 100));
    }

    /// <summary>
    /// Groups show their token with the children in brackets, other nodes their token and text, so
    /// an empty group differs from an empty text.
    /// </summary>
    private static string Show(List<ParseNode> nodes) =>
        string.Join(' ', nodes.Select(node => node.List is { } inner ? $"{node.token}({Show(inner)})" : $"{node.token}:{node.Text}"));
}
