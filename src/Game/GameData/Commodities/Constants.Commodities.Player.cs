/*
 * Answers from the current player's profile what he holds and what he has not looked at yet.
 * Nothing is cached here, so a change in the profile shows at the next call.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>Whether the player owns a mod, or a bag or rifle he does not carry, that he has not looked at yet.</summary>
    public static bool HasNewGear(bool thief)
    {
        if (PlayerProfile.instance.Live() is not { GadgetsSeen: { } seen } profile)
            return false;

        (ProductType gear, ProductType mod) = thief ? (ProductType.Bag, ProductType.BagMod) : (ProductType.Rifle, ProductType.RifleMod);
        // A value of 0 marks an entry as not looked at. Ids that the catalogue does not know are
        // passed over.
        return seen.Any(entry =>
            entry.Value == 0
            && FetchCommodity(entry.Key) is { } commodity
            && (commodity.productType == mod || (commodity.productType == gear && !IsCarried(commodity)))
        );

        // With no bag or rifle equipped the comparison is against null and gives false, so the
        // gear counts as not carried.
        bool IsCarried(Commodity commodity) =>
            commodity == profile.equippedBag?.inventoryItem.commodity || commodity == profile.equippedRifle?.inventoryItem.commodity;
    }

    public abstract partial class Commodity
    {
        public InventoryItem? GetPlayerInventoryItem()
        {
            PlayerProfile.instance.FindInventorySlot(this, out InventoryItem? item);
            return item;
        }

        public int GetPlayerInventoryItemCount() => GetPlayerInventoryItem()?.amount ?? 0;
    }

    public sealed partial class TagProduct
    {
        public bool HaveTag() => HavePlayerTag(buyablePlayerTag);
    }
}
