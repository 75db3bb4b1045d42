/*
 * Data for one showing: the entries and the accept action.
 */
namespace CorvaneVantorSDK;

public sealed record VantorCampaignShowcasePopupContentData(IReadOnlyList<VantorCampaignShowcaseData>? CampaignShowcase, Action? OnAccept);
