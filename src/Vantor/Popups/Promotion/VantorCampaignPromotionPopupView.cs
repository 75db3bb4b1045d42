/*
 * Binds the generic popup view to the promotion content and data.
 */
namespace CorvaneVantorSDK;

public class VantorCampaignPromotionPopupView
    : VantorPopupViewBase<VantorCampaignPromotionPopupContent, VantorCampaignPromotionPopupContentData>;
