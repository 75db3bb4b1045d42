using Heist;
using static Heist.Constants;

namespace Server;

/// <summary>What of the catalogue may come to a player by chance, and what it is worth.</summary>
internal static class Wares
{
    /// <summary>Those that he may use come first: the others only when the filter leaves none of them.</summary>
    public static Commodity[] For(Record player, ProductType type, ProductFilter filter = ProductFilter.All)
    {
        int level = player.Level;
        return All(type, filter).Preferring(product => product.minRank <= level);
    }

    public static IEnumerable<Commodity> All(ProductType type, ProductFilter filter) =>
        Commodities.Values.Where(product => product.available && IsOf(product, type) && Passes(product, filter));

    /// <summary>The tokens that he lacks to bring a gadget to its last level.</summary>
    public static int TokensWanted(Record player, GadgetData gadget)
    {
        int all = GetGadgetSeries(gadget)?.levels.Values.Sum(level => level.tokens) ?? 0;
        return player.FindItem(gadget.productID) is { } item ? Math.Max(0, all - item.TokensSpent - item.Amount) : all;
    }

    /// <summary>In cash: what a token that he has no use for is changed into.</summary>
    public static int TokenWorth(GadgetData gadget) =>
        gadget.rarity switch
        {
            Rarity.Epic => 120,
            Rarity.Rare => 50,
            _ => 20,
        };

    private static bool IsOf(Commodity product, ProductType type) =>
        type switch
        {
            ProductType.AnyGadget => product is GadgetData,
            ProductType.AnyMod => product is ModBase,
            _ => product.productType == type,
        };

    /// <summary>What is finer than gold is left to seasons and offers.</summary>
    private static bool Passes(Commodity product, ProductFilter filter) =>
        filter switch
        {
            ProductFilter.Bronze => product.quality == CommodityQuality.Bronze,
            ProductFilter.Silver => product.quality == CommodityQuality.Silver,
            ProductFilter.Gold => product.quality == CommodityQuality.Gold,
            ProductFilter.Common => product.rarity == Rarity.Common,
            ProductFilter.Rare => product.rarity == Rarity.Rare,
            ProductFilter.Epic => product.rarity == Rarity.Epic,
            _ => product.quality <= CommodityQuality.Gold,
        };
}
