/*
 * Reads how many crates are launched, the level range of their contents and how they fall, and
 * writes these into the description. The range is stored as read, and its getters fill in what the
 * cell left out.
 */
namespace Heist;

/// <summary>Drops crates that each carry a pick-up or a trap.</summary>
public sealed class ParachuteGadgetData(GadgetColumns map) : GadgetData(map)
{
    /// <summary>
    /// Marks a level that the cell did not give. The getters test for any negative value: the
    /// lowest level then falls back to this gadget's own, and the highest to the lowest.
    /// </summary>
    private const int OWN_LEVEL = -1;

    public int numLaunched;
    public bool betweenCovers;
    public float fallSpeedMul;

    public int atLevelMin
    {
        get => field < 0 ? level : field;
        private set;
    }
    public int atLevelMax
    {
        get => field < 0 ? atLevelMin : field;
        private set;
    }

    public override void Update(GadgetColumns map)
    {
        base.Update(map);
        ReadDrop(map.GetValueOrDefault("custom 1") ?? "");
        GadgetDataFactory.Set(map, "custom 2", out betweenCovers, false);
        GadgetDataFactory.SetRange(map, "custom 3", out fallSpeedMul, 1, min: 0.1f, max: 10);
    }

    public override string ProcessDescription() => Texts.Fill(NFI, base.ProcessDescription(), numLaunched);

    public override string FormatDescription(string text)
    {
        text = base.FormatDescription(text);
        Put(ref text, "chute:num", numLaunched);
        PutFactor(ref text, "chute:speed", fallSpeedMul);
        return text.Replace("[chute:droplvl]", atLevelMin < atLevelMax ? $"{atLevelMin}-{atLevelMax}" : $"{atLevelMin}");
    }

    /// <summary>Reads "count", "count@level" or "count@lowest-highest".</summary>
    private void ReadDrop(string text)
    {
        string[] parts = text.Split('@');
        string[] levels = (parts.ElementAtOrDefault(1) ?? "").Split('-');
        // "3@2-5" gives 3 crates of levels 2 to 5, and "3@2" gives level 2 alone. A count that
        // does not parse becomes 2.
        numLaunched = Cells.TryInt(parts[0], out int count) ? count : 2;
        atLevelMin = Cells.TryInt(levels[0], out int lowest) ? lowest : OWN_LEVEL;
        atLevelMax = Cells.TryInt(levels.ElementAtOrDefault(1), out int highest) ? highest : OWN_LEVEL;
    }
}
