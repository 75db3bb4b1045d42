/*
 * Runs four tabs in which one index picks the ActiveTab value, the table name and the UITab, so
 * their orders must agree. PerformInvoke opens the first tab through SetActiveTab, which calls
 * ShowTab to load the table and arrange prizes and side column. Once a second OnStep renews the
 * countdown and rebuilds the page if the active season is no longer the one in seasonShown.
 */
using FE;

namespace Heist;

/// <summary>The tables of the season: its elite, that of the season before, and its best snipers and thieves.</summary>
public sealed partial class SeasonLeaderboards : TabbedLeaderboards
{
    private const string ELITE = "seasonElite";
    private const string PREVIOUS_ELITE = "previousSeasonElite";

    private static readonly string[] Tables = [ELITE, PREVIOUS_ELITE, "seasonThievesContained", "seasonEscapes"];

    public UITab tabThisSeason = new();
    public UITab tabLastSeason = new();
    public UITab tabTopSnipers = new();
    public UITab tabTopThieves = new();
    public Toggle topCurrentSeasonToggle = null!;
    public Toggle topPreviousSeasonToggle = null!;
    public Toggle topSnipersToggle = null!;
    public Toggle topThievesToggle = null!;
    public Animator? topCurrentSeasonAnimator;
    public Animator? topPreviousSeasonAnimator;
    public Animator? topSnipersAnimator;
    public Animator? topThievesAnimator;
    public SceneObject seasonOver = null!;
    public SceneObject showMeLock = null!;
    public SceneObject seasonTimer = null!;
    public Label seasonTime = null!;
    public SeasonGiftPopup seasonGiftPopup = null!;

    private float timerUpdate = 1;
    /// <summary>
    /// The active season at the last ShowSeason, null when there was none.
    /// </summary>
    private Constants.RankSeason? seasonShown;

    public enum ActiveTab
    {
        THIS_SEASON,
        LAST_SEASON,
        TOP_SNIPERS,
        TOP_THEIVES,
    }

    protected override UITab[] Tabs => [tabThisSeason, tabLastSeason, tabTopSnipers, tabTopThieves];

    private static Constants.RankSeason? ActiveSeason => Constants.GetCurrentSeason() is { isActive: true } season ? season : null;

    internal static string FormatSeasonEnd(DateTime end, DateTime now)
    {
        // A past end shows the bare moment; one that is still to come, or is exactly now, is set
        // into the "ends" phrase.
        string when = TextHelper.FormatMoment(end, now, Constants.GameGlobals.minSeasonEndCountdownHours);
        return end < now ? when : TextHelper.FormatGeneralText("RANK_SEASON_ENDS", when);
    }

    public void UpdateSeasonEnd()
    {
        if (ActiveSeason is { } season)
            seasonTime.Text = FormatSeasonEnd(season.endsOnDT, TimeHelper.nowDT);
    }

    public void UpdateSeasonGiftPopup() => SeasonGifts.Announce(seasonGiftPopup, OnPopupClosed);

    public void OnPopupClosed() { }

    public void OnClaimSeasonGifts() => eventListener?.OnEvent(Noteable.Inbox);

    protected override void PerformInvoke()
    {
        base.PerformInvoke();
        ShowSeason();
        // The base call has set first_pass again; without it SetActiveTab would return at once, as
        // tab 0 already counts as active.
        SetActiveTab((int)ActiveTab.THIS_SEASON);
        haveTopThree = false;
        // Stays on show when no season is active, because UpdateSeasonEnd writes only for an
        // active one.
        seasonTime.Text = "--:--:--:--";
        UpdateSeasonEnd();
        UpdateSeasonGiftPopup();
    }

    protected override void ShowTab(int t)
    {
        var tab = (ActiveTab)t;
        ShowLeaderboard(true, Tables[t]);
        UpdatePlayerCardData();
        UpdateSidebarLeaders(Tables[t], showRewards: tab is ActiveTab.THIS_SEASON or ActiveTab.LAST_SEASON);
        nType = (EffortIndex)ConvertFromLeaderboardToEffortIndex(Tables[t]);
        seasonTimer.Active = tab == ActiveTab.THIS_SEASON;
        previousSeasonRewards.Active = tab == ActiveTab.LAST_SEASON;
        // The sniper and thief tabs keep the current prizes too; only the last season's tab swaps
        // them.
        currentSeasonRewards.Active = !previousSeasonRewards.Active;
        if (tab == ActiveTab.LAST_SEASON)
            ShowPromos(previousSeasonEliteRewards, Constants.GetLastSeason());
        SetButtonsActive(false);
    }

    /// <summary>
    /// The lock depends on rank and table alone, whatever is passed: it is hidden at rank 1 and on
    /// tables other than the current elite.
    /// </summary>
    protected override void SetButtonsActive(bool active) =>
        showMeLock.Active = PlayerProfile.instance.DisplayRank != 1 && currentSelectedTable == ELITE;

    protected override void OnNoteableEvent(Noteable what)
    {
        // Needs at least two action parts. The second chooses the tab: "elite" opens this season,
        // anything else the snipers.
        if (what == Noteable.CompleteAction && eventListener.currentActionParts is [_, var part, ..])
            (part == "elite" ? topCurrentSeasonToggle : topSnipersToggle).IsOn = true;
    }

    protected override IEnumerator DoButtonReset()
    {
        foreach (
            Animator? tab in (Animator?[])[topCurrentSeasonAnimator, topPreviousSeasonAnimator, topSnipersAnimator, topThievesAnimator]
        )
        {
            tab.Live()?.SetTrigger("Normal");
        }

        return base.DoButtonReset();
    }

    protected override void OnStep()
    {
        base.OnStep();
        RotateCards();
        if ((timerUpdate -= Clock.Delta) > 0)
            return;
        // Adding keeps the remainder, so the beat does not drift: from -0.02 the next wait is 0.98
        // seconds.
        timerUpdate += 1;
        UpdateSeasonEnd();
        if (!ready || seasonShown == ActiveSeason)
            return;
        // Comes first because it records the new season, which stops a rebuild every second.
        // ShowTab is called directly, since SetActiveTab ignores the tab that is already open.
        ShowSeason();
        ShowTab(active_tab);
    }

    private void ShowSeason()
    {
        seasonShown = ActiveSeason;
        seasonOver.Active = PlayerProfile.instance.Level >= Constants.GameGlobals.rankSeasonMinLevel && seasonShown == null;
        // Between seasons the cards fall back to the prizes of the last one.
        ShowPromos(eliteRewards, seasonShown ?? Constants.GetLastSeason());
    }
}
