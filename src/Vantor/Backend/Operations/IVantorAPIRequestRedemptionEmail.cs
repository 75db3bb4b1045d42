/*
 * Contract for requesting a redemption email for one campaign, answered with a flag.
 */
namespace CorvaneVantorSDK;

public interface IVantorAPIRequestRedemptionEmail
{
    Task<VantorAPIResponse<bool>> RequestRedemptionEmail(string? userId, string? campaignId, string? emailAddress);
}
