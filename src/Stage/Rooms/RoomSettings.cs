namespace Stage;

public enum RoomRegion
{
    Europe = 0,
    America = 1,
    Asia = 2,
    Japan = 3,
    None = 4,
    Australia = 5,
    AmericaWest = 6,
    SouthAmerica = 7,
    CanadaEast = 8,
    Korea = 9,
    India = 10,
    Russia = 11,
    RussiaEast = 12,
}

/// <summary>A set of regions; each flag has the name of its region.</summary>
[Flags]
public enum RoomRegions
{
    Europe = 1,
    America = 2,
    Asia = 4,
    Japan = 8,
    Australia = 16,
    AmericaWest = 32,
    SouthAmerica = 64,
    CanadaEast = 128,
    Korea = 256,
    India = 512,
    Russia = 1024,
    RussiaEast = 2048,
}

public enum RoomHosting
{
    FixedRegion,
    BestRegion,
}

/// <summary>Where and how the room service connects.</summary>
public sealed class RoomSettings
{
    public RoomHosting Hosting { get; set; } = RoomHosting.BestRegion;

    public RoomRegion PreferredRegion { get; set; } = RoomRegion.Europe;

    /// <summary>The region that answered fastest when last measured.</summary>
    public RoomRegion BestRegion { get; set; } = RoomRegion.Europe;

    public RoomRegions EnabledRegions { get; set; } = RoomRegions.Europe;

    /// <summary>Seconds for which a connection is kept while the program is in the background.</summary>
    public float BackgroundTimeout { get; set; } = 60;

    /// <summary>Resends of one message after which the connection counts as lost.</summary>
    public int ResendLimit { get; set; } = 5;

    public bool AutoJoinLobby { get; set; } = true;

    /// <summary>Replicated states per second.</summary>
    public float SendRate { get; set; } = 10;
}
