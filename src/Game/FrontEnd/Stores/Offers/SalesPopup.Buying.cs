/*
 * Carries an order from the click to its answer. OnClickBuy leads to PerformPurchase, or to the
 * currency store when money is short, and the controller then answers through an Order, which
 * passes on what is still awaited. Either answer ends the wait, then closes the popup, thanks the
 * buyer or shows the error. A purchase result and gacha content may both arrive, so EndWait
 * releases the screen just once per order.
 */
using static Heist.Constants;

namespace FE;

public sealed partial class SalesPopup : ISalesPopupRecipient
{
    private readonly OrderWait order = new();
    /// <summary>
    /// True while this popup holds the spinner and the frozen balance labels, so that a second
    /// answer does not release what something else has taken since.
    /// </summary>
    private bool isWaiting;

    public void OnClickBuy()
    {
        if (_state != State.Idle)
            return;
        // An offer that is no longer valid goes to PerformPurchase too, which closes it instead of
        // sending the player to get currency for it.
        if (_controller.CanAffordBundle() || !_controller.BundleIsValid())
            PerformPurchase();
        else
            ShowCurrencyStore();
    }

    public void OnPurchasedBundle(string? error, bool cancelled)
    {
        EndWait();
        // A cancelled order shows no error, even if it brings one.
        if (!string.IsNullOrEmpty(error) && !cancelled)
        {
            HandleError(error);
            return;
        }
        EndPurchase(cancelled);
    }

    public void OnReceiveGachaContent(GachaFlavour flavour, int cash, int gold, Dictionary<Commodity, int>? items)
    {
        // The opening show holds the balances itself, and must not find them released behind its back.
        EndWait();
        switch (_currentLayout.OnReceiveGachaContent(_gachaPresentation, flavour, cash, gold, items))
        {
            case SalesPopupLayout.GachaResponse.Dismiss:
                DismissPopup();
                break;
            case SalesPopupLayout.GachaResponse.Thank:
                ThankCustomer();
                break;
        }
    }

    public void ThankCustomer()
    {
        if (_advertType == SalesPopupType.BlackMarketBundle)
        {
            _currentLayout.PlayExitAnimation(DismissPopup);
            return;
        }
        Core.instance.ShowModal(
            new ModalParams(
                ModalType.Message,
                ModalFeature.Ok,
                TextHelper.GetStoreText("BUNDLE_PROMO_SOLD"),
                TextHelper.GetStoreText("BUNDLE_PROMO_THANKS"),
                OnPositveAction: DismissPopup
            )
        );
    }

    private void PerformPurchase()
    {
        if (!_controller.BundleIsValid())
        {
            OnClickBackground();
            return;
        }
        // The state is still Idle here, so the player can click again.
        if (!OrderWait.MayOrder())
            return;
        // While Purchasing, further clicks, a new Initialise and the check for an ended offer are
        // shut out. The state lasts until DismissPopup.
        _state = State.Purchasing;
        isWaiting = Core.instance.navBars.BlockLabelUpdate = true;
        Core.instance.spinner.Show();
        // Giving up counts as a cancelled purchase, so EndPurchase closes the popup. The ticket
        // lets Order tell a later answer from one that is still awaited.
        int ticket = order.Begin(() => OnPurchasedBundle(null, cancelled: true));
        _controller.BuyBundle(_referrer, new Order(this, _controller, ticket));
    }

    /// <summary>Whoever showed the offer may show it still, though it is sold.</summary>
    private void OnDeliveredLate(ISalesPopupController offer)
    {
        if (offer is SalesPopupControllerIAP pack)
            pack.ConfirmLateDelivery();
        // If the popup shows again by now, false would report the offer on screen as hidden.
        if (!IsShowing)
            _onShowHideBundlePopup?.Invoke(false);
    }

    private void EndWait()
    {
        if (!isWaiting)
            return;
        isWaiting = Core.instance.navBars.BlockLabelUpdate = false;
        Core.instance.spinner.Hide();
    }

    private void EndPurchase(bool cancelled)
    {
        // A layout with a safe gets no thanks here and stays open until its gacha content arrives.
        if (cancelled)
            DismissPopup();
        else if (!_currentLayout.HideThanksAfterPurchase)
            ThankCustomer();
        if (!cancelled)
            Object.Send(nameof(UISpotEffectOnCue.CueWithName), "bought");
    }

    /// <summary>The store's errors come as sentences, the server's as codes.</summary>
    private void HandleError(string error)
    {
        string message = Texts.TryGet(TextHelper.Errors, error, out string sentence) ? sentence : error;
        Core.instance.ShowModal(
            new ModalParams(ModalType.Error, ModalFeature.Ok | ModalFeature.TitleError, Message: message, OnPositveAction: DismissPopup)
        );
    }

    private void ShowCurrencyStore()
    {
        // OnStep checks for an ended offer while the body is visible, so hiding it keeps the popup
        // from being dismissed behind the store.
        ShowBody(false);
        if (_controller.PaymentModel is PaymentModel.Gold or PaymentModel.Cash)
            Core.instance.FetchMoney(_controller.PaymentModel, OnLeaveStore);
    }

    private void OnLeaveStore()
    {
        if (_state != State.Idle)
            return;
        ShowBody(true);
        // Enough money now buys at once, without a second click, and PerformPurchase checks again
        // that the offer still holds.
        if (_controller.CanAffordBundle())
            PerformPurchase();
        else
            DismissPopup();
    }

    /// <summary>Keeps the answers to an order that was given up from the offer that shows by then.</summary>
    private sealed class Order(SalesPopup popup, ISalesPopupController offer, int ticket) : ISalesPopupRecipient
    {
        /// <summary>
        /// Ends is asked once and its answer kept, so that a purchase result and gacha content of
        /// the same order are judged alike.
        /// </summary>
        private bool? isAwaited;

        private bool IsAwaited => isAwaited ??= popup.order.Ends(ticket);

        public void OnPurchasedBundle(string? error, bool cancelled)
        {
            // A late success is still reported, while a late failure or cancellation is dropped.
            if (IsAwaited)
                popup.OnPurchasedBundle(error, cancelled);
            else if (!cancelled && error == null)
                popup.OnDeliveredLate(offer);
        }

        public void OnReceiveGachaContent(GachaFlavour flavour, int cash, int gold, Dictionary<Commodity, int>? items)
        {
            // Late content is dropped without an opening show, as the layout may belong to another
            // offer by then.
            if (IsAwaited)
                popup.OnReceiveGachaContent(flavour, cash, gold, items);
        }
    }
}
