/*
 * Contract for a companion to the promotion content, which passes itself, its campaigns and a
 * starting index.
 */
namespace CorvaneVantorSDK;

public abstract class VantorCampaignPromotionPopupBrowserBase : Component
{
    public abstract void Configure(
        VantorCampaignPromotionPopupContent popupContent,
        IReadOnlyList<VantorCampaign>? campaigns,
        int startingCampaignIndex
    );

    public abstract void Release();
}
