/*
 * Carries what the promotion content needs for one showing. The two factories keep the action type
 * and the callbacks in step, each filling in the callback that its own button uses.
 */
namespace CorvaneVantorSDK;

public sealed record VantorCampaignPromotionPopupContentData(
    string? UserId,
    IReadOnlyList<VantorCampaign>? Campaigns,
    int StartingCampaignIndex,
    VantorCampaignPromotionPopupActionButtonType ActionButtonType,
    Action<VantorCampaign>? OnAccept,
    VantorConnect.OnClaimCampaignCompleted? OnClaimCompleted,
    Action<VantorCampaign>? OnTermsAndConditions
)
{
    /// <summary>
    /// OnClaimCompleted stays null, because the content uses it only in the claim button's
    /// listener, which this type does not set up.
    /// </summary>
    public static VantorCampaignPromotionPopupContentData Accept(
        string? userId,
        IReadOnlyList<VantorCampaign>? campaigns,
        int startingCampaignIndex,
        Action<VantorCampaign>? onAccept,
        Action<VantorCampaign>? onTermsAndConditions
    ) =>
        new(
            userId,
            campaigns,
            startingCampaignIndex,
            VantorCampaignPromotionPopupActionButtonType.Accept,
            onAccept,
            null,
            onTermsAndConditions
        );

    /// <summary>
    /// OnAccept stays null for the same reason: only the accept button invokes it, and that one is
    /// not active here.
    /// </summary>
    public static VantorCampaignPromotionPopupContentData Claim(
        string? userId,
        IReadOnlyList<VantorCampaign>? campaigns,
        int startingCampaignIndex,
        VantorConnect.OnClaimCampaignCompleted? onClaimCompleted,
        Action<VantorCampaign>? onTermsAndConditions
    ) =>
        new(
            userId,
            campaigns,
            startingCampaignIndex,
            VantorCampaignPromotionPopupActionButtonType.Claim,
            null,
            onClaimCompleted,
            onTermsAndConditions
        );
}
