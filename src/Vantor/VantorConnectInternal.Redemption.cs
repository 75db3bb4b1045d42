/*
 * Carries the facade's redemption requests to the backend that GetAPI picks for the current
 * environment. The public overrides only hand their arguments to virtual Internal methods; the
 * four that ask a backend await its reply and then give the callback the request's own arguments
 * back, with the response code and message. Redeeming a prize code asks no backend: it works
 * through the clipboard, an event and the shell.
 */
namespace CorvaneVantorSDK;

public partial class VantorConnectInternal
{
    public override void RequestRedemptionEmail(
        string? userId,
        string? campaignId,
        string? emailAddress,
        OnRequestRedemptionEmailCompleted? onCompleted
    ) => InternalRequestRedemptionEmail(userId, campaignId, emailAddress, onCompleted);

    public override void RequestQRCode(string? userId, IVantorReward? reward, bool generateCode, OnRequestQRCodeCompleted? onCompleted) =>
        InternalRequestQRCode(userId, reward, generateCode, onCompleted);

    public override void ClaimInGameRewards(string? userId, IEnumerable<string>? campaignIds, OnClaimInGameRewardsCompleted? onCompleted) =>
        InternalClaimInGameRewards(userId, campaignIds, onCompleted);

    public override void RefreshRedemptions(string? userId, OnRefreshRedemptionsCompleted? onCompleted) =>
        InternalRefreshRedemptions(userId, onCompleted);

    /// <summary>
    /// Throws on a null reward, whereas the requests above pass their nulls on to the backend.
    /// </summary>
    public override void RedeemPrizeCode(IVantorReward reward)
    {
        ArgumentNullException.ThrowIfNull(reward);
        InternalRedeemPrizeCode(reward.redemptionURL, reward.redemptionCode);
    }

    /// <summary>
    /// Being async void, it cannot be awaited: the caller learns of the end through onCompleted
    /// alone. The event goes out before the request, so it is sent whether or not the backend
    /// agrees.
    /// </summary>
    protected virtual async void InternalRequestRedemptionEmail(
        string? userId,
        string? campaignId,
        string? emailAddress,
        OnRequestRedemptionEmailCompleted? onCompleted
    )
    {
        VantorEvents.SendEvent(VantorEvent.RequestDataEvent("RedemptionEmail").AddCampaignIdsParameter(campaignId));
        VantorAPIResponse<bool> reply = await GetAPI().RequestRedemptionEmail(userId, campaignId, emailAddress);
        onCompleted?.Invoke(userId, campaignId, emailAddress, reply.ResponseCode, reply.Message);
    }

    protected virtual async void InternalRequestQRCode(
        string? userId,
        IVantorReward? reward,
        bool generateCode,
        OnRequestQRCodeCompleted? onCompleted
    )
    {
        VantorAPIResponse<string> reply = await GetAPI().RequestQRCode(userId, reward, generateCode);
        // Saving needs a user and a reward to file the code under, so without either, or with an
        // empty reply, the cache is left alone. The callback runs in each case, and after the
        // saving, so a listener can already turn to the cache.
        if (!string.IsNullOrEmpty(reply.Data) && userId != null && reward != null)
            assetCache.SaveQRCode(userId, reward, reply.Data);
        onCompleted?.Invoke(userId, reward, reply.Data, reply.ResponseCode, reply.Message);
    }

    protected virtual async void InternalClaimInGameRewards(
        string? userId,
        IEnumerable<string>? campaignIds,
        OnClaimInGameRewardsCompleted? onCompleted
    )
    {
        VantorAPIResponse<bool> reply = await GetAPI().ClaimInGameRewards(userId, campaignIds);
        onCompleted?.Invoke(userId, campaignIds, reply.ResponseCode, reply.Message);
    }

    protected virtual async void InternalRefreshRedemptions(string? userId, OnRefreshRedemptionsCompleted? onCompleted)
    {
        VantorAPIResponse<bool> reply = await GetAPI().RefreshRedemptions(userId);
        onCompleted?.Invoke(userId, reply.ResponseCode, reply.Message);
    }

    protected virtual void InternalRedeemPrizeCode(string? url, string? code)
    {
        VantorEvent opened = new VantorEvent(VantorEventType.OpenUrl).AddParameter(VantorEventParameterType.Url, url);
        // A code goes to the clipboard, ready to be pasted into the page that opens below. Without
        // one the clipboard keeps what it held and the event carries the address alone.
        if (!string.IsNullOrEmpty(code))
        {
            Shell.Clipboard = code;
            opened.AddParameter(VantorEventParameterType.RedemptionCode, code);
        }
        VantorEvents.SendEvent(opened);
        Shell.Open(url);
    }
}
