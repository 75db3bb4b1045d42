/*
 * Binds the generic popup view to the showcase content.
 */
namespace CorvaneVantorSDK;

public class VantorCampaignShowcasePopupView
    : VantorPopupViewBase<VantorCampaignShowcasePopupContent, VantorCampaignShowcasePopupContentData>;
