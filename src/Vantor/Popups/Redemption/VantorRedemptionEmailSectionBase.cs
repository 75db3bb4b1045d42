/*
 * Contract for the email section that the redemption layout configures and releases.
 */
namespace CorvaneVantorSDK;

public abstract class VantorRedemptionEmailSectionBase : Component
{
    public abstract void Configure(string? userId, string? campaignId, VantorRedemptionEmailSectionFlags flags);

    public abstract void Release();
}
