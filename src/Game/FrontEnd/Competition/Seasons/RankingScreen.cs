/*
 * Shows the season standing in two stages. Initialize draws the standing from before the round and
 * fires "initialized"; RankEventReadyToStart then compares the old rank with the new one and fires
 * the trigger of one sequence, and the other RankEvent methods bring in the new title, bars and
 * elite state as that sequence runs. Both ranks are computed from the two customer fields, so
 * Initialize has to run before any of these events. Hide plays the exit, and OnHidden hands
 * control back through the callback.
 */
using FE;

namespace Heist;

/// <summary>
/// The player's standing in the season, and how the last round changed it. It picks one of its animator's sequences, whose clips
/// then call the operations named "RankEvent".
/// </summary>
public sealed partial class RankingScreen : Component
{
    /// <summary>The place of one who is not in the elite's table.</summary>
    public const int NOT_IN_TABLE = 6969;

    private const string ELITE = "elite";

    /// <summary>
    /// What ResetTriggers clears. A new sequence trigger has to be added here too, or a pending one
    /// could outlive the call to Hide.
    /// </summary>
    private static readonly string[] Triggers = ["initialized", "rank up", "rank down", "score change", "no change", "hide"];

    public Animator mainAnimator = null!;
    public Label rankTitle = null!;
    public Label seasonTimer = null!;
    public SceneObject rankTitleNoChange = null!;
    public SceneObject rankedUpTitle = null!;
    public SceneObject rankedDownTitle = null!;
    public SceneObject continueButtonObj = null!;
    public Action? onHiddenCallback;

    /// <summary>
    /// The count before the round. The delta is signed: 100 with a delta of -20 makes NewCustomers
    /// 80.
    /// </summary>
    private int initialCustomers;
    private int initialCustomerDelta;

    /// <summary>The best rank of this season, as it is displayed.</summary>
    private int bestRank;
    private int leaderboardRank;
    private int leaderboardRankTotal;
    private bool showContinue;
    /// <summary>
    /// Seconds until the season timer is next rewritten.
    /// </summary>
    private float timerUpdate;

    public bool isInTable => leaderboardRank != NOT_IN_TABLE;

    private int NewCustomers => initialCustomers + initialCustomerDelta;
    /// <summary>
    /// A higher index is a better rank; RankEventReadyToStart relies on this to tell up from down.
    /// </summary>
    private int OldRankIndex => Constants.ComputePlayerRankIndex(initialCustomers);
    private int NewRankIndex => Constants.ComputePlayerRankIndex(NewCustomers);

    /// <param name="lRank">The place among the elite, from 1, out of <paramref name="lRankTotal"/>.</param>
    /// <param name="callback">Called when it has gone.</param>
    public void Initialize(
        int numCustomers,
        int customerDelta,
        int lRank,
        int lRankTotal,
        int playerBestRank,
        bool showContinue,
        Action? callback
    )
    {
        (onHiddenCallback, this.showContinue) = (callback, showContinue);
        bestRank = playerBestRank;
        leaderboardRank = lRank;
        leaderboardRankTotal = lRankTotal;
        (initialCustomers, initialCustomerDelta) = (numCustomers, customerDelta);
        // Routines of an earlier showing would go on changing what is set up below.
        StopAllRoutines();

        // Judged by the old rank, since the round's change is held back until
        // RankEventPotentiallySwitchToElite.
        bool isElite = Constants.IsMaxRank(OldRankIndex);
        if (isElite)
            TextHelper.FormatGeneralText(rankTitle, "RANK_SEASON_SCREEN_TITLE", TextHelper.GetGeneralText("RANK_ELITE"), "");
        else
            ShowTitleOf(OldRankIndex);
        ShowIconOf(OldRankIndex);
        rankProgressBar.FillAmount = computeProgressPCT(numCustomers);
        // All start hidden, as the screen may be used again; the events later turn on just the
        // title that their sequence needs.
        rankTitleNoChange.Active = rankedUpTitle.Active = rankedDownTitle.Active = basicLabel.Active = eliteLabel.Active = false;
        ClearRewards();

        // Set before the "initialized" trigger, so that the animator already knows the branch when
        // it leaves its state.
        mainAnimator.SetBool(ELITE, isElite);
        if (isElite)
            InitializeElite();
        else
            InitializeNonElite(numCustomers, playerBestRank);
        mainAnimator.SetTrigger("initialized");

        TakeMoneyBack();
        continueButtonObj.Active = showContinue;
        UpdateTimer();
    }

