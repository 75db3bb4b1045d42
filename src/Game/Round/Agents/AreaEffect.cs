namespace Heist;

/// <summary>The row of the area-effect table that a spawned object carries. It must come before its trigger on the object.</summary>
public sealed class AreaEffect : GameAgent
{
    private static readonly List<AreaEffect> all = [];

    public Scriptable? scripted;

    private readonly List<Effector> touched = [];

    public Constants.AreaEffectDef? def { get; private set; }

    public int hash { get; private set; }

    public byte multiplier { get; private set; }

    /// <summary>It has a sphere of its own, into which one can walk again and again.</summary>
    private bool isPlace => Object.Get<AreaTrigger>() is { areaEffect: not null, collider: not null };

    /// <summary>Hashes come from other peers too: an unknown one is logged.</summary>
    public static Constants.AreaEffectDef? FindDef(int hash)
    {
        if (!Constants.areaEffects.TryGetValue(hash, out Constants.AreaEffectDef? row))
            Debug.LogError($"Bad area effect hash: [{hash}]");
        return row;
    }

    /// <summary>
    /// True if there is such an effect that may touch the victim; a charge or a burst does so once. Of what nobody has laid or fired, a
    /// master client could tell without end, and hold a thief for a whole round.
    /// </summary>
    public static bool TryTouch(Effector victim, int hash, Vector3 place)
    {
        AreaEffect? nearest = all.Where(effect => effect.hash == hash && !effect.touched.Contains(victim))
            .MinBy(effect => Vector3.DistanceSquared(effect.Object.Position, place));
        if (nearest == null)
            return false;
        if (!nearest.isPlace)
            nearest.touched.Add(victim);
        return true;
    }

    protected override void OnEnable()
    {
        SpawnBlock block = ReadAgentParam(kAreaEffectHash, kMultiplier);
        hash = block.AreaEffectHash;
        multiplier = (byte)block.Multiplier;
        all.Add(this);
        def = FindDef(hash);
        if (def == null || scripted == null)
            return;
        scripted.SetVariable("areaEffectRadius", ScriptValue.Of(def.effectRadius));
        scripted.SetVariable("areaEffectDuration", ScriptValue.Of(def.duration));
    }

    protected override void OnDisable()
    {
        all.Remove(this);
        touched.Clear();
    }
}
