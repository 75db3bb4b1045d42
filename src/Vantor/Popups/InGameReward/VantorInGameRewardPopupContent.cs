/*
 * Configure stores the reward and the OK action, then fills the message and the reward view. The
 * stored reward also serves the close event, which is created without the data, so Release does
 * not clear it.
 */
namespace CorvaneVantorSDK;

public class VantorInGameRewardPopupContent : VantorPopupContentBase<VantorInGameRewardPopupContentData>
{
    public Label? _message;
    public VantorInGameRewardViewBase? _rewardView;
    public VantorButton? _okButton;

    private VantorInGameRewardData? _reward;
    private Action? _onOk;

    public override void Configure(VantorInGameRewardPopupContentData data)
    {
        base.Configure(data);
        _reward = data.Reward;
        _onOk = data.OnOk;
        _message.Live()?.Text = PopupTexts.Format("IN_GAME_REWARD_INFO", _reward.campaignName);
        _rewardView.Live()?.Configure(_reward);
    }

    public override void Release()
    {
        base.Release();
        _rewardView.Live()?.Release();
    }

    /// <summary>
    /// Added once, at creation. It reads _onOk at the click, so every Configure changes what OK
    /// does without adding another listener.
    /// </summary>
    protected override void OnCreate() => _okButton.Live()?.onClick.Add(() => _onOk?.Invoke());

    protected override VantorEvent CreateConfigureEvent(VantorInGameRewardPopupContentData data) =>
        VantorEvent.OpenPopupContentEvent(nameof(VantorInGameRewardPopup)).AddCampaignIdsParameter([data.Reward?.campaignId]);

    protected override VantorEvent CreateReleaseEvent() =>
        VantorEvent.ClosePopupContentEvent(nameof(VantorInGameRewardPopup)).AddCampaignIdsParameter([_reward?.campaignId]);
}
