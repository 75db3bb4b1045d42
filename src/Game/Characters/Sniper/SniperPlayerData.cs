namespace Heist;

/// <summary>On the sniper's spawn point: where the scope looks at first, in degrees to the right and up.</summary>
public sealed class SniperPlayerData : Component
{
    public float _initialRotateX;
    public float _initialRotateY;

    /// <summary>
    /// Degrees by which the middle of the field lies below the horizon. The aim and its limits count from there; a spawn point that was
    /// tilted instead would tip the horizon whenever the sniper turned.
    /// </summary>
    public float _dip;
}
