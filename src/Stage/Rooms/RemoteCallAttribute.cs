namespace Stage;

/// <summary>Lets the peers of a room call this method by its name. No other method can be reached from outside.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class RemoteCallAttribute : Attribute;
