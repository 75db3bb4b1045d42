/*
 * Holds the store's catalogue and answers questions about prices, categories and resale.
 * LoadProductBundles reads the bundles and their promotions and then derives the discounted and
 * the grouped views. LoadStoreData builds the bag and rifle views from the grouped one, so it must
 * run after that. The views are snapshots: they change when they are loaded again, while the
 * prices of the bundles in them are worked out at the time of asking.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>
    /// Promotions by bundle id. ProductBundle looks here at each call, so a reload changes prices
    /// without touching the bundles.
    /// </summary>
    private static Dictionary<string, ProductPromo> _productPromos = [];

    /// <summary>A bundle outlives a reload, so whoever shows one or has agreed to its price sees when that is tuned.</summary>
    public static Dictionary<string, ProductBundle> ProductBundles { get; private set; } = [];

    /// <summary>The bundles whose promotion was running when the catalogue was loaded.</summary>
    public static Dictionary<string, ProductBundle> DiscountedBundles { get; private set; } = [];

    public static Dictionary<BundleType, List<ProductBundle>> SortedProductBundles { get; private set; } = [];
    public static Dictionary<string, ProductBundle> BagBundles { get; private set; } = [];
    public static Dictionary<string, ProductBundle> RifleBundles { get; private set; } = [];
    public static List<MiscProduct> MiscProducts { get; private set; } = [];
    public static List<TagProduct> TagProducts { get; private set; } = [];

    public static void LoadProductBundles()
    {
        // The old catalogue goes to the reader, which takes its objects over for ids that are
        // still in the table; a bundle that is gone from the table drops out.
        Dictionary<string, ProductBundle> known = ProductBundles;
        ProductBundles = [];
        ReadTable("product_bundles", new BundleReader(ProductBundles, known).ReadRecord);
        // Must come before the next line, since Discount looks its promotion up in the table
        // loaded here.
        LoadProductPromos();
        DiscountedBundles = ProductBundles.Where(entry => entry.Value.Discount > 0).ToDictionary();
        SortedProductBundles = Group(ProductBundles.Values, bundle => bundle.category);
    }

    public static void LoadProductPromos()
    {
        _productPromos = [];
        foreach (ProductPromo promo in LoadList<ProductPromo>("product_bundle_promos"))
        {
            // The first promotion for an id wins and later ones are reported; one without an id is
            // left out silently.
            if (!string.IsNullOrEmpty(promo.ID) && !_productPromos.TryAdd(promo.ID, promo))
                Debug.LogErrorf("Duplicate promo for ID {0}", promo.ID);
        }
    }

    /// <summary>
    /// Keyed by productID, which is also the key in ProductBundles, so ToDictionary meets no
    /// duplicates.
    /// </summary>
    public static void LoadStoreData()
    {
        RifleBundles = OnSale(BundleType.Rifle);
        BagBundles = OnSale(BundleType.Bag);

        static Dictionary<string, ProductBundle> OnSale(BundleType category) =>
            FindBundles(category).Where(bundle => bundle.available).ToDictionary(bundle => bundle.productID);
    }

    public static void LoadMiscProducts() => MiscProducts = LoadList<MiscProduct>("misc_products");

    public static void LoadBuyablePlayerTagProducts() => TagProducts = LoadList<TagProduct>("buyable_tags");

    /// <summary>
    /// A dictionary throws on a null key, hence the substitute for a missing id.
    /// </summary>
    public static ProductBundle? FetchBundle(string? productId) => ProductBundles.GetValueOrDefault(productId ?? "");

    /// <summary>
    /// A category with bundles gives the shared list itself, so callers must not change it; one
    /// without gives a new empty list.
    /// </summary>
    public static List<ProductBundle> FindBundles(BundleType category) => SortedProductBundles.GetValueOrDefault(category) ?? [];

    /// <summary>The bundles of a category that hold this commodity and nothing else.</summary>
    public static List<ProductBundle> FindExclusiveBundles(BundleType category, Commodity commodity) =>
        FindBundles(category).FindAll(bundle => bundle.contents.Count == 1 && bundle.contents.ContainsKey(commodity));

    /// <summary>The cash paid for selling back, by the first priced bundle that holds exactly one; 0 when there is none.</summary>
    public static int ComputeResalePrice(Commodity commodity, int quantity) =>
        ProductBundles
            .Values.FirstOrDefault(bundle =>
                bundle.category is not (BundleType.RifleUpgrade or BundleType.BagUpgrade or BundleType.ComboPack)
                && bundle.paymentModel != PaymentModel.Free
                && bundle.GetQuantity(commodity) == 1
            )
            ?.GetCashResalePrice(quantity)
        ?? 0;

    /// <summary>
    /// Goes by the snapshot from loading, so a promotion that starts or ends later does not change
    /// the answer.
    /// </summary>
    public static bool AnyDiscountedBundles() => DiscountedBundles.Count > 0;

    /// <summary>Whether these balances pay for one unit.</summary>
    public static bool CanPay(ProductBundle bundle, PlayerProfile.SalesInfo? sale, long cash, long gold) =>
        bundle.paymentModel switch
        {
            PaymentModel.Free => true,
            PaymentModel.Cash => cash >= bundle.PriceNow(sale),
            PaymentModel.Gold => gold >= bundle.PriceNow(sale),
            _ => false,
        };
}
