/*
 * Declares the callbacks through which VantorConnect answers. Those for requests carry a response
 * code and a message beside data that may be null, so a receiver should look at the code first.
 * Polled notifications come without a code because failed polls are logged and not delivered. The
 * texture and video callbacks have no code either and may carry null as their result.
 */
namespace CorvaneVantorSDK;

public abstract partial class VantorConnect
{
    public delegate void OnRequestCampaignShowcaseCompleted(
        List<VantorCampaignShowcaseData>? showcase,
        VantorConnectResponseCode responseCode,
        string message
    );

    /// <summary>
    /// With EBusyTryAgain the list may be the one kept from an earlier request. The user id is the
    /// one in the reply or, if it has none, the one asked for.
    /// </summary>
    public delegate void OnRequestCampaignsCompleted(
        List<VantorCampaign>? campaigns,
        string? userId,
        VantorConnectResponseCode responseCode,
        string message
    );

    public delegate void OnRequestCampaignCompleted(
        VantorCampaign? campaign,
        string? userId,
        VantorConnectResponseCode responseCode,
        string message
    );

    /// <summary>
    /// The reward is null when the claim is refused before it is sent, for a null or expired
    /// campaign.
    /// </summary>
    public delegate void OnClaimCampaignCompleted(VantorCampaignReward? reward, VantorConnectResponseCode responseCode, string message);

    public delegate void OnRequestCampaignHistoryCompleted(
        List<VantorCampaignHistory>? history,
        VantorConnectResponseCode responseCode,
        string message
    );

    public delegate void OnRequestRedemptionEmailCompleted(
        string? userId,
        string? campaignId,
        string? emailAddress,
        VantorConnectResponseCode responseCode,
        string message
    );

    /// <param name="qrCode">A PNG in Base64.</param>
    public delegate void OnRequestQRCodeCompleted(
        string? userId,
        IVantorReward? reward,
        string? qrCode,
        VantorConnectResponseCode responseCode,
        string message
    );

    public delegate void OnClearRewardsCompleted(string? userId, VantorConnectResponseCode responseCode, string message);

    /// <summary>
    /// The user id is the one passed to the request, not one read from the reply.
    /// </summary>
    public delegate void OnRequestNotificationsCompleted(
        string? userId,
        List<VantorNotificationData>? notifications,
        VantorConnectResponseCode responseCode,
        string message
    );

    /// <summary>
    /// Called only after an IOk reply that still holds something once the notifications already
    /// delivered are taken out.
    /// </summary>
    public delegate void OnNotificationsPolled(string userId, List<VantorNotificationData> notifications);

    public delegate void OnClaimInGameRewardsCompleted(
        string? userId,
        IEnumerable<string>? campaignIds,
        VantorConnectResponseCode responseCode,
        string message
    );

    public delegate void OnRefreshRedemptionsCompleted(string? userId, VantorConnectResponseCode responseCode, string message);

    public delegate void OnRequestInGameAdsCompleted(
        string? userId,
        List<VantorInGameAdTextureInfoData>? textureInfos,
        VantorConnectResponseCode responseCode,
        string message
    );

    /// <param name="cookie">The caller's own, by which it tells a late answer from a current one.</param>
    public delegate void OnTextureGet(string? cookie, Texture? texture);

    /// <param name="filePath">Null when there is no video, or it could not be had.</param>
    public delegate void OnVideoGet(string? cookie, string? webUrl, string? filePath, bool looping);
}
