using Heist;
using static Heist.Constants;

namespace Server;

/// <summary>What of the catalogue suits a player, when chance decides.</summary>
internal static class Wares
{
    /// <summary>Those that he may use come first: the others only when the filter leaves none of them.</summary>
    public static Commodity[] For(Record player, ProductType type, ProductFilter filter = ProductFilter.All)
    {
        int level = player.Level;
        return GetWares(type, filter).Preferring(product => product.minRank <= level);
    }

    /// <summary>How many of it he has a use for. A second mod can be fitted, but a second mask is only good for selling.</summary>
    public static int Wanted(Record player, Commodity product) =>
        product switch
        {
            GadgetData gadget => TokensWanted(player, gadget),
            SafeProduct safe when !safe.HoldsMoreThanMoney(gadget => TokensWanted(player, gadget)) => 0,
            ThiefMask or ThiefAvatar or UpgradableBag or UpgradableRifle => player.Owns(product.productID) ? 0 : 1,
            _ => int.MaxValue,
        };

    /// <summary>The tokens that he lacks to bring a gadget to its last level.</summary>
    public static int TokensWanted(Record player, GadgetData gadget)
    {
        OwnedItem? item = player.FindItem(gadget.productID);
        return GetTokensWanted(gadget, item?.TokensSpent ?? 0, item?.Amount ?? 0);
    }
}
