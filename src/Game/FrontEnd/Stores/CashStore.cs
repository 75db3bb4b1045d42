namespace FE;

/// <summary>Stands in: the cash store says that it is not open yet, and is left at once.</summary>
public sealed class CashStore : Component
{
    public enum StoreCloseReasons
    {
        SWITCH_STORE,
        PURCHASE_COMPLETED,
        CANCELLED,
        DISABLED,
    }

    // OWED(money)
    public bool attemptingPurchase => false;

    public bool isShowing => Object.Active;

    public void ShowCashStore(string? contextMessage, Action<StoreCloseReasons>? onLeaveStore) =>
        Core.instance.ShowNotOpenYet(() => onLeaveStore?.Invoke(StoreCloseReasons.CANCELLED));

    public void HideCashStore(StoreCloseReasons reason = StoreCloseReasons.CANCELLED) => Object.Active = false;
}
