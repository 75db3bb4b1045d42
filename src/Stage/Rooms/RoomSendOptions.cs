namespace Stage;

/// <summary>The receivers of a message: a group or, when given, the listed actors. A cached one also reaches later joiners.</summary>
public sealed record RoomSendOptions(RoomTargets Receivers = RoomTargets.All, int[]? TargetActors = null, bool Cached = false);
