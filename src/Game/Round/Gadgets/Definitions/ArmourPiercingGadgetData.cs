namespace Heist;

/// <summary>A round that does more harm to covers, disguises and whatever else can be shot to pieces.</summary>
public sealed class ArmourPiercingGadgetData(GadgetColumns map) : AmmoGadgetData(map)
{
    public float armourPierceMultiplier;

    public override void Update(GadgetColumns map)
    {
        base.Update(map);
        GadgetDataFactory.Set(map, "custom 3", out armourPierceMultiplier, 1);
    }

    public override string FormatDescription(string text)
    {
        text = base.FormatDescription(text);
        PutFactor(ref text, "dumdum:mul", armourPierceMultiplier);
        return text;
    }
}
