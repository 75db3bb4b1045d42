/*
 * Reads the speed and the stamina drain from two custom cells, with 1 and 3 as defaults, and puts
 * them into the description.
 */
namespace Heist;

/// <summary>Lets a thief travel underground.</summary>
public sealed class GroundhogGadgetData(GadgetColumns map) : GadgetData(map)
{
    public float speed;
    public float staminaDrain;

    public override void Update(GadgetColumns map)
    {
        base.Update(map);
        GadgetDataFactory.Set(map, "custom 1", out speed, 1);
        GadgetDataFactory.Set(map, "custom 2", out staminaDrain, 3);
    }

    /// <summary>
    /// The factor is shown as a percentage: 1.5 becomes 150.
    /// </summary>
    public override string ProcessDescription() => Texts.Fill(NFI, base.ProcessDescription(), speed * 100);

    public override string FormatDescription(string text)
    {
        text = base.FormatDescription(text);
        // The drain is tried only when PutFactor returns false for the speed.
        if (!PutFactor(ref text, "groundhog:speed", speed))
            PutFactor(ref text, "groundhog:drain", staminaDrain);
        return text;
    }
}
