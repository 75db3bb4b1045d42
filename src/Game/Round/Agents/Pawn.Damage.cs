/*
 * Settles damage and healing for a pawn across the peers. OnTakeDamage sends either a finished
 * result or a proposal through SendDamage, and rpcOnTakeDamage receives both. For a proposal the
 * owner checks the pawn's past position in WasAt and answers through ResolveDamage, which brings
 * rpcOnTakeDamage round again with a cookie of zero. Meanwhile the other peers only report a
 * predicted change and leave health as it is.
 */
namespace Heist;

// The attacker proposes a hit with a negative cookie; the owner confirms it or makes it a miss, and only its answer changes health.
public partial class Pawn
{
    private const byte NO_DEATH_ANIM = 255;
    private const short PROPOSED = -1;
    private const short RESOLVED = 0;

    public override void OnTakeDamage(DamageType type, int damage, Vector4 effect)
    {
        // Where this peer has the pawn, and when; the owner's WasAt compares this with its own
        // history.
        var whence = new Vector4(replicated.Position, gameController.gameTimer);
        // Rolled once and sent along, so that the peers get the same animation number.
        int deathAnim = Dice.Range(0, deathAnimCount);
        damage = CapDamage(damage);
        // Without hit prediction, and for damage over time, the result is final when sent and no
        // position is checked.
        bool direct = !useHitPrediction || type is DamageType.PoisonDOT or DamageType.DiseaseDOT or DamageType.DOT;
        // In a proposal this value decides nothing: the receiver reads newHealth only when the
        // cookie is zero or more.
        int newHealth = direct ? HealthAfter(damage) : health;
        if (inGame)
            SendDamage(whence, type, Health16.Encode(damage), effect, Health16.Encode(newHealth), deathAnim, direct ? RESOLVED : PROPOSED);
    }

    /// <param name="type">What did the damage.</param>
    /// <param name="damage">As proposed.</param>
    /// <param name="effect">The source's effect vector.</param>
    /// <param name="lapse">Seconds since the attacker saw the hit.</param>
    public virtual int AdjustDamage(DamageType type, int damage, Vector4 effect, float lapse) => damage;

    public virtual void OnHealthChange(DamageType type, int damage, Vector4 effect, int newHealth, int anim, int cookie)
    {
        // Scripts hear of settled changes only, and from the owner alone, so a prediction raises
        // no event.
        if (isLocal && cookie >= 0)
            scripted.Live()?.ScriptEventIntOnOwner("OnHealthChange", newHealth);
    }

    /// <summary>Sends the owner's answer. Damage and health are <see cref="Health16"/> codes here.</summary>
    public virtual int ResolveDamage(Vector4 whence, DamageType type, int damage, Vector4 effect, int newHealth, int anim, int cookie)
    {
        SendDamage(whence, type, damage, effect, newHealth, anim, cookie);
        return cookie;
    }

    public void OnHeal(int amount, int healEffectType)
    {
        if (inGame)
            roomView.Call(nameof(rpcOnHeal), RoomTargets.All, Health16.Encode(amount), healEffectType);
    }

    [RemoteCall]
    public void rpcOnHeal(short amount, int healEffectType)
    {
        if (!inGame)
            return;
        // Added as long, so that the sum cannot overflow an int before it is capped.
        health = (int)Math.Min((long)health + Health16.Decode(amount), Health16.max);
        if (healEffectType != (int)EffectType.NoEffect)
            ShowFx(healEffectType);
    }

    [RemoteCall]
    public void rpcOnTakeDamage(
        Vector4 whence,
        DamageType type,
        short damage,
        Vector4 effect,
        short newHealth,
        byte deathAnim,
        short cookie
    )
    {
        // A pawn already at zero ignores later hits, proposals and answers alike.
        if (!inGame || health <= 0)
            return;

        int amount = Health16.Decode(damage);
        if (cookie >= 0)
        {
            int left = Health16.Decode(newHealth);
            // A BagShot leaves health alone, yet it is still reported below.
            if (type != DamageType.BagShot)
                health = left;
            // CapAtRifle limits only the reported amount of a bullet; health has already been set
            // from newHealth.
            OnHealthChange(type, type == DamageType.Bullet ? CapAtRifle(amount) : amount, effect, left, deathAnim, cookie);
            return;
        }

        // The last argument is the age of the hit: seen at 100.0 and received at 100.2, it is 0.2
        // seconds.
        int adjusted = AdjustDamage(type, amount, effect, gameController.gameTimer - whence.W);
        if (!isLocal)
            OnHealthChange(type, amount, effect, HealthAfter(adjusted), deathAnim, cookie);
        else if (WasAt(whence))
            ResolveDamage(whence, type, Health16.Encode(adjusted), effect, Health16.Encode(HealthAfter(adjusted)), deathAnim, RESOLVED);
        else
            ResolveDamage(whence, type, 0, effect, Health16.Encode(health), NO_DEATH_ANIM, RESOLVED);
    }

    /// <summary>
    /// Without a living sniper the amount passes unchanged. With ArmourScale 0.5, rifleDamage 100
    /// and damageScale 1.5 the cap is 75, so 90 is reported as 75 and 60 stays 60.
    /// </summary>
    private static int CapAtRifle(int damage) =>
        gameController.sniper.Live()?.gamePlayer is { } sniper
            ? Math.Min(damage, Maths.RoundToInt(sniper.persona.ArmourScale * (sniper.persona.rifleDamage * sniper.persona.damageScale)))
            : damage;

    /// <summary>
    /// Health above Health16.max comes back unchanged, whatever the damage. Otherwise the result
    /// stops at zero: 30 less 50 gives 0.
    /// </summary>
    private int HealthAfter(int damage) => health > Health16.max ? health : Math.Max(0, health - damage);

    private bool WasAt(Vector4 whence)
    {
        Vector3 then = positionHistory.Interpolate(whence.W);
        // A past position of exactly zero is not measured but given distance 0.
        lastCalculatedHitDistance = then == Vector3.Zero ? 0 : Vector3.Distance(whence.AsVector3(), then);
        return lastCalculatedHitDistance <= hitPredictionFuzz;
    }

    private void SendDamage(Vector4 whence, DamageType type, int damageCode, Vector4 effect, int healthCode, int anim, int cookie) =>
        roomView.Call(
            nameof(rpcOnTakeDamage),
            RoomTargets.All,
            whence,
            type,
            (short)damageCode,
            effect,
            (short)healthCode,
            (byte)anim,
            (short)cookie
        );
}
