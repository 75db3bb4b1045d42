/*
 * Wraps C# values in ParseNodes for level scripts and unwraps them again with a check of their
 * kind. The Of and Any methods make nodes; the As methods read them and throw a ScriptException on
 * a mismatch, except that whole numbers also pass as numbers. Truth has no kind of its own: it is
 * the whole number 1 or 0.
 */
namespace Heist;

/// <summary>Makes and reads the values of level scripts. A value of one kind is never read as another.</summary>
public static class ScriptValue
{
    public static readonly ParseNode None = new(ParseToken.Any, null);
    /// <summary>
    /// The value has to be a long, as the readers test for exactly that type; a boxed int would be
    /// refused.
    /// </summary>
    public static readonly ParseNode kZero = new(ParseToken.Int, 0L);
    public static readonly ParseNode kOne = new(ParseToken.Int, 1L);

    public static ParseNode Of(bool truth) => truth ? kOne : kZero;

    /// <summary>
    /// 0 and 1 come back as the shared kZero and kOne, while 2 gets a new node.
    /// </summary>
    public static ParseNode Of(long number) => number is 0 or 1 ? Of(number == 1) : new ParseNode(ParseToken.Int, number);

    public static ParseNode Of(double number) => new(ParseToken.Float, number);

    /// <summary>
    /// A null text becomes None, which AsText refuses but AsOptional reads as null.
    /// </summary>
    public static ParseNode Of(string? text) => text != null ? new ParseNode(ParseToken.Str, text) : None;

    public static ParseNode Any(object? thing) => new(ParseToken.Any, thing);

    /// <summary>
    /// Does not round: 2.0 is refused, though AsNumber takes both 2 and 2.0.
    /// </summary>
    public static long AsInt(this ParseNode node) => node.value is long number ? number : throw Wrong(node, "a whole number");

    public static double AsNumber(this ParseNode node) =>
        node.value switch
        {
            long whole => whole,
            double real => real,
            _ => throw Wrong(node, "a number"),
        };

    public static string AsText(this ParseNode node) =>
        node is { token: ParseToken.Str, value: string text } ? text : throw Wrong(node, "a text");

    public static List<ParseNode> AsBlock(this ParseNode node) =>
        node is { token: ParseToken.Brace, List: { } list } ? list : throw Wrong(node, "a block");

    public static T As<T>(this ParseNode node)
        where T : class => node.AsOptional<T>() ?? throw Wrong(node, $"a {typeof(T).Name}");

    /// <summary>Null for none, and for what has been destroyed.</summary>
    [ReturnsLive]
    public static T? AsOptional<T>(this ParseNode node)
        where T : class =>
        node.value.Live() switch
        {
            // Null passes only under the Any token; under another token it falls through to the
            // exception.
            null when node.token == ParseToken.Any => null,
            T thing => thing,
            _ => throw Wrong(node, $"a {typeof(T).Name}"),
        };

    private static ScriptException Wrong(ParseNode node, string wanted) =>
        new($"needs {wanted}, but got {node.token} {node.value ?? "none"}");
}
