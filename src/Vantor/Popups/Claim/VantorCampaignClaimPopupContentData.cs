/*
 * Carries the winner, reward and callbacks of one showing from the claim popup to its content.
 */
namespace CorvaneVantorSDK;

public sealed record VantorCampaignClaimPopupContentData(
    string? UserId,
    IVantorReward Reward,
    Action<IVantorReward>? OnTermsAndConditions,
    Action<string?, IVantorReward>? OnQrCodeRedeem
);
