/*
 * Sends requests to the SDK's connection and opens the SDK's popups with what comes back. The user
 * id ties them together: it is read from the profile or the device's preferences, and each
 * campaign reply that names a user writes it back to the preferences. A campaign reply passes
 * through OnRequestCampaignsCompleted, which picks one campaign, to OnCampaignRequestComplete,
 * which stores it and answers the caller. The win celebration is switched on by
 * PlayVantorWinAnimation and off when the claimed popup closes.
 */
using CorvaneVantorSDK;
using static CorvaneVantorSDK.VantorPopupConstants;

namespace FE;

// The calls into the engagement SDK for campaigns and prizes. Each answer goes to the caller of its own request.
public sealed partial class Core
{
    public VantorCampaignClaimPopup vantorCampaignClaimPopup = null!;
    public VantorCampaignHistoryPopup vantorHistoryPopup = null!;
    public VantorTermsAndConditionsPopup vantorTermsAndConditionsPopup = null!;
    public VantorCampaignPromotionPopup vantorCampaignPromoPopup = null!;
    public VantorQrCodePopup vantorQrCodePopup = null!;
    public UISpotEffectOnCue vantorClaimRewardCelebrationSound = null!;

    /// <summary>Plays when it is activated, and stays behind the prize until that is closed.</summary>
    public SceneObject vantorWinCelebration = null!;

    /// <summary>
    /// Held from PlayVantorWinAnimation until the animation reports its end; another celebration
    /// replaces it.
    /// </summary>
    private Action? _vantorWinCelebrationDone;

    /// <summary>The id proves who asks, so no other server may be shown it.</summary>
    public static string PLAYERPREF_VANTOR_USERID_KEY => ServerMessenger.serverMark + "vantoruserid";

    /// <summary>Of the last reply.</summary>
    public VantorCampaign? currentCampaign { get; private set; }

    public static bool HasCrossPromo() => !string.IsNullOrEmpty(Constants.GameGlobals.crossPromoAndroidUrl);

    /// <summary>
    /// The profile's id wins. The one in the preferences counts only while the profile has none or
    /// an empty one, and the result is empty when neither exists.
    /// </summary>
    public string GetStoredVantorUserId() =>
        PlayerProfile.instance.vantorUserId is { Length: > 0 } id ? id : Preferences.GetText(PLAYERPREF_VANTOR_USERID_KEY, "");

    /// <summary>
    /// The callback gets null for the campaign unless the reply is IOk and holds one, and an empty
    /// string when the reply names no user.
    /// </summary>
    public void RetrieveVantorCampaing(Action<VantorCampaign?, string> campaignCb) =>
        VantorConnect.instance.RequestCampaigns(
            GetStoredVantorUserId(),
            (campaigns, userID, responseCode, _) => OnRequestCampaignsCompleted(campaigns, userID, responseCode, campaignCb),
            ""
        );

    public void RetrieveVantorShowCase(Action<List<VantorCampaignShowcaseData>?> showcaseCampaignsCb) =>
        VantorConnect.instance.RequestCampaignShowcase(
            (showcase, responseCode, _) => OnRetrievingShowCaseComplete(showcase, responseCode, showcaseCampaignsCb),
            ""
        );

    /// <summary>For the user who started the goal, whatever this device has stored since.</summary>
    public void VantorClaimCampaignPrize(VantorCampaign campaign, VantorConnect.OnClaimCampaignCompleted onCompleted) =>
        VantorConnect.instance.ClaimCampaignPrize(PlayerProfile.instance.vantorUserId, campaign, onCompleted);

    public void PlayVantorWinAnimation(Action doneCb)
    {
        // Stored before the object is activated, because activation starts the animation, whose
        // end looks for this callback.
        _vantorWinCelebrationDone = doneCb;
        vantorClaimRewardCelebrationSound.CueWithName("onShow");
        vantorWinCelebration.Active = true;
    }

    public void OnVantorWinAnimationDone() => _vantorWinCelebrationDone?.Invoke();

    /// <summary>
    /// The celebration counts as a modal in isShowingModal, so the front end is held up until
    /// onHidden switches it off here.
    /// </summary>
    public void ShowVantorClaimedPopup(string userID, VantorCampaignReward reward) =>
        vantorCampaignClaimPopup.Show(
            userID,
            reward,
            vantorTermsAndConditionsPopup,
            vantorQrCodePopup,
            onHidden: () => vantorWinCelebration.Active = false,
            NoSortingOrderOverride
        );

