/*
 * Sends requests to the facade from public handlers and turns each reply into one status line and,
 * where there is something to show, a popup. A handler writes a waiting status and passes a
 * callback, and the callback asks Report whether the reply may be used. Campaign requests share
 * RequestCampaigns, which also adopts the user ID that comes back and renews the notification
 * polling for it. The reward panel opens from the promotion's callback and closes when a claim
 * completes.
 */
using L10n;
using static CorvaneVantorSDK.VantorConnect.VantorConnectResponseCode;

namespace CorvaneVantorSDK;

/// <summary>A test screen for every request of the facade, with the newer popups. Each result is one line of status.</summary>
public partial class DefaultSampleDirector : Component
{
    private const int OwnOrder = VantorPopupConstants.NoSortingOrderOverride;

    public TextInput _userIdInputField = null!;
    public TextInput _languageOverrideInputField = null!;
    public TextInput _countryOverrideInputField = null!;
    public Label _statusText = null!;
    public SceneObject _selectRewardPanel = null!;

    public VantorCampaignShowcasePopup _campaignShowcasePopup = null!;
    public VantorCampaignSelectionPopup _campaignSelectionPopup = null!;
    public VantorCampaignPromotionPopup _campaignPromotionPopup = null!;
    public VantorCampaignClaimPopup _campaignClaimPopup = null!;
    public VantorCampaignHistoryPopup _campaignHistoryPopup = null!;
    public VantorTermsAndConditionsPopup _termsAndConditionsPopup = null!;
    public VantorQrCodePopup _qrCodePopup = null!;

    private static VantorConnect Facade => VantorConnect.instance;

    /// <summary>
    /// Not a snapshot: a callback that reads it gets what the field holds by then, which may differ
    /// from the ID that the request was sent with.
    /// </summary>
    private string UserId => _userIdInputField.Text;

    public void OnLanguageOverrideChange(string? code) => _languageOverrideInputField.Text = SampleOverrides.Language(code);

    public void OnCountryOverrideChange(string? code) => _countryOverrideInputField.Text = SampleOverrides.Country(code);

    /// <summary>
    /// Null, empty or blank input switches to English instead of passing a blank code on.
    /// </summary>
    public void OnLanguageOverrideDone(string? code) => SampleOverrides.SwitchLanguage(string.IsNullOrWhiteSpace(code) ? "en" : code);

    public void OnCampaignShowcase()
    {
        SetStatus(Texts.CampaignShowcase);
        Facade.RequestCampaignShowcase(OnShowcaseCompleted, _countryOverrideInputField.Text);
    }

    public void OnResetSeenItems()
    {
        VantorSeenItems.ClearAndSaveToDisk();
        SetStatus(Texts.SeenItemsReset);
    }

    /// <summary>
    /// The user ID is ignored here, as RequestCampaigns has already put it into the field. The
    /// reward panel opens only from the callback handed to PromoteCampaigns.
    /// </summary>
    public void OnRequestCampaigns() =>
        RequestCampaigns(Texts.RequestCampaigns, (campaigns, _) =>
            PromotionUtils.PromoteCampaigns(campaigns, _campaignSelectionPopup, _campaignPromotionPopup, _termsAndConditionsPopup, () =>
                _selectRewardPanel.Active = true
            )
        );

    /// <summary>
    /// Fetches the campaigns anew instead of keeping those of the promotion, and claims for the ID
    /// in the reply.
    /// </summary>
    public void OnSelectReward() =>
        RequestCampaigns(Texts.SelectReward, (campaigns, userId) =>
            ClaimUtils.SelectAndClaimCampaignPrize(
                userId,
                campaigns,
                _campaignSelectionPopup,
                _campaignPromotionPopup,
                _termsAndConditionsPopup,
                OnClaimCampaignCompleted,
                onSelectionPopupHidden: null
            )
        );

    public void OnShowCampaignHistory()
    {
        // Without an ID there is nothing to ask for, so the popup opens empty and the status says
        // 0 rewards, whereas clearing and refreshing stop with the NoUserId text.
        if (UserId.Length == 0)
        {
            SetStatus(Texts.GetNRewardsInHistoryText(0));
            _campaignHistoryPopup.ShowEmpty(null, OwnOrder);
            return;
        }
        SetStatus(Texts.ShowCampaignHistory);
        Facade.RequestCampaignHistory(UserId, OnHistoryCompleted);
    }

    public void OnClearRewards()
    {
        // Each check writes its own refusal, and && keeps the second from overwriting the first.
        if (IsOutsideProduction() && BeginsForUser(Texts.ClearRewards))
            Facade.ClearRewards(UserId, (_, code, _) => Report(code, Texts.RewardsCleared));
    }

    public void OnRefreshRedemptions()
    {
        if (IsOutsideProduction() && BeginsForUser(Texts.RefreshRedemptions))
            Facade.RefreshRedemptions(UserId, (_, code, _) => Report(code, Texts.RedemptionsRefreshed));
    }

    protected override void OnCreate()
    {
        _selectRewardPanel.Active = false;
        SetStatus(Texts.NoCampaignsRequested);
    }

    private void SetStatus(string? status) => _statusText.Text = status ?? "";

