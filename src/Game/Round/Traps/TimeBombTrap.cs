namespace Heist;

/// <summary>Says which bomb a sniper's trap sticks onto the thief who fires it.</summary>
public sealed class TimeBombTrap : GameAgent
{
    public Constants.BombDef? def { get; private set; }

    public int bombHash { get; private set; }

    public int areaEffectHash { get; private set; }

    protected override void OnEnable()
    {
        SpawnBlock block = ReadAgentParam(kBombHash, kAreaEffectHash);
        bombHash = block.BombHash;
        areaEffectHash = block.AreaEffectHash;
        def = Constants.bombs.GetValueOrDefault(bombHash);
        if (def == null)
            Debug.LogError($"OnEnable: bad bomb hash: [{bombHash}]");
    }
}
