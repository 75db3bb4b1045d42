/*
 * Decides what stands in the rank's place and keeps it right as time passes. UpdateRank chooses at
 * most one of the three states, writes the rank and switches the scene objects to match. It also
 * starts the routine that the state needs: one rewrites the next season's date every second, the
 * other waits for the running season to end and then calls UpdateRank again. Both are kept in
 * rankUpdateRoutine, so that a new choice can stop the old wait.
 */
namespace FE;

// The rank's place shows one of three: the level that unlocks seasons, the player's rank, or when the next season starts.
public sealed partial class NavBars
{
    public SceneObject rankRoot = null!;
    public SceneObject rankLocked = null!;
    public SceneObject rankUnlocked = null!;
    public SceneObject nextSeason = null!;
    public Label nextSeasonDate = null!;

    internal Label _playerRank = null!;
    internal Label _rankLockedNum = null!;
    internal Image _playerRankBar = null!;
    internal RankSeasonBadge _playerRankBadge = null!;

    /// <summary>A second copy of the rank, which a screen may lend a place.</summary>
    internal RankSeasonBadge? _tutorialBadge;
    internal Label? _tutorialRank;

    /// <summary>
    /// The number last shown. UpdateText sets it back to UNSET so that the text is written anew
    /// even for the same rank.
    /// </summary>
    private int _lastUpdatedRank = UNSET;
    private Routine? rankUpdateRoutine;

    /// <summary>
    /// Goes by the experience in the record, not by what the bar has told, so the rank can unlock
    /// before the new level is presented.
    /// </summary>
    public static bool IsTooJuniorForRank() =>
        Constants.ComputePlayerLevel(PlayerProfile.instance.xp) < Constants.GameGlobals.rankSeasonMinLevel;

    /// <summary>
    /// The share of the way from this rank's threshold to the next: with thresholds of 30 and 50,
    /// 35 customers give 0.25.
    /// </summary>
    public static float computeProgressPCT(int numCustomers)
    {
        int rank = Constants.ComputePlayerRankIndex(numCustomers);
        int low = Constants.GetCustomersForRank(rank);
        // The top rank has no next threshold to look up.
        int high = Constants.IsMaxRank(rank) ? 0 : Constants.GetCustomersForRank(rank + 1);
        return Maths.InverseLerp(low, high, numCustomers);
    }

    public void UpdateRank(int customers)
    {
        if (BlockLabelUpdate || !IsRunning)
            return;

        PlayerProfile profile = PlayerProfile.instance;
        bool isJunior = IsTooJuniorForRank();
        // Without a tutorial manager the player counts as having finished the lessons.
        bool isLearning = TutorialManager.instance != null && !TutorialManager.IsGateCleared(TutorialGate.TutorialCompleted);
        bool showsRank = !isJunior && !isLearning && Constants.GetCurrentSeason() is { isActive: true } && profile.currentSeason != null;
        // Looked up only when neither of the other states applies, which keeps the three
        // exclusive.
        Constants.RankSeason? next = isJunior || isLearning || showsRank ? null : Constants.GetNextSeason();

        // Ends the wait of the previous choice; otherwise each profile change would leave one more
        // routine running.
        StopRoutine(rankUpdateRoutine);
        if (next != null)
        {
            // The routine waits a second before its first write, hence the direct call after it.
            rankUpdateRoutine = StartRoutine(UpdateNextSeasonCountown(next));
            UpdateNextSeason(next);
        }
        else if (showsRank)
        {
            rankUpdateRoutine = StartRoutine(AwaitSeasonEnd());
        }
        // Written even while the rank is hidden, so the bar and badge are current when it appears.
        // A negative count is taken as 0.
        WriteRank(Math.Max(0, customers));

        rankLocked.Active = isJunior && !isLearning;
        rankUnlocked.Active = showsRank;
        nextSeason.Active = next != null;
        // Solo progress and the tutorial hide the whole place, whichever state was chosen.
        rankRoot.Active = (rankLocked.Active || showsRank || next != null) && !profile.soloProgressActive && !TutorialManager.inTutorial;
        if (rankLocked.Active)
            TextHelper.FormatGeneralText(_rankLockedNum, "LEVEL_SHORTEST", Constants.GameGlobals.rankSeasonMinLevel);
    }

    public void UpdateNextSeason(Constants.RankSeason next) =>
        nextSeasonDate.Text = TextHelper.FormatMoment(next.startsOnDT, TimeHelper.nowDT, Constants.GameGlobals.minSeasonCountdownHours);

    public IEnumerator UpdateNextSeasonCountown(Constants.RankSeason next)
    {
        var second = Wait.Seconds(1);
        while (next.endsOnDT > TimeHelper.nowDT)
        {
            yield return second;
            UpdateNextSeason(next);
        }
    }

    public void OnRankButton()
    {
        CancelRename();
        // A player below the season level gets the explanation, and the director hears nothing.
        if (IsTooJuniorForRank())
        {
            Core.instance.seasonUnlockInstruction.Show();
            return;
        }
        Director.instance.Live()?.OnEvent(Noteable.RequestRankSeasons);
    }

    /// <summary>The season may end while the player looks on.</summary>
    private IEnumerator AwaitSeasonEnd()
    {
        var second = Wait.Seconds(1);
        while (Constants.GetCurrentSeason() is { isActive: true })
            yield return second;
        // Cleared first, because UpdateRank stops whatever routine this field holds, and that
        // would be the one now running.
        rankUpdateRoutine = null;
        UpdateRank(PlayerProfile.instance.customers);
    }

    private void WriteRank(int customers)
    {
        // The number shown and the row index are computed separately. Elite is judged by the shown
        // number 1 and gets a word and an empty bar.
        int display = Constants.ComputePlayerRankForDisplay(customers);
        bool isElite = display == 1;
        if (display != _lastUpdatedRank)
            _playerRank.Text = isElite ? TextHelper.GetGeneralText("RANK_ELITE") : TextHelper.FormatGeneralText("RANK_SHORTEST", display);
        _lastUpdatedRank = display;
        _playerRankBar.FillAmount = isElite ? 0 : computeProgressPCT(customers);

        Constants.PlayerRank row = Constants.PlayerRanks[Constants.ComputePlayerRankIndex(customers)];
        _playerRankBadge.Configure(row.iconBase, row.iconStars);
        if (TutorialManager.instance != null && TutorialManager.IsGateCleared(TutorialGate.SeasonTutorialComplete))
        {
            _tutorialBadge.Live()?.Configure(row.iconBase, row.iconStars);
            _tutorialRank.Live()?.Text = TextHelper.FormatGeneralText("RANK_SHORTEST", display);
        }
    }
}
