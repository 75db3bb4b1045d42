/*
 * Offers a campaign through a widget in the hub, starts its goal, and claims and books the prize.
 * IntitializeVantorWidget is the entry: it asks for a campaign or takes up a goal already started,
 * and runs again when the campaign ends or a prize has been booked. A press on the widget leads to
 * the promotion, the progress popup or the claim, depending on the goal flags in Profile. The
 * answers come through callbacks, so several of them first check that the hub is still there.
 */
using CorvaneVantorSDK;

namespace FE;

// The publisher's prize campaigns: a goal is accepted, played towards, and its prize claimed.
public sealed partial class EnterVault
{
    /// <summary>
    /// Names for the argument of IntitializeVantorWidget: true keeps OnVantorCampaign from opening
    /// the promotion unasked.
    /// </summary>
    public const bool SUPRESS_VANTORSHOWCASE_TRUE = true;
    public const bool SUPRESS_VANTORSHOWCASE_FALSE = false;

    public VantorProgressWidget vantorProgressWidget = null!;
    public VantorQWXProgressionPopup vantorProgressionPopup = null!;
    public VantorQWXPromoPopup vantorPromoPopup = null!;
    public VantorQWXCrossPromoPopup vantorCrossPromoPopup = null!;
    public SceneObject? vantorCampaignSelection;

    /// <summary>The last answer had no campaign, so the widget's place is the house advert's.</summary>
    private bool isBetweenCampaigns;

    /// <summary>When the campaign ends that the widget offers, in UTC ticks. The hub may be open for longer.</summary>
    private long? campaignEnd;

    public void IntitializeVantorWidget(bool suppressShowCase)
    {
        vantorProgressWidget.Object.Active = false;
        // Clearing this stops WatchCampaignEnd from starting another request at each call while
        // the answer is awaited.
        campaignEnd = null;
        if (!VantorProgressWidget.CanShow())
        {
            // With no widget to show, the cross promotion may still appear. It has no campaign to
            // accept, hence the null callback, and suppressShowCase is not consulted on this way.
            if (Core.HasCrossPromo())
                VantorShowPromoDialog(null);
            return;
        }

        string userId = Core.instance.GetStoredVantorUserId();
        // A started goal needs no campaign from the backend. With null passed on, campaignEnd
        // stays null, so the widget of a running goal is not taken away by the clock.
        if (Profile.vantorGoalStarted)
            ShowVantorWidget(null, userId);
        else
            Core.instance.RetrieveVantorCampaing((campaign, answeredId) => OnVantorCampaign(campaign, answeredId, suppressShowCase));
    }

    public void OnVantorWidgetPress(VantorCampaign? campaign, string userId)
    {
        // Started but unfinished shows the progress, started and claimable claims the prize, and
        // not started opens the promotion. With neither goal nor campaign the press does nothing.
        if (Profile.vantorGoalStarted && !Profile.vantorCanClaimReward)
            vantorProgressionPopup.Show();
        else if (Profile.vantorGoalStarted)
            ClaimVantorPrize();
        else if (campaign != null)
            VantorShowPromoDialog(() => OnVantorAcceptPromo(userId, campaign));
    }

    public void VantorShowPromoDialog(Action? onAccept)
    {
        Core.instance.ShowCommunicatingModal();
        Core.instance.RetrieveVantorShowCase(showcase =>
        {
            // Dismissed before the checks, so the waiting modal goes even when nothing is shown
            // after it, and is not still up when IsShowingModal is read.
            Core.instance.Live()?.DismissCommunicatingModal();
            // Judged when the showcase arrives, not when it was asked for, since the player may
            // have left or begun a tutorial meanwhile. A null or empty showcase also ends here.
            if (
                this == null
                || !IsRunning
                || IsShowingModal
                || TutorialManager.inTutorial
                || progressionSafeWidget.CanFireProgressionSafeTutorial()
                || showcase is not { Count: > 0 }
            )
            {
                return;
            }

            // The cross promotion comes at most once a session by its own counter. The plain popup
            // has no such limit here, because the player may open it himself from the widget;
            // OnVantorCampaign limits the unasked one.
            if (!Core.HasCrossPromo())
                vantorPromoPopup.Show(showcase, null, onAccept);
            else if (VantorQWXCrossPromoPopup.timesShownThisSession == 0)
                vantorCrossPromoPopup.Show(showcase, null, onAccept);
        });
    }

    public void OnVantorAcceptPromo(string userId, VantorCampaign campaign)
    {
        Core.instance.ShowCommunicatingModal();
        Profile.VantorStartGoal(campaign, userId, error =>
        {
            MetaAnalytics.ReportVantorGoalStart();
            if (this == null)
                return;
            vantorProgressWidget.UpdateWidget();
            Core.instance.DismissCommunicatingModal();
            // The goal flag decides whether it worked, not the error text. If the flag is unset
            // and no error came, ERR_UNKNOWN is shown.
            if (Profile.vantorGoalStarted)
                vantorProgressionPopup.Show();
            else
                ShowVantorError(TextHelper.GetErrorText(error ?? "ERR_UNKNOWN"));
        });
    }

