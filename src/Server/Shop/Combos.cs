using static Heist.Constants;

namespace Server;

/// <summary>The mixed bundles. They are sold only while they are on offer; the beginning of the id says where.</summary>
internal static class Combos
{
    /// <summary>Leaves out those with something that the player may not use yet, or has and needs only once.</summary>
    public static ProductBundle[] For(Record player, string prefix) =>
        [
            .. FindBundles(BundleType.ComboPack)
                .Where(bundle => bundle.available && bundle.productID.StartsWith(prefix, StringComparison.Ordinal))
                .Where(bundle => bundle.contents.Keys.All(product => product.minRank <= player.Level && !HasEnough(player, product))),
        ];

    private static bool HasEnough(Record player, Commodity product) =>
        product.productType is ProductType.Mask or ProductType.Bag or ProductType.Rifle or ProductType.Avatar
        && player.Owns(product.productID);
}
