namespace Heist;

/// <summary>A sniper's gadget, which may fit a mod to the rifle while it is active.</summary>
public class SniperGadgetData(GadgetColumns map) : GadgetData(map)
{
    public readonly string? modName = map.GetValueOrDefault("custom 1");

    public RifleMod? mod => field ??= string.IsNullOrEmpty(modName) ? null : Constants.FindRifleMod(modName);

    public override string FormatDescription(string text)
    {
        text = base.FormatDescription(text);
        if (mod is null)
            return text;
        PutFactor(ref text, "riflemod:bonusaccuracy", mod.bonusAccuracy);
        PutFactor(ref text, "riflemod:damagemul", mod.damageMultiplier);
        PutFactor(ref text, "riflemod:fireratemul", mod.fireRateMultiplier);
        return text;
    }
}
