namespace Heist;

/// <summary>The three gadget slots of one role. Client and server go by the same keys and locks.</summary>
public sealed class GadgetSlots(bool isThief)
{
    public const int COUNT = 3;

    /// <summary>The inventory keys that the server last named; 0 is an empty slot.</summary>
    public int[] indices { get; } = new int[COUNT];

    public List<InventoryItem?> items { get; } = [null, null, null];

    /// <summary>The slots' keys in the "profile" section.</summary>
    public string[] keys => isThief ? PlayerProfile.ThiefGadgetSlots : PlayerProfile.SniperGadgetSlots;

    public Constants.ProductType productType => isThief ? Constants.ProductType.ThiefGadget : Constants.ProductType.SniperGadget;

    public bool IsOpenAt(int slot, int level) => Constants.IsGadgetSlotOpen(isThief, slot, level);

    internal IEnumerable<int> FreeAt(int level) => Enumerable.Range(0, COUNT).Where(slot => items[slot] == null && IsOpenAt(slot, level));

    internal void Assign(DataSection profile, int slot) => indices[slot] = profile.Int(keys[slot], indices[slot]);

    internal void Link(Dictionary<int, InventoryItem> inventory)
    {
        for (int slot = 0; slot < COUNT; slot++)
            items[slot] = indices[slot] > 0 ? inventory.GetValueOrDefault(indices[slot]) : null;
    }

    internal void Forget(int inventoryKey)
    {
        for (int slot = 0; slot < COUNT; slot++)
        {
            if (indices[slot] == inventoryKey)
                (indices[slot], items[slot]) = (0, null);
        }
    }

    internal void ReportEquipped(InventoryItem item, int slot)
    {
        if (isThief)
            MetaAnalytics.OnEquipThiefGadget(item, slot);
        else
            MetaAnalytics.OnEquipSniperGadget(item, slot);
    }
}
