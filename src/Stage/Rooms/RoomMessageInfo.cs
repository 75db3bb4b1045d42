namespace Stage;

/// <summary>Where a remote call or a replicated state came from. A remote call may take it as its last parameter.</summary>
public readonly record struct RoomMessageInfo(RoomPlayer? Sender, RoomView View);
