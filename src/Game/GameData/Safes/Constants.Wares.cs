namespace Heist;

public static partial class Constants
{
    /// <summary>What of the catalogue may come to a player by chance.</summary>
    public static IEnumerable<Commodity> GetWares(ProductType type, ProductFilter filter) =>
        Commodities.Values.Where(product => product.available && IsOf(product, type) && Passes(product, filter));

    /// <summary>The tokens that are lacking to bring a gadget to its last level.</summary>
    public static int GetTokensWanted(GadgetData gadget, int spent, int held) =>
        Math.Max(0, (GetGadgetSeries(gadget)?.levels.Values.Sum(level => level.tokens) ?? 0) - spent - held);

    /// <summary>In cash: what a token that nobody has a use for is changed into.</summary>
    public static int GetTokenWorth(GadgetData gadget) =>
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