    /// <summary>Shows this status, or what went wrong; true when the reply may be used.</summary>
    private bool Report(VantorConnectResponseCode code, string status, VantorConnectResponseCode also = IOk)
    {
        // A reply can arrive after this component was destroyed; false then tells the caller not
        // to use it.
        if (!IsAlive)
            return false;
        // The extra code lets a caller accept an expected failure as an empty result: with also
        // set to INoCampaigns, that code and a null list show "0 campaigns." and the caller goes
        // on. Left at IOk, only success counts.
        bool isUsable = code == IOk || code == also;
        SetStatus(isUsable ? status : TextBible.GetResponseCodeTranslation(code));
        return isUsable;
    }

    private bool IsOutsideProduction()
    {
        if (Facade.environment != VantorConnect.VantorEnvironment.Production)
            return true;
        SetStatus(Texts.RequestNotSupportedInEnvironment);
        return false;
    }

    /// <summary>
    /// Writes either the waiting status or the refusal, and tells whether the request may go out.
    /// </summary>
    private bool BeginsForUser(string status)
    {
        SetStatus(UserId.Length > 0 ? status : Texts.NoUserId);
        return UserId.Length > 0;
    }

    /// <summary>
    /// Does not insist on an ID as BeginsForUser does, since the reply brings one that replaces the
    /// field's text. The use callback runs only after a usable reply, and its list may be null.
    /// </summary>
    private void RequestCampaigns(string status, Action<List<VantorCampaign>?, string?> use)
    {
        SetStatus(status);
        Facade.RequestCampaigns(UserId, OnCompleted, _countryOverrideInputField.Text);

        void OnCompleted(List<VantorCampaign>? campaigns, string? userId, VantorConnectResponseCode code, string message)
        {
            if (!Report(code, Texts.GetNCampaignsText(campaigns?.Count ?? 0), also: INoCampaigns))
                return;
            // Set before use runs, so that UserId agrees with the ID passed on. A null ID empties
            // the field, and OnUserIDUpdated then only stops the polling.
            _userIdInputField.Text = userId ?? "";
            OnUserIDUpdated(userId);
            use(campaigns, userId);
        }
    }

    private void OnShowcaseCompleted(List<VantorCampaignShowcaseData>? showcase, VantorConnectResponseCode code, string message)
    {
        // Report stands first so that the status is written for an empty list too: it says "0
        // showcase campaigns." and no popup opens.
        if (!Report(code, Texts.GetNShowcaseCampaignsText(showcase?.Count ?? 0)) || showcase is null or [])
            return;
        // Replaces the count that Report has just written.
        if (VantorSeenItems.HaveAllShowcaseCampaignsBeenSeen(showcase))
            SetStatus(Texts.AllShowcaseCampaignsSeen);
        else
            _campaignShowcasePopup.Show(showcase, null, OwnOrder);
    }

    private void OnClaimCampaignCompleted(VantorCampaignReward? reward, VantorConnectResponseCode responseCode, string message)
    {
        // Comes before the code is checked, so a failed claim closes the panel as well.
        _selectRewardPanel.Active = false;
        // A good code may still come with a null reward: the status then says "No reward." and no
        // popup opens. With a reward, the status returns to the text that OnCreate set.
        if (Report(responseCode, reward == null ? Texts.NoReward : Texts.NoCampaignsRequested) && reward != null)
            _campaignClaimPopup.Show(UserId, reward, _termsAndConditionsPopup, _qrCodePopup, null, OwnOrder);
    }

    private void OnHistoryCompleted(List<VantorCampaignHistory>? history, VantorConnectResponseCode code, string message)
    {
        // A user who does not exist counts as one without history: a null list gives "0 rewards in
        // history." and the popup still opens.
        if (Report(code, Texts.GetNRewardsInHistoryText(history?.Count ?? 0), also: IUserDoesNotExist))
            _campaignHistoryPopup.Show(UserId, history, _campaignClaimPopup, _termsAndConditionsPopup, _qrCodePopup, null, OwnOrder);
    }

    private static class Texts
    {
        public const string CampaignShowcase = "Campaign showcase...";
        public const string SeenItemsReset = "Seen items reset.";
        public const string NoCampaignsRequested = "No campaigns requested.";
        public const string RequestCampaigns = "Requesting campaigns...";
        public const string SelectReward = "Selecting reward...";
        public const string NoReward = "No reward.";
        public const string ShowCampaignHistory = "Showing campaign history...";
        public const string AllShowcaseCampaignsSeen = "All showcase campaigns have been seen.";
        public const string ClearRewards = "Clearing rewards...";
        public const string RewardsCleared = "Rewards cleared.";
        public const string RequestNotifications = "Requesting notifications...";
        public const string RefreshRedemptions = "Refreshing redemptions...";
        public const string RedemptionsRefreshed = "Redemptions refreshed.";
        public const string NoUserId = "User ID hasn't been set.";
        public const string RequestNotSupportedInEnvironment = "Request not supported in current environment.";

        public static string GetNShowcaseCampaignsText(int n) => $"{n} showcase campaigns.";

        public static string GetNCampaignsText(int n) => $"{n} campaigns.";

        public static string GetNRewardsInHistoryText(int n) => $"{n} rewards in history.";

        public static string GetNNotificationsText(int n) => $"{n} notifications.";
    }
}
