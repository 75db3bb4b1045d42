namespace Vq8;

/// <summary>The module that sells gold for real money. No store is attached to it, so its products never get a price.</summary>
public sealed class IAP : Component
{
    public Dataset? dataset;

    public IReadOnlyList<SKU> skus { get; private set; } = [];

    /// <summary>The store's prices and texts have been written into the products.</summary>
    public bool initializedIAP { get; internal set; }

    public bool Ready => initializedIAP;

    public void Init(List<SKU> products) => skus = products;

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
    }
}
