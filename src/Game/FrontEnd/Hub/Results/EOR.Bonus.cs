/*
 * Decides how the film is offered and carries the dialog's version of the offer. OfferBonus either
 * opens the offer on the payout's card or sets a flag that OnSkipEOR reads on the leaving press.
 * From there the path is clearance, popup, answer, film, and OnRewardedAdState. While any of these
 * is pending, isBusyWithOffer makes OnSkipEOR ignore presses.
 */
using Ads;
using FE;

namespace Heist;

// The film that multiplies the payout. The tuning says whether the payout's card offers it, or a dialog on the way out.
public sealed partial class EOR
{
    public RewardedAdPopup rewardedAdPopup = null!;

    private readonly PayoutFilm film = new();
    private bool shouldShowV2RewardAdDialog;
    private bool showedV2RewardDialog;
    private bool isAskingForClearance;

    private bool tryingToWatchVideoV2 => film.IsPlaying;

    private bool isBusyWithOffer => isAskingForClearance || rewardedAdPopup.isShowing || tryingToWatchVideoV2;

    private string placement => PayoutFilm.PlacementOf(_yourRole);

    public bool CanShowV2RewardedAd() => !showedV2RewardDialog && !TutorialManager.inTutorial && PayoutFilm.IsAvailable(placement);

    public void TryShowV2RewardAdDialog()
    {
        // Set before the request, so that an answer that comes at once still finds it set and
        // clears it.
        isAskingForClearance = true;
        PlayerProfile.instance.RequestShowRewardedAd(placement, OnClearedToShowAd);
    }

    public void OnClearedToShowAd(bool cleared)
    {
        isAskingForClearance = false;
        // The answer may arrive when the screen no longer runs, and then it must neither open the
        // popup nor leave.
        if (!IsRunning)
            return;
        if (cleared)
            rewardedAdPopup.Show(_yourRole, OnAdOfferV2Answered);
        else
            LeaveEOR();
    }

    public void OnAdOfferV2Refuse()
    {
        MetaAnalytics.OnOfferAdvertising(false, _yourRole);
        LeaveEOR();
    }

    public void OnAdOfferV2Accept()
    {
        if (PlayerProfile.instance.NoMoreAds())
        {
            // A player without ads gets the bonus as if a film had just closed.
            OnRewardedAdState(AdState.Closed, placement);
        }
        else if (!tryingToWatchVideoV2)
        {
            MetaAnalytics.OnOfferAdvertising(true, _yourRole);
            film.Play(placement, OnRewardedAdState);
        }
    }

    public void OnRewardedAdState(AdState state, string placementId)
    {
        EORModuleAdMultiplier payout = _yourRole == GameRole.Sniper ? GetBustedModule() : GetEscapeModule();
        if (state == AdState.Failed)
            LeaveEOR();
        else if (state == AdState.Closed)
            PayoutFilm.Claim(() => payout.Live()?.ShowAdV2Multiplier());
    }

    private void OnAdOfferV2Answered(bool accepted)
    {
        rewardedAdPopup.Hide();
        // Set on refusal too, so that CanShowV2RewardedAd turns false and the dialog is not
        // offered again in this presentation.
        showedV2RewardDialog = true;
        if (accepted)
            OnAdOfferV2Accept();
        else
            OnAdOfferV2Refuse();
    }

    private void OfferBonus(EORModuleAdMultiplier payout)
    {
        if (_response.personalCash <= 0 || _response.adBonusAmt <= 0)
            return;
        if (Constants.GameGlobals.EORRewardAdV2Enabled)
            shouldShowV2RewardAdDialog = CanShowV2RewardedAd();
        else
            payout.ShowAdMultiplier();
    }
}
