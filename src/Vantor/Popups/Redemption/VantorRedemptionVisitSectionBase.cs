/*
 * Contract for the visit section, which also receives the QR code callback.
 */
namespace CorvaneVantorSDK;

public abstract class VantorRedemptionVisitSectionBase : Component
{
    public abstract void Configure(string? userId, IVantorReward reward, Action<string?, IVantorReward>? onQrCodeRedeem);

    public abstract void Release();
}
