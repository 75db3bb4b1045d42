/*
 * Shows one campaign of a list with either an accept or a claim button, and reports its opening
 * and closing as events. The public ShowAccept, ShowClaim and Show methods end in the protected
 * Show, which fills the content, then picks the buttons and the browser of the current
 * orientation. While the player browses, the browser calls SetCampaignContent, which replaces
 * _campaign; the claim button and the terms link read that field when they are used. OnHidden
 * releases the browser, so that the next Show can configure it afresh.
 */
using static CorvaneVantorSDK.VantorConnect;

namespace CorvaneVantorSDK;

/// <summary>The older popup for one campaign of a list, which the player accepts or claims. The scene says what accepting does.</summary>
public class VantorPromoPopup : VantorMediaPopup
{
    private const string PopupName = nameof(VantorPromoPopup);

    public Label landscapeCampaignName = null!;
    public Label landscapeCampaignDescription = null!;
    public Label portraitCampaignName = null!;
    public Label portraitCampaignDescription = null!;
    public ActionButtons landscapeActionButtons;
    public ActionButtons portraitActionButtons;
    public VantorPromoPopupBrowser landscapeBrowser = null!;
    public VantorPromoPopupBrowser portraitBrowser = null!;

    private VantorCampaign _campaign = null!;
    /// <summary>
    /// Kept from Show so that the closing event names the same campaigns as the opening one; null
    /// before the first Show.
    /// </summary>
    private List<VantorCampaign>? _campaigns;
    private ActionButtons _actionButtons;
    private VantorPromoPopupBrowser? _browser;

    public enum ActionType
    {
        Accept,
        Claim,
    }

    public virtual void ShowAccept(VantorCampaign campaign, OnPopupClosed? onClosed) => ShowAccept([campaign], 0, onClosed);

    public virtual void ShowAccept(List<VantorCampaign> campaigns, int campaignIndex, OnPopupClosed? onClosed) =>
        Show(userId: null, campaigns, campaignIndex, ActionType.Accept, onClaimed: null, onClosed);

    public virtual void ShowClaim(string? userId, VantorCampaign campaign, OnClaimCampaignCompleted? onClaimed, OnPopupClosed? onClosed) =>
        ShowClaim(userId, [campaign], 0, onClaimed, onClosed);

    public virtual void ShowClaim(
        string? userId,
        List<VantorCampaign> campaigns,
        int campaignIndex,
        OnClaimCampaignCompleted? onClaimed,
        OnPopupClosed? onClosed
    ) => Show(userId, campaigns, campaignIndex, ActionType.Claim, onClaimed, onClosed);

    public virtual void Show(VantorCampaign campaign, OnPopupClosed? onClosed) => ShowAccept(campaign, onClosed);

    public virtual void SetCampaignContent(VantorCampaign campaign, bool configureMediaContent)
    {
        // Show passes false because it has configured the media itself just before, while the
        // browser passes true for each campaign it turns to.
        if (configureMediaContent)
            ConfigureMediaContent(campaign);
        // A missing name or description becomes empty text, so that nothing of the campaign shown
        // before stays in the labels.
        landscapeCampaignName.Text = portraitCampaignName.Text = campaign.campaignName ?? "";
        landscapeCampaignDescription.Text = portraitCampaignDescription.Text = campaign.campaignDescription ?? "";
        _campaign = campaign;
    }

    public virtual void OnShowTerms() => OnShowTerms(_campaign.termsAndConditions, onClosed: null);

    public override void OnHidden()
    {
        VantorEvents.SendEvent(VantorEvent.ClosePopupContentEvent(PopupName).AddCampaignIdsParameter(_campaigns));
        base.OnHidden();
        // Releases the browser that Show configured, not the one GetBrowser would pick now, since
        // the orientation may have changed in between.
        _browser.Live()?.Release();
    }

    /// <summary>
    /// The list must hold campaignIndex: an empty list or an index outside it throws when the
    /// campaign is read.
    /// </summary>
    protected virtual void Show(
        string? userId,
        List<VantorCampaign> campaigns,
        int campaignIndex,
        ActionType actionType,
        OnClaimCampaignCompleted? onClaimed,
        OnPopupClosed? onClosed
    )
    {
        VantorEvents.SendEvent(VantorEvent.OpenPopupContentEvent(PopupName).AddCampaignIdsParameter(campaigns));
        Show(onClosed);
        ConfigureMediaContent(campaigns[campaignIndex]);
        SetCampaignContent(campaigns[campaignIndex], configureMediaContent: false);
        _campaigns = campaigns;

        _actionButtons = GetActionButtons();
        InitActionButtons(_actionButtons, actionType);
        if (actionType == ActionType.Claim)
            InitClaimButtonAction(_actionButtons, userId, onClaimed);

        _browser = GetBrowser();
        _browser.Configure(this, campaigns, campaignIndex);
    }

    protected virtual ActionButtons GetActionButtons() => IsPortrait ? portraitActionButtons : landscapeActionButtons;

    protected virtual void InitActionButtons(ActionButtons actionButtons, ActionType actionType)
    {
        // The action type switches on one button of the pair and switches off the other, which
        // undoes what an earlier Show with the other type has left.
        actionButtons.AcceptButton.Object.Active = actionType == ActionType.Accept;
        actionButtons.ClaimButton.Object.Active = actionType == ActionType.Claim;
    }

    protected virtual void InitClaimButtonAction(ActionButtons actionButtons, string? userId, OnClaimCampaignCompleted? onClaimed)
    {
        // Hands the button the local OnClaimed instead of the caller's callback, so that a
        // successful claim hides the popup before the caller hears of it.
        InitClaimButtonAction(actionButtons.ClaimButton, userId, OnClaimed);

        // If campaign A is claimed and the player has moved on to B when the answer comes, the ids
        // differ and the popup stays open. It also stays open after a failure. The caller is told
        // in each case.
        void OnClaimed(VantorCampaignReward? reward, VantorConnectResponseCode responseCode, string message)
        {
            // The player may have browsed on while the request ran.
            if (responseCode == VantorConnectResponseCode.IOk && IsAlive && reward?.id == _campaign.id)
                Hide();
            onClaimed?.Invoke(reward, responseCode, message);
        }
    }

    /// <summary>
    /// The listener reads _campaign at the press, not when it is set, so browsing changes what is
    /// claimed without a new listener.
    /// </summary>
    protected virtual void InitClaimButtonAction(VantorClaimButton claimButton, string? userId, OnClaimCampaignCompleted? onClaimed) =>
        claimButton.Button.SetListener(() => claimButton.Claim(userId, _campaign, onClaimed));

    protected virtual VantorPromoPopupBrowser GetBrowser() => IsPortrait ? portraitBrowser : landscapeBrowser;

    public readonly record struct ActionButtons(VantorButton AcceptButton, VantorClaimButton ClaimButton);
}
