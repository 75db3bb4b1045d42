namespace Stage;

/// <summary>One peer of a room. The local player exists outside any room too.</summary>
public sealed class RoomPlayer(int actorNumber)
{
    public int ActorNumber { get; internal set; } = actorNumber;

    /// <summary>What the player tells the others about itself when it enters a room.</summary>
    public Dictionary<string, object?> CustomProperties { get; init; } = [];

    public bool IsLocal => this == RealtimeNetwork.LocalPlayer;

    public bool IsMasterClient => this == RealtimeNetwork.MasterClient;

    public override string ToString() => $"#{ActorNumber}";
}
