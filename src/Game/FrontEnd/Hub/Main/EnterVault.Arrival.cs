/*
 * Greets the player on entering the hub with the messages, prompts and adverts that are due.
 * Arrive calls the handlers one after another; those for links and the market hold back while
 * IsShowingModal is true, so an earlier message can put off a later one. It sets _isIdle near the
 * end, and the clan and season checks wait for that flag. WatchDeepLink comes back to a link whose
 * result is still kept in deepLinkStatus.
 */
namespace FE;

// What the player is told or asked when he comes in.
public sealed partial class EnterVault
{
    /// <summary>
    /// Static, so it outlasts a single hub: while it is set, ConfirmDeepLink is not called again,
    /// even for a different status.
    /// </summary>
    private static bool deepLinkConfirmationShown;

    /// <summary>
    /// Lets SignalUnlocksToTutorial tell this error from other modals, which hold its events back.
    /// </summary>
    private bool _showingNetworkError;

    /// <summary>Not empty while a link's result has still to be shown.</summary>
    private string deepLinkStatus = "";

    private void Arrive()
    {
        HandleNetworkError();
        HandleReviewRequest();
        HandleDeepLinkConfirmation();
        HandleBlackMarketPrompt();
        Profile.CheckIfKickedFromClan();
        CheckForNewSeason();
        if (PermitMainVideoAd())
        {
            videoAd.Object.Active = true;
            videoAd.Configure();
        }
        Core.instance.navBars.ReleaseExperience();
        // Set after the handlers, so that clan and season news cannot start between them.
        _isIdle = true;
        TutorialManager.instance.Live()?.OnTutorialEvent(TutorialEvent.ENTERED_VAULT_SCREEN);
    }

    private void HandleNetworkError()
    {
        if (Director.entryEvent != Noteable.RoundNetworkError)
            return;
        _showingNetworkError = true;
        Core.instance.ShowModal(
            new ModalParams(
                ModalType.Error,
                ModalFeature.Ok,
                TextHelper.GetGeneralText("ERROR_TITLE"),
                TextHelper.GetGeneralText("GAME_NETWORK_ERROR"),
                OnPositveAction: DismissNetworkError
            )
        );
    }

    private void DismissNetworkError() => _showingNetworkError = false;

    private void HandleReviewRequest()
    {
        if (!Profile.RequestReview || Core.instance.navBars.isLevelUpDue)
            return;
        Core.instance.ShowModal(
            new ModalParams(
                ModalType.Error,
                ModalFeature.Yes | ModalFeature.No,
                TextHelper.GetGeneralText("REVIEW_REQ_TITLE"),
                TextHelper.GetGeneralText("REVIEW_REQ_MSG"),
                OnPositveAction: () => Profile.OnAcknowledgedReviewRequest(true),
                OnNegativeAction: () => Profile.OnAcknowledgedReviewRequest(false)
            )
        );
    }

    /// <summary>
    /// An accepted code whose store tutorial is unfinished keeps its status, so later calls read it
    /// again until the gate is cleared and the gifts can be shown.
    /// </summary>
    private void WatchDeepLink()
    {
        if (deepLinkStatus != "" && !TutorialPopup.mrThumbShown)
            HandleDeepLinkConfirmation();
    }

    private void HandleDeepLinkConfirmation()
    {
        if (IsShowingModal)
            return;
        deepLinkStatus = Profile.GetDeepLinkStatus();
        // An accepted code can pass here twice: first it is confirmed, and once
        // StoreTutorialComplete is cleared its gifts are shown. A refused code takes the second
        // branch whatever the gate says.
        if (deepLinkStatus == PlayerProfile.CODE_ACCEPTED && IsPast(TutorialGate.StoreTutorialComplete))
            ShowLinkedGifts();
        else if (deepLinkStatus != "" && !deepLinkConfirmationShown)
            ConfirmDeepLink(deepLinkStatus);
    }

    private static void ShowLinkedGifts()
    {
        if (TutorialPopup.mrThumbShown)
            return;
        Profile.SetDeepLinkStatus("");
        Core.instance.ShowPromoCodePopup(redeem: false, static () => { });
    }

    /// <summary>A good code is kept until the player has come far enough to be shown its gifts.</summary>
    private static void ConfirmDeepLink(string status)
    {
        deepLinkConfirmationShown = true;
        Core.instance.ShowDeepLinkConfirmation(status, () =>
        {
            if (status != PlayerProfile.CODE_ACCEPTED)
                Profile.SetDeepLinkStatus("");
        });
    }

    private void HandleBlackMarketPrompt()
    {
        if (!BlackMarketAccessible())
            return;
        // Before the market tutorial is done the prompt is declined on the player's behalf,
        // whatever modal is open, so he is not sent there early.
        if (!IsPast(TutorialGate.BlackmarketTutorialComplete))
            Profile.AcknowledgedPromptViewMarket(accept: false, automatic: true);
        else if (!IsShowingModal && !HasSeasonNews && !Core.instance.navBars.isLevelUpDue && Profile.PromptViewMarket)
            Core.instance.ShowBlackmarketRefilledPopup(UserVisitBlackMarket);
    }

    private void UserVisitBlackMarket(bool accept)
    {
        Profile.AcknowledgedPromptViewMarket(accept, automatic: false);
        if (accept)
            Raise(Noteable.EnterBlackMarket);
    }
}
