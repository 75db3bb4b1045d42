namespace Heist;

/// <summary>Tells an editor to show the field without letting it be changed. No effect at run time.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ReadOnlyAttribute : Attribute;
