/*
 * Views an inventory entry as a bag and works out the stats that the bag and its mods give
 * together.
 */
namespace Heist;

/// <summary>An inventory entry seen as a bag.</summary>
public sealed class OwnedBag(InventoryItem inv)
{
    public readonly InventoryItem inventoryItem = inv;

    public UpgradableBag? bag => inventoryItem.commodity as UpgradableBag;
    public int numMods => inventoryItem.maxMods;

    public BagMod? GetMod(int index) => inventoryItem.GetMod<BagMod>(index);

    /// <summary>
    /// The bag's own stats go in first and the mods then change them in slot order. Empty slots and
    /// mods of other kinds are passed over; an entry that is no upgradable bag adds only its mods.
    /// </summary>
    public void ApplyValuesToBag(ref Bag stats)
    {
        bag?.CalculateBagStats(ref stats);
        foreach (BagMod mod in inventoryItem.mods.OfType<BagMod>())
            mod.ApplyModToBag(ref stats);
    }
}
