/*
 * Opens the front end's popups and makes sure that their objects are switched off again. Most Show
 * methods activate the object through one of the two Activate overloads and hand the popup the
 * returned delegate, which it calls when it hides. The black market, purchase and bundle offers
 * differ only in the controller they build, and all pass through ShowSalesPopup. The gold sale,
 * Twitch and Facebook popups are only given their texts here.
 */
namespace FE;

// A popup's object is active only while it shows: an active one counts as a modal.
public sealed partial class Core
{
    public GoldSalePopup goldSalePopup = null!;
    public TwitchPopup twitchPopup = null!;
    public FacebookPopup facebookPopup = null!;

    internal SalesPopup _salesPopup = null!;
    internal OutOfAppIAPConfirmation _outOfAppIAP = null!;
    internal BlackmarketRefilledPopup _blackmarketRefilled = null!;
    internal InstructionPopup _lootsafeEmptyInstruction = null!;
    internal UnlockInstruction _seasonUnlockInstruction = null!;
    internal UnlockInstruction _masksUnlockInstruction = null!;
    internal DeepLinkConfirmation _deepLink = null!;
    internal AdRewardPopup _adRewardPopup = null!;
    internal PromoCodePopup _promoCodePopup = null!;

    /// <summary>Told when the sales popup shows or hides.</summary>
    public Action<bool>? OnShowHideBundlePromo { get; set; }

    public UnlockInstruction seasonUnlockInstruction => _seasonUnlockInstruction;

    public UnlockInstruction masksUnlockInstruction => _masksUnlockInstruction;

    public PromoCodePopup promoCodePopup => _promoCodePopup;

    public void ShowSalesPopup(HouseAdDefinition? referrer, IGachaPresentation? gachaPresentation, ISalesPopupController controller)
    {
        // The object is active before Initialise runs, and the delegate is kept to be called from
        // the wrapper below.
        Action<bool> showHide = Activate(_salesPopup);
        _salesPopup.Initialise(referrer, controller, gachaPresentation, shown =>
        {
            // Listeners hear of a hide while the popup's object is still active. The property is
            // read at each report, so a listener set after the popup opened is told too.
            OnShowHideBundlePromo?.Invoke(shown);
            showHide(shown);
        });
    }

    public void ShowBlackMarketPopup(string bundleId, IGachaPresentation? gachaPresentation) =>
        ShowSalesPopup(null, gachaPresentation, new SalesPopupControllerBlackMarket(bundleId));

    public void ShowIAPPopup(HouseAdDefinition? referrer, string iapSuffix, IGachaPresentation? gachaPresentation) =>
        ShowSalesPopup(referrer, gachaPresentation, new SalesPopupControllerIAP(referrer, iapSuffix));

    public void ShowBundlePopup(HouseAdDefinition? referrer, string salesGroup, IGachaPresentation? gachaPresentation) =>
        ShowSalesPopup(referrer, gachaPresentation, new SalesPopupControllerBundle(referrer, salesGroup));

    /// <summary>
    /// Activate is an argument, so it runs first: the object is already active when Initialise
    /// begins. The same holds for the methods below that pass it along.
    /// </summary>
    public void ShowBlackmarketRefilledPopup(Action<bool>? visitStore) =>
        _blackmarketRefilled.Initialise(Activate(_blackmarketRefilled), visitStore);

    public void ShowOutOfAppIAPConfirmation(string productName) => _outOfAppIAP.Initialise(productName, Activate(_outOfAppIAP));

    public void ShowLootsafeEmptyInstruction() => _lootsafeEmptyInstruction.Initialise(Activate(_lootsafeEmptyInstruction));

    public void ShowDeepLinkConfirmation(string? error, Action onHidden) => _deepLink.Initialise(error, Activate(_deepLink, onHidden));

    /// <summary>
    /// During a change of screen the request is dropped: nothing is activated, and onHidden does
    /// not run.
    /// </summary>
    public void ShowPromoCodePopup(bool redeem, Action onHidden)
    {
        if (!IsChangingScreen())
            _promoCodePopup.Show(redeem, Activate(_promoCodePopup, onHidden), OnPromoItemsClaimed);
    }

    public void ShowAdRewards(string rewardID, int rewardQuantity)
    {
        if (!IsChangingScreen())
            _adRewardPopup.Show(rewardID, rewardQuantity, Activate(_adRewardPopup, onHidden: null));
    }

    public void ShowGoldSalePopup(string title, string subtitle) => goldSalePopup.Setup(title, subtitle);

    public void ShowTwitchPopup(string title, string subtitle) => twitchPopup.Setup(title, subtitle);

    public void ShowFacebookPopup(string title, string subtitle) => facebookPopup.Setup(title, subtitle);

    private static void OnPromoItemsClaimed() => Director.instance.Live()?.OnEvent(Noteable.PromoItemsClaimed);

    /// <returns>What a popup that reports both ways is to call.</returns>
    private static Action<bool> Activate(Component popup)
    {
        popup.Object.Active = true;
        // The and-assignment can only switch off. A report of true leaves an active object active,
        // and one that comes after a false finds false & true, so it does not bring a closed popup
        // back.
        return shown => popup.Object.Active &= shown;
    }

    /// <returns>What a popup that reports only its end is to call.</returns>
    private static Action Activate(Component popup, Action? onHidden)
    {
        popup.Object.Active = true;
        return () =>
        {
            // Switched off before the callback, so that onHidden no longer finds this popup
            // counted as a modal and may open it again without having it closed right after.
            popup.Object.Active = false;
            onHidden?.Invoke();
        };
    }
}
