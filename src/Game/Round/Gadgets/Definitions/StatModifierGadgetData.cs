/*
 * Reads the modifier, the group switch and the extra value from the custom cells, with 1, false
 * and 0 for cells that are empty or bad; only the modifier is added to the description.
 */
namespace Heist;

/// <summary>Changes one of the thief's numbers; the tag says which.</summary>
public sealed class StatModifierGadgetData(GadgetColumns map) : GadgetData(map)
{
    public float modifier;
    public bool group;
    public float extra;

    public override void Update(GadgetColumns map)
    {
        base.Update(map);
        GadgetDataFactory.Set(map, "custom 1", out modifier, 1);
        GadgetDataFactory.Set(map, "custom 2", out group, false);
        GadgetDataFactory.Set(map, "custom 3", out extra, 0);
    }

    public override string FormatDescription(string text) => PutModifier(base.FormatDescription(text), modifier);
}
