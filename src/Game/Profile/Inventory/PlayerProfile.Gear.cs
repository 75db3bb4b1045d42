/*
 * Tracks which bags and rifles the player owns and which of each is equipped, and sends the
 * commands that equip, modify and sell gear. LoadInventoryItem fills and prunes the two owned
 * lists, and ForgetGear drops whatever belonged to a deleted entry. EquipRifle and EquipBag change
 * the local state at once and tell the server as well, while SetEquippedRifle and SetEquippedBag
 * only link an entry that the inventory already holds. The two index properties follow the
 * server's equipment section, so they can lag behind the equipped objects.
 */
namespace Heist;

public sealed partial class PlayerProfile
{
    /// <summary>The equipped bag with its mods: a new object after every change of bag, refilled in place in between.</summary>
    public Bag upgradedBag = new();

    public delegate void InventoryItemDelegate(string? error, InventoryItem item);
    public delegate void SellItemCallback(string? error);

    public List<OwnedBag> ownedBags { get; } = [];
    public List<OwnedRifle> ownedRifles { get; } = [];
    public OwnedBag? equippedBag { get; private set; }
    public OwnedRifle? equippedRifle { get; private set; }

    /// <summary>The inventory keys that the server last named.</summary>
    public int bagIndex { get; private set; }
    public int sniperRifleIndex { get; private set; }

    public OwnedBag? GetOwnedBag(Constants.Commodity commodity) => ownedBags.Find(owned => commodity.Equals(owned.bag));

    public OwnedRifle? GetOwnedRifle(Constants.Commodity commodity) => ownedRifles.Find(owned => commodity.Equals(owned.rifle));

    public void SetEquippedRifle(InventoryItem rifleItem)
    {
        // An item with no view in ownedRifles leaves the former rifle equipped; its stats are
        // refreshed either way.
        equippedRifle = ownedRifles.Find(owned => owned.inventoryItem == rifleItem) ?? equippedRifle;
        UpdateRifle();
    }

    public void SetEquippedBag(InventoryItem bagItem)
    {
        equippedBag = ownedBags.Find(owned => owned.inventoryItem == bagItem) ?? equippedBag;
        UpdateBag();
    }

    public void UpdateRifle() => equippedRifle?.rifle?.UpdateStats();

    public void UpdateBag() => equippedBag?.ApplyValuesToBag(ref upgradedBag);

    public void EquipRifle(UpgradableRifle r)
    {
        // Ownership is decided by commodity equality in ownedRifles, before any state changes or a
        // command goes out.
        if (GetOwnedRifle(r) is not { } owned)
        {
            LogNotInInventory(r);
            return;
        }

        equippedRifle = owned;
        // The server is told the inventory key, not the product id.
        int key = FindInventorySlot(r, out _);
        Ask("change rifle", IfRefused.Told, json => json.Name("rifleID").Value(key), OnEquipmentAnswered);
        UpdateRifle();
        MetaAnalytics.OnEquipRifle(owned.inventoryItem);
    }

    public void EquipBag(UpgradableBag b)
    {
        if (GetOwnedBag(b) is not { } owned)
        {
            LogNotInInventory(b);
            return;
        }

        equippedBag = owned;
        int key = FindInventorySlot(b, out _);
        Ask("change bag", IfRefused.Told, json => json.Name("bagID").Value(key), OnEquipmentAnswered);
        // Whoever still holds the former bag object keeps it unchanged. UpdateBag reads
        // equippedBag, so it has to come after both assignments.
        upgradedBag = new Bag();
        UpdateBag();
        MetaAnalytics.OnEquipBag(owned.inventoryItem);
    }

    /// <summary>
    /// The mod list is touched only once the server has agreed. A callback gets the error and the
    /// item in either case; without one, a failure is logged.
    /// </summary>
    public void AttachModification(
        InventoryItem itemToModify,
        Constants.Commodity modItem,
        int slotIndex,
        InventoryItemDelegate? callback
    ) =>
        Ask(
            "modify item",
            IfRefused.Told,
            json =>
            {
                json.Name("itemToModify").Value(itemToModify.commodity.productID);
                json.Name("modSlotIndex").Value(slotIndex);
                json.Name("itemToAttach").Value(modItem.productID);
            },
            (error, reply) =>
            {
                if (string.IsNullOrEmpty(error))
                {
                    MetaAnalytics.OnAttachModification(itemToModify, modItem.GetPlayerInventoryItem()!, slotIndex);
                    // The cast covers both bounds: -1 turns into 4294967295, which exceeds any
                    // count. A slot outside the list is skipped, yet the challenges and the
                    // callback still run.
                    if ((uint)slotIndex < itemToModify.mods.Count)
                        itemToModify.mods[slotIndex] = modItem;
                    MetaAnalytics.ResolveChallenges(reply);
                }

                if (callback != null)
                    callback(error, itemToModify);
                else
                    LogIfFailed(error);
            }
        );

    public void SellItem(string productID, int quantity, SellItemCallback? cb) =>
        Ask(
            "sell item",
            IfRefused.Told,
            json => json.Name("itemToSell").Value(productID).Name("quantity").Value(quantity),
            (error, reply) =>
            {
                // LogIfFailed returns true on an error, so analytics sees only successful sales,
                // while the callback hears of both.
                if (!LogIfFailed(error))
                    MetaAnalytics.OnSellItem(reply);
                cb?.Invoke(error);
            }
        );

    private static void LogNotInInventory(Constants.Commodity gear) =>
        Debug.LogErrorf("Could not equip {0}, product {1} not in inventory", gear.name, gear.productID);

    private void ForgetGear(int key, InventoryItem item)
    {
        ownedBags.RemoveAll(owned => owned.inventoryItem == item);
        ownedRifles.RemoveAll(owned => owned.inventoryItem == item);
        // The object and its key are cleared together, so that LinkInventory does not look for the
        // deleted entry again. 0 is also what FindInventorySlot returns for a product that is not
        // there.
        if (key == bagIndex)
            (equippedBag, bagIndex) = (null, 0);
        if (key == sniperRifleIndex)
            (equippedRifle, sniperRifleIndex) = (null, 0);
    }
}
