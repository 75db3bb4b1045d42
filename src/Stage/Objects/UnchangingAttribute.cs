namespace Stage;

/// <summary>An object of this class never changes, so a clone shares it with its original, whatever the clone's constructor has made.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class UnchangingAttribute : Attribute;
