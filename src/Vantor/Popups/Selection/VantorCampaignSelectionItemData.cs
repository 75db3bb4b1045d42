/*
 * A row's data: the full list, its position, the callback.
 */
namespace CorvaneVantorSDK;

public sealed record VantorCampaignSelectionItemData(
    IReadOnlyList<VantorCampaign>? Campaigns,
    int CampaignIndex,
    Action<IReadOnlyList<VantorCampaign>, int>? OnSelect
);
