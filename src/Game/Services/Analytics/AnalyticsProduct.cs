/*
 * Collects one side of a trade for an analytics event, in three separate lists. The Add methods
 * append and return the same object, so calls can be chained, and the order of calls is the order
 * in the lists.
 */
namespace Heist;

/// <summary>Goods and currencies that an event reports as spent, received or rewarded. Nothing is merged.</summary>
public sealed class AnalyticsProduct
{
    public readonly List<KeyValuePair<string, int>> virtualCurrencies = [];

    /// <summary>In the minor unit of each currency.</summary>
    public readonly List<KeyValuePair<string, int>> realCurrencies = [];
    public readonly List<AnalyticsItem> items = [];

    public AnalyticsProduct AddVirtualCurrency(string name, int amount)
    {
        virtualCurrencies.Add(new(name, amount));
        return this;
    }

    public AnalyticsProduct AddRealCurrency(string name, int amount)
    {
        realCurrencies.Add(new(name, amount));
        return this;
    }

    public AnalyticsProduct AddItem(string productID, string productType, int amount)
    {
        items.Add(new AnalyticsItem(productID, productType, amount));
        return this;
    }

    /// <summary>
    /// Drops amounts of 0 or less, whereas AddVirtualCurrency records them. DescribeCost needs
    /// both: gold of 0 is left out, but cash of 0 can be told.
    /// </summary>
    internal AnalyticsProduct AddGain(string name, int amount) => amount > 0 ? AddVirtualCurrency(name, amount) : this;

    internal AnalyticsProduct AddItem(Constants.Commodity commodity, int amount) =>
        AddItem(commodity.productID, commodity.productType.ToString(), amount);

    internal AnalyticsProduct AddItems(IEnumerable<KeyValuePair<Constants.Commodity, int>>? amounts)
    {
        // Null counts as an empty list, so a caller without contents needs no check.
        foreach ((Constants.Commodity commodity, int amount) in amounts ?? [])
            AddItem(commodity, amount);
        return this;
    }

    public readonly record struct AnalyticsItem(string id, string type, int amount);
}
