using static Heist.Constants;

namespace FE;

/// <summary>A pack of gold with its bonus, paid in the platform's store.</summary>
public sealed class SalesPopupControllerIAP : SalesPopupController
{
    private readonly CurrencySKU? _currencySKU;
    private readonly Dictionary<Commodity, BundleContents> _contents;

    public SalesPopupControllerIAP(HouseAdDefinition? referrer, string iapSuffix)
        : this(referrer, Currencies.FindGoldSKUBySuffix(iapSuffix)) { }

    private SalesPopupControllerIAP(HouseAdDefinition? referrer, CurrencySKU? pack)
        : base(referrer, FetchBundle(pack?.bonusBundleID))
    {
        _currencySKU = pack;

        // What is shown is what the server will give: a mask that he owns is replaced.
        Dictionary<string, string> replaced = PlayerProfile.instance.FindIAPOffer(pack?.bonusBundleID)?.MappedPIDs ?? [];
        _contents = [];
        if (pack is { amount: > 0 })
            _contents[pack] = new BundleContents { quantity = 1 };
        foreach ((Commodity item, BundleContents amount) in base.Contents)
            _contents[replaced.TryGetValue(item.productID, out string? other) ? FetchCommodity(other) ?? item : item] = amount;
    }

    public override string Header => _houseAd is { text: not "" } ? _houseAd.localisedText : _currencySKU?.name ?? "";

    public override string PitchText =>
        _productBundle?.productID.Contains("no_more_ads", StringComparison.Ordinal) == true
            ? base.PitchText
            : _currencySKU?.description ?? "";

    public override Dictionary<Commodity, BundleContents> Contents => _contents;

    public override bool CanAffordBundle() => true;

    public override void ConfigurePricing(SalesPriceButton buyButton)
    {
        buyButton.SetColorIAP();
        buyButton.SetRealCurrencyAmountText(_currencySKU?.price ?? "");
    }

    /// <summary>What was paid at the till is confirmed even when its popup has given up waiting.</summary>
    public void ConfirmLateDelivery() => Core.instance.Live()?.ShowOutOfAppIAPConfirmation(_currencySKU!.description);

    public override void BuyBundle(HouseAdDefinition? referrer, ISalesPopupRecipient recipient) =>
        PlayerProfile.instance.BuyIAP(
            _currencySKU!,
            referrer,
            (_, cancelled, error) => recipient.OnPurchasedBundle(error, cancelled),
            recipient.OnReceiveGachaContent
        );
}