    public void Hide()
    {
        // A sequence that was asked for in this very frame would cut the exit short, whose end the director waits for.
        ResetTriggers();
        mainAnimator.SetTrigger("hide");
        SettleMoney();
    }

    public void OnHidden() => onHiddenCallback?.Invoke();

    public void RankEventReadyToStart()
    {
        // Rank is compared before score: a delta of +5 that leaves the index at 3 gives "score
        // change", one that lifts it to 4 gives "rank up", and 0 gives "no change".
        mainAnimator.SetTrigger(
            NewRankIndex > OldRankIndex ? "rank up"
            : NewRankIndex < OldRankIndex ? "rank down"
            : initialCustomerDelta != 0 ? "score change"
            : "no change"
        );
        UpdateToCurrencySubTotal();
        // Without a continue button the back button is the way out, so it is enabled here.
        if (!showContinue)
            Director.instance.Live()?.ActivateBackButton(true);
    }

    public void RankEventHideCurrentTitle() { }

    public void RankEventShowNoChange() { }

    public void RankEventDonePresentation() { }

    public void RankEventShowRankedUpTitle() => rankedUpTitle.Active = true;

    public void RankEventShowRankedDownTitle() => rankedDownTitle.Active = true;

    public void RankEventShowNewTitle()
    {
        ShowTitleOf(NewRankIndex);
        // The new title may differ in width, so the parent must arrange its children again.
        rankTitle.Element.Parent!.MarkForLayout();
    }

    public void RankEventChangeProgressNodes() => Bars.UpdateRank(NewCustomers);

    public void RankEventPotentiallySwitchToElite()
    {
        // Now the new rank decides, so this also takes a player who has dropped out of the elite
        // back to the ordinary view.
        bool isElite = Constants.IsMaxRank(NewRankIndex);
        mainAnimator.SetBool(ELITE, isElite);
        if (isElite)
            ShowElitePlace();
        else
            ResetEliteBars();
    }

    public void DebugReset()
    {
        mainAnimator.SetBool(ELITE, false);
        ResetTriggers();
        mainAnimator.SetTrigger("reset");
        ClearRewards();
    }

    public void DebugClearProgress() { }

    protected override void OnStep()
    {
        // ScrollStrip runs on every step; while it returns false the countdown stands still.
        if (!ScrollStrip() || (timerUpdate -= Clock.Delta) > 0)
            return;
        // Adding rather than assigning keeps the overshoot: -0.02 becomes 0.98, so the updates
        // don't drift.
        timerUpdate += 1;
        UpdateTimer();
    }

    private void ResetTriggers()
    {
        // An animator trigger stays set until a transition consumes it, so an unused one could
        // fire later.
        foreach (string trigger in Triggers)
            mainAnimator.ResetTrigger(trigger);
    }

    private void ShowTitleOf(int rankIndex) =>
        TextHelper.FormatGeneralText(
            rankTitle,
            "RANK_SEASON_SCREEN_TITLE",
            Constants.TransformPlayerRank(rankIndex),
            TextHelper.GetGeneralText($"RANK_SEASON_RANK_TITLE_{rankIndex}")
        );

    private void UpdateTimer() =>
        seasonTimer.Text = Constants.GetCurrentSeason() is { isActive: true } season
            ? TextHelper.FormatTimer(season.endsOnDT - TimeHelper.nowDT)
            : "--:--";
}
