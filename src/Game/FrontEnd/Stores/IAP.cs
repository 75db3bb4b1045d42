namespace Vq8;

/// <summary>Stands in: the module that sells gold for real money. No store is attached, so nothing gets a price or can be bought.</summary>
public sealed class IAP : Component
{
    public Dataset? dataset;

    public IReadOnlyList<SKU> skus { get; private set; } = [];

    /// <summary>The store's prices and texts have been written into the products.</summary>
    public bool initializedIAP { get; internal set; }

    public bool Ready => initializedIAP;

    public void Init(List<SKU> products) => skus = products;

    public SKU? FindSKU(string id, bool searchStore) => skus.FirstOrDefault(entry => (searchStore ? entry.storeSku : entry.sku) == id);

    public void Purchase(string sku, string payload, PurchaseDelegate callback)
    {
        Debug.LogError("IAB: cannot do purchases just now");
        callback(null, null);
    }

    /// <summary>The reply is the server's last, if it was asked at all.</summary>
    /// <summary>Hears the product, the server's reply and the receipt of every purchase that has ended.</summary>
    public Action<string, Dictionary<string, ParseNode>?, IReceipt?>? PurchaseFinishObserver { get; set; }

    public delegate void PurchaseDelegate(IReceipt? receipt, Dictionary<string, ParseNode>? reply);

    /// <summary>How a purchase went.</summary>
    public interface IReceipt
    {
        SKU? Product { get; }
        string ProductID { get; }
        string TransactionID { get; }
        string EVID { get; }
        string DeveloperPayload { get; }
        bool AutoRenewing { get; }
        bool Error { get; }
        string ErrorText { get; }
        bool Cancelled { get; }
        bool Developer { get; }
        string RawData { get; }
    }

    public sealed class SKU(
        string sku,
        string? storeSku,
        int amount,
        string price,
        string title,
        string description,
        float priceAmount,
        string currencyCode
    )
    {
        public string sku = sku;
        public string storeSku = string.IsNullOrEmpty(storeSku) ? sku : storeSku;
        public int amount = amount;
        public string price = price;
        public string title = title;
        public string description = description;
        public float priceAmount = priceAmount;
        public string currencyCode = currencyCode;
        public int PriceAmountMinorCurrency;
    }
}
