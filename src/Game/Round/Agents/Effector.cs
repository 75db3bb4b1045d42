/*
 * Turns explosions into damage and routes effects between parts, wholes and peers. Damage and
 * collisions climb from a part to its parent until an override handles them. The Invoke methods
 * work only on the script authority and for a root effector: without a room view they apply the
 * effect at once, and with one they call all peers, where only the view's owner acts. There
 * OnAreaEffectEnter works out the damage and hands it to OnTakeDamage.
 */
namespace Heist;

/// <summary>Whatever damage, collisions and area effects can act on. A part passes them on to the effector it belongs to.</summary>
public class Effector : GameAgent
{
    private const float LEAST_INNER_RADIUS = 0.1f;

    public Effector? parentEffector;

    /// <summary>
    /// Walks up recursively, so the chain of parents must not contain a loop.
    /// </summary>
    public Effector rootEffector => parentEffector != null ? parentEffector.rootEffector : this;

    /// <summary>
    /// A part is alive as long as its parent is; a root answers false unless a subclass overrides
    /// this.
    /// </summary>
    public virtual bool isAlive => parentEffector != null && parentEffector.isAlive;

    public virtual bool isUnderground => false;

    public virtual bool isDamageImmune
    {
        get => false;
        set { }
    }

    public virtual Vector3 centerOfMassApprox => Object.Position;

    public virtual bool canTriggerAreas(GameAgent? listener) => true;

    /// <summary>True when the effect was taken. Here that is an explosion's damage, which falls off with distance.</summary>
    public virtual bool OnAreaEffectEnter(Constants.AreaEffectDef def, Vector3 position, byte multiplier)
    {
        if (def.type != AreaEffectType.Explosion || !CanBeAffectedByExplosion(def))
            return false;

        // Widened to long, so that a multiplier of up to 255 cannot overflow an int product.
        float damage = (long)def.damage * multiplier;
        float inner = Math.Max(def.innerRadius, LEAST_INNER_RADIUS);
        if (def.distanceAttenuation > 0 && def.effectRadius > inner)
        {
            // Damage is full up to inner, then falls linearly to damage * distanceAttenuation at
            // effectRadius. With damage 100, inner 2, radius 10 and attenuation 0.25, a distance
            // of 6 gives outwards 0.5 and damage 62.5, floored to 62.
            float outwards = Maths.InverseLerp(inner, def.effectRadius, Vector3.Distance(position, centerOfMassApprox));
            damage = Maths.Lerp(damage, damage * def.distanceAttenuation, outwards);
        }
        OnTakeDamage(def.damageType, Maths.FloorToInt(damage), new Vector4(position, def.effectRadius));
        return true;
    }

    public virtual bool OnAreaEffectExit(Constants.AreaEffectDef def) => false;

    public virtual void OnCollisionEffect(Contact c) => parentEffector.Live()?.OnCollisionEffect(c);

    /// <summary>
    /// At a root without an override the damage ends here, with no effect.
    /// </summary>
    public virtual void OnTakeDamage(DamageType type, int damage, Vector4 effect) =>
        parentEffector.Live()?.OnTakeDamage(type, damage, effect);

    /// <summary>
    /// An underground effector takes only UndergroundExplosion, and one above ground only
    /// Explosion.
    /// </summary>
    public bool CanBeAffectedByExplosion(Constants.AreaEffectDef def) =>
        !isDamageImmune && def.damageType == (isUnderground ? DamageType.UndergroundExplosion : DamageType.Explosion);

    /// <summary>The script authority decides that an effect applies; the effector's owner applies it.</summary>
    public bool InvokeAreaEffectEnterOnOwner(AreaEffect e)
    {
        if (!MayDecide(nameof(InvokeAreaEffectEnterOnOwner)) || e.def == null)
            return false;
        if (roomView == null)
            OnAreaEffectEnter(e.def, e.Object.Position, e.multiplier);
        else
            roomView.Call(nameof(rpcOnAreaEffectEnter), RoomTargets.All, e.hash, e.Object.Position, e.multiplier);
        // True means that the effect was dispatched, not that the effector took it.
        return true;
    }

    public bool InvokeAreaEffectExitOnOwner(AreaEffect e)
    {
        if (!MayDecide(nameof(InvokeAreaEffectExitOnOwner)) || e.def == null)
            return false;
        if (roomView == null)
            OnAreaEffectExit(e.def);
        else
            roomView.Call(nameof(rpcOnAreaEffectExit), RoomTargets.All, e.hash);
        return true;
    }

    [RemoteCall]
    public void rpcOnAreaEffectEnter(int hash, Vector3 position, byte multiplier)
    {
        // A hash for which this peer finds no definition is ignored.
        if (roomView.IsMine && AreaEffect.FindDef(hash) is { } def)
            OnAreaEffectEnter(def, position, multiplier);
    }

    [RemoteCall]
    public void rpcOnAreaEffectExit(int hash)
    {
        if (roomView.IsMine && AreaEffect.FindDef(hash) is { } def)
            OnAreaEffectExit(def);
    }

    /// <summary>A negative amount counts as the largest.</summary>
    protected static int CapDamage(int damage) => (int)Math.Min((uint)damage, Health16.max);

    private bool MayDecide(string operation)
    {
        if (parentEffector != null)
            Debug.LogError($"{operation}: send attempted to non-root effector");
        else if (gameController != null && !gameController.isScriptAuthority)
            Debug.LogError($"{operation}: send attempted from non-authoritative client");
        // Without a game controller this is false too, and for a root nothing is logged then.
        return parentEffector == null && onScriptAuthority;
    }
}
