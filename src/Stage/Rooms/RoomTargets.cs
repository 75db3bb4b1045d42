namespace Stage;

/// <summary>Who receives a remote call or a room event.</summary>
public enum RoomTargets
{
    /// <summary>Everybody; the sender's own copy of a remote call runs inside the sending call.</summary>
    All,
    Others,
    Master,

    /// <summary>Everybody in the order the server sees, the sender when its copy has come back.</summary>
    AllViaServer,
}
