/*
 * Gives the cells, the popup and the price displays one view of goods that come either from an
 * offer or from a product bundle. Each constructor sets one of these two sources, and the
 * properties ask the offer first, then fall back on the bundle or on what the constructor stored.
 * Price and discount go through Discountable, which hides the difference from callers.
 */
using static Heist.Constants;

namespace FE;

/// <summary>What one cell of the black market shows: an offer, a safe that is always for sale, or one part of a bundle.</summary>
public sealed class GreyMarketCellData
{
    /// <summary>
    /// A safe's bundle keeps this amount, which makes LimitedAmount false and lets AmountAvailable
    /// pass any test for stock.
    /// </summary>
    private const int Unlimited = int.MaxValue;

    public readonly PlayerProfile.GreyMarketItem? greyMarketItem;
    public readonly ProductBundle? productBundle;

    private readonly int _priority;
    private readonly int _bundleAmount = Unlimited;
    private Commodity? _commodity;

    public GreyMarketCellData(ProductBundle bundle, int priority) => (productBundle, _priority) = (bundle, priority);

    public GreyMarketCellData(PlayerProfile.GreyMarketItem offer) => greyMarketItem = offer;

    /// <summary>
    /// The amount is what the bundle holds of this commodity, while price and discount remain those
    /// of the whole bundle.
    /// </summary>
    public GreyMarketCellData(Commodity commodity, ProductBundle bundle)
    {
        productBundle = bundle;
        _commodity = commodity;
        _bundleAmount = bundle.GetQuantity(commodity);
    }

    public bool isGreyMarketItem => greyMarketItem != null;
    public int Priority => greyMarketItem?.Priority ?? _priority;
    public IDiscountable? Discountable => (IDiscountable?)greyMarketItem ?? productBundle;
    public bool hasPrice => Discountable != null;
    public float Discount => Discountable?.Discount ?? 0;
    public bool hasDiscount => Discount > 0;

    /// <summary>
    /// Looked up on first use and then kept. Callers rely on a result, so an offer's id must be
    /// known and a bundle must not be empty.
    /// </summary>
    public Commodity commodity =>
        _commodity ??= (greyMarketItem != null ? FetchCommodity(greyMarketItem.OfferID) : productBundle!.contents.Keys.FirstOrDefault())!;

    /// <summary>
    /// The first case compares enum numbers and takes in each type up to ThiefGadget, so the order
    /// of ProductType matters here.
    /// </summary>
    public string saleTitle =>
        commodity.productType switch
        {
            <= ProductType.ThiefGadget => TextHelper.FormatStoreText("GADGET_FMT_TOKENS", commodity.name),
            ProductType.Gold => FormatCurrency(productBundle?.GetQuantity(commodity) ?? 1),
            ProductType.Cash => FormatPrefixCashFigure(productBundle?.GetQuantity(commodity) ?? 1),
            _ => commodity.name,
        };

    public string saleDescription => commodity.description;
    public PaymentModel PaymentType => greyMarketItem?.PaymentType ?? productBundle!.paymentModel;
    public bool LimitedAmount => isGreyMarketItem || _bundleAmount != Unlimited;
    public int AmountAvailable => greyMarketItem?.Available ?? _bundleAmount;

    public int GetCost(int amount, bool includeDiscount) => Discountable?.ComputePurchaseCost(amount, includeDiscount) ?? 0;
}
