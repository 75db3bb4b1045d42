namespace Heist;

/// <summary>A message that may carry something to claim, sorted by what the catalogue knows it as.</summary>
public class RewardedMessage : Message
{
    public RewardedMessage(DataSection ds)
        : base(ds)
    {
        if (!ds.IsEmpty("items"))
            ds.Get("items", RawItemList);
        foreach ((string id, int count) in RawItemList)
        {
            if (Constants.Currencies.FindGoldSKU(id) is { } pack)
            {
                Add(IAPs, pack, count);
                Debug.Info($"<color=magenta>Added {pack.productID}</color>");
            }
            else if (Constants.FetchCommodity(id) is { } commodity)
            {
                Add(Commodities, commodity, count);
            }
            else if (Constants.FetchBundle(id) is { } bundle)
            {
                Add(Bundles, bundle, count);
            }
            else
            {
                Add(Currencies, id, count);
            }
        }
    }

    public Dictionary<Constants.Commodity, int> Commodities { get; } = [];
    public Dictionary<Constants.ProductBundle, int> Bundles { get; } = [];
    public Dictionary<Constants.CurrencySKU, int> IAPs { get; } = [];
    public Dictionary<string, int> Currencies { get; } = [];

    /// <summary>All of it by product id, as it came.</summary>
    public Dictionary<string, int> RawItemList { get; } = [];

    /// <summary>The key of the text, when it is localised.</summary>
    public string? TextKey { get; protected set; }

    private static void Add<T>(Dictionary<T, int> counts, T thing, int count)
        where T : notnull => counts[thing] = counts.GetValueOrDefault(thing) + count;
}
