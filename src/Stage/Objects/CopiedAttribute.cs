namespace Stage;

/// <summary>On a private field: a clone gets its value. On a plain class: a clone gets an instance of its own, not the same one.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class)]
public sealed class CopiedAttribute : Attribute;

/// <summary>On a public field or property: it is running state, and a clone starts without it.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class FreshAttribute : Attribute;
