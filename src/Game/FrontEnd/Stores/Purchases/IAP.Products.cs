/*
 * Describes the products on sale for real money and the form in which store data about them
 * arrives. ApplySKUData finds a SKU by its storeSku and overwrites its texts and prices in place
 * from an IAPEntry. Entries are built from the store's products in OnInitialized or read from JSON
 * as an IAPContainer in OnUpdatedSKUs.
 */
namespace Vq8;

public sealed partial class IAP
{
    /// <summary>A product for real money. It has no price until the store has given it one.</summary>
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
        /// <summary>
        /// Without a store id of its own, null or empty, the product goes by the same id in both
        /// places: sku "gold_a" then has storeSku "gold_a".
        /// </summary>
        public string storeSku = string.IsNullOrEmpty(storeSku) ? sku : storeSku;
        public string price = price;
        public string title = title;
        public string description = description;
        public float priceAmount = priceAmount;
        public string currencyCode = currencyCode;
        public int amount = amount;

        /// <summary>Its place in the catalogue, from 1.</summary>
        public int index;
        public bool subscription;
        public string subscriptionPeriod = "";
        public string subscriptionFreeTrialPeriod = "";
        /// <summary>
        /// Worked out by ApplySKUData from priceAmount and the currency; zero until then.
        /// </summary>
        public int PriceAmountMinorCurrency;

        public void SetSubscription(string period, string freeTrialPeriod)
        {
            subscription = true;
            subscriptionPeriod = period;
            subscriptionFreeTrialPeriod = freeTrialPeriod;
        }
    }

    public sealed record IAPContainer(IAPEntry[]? skus);

    /// <summary>What the store says of a product.</summary>
    public sealed record IAPEntry
    {
        /// <summary>
        /// The JSON reader matches these names exactly, case included, so renaming a property
        /// leaves it at its default.
        /// </summary>
        public float priceamount { get; init; }
        public string price { get; init; } = "";
        public string currency { get; init; } = "";
        public string description { get; init; } = "";
        public string title { get; init; } = "";
        public string id { get; init; } = "";
        public string subsPeriod { get; init; } = "";
        public string subsFreeTrialPeriod { get; init; } = "";
    }
}
