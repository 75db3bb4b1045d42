using static Heist.Constants;

namespace Heist;

public sealed partial class PlayerProfile
{
    /// <summary>Everything owned, by the number in its section's name. An entry is updated in place for as long as its section lives.</summary>
    public Dictionary<int, InventoryItem> inventory { get; } = [];

    /// <summary>By product id: 0 while the player has not looked at the item.</summary>
    public Dictionary<string, int>? GadgetsSeen { get; private set; }

    public int BronzeTokens { get; set; }
    public int SilverTokens { get; set; }
    public int GoldTokens { get; set; }

    /// <summary>The inventory key of a product, or 0 when the player does not own it.</summary>
    public int FindInventorySlot(string? productId, out InventoryItem? item)
    {
        foreach ((int key, InventoryItem entry) in inventory)
        {
            if (entry.commodity.productID != productId)
                continue;
            item = entry;
            return key;
        }

        item = null;
        return 0;
    }

    public int FindInventorySlot(Commodity commodity, out InventoryItem? item) => FindInventorySlot(commodity.productID, out item);

    public int GetAvailableItems(Commodity commodity) => FindInventorySlot(commodity, out InventoryItem? item) > 0 ? item!.amount : 0;

    /// <summary>The key of the first entry of a type of which at least one is held, or -1.</summary>
    public int FindFirstInventoryItem(ProductType productType, out InventoryItem? item)
    {
        (int key, item) = inventory.FirstOrDefault(entry => entry.Value.amount >= 1 && entry.Value.commodity.productType == productType);
        return item == null ? -1 : key;
    }

    public void GetInventoryItems(Dictionary<int, InventoryItem> items, Predicate<InventoryItem>? filter)
    {
        foreach ((int key, InventoryItem entry) in inventory)
        {
            if (filter == null || filter(entry))
                items[key] = entry;
        }
    }

    public void SetGadgetSeen(string gadgetID, bool seen)
    {
        int key = FindInventorySlot(gadgetID, out InventoryItem? item);
        if (item == null)
            return;
        _userData.GetSection($"{GadgetSectionPrefix}_{key}")?.Set("old", seen);
        item.old = seen ? 1 : 0;
        GadgetsSeen?[gadgetID] = item.old;
    }

    /// <summary>Keeps a view of an entry in its list for as long as at least one of the item is held.</summary>
    private static void KeepWhileHeld<T>(List<T> owned, InventoryItem item, Func<T, InventoryItem> entryOf, Func<InventoryItem, T> view)
    {
        int index = owned.FindIndex(candidate => entryOf(candidate) == item);
        if (index >= 0 && item.amount < 1)
            owned.RemoveAt(index);
        else if (index < 0 && item.amount >= 1)
            owned.Add(view(item));
    }

    private void LoadInventoryItem(DataSection section)
    {
        int key = KeyOf(section);
        if (section.Text("productId") is not { Length: > 0 } productId)
        {
            Debug.LogErrorf("gadget slot {0} contains no product ID", key);
            return;
        }

        if (FetchCommodity(productId) is not { } commodity)
            return;
        if (commodity is GadgetData && (commodity.quality != CommodityQuality.Bronze || commodity.productID != productId))
            return;

        if (!inventory.TryGetValue(key, out InventoryItem? item))
            inventory[key] = item = new MetaInventoryItem(commodity);
        ((MetaInventoryItem)item).Load(commodity, section);
        GadgetsSeen?[productId] = item.old;

        switch (commodity.productType)
        {
            case ProductType.Bag:
                KeepWhileHeld(ownedBags, item, bag => bag.inventoryItem, entry => new OwnedBag(entry));
                break;
            case ProductType.Rifle:
                // Its mods lie on the catalogue's row, which must follow them for any rifle, also for one that is being sold.
                GetOwnedRifle(commodity)?.CleanRifle();
                KeepWhileHeld(ownedRifles, item, rifle => rifle.inventoryItem, entry => new OwnedRifle(entry));
                break;
            case ProductType.Mask:
                KeepWhileHeld(ownedMasks, item, entry => entry, entry => entry);
                break;
            case ProductType.Avatar when !ownedAvatars.Contains(item):
                ownedAvatars.Add(item);
                break;
        }
    }

    private void DeleteInventoryItem(DataSection section)
    {
        int key = KeyOf(section);
        if (!inventory.Remove(key, out InventoryItem? item))
            return;
        thiefSlots.Forget(key);
        sniperSlots.Forget(key);
        ForgetGear(key, item);
        ForgetLook(key, item);
    }

    private void LoadToken(DataSection section)
    {
        int amount = section.Int("amount");
        switch (section.Text("productId"))
        {
            case "gacha_1":
                BronzeTokens = amount;
                break;
            case "gacha_2":
                SilverTokens = amount;
                break;
            case "gacha_3":
                GoldTokens = amount;
                break;
        }
    }

    private void LoadEquipmentKeys(DataSection section)
    {
        titleIndex = section.Int("title", titleIndex);
        avatarIndex = section.Int("avatar", avatarIndex);
        maskIndex = section.Int("mask", maskIndex);
        bagIndex = section.Int("thief_bag", bagIndex);
        sniperRifleIndex = section.Int("sniper_rifle", sniperRifleIndex);
        for (int slot = 0; slot < GadgetSlots.COUNT; slot++)
        {
            AssignThiefGadgetSlot(section, slot);
            AssignSniperGadgetSlot(section, slot);
        }
    }

    /// <summary>Turns the keys of the "profile" section into entries, whatever was equipped ahead of the server's answer.</summary>
    private void LinkInventory()
    {
        thiefSlots.Link(inventory);
        sniperSlots.Link(inventory);
        (GadgetsSeen ??= []).Clear();
        foreach (InventoryItem item in inventory.Values)
            GadgetsSeen[item.commodity.productID] = item.old;

        LinkLook();
        if (inventory.TryGetValue(sniperRifleIndex, out InventoryItem? rifle))
            SetEquippedRifle(rifle);
        if (inventory.TryGetValue(bagIndex, out InventoryItem? bag))
            SetEquippedBag(bag);
        ready = true;
    }
}
