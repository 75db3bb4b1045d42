/*
 * Shows a prize's redemption steps and QR code with a done button. The button's listener is set
 * once, in OnCreate, and reads the fields at the press, so Configure only has to store new values.
 */
namespace CorvaneVantorSDK;

public class VantorQrCodePopupContent : VantorPopupContentBase<VantorQrCodePopupContentData>
{
    public Label? _redemptionStepsText;
    public VantorQrCodeView? _qrCodeView;
    public VantorButton? _doneButton;

    private string? _userId;
    private IVantorReward? _reward;
    private Action<string?, IVantorReward?>? _onDone;

    public override void Configure(VantorQrCodePopupContentData data)
    {
        base.Configure(data);
        _userId = data.UserId;
        _reward = data.Reward;
        _onDone = data.OnDone;
        _redemptionStepsText.Live()?.Text = _reward?.redemptionSteps ?? "";
        _qrCodeView.Live()?.Configure(_userId, _reward);
    }

    public override void Release()
    {
        // Goes before the fields are cleared, because CreateReleaseEvent takes the prize's id from
        // _reward.
        base.Release();
        _userId = null;
        _reward = null;
        _onDone = null;
        _qrCodeView.Live()?.Release();
    }

    /// <summary>
    /// Release sets the callback to null, so a press after it does nothing.
    /// </summary>
    protected override void OnCreate() => _doneButton.Live()?.SetListener(() => _onDone?.Invoke(_userId, _reward));

    protected override VantorEvent CreateConfigureEvent(VantorQrCodePopupContentData data) =>
        VantorEvent.OpenPopupContentEvent(nameof(VantorQrCodePopup)).AddCampaignIdsParameter([data.Reward?.id]);

    protected override VantorEvent CreateReleaseEvent() =>
        VantorEvent.ClosePopupContentEvent(nameof(VantorQrCodePopup)).AddCampaignIdsParameter([_reward?.id]);
}
