/*
 * Holds one black market offer as the player's record describes it. Update copies a data section
 * into the fields, and the properties work out stock, running time and discount from them afresh
 * at each read. ComputePurchaseCost builds on these: it takes the stepped price from
 * Constants.MarketPrice and then, if asked, applies Discount.
 */
namespace Heist;

public sealed partial class PlayerProfile
{
    /// <summary>An offer of the black market: a product that gets dearer with every unit bought, or a bundle.</summary>
    public sealed class GreyMarketItem : Constants.IDiscountable
    {
        public bool IsBundle;

        /// <summary>The id of the product or of the bundle.</summary>
        public string OfferID = "";

        public int Priority;
        public int MaxAmount;
        public int Purchased;
        public int TimesOffered;
        public Constants.PaymentModel PaymentType;
        public int PriceBase;
        public int PriceStep;
        public DateTime StartsAt;

        /// <summary>The first moment at which the offer no longer runs.</summary>
        public DateTime EndsOn;

        private float _discount;

        public int Available => MaxAmount - Purchased;
        public bool Running => TimeHelper.nowDT >= StartsAt && TimeHelper.nowDT < EndsOn;
        public TimeSpan TimeRemaining => Running ? EndsOn - TimeHelper.nowDT : TimeSpan.Zero;

        /// <summary>
        /// A bundle's discount comes from its definition at each read, since Update fills _discount
        /// for products only. When the definition is missing, the error is logged at each read and
        /// the stored value is returned.
        /// </summary>
        public float Discount
        {
            get
            {
                if (!IsBundle)
                    return _discount;
                if (Constants.FetchBundle(OfferID) is { } bundle)
                    return bundle.Discount;
                Debug.LogErrorf("{0} - no such bundle", OfferID);
                return _discount;
            }
        }

        /// <summary>What is sold out shows the price of its last unit.</summary>
        public int ComputePurchaseCost(int quantity, bool includeDiscount)
        {
            // With MaxAmount 5 and Purchased 5 nothing is available, so the price is that of one
            // unit after 4 sold, whatever the quantity asked for.
            int cost =
                Available > 0
                    ? Constants.MarketPrice(PriceBase, PriceStep, Purchased, quantity)
                    : Constants.MarketPrice(PriceBase, PriceStep, MaxAmount - 1, 1);
            return includeDiscount ? Constants.Discounted(cost, Discount) : cost;
        }

        /// <summary>
        /// Each old value is the fallback for its key, so a section with only some keys leaves the
        /// other fields as they were. The two times are the exception: unless both are present, the
        /// offer becomes open-ended. IsBundle has to be read before the discount, which depends on
        /// it.
        /// </summary>
        public void Update(DataSection ds)
        {
            OfferID = ds.Text("offerID", OfferID);
            IsBundle = ds.Flag("type", IsBundle);
            Priority = ds.Int("priority", Priority);
            MaxAmount = ds.Int("maxAmount", MaxAmount);
            Purchased = ds.Int("purchased", Purchased);
            TimesOffered = ds.Int("timesOffered", TimesOffered);
            if (ds.Get("currency", out string currency))
                ReadCurrency(currency);
            PriceBase = ds.Int("priceBase", PriceBase);
            PriceStep = ds.Int("priceStep", PriceStep);
            if (!IsBundle)
                _discount = ds.Float("discount", _discount);
            (StartsAt, EndsOn) =
                ds.Get("startsAt", out long start) && ds.Get("endsOn", out long end)
                    ? (TimeHelper.MillisecondsSinceEpochToUTCTime(start), TimeHelper.MillisecondsSinceEpochToUTCTime(end))
                    : (DateTime.MinValue, DateTime.MaxValue);
        }

        /// <summary>
        /// An empty or unknown name is logged and leaves PaymentType unchanged. The match is
        /// case-sensitive.
        /// </summary>
        private void ReadCurrency(string currency)
        {
            if (string.IsNullOrEmpty(currency))
                Debug.LogErrorf("No currency specified in offer '{0}'", OfferID);
            else if (Enum.TryParse(currency, out Constants.PaymentModel model))
                PaymentType = model;
            else
                Debug.LogErrorf("Offer {0} specified invalid currency '{1}'", OfferID, currency);
        }
    }
}
