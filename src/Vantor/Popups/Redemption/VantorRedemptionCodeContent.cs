namespace CorvaneVantorSDK;

/// <summary>The prize's code, which is on the clipboard as soon as it is shown, and a button that opens the page where it is entered.</summary>
public class VantorRedemptionCodeContent : VantorRedemptionContent
{
    public Label? _codeText;
    public VantorButton? _redeemButton;

    private IVantorReward? _reward;

    public override void Configure(IVantorReward? reward)
    {
        _reward = reward;
        string code = reward?.redemptionCode ?? "";
        Shell.Clipboard = code;
        _codeText.Live()?.Text = code;
    }

    public override void Release() => _reward = null;

    protected override void OnCreate() => _redeemButton.Live()?.SetListener(() => VantorConnect.instance.RedeemPrizeCode(_reward!));
}
