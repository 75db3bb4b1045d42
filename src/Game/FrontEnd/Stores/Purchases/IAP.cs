/*
 * Connects the game to DesktopStore and decides when buying is possible. Init comes first: it
 * takes the catalogue, numbers it and starts the store, which answers through OnInitialized or
 * OnInitializeFailed. OnInitialized keeps the controller and copies the store's prices into the
 * products; OnUpdatedSKUs does the same from JSON, without a controller. Both end in BecomeReady,
 * which also asks for a retry if purchases are pending.
 */
using Tarvik;

namespace Vq8;

/// <summary>
/// Sells gold through the platform's store. The server opens a purchase, the store takes the payment, and the server is shown the receipt.
/// From the payment until the server has judged it, the receipt is kept on the device.
/// </summary>
public sealed partial class IAP : Component, IStoreListener
{
    private const int LogPiece = 900;

    /// <summary>
    /// Must be set before a purchase begins, since Begin sends through it without a null check.
    /// </summary>
    public Dataset? userData;

    /// <summary>
    /// Null until the store has started; purchases and confirmations go through it.
    /// </summary>
    private DesktopStore? controller;
    /// <summary>
    /// Set by Init and cleared by OnUpdatedSKUs. While it is set, another Init returns without a
    /// word.
    /// </summary>
    private bool _fetchingIAP;

    /// <summary>The reply is the server's last, if it was asked at all.</summary>
    public delegate void PurchaseDelegate(IReceipt? receipt, Dictionary<string, ParseNode>? reply);

    public delegate void PurchaseObserver(string sku, Dictionary<string, ParseNode>? reply, IReceipt? receipt);

    public delegate void SKUsUpdatedObserver();

    public delegate void OnPurchaseCompleteCallback(string rawData, bool cancelled);

    public IReadOnlyList<SKU> allSKUs { get; private set; } = [];

    /// <summary>Hears of every purchase that the server has accepted.</summary>
    public PurchaseObserver? PurchaseFinishObserver { get; set; }

    public SKUsUpdatedObserver? OnSKUsUpdated { get; set; }

    /// <summary>The store's prices and texts have been written into the products.</summary>
    public bool initializedIAP { get; internal set; }

    public bool Ready { get; private set; }

    /// <summary>
    /// Both are needed: OnUpdatedSKUs can set Ready while there is still no controller to buy
    /// through.
    /// </summary>
    public bool CanPurchase() => controller != null && Ready;

    public bool IsFreeTrialAvailable() => false;

    public bool SubscriptionsSupported() => false;

    public void Consume(string sku) { }

    public void OnConsumeComplete(string text) { }

    /// <summary>
    /// searchStore chooses which of the two ids is compared, and they can differ. The match is
    /// exact, the first hit wins, and a null id or an empty catalogue gives null.
    /// </summary>
    public SKU? FindSKU(string? id, bool searchStore) => allSKUs.FirstOrDefault(entry => (searchStore ? entry.storeSku : entry.sku) == id);

    public void Init(List<SKU> products)
    {
        if (Ready)
        {
            Debug.LogError("Trying to init IAP system but it is already initialised, skipping");
            return;
        }
        if (_fetchingIAP)
            return;
        (_fetchingIAP, allSKUs) = (true, products);
        // The first product gets 1. Begin sends this number to the server, so the order of the
        // list matters.
        foreach ((int position, SKU product) in products.Index())
            product.index = position + 1;
        DesktopStore.Initialize(this, products.Select(product => new StoreProduct(product.storeSku, product.subscription)));
    }

    public void OnInitialized(DesktopStore controller)
    {
        this.controller = controller;
        // Products that the store does not offer are passed over and keep the values they were
        // made with.
        foreach (StoreProduct product in controller.Products.Where(product => product.AvailableToPurchase))
        {
            ApplySKUData(
                new IAPEntry
                {
                    id = product.Id,
                    title = product.Title,
                    description = product.Description,
                    priceamount = (float)product.Price,
                    price = product.PriceText,
                    currency = product.CurrencyCode,
                }
            );
        }
        BecomeReady();
    }

    /// <summary>
    /// Only logs. Without a controller CanPurchase stays false, so Purchase answers "not ready".
    /// </summary>
    public void OnInitializeFailed(DesktopStore.StartFailure reason, string message)
    {
        LogStoreError($"Billing failed to initialize: {reason}, {message}");
        LogStoreError(
            reason switch
            {
                DesktopStore.StartFailure.PurchasingUnavailable => "Billing disabled!",
                DesktopStore.StartFailure.NoProductsAvailable => "No products available for purchase!",
                _ => "Is your App correctly uploaded on the relevant publisher console?",
            }
        );
    }

    /// <summary>Takes the prices from a list in JSON instead of from the store.</summary>
    public void OnUpdatedSKUs(string json)
    {
        // Cleared before parsing, so that a broken or empty list does not leave it set.
        _fetchingIAP = false;
        IAPEntry[] entries;
        try
        {
            // The JSON text "null" and an object without "skus" both count as an empty list, which
            // is turned away below without making the store ready.
            entries = System.Text.Json.JsonSerializer.Deserialize<IAPContainer>(json)?.skus ?? [];
        }
        catch (System.Text.Json.JsonException fault)
        {
            Debug.LogErrorf("IAB: OnUpdatedSKUs: exception when parsing SKUs: {0}", fault.Message);
            Debug.LogError(json);
            return;
        }
        if (entries.Length == 0)
        {
            Debug.LogError("Got empty decoded IAP list, skipping initialisation");
            return;
        }
        // The prices go in before Ready is set and before OnSKUsUpdated is called, so the
        // observers find them in place.
        Array.ForEach(entries, ApplySKUData);
        BecomeReady();
        OnSKUsUpdated?.Invoke();
    }

    /// <summary>
    /// An entry for an unknown product is ignored. Otherwise the SKU is changed in place, and
    /// whoever holds it sees the new values.
    /// </summary>
    public void ApplySKUData(IAPEntry entry)
    {
        if (FindSKU(entry.id, searchStore: true) is not { } product)
            return;
        (product.title, product.description) = (entry.title, entry.description);
        product.price = entry.price;
        product.currencyCode = entry.currency;
        product.priceAmount = entry.priceamount;
        CurrencyRegistry.Instance.TryGetCurrency(entry.currency, out Currency currency);
        product.PriceAmountMinorCurrency = CurrencyHelper.ConvertToMinorUnits(currency, entry.priceamount);
        if (!product.subscription)
            return;
        product.SetSubscription(entry.subsPeriod, entry.subsFreeTrialPeriod);
        Debug.Info($"IAB: subscription '{product.sku}' updated, period={entry.subsPeriod} freeTrial={entry.subsFreeTrialPeriod}");
    }

    private static void LogStoreError(string text)
    {
        // A text of 2000 characters is logged as pieces of 900, 900 and 200; an empty one logs
        // nothing.
        foreach (char[] piece in text.Chunk(LogPiece))
            Debug.LogError(new string(piece));
    }

    private void BecomeReady()
    {
        Ready = initializedIAP = true;
        // Records left from an earlier run cause a retry. The flag is only ever raised here, so a
        // request already made is kept.
        retryLastPurchase |= PendingEvids.Length > 0;
    }
}
