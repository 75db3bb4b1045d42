/*
 * Spreads a won reward over the media, in-game reward, message and redemption widgets, each of
 * which may be missing. Configure also keeps the reward and the terms callback, which the terms
 * button and the closing event read later.
 */
namespace CorvaneVantorSDK;

public class VantorCampaignClaimPopupContent : VantorPopupContentBase<VantorCampaignClaimPopupContentData>
{
    public VantorMediaViewBase? _mediaView;
    public VantorInGameRewardView? _inGameRewardView;
    public Label? _winningMessageText;
    public VantorRedemptionLayoutBase? _redemptionLayout;
    public VantorButton? _termsAndConditionsButton;

    private IVantorReward? _reward;
    private Action<IVantorReward>? _onTermsAndConditions;

    public override void Configure(VantorCampaignClaimPopupContentData data)
    {
        // The base comes first: it rejects null data and sends the opening event before any widget
        // is filled.
        base.Configure(data);
        _reward = data.Reward;
        _onTermsAndConditions = data.OnTermsAndConditions;
        // If there is a media view, a reward that is no VantorMediaContainer throws here, and the
        // popup then closes.
        _mediaView.Live()?.Configure((VantorMediaContainer)_reward);
        _inGameRewardView.Live()?.ShowIfAny(_reward.inGameRewardForRedemption);
        // Writes an empty text rather than skipping it, so that the last prize's message doesn't
        // remain.
        _winningMessageText.Live()?.Text = _reward.winningMessage ?? "";
        _redemptionLayout.Live()?.Configure(data.UserId, _reward, data.OnQrCodeRedeem);
    }

    public override void Release()
    {
        base.Release();
        _mediaView.Live()?.Release();
        _inGameRewardView.Live()?.Release();
        _redemptionLayout.Live()?.Release();
    }

    /// <summary>
    /// The listener reads the fields at the press, so this one serves each later prize too.
    /// </summary>
    protected override void OnCreate() => _termsAndConditionsButton.Live()?.SetListener(() => _onTermsAndConditions?.Invoke(_reward!));

    protected override VantorEvent CreateConfigureEvent(VantorCampaignClaimPopupContentData data) =>
        VantorEvent.OpenPopupContentEvent(nameof(VantorCampaignClaimPopup)).AddCampaignIdsParameter([data.Reward?.id]);

    /// <summary>
    /// Takes the id from the reward kept by Configure, and a null id if there is none.
    /// </summary>
    protected override VantorEvent CreateReleaseEvent() =>
        VantorEvent.ClosePopupContentEvent(nameof(VantorCampaignClaimPopup)).AddCampaignIdsParameter([_reward?.id]);
}
