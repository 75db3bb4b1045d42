namespace Heist;

/// <summary>The row of the area-effect table that a spawned object carries. It must come before its trigger on the object.</summary>
public sealed class AreaEffect : GameAgent
{
    public Scriptable? scripted;

    public Constants.AreaEffectDef? def { get; private set; }

    public int hash { get; private set; }

    public byte multiplier { get; private set; }

    /// <summary>Hashes come from other peers too: an unknown one is logged.</summary>
    public static Constants.AreaEffectDef? FindDef(int hash)
    {
        if (!Constants.areaEffects.TryGetValue(hash, out Constants.AreaEffectDef? row))
            Debug.LogError($"Bad area effect hash: [{hash}]");
        return row;
    }

    protected override void OnEnable()
    {
        SpawnBlock block = ReadAgentParam(kAreaEffectHash, kMultiplier);
        hash = block.AreaEffectHash;
        multiplier = (byte)block.Multiplier;
        def = FindDef(hash);
        if (def == null || scripted == null)
            return;
        scripted.SetVariable("areaEffectRadius", ScriptValue.Of(def.effectRadius));
        scripted.SetVariable("areaEffectDuration", ScriptValue.Of(def.duration));
    }
}
