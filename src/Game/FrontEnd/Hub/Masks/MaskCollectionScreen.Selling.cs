/*
 * Sells one copy of the selected mask once the player has agreed. AttemptSellSelected opens the
 * question; Yes leads to OnConfirmSale, which takes an order ticket and asks the profile to sell,
 * and OnSold closes the order and refreshes the page. _attemptingSale is set from the question
 * until either answer.
 */
using static Heist.Constants;

namespace FE;

// Selling one copy of the chosen mask.
public sealed partial class MaskCollectionScreen
{
    private bool _attemptingSale;
    private int _saleModal;

    public void OnSellSeleced()
    {
        // No sale starts without a selection or while a page is turning.
        if (_selectedStamp != null && !_turningPage)
            AttemptSellSelected(_selectedStamp.Mask);
    }

    /// <summary>The player's side in the event that is being promoted has to wear it, and he has no other.</summary>
    private static bool IsNeededForEvent(ThiefMask mask) =>
        Profile.GetAvailableItems(mask) == 1
        && FindPromotedEvent(TimeHelper.nowDT) is { } promoted
        && Profile.FindAffiliation(promoted.ID)?.Fealty is { } side
        && mask.Equals(promoted.Affiliations.GetValueOrDefault(side)?.RequiredGear);

    /// <summary>
    /// The confirm callback keeps this mask, so the answer applies to the one asked about even if
    /// the selection changes.
    /// </summary>
    private void AttemptSellSelected(ThiefMask mask)
    {
        _attemptingSale = true;
        Core.instance.ShowSmallModal(
            ref _saleModal,
            new ModalParams(
                ModalType.Message,
                ModalFeature.Yes | ModalFeature.No | ModalFeature.CashValue,
                TextHelper.GetStoreText("CONFIRM_SALE_TITLE"),
                TextHelper.FormatStoreText(IsNeededForEvent(mask) ? "CONFIRM_SALE_MESSAGE_EVENT" : "CONFIRM_SALE_MESSAGE", mask.name),
                ComputeResalePrice(mask, 1),
                () => OnConfirmSale(mask),
                OnRefuseSale
            )
        );
    }

    private void OnConfirmSale(ThiefMask mask)
    {
        _attemptingSale = false;
        // Without a ticket nothing is sold.
        if (Core.instance.BeginOrder() is not { } ticket)
            return;
        Profile.SellItem(mask.productID, 1, _ => OnSold(ticket));
    }

    private void OnRefuseSale()
    {
        _attemptingSale = false;
        Core.instance.DismissSmallModal(ref _saleModal);
    }

    private void OnSold(int ticket)
    {
        if (Core.EndOrder(ticket))
            Core.instance.DismissCommunicatingModal();
        // The reply may come after the screen is gone. The order must be ended even then, so this
        // check stands below it.
        if (this == null)
            return;
        _currentSpread.UpdateSpreadState();
        UpdateInventoryControls();
        if (_selectedStamp != null && _selectedStamp.Quantity < 1)
            ClearSelection();
    }
}
