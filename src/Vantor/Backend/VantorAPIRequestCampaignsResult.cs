/*
 * Pairs the campaigns with the user ID from the reply; the list may be empty.
 */
namespace CorvaneVantorSDK;

public sealed record VantorAPIRequestCampaignsResult(string? UserId, List<VantorCampaign> Campaigns);
