/*
 * Reads the pulse's radius and effect duration from the custom columns, each with a fallback of 1.
 * The description shows the radius through its own placeholder; effectDuration has none here.
 */
namespace Heist;

/// <summary>A pulse that puts out the traps around a thief.</summary>
public sealed class EMPGadgetData(GadgetColumns map) : GadgetData(map)
{
    public float radius;
    public float effectDuration;

    public override void Update(GadgetColumns map)
    {
        base.Update(map);
        GadgetDataFactory.Set(map, "custom 1", out radius, 1);
        GadgetDataFactory.Set(map, "custom 2", out effectDuration, 1);
    }

    public override string FormatDescription(string text)
    {
        text = base.FormatDescription(text);
        Put(ref text, "emp:radius", radius);
        return text;
    }
}
