/*
 * Holds the prizes and their weights as parallel lists, from which GadgetSlot draws.
 */
namespace Heist;

/// <summary>Turns into one of several other gadgets each time it is used.</summary>
public sealed class SurpriseGadgetData : GadgetData
{
    public readonly List<string> prizes;
    public readonly List<int> probabilities;

    public SurpriseGadgetData(GadgetColumns map)
        : base(map)
    {
        prizes = [.. ReadList(map, "custom 1")];
        probabilities = [.. ReadList(map, "custom 2").Select(Cells.ToInt)];
        // A mismatch is only logged; GadgetSlot then draws within the shorter list.
        if (prizes.Count != probabilities.Count)
            Debug.LogError("ERROR PARSING SURPRISE GADGETS!");
    }

    private static string[] ReadList(GadgetColumns map, string column)
    {
        GadgetDataFactory.Set(map, column, out string? text, null);
        // Only a missing column gives null and throws here; an empty cell gives one empty entry.
        return text?.Split(',') ?? throw new InvalidDataException("a surprise needs its prizes and their weights");
    }
}
