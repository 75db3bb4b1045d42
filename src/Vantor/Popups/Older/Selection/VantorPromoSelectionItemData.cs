/*
 * Carries one promo row's campaign and click callback as an immutable value.
 */
namespace CorvaneVantorSDK;

public readonly record struct VantorPromoSelectionItemData(VantorCampaign Campaign, Action<int, VantorCampaign>? OnClick)
    : IVantorSelectionItemData;
