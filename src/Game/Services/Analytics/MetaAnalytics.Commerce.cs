/*
 * Reports trades and changes of equipment made with the game's own money. Purchases and sales
 * describe what was given and what was received as two AnalyticsProduct objects and meet in
 * ReportInGameCommerce, which sends a "transaction" event. Unlocking an item or buying out a
 * cooldown has its own event, with the payment added by AddPayment as flat fields. Equipping ends
 * in ReportEquip.
 */
using static Heist.Constants;

namespace Heist;

// What the player buys, sells, unlocks and equips for gold and cash.
public sealed partial class MetaAnalytics
{
    /// <summary>
    /// Sent as the slot of bags, rifles and masks, which are equipped without a slot index.
    /// </summary>
    private const int NO_SLOT = -1;

    public static void ReportInGameCommerce(
        bool purchase,
        string productID,
        string transactionName,
        AnalyticsProduct spent,
        AnalyticsProduct received
    ) => SendEvent("transaction", AddTransaction(Here(), purchase, productID, transactionName, spent, received));

    public static void OnBuyItem(ProductBundle bundle, bool blackmarket, int cashCost, int goldCost) =>
        ReportInGameCommerce(
            true,
            bundle.productID,
            $"buy_item: {bundle.productID}",
            DescribeCost(cashCost, goldCost),
            DescribeReceivedProduct(bundle)
        );

    /// <summary>Has no event.</summary>
    public static void OnBuyItemError(ProductBundle? bundle, bool blackmarket, string? error) { }

    public static void OnRenamePlayer(int cashCost, int goldCost)
    {
        // A rename is reported as the purchase of its bundle; if that bundle is not found, nothing
        // is sent.
        if (FetchBundle(GameGlobals.playerRenameBundleID) is { } rename)
            OnBuyItem(rename, false, cashCost, goldCost);
    }

    public static void OnSellItem(Dictionary<string, ParseNode> reply)
    {
        if (!reply.TryGetValue("receipt", out ParseNode node))
            return;
        // Only a node opened by a brace has members to read; anything else is treated as having no
        // receipt fields.
        List<ParseNode>? receipt = node.token == ParseToken.Brace ? node.List : null;
        string pid = ParseNode.Member(receipt, "pid").value as string ?? UNKNOWN;
        if (pid == "")
            return;
        // The commodity supplies the product type for the event, so an id that is not found is
        // logged and no event is sent.
        if (FetchCommodity(pid) is not { } sold)
        {
            Debug.LogErrorf("SELL_ITEM error: '{0}' - unknown", pid);
            return;
        }

        var received = new AnalyticsProduct();
        // Lower case lets "Gold" and "gold" match the same name below.
        string currency = (ParseNode.Member(receipt, "currency").value as string ?? UNKNOWN).ToLowerInvariant();
        if (currency is "cash" or "gold")
            received.AddVirtualCurrency(currency, (int)Whole(ParseNode.Member(receipt, "credit")));
        else if (currency != "")
            Debug.LogErrorf("Unrecognised currency: '{0}'", currency);
        // In a sale the goods are what was spent and the money is what was received, the reverse
        // of a purchase.
        AnalyticsProduct spent = new AnalyticsProduct().AddItem(sold, (int)Whole(ParseNode.Member(receipt, "quantitySold")));
        ReportInGameCommerce(false, pid, $"sell_item: {pid}", spent, received);
    }

    public static void OnSkipChallenge(string? id, int progress, int baseCost, int paid)
    {
        // The id becomes part of the product id, as in "challenge_7" for "7", so without one there
        // is nothing to report.
        if (string.IsNullOrEmpty(id))
            return;
        AnalyticsProduct received = new AnalyticsProduct().AddItem("challenge_" + id, "skip challenge", 1);
        ReportInGameCommerce(true, "challenge_" + id, "skip challenge", new AnalyticsProduct().AddRealCurrency("gold", paid), received);
    }

    public static void OnUnlockItem(InventoryItem? inventoryItem, GadgetData gadget, int dXP, int cashSpent, int goldSpent) =>
        SendEvent("unlockItem", AddPayment(DescribeGadget(inventoryItem, gadget).With("dXP", dXP), cashSpent, goldSpent));

    public static void OnBuyoutCoolDown(InventoryItem? inventoryItem, GadgetData gadget, int cashSpent, int goldSpent)
    {
        AnalyticsPayload payload = DescribeGadget(inventoryItem, gadget).With("coolDownTotal", gadget.equipCoolDown);
        // Whole seconds, where an exact half goes to the even number: 12.5 gives 12 and 13.5 gives
        // 14. Without an owned item it is 0.
        payload.Add("coolDownRemaining", (int)Math.Round(inventoryItem?.coolDownRemaining.TotalSeconds ?? 0));
        SendEvent("buyoutCoolDown", AddPayment(payload, cashSpent, goldSpent));
    }

