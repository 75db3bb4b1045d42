namespace Heist;

/// <summary>Says what a row type does with columns that none of its members reads. Without it they are passed over silently.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
internal sealed class OtherColumnsAttribute(string? error, params string[] ignored) : Attribute
{
    public const string Quoted = "Unknown csv: '{0}'";
    public const string Bare = "Unknown csv: {0}";

    /// <summary>The log line for a column that is not ignored; null for none.</summary>
    public string? Error => error;

    public string[] Ignored => ignored;
}
