/*
 * Contract for redemption contents that need nothing but the prize.
 */
namespace CorvaneVantorSDK;

public abstract class VantorRedemptionContent : Component
{
    public abstract void Configure(IVantorReward? reward);

    public abstract void Release();
}
