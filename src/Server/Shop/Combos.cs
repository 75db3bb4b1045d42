using Heist;
using static Heist.Constants;

namespace Server;

/// <summary>The mixed bundles. They are sold only while they are on offer; the beginning of the id says where.</summary>
internal static class Combos
{
    public static ProductBundle[] For(Record player, string prefix) =>
        [
            .. FindBundles(BundleType.ComboPack)
                .Where(bundle =>
                    bundle.available && bundle.productID.StartsWith(prefix, StringComparison.Ordinal) && Suits(player, bundle)
                ),
        ];

    /// <summary>Not when it holds something that the player may not use yet, or has enough of.</summary>
    public static bool Suits(Record player, ProductBundle bundle) =>
        bundle.contents.All(part => part.Key.minRank <= player.Level && Wares.Wanted(player, part.Key) >= part.Value.quantity);
}
