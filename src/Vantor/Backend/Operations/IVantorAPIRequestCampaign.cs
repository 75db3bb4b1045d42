/*
 * Contract for requesting one campaign, which may be null; the user ID is optional.
 */
namespace CorvaneVantorSDK;

public interface IVantorAPIRequestCampaign
{
    Task<VantorAPIResponse<VantorAPIRequestCampaignResult>> RequestCampaign(string? userId);
}
