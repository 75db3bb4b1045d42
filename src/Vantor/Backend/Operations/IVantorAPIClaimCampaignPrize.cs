/*
 * Contract for claiming a campaign's prize; the reward may be null even after success.
 */
namespace CorvaneVantorSDK;

public interface IVantorAPIClaimCampaignPrize
{
    Task<VantorAPIResponse<VantorCampaignReward>> ClaimCampaignPrize(string? userId, VantorCampaign? campaign);
}
