namespace Heist;

public static partial class Constants
{
    /// <summary>Refills a role's dictionary with the level-0 gadget of every series and gives them as a new list.</summary>
    private static List<GadgetData> CollectBasicGadgets(Dictionary<string, GadgetSeries> series, Dictionary<string, GadgetData> gadgets)
    {
        gadgets.Clear();
        foreach ((string id, GadgetSeries levels) in series)
        {
            if (levels.TryGetGadget(0, out GadgetData? basic))
                gadgets.Add(id, basic);
            else
                Debug.LogErrorf("{0} could not find basic gadget", id);
        }

        return [.. gadgets.Values];
    }

    private static T BotRow<T>(List<T> bots, int index)
        where T : BotDef
    {
        if (index < bots.Count)
            return bots[index];
        Debug.LogErrorf("The table of {0} has no row {1}", typeof(T).Name, index);
        return bots[^1];
    }
}
