namespace Heist;

/// <summary>What one shot came to.</summary>
public struct ShootResult
{
    /// <summary>The bullet met something, scenery included.</summary>
    public bool hit;

    /// <summary>The bullet met scenery only.</summary>
    public bool miss;

    /// <summary>The shot laid a trap.</summary>
    public bool trap;

    public bool ammo;
    public int damage;
    public DamageType damageType;
}
