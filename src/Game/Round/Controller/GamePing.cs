namespace Heist;

/// <summary>What the master client knows of one peer's connection.</summary>
public sealed class GamePing(int actor, float now)
{
    public readonly RoomSendOptions options = new(TargetActors: [actor]);

    /// <summary>The round clock when the peer last answered.</summary>
    public float send = now;

    /// <summary>The estimate of the one-way latency.</summary>
    public float time;
}
