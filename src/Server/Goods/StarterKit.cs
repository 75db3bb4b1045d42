using Heist;
using static Heist.Constants;

namespace Server;

/// <summary>What a new player carries: the bundles of the category InitialItem, unlocked and equipped.</summary>
public static class StarterKit
{
    // Nobody can play without one of each of these kinds, whatever the tables or the tuning leave out.
    private static readonly string[] Essentials = ["bg_0", "r_0_a", "mask_1", "avatar_ember", "t_bush", "s_callout"];

    /// <summary>Gives a product, usable and already seen, and puts it into the first empty slot for its kind.</summary>
    public static void Issue(Record player, string productId)
    {
        if (player.FindItem(productId) is null)
            new Grant(player, player.Created).Add(productId);
        Ready(player, player.FindItem(productId)!);
    }

    internal static void GiveOnce(Record player)
    {
        if (player["profile"].Has(Belongings.BagSlot))
            return;

        var grant = new Grant(player, player.Created);
        FindBundles(BundleType.InitialItem).ForEach(bundle => grant.Add(bundle));
        foreach (Commodity essential in Essentials.Select(FetchCommodity).OfType<Commodity>())
        {
            if (!player.Items.Any(item => item.Commodity?.productType == essential.productType))
                grant.Add(essential);
        }
        foreach (OwnedItem item in player.Items.ToArray())
            Ready(player, item);
    }

    private static void Ready(Record player, OwnedItem item)
    {
        item.MarkSeen();
        if (item is { IsUnlocked: false, Commodity: GadgetData basic })
            item.Advance(basic.tokens);

        Section profile = player["profile"];
        if (SlotsFor(player, item).FirstOrDefault(slot => profile[slot].AsLong() == 0 || profile[slot].AsLong() == item.Number) is { } free)
            profile[free] = item.Commodity is ThiefMask ? PlayerProfile.MaskNumberOf(item.ProductId) : item.Number;
    }

    private static IEnumerable<string> SlotsFor(Record player, OwnedItem item) =>
        item.Commodity?.productType switch
        {
            ProductType.Bag => [Belongings.BagSlot],
            ProductType.Rifle => [Belongings.RifleSlot],
            ProductType.Avatar => [Belongings.AvatarSlot],
            ProductType.Mask when !player["profile"].Has("mask") => ["mask"],
            ProductType.ThiefGadget => Belongings.ThiefSlots.keys.Where((_, slot) => Belongings.ThiefSlots.IsOpenAt(slot, player.Level)),
            ProductType.SniperGadget => Belongings.SniperSlots.keys.Where((_, slot) => Belongings.SniperSlots.IsOpenAt(slot, player.Level)),
            _ => [],
        };
}
