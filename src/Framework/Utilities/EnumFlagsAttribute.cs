namespace Heist;

/// <summary>Tells an editor that the field is a set of flags. No effect at run time.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EnumFlagsAttribute : Attribute;
