/*
 * Holds the offerwall, purchase error and counter steps that stores share. After a purchase,
 * either CountIn lets the waiting nav bars play the money in, or StopCounting calls that off; both
 * clear AwaitsMoney, which the gold store sets when its trail starts.
 */
namespace FE;

/// <summary>What the cash store and the gold store do alike.</summary>
internal static class MoneyCounters
{
    public static bool HasOfferwall(string placement) => Ads.Service.activeService.IsAdPlacementAvailable(Ads.AdType.Offerwall, placement);

    public static void OpenOfferwall(SceneObject entry, string placement)
    {
        MetaAnalytics.OnClickOfferwall();
        // The entry goes away with the click, and the gold store shows it again when there is a
        // new placement.
        entry.Active = false;
        Ads.Service.activeService.ShowOfferwall(placement);
    }

    public static void ShowPurchaseError(Action onOk) =>
        Core.instance.ShowModal(
            new ModalParams(
                ModalType.Error,
                ModalFeature.Ok,
                TextHelper.GetGeneralText("ERROR_TITLE"),
                TextHelper.GetStoreText("ERROR_SOURCE_PURCHASE"),
                OnPositveAction: onOk
            )
        );

    public static void CountIn(bool cash)
    {
        Core.instance.navBars.AwaitsMoney = false;
        Core.instance.navBars.ShakeYourMoneyMaker(cash);
    }

    /// <summary>A store may be closed while its money still flies.</summary>
    public static void StopCounting()
    {
        // Cleared here too, since a store closed in mid-flight never reaches CountIn and the bars
        // would go on waiting.
        Core.instance.navBars.AwaitsMoney = false;
        Core.instance.navBars.AbortYourMoneyMaker();
    }
}
