/*
 * What the history popup needs to fill itself. Empty() leaves every field null, so there are no
 * entries or actions.
 */
namespace CorvaneVantorSDK;

public sealed record VantorCampaignHistoryPopupContentData(
    string? UserId,
    IReadOnlyList<VantorCampaignHistory>? History,
    Action<string?, VantorCampaignHistory>? OnRedeem,
    Action<VantorCampaignHistory>? OnTermsAndConditions
)
{
    public static VantorCampaignHistoryPopupContentData Empty() => new(null, null, null, null);
}
