/*
 * Serves the campaign requests. The public methods set the country override where they take one,
 * then call an Internal method that awaits the API and passes the reply to the completion. These
 * are async void, so a caller learns the outcome only through the completion. _currentCampaigns
 * links two of them: requesting campaigns fills it, and claiming a prize empties it.
 */
namespace CorvaneVantorSDK;

public partial class VantorConnectInternal
{
    /// <summary>
    /// Null before the first answer, after an answer without data, and after a claim that got any
    /// reply but busy.
    /// </summary>
    private List<VantorCampaign>? _currentCampaigns;

    public override void RequestCampaignShowcase(OnRequestCampaignShowcaseCompleted? onCompleted, string? countryOverride = "")
    {
        // Must come before the request, which runs up to its first await at once and so may
        // already need the override.
        SetCountryCodeOverride(countryOverride);
        InternalRequestCampaignShowcase(onCompleted);
    }

    public override void RequestCampaigns(string? userId, OnRequestCampaignsCompleted? onCompleted, string? countryOverride = "")
    {
        SetCountryCodeOverride(countryOverride);
        InternalRequestCampaigns(userId, onCompleted);
    }

    public override void RequestCampaign(string? userId, OnRequestCampaignCompleted? onCompleted, string? countryOverride = "")
    {
        SetCountryCodeOverride(countryOverride);
        InternalRequestCampaign(userId, onCompleted);
    }

    public override void ClaimCampaignPrize(string? userId, VantorCampaign? campaign, OnClaimCampaignCompleted? onCompleted) =>
        InternalClaimCampaign(userId, campaign, onCompleted);

    public override void RequestCampaignHistory(string? userId, OnRequestCampaignHistoryCompleted? onCompleted) =>
        InternalRequestCampaignHistory(userId, onCompleted);

    public override void ClearRewards(string? userId, OnClearRewardsCompleted? onCompleted) => InternalClearRewards(userId, onCompleted);

    protected virtual async void InternalRequestCampaignShowcase(OnRequestCampaignShowcaseCompleted? onCompleted)
    {
        VantorAPIResponse<List<VantorCampaignShowcaseData>> reply = await GetAPI().RequestCampaignShowcase();
        onCompleted?.Invoke(reply.Data, reply.ResponseCode, reply.Message);
    }

    protected virtual async void InternalRequestCampaigns(string? userId, OnRequestCampaignsCompleted? onCompleted)
    {
        VantorAPIResponse<VantorAPIRequestCampaignsResult> reply = await GetAPI().RequestCampaigns(userId);
        // A busy reply leaves the kept list in place, and the completion then gets that older list
        // with the busy code. Any other reply replaces it, so a failure without data sets it to
        // null.
        if (reply.ResponseCode != VantorConnectResponseCode.EBusyTryAgain)
            _currentCampaigns = reply.Data?.Campaigns;
        onCompleted?.Invoke(_currentCampaigns, reply.Data?.UserId ?? userId, reply.ResponseCode, reply.Message);
    }

    /// <summary>
    /// Unlike the request for the whole list, this neither reads nor changes _currentCampaigns.
    /// </summary>
    protected virtual async void InternalRequestCampaign(string? userId, OnRequestCampaignCompleted? onCompleted)
    {
        VantorAPIResponse<VantorAPIRequestCampaignResult> reply = await GetAPI().RequestCampaign(userId);
        onCompleted?.Invoke(reply.Data?.Campaign, reply.Data?.UserId ?? userId, reply.ResponseCode, reply.Message);
    }

    protected virtual async void InternalClaimCampaign(string? userId, VantorCampaign? campaign, OnClaimCampaignCompleted? onCompleted)
    {
        // This refusal and the next one call the completion before the method returns, and the API
        // is not asked.
        if (campaign == null)
        {
            onCompleted?.Invoke(null, VantorConnectResponseCode.ECampaignNull, "Campaign was null.");
            return;
        }
        // end is compared with UTC ticks, so it must be in that unit. A campaign that ends on this
        // very tick is still sent.
        if (campaign.end < Clock.UtcNow.Ticks)
        {
            onCompleted?.Invoke(null, VantorConnectResponseCode.ENoPrizes, "Campaign expired.");
            return;
        }

        VantorAPIResponse<VantorCampaignReward> reply = await GetAPI().ClaimCampaignPrize(userId, campaign);
        // Drops the list even when the claim failed, so that a later busy reply cannot hand out
        // campaigns from before the claim. After a busy reply to the claim itself the list stays.
        if (reply.ResponseCode != VantorConnectResponseCode.EBusyTryAgain)
            _currentCampaigns = null;
        onCompleted?.Invoke(reply.Data, reply.ResponseCode, reply.Message);
    }

    protected virtual async void InternalRequestCampaignHistory(string? userId, OnRequestCampaignHistoryCompleted? onCompleted)
    {
        VantorAPIResponse<List<VantorCampaignHistory>> reply = await GetAPI().RequestCampaignHistory(userId);
        onCompleted?.Invoke(reply.Data, reply.ResponseCode, reply.Message);
    }

    protected virtual async void InternalClearRewards(string? userId, OnClearRewardsCompleted? onCompleted)
    {
        // The bool in the reply is not passed on; the receiver judges by the response code.
        VantorAPIResponse<bool> reply = await GetAPI().ClearRewards(userId);
        onCompleted?.Invoke(userId, reply.ResponseCode, reply.Message);
    }
}
