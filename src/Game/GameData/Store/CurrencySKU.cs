/*
 * Describes one pack from a table of currencies and pairs it with an entry for the purchase
 * module. Load reads the columns first and then builds that entry from them. Name, description,
 * price and productID are all read through the entry, so they must not be used before Load, while
 * amount, quality and icon come straight from the columns.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>A pack of gold or cash.</summary>
    [OtherColumns(OtherColumnsAttribute.Bare, "disabled")]
    public sealed class CurrencySKU : Commodity, ConstantsDef
    {
        /// <summary>
        /// The price of a pack until the store's own is written into its entry; Validated tests
        /// against it.
        /// </summary>
        public const float InvalidPrice = 0;

        [Column("sku", Empty.Zero)]
        private readonly string _id = null!;

        [Column("key", Empty.Zero)]
        private readonly string? _currency = null;

        [Column("postfix")]
        private readonly string? _postfix = null;

        /// <summary>The pack's entry in the purchase module, which writes the store's price and texts into it.</summary>
        public IAP.SKU sku { get; private set; } = null!;

        public override string productID => sku.sku;

        [Column("available")]
        public override bool available { get; }
        public override string name => sku.title;
        /// <summary>
        /// Only the exact word "gold" makes a gold pack; an empty key makes it cash.
        /// </summary>
        public override ProductType productType => _currency == "gold" ? ProductType.Gold : ProductType.Cash;

        [Column("quality", Empty.Zero)]
        public override CommodityQuality quality { get; }
        public override int minRank => 0;
        public override string icon => iconName;
        public override string description => sku.description;

        [Column("amount")]
        public int amount { get; }

        [Column("icon_name")]
        public string iconName { get; } = null!;

        [Column("bonus_bundle")]
        public string? bonusBundleID { get; }

        [Column("ui_prefab")]
        public string? uiPrefab { get; }
        public string price => sku.price;
        public float priceAmount => sku.priceAmount;
        /// <summary>
        /// The pattern also gives false, rather than throwing, while there is no entry yet.
        /// </summary>
        public bool Validated => sku is { priceAmount: > InvalidPrice };

        public void Load(ParseCsv csv)
        {
            // Must come first, since the id, amount and product type below are taken from the
            // columns.
            Columns.ReadRecord(this, csv);
            // An id "pack1" with postfix "b" becomes "pack1.b"; without a postfix the id stands
            // alone.
            string storeId = string.IsNullOrEmpty(_postfix) ? _id : $"{_id}.{_postfix}";
            // A new entry replaces the old one, so a price written into the old one is gone and
            // Validated is false again.
            sku = new IAP.SKU(
                _id,
                storeId,
                amount,
                productType == ProductType.Gold ? "$$$" : "",
                Texts.Get("cash_gold_sku_name_text", _id),
                Currencies.GetDescription(_id),
                InvalidPrice,
                "USD"
            );
        }

        public void UpdateGachaCashDescription() =>
            sku.title = sku.description = Texts.Format("cash_gold_sku_name_text", "cash_format", amount);
    }
}
