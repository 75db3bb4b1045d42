/*
 * Contract for clearing a user's rewards, answered with a flag for success.
 */
namespace CorvaneVantorSDK;

public interface IVantorAPIClearRewards
{
    Task<VantorAPIResponse<bool>> ClearRewards(string? userId);
}
