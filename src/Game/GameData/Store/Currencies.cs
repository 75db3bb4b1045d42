/*
 * Keeps the packs of gold, cash and gacha rewards, each as a dictionary by id and a list made from
 * it. Load fills all three, but leaves them alone once the purchase module is initialised. The
 * exchange rates come from cash packs whose bundle is priced in gold, so they need both the packs
 * and the bundle catalogue to be loaded; ProductBundle uses the lowest rate for resale.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>The packs of gold and cash, and what one is worth in the other.</summary>
    public static class Currencies
    {
        private static readonly Dictionary<string, CurrencySKU> _goldSKUs = [];
        private static readonly Dictionary<string, CurrencySKU> _cashSKUs = [];
        private static readonly Dictionary<string, CurrencySKU> _gachaReward = [];

        public static List<CurrencySKU> GoldSKUs { get; private set; } = [];
        public static List<CurrencySKU> CashSKUs { get; private set; } = [];
        public static List<CurrencySKU> GachaRewards { get; private set; } = [];

        /// <summary>
        /// A pack counts once it has a price above zero, which it lacks when freshly loaded.
        /// </summary>
        public static int ValidGoldSKUS => GoldSKUs.Count(pack => pack.Validated);

        public static bool GoldSellingReady
        {
            get
            {
                // Only a live module that is not ready stops here; without a live module the
                // answer depends on the packs alone.
                if (Purchases.Live() is { Ready: false })
                    Debug.LogError("IAP system not initialised, Gold selling not ready");
                else if (ValidGoldSKUS < 1)
                    Debug.LogError("No Valid gold SKUs, Gold selling not ready. Trying reloading...");
                else
                    return true;
                return false;
            }
        }

        private static IAP? Purchases => GameData.Instance.Live()?.InAppPurchases;

        public static void Load()
        {
            // The purchase module holds the packs' entries from then on and must not be left with stale ones.
            if (Purchases.Live() is { initializedIAP: true })
                return;

            LoadGoldSkus();
            CashSKUs = UpdateCurrency("cash_purchase", _cashSKUs);
            GachaRewards = UpdateCurrency("gacha_currency_rewards", _gachaReward);
            // Runs after loading because it replaces the title and description that the pack was
            // given then.
            GachaRewards.ForEach(reward => reward.UpdateGachaCashDescription());
        }

        /// <summary>
        /// Has no check for an initialised purchase module, unlike Load.
        /// </summary>
        public static void LoadGoldSkus() => GoldSKUs = UpdateCurrency("gold_purchase", _goldSKUs);

        /// <summary>
        /// The dictionary is updated in place, and the list is a fresh copy of its values.
        /// </summary>
        public static List<CurrencySKU> UpdateCurrency(string filename, Dictionary<string, CurrencySKU> skus)
        {
            UpdateCommodities(filename, skus);
            return [.. skus.Values];
        }

        public static CurrencySKU? FindGoldSKU(string sku) => _goldSKUs.GetValueOrDefault(sku);

        /// <summary>
        /// The first pack in the list whose id ends so, compared by exact characters; null when
        /// there is none.
        /// </summary>
        public static CurrencySKU? FindGoldSKUBySuffix(string suffix) =>
            GoldSKUs.Find(pack => pack.productID.EndsWith(suffix, StringComparison.Ordinal));

        /// <summary>
        /// Cash for one gold. DefaultIfEmpty supplies a 0 when no pack qualifies, as Min would
        /// throw on an empty sequence.
        /// </summary>
        public static float FindLeastFavourableGoldExchange() => CashPerGold().DefaultIfEmpty().Min();

        public static float FindMostFavourableGoldExchange() => CashPerGold().DefaultIfEmpty().Max();

        public static string GetDescription(string sku) => Texts.Get("cash_gold_sku_description_text", sku);

        /// <summary>
        /// Empties the dictionaries only; the public lists are copies and keep their packs until
        /// the next load.
        /// </summary>
        internal static void Forget()
        {
            _goldSKUs.Clear();
            _cashSKUs.Clear();
            _gachaReward.Clear();
        }

        private static IEnumerable<float> CashPerGold()
        {
            foreach (CurrencySKU pack in CashSKUs)
            {
                // A pack of 50,000 cash whose bundle costs 10 gold gives 5,000. The base cost
                // counts, not a promotion's price, and requiring it to be above 0 avoids a
                // division by zero.
                if (FetchBundle(pack.productID) is { paymentModel: PaymentModel.Gold, baseCost: > 0 } bundle)
                    yield return pack.amount / (float)bundle.baseCost;
            }
        }
    }
}
