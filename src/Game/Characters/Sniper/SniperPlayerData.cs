namespace Heist;

/// <summary>On the sniper's spawn point: where the scope looks at first, in degrees to the right and up.</summary>
public sealed class SniperPlayerData : Component
{
    public float _initialRotateX;
    public float _initialRotateY;
}
