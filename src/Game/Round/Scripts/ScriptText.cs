namespace Heist;

/// <summary>A script that several objects share, parsed once.</summary>
public sealed class ScriptText(string text) : Asset
{
    private List<ParseNode>? _tree;

    public string text { get; } = text;

    public List<ParseNode> GetParseTree() => _tree ??= Parse.Tree(text);
}
