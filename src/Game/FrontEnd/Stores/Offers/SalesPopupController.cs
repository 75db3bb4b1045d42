/*
 * Answers SalesPopup's questions about a bundle: contents, price, time left and fitting layout.
 * Derived classes supply the purchase and override what differs. ConfigurePricing writes the price
 * on the button and remembers it, and BundleIsValid later compares that with the price of the
 * moment. With no bundle the texts are empty, the price is 0 and the offer is invalid.
 */
using static Heist.Constants;

namespace FE;

/// <summary>An offer that is one bundle of the catalogue. One whose bundle is missing is empty.</summary>
public abstract class SalesPopupController(HouseAdDefinition? houseAd, ProductBundle? productBundle) : ISalesPopupController
{
    protected readonly HouseAdDefinition? _houseAd = houseAd;
    protected readonly ProductBundle? _productBundle = productBundle;

    /// <summary>
    /// Null until ConfigurePricing runs, and until then the price is compared with itself and
    /// passes. An offer shown at 100 that now costs 80 is no longer valid.
    /// </summary>
    private int? shownPrice;

    public virtual string Header => _productBundle?.name ?? "";
    public int ItemCount => Contents.Count;
    public virtual string PitchText => _productBundle?.description ?? "";
    public virtual Dictionary<Commodity, BundleContents> Contents => _productBundle?.contents ?? [];
    public PaymentModel PaymentModel => _productBundle?.paymentModel ?? PaymentModel.Free;
    public string Value => _productBundle?.valueMultiplier ?? "";
    /// <summary>
    /// Without an advert no time is left, and so no timer is shown.
    /// </summary>
    public virtual TimeSpan timeRemaining => _houseAd?.TimerRemaining() ?? TimeSpan.Zero;
    public bool shouldDisplayTimer => timeRemaining > TimeSpan.Zero;
    public bool OneTimeOnly => _houseAd?.maxConversions == 1;

    /// <summary>What the server would take for it now.</summary>
    protected virtual int Price => _productBundle?.PriceNow() ?? 0;

    /// <summary>At another price it is another offer.</summary>
    public virtual bool BundleIsValid() => _productBundle != null && (shownPrice ?? Price) == Price;

    public abstract void BuyBundle(HouseAdDefinition? referrer, ISalesPopupRecipient recipient);

    /// <summary>
    /// A payment model other than gold or cash counts as not affordable here. The offer for real
    /// money overrides this.
    /// </summary>
    public virtual bool CanAffordBundle() =>
        PaymentModel switch
        {
            PaymentModel.Gold => PlayerProfile.instance.gold >= Price,
            PaymentModel.Cash => PlayerProfile.instance.cash >= Price,
            _ => false,
        };

    public virtual void ConfigurePricing(SalesPriceButton buyButton)
    {
        if (_productBundle == null)
            buyButton.Clear();
        else
            buyButton.SetPaymentModel(PaymentModel);
        shownPrice = Price;
        buyButton.SetAmountText(_productBundle == null ? "" : FormatCurrency(Price));
    }

    /// <summary>
    /// Without a safe the layout is Normal. With one, the number of sale items decides: a safe and
    /// two of them give DoubleItemBundle. Three or more are logged and fall back to Normal.
    /// </summary>
    public virtual SalesPopupType GetAdvertType(List<SaleItem> saleItems)
    {
        if (!Contents.Keys.Any(item => item.productType == ProductType.LootSafe))
            return SalesPopupType.Normal;
        switch (saleItems.Count)
        {
            case 0:
                return SalesPopupType.LootCase;
            case 1:
                return SalesPopupType.SingleItemBundle;
            case 2:
                return SalesPopupType.DoubleItemBundle;
            default:
                Debug.LogError("Unable to identify advert type");
                Debug.Info(Header);
                Debug.Info(new Json().ArrayValue(Contents.Keys.Select(item => item.productID)).ToString());
                return SalesPopupType.Normal;
        }
    }
}
