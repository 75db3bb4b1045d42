namespace Stage;

/// <summary>How a peer asks for a room.</summary>
public enum RoomEntry
{
    Create,
    JoinOrCreate,
    Join,
    JoinRandom,
}

/// <summary>Everything that passes through an <see cref="IRoomTransport"/>: requests, the server's notices, the peers' messages.</summary>
public abstract record RoomMessage
{
    /// <summary>The actor number of the sending peer; 0 for the server.</summary>
    public int Sender { get; init; }

    public sealed record Enter(RoomEntry How, string Name, RoomOptions Options, RoomPlayer Player) : RoomMessage;

    public sealed record Leave(bool BecomeInactive) : RoomMessage;

    public sealed record Expel(int Actor) : RoomMessage;

    /// <summary>A connection's first word. The pass says who is signed in.</summary>
    public sealed record Hello(int Edition, string Version, string Pass) : RoomMessage;

    /// <summary>A sign of life, with the milliseconds since the peer's last frame.</summary>
    public sealed record Beat(int SentAt, int StalledFor, bool IsLoading) : RoomMessage;

    /// <summary>The answer to a beat: the server's clock, and after how many silent milliseconds either end gives up.</summary>
    public sealed record Echo(int SentAt, int ServerTime, int Patience) : RoomMessage;

    public sealed record Connected : RoomMessage;

    public sealed record MasterServerReached : RoomMessage;

    public sealed record Lobby(bool Joined) : RoomMessage;

    public sealed record RoomListChanged : RoomMessage;

    /// <summary>The end of a connection or of an attempt at one; without a cause it was asked for.</summary>
    public sealed record Closed(DisconnectCause? Cause) : RoomMessage;

    public sealed record Entered(Room Room, bool Created, int LocalActor, int MasterActor, RoomPlayer[] Others) : RoomMessage;

    public sealed record Refused(RoomEntry How, short Code, string Text) : RoomMessage;

    public sealed record Left : RoomMessage;

    public sealed record PlayerCame(RoomPlayer Player) : RoomMessage;

    public sealed record PlayerWent(int Actor, int MasterActor) : RoomMessage;

    public sealed record Door(bool IsOpen, bool IsVisible) : RoomMessage;

    public sealed record Event(byte Code, object? Data) : RoomMessage;

    public sealed record Call(int ViewID, string Method, object?[] Arguments) : RoomMessage;

    public sealed record Spawn(int ViewID, int Owner, string Template, Vector3 Position, Quaternion Rotation, object?[]? Data)
        : RoomMessage;

    public sealed record Despawn(int ViewID) : RoomMessage;

    public sealed record Handover(int ViewID, int Owner) : RoomMessage;

    public sealed record State(int ViewID, object[] Values) : RoomMessage;
}
