namespace Content.Screens;

/// <summary>A file of <c>data/text</c>. A screen keeps its own in a static field.</summary>
public sealed record TextTable(string Name) : ITextVolume
{
    public Words this[string key] => new(Texts.Get(Name, key), key);

    public Words Format(string key, params ReadOnlySpan<object?> values) => new(Texts.Format(Name, key, values), key);
}
