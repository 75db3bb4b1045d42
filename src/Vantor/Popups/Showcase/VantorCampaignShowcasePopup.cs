/*
 * Packs the showcase and an accept action into a record for the inherited Show.
 */
namespace CorvaneVantorSDK;

/// <summary>What there is to be won, as pictures and names.</summary>
public class VantorCampaignShowcasePopup
    : VantorPopupBase<VantorCampaignShowcasePopupView, VantorCampaignShowcasePopupContent, VantorCampaignShowcasePopupContentData>
{
    /// <summary>Accepting only closes it.</summary>
    public virtual void Show(IReadOnlyList<VantorCampaignShowcaseData>? campaignShowcase, Action? onHidden, int sortingOrderOverride) =>
        ShowCustom(campaignShowcase, Hide, onHidden, sortingOrderOverride);

    /// <summary>
    /// The accept button does only what onAccept does, so a caller who wants the popup closed must
    /// hide it there; null makes the press do nothing.
    /// </summary>
    public virtual void ShowCustom(
        IReadOnlyList<VantorCampaignShowcaseData>? campaignShowcase,
        Action? onAccept,
        Action? onHidden,
        int sortingOrderOverride
    ) => Show(new VantorCampaignShowcasePopupContentData(campaignShowcase, onAccept), onHidden, sortingOrderOverride);
}
