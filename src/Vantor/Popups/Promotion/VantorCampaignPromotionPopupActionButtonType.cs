/*
 * Tells an action button that accepts from one that claims.
 */
namespace CorvaneVantorSDK;

public enum VantorCampaignPromotionPopupActionButtonType
{
    Accept,
    Claim,
}
