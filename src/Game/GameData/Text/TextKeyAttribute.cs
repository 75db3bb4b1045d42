namespace Heist;

/// <summary>Marks the key of a text, so that the check finds every key that reaches it and has none.</summary>
/// <param name="volume">None where the parameter before this one names it.</param>
[AttributeUsage(AttributeTargets.Parameter)]
public sealed class TextKeyAttribute(string? volume = null) : Attribute
{
    public string? Volume { get; } = volume;
}
