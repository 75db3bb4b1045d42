/*
 * Reports the opening, shows the popup, and then fills the content that belongs to the current
 * orientation. OnHidden reports the closing with the list remembered from Show.
 */
namespace CorvaneVantorSDK;

/// <summary>The older showcase. Its content keeps its items until it is next shown.</summary>
public class VantorShowcasePopup : VantorPopup
{
    private const string PopupName = nameof(VantorShowcasePopup);

    public VantorShowcasePopupContent _landscapeContent = null!;
    public VantorShowcasePopupContent _portraitContent = null!;

    /// <summary>
    /// Serves the closing event alone; null before the first Show or when Show was given no list.
    /// </summary>
    private List<VantorCampaignShowcaseData>? _campaignShowcase;

    public virtual void Show(List<VantorCampaignShowcaseData>? campaignShowcase, OnPopupClosed? onClosed)
    {
        VantorEvents.SendEvent(VantorEvent.OpenPopupContentEvent(PopupName).AddCampaignIdsParameter(campaignShowcase));
        Show(onClosed);
        GetContent().Configure(campaignShowcase);
        _campaignShowcase = campaignShowcase;
    }

    public override void OnHidden()
    {
        VantorEvents.SendEvent(VantorEvent.ClosePopupContentEvent(PopupName).AddCampaignIdsParameter(_campaignShowcase));
        base.OnHidden();
    }

    /// <summary>
    /// Asked once in each Show, so the other orientation's content is left as it was.
    /// </summary>
    protected virtual VantorShowcasePopupContent GetContent() => IsPortrait ? _portraitContent : _landscapeContent;
}
