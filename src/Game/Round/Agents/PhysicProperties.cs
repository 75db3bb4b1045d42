namespace Heist;

/// <summary>What shots and steps do on one surface. Heads and bags are surfaces that force a kind of damage.</summary>
public sealed class PhysicProperties : Asset
{
    public SurfaceMaterial material = null!;
    public SceneObject? impactFxTemplate;
    public SceneObject? footstepTemplate;
    public FoleySound? impactFxFoley;
    public FoleySound? footstepFoley;
    public bool forceDamage;
    public int damage;
    public bool forceDamageType;
    public DamageType damageType = DamageType.Bullet;
}
