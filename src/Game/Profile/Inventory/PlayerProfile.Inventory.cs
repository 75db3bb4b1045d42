namespace Heist;

public sealed partial class PlayerProfile
{
    private const string STARTING_BAG = "bg_0";
    private const string STARTING_RIFLE = "r_0_a";
    private const string STARTING_MASK = "mask_1";
    private const string STARTING_AVATAR = "avatar_ember";

    private static readonly string[] StartingThiefGadgets = ["t_bush", "t_fizz", "t_decoy"];
    private static readonly string[] StartingSniperGadgets = ["s_callout", "s_blast", "s_caltrops"];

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

    public int FindInventorySlot(Constants.Commodity commodity, out InventoryItem? item) =>
        FindInventorySlot(commodity.productID, out item);

    public int GetAvailableItems(Constants.Commodity commodity) =>
        FindInventorySlot(commodity, out InventoryItem? item) > 0 ? item!.amount : 0;

    public void CheckOutGadgets(string matchID, GamePlayer local) =>
        Execute("check out gadgets", json => json.Name("matchId").Value(matchID).Name("role").Value(local.persona.role.ToString()));

    public void CheckInGadgets(string matchID, Dictionary<Constants.Commodity, int> consumed)
    {
        string[] items = [.. consumed.Where(use => use.Value >= 1).Select(use => use.Key.productID)];
        Execute("check in gadgets", json => json.Name("matchId").Value(matchID).Name("items").ArrayValue(items));
    }

    /// <summary>Run again after each reload of the catalogue, which makes new gadget definitions.</summary>
    private void OwnStartingKit()
    {
        inventory.Clear();
        equippedThiefGadgets = [.. StartingThiefGadgets.Select(Own)];
        equippedSniperGadgets = [.. StartingSniperGadgets.Select(Own)];
        mask = Own(STARTING_MASK);
        avatar = Own(STARTING_AVATAR);
        equippedRifle = Own(STARTING_RIFLE) is { } rifle ? new OwnedRifle(rifle) : null;
        equippedBag = Own(STARTING_BAG) is { } bag ? new OwnedBag(bag) : null;
        equippedBag?.ApplyValuesToBag(ref upgradedBag);
        GadgetsSeen = inventory.Values.ToDictionary(item => item.commodity.productID, item => item.old);
    }

    private InventoryItem? Own(string productId)
    {
        if (Constants.FetchCommodity(productId) is not { } commodity)
            return null;
        return inventory[inventory.Count + 1] = new MetaInventoryItem(commodity)
        {
            amount = commodity is GadgetData ? 0 : 1,
            totalConsumed = (commodity as GadgetData)?.tokens ?? 0,
            maxMods = (commodity as UpgradableRifle)?.baseNumMods ?? (commodity as UpgradableBag)?.baseNumMods ?? 0,
            unlockSignal = InventoryItem.UNLOCKED,
            old = 1,
        };
    }
}
