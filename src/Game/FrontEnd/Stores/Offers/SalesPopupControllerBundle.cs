using static Heist.Constants;

namespace FE;

/// <summary>A bundle that an advert offers for gold or cash.</summary>
public sealed class SalesPopupControllerBundle : SalesPopupController
{
    public SalesPopupControllerBundle(HouseAdDefinition? referrer, string storeID)
        : base(referrer, FetchBundle(storeID))
    {
        if (_productBundle == null)
            Debug.LogErrorf("Could not find product bundle via ID '{0}'", storeID);
    }

    /// <summary>The server takes an advert down when the player has come by its goods in another way.</summary>
    public override bool BundleIsValid() => base.BundleIsValid() && _houseAd?.active != false;

    public override void BuyBundle(HouseAdDefinition? referrer, ISalesPopupRecipient recipient) =>
        PlayerProfile.instance.BuyBundle(
            _productBundle!,
            referrer,
            (error, _, _) => recipient.OnPurchasedBundle(error, false),
            recipient.OnReceiveGachaContent
        );
}