    public static void OnEquipBag(InventoryItem bag) => OnEquippedItem(bag);

    public static void OnEquipRifle(InventoryItem rifle) => OnEquippedItem(rifle);

    public static void OnEquipMask(InventoryItem mask) => OnEquippedItem(mask);

    public static void OnEquipSniperGadget(InventoryItem? gadget, int slotIndex) => OnEquippedGadget(gadget, slotIndex);

    public static void OnEquipThiefGadget(InventoryItem? gadget, int slotIndex) => OnEquippedGadget(gadget, slotIndex);

    public static void OnAttachModification(InventoryItem itemToModify, InventoryItem modItem, int slotIndex)
    {
        AnalyticsPayload payload = Fields("productID", itemToModify.commodity.productID).With("modID", modItem.commodity.productID);
        // The "amount" field carries the minimum rank of the modified item, not a quantity.
        SendEvent("modAttach", payload.With("slot", slotIndex).With("amount", itemToModify.commodity.minRank));
    }

    /// <summary>Has no event.</summary>
    public static void OnSetTitle(Title? title) { }

    /// <summary>What costs nothing is told as cash 0.</summary>
    private static AnalyticsProduct DescribeCost(int cashSpent, int goldSpent)
    {
        // With cash 0 and gold 50 only gold is listed; with 100 and 50 both are, gold first; with
        // 0 and 0 the condition below still adds cash 0, so the list is not empty.
        AnalyticsProduct cost = new AnalyticsProduct().AddGain("gold", goldSpent);
        return cashSpent > 0 || goldSpent == 0 ? cost.AddVirtualCurrency("cash", cashSpent) : cost;
    }

    private static AnalyticsProduct DescribeReceivedProduct(ProductBundle bundle) => new AnalyticsProduct().AddItems(ContentsOf(bundle, 1));

    /// <summary>
    /// Multiplies each quantity by the number of bundles: an entry of 2 in a bundle bought 3 times
    /// counts as 6. A null bundle has no contents.
    /// </summary>
    private static IEnumerable<KeyValuePair<Commodity, int>> ContentsOf(ProductBundle? bundle, int count) =>
        bundle?.contents.Select(entry => KeyValuePair.Create(entry.Key, count * entry.Value.quantity)) ?? [];

    /// <summary>
    /// Extends and returns the payload it is given. That payload must not hold any of these five
    /// keys yet, because With throws on a duplicate.
    /// </summary>
    private static AnalyticsPayload AddTransaction(
        AnalyticsPayload payload,
        bool purchase,
        string productID,
        string name,
        AnalyticsProduct spent,
        AnalyticsProduct received
    ) =>
        payload
            .With("productsSpent", spent)
            .With("productsReceived", received)
            .With("transactionType", purchase ? "PURCHASE" : "SALE")
            .With("transactionName", name)
            .With("productID", productID);

    /// <summary>
    /// A gadget that the player does not own yet is reported with 0 for both counts.
    /// </summary>
    private static AnalyticsPayload DescribeGadget(InventoryItem? owned, GadgetData gadget) =>
        Here().With("productID", gadget.productID).With("itemAmount", owned?.amount ?? 0).With("numConsumed", owned?.totalConsumed ?? 0);

    /// <summary>
    /// Both currencies are sent even when nothing was paid in one of them, so the event has the
    /// same four fields each time.
    /// </summary>
    private static AnalyticsPayload AddPayment(AnalyticsPayload payload, int cashSpent, int goldSpent) =>
        payload
            .With("currencyUsed", nameof(PaymentModel.Cash))
            .With("amountPaid", cashSpent)
            .With("currencyUsed2", nameof(PaymentModel.Gold))
            .With("amountPaid2", goldSpent);

    /// <summary>
    /// For bags, rifles and masks the "amount" field carries the minimum rank; for gadgets, below,
    /// it is the number owned.
    /// </summary>
    private static void OnEquippedItem(InventoryItem item) => ReportEquip(item.commodity, item.commodity.minRank, NO_SLOT);

    private static void OnEquippedGadget(InventoryItem? gadget, int slotIndex)
    {
        // A null gadget leaves nothing to describe, so no event is sent.
        if (gadget != null)
            ReportEquip(gadget.commodity, gadget.amount, slotIndex);
    }

    private static void ReportEquip(Commodity commodity, int amount, int slot) =>
        SendEvent(
            "equip",
            Fields("productID", commodity.productID).With("productType", commodity.productType).With("amount", amount).With("slot", slot)
        );

    /// <summary>A fraction is cut off; what is no number counts as 0.</summary>
    private static long Whole(ParseNode node) => node.value as long? ?? (long)(node.value as double? ?? 0);
}
