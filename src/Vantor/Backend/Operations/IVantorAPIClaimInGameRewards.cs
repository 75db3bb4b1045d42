/*
 * Contract for claiming the in-game rewards of several campaigns, answered with a flag.
 */
namespace CorvaneVantorSDK;

public interface IVantorAPIClaimInGameRewards
{
    Task<VantorAPIResponse<bool>> ClaimInGameRewards(string? userId, IEnumerable<string>? campaignIds);
}
