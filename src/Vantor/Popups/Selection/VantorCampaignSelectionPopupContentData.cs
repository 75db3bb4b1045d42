/*
 * Data for one showing; OnCampaignSelect goes to each row.
 */
namespace CorvaneVantorSDK;

public sealed record VantorCampaignSelectionPopupContentData(
    string? Title,
    IReadOnlyList<VantorCampaign>? Campaigns,
    Action<IReadOnlyList<VantorCampaign>, int>? OnCampaignSelect
);
