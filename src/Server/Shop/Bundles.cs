/*
 * Turns a request for a catalogue bundle into goods. Both commands look the bundle up by the id
 * that the client sent and pass it to Sell, which checks, charges, delivers and then tells the
 * adverts, in that order; a refusal is thrown before anything is charged. The Deliver methods
 * neither check nor charge: the market and the gold packs call them too, on their own terms.
 */
using Heist;
using Vq8;
using static Heist.Constants;

namespace Server;

/// <summary>Selling the catalogue's bundles.</summary>
internal static class Bundles
{
    /// <summary>Hands over what was paid for. The reply names only what was drawn from safes: the client stages all that it names.</summary>
    public static void Deliver(this Call call, ProductBundle bundle, int times = 1)
    {
        // One safe is enough to send the whole bundle through the overload below, where each
        // quantity is multiplied first: 2 of a product, taken 3 times, make 6.
        if (bundle.FindFirstCommodity<SafeProduct>() is null)
            new Grant(call.Player, call.Records.Now).Add(bundle, times);
        else
            call.Deliver(bundle.contents.Select(part => (part.Key, part.Value.quantity * times)));
    }

    public static void Deliver(this Call call, IEnumerable<(Commodity Product, int Quantity)> contents)
    {
        var goods = new Grant(call.Player, call.Records.Now);
        // Kept apart from the other goods, since a grant is reported as a whole.
        var drawn = new Grant(call.Player, call.Records.Now);
        // False sorts before true, so the plain goods are in the player's hands before the first
        // safe is added.
        foreach ((Commodity product, int quantity) in contents.OrderBy(part => part.Product is SafeProduct))
            (product is SafeProduct ? drawn : goods).Add(product, quantity);
        if (drawn.Flavour is not null)
            drawn.ReportTo(call.Result);
    }

    [Command("buy bundle")]
    private static void Buy(Call call)
    {
        Sell(call, Named(call, "bundleId"));
        call.Result["chatNotify"] = 0;
    }

    [Command("buy lootsafe")]
    private static void BuySafe(Call call)
    {
        ProductBundle bundle = Named(call, "refBundle");
        // The client names both the bundle and the safe, and the two must agree.
        if (bundle.category != BundleType.LootSafe || bundle.FindFirstCommodity<SafeProduct>()?.productID != call.Text("tokenId"))
            throw new Refusal(Errors.Param);
        Sell(call, bundle);
    }

    private static ProductBundle Named(Call call, string parameter) =>
        FetchBundle(call.Text(parameter)) ?? throw new Refusal(Errors.NotOwned);

    private static void Sell(Call call, ProductBundle bundle)
    {
        (Record player, long now) = (call.Player, call.Records.Now);
        // Applies to both commands and every category, so nothing free can be had this way.
        if (!bundle.available || bundle.paymentModel == PaymentModel.Free)
            throw new Refusal(Errors.Locked);
        if (Objection(player, bundle, now) is { } error)
            throw new Refusal(error);

        call.Charge(bundle);
        call.Deliver(bundle);
        // Does nothing unless an advert for this bundle is still running and unopened.
        HouseAds.NoteSale(player, bundle, now);
    }

    /// <summary>Why this player may not buy the bundle now; null when he may.</summary>
    private static string? Objection(Record player, ProductBundle bundle, long now) =>
        bundle.category switch
        {
            BundleType.BagUpgrade or BundleType.RifleUpgrade => UpgradeObjection(player, bundle),
            BundleType.LootSafe => IsOnShelf(player, bundle) ? null : Errors.Locked,
            BundleType.ComboPack => HouseAds.Offers(player, bundle, now) ? null : Errors.Locked,
            BundleType.InitialItem or BundleType.Reward => Errors.Locked,
            // Such as a change of name, which its own command charges for.
            _ when bundle.FindFirstCommodity<MiscProduct>() is not null => Errors.Locked,
            _ when bundle.minRank > player.Level => Errors.Locked,
            _ when bundle.contents.Keys.Any(product => Wares.Wanted(player, product) == 0) => Errors.Limit,
            _ => null,
        };

    /// <summary>Places for mods are bought one after the other.</summary>
    private static string? UpgradeObjection(Record player, ProductBundle bundle)
    {
        // Only the first product counts, and he must own at least one of it.
        if (bundle.contents.Keys.FirstOrDefault() is not { } gear || player.FindItem(gear.productID) is not { Amount: > 0 } item)
            return Errors.NotOwned;
        (int first, int most) = PlacesOf(gear);
        // The bundle's level is counted from the places that the gear starts with: 1 at first and
        // level 2 make 3 places.
        int places = first + bundle.GetLevel(gear);
        if (places <= item.MaxMods || places > most)
            return Errors.Limit;
        // With 2 places now, a bundle for 3 is sold, one for 4 is locked, and one for 2 has met
        // the limit above.
        return places == item.MaxMods + 1 ? null : Errors.Locked;
    }

    /// <summary>
    /// Worked out anew from his rank and the tokens he still wants, so a safe that he was shown
    /// earlier may be gone.
    /// </summary>
    private static bool IsOnShelf(Record player, ProductBundle bundle) =>
        GetSafesForSale(player.RankIndex, gadget => Wares.TokensWanted(player, gadget)).Contains(bundle);
}
