/*
 * Pairs a campaign with the user ID from the reply; either may be null.
 */
namespace CorvaneVantorSDK;

public sealed record VantorAPIRequestCampaignResult(string? UserId, VantorCampaign? Campaign);
