/*
 * Reduces a campaign or a prize to its id and terms, so that one content serves both.
 */
namespace CorvaneVantorSDK;

/// <summary>The small print of a campaign or a prize.</summary>
public class VantorTermsAndConditionsPopup
    : VantorPopupBase<VantorTermsAndConditionsPopupView, VantorTermsAndConditionsPopupContent, VantorTermsAndConditionsPopupContentData>
{
    /// <summary>
    /// A null campaign gives a null id and null terms, which the content shows as empty text.
    /// </summary>
    public virtual void Show(VantorCampaign? campaign, Action? onHidden, int sortingOrderOverride) =>
        Show(new VantorTermsAndConditionsPopupContentData(campaign?.id, campaign?.termsAndConditions), onHidden, sortingOrderOverride);

    public virtual void Show(IVantorReward? reward, Action? onHidden, int sortingOrderOverride) =>
        Show(new VantorTermsAndConditionsPopupContentData(reward?.id, reward?.termsAndConditions), onHidden, sortingOrderOverride);
}
