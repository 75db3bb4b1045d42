using static Heist.Constants;

namespace FE;

/// <summary>The black market's bundle.</summary>
public sealed class SalesPopupControllerBlackMarket(string offerID) : SalesPopupController(null, FetchBundle(offerID))
{
    private readonly PlayerProfile.GreyMarketItem? _marketOffer = PlayerProfile.instance.GetOffer(offerID);

    public override TimeSpan timeRemaining => _marketOffer?.TimeRemaining ?? TimeSpan.Zero;

    protected override int Price => _marketOffer?.ComputePurchaseCost(1, includeDiscount: true) ?? 0;

    /// <summary>New stock, or a late answer to an order that was given up, may have taken it from the counter meanwhile.</summary>
    public override bool BundleIsValid() =>
        base.BundleIsValid() && PlayerProfile.instance.GetOffer(offerID) is { Running: true, Available: > 0 };

    public override void BuyBundle(HouseAdDefinition? referrer, ISalesPopupRecipient recipient) =>
        PlayerProfile.instance.PurchaseBlackMarketBundle(
            _productBundle!,
            referrer,
            (error, _, _) => recipient.OnPurchasedBundle(error, false),
            recipient.OnReceiveGachaContent
        );

    public override SalesPopupType GetAdvertType(List<SaleItem> saleItems) => SalesPopupType.BlackMarketBundle;
}