    public void OnClaimedVantorCampaign(VantorCampaignReward? campaignReward, VantorConnectResponseCode response, string? message = null)
    {
        // Where no prize is left, gold is paid in its place.
        if (response is not (VantorConnectResponseCode.IOk or VantorConnectResponseCode.ENoPrizes))
        {
            Core.instance.Live()?.DismissCommunicatingModal();
            ShowVantorError(response.ToString());
            return;
        }

        // Booked with the response code, so that IOk and ENoPrizes can be told apart there. The
        // waiting modal stays up until OnVantorPrizeBooked.
        Profile.VantorClaimedPrize(campaignReward?.campaign?.id ?? "", (int)response, (error, gold) =>
            OnVantorPrizeBooked(campaignReward, error, gold)
        );
        // The win animation does not wait for the booking. Without a reward there is nothing to
        // show, and OnVantorPrizeBooked tells of any gold.
        if (campaignReward != null)
        {
            Core.instance.Live()
                ?.PlayVantorWinAnimation(() => Core.instance.ShowVantorClaimedPopup(Profile.vantorUserId ?? "", campaignReward));
        }
    }

    /// <summary>
    /// The error is escaped because it is put into a text that may be read as markup.
    /// </summary>
    private static void ShowVantorError(string error) =>
        Core.instance.Live()?.ShowDefaultModalOneButton($"{TextHelper.GetGeneralText("MODAL_TITLE_ERROR")} : {Markup.Escape(error)}", null);

    private void WatchCampaignEnd()
    {
        // While campaignEnd is null the comparison is false, so nothing happens without a known
        // end.
        if (Clock.UtcNow.Ticks > campaignEnd)
            IntitializeVantorWidget(SUPRESS_VANTORSHOWCASE_TRUE);
    }

    private void ShowVantorWidget(VantorCampaign? campaign, string userId)
    {
        // By a slow clock the backend may offer one that has ended here.
        campaignEnd = campaign?.end > Clock.UtcNow.Ticks ? campaign.end : null;
        // The advert and the widget share one place. The flag is cleared along with the advert
        // because UpdateButtons works out the advert's visibility from it again.
        thiefHouseAd.Object.Active = isBetweenCampaigns = false;
        vantorProgressWidget.Object.Active = true;
        vantorProgressWidget.Configure(() => OnVantorWidgetPress(campaign, userId));
    }

    private void OnVantorCampaign(VantorCampaign? campaign, string userId, bool suppressShowCase)
    {
        // A slow answer may find the player on another screen.
        if (this == null || !IsRunning)
            return;
        if (campaign != null)
            ShowVantorWidget(campaign, userId);
        else
            thiefHouseAd.Object.Active = isBetweenCampaigns = !TutorialManager.inTutorial;

        // The goal is looked at again here, as it may have been started while the request was
        // under way. The session counter keeps the popup from opening at each visit.
        bool isPromotionDue =
            Constants.GameGlobals.vantorShowPromoPopupOnStartup
            && VantorQWXPromoPopup.timesShownThisSession == 0
            && !Profile.vantorGoalStarted;
        if (isPromotionDue && campaign != null && !TutorialManager.inTutorial && !IsShowingModal && !suppressShowCase)
            VantorShowPromoDialog(() => OnVantorAcceptPromo(userId, campaign));
    }

    /// <summary>The backend may have been away while the hub opened, and without a campaign the goal is used up for gold.</summary>
    private void ClaimVantorPrize()
    {
        Core.instance.ShowCommunicatingModal();
        VantorConnect.instance.RequestCampaigns(Profile.vantorUserId, (campaigns, _, response, _) =>
        {
            VantorCampaign? campaign = campaigns?.FirstOrDefault();
            MetaAnalytics.ReportVantorClaimReward(campaign);
            // The first campaign is claimed. INoCampaigns is passed on as IOk with no reward, so
            // the booking still goes ahead and can pay gold; another response passes unchanged and
            // ends as an error unless it is one that OnClaimedVantorCampaign accepts.
            if (campaign != null)
                Core.instance.Live()?.VantorClaimCampaignPrize(campaign, OnClaimedVantorCampaign);
            else if (response == VantorConnectResponseCode.INoCampaigns)
                OnClaimedVantorCampaign(null, VantorConnectResponseCode.IOk);
            else
                OnClaimedVantorCampaign(null, response);
        });
    }

    private void OnVantorPrizeBooked(VantorCampaignReward? reward, string? error, int goldInstead)
    {
        Core.instance.Live()?.DismissCommunicatingModal();
        MetaAnalytics.ReportVantorRewardClaimed(reward, goldInstead > 0);
        if (this == null)
            return;
        // An error takes precedence over gold. With neither, no message is needed, since the win
        // animation has its own popup.
        if (!string.IsNullOrEmpty(error))
        {
            ShowVantorError(TextHelper.GetErrorText(error));
        }
        else if (goldInstead > 0)
        {
            Core.instance.ShowDefaultModalOneButton(
                TextHelper.FormatGeneralText("VANTOR_WON_ALTERNATIVE_REWARD_GOLD", Constants.FormatCurrency(goldInstead)),
                null
            );
        }

        // Rebuilt after success and failure alike, as the goal may have changed. The showcase is
        // suppressed so that no promotion covers the result.
        IntitializeVantorWidget(SUPRESS_VANTORSHOWCASE_TRUE);
    }
}
