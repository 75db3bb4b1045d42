namespace Stage;

/// <summary>The 32 layers that cameras, rays and triggers select by, and their names.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int Effects = 1;

    /// <summary>Trap spheres, pickups and other volumes that no ray is meant to hit.</summary>
    public const int Triggers = 2;

    public const int Floor = 3;
    public const int Scenery = 4;
    public const int Interface = 5;
    public const int Pawn = 8;
    public const int Scripted = 9;
    public const int Vehicle = 10;
    public const int CoverMarker = 11;
    public const int AssistedShooting = 12;
    public const int ThiefRenderEffect = 13;
    public const int SniperScopeEffect = 14;
    public const int ThreeDeeUI = 15;
    public const int CameraTweaks = 16;
    public const int SpectatorCameraTweaks = 17;

    /// <summary>Figures posed for their portraits, which no other camera shows.</summary>
    public const int Portrait = 18;

    private static readonly string[] Names =
    [
        "Default",
        "Effects",
        "Triggers",
        "Floor",
        "Scenery",
        "Interface",
        "",
        "",
        "Pawn",
        "Scripted",
        "Vehicle",
        "Cover Marker",
        "Assisted Shooting",
        "Thief Render Effect",
        "Sniper Scope Effect",
        "ThreeDeeUI",
        "Camera Tweaks",
        "Spectator Camera Tweaks",
        "Portrait",
    ];

    /// <summary>-1 for an unknown name, which as a bit of a mask is layer 31.</summary>
    public static int Named(string name) => name.Length == 0 ? -1 : Array.IndexOf(Names, name);
}