    public void ShowVantorPromoPopup(List<VantorCampaign> campaigns, int startingCampaignIndex) =>
        vantorCampaignPromoPopup.ShowAccept(
            campaigns,
            startingCampaignIndex,
            null,
            vantorTermsAndConditionsPopup,
            null,
            NoSortingOrderOverride
        );

    public void ShowVantorClaimPopup(
        List<VantorCampaign> campaigns,
        int startingCampaignIndex,
        VantorConnect.OnClaimCampaignCompleted? onClaimCompleted
    ) =>
        vantorCampaignPromoPopup.ShowClaim(
            GetStoredVantorUserId(),
            campaigns,
            startingCampaignIndex,
            onClaimCompleted,
            vantorTermsAndConditionsPopup,
            null,
            NoSortingOrderOverride
        );

    public void ShowVantorHistoryPopup()
    {
        string userId = GetStoredVantorUserId();
        // Without an id there is no history to ask for, and the overlay must not go up, since no
        // answer would take it down.
        if (userId == "")
            return;
        // Goes up before the request is sent: an answer that came at once would otherwise find
        // nothing to dismiss, and the overlay would stay.
        ShowCommunicatingModal();
        VantorConnect.instance.RequestCampaignHistory(userId, OnRequestCampaignHistoryCompleted);
    }

    /// <summary>
    /// Any code but IOk turns the list into null, so a caller need only test for null to know that
    /// the request failed.
    /// </summary>
    private static void OnRetrievingShowCaseComplete(
        List<VantorCampaignShowcaseData>? campaignShowcase,
        VantorConnectResponseCode responseCode,
        Action<List<VantorCampaignShowcaseData>?> showcaseCampaignsCb
    ) => showcaseCampaignsCb(responseCode == VantorConnectResponseCode.IOk ? campaignShowcase : null);

    /// <summary>
    /// Only the first campaign of the reply is used. A null list and an empty one both give null.
    /// </summary>
    private void OnRequestCampaignsCompleted(
        List<VantorCampaign>? campaigns,
        string? userID,
        VantorConnectResponseCode responseCode,
        Action<VantorCampaign?, string> campaignCb
    ) => OnCampaignRequestComplete(campaigns?.FirstOrDefault(), userID, responseCode, campaignCb);

    private void OnCampaignRequestComplete(
        VantorCampaign? campaign,
        string? userID,
        VantorConnectResponseCode responseCode,
        Action<VantorCampaign?, string> campaignCb
    )
    {
        // A failed exchange names nobody, and must not cost the player his id.
        if (!string.IsNullOrEmpty(userID))
            Preferences.SetText(PLAYERPREF_VANTOR_USERID_KEY, userID);
        // Having no campaigns is an ordinary answer and is not logged.
        if (responseCode is not (VantorConnectResponseCode.IOk or VantorConnectResponseCode.INoCampaigns))
            Debug.LogErrorf("Vantor Error: {0} had campaign: {1}", responseCode, campaign != null);
        // The code decides, not the data: a campaign that comes with an error code is dropped, and
        // an earlier one is forgotten too.
        currentCampaign = responseCode == VantorConnectResponseCode.IOk ? campaign : null;
        campaignCb(currentCampaign, userID ?? "");
    }

    private void OnRequestCampaignHistoryCompleted(
        List<VantorCampaignHistory>? history,
        VantorConnectResponseCode responseCode,
        string message
    )
    {
        // The reply may come after this object is gone, and its popups with it.
        if (this == null)
            return;
        // Comes before the code is checked, so that a failed request takes the overlay down as
        // well.
        DismissCommunicatingModal();
        // A user unknown to the server still gets the popup, with whatever history came, while
        // other failures end without one.
        if (responseCode is not (VantorConnectResponseCode.IOk or VantorConnectResponseCode.IUserDoesNotExist))
            return;
        vantorHistoryPopup.Show(
            GetStoredVantorUserId(),
            history,
            vantorCampaignClaimPopup,
            vantorTermsAndConditionsPopup,
            vantorQrCodePopup,
            onHidden: null,
            NoSortingOrderOverride
        );
    }
}
