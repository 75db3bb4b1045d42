using Heist;
using static Heist.Constants;

namespace Server;

/// <summary>The mixed bundles. They are sold only while they are on offer; the beginning of the id says where.</summary>
internal static class Combos
{
    /// <summary>Leaves out those with something that the player may not use yet, or has enough of.</summary>
    public static ProductBundle[] For(Record player, string prefix) =>
        [
            .. FindBundles(BundleType.ComboPack)
                .Where(bundle => bundle.available && bundle.productID.StartsWith(prefix, StringComparison.Ordinal))
                .Where(bundle =>
                    bundle.contents.All(part => part.Key.minRank <= player.Level && Wants(player, part.Key, part.Value.quantity))
                ),
        ];

    private static bool Wants(Record player, Commodity product, int quantity) =>
        product.productType switch
        {
            ProductType.Mask or ProductType.Bag or ProductType.Rifle or ProductType.Avatar => !player.Owns(product.productID),
            _ => product is not GadgetData gadget || Wares.TokensWanted(player, gadget) >= quantity,
        };
}
