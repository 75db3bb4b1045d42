/*
 * Base for a component that is set up for a user and a reward, either of which may be null, and
 * later released.
 */
namespace CorvaneVantorSDK;

public abstract class VantorQrCodeViewBase : Component
{
    public abstract void Configure(string? userId, IVantorReward? reward);

    public abstract void Release();
}
