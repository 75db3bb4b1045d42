/*
 * Carries a purchase from the press of a price button to its answer. OnPressPrice either passes on
 * to OnPurchase or sends the player to fetch money, after which ComeBack reopens the popup.
 * OnPurchase begins a wait, whose ticket travels with the request, and EndsWell lets an answer
 * through only if the wait accepts that ticket. GiveUp is the wait's own way out.
 * isPurchaseInProgress is set between order and outcome and holds off a second order.
 */
using static Heist.Constants;

namespace FE;

public sealed partial class BlackMarketPopup
{
    private readonly OrderWait order = new();

    public bool isPurchaseInProgress { get; private set; }

    public void OnPurchase(GreyMarketCellData cell, int quantity)
    {
        if (isPurchaseInProgress || isHiding || !OrderWait.MayOrder())
            return;
        isPurchaseInProgress = true;
        Core.instance.ShowCommunicatingModal();
        int ticket = order.Begin(GiveUp);
        if (cell.greyMarketItem is { } offer)
        {
            PlayerProfile.instance.Purchase(offer, quantity, null, error => OnOfferAnswered(ticket, error, offer, quantity));
        }
        else
        {
            PlayerProfile.instance.BuyLootSafe((SafeProduct)cell.commodity, cell.productBundle!, (error, gold, cash, items) =>
                OnSafeAnswered(ticket, error, gold, cash, items)
            );
        }
    }

    protected override void OnStep()
    {
        order.Step();
        // A price can change while the popup is open. Refresh stores the new one in shownPrice, so
        // a single redraw settles it; if the offer has gone, Refresh hides the popup instead.
        if (_item.GetCost(1, includeDiscount: true) != shownPrice)
            Refresh();
    }

    /// <summary>
    /// Bronze and silver safes have their own cues, and a safe of another quality takes the gold
    /// one. Null means that there is no cue for the type.
    /// </summary>
    private static string? PurchaseCueOf(Commodity commodity) =>
        (commodity.productType, commodity.quality) switch
        {
            (ProductType.SniperGadget, _) => "buy_sniper",
            (ProductType.ThiefGadget, _) => "buy_thief",
            (ProductType.RifleMod, _) => "buy_rifle",
            (ProductType.BagMod, _) => "buy_bag",
            (ProductType.Mask, _) => "buy_mask",
            (ProductType.LootSafe, CommodityQuality.Bronze) => "buy_case_bronze",
            (ProductType.LootSafe, CommodityQuality.Silver) => "buy_case_silver",
            (ProductType.LootSafe, _) => "buy_case_gold",
            _ => null,
        };

    private void PlayPurchaseSound(GreyMarketCellData cell)
    {
        if (PurchaseCueOf(cell.commodity) is { } cue)
            Object.Send(nameof(UISpotEffectOnCue.CueWithName), cue);
        else
            Debug.LogError("Unable to find click sound for product");
    }

    private void OnPressPrice(int quantity, bool enoughCurrency)
    {
        if (isPurchaseInProgress || isHiding)
            return;
        if (enoughCurrency)
        {
            OnPurchase(_item, quantity);
            return;
        }
        // The popup leaves before the player goes for money; ComeBack shows it again with the same
        // cell.
        OnHide();
        Core.instance.FetchMoney(_item.PaymentType, ComeBack);
    }

    private void OnOfferAnswered(int ticket, string? error, PlayerProfile.GreyMarketItem offer, int quantity)
    {
        // Comes before the check on this, so that the wait is ended even when the popup has been
        // destroyed.
        bool isBought = EndsWell(ticket, error);
        if (this == null)
            return;
        // Redraws whatever the answer was, and the callback rebuilds the market's strip likewise.
        // Only the banner and its animation depend on isBought.
        UpdateUI(_item);
        onPurchase?.Invoke(offer, quantity);
        if (!isBought)
            return;
        purchaseCompleteBanner.Active = true;
        animator.ResetTrigger("buy");
        animator.SetTrigger("buy");
    }

    private void OnSafeAnswered(int ticket, string? error, int gold, int cash, Dictionary<Commodity, int> items)
    {
        if (!EndsWell(ticket, error))
            return;
        OnHide();
        greyMarket.OnOpeningResult(gold, cash, items, (SafeProduct)_item.commodity);
    }

    /// <summary>Takes the waiting sign down. A refusal is told, and neither sounds nor counts as a purchase.</summary>
    private bool EndsWell(int ticket, string? error)
    {
        if (!order.Ends(ticket))
            return false;
        // Cleared before the error is looked at, so that a refusal leaves the buttons usable.
        isPurchaseInProgress = false;
        if (!Requests.Succeeded(error) || this == null)
            return false;
        PlayPurchaseSound(_item);
        // An assignment that also serves as the result: it marks the visit and returns true.
        return GreyMarket.DidMakePurchase = true;
    }

    /// <summary>The popup goes too: its price may be out of date until the answer has come.</summary>
    private void GiveUp()
    {
        isPurchaseInProgress = false;
        Core.instance.DismissCommunicatingModal();
        OnHide();
    }

    private void ComeBack()
    {
        // The offer may have been replaced or sold out while the player was away, and then the
        // popup stays closed.
        if (this == null || !isStillOffered || _item.AmountAvailable <= 0)
            return;
        PendStartShow();
        UpdateUI(_item);
    }
}
