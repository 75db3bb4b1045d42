/*
 * Contract for refreshing a user's redemptions; the flag tells success, not what changed.
 */
namespace CorvaneVantorSDK;

public interface IVantorAPIRefreshRedemptions
{
    Task<VantorAPIResponse<bool>> RefreshRedemptions(string? userId);
}
