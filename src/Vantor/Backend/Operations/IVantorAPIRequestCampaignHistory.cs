/*
 * Contract for requesting a user's past campaigns, as a list that is null on failure.
 */
namespace CorvaneVantorSDK;

public interface IVantorAPIRequestCampaignHistory
{
    Task<VantorAPIResponse<List<VantorCampaignHistory>>> RequestCampaignHistory(string? userId);
}
