using CorvaneVantorSDK;

namespace FE;

/// <summary>Takes the sponsors' place while the tuning names an address to send players to.</summary>
public sealed class VantorQWXCrossPromoPopup : VantorCampaignShowcasePopup
{
    static VantorQWXCrossPromoPopup() => World.ShuttingDown += () => timesShownThisSession = 0;

    public static VantorQWXCrossPromoPopup? instance { get; set; }

    public static int timesShownThisSession { get; private set; }

    /// <summary>There is nothing to accept here, so <paramref name="onAccept"/> is never called.</summary>
    public void Show(List<VantorCampaignShowcaseData> campaignShowcaseData, Action? onClosed, Action? onAccept)
    {
        Show(campaignShowcaseData, onClosed, VantorPopupConstants.NoSortingOrderOverride);
        timesShownThisSession++;
    }

    public void OnRedirectButtonClick() => NavBars.OpenURL(Constants.GameGlobals.crossPromoAndroidUrl);

    protected override void OnCreate()
    {
        base.OnCreate();
        if (instance == null)
            instance = this;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (ReferenceEquals(instance, this))
            instance = null;
    }
}
