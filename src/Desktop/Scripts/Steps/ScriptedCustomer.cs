/*
 * Stands in as the buyer at the play-money store. The step starts the store with one product for
 * each gold pack and an instance of this listener, and the rest happens in the store's callbacks,
 * which buy the wished product and log the outcome.
 */
using Heist;

namespace Desktop;

/// <summary>Deals with the play-money store in the game's place, and logs what it hears, as in "Store: paid gold_pinch".</summary>
internal sealed class ScriptedCustomer(string? wish) : IStoreListener
{
    void IStoreListener.OnInitialized(DesktopStore controller)
    {
        // The purchase waits for this callback because it needs the controller. Without a product
        // in the step, the visit only opens the store.
        if (wish is not null)
            controller.InitiatePurchase(wish, "{}");
    }

    void IStoreListener.OnInitializeFailed(DesktopStore.StartFailure reason, string message) => Log.Info($"Store: {reason}");

    void IStoreListener.OnPurchaseFailed(StoreProduct product, DesktopStore.PurchaseFailure reason) => Log.Info($"Store: {reason}");

    DesktopStore.Processing IStoreListener.ProcessPurchase(StoreProduct product)
    {
        Log.Info($"Store: paid {product.Id}");
        return DesktopStore.Processing.Complete;
    }

    [Step("platform store visit _")]
    private static void Visit(string? product = null) =>
        DesktopStore.Initialize(
            new ScriptedCustomer(product),
            Constants.Currencies.GoldSKUs.Select(pack => new StoreProduct(pack.sku.storeSku))
        );
}
