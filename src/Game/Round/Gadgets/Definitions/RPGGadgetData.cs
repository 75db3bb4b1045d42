/*
 * Reads the rocket's flight from one compact cell and its effect from two more, and puts part of
 * them into the description. Only the final speed is shown there, not the start speed.
 */
namespace Heist;

/// <summary>A slow rocket at the sniper.</summary>
public sealed class RPGGadgetData(GadgetColumns map) : GadgetData(map)
{
    public float startSpeed;
    public float finalSpeed;
    public float accelerationTime;
    public float effectDuration;
    public float movementScale;

    public override void Update(GadgetColumns map)
    {
        base.Update(map);
        ReadFlight(map.GetValueOrDefault("custom 1") ?? "");
        GadgetDataFactory.Set(map, "custom 2", out effectDuration, 1);
        GadgetDataFactory.Set(map, "custom 3", out movementScale, 1);
    }

    public override string FormatDescription(string text)
    {
        text = base.FormatDescription(text);
        Put(ref text, "rpg:fxdur", effectDuration);
        Put(ref text, "rpg:speed", finalSpeed);
        return text;
    }

    /// <summary>
    /// Stands in for a part that is missing or does not parse.
    /// </summary>
    private static float NumberOrOne(string? text) => Cells.TryFloat(text, out float number) ? number : 1;

    /// <summary>Reads "speed" or "start-final", either followed by "/seconds".</summary>
    private void ReadFlight(string text)
    {
        string[] parts = text.Split('/');
        // "4-12/3" starts at 4 and ends at 12 with time 3; "8" keeps 8 throughout with time 1. A
        // minus sign is taken as the separator, so a negative speed cannot be written.
        string[] speeds = parts[0].Split('-');
        startSpeed = NumberOrOne(speeds[0]);
        finalSpeed = speeds.Length > 1 ? NumberOrOne(speeds[1]) : startSpeed;
        accelerationTime = NumberOrOne(parts.ElementAtOrDefault(1));
    }
}
