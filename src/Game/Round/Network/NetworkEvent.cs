namespace Heist;

/// <summary>A room event as it was received; the sender is an actor number.</summary>
public readonly record struct NetworkEvent(byte eventCode, object? data, int sender);
