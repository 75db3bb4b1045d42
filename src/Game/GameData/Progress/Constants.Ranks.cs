/*
 * Answers questions about player levels, ranks and seasons from three tables, each with its own
 * load method. HighestReached turns experience or customers into a row index, and Clamped leads
 * from an index back to a row's values. Seasons are found by id, by testing a moment against their
 * dates, or through NearestSeason, which picks the smallest positive distance in time.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>
    /// An exclusive limit: a season 1000 days away or more is not taken as the last or next one.
    /// </summary>
    private static readonly TimeSpan FarthestSeason = TimeSpan.FromDays(1000);

    public static List<PlayerLevel> PlayerLevels { get; private set; } = [];
    public static List<PlayerRank> PlayerRanks { get; private set; } = [];
    public static List<RankSeason> RankSeasons { get; private set; } = [];

    public static void LoadPlayerLevels() => PlayerLevels = LoadList<PlayerLevel>("levels");

    public static void LoadPlayerRanks() => PlayerRanks = LoadList<PlayerRank>("ranks");

    public static void LoadRankSeasons() => RankSeasons = LoadList<RankSeason>("rank_season");

    public static int ComputePlayerLevel(long xp) => HighestReached(PlayerLevels, static row => row.xp, xp);

    public static int GetStaminaForPlayerLevel(int level) => Clamped(PlayerLevels, level).stamina;

    public static int GetHealthForPlayerLevel(int level) => Clamped(PlayerLevels, level).health;

    public static float GetMaxAdrenalineForPlayerLevel(int level) => Clamped(PlayerLevels, level).maxAdrenaline;

    public static long GetExperienceForPlayerLevel(int level) => Clamped(PlayerLevels, level).xp;

    public static int ComputePlayerRankIndex(int customers) => HighestReached(PlayerRanks, static row => row.customers, customers);

    /// <summary>The rank as it is shown: counting down, with 1 at the top.</summary>
    public static int TransformPlayerRank(int rankIndex) => PlayerRanks.Count - rankIndex;

    /// <summary>
    /// With 20 ranks, index 0 is displayed as 20 and index 19 as 1.
    /// </summary>
    public static int ComputePlayerRankForDisplay(int customers) => TransformPlayerRank(ComputePlayerRankIndex(customers));

    public static int GetCustomersForRank(int rankIndex) => Clamped(PlayerRanks, rankIndex).customers;

    /// <summary>Scores are shown from the second rank on, where new players start.</summary>
    public static int TransformCustomersForDisplay(int customers) => Math.Max(0, customers - GetCustomersForRank(1));

    public static bool IsMaxRank(int rankIndex) => rankIndex >= PlayerRanks.Count - 1;

    public static RankSeason? GetSeason(string? id) => RankSeasons.Find(season => season.id == id);

    /// <summary>The season of a moment, whoever asks.</summary>
    public static RankSeason? GetSeasonAt(DateTime moment) => RankSeasons.Find(season => season.IsActiveAt(moment));

    /// <summary>
    /// The distance is the time since the end, so a season that is still running has a negative one
    /// and drops out.
    /// </summary>
    public static RankSeason? GetLastSeason() => NearestSeason(season => TimeHelper.nowDT - season.endsOnDT);

    private static RankSeason? NearestSeason(Func<RankSeason, TimeSpan> distance) =>
        RankSeasons.Where(season => distance(season) > TimeSpan.Zero && distance(season) < FarthestSeason).MinBy(distance);

    /// <summary>The highest row whose threshold the value reaches; of rows that share the value as their threshold, the first.</summary>
    private static int HighestReached<T>(List<T> rows, Func<T, long> threshold, long value)
    {
        // A binary search for the first row whose threshold is not below the value, so the rows
        // must be in ascending order. The last row is left out of the count, which keeps index
        // within the list.
        int index = 0;
        for (int count = rows.Count - 1; count > 0; )
        {
            int step = count / 2;
            (index, count) = threshold(rows[index + step]) < value ? (index + step + 1, count - step - 1) : (index, step);
        }

        // With thresholds 0, 100 and 250, a value of 120 stops at index 2 and steps back to 1,
        // while 300 stays at 2. An empty list or a value below the first threshold gives 0.
        return index > 0 && value < threshold(rows[index]) ? index - 1 : index;
    }
}
