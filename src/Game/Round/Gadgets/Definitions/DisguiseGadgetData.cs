/*
 * Reads a disguise's flags and two multipliers from the custom columns, with 1 as the neutral
 * fallback for both factors. Only the money drip has a placeholder here; the adrenaline gain is
 * not put into the text.
 */
namespace Heist;

/// <summary>Something to hide in.</summary>
public sealed class DisguiseGadgetData(GadgetColumns map) : GadgetData(map)
{
    public DisguiseFlags flags;
    public float disguiseMoneyDripMultiplier;
    public float adrenalineGainMultiplier;

    public override void Update(GadgetColumns map)
    {
        base.Update(map);
        GadgetDataFactory.SetEnum(map, "custom 1", out flags, default);
        GadgetDataFactory.Set(map, "custom 2", out disguiseMoneyDripMultiplier, 1);
        GadgetDataFactory.Set(map, "custom 3", out adrenalineGainMultiplier, 1);
    }

    public override string FormatDescription(string text)
    {
        text = base.FormatDescription(text);
        PutFactor(ref text, "disguise:drip", disguiseMoneyDripMultiplier);
        return text;
    }
}
