/*
 * Carries one history entry to its row, with the callbacks for its buttons; a null callback makes
 * the click do nothing.
 */
namespace CorvaneVantorSDK;

public sealed record VantorCampaignHistoryItemData(
    string? UserId,
    VantorCampaignHistory Reward,
    Action<string?, VantorCampaignHistory>? OnRedeem,
    Action<VantorCampaignHistory>? OnTermsAndConditions
);
