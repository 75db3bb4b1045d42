/*
 * Groups the rows of a gadget table by product id into series, and each series by level.
 * LoadGadgets builds them all in one pass; GetLevelData later finds the level that matches an
 * amount of spent tokens.
 */
using System.Diagnostics.CodeAnalysis;

namespace Heist;

/// <summary>All levels of one gadget, in the order of the table.</summary>
public sealed class GadgetSeries(string productID)
{
    /// <summary>
    /// Indexed by level number, not by position; enumeration follows the order of insertion, on
    /// which GetLevelData relies.
    /// </summary>
    public readonly OrderedDictionary<int, GadgetData> levels = [];

    public string ProductID => productID;
    public int NumLevels => levels.Count;

    public static Dictionary<string, GadgetSeries> LoadGadgets(string tableName)
    {
        Dictionary<string, GadgetSeries> all = [];
        Constants.ReadTable(tableName, csv =>
        {
            GadgetData gadget = GadgetDataFactory.Create(csv, out GadgetColumns columns);
            TableCursor.Column = "pid";
            GadgetSeries series = all.GetOrAdd(
                gadget.productID ?? throw new InvalidDataException("the id is empty"),
                id => new GadgetSeries(id)
            );
            // A second row for the same id and level updates the first definition, and its own
            // object is dropped. Readonly fields, such as a surprise's prizes, keep the first
            // row's values.
            if (series.TryGetGadget(gadget.level, out GadgetData? earlier))
                earlier.Update(columns);
            else
                series.Add(gadget.level, gadget);
        });
        return all;
    }

    public bool TryGetGadget(int level, [NotNullWhen(true)] out GadgetData? gadget) => levels.TryGetValue(level, out gadget);

    public void Add(int level, GadgetData gadget) => levels.Add(level, gadget);

    /// <summary>The level that so many spent tokens have paid for; none when they are more than all levels cost.</summary>
    public GadgetData? GetLevelData(int tokensConsumed)
    {
        int sum = 0;
        GadgetData? before = null;
        foreach (GadgetData gadget in levels.Values)
        {
            // Costs add up from level to level. With costs 0, 3 and 5 the sums are 0, 3 and 8: 3
            // tokens give the second level, 5 still give the second, and 9 give null.
            sum += gadget.tokens;
            if (sum >= tokensConsumed)
                return sum == tokensConsumed ? gadget : before ?? gadget;
            before = gadget;
        }

        return null;
    }
}
