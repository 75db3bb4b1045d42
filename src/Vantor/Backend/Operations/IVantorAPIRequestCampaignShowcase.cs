/*
 * Contract for requesting the campaign showcase, which needs no user ID.
 */
namespace CorvaneVantorSDK;

public interface IVantorAPIRequestCampaignShowcase
{
    Task<VantorAPIResponse<List<VantorCampaignShowcaseData>>> RequestCampaignShowcase();
}
