/*
 * Carries out purchases and turns their answers into analytics and callbacks. UnlockGadget,
 * BuyoutCooldown and BuyBundle follow one path: Ask queues the command, then OnResult merges the
 * errors with PurchaseError, reads the price paid from the reply, reports it, and tells the caller
 * if IsHeard finds a callback. BuyIAP goes through the store module instead and counts itself in
 * purchasesUnderWay until the answer comes. HandleBonusGacha is the shared last step for purchases
 * that may bring a safe.
 */
using System.Diagnostics.CodeAnalysis;
using FE;

namespace Heist;

public sealed partial class PlayerProfile
{
    /// <summary>
    /// A count and not a flag, since purchases can overlap: with two begun and one answered it is
    /// 1, and PurchasingIAP stays true.
    /// </summary>
    private int purchasesUnderWay;

    public delegate void BundlePurchaseDelegate(string? error, Constants.ProductBundle bundle, bool chatNotify);

    public delegate void CurrencyPurchaseDelegate(Constants.CurrencySKU c, bool userCancelled, string? error);

    /// <summary>
    /// Null items mean that no safe came with the purchase.
    /// </summary>
    public delegate void BonusGachaDelegate(GachaFlavour flavour, int cash, int gold, Dictionary<Constants.Commodity, int>? items);

    /// <summary>A purchase for real money that was begun with <see cref="BuyIAP"/> is waiting for its answer.</summary>
    public bool PurchasingIAP => purchasesUnderWay > 0;

    /// <summary>What a reply says was paid. False when it names no price at all.</summary>
    public static bool TryGetServerReportedCost(Dictionary<string, ParseNode> recv, out int cashSpent, out int goldSpent)
    {
        (cashSpent, goldSpent) = (0, 0);
        // Tells a reply that names a price of 0 from one that names none.
        bool reported = false;
        // Keys are paired by position, so both arrays must keep the same order. Amounts in one
        // currency add up: 5 gold, 3 gold and 100 cash give goldSpent 8 and cashSpent 100.
        foreach ((string currencyKey, string costKey) in CurrencySlots.Zip(CostSlots))
        {
            if (!recv.ContainsKey(currencyKey) || !recv.ContainsKey(costKey))
                continue;
            reported = true;
            // Whatever is not spelled in one of these two ways counts as cash.
            if (recv.Text(currencyKey) is "Gold" or "gold")
                goldSpent += recv.Int(costKey);
            else
                cashSpent += recv.Int(costKey);
        }
        return reported;
    }

    /// <summary>Unlocks a gadget or raises it by a level. With <paramref name="permitGold"/>, gold makes up for missing cash.</summary>
    public void UnlockGadget(Constants.Commodity c, bool permitGold, Action<string?, int>? callback)
    {
        (int startLevel, long startXP) = (Level, xp);
        // The starting level and XP are read before the command goes out, because the record's
        // mirror already has the changes when the answer arrives.
        Ask(
            "unlock gadget",
            IfRefused.Answered,
            json => json.Name("gadgetId").Value(c.productID).Name("permitGold").Value(permitGold),
            OnResult
        );

        void OnResult(string? error, Dictionary<string, ParseNode> recv)
        {
            error = PurchaseError(error, recv);
            int dXP = recv.Int("dXP");
            // AsOwned gives null for a commodity that is not a gadget, and then no unlock is
            // reported.
            if (string.IsNullOrEmpty(error) && AsOwned(c) is { } gadget)
            {
                TryGetServerReportedCost(recv, out int cashSpent, out int goldSpent);
                MetaAnalytics.OnUnlockItem(c.GetPlayerInventoryItem(), gadget, dXP, cashSpent, goldSpent);
            }
            // Works from the XP noted at the start: if level 2 began at 100 XP, a start of 90 with
            // 20 gained gives 110 and reports a rise from 1 to 2. The var pattern always matches
            // and only names the new level.
            if (dXP > 0 && Constants.ComputePlayerLevel(startXP + dXP) is var endLevel && startLevel < endLevel)
                MetaAnalytics.OnLevelUp(startLevel, endLevel);
            if (IsHeard(callback, error))
                callback(error, dXP);
        }
    }

    public void BuyoutCooldown(Constants.Commodity c, Action<string?>? callback)
    {
        Ask("buyout cooldown", IfRefused.Answered, json => json.Name("itemId").Value(c.productID), OnResult);

        void OnResult(string? error, Dictionary<string, ParseNode> recv)
        {
            error = PurchaseError(error, recv);
            if (string.IsNullOrEmpty(error) && AsOwned(c) is { } gadget)
            {
                TryGetServerReportedCost(recv, out int cashSpent, out int goldSpent);
                MetaAnalytics.OnBuyoutCoolDown(c.GetPlayerInventoryItem(), gadget, cashSpent, goldSpent);
            }
            if (IsHeard(callback, error))
                callback(error);
        }
    }

