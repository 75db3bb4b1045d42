/*
 * Each button handler puts a text in the status label and sends a request, and the reply comes
 * back to a completion method. That method asks Accepts first, which drops replies to a component
 * that is gone and shows the reason for a failure. Campaigns and rewards share RequestCampaigns
 * and differ in the action they hand it. The user id in a campaign reply is written to the input
 * field, from where later requests and popups read it.
 */
using L10n;
using static CorvaneVantorSDK.VantorConnect.VantorConnectResponseCode;

namespace CorvaneVantorSDK;

/// <summary>A test screen for the older popups.</summary>
public class SampleDirector : Component
{
    /// <summary>
    /// These fields have to be assigned from outside; OnStart already uses the status label and the
    /// reward button.
    /// </summary>
    public VantorPromoSelectionPopup promoSelectionPopup = null!;
    public VantorPromoPopup promoPopup = null!;
    public VantorClaimSelectionPopup claimSelectionPopup = null!;
    public VantorClaimPopup claimPopup = null!;
    public VantorHistoryPopup historyPopup = null!;
    public VantorShowcasePopup campaignShowcasePopup = null!;
    public TextInput userID = null!;
    public TextInput overrideCountryCode = null!;
    public TextInput overrideLanguageCode = null!;
    public Label statusText = null!;
    public SceneObject rewardButton = null!;

    /// <summary>
    /// The corrected text goes back into the field while the player types: "usa" becomes "US".
    /// Correcting it a second time changes nothing.
    /// </summary>
    public void OnCountryOverrideChange(string? code) => overrideCountryCode.Text = SampleOverrides.Country(code);

    public void OnLanguageOverrideChange(string? code) => overrideLanguageCode.Text = SampleOverrides.Language(code);

    /// <summary>A field that was only passed through asks for no language.</summary>
    public void OnLanguageOverrideDone(string? code)
    {
        if (!string.IsNullOrWhiteSpace(code))
            SampleOverrides.SwitchLanguage(code);
    }

    public void OnGetCampaigns()
    {
        // The button stays hidden until the promotion calls back, so after a failed request it
        // remains hidden.
        rewardButton.Active = false;
        RequestCampaigns(Texts.GetCampaigns, (campaigns, _) =>
            PromotionUtils.PromoteCampaigns(campaigns, promoSelectionPopup, promoPopup, () => rewardButton.Active = true)
        );
    }

    public void OnGetReward() =>
        RequestCampaigns(Texts.GetReward, (campaigns, user) =>
            ClaimUtils.SelectAndClaimCampaignPrize(user, campaigns, claimSelectionPopup, promoPopup, OnClaimCompleted, null)
        );

    public void OnHistory()
    {
        statusText.Text = Texts.GetHistory;
        VantorConnect.instance.RequestCampaignHistory(userID.Text, OnHistoryCompleted);
    }

    public void OnShowcase()
    {
        statusText.Text = Texts.ShowcaseCampaigns;
        // The showcase is asked for by country alone; no user id is sent.
        VantorConnect.instance.RequestCampaignShowcase(OnShowcaseCompleted, overrideCountryCode.Text);
    }

    protected override void OnStart()
    {
        statusText.Text = Texts.NoActiveCampaigns;
        rewardButton.Active = false;
    }

    /// <summary>Whether to go on with a reply; if not, the status says why.</summary>
    private bool Accepts(VantorConnectResponseCode code, VantorConnectResponseCode also = IOk)
    {
        // Comes first, because a reply can arrive after this component is gone, and the label must
        // not be touched then.
        if (!IsAlive)
            return false;
        if (code == IOk || code == also)
            return true;
        statusText.Text = TextBible.GetResponseCodeTranslation(code);
        return false;
    }

    /// <summary>
    /// The action runs only for an accepted reply, and after the status and user id are updated. It
    /// must cope with a null list.
    /// </summary>
    private void RequestCampaigns(string status, Action<List<VantorCampaign>?, string?> use)
    {
        statusText.Text = status;
        VantorConnect.instance.RequestCampaigns(userID.Text, OnCompleted, overrideCountryCode.Text);

        void OnCompleted(List<VantorCampaign>? campaigns, string? user, VantorConnectResponseCode code, string message)
        {
            // Having no campaigns is an answer, not a failure: the status then counts the list,
            // with null as 0, and the action still runs.
            if (!Accepts(code, also: INoCampaigns))
                return;
            statusText.Text = string.Format(Texts.NActiveCampaigns, campaigns?.Count ?? 0);
            // Set before the action runs, because OnClaimCompleted takes the user id for its popup
            // from this field.
            userID.Text = user ?? "";
            use(campaigns, user);
        }
    }

    private void OnClaimCompleted(VantorCampaignReward? reward, VantorConnectResponseCode code, string message)
    {
        if (!Accepts(code))
            return;
        // Hidden for any accepted reply, even one without a reward. A refused reply leaves the
        // button as it was, so the player can press it again.
        rewardButton.Active = false;
        statusText.Text = reward == null ? Texts.NoReward : "";
        if (reward != null)
            claimPopup.Show(userID.Text, reward, onClosed: null);
    }

    private void OnHistoryCompleted(List<VantorCampaignHistory>? history, VantorConnectResponseCode code, string message)
    {
        // A user the backend does not know simply has no history, so the popup opens for that
        // reply too.
        if (!Accepts(code, also: IUserDoesNotExist))
            return;
        statusText.Text = string.Format(Texts.NHistoryItems, history?.Count ?? 0);
        // Choosing a reward in the history opens the claim popup for it, and closing the history
        // clears the status.
        historyPopup.Show(
            userID.Text,
            history,
            (user, reward) => claimPopup.Show(user, reward, onClosed: null),
            () => statusText.Text = ""
        );
    }

    private void OnShowcaseCompleted(List<VantorCampaignShowcaseData>? showcase, VantorConnectResponseCode code, string message)
    {
        if (!Accepts(code))
            return;
        if (showcase is null or [])
        {
            statusText.Text = Texts.NoActiveShowcaseCampaigns;
        }
        else if (VantorSeenItems.HaveAllShowcaseCampaignsBeenSeen(showcase))
        {
            statusText.Text = Texts.AllShowcaseCampaignsSeen;
        }
        else
        {
            statusText.Text = "";
            campaignShowcasePopup.Show(showcase, onClosed: null);
        }
    }

    private static class Texts
    {
        public const string GetCampaigns = "Getting campaigns...";
        /// <summary>
        /// The count replaces {0} through string.Format, so an empty reply reads "0 active
        /// campaigns".
        /// </summary>
        public const string NActiveCampaigns = "{0} active campaigns";
        public const string NoActiveCampaigns = "No active campaigns";
        public const string GetReward = "Getting reward...";
        public const string NoReward = "No reward";
        public const string GetHistory = " Getting history...";
        public const string NHistoryItems = "{0} prizes in history";
        public const string ShowcaseCampaigns = "Campaign showcase...";
        public const string NoActiveShowcaseCampaigns = "No active showcase campaigns";
        public const string AllShowcaseCampaignsSeen = "All campaigns in showcase have been seen already";
    }
}
