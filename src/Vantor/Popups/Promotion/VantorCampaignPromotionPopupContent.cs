/*
 * Shows one campaign out of a list, with its media, reward, texts and buttons. Configure stores
 * the data, sets up the optional browser and draws the starting campaign; SetCampaign later moves
 * to another index and redraws through the same UpdateContent. The button listeners are set again
 * on each redraw, so that they act on the campaign then shown.
 */
namespace CorvaneVantorSDK;

public class VantorCampaignPromotionPopupContent : VantorPopupContentBase<VantorCampaignPromotionPopupContentData>
{
    public VantorMediaViewBase? _mediaView;
    public VantorInGameRewardView? _inGameRewardView;
    public Label? _campaignNameText;
    public Label? _campaignDescriptionText;
    public VantorButton? _acceptButton;
    public VantorClaimButton? _claimButton;
    public VantorButton _termsAndConditionsButton = null!;
    public VantorCampaignPromotionPopupBrowserBase? _browser;

    private string? _userId;
    private IReadOnlyList<VantorCampaign>? _campaigns;
    private int _currentCampaignIndex = -1;
    private VantorCampaignPromotionPopupActionButtonType _actionButtonType;
    private Action<VantorCampaign>? _onAccept;
    private VantorConnect.OnClaimCampaignCompleted? _onClaimCompleted;
    private Action<VantorCampaign>? _onTermsAndConditions;

    /// <summary>
    /// Null when no list is set. With a list, the index must lie within it: the initial -1, or 0 in
    /// an empty list, makes the indexer throw instead.
    /// </summary>
    public VantorCampaign? CurrentCampaign => _campaigns?[_currentCampaignIndex];

    public override void Configure(VantorCampaignPromotionPopupContentData data)
    {
        base.Configure(data);
        _userId = data.UserId;
        _campaigns = data.Campaigns;
        _currentCampaignIndex = data.StartingCampaignIndex;
        _actionButtonType = data.ActionButtonType;
        _onAccept = data.OnAccept;
        _onClaimCompleted = data.OnClaimCompleted;
        _onTermsAndConditions = data.OnTermsAndConditions;
        // Comes after the fields are set, so a browser that calls SetCampaign from its own
        // Configure finds the list in place. UpdateContent then draws whichever index is current.
        _browser.Live()?.Configure(this, _campaigns, _currentCampaignIndex);
        UpdateContent();
    }

    public override void Release()
    {
        base.Release();
        _mediaView.Live()?.Release();
        _inGameRewardView.Live()?.Release();
        _browser.Live()?.Release();
    }

    /// <summary>
    /// Expects an index from 0 to Count - 1 of the configured list; the lookup in UpdateContent
    /// throws otherwise.
    /// </summary>
    public virtual void SetCampaign(int campaignIndex)
    {
        _currentCampaignIndex = campaignIndex;
        UpdateContent();
    }

    /// <summary>
    /// Takes the campaigns from data, so it does not depend on the fields being set yet; the
    /// release event has only the field to go by.
    /// </summary>
    protected override VantorEvent CreateConfigureEvent(VantorCampaignPromotionPopupContentData data) =>
        VantorEvent.OpenPopupContentEvent(nameof(VantorCampaignPromotionPopup)).AddCampaignIdsParameter(data.Campaigns);

    protected override VantorEvent CreateReleaseEvent() =>
        VantorEvent.ClosePopupContentEvent(nameof(VantorCampaignPromotionPopup)).AddCampaignIdsParameter(_campaigns);

    protected virtual void UpdateContent()
    {
        VantorCampaign campaign = CurrentCampaign ?? throw new InvalidOperationException("There is no campaign to promote.");
        UpdateMediaView(campaign);
        UpdateInGameRewardView(campaign);
        UpdateTexts(campaign);
        UpdateButtons(campaign);
    }

    protected virtual void UpdateMediaView(VantorCampaign campaign)
    {
        // Lets go of the previous campaign's media first, as SetCampaign can run many times
        // between one Configure and its Release.
        _mediaView.Live()?.Release();
        _mediaView.Live()?.Configure(campaign);
    }

    protected virtual void UpdateInGameRewardView(VantorCampaign campaign) =>
        _inGameRewardView.Live()?.ShowIfAny(campaign.inGameRewardForRedemption);

    protected virtual void UpdateTexts(VantorCampaign campaign)
    {
        _campaignNameText.Live()?.Text = campaign.campaignName ?? "";
        _campaignDescriptionText.Live()?.Text = campaign.campaignDescription ?? "";
    }

    /// <summary>
    /// The accept and claim buttons are tested against the same field, so at most one of them is
    /// asked to be active.
    /// </summary>
    protected virtual void UpdateButtons(VantorCampaign campaign)
    {
        UpdateAcceptButton(campaign);
        UpdateClaimButton(campaign);
        UpdateTermsAndConditionsButton(campaign);
    }

    protected virtual void UpdateAcceptButton(VantorCampaign campaign)
    {
        VantorButton? button = GameObjectUtils.ActiveIf(
            _acceptButton,
            _actionButtonType == VantorCampaignPromotionPopupActionButtonType.Accept
        );
        // The campaign is captured at the redraw, while _onAccept is read at the press.
        button.Live()?.SetListener(() => _onAccept?.Invoke(campaign));
    }

    protected virtual void UpdateClaimButton(VantorCampaign campaign)
    {
        VantorClaimButton? button = GameObjectUtils.ActiveIf(
            _claimButton,
            _actionButtonType == VantorCampaignPromotionPopupActionButtonType.Claim
        );
        if (button != null)
            button.Button.SetListener(() => button.Claim(_userId, campaign, _onClaimCompleted));
    }

    /// <summary>
    /// Used without a Live check, so this button must be assigned. It gets its listener whatever
    /// the action type.
    /// </summary>
    protected virtual void UpdateTermsAndConditionsButton(VantorCampaign campaign) =>
        _termsAndConditionsButton.SetListener(() => _onTermsAndConditions?.Invoke(campaign));
}
