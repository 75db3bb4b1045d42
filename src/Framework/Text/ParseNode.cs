namespace Vq8;

/// <summary>One element of a parse tree. Commas stay in the tree, and a name is a node of its own before its value.</summary>
public struct ParseNode(ParseToken token, object? value)
{
    public ParseToken token = token;

    /// <summary>A string, a long, a double, the <c>List&lt;ParseNode&gt;</c> of a group, or null for a comma.</summary>
    public object? value = value;

    /// <summary>The content of a group; null for every other node.</summary>
    public readonly List<ParseNode>? List => value as List<ParseNode>;

    /// <summary>The text of a name, symbol or string, or the digits of a number; empty for groups and commas.</summary>
    public readonly string Text => value is List<ParseNode> ? "" : Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    /// <summary>The value of a number; 0 for every other node.</summary>
    public readonly double Number => value as long? ?? value as double? ?? 0;

    /// <summary>The members of an object, in order. A name without a value is left out.</summary>
    public static IEnumerable<(string Name, ParseNode Value)> Members(List<ParseNode> walk)
    {
        for (int i = 0; i + 1 < walk.Count; i++)
        {
            if (walk[i].token == ParseToken.Let)
                yield return (walk[i].Text, walk[++i]);
        }
    }

    /// <summary>The value of the first member with this name; a node of kind Stop without a value when there is none.</summary>
    public static ParseNode Member(List<ParseNode>? walk, string name) =>
        walk == null ? default : Members(walk).FirstOrDefault(member => member.Name == name).Value;

    public static void IterateNameValues(List<ParseNode> walk, Action<string, object?> handler)
    {
        foreach ((string name, ParseNode node) in Members(walk))
            handler(name, node.value);
    }

    /// <summary>Elements of other kinds are passed over, but still take up an index.</summary>
    public static void IterateArray(List<ParseNode> walk, ParseToken elementTokenType, Action<int, object> handler)
    {
        int index = 0;
        foreach (ParseNode node in walk)
        {
            if (node.token == ParseToken.Comma)
                continue;
            if (node.token == elementTokenType || elementTokenType == ParseToken.Any)
                handler(index, node.value!);
            index++;
        }
    }

    public static void IterateIntArray(List<ParseNode> walk, Action<int, int> handler) =>
        IterateArray(walk, ParseToken.Int, (index, element) => handler(index, (int)(long)element));

    public static void IterateStringArray(List<ParseNode> walk, Action<int, string> handler) =>
        IterateArray(walk, ParseToken.Str, (index, element) => handler(index, (string)element));

    public static void IterateObjectArray(List<ParseNode> walk, Action<int, List<ParseNode>> handler) =>
        IterateArray(walk, ParseToken.Brace, (index, element) => handler(index, (List<ParseNode>)element));

    internal static void RemoveCommas(List<ParseNode> nodes) => nodes.RemoveAll(node => node.token == ParseToken.Comma);
}
