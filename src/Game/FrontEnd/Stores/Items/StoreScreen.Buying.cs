using static Heist.Constants;

namespace FE;

public abstract partial class StoreScreen
{
    /// <summary>The error of a purchase that the player gave up in the cash or the gold store, or that got no answer.</summary>
    protected const string Cancelled = "cancelled";

    /// <summary>The sale that lowers this screen's prices.</summary>
    protected PlayerProfile.SalesInfo? currentSale;
    protected bool _attemptingDirectPurchase;
    protected int _purchaseModal;

    private OnPurchaseCompleted? _onPurchaseCompleted;

    // What the player could not afford, for the second try when he has fetched more money.
    private ProductBundle? _expensiveBundle;
    private PurchaseType _expensiveType;
    private int _agreedPrice;

    public delegate void OnPurchaseCompleted(bool success);

    /// <summary>Buys the bundle, by way of the cash or the gold store when money is short. For a bet it only makes sure of the money.</summary>
    public virtual void AttemptDirectPurchase(ProductBundle bundle, PurchaseType type, OnPurchaseCompleted? onPurchaseCompleted)
    {
        _expensiveBundle = null;
        _onPurchaseCompleted = onPurchaseCompleted;
        _attemptingDirectPurchase = true;

        if (!HasSufficientFundsFor(bundle, type, currentSale))
            FetchMoneyFor(bundle, type);
        else if (type == PurchaseType.BookieEscrow)
            DirectPurchaseCompleted(null, bundle, chatNotify: false);
        else
            PerformDirectPurchase(bundle, type);
    }

    protected virtual void PerformDirectPurchase(ProductBundle bundle, PurchaseType type)
    {
        Core.instance.ShowModal(
            ref _purchaseModal,
            new ModalParams(ModalType.Status, Title: TextHelper.GetStoreText("PURCHASING"), Message: TextHelper.GetStoreText("PLEASE_WAIT"))
        );
        BeginOrder(() => DirectPurchaseCompleted(Cancelled, null, chatNotify: false));
        PlayerProfile.instance.BuyBundle(bundle, null, OnAnswer, null);

        void OnAnswer(string? error, ProductBundle? bought, bool chatNotify)
        {
            if (IsInTime())
                DirectPurchaseCompleted(error, bought, chatNotify);
        }
    }

    protected virtual void DirectPurchaseCompleted(string? error, ProductBundle? bundle, bool chatNotify)
    {
        _attemptingDirectPurchase = false;
        Core.instance.DismissModal(ref _purchaseModal);

        OnPurchaseCompleted? completed = _onPurchaseCompleted;
        _onPurchaseCompleted = null;
        completed?.Invoke(string.IsNullOrEmpty(error));
    }

    private void FetchMoneyFor(ProductBundle bundle, PurchaseType type)
    {
        (_expensiveBundle, _expensiveType, _agreedPrice) = (bundle, type, bundle.PriceNow(currentSale));
        Core.instance.FetchMoney(bundle.paymentModel, OnLeaveCurrencyStore);
    }

    private void OnLeaveCurrencyStore()
    {
        if (!IsAlive || _expensiveBundle is not { } bundle)
            return;
        _expensiveBundle = null;
        if (_invoked && bundle.PriceNow(currentSale) <= _agreedPrice && HasSufficientFundsFor(bundle, _expensiveType, currentSale))
            AttemptDirectPurchase(bundle, _expensiveType, _onPurchaseCompleted);
        else
            DirectPurchaseCompleted(Cancelled, null, chatNotify: false);
    }
}
