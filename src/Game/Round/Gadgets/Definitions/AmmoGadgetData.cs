/*
 * Reads the recoil of a sniper's ammunition from "custom 2" and puts it into the description once
 * the base class has filled in its own placeholders.
 */
namespace Heist;

/// <summary>A special round.</summary>
public class AmmoGadgetData(GadgetColumns map) : SniperGadgetData(map)
{
    public float recoil;

    public override void Update(GadgetColumns map)
    {
        base.Update(map);
        GadgetDataFactory.Set(map, "custom 2", out recoil, 0);
    }

    public override string FormatDescription(string text)
    {
        text = base.FormatDescription(text);
        PutFactor(ref text, "ammo:recoil", recoil);
        return text;
    }
}
