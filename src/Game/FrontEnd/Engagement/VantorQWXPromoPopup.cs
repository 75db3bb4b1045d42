using CorvaneVantorSDK;

namespace FE;

/// <summary>Shows the sponsors' campaigns, and starts their goal when the player accepts.</summary>
public sealed class VantorQWXPromoPopup : Component
{
    public VantorCampaignShowcasePopup campaignShowCasePopup = null!;

    private Action? _onAccept;

    static VantorQWXPromoPopup() => World.ShuttingDown += () => timesShownThisSession = 0;

    public static VantorQWXPromoPopup? instance { get; set; }

    public static int timesShownThisSession { get; private set; }

    public void Show(List<VantorCampaignShowcaseData> campaignShowcaseData, Action? onClosed, Action? onAccept)
    {
        _onAccept = onAccept;
        timesShownThisSession++;
        campaignShowCasePopup.Show(campaignShowcaseData, onClosed, VantorPopupConstants.NoSortingOrderOverride);
    }

    /// <summary>Only once: a second click while the popup leaves would ask for a second goal.</summary>
    public void OnAcceptAction()
    {
        (Action? accept, _onAccept) = (_onAccept, null);
        accept?.Invoke();
        campaignShowCasePopup.Hide();
    }

    protected override void OnCreate()
    {
        if (instance == null)
            instance = this;
    }

    protected override void OnDestroy()
    {
        if (ReferenceEquals(instance, this))
            instance = null;
    }
}
