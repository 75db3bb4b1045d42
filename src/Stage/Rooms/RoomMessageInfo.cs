namespace Stage;

/// <summary>Where a remote call or a replicated state came from. A remote call may take it as its last parameter.</summary>
public readonly record struct RoomMessageInfo(RoomPlayer? Sender, RoomView View)
{
    /// <summary>A peer trusts itself; so it does when the method was not called through a view at all.</summary>
    public bool IsFromHere => Sender is null or { IsLocal: true };

    public bool IsFromMaster => IsFromHere || Sender!.IsMasterClient;

    public bool IsFromDriverOf(RoomView view) => IsFromHere || view.IsDrivenBy(Sender!);
}
