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

        [Column("value_multiplier")]
        public string valueMultiplier { get; } = "1";

        [Column("featureimage")]
        public string? featureImage { get; }

        [Column("text_key")]
        public string? textKey { get; }

        [Column("name_volume")]
        public string? nameVolume { get; }
        public Dictionary<Commodity, BundleContents> contents { get; } = [];

        public string name => Text(nameVolume, "No name defined for product", "STORE_BEST_VALUE");
        public string description => Text(_descriptionVolume, "No description defined for product", "SPECIAL_OFFER");
        public string? icon => _icon ?? contents.Keys.FirstOrDefault()?.icon;
        public int minRank => contents.Count == 0 ? 0 : contents.Keys.Min(commodity => commodity.minRank);
        public float Discount => _productPromos.GetValueOrDefault(id) is { Active: true } promo ? promo.Discount : 0;

        public int GetQuantity(Commodity commodity) => contents.GetValueOrDefault(commodity).quantity;

        public int GetLevel(Commodity commodity) => contents.GetValueOrDefault(commodity).level;

        public T? FindFirstCommodity<T>()
            where T : Commodity => contents.Keys.OfType<T>().FirstOrDefault();

        public int ComputePurchaseCost(int quantity, bool includeDiscount)
        {
            float discount = includeDiscount ? Discount : 0;
            long unitCost = discount == 0 ? baseCost : (long)MathF.Round(MathF.Max(0, 1 - discount / 100) * baseCost);
            // A sum that does not fit is more than anybody has; it must not wrap round to a bargain.
            return int.CreateSaturating(quantity * unitCost);
        }

        /// <summary>The price of one unit in a sale that takes off a fraction, such as 0.25.</summary>
        public int ComputeSalePrice(float salePCT) => baseCost - (int)MathF.Floor(baseCost * salePCT);

        public bool IsCashPurchase() => paymentModel != PaymentModel.Gold;

        public string CreatePricingString(bool marketMode, int quantity, float salePCT) =>
            FormatCurrency(quantity * ComputeSalePrice(salePCT));

        public string CreateMultiplicityString(Commodity commodity) =>
            Texts.Format("general_text", "ITEM_MULT_FMT", GetQuantity(commodity));

        public int GetCashResalePrice(int quantity)
        {
            float value = paymentModel switch
            {
                PaymentModel.Gold => baseCost * Currencies.FindLeastFavourableGoldExchange(),
                PaymentModel.Cash => baseCost,
                _ => 0,
            };
            return (int)MathF.Round(value * GameGlobals.resaleValue * quantity);
        }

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
