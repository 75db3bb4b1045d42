namespace Heist;

/// <summary>Hears from the store, always in a later frame than its own call.</summary>
public interface IStoreListener
{
    void OnInitialized(DesktopStore controller);

    void OnInitializeFailed(DesktopStore.StartFailure reason, string message);

    /// <summary>Also for purchases of earlier runs. One that is left pending comes again at the next start.</summary>
    DesktopStore.Processing ProcessPurchase(StoreProduct product);

    void OnPurchaseFailed(StoreProduct product, DesktopStore.PurchaseFailure reason);
}
