namespace Heist;

/// <summary>A thing with health but no network view. Only the script authority can bring it to zero.</summary>
public class Destructible : Effector
{
    public Scriptable? scripted;

    /// <summary>Told of the destruction.</summary>
    public GameAgent? agent;
    public int health;

    public override void OnTakeDamage(DamageType type, int damage, Vector4 effect)
    {
        if (health < 1)
            return;
        health = Math.Max(health - CapDamage(damage), onScriptAuthority ? 0 : 1);
        if (health == 0)
            OnDestruct();
    }

    public override void OnDestruct()
    {
        scripted.Live()?.ScriptEventOnOwner("Destruct");
        agent.Live()?.OnDestruct();
    }

    protected override void OnEnable()
    {
        if (GetAgentParam(kHealth) is not 0 and var given)
            health = given;
    }
}
