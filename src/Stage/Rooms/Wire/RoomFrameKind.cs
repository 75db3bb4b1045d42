namespace Stage;

/// <summary>The first byte of a frame: which <see cref="RoomMessage"/> it holds.</summary>
public enum RoomFrameKind : byte
{
    // From a peer to the server.
    Hello = 1,
    Beat,
    Enter,
    Leave,
    Expel,

    // From the server to a peer.
    Connected = 32,
    MasterServerReached,
    Echo,
    Closed,
    Entered,
    Refused,
    Left,
    PlayerCame,
    PlayerWent,

    // From peer to peer.
    Door = 64,
    Event,
    Call,
    Spawn,
    Despawn,
    Handover,
    State,
}