    public void BuyBundle(
        Constants.ProductBundle bundle,
        HouseAdDefinition? referrer,
        BundlePurchaseDelegate? callback,
        BonusGachaDelegate? gachaCallback = null
    )
    {
        Ask("buy bundle", IfRefused.Answered, json => WriteReferrer(json.Name("bundleId").Value(bundle.productID), referrer), OnResult);

        void OnResult(string? error, Dictionary<string, ParseNode> recv)
        {
            error = PurchaseError(error, recv);
            bool bought = string.IsNullOrEmpty(error);
            // Success and failure are both reported before the callback is looked at, so analytics
            // do not depend on the caller.
            if (bought)
            {
                (int cashSpent, int goldSpent) = ExpectedCost(recv);
                MetaAnalytics.OnBuyItem(bundle, false, cashSpent, goldSpent);
                MetaAnalytics.ResolveChallenges(recv);
            }
            else
            {
                // The error cannot be null here, since bought is false only when it has text.
                MetaAnalytics.OnBuyItemError(bundle, false, error!);
            }

            if (!IsHeard(callback, error))
                return;
            // The safe is handed on before the main callback hears of the purchase. Both need a
            // callback, because of the return above.
            if (bought)
                HandleBonusGacha(recv, gachaCallback);
            callback(error, bundle, bought && recv.Int("chatNotify") != 0);
        }
    }

    /// <summary>Buys a pack for real money. The purchase module deals with the store and with the server.</summary>
    public void BuyIAP(
        Constants.CurrencySKU commodity,
        HouseAdDefinition? referrer,
        CurrencyPurchaseDelegate? callback,
        BonusGachaDelegate? gachaCallback = null
    )
    {
        IAP store = GameData.Instance!.InAppPurchases!;
        // Raised before the store is called, so that an answer arriving within the call still
        // finds this purchase counted.
        purchasesUnderWay++;
        MetaAnalytics.OnPurchasePrompt(store.FindSKU(commodity.productID, searchStore: false));
        store.Purchase(commodity.productID, "", OnResult);

        void OnResult(IAP.IReceipt? receipt, Dictionary<string, ParseNode>? recv)
        {
            // Lowered first, so that the callback no longer sees this purchase in PurchasingIAP.
            purchasesUnderWay--;
            bool cancelled = receipt is { Cancelled: true };
            // A missing receipt is neither cancelled nor bought, so the callback gets the error
            // text. A cancelled purchase gets no error, only the flag.
            bool bought = receipt is { Cancelled: false, Error: false };
            callback?.Invoke(commodity, cancelled, bought || cancelled ? null : TextHelper.GetErrorText("ERR_IAP_ERROR"));
            if (!bought)
                return;
            // An absent reply is treated as an empty one, so gachaCallback is still called, with
            // null items.
            HandleBonusGacha(recv ?? [], gachaCallback);
            OnPurchaseCompleted(referrer, receipt);
        }
    }

    /// <summary>
    /// Does nothing without a receipt. BuyIAP comes here only with one that is neither cancelled
    /// nor in error, so its purchases end in OnPurchaseDone.
    /// </summary>
    public void OnPurchaseCompleted(HouseAdDefinition? referrer, IAP.IReceipt? receipt)
    {
        if (receipt == null)
            return;
        referrer?.OnConverted();
        if (receipt.Error)
            MetaAnalytics.OnPurchaseError(receipt);
        else
            MetaAnalytics.OnPurchaseDone(receipt, false);
    }

    /// <summary>Hands on the safe that came with a purchase. Without one the callback gets no items.</summary>
    public void HandleBonusGacha(Dictionary<string, ParseNode> recv, BonusGachaDelegate? gachaCallback)
    {
        if (gachaCallback == null)
            return;
        if (!recv.ContainsKey("rewards"))
        {
            // The flavour only fills the parameter here; null items are what tells the receiver
            // that there is no safe.
            gachaCallback(GachaFlavour.Special, 0, 0, null);
            return;
        }
        ResolveGachaResponse(
            recv,
            out GachaFlavour flavour,
            out int goldWon,
            out int cashWon,
            out Dictionary<Constants.Commodity, int> items
        );
        // The callback takes cash before gold, while ResolveGachaResponse gives gold first. Both
        // are int, so the compiler would not notice a swap.
        gachaCallback(flavour, cashWon, goldWon, items);
    }

    /// <summary>The dataset's error, else a code in the reply other than "OK".</summary>
    private string? PurchaseError(string? error, Dictionary<string, ParseNode> recv) =>
        string.IsNullOrEmpty(error) && GetErrorCode(recv, showPopup: false) is not "OK" and var code ? code : error;

    private static (int Cash, int Gold) ExpectedCost(Dictionary<string, ParseNode> recv)
    {
        // A missing price is only logged; the purchase is still reported, with zeros.
        if (!TryGetServerReportedCost(recv, out int cashSpent, out int goldSpent))
            Debug.LogError("Server did not report amount spent");
        return (cashSpent, goldSpent);
    }

    /// <summary>The gadget at the level at which the player has it.</summary>
    private static GadgetData? AsOwned(Constants.Commodity c) => (c.GetPlayerInventoryItem()?.commodity ?? c) as GadgetData;

    private static void WriteReferrer(Json json, HouseAdDefinition? referrer)
    {
        if (referrer != null)
            json.Name("refAd").Value(referrer.id);
    }

    /// <summary>Whether there is a callback to tell. An error that nobody hears goes to the log.</summary>
    private static bool IsHeard([NotNullWhen(true)] Delegate? callback, string? error)
    {
        // Logging is a side effect of the check, so call this once for each answer. The attribute
        // on the parameter lets callers use the callback without another null check.
        if (callback == null)
            LogIfFailed(error);
        return callback != null;
    }
}
