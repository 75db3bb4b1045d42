/*
 * Shows a payout, counts it up, and counts on to the larger sum once the bonus is earned.
 * Configure must come before Show, which counts from zero. The card's own offer runs from
 * ShowAdMultiplier through availability and clearance to OnAcceptAdOffer, the film and the claim,
 * after which the bonus's animation calls OnAnimEventUpdateReward. When the screen's dialog plays
 * the film instead, ShowAdV2Multiplier does that last step directly.
 */
using Ads;
using FE;

namespace Heist;

/// <summary>A round's payout, with the offer to multiply it by a film.</summary>
public class EORModuleAdMultiplier : EORModule
{
    private const float COUNT_SECONDS = 0.9f;
    private const float TICK_SECONDS = 0.06f;

    public Label cashAmount = null!;
    public Label maxMultiplierAmount = null!;
    public Label bonusAmount = null!;
    public Animator? multiplierOptionAnimator;
    public SceneObject multiplierBonus = null!;
    public Image cashIcon = null!;
    public Image cashSheenIcon = null!;
    public Sprite playIcon = null!;
    public Sprite trainIcon = null!;

    private readonly PayoutFilm film = new();
    /// <summary>
    /// The sum at which the count ends; the label may still read less.
    /// </summary>
    private int cashShown;
    /// <summary>
    /// The payout with the bonus included.
    /// </summary>
    private int cashTotal;
    private GameRole gameRole;
    private string adTag = "";
    private bool tryingToWatchVideo;

    public void Configure(int earnedCash, int total, float maxMultiplier, float potentialMultiplier, GameRole role)
    {
        cashAmount.Text = Constants.FormatCurrency(cashShown = earnedCash);
        cashIcon.Sprite = cashSheenIcon.Sprite = Matchmaking.soloMode ? trainIcon : playIcon;
        // The sum and its icon are set by now; the rest serves only the film's offer, which the
        // tutorial does not make.
        if (TutorialManager.inTutorial)
            return;
        cashTotal = total;
        gameRole = role;
        adTag = PayoutFilm.PlacementOf(role);
        // The cast drops a fraction: 3.5 would read as 3.
        maxMultiplierAmount.Text = FormatText("video_ad_multiplier", (int)maxMultiplier);
        bonusAmount.Text = FormatText("video_ad_bonus_multiplier", potentialMultiplier);
    }

    public override void Show()
    {
        base.Show();
        // With nothing earned no count starts, and the label keeps the text from Configure.
        CountUp(from: 0);
    }

    public override void Hide()
    {
        base.Hide();
        OnDisabled();
        multiplierOptionAnimator.Live()?.SetTrigger("hide");
    }

    public override void Reset()
    {
        base.Reset();
        multiplierBonus.Active = false;
        if (Object.ActiveInWorld)
            multiplierOptionAnimator.Live()?.SetTrigger("reset");
        OnDisabled();
    }

    public void ShowAdMultiplier()
    {
        if (!TutorialManager.inTutorial)
            OnResolveAdvertising(AdType.RewardedVideo, adTag, PayoutFilm.IsAvailable(adTag));
    }

    public void OnResolveAdvertising(AdType type, string tag, bool available)
    {
        // The tag must still match the current role, so an answer for another placement is
        // ignored.
        if (available && IsRunning && tag == PayoutFilm.PlacementOf(gameRole))
            PlayerProfile.instance.RequestShowRewardedAd(tag, OnClearedToShowAd);
    }

    public void OnClearedToShowAd(bool cleared)
    {
        if (!cleared || !IsRunning)
            return;
        if (tryingToWatchVideo)
            Debug.LogWarning("WHOA, trying to watch a video while already trying to watch a video!");
        else
            multiplierOptionAnimator.Live()?.SetTrigger("show");
    }

    public void OnAcceptAdOffer()
    {
        // A second tap must not start another film or report the offer twice.
        if (tryingToWatchVideo)
            return;
        OnOfferAdvertising(accepted: true);
        multiplierOptionAnimator.Live()?.SetTrigger("hide");
        tryingToWatchVideo = true;
        film.Play(adTag, OnRewardedAdState);
    }

    public void OnOfferAdvertising(bool accepted) => MetaAnalytics.OnOfferAdvertising(accepted, gameRole);

    public void OnRewardedAdState(AdState state, string placementId)
    {
        if (state == AdState.Failed)
        {
            OnResolveAdvertising(AdType.RewardedVideo, placementId, PayoutFilm.IsAvailable(placementId));
        }
        else if (state == AdState.Closed)
        {
            tryingToWatchVideo = false;
            // Switching the bonus on leads to its animation, whose event raises the sum. The card
            // may be gone when the claim calls back, hence Live.
            PayoutFilm.Claim(() => multiplierBonus.Live()?.Active = true);
        }
    }

    /// <summary>The bonus's animation calls it.</summary>
    public void OnAnimEventUpdateReward()
    {
        // Kept before the overwrite as the start of the count. With 1000 earned and a bonus of 500
        // it runs from 1000 to 1500; a repeated call finds both equal and counts nothing.
        int before = cashShown;
        cashShown = cashTotal;
        CountUp(before);
    }

    public void ShowAdV2Multiplier()
    {
        OnAnimEventUpdateReward();
        bonusAmount.Object.Active = true;
        Celebrate();
    }

    public void OnDisabled()
    {
        // Also called from Hide and Reset, so that a film's late result does not reach a card that
        // is put away.
        film.Forget();
        tryingToWatchVideo = false;
    }

    protected void Configure(RoundResolution.ServerResponse response, GameRole role) =>
        Configure(
            response.personalCash,
            response.personalCash + response.adBonusAmt,
            Constants.GameGlobals.eorAdBonusMaxMult,
            response.adBonusMult,
            role
        );

    protected override void OnEnable() => multiplierBonus.Active = tryingToWatchVideo = false;

    protected override void OnDisable() => OnDisabled();

    private void CountUp(int from)
    {
        // Ends an earlier count, or two would write to the same label in turn.
        StopAllRoutines();
        if (from != cashShown)
            StartRoutine(Counting(from));
    }

    private IEnumerator Counting(int from)
    {
        // Time advances by the nominal tick, not the clock: 0.9 / 0.06 makes about fifteen steps.
        for (float time = 0; time < COUNT_SECONDS; time += TICK_SECONDS)
        {
            // The easing is fast at first: halfway through, a count from 0 to 1000 already reads
            // 875.
            cashAmount.Text = Constants.FormatCurrency((int)float.Lerp(from, cashShown, Ease.OutCubic.At(time / COUNT_SECONDS)));
            Object.Send(nameof(UISpotEffectOnCue.CueWithName), "count");
            yield return Wait.Seconds(TICK_SECONDS);
        }
        // The last tick falls short of the end, so the exact sum is written here.
        cashAmount.Text = Constants.FormatCurrency(cashShown);
        Object.Send(nameof(UISpotEffectOnCue.CueWithName), "counted");
    }
}
