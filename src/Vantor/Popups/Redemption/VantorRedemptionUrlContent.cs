/*
 * Keeps the prize for a listener that is set once, in OnCreate, and passes on whichever prize is
 * held at the press.
 */
namespace CorvaneVantorSDK;

/// <summary>A button that opens the prize's page.</summary>
public class VantorRedemptionUrlContent : VantorRedemptionContent
{
    public VantorButton? _redeemButton;

    private IVantorReward? _reward;

    public override void Configure(IVantorReward? reward) => _reward = reward;

    public override void Release() => _reward = null;

    protected override void OnCreate() => _redeemButton.Live()?.SetListener(() => VantorConnect.instance.RedeemPrizeCode(_reward!));
}
