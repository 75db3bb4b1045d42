/*
 * Holds the user, prize and callback for a button whose listener is set once, in OnCreate, and
 * reads them at the press. Before Configure and after Release the callback is null, so a press
 * does nothing.
 */
namespace CorvaneVantorSDK;

/// <summary>A button that leads to the prize's QR code.</summary>
public class VantorRedemptionQrCodeContent : Component
{
    public VantorButton? _redeemButton;

    private string? _userId;
    private IVantorReward? _reward;
    private Action<string?, IVantorReward>? _onRedeem;

    public virtual void Configure(string? userId, IVantorReward reward, Action<string?, IVantorReward>? onRedeem)
    {
        _userId = userId;
        _reward = reward;
        _onRedeem = onRedeem;
    }

    public virtual void Release()
    {
        _userId = null;
        _reward = null;
        _onRedeem = null;
    }

    protected override void OnCreate() => _redeemButton.Live()?.SetListener(() => _onRedeem?.Invoke(_userId, _reward!));
}
