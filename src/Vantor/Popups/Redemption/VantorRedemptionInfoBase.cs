/*
 * Contract for the info text that the redemption layout configures.
 */
namespace CorvaneVantorSDK;

public abstract class VantorRedemptionInfoBase : Component
{
    public abstract void Configure(string? userId, IVantorReward? reward);

    public abstract void Release();
}
