/*
 * Holds one bundle of the store and works out what it costs, what it sells back for and how it is
 * shown. BundleReader creates it, fills its columns and adds its contents. Prices are not stored:
 * each call combines the base cost with the promotion that runs at that moment and, for bags,
 * rifles and their upgrades, a gear sale.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>A priced package of commodities.</summary>
    [OtherColumns(null, "index", "disabled", "description")]
    public sealed class ProductBundle(string id) : IDiscountable, IStockItem
    {
        [Column("icon")]
        private readonly string? _icon = null;

        [Column("desc_volume")]
        private readonly string? _descriptionVolume = null;

        public string productID => id;

        [Column("category")]
        public BundleType category { get; }

        [Column("available")]
        public bool available { get; }

        [Column("payment_model")]
        public PaymentModel paymentModel { get; }

        [Column("base_cost")]
        public int baseCost { get; }

        /// <summary>
        /// Stays "1" when the cell is empty, as an empty cell keeps the member's value.
        /// </summary>
        [Column("value_multiplier")]
        public string valueMultiplier { get; } = "1";

        [Column("featureimage")]
        public string? featureImage { get; }

        [Column("text_key")]
        public string? textKey { get; }

        [Column("name_volume")]
        public string? nameVolume { get; }
        /// <summary>
        /// Filled by BundleReader, which clears it when the catalogue is loaded again, so a
        /// reference to it sees the change.
        /// </summary>
        public Dictionary<Commodity, BundleContents> contents { get; } = [];

        public string name => Text(nameVolume, "No name defined for product", "STORE_BEST_VALUE");
        public string description => Text(_descriptionVolume, "No description defined for product", "SPECIAL_OFFER");
        /// <summary>
        /// Falls back to the first commodity's icon, and to null when the bundle is empty.
        /// </summary>
        public string? icon => _icon ?? contents.Keys.FirstOrDefault()?.icon;
        /// <summary>
        /// The lowest rank among the contents, so one commodity of low rank is enough. Min would
        /// throw on an empty bundle, hence the 0.
        /// </summary>
        public int minRank => contents.Count == 0 ? 0 : contents.Keys.Min(commodity => commodity.minRank);
        public float Discount => DiscountAt(TimeHelper.nowDT);

        public float DiscountAt(DateTime moment) =>
            _productPromos.GetValueOrDefault(id) is { } promo && promo.IsActiveAt(moment) ? promo.Discount : 0;

        /// <summary>
        /// What one unit costs, for whoever shows it, decides by it or charges it. Of its promotion and a sale on bags and rifles, the one
        /// that takes off more counts.
        /// </summary>
        public int PriceAt(DateTime moment, int gearSalePercent)
        {
            bool isGear = category is BundleType.Bag or BundleType.Rifle or BundleType.BagUpgrade or BundleType.RifleUpgrade;
            // With a base cost of 1000, a promotion of 20 gives 800 and a gear sale of 25 gives
            // 750, so the price is 750; the two never add up. Rounding differs: 50 percent off 5
            // is 2 by promotion, where 2.5 goes to the even neighbour, but 3 by sale, where the
            // cut is rounded down.
            return Math.Min(Discounted(baseCost, DiscountAt(moment)), ComputeSalePrice(isGear ? gearSalePercent / 100f : 0));
        }

        /// <summary><see cref="PriceAt"/> by the client's clock.</summary>
        public int PriceNow(PlayerProfile.SalesInfo? gearSale = null) =>
            PriceAt(TimeHelper.nowDT, gearSale?.IsSaleActive() == true ? gearSale.saleAmt : 0);

        /// <summary>
        /// A commodity that is not in the bundle gives 0, from the default entry.
        /// </summary>
        public int GetQuantity(Commodity commodity) => contents.GetValueOrDefault(commodity).quantity;

        public int GetLevel(Commodity commodity) => contents.GetValueOrDefault(commodity).level;

        public T? FindFirstCommodity<T>()
            where T : Commodity => contents.Keys.OfType<T>().FirstOrDefault();

        /// <summary>A sum that does not fit is more than anybody has; it must not wrap round to a bargain.</summary>
        public int ComputePurchaseCost(int quantity, bool includeDiscount) =>
            int.CreateSaturating((long)quantity * (includeDiscount ? PriceNow() : baseCost));

        /// <summary>The price of one unit in a sale that takes off a fraction, such as 0.25.</summary>
        public int ComputeSalePrice(float salePCT) => baseCost - (int)MathF.Floor(baseCost * salePCT);

        /// <summary>
        /// True for free and rewarded bundles too, not just for those priced in cash.
        /// </summary>
        public bool IsCashPurchase() => paymentModel != PaymentModel.Gold;

        /// <summary>
        /// Starts from the base cost and takes off the given fraction alone; a promotion plays no
        /// part.
        /// </summary>
        public string CreatePricingString(bool marketMode, int quantity, float salePCT) =>
            FormatCurrency(quantity * ComputeSalePrice(salePCT));

        public string CreateMultiplicityString(Commodity commodity) =>
            Texts.Format("general_text", "ITEM_MULT_FMT", GetQuantity(commodity));

        public int GetCashResalePrice(int quantity)
        {
            // Gold is turned into cash at the lowest rate, so 10 gold at 5,000 counts as 50,000.
            // Without a cash pack sold for gold the rate, and so the resale price, is 0.
            float value = paymentModel switch
            {
                PaymentModel.Gold => baseCost * Currencies.FindLeastFavourableGoldExchange(),
                PaymentModel.Cash => baseCost,
                _ => 0,
            };
            // Rounded once, after multiplying by the quantity, so fractions of single units are
            // not lost one by one.
            return (int)MathF.Round(value * GameGlobals.resaleValue * quantity);
        }

        /// <summary>
        /// Needs both a key and a volume; otherwise it logs the error and the bundle's id at each
        /// call and shows a general store text.
        /// </summary>
        private string Text(string? volume, string error, string fallbackKey)
        {
            if (textKey != null && volume != null)
                return Texts.Get(volume, textKey);

            Debug.LogError(error);
            Debug.Info(id);
            return Texts.Get("store_text", fallbackKey);
        }
    }
}
