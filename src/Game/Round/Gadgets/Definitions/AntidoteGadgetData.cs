namespace Heist;

/// <summary>Heals by the second and cures what the sniper's rounds have caused.</summary>
public sealed class AntidoteGadgetData(GadgetColumns map) : GadgetData(map)
{
    /// <summary>The share of the full health given back each second.</summary>
    public float modifier;

    public bool curesDisease;
    public bool curesBigHead;

    public override void Update(GadgetColumns map)
    {
        base.Update(map);
        GadgetDataFactory.Set(map, "custom 1", out modifier, 1);
        GadgetDataFactory.Set(map, "custom 2", out curesDisease, false);
        GadgetDataFactory.Set(map, "custom 3", out curesBigHead, false);
    }

    public override string FormatDescription(string text) => PutModifier(base.FormatDescription(text), modifier);
}
