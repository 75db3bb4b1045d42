/*
 * Reports store purchases along two routes. Prompts and errors become analytics events through
 * PurchaseCommon, while a finished purchase goes to AnalyticsClient as revenue, provided its
 * product is a known currency. Developer receipts count as revenue only when reportDevIAPs is set.
 */
namespace Heist;

// Purchases in the platform's store.
public sealed partial class MetaAnalytics
{
    public static void OnPurchasePrompt(IAP.SKU? sku) => PurchaseCommon("purchasePrompt", sku, null);

    public static void OnPurchaseError(IAP.IReceipt receipt) =>
        PurchaseCommon("purchaseError", receipt.Product, Fields("error", receipt.ErrorText));

    public static void OnPurchaseDone(IAP.IReceipt receipt, bool outOfAppPurchase)
    {
        // Leaves before the product lookup, so a skipped developer purchase logs no error.
        if (receipt.Developer && !reportDevIAPs)
            return;
        Constants.Commodity? bought = Constants.FetchCommodity(receipt.ProductID);
        if (bought == null)
            Debug.LogErrorf("Purchase error: unrecognised product ID: '{0}'", receipt.ProductID);
        else if (bought is not Constants.CurrencySKU)
            Debug.LogErrorf("Unsupported purchase: {0}. Expected currency.", receipt.ProductID);
        else
            ReportPurchaseToAttributionNetworks(receipt);
    }

    /// <summary>
    /// Repeats the developer check because it is public and can be reached without OnPurchaseDone.
    /// A receipt that passes the checks but has no product is dropped without a log entry.
    /// </summary>
    public static void ReportPurchaseToAttributionNetworks(IAP.IReceipt receipt)
    {
        if (receipt.Cancelled || receipt.Error)
            Debug.LogErrorf("Purchase not reported: cancelled={0}, error={1}", receipt.Cancelled, receipt.Error);
        else if (receipt.Developer && !reportDevIAPs)
            Debug.LogError("Developer purchase not reported");
        else if (receipt.Product is { } product)
            AnalyticsClient.SendRevenue(product.currencyCode, product.priceAmount, product.sku, product.title, "", 1, product.priceAmount);
    }

    private static void PurchaseCommon(string id, IAP.SKU? sku, AnalyticsPayload? payload)
    {
        payload ??= [];
        // Product ID and name are present even without a SKU, as UNKNOWN; the price fields below
        // need one.
        payload.With("productID", sku?.sku ?? UNKNOWN).With("itemName", sku?.title ?? UNKNOWN);
        if (sku != null)
            payload.With("realCurrencyType", sku.currencyCode).With("realCurrencyAmount", sku.PriceAmountMinorCurrency);
        SendEvent(id, payload);
    }
}
