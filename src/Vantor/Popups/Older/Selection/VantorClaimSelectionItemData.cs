/*
 * Carries one claim row's campaign and click callback as an immutable value.
 */
namespace CorvaneVantorSDK;

public readonly record struct VantorClaimSelectionItemData(VantorCampaign Campaign, Action<int, VantorCampaign>? OnClick)
    : IVantorSelectionItemData;
