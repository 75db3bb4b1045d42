/*
 * Holds the player's counts, challenges, achievements and tutorial gates, which the Load methods
 * replace whenever their section arrives. Check25RoundsPlayed runs at the end of a batch of
 * sections and compares the new round total with the one it remembered from the run before.
 * RefreshAchievements and DailyRewardSeen are the two calls that start from the game and not from
 * a section.
 */
using Tutorial;

namespace Heist;

public sealed partial class PlayerProfile
{
    private const int MILESTONE_ROUNDS = 25;

    /// <summary>
    /// Minus one means that no total has been seen yet. A player whose first total is already 25 is
    /// therefore not reported.
    /// </summary>
    private long lastRoundsPlayed = -1;

    public Stats stats { get; private set; } = new();
    public Dictionary<string, int> TempStatsStandard { get; private set; } = [];
    public Dictionary<string, int> TempStatsSpecial { get; private set; } = [];
    public Dictionary<string, int> TempStatsDaily { get; private set; } = [];
    public Dictionary<string, int> CompletedAchievements { get; private set; } = [];

    public int StandardChallengesIndex { get; private set; }
    public string? SpecialChallengeID { get; private set; }
    public long SpecialEndTimestamp { get; private set; }
    public Dictionary<int, string> DailyIDs { get; private set; } = [];
    public long DailyEndTime { get; private set; }
    public int DailyIDIndex { get; private set; }
    public int currentStandardChallengeValue { get; set; } = -1;

    /// <summary>A bit for each gate.</summary>
    public int clearedTutorialGates { get; private set; }

    public DailyRewards DailyReward { get; } = new();

    public void RefreshAchievements() => Ask("refresh achievements", IfRefused.Unnoticed, null, (error, reply) =>
        {
            // A failed request ends here, so the reply is read only after a success.
            if (LogIfFailed(error))
                return;
            FE.Core.ResolveAchievements(reply, out ParseNode _);
            OnPlayerProfileChanged();
        });

    public void DailyRewardSeen()
    {
        DailyReward.ClearFlag(_userData.GetSection(DailyRewardsSection));
        MetaAnalytics.OnDailyRewardsSeen();
    }

    public void Check25RoundsPlayed()
    {
        long rounds = stats.GetStat("thiefRounds") + stats.GetStat("sniperRounds");
        // Only the step from 24 to 25 counts. A repeated batch with 25 finds 25 remembered and
        // reports nothing, and so does a jump from 23 to 25.
        if (lastRoundsPlayed == MILESTONE_ROUNDS - 1 && rounds == MILESTONE_ROUNDS)
            MetaAnalytics.On25RoundsPlayed();
        lastRoundsPlayed = rounds;
    }

    /// <summary>
    /// Fills a new dictionary on each call, so counts that are gone from the section do not linger,
    /// and whoever holds the former dictionary keeps the old counts.
    /// </summary>
    private static Dictionary<string, int> ReadCounts(DataSection section, string key)
    {
        Dictionary<string, int> counts = [];
        section.Get(key, counts);
        return counts;
    }

    private void LoadTempStats(DataSection section)
    {
        TempStatsStandard = ReadCounts(section, "stnd");
        TempStatsSpecial = ReadCounts(section, "spec");
        TempStatsDaily = ReadCounts(section, "daily");
    }

    private void LoadChallenges(DataSection section)
    {
        // No present value is handed over as a fallback here, unlike in the profile section: a
        // load depends on its section alone.
        StandardChallengesIndex = section.Int("stndIndex");
        SpecialChallengeID = section.Text("specialID");
        SpecialEndTimestamp = section.Long("specialEnd");
        DailyIDs = [];
        section.Get("dayIDs", DailyIDs);
        DailyEndTime = section.Long("dayEnd");
        DailyIDIndex = section.Int("dayIndex");
    }

    /// <summary>
    /// The tutorial manager gets the same bits in the same statement, so the two copies agree after
    /// a load.
    /// </summary>
    private void LoadTutorials(DataSection section) =>
        TutorialManager.clearedTutorialGates = clearedTutorialGates = section.Int("clearedB");
}
