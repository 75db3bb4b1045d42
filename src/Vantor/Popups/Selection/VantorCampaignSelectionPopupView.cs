/*
 * Binds the generic popup view to the selection content.
 */
namespace CorvaneVantorSDK;

public class VantorCampaignSelectionPopupView
    : VantorPopupViewBase<VantorCampaignSelectionPopupContent, VantorCampaignSelectionPopupContentData>;
