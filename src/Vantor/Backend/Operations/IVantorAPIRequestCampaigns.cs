/*
 * Contract for requesting a list of campaigns, together with the user ID they belong to.
 */
namespace CorvaneVantorSDK;

public interface IVantorAPIRequestCampaigns
{
    Task<VantorAPIResponse<VantorAPIRequestCampaignsResult>> RequestCampaigns(string? userId);
}
