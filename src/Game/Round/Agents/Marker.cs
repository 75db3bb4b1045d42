namespace Heist;

public enum MarkerType
{
    SniperSpawn,
    ThiefSpawn,
    CoverPoint,
    SplinePoint,
    OffMeshLink,
}

/// <summary>Says what a place of the level is meant for.</summary>
public sealed class Marker : Component
{
    public MarkerType type;
}
