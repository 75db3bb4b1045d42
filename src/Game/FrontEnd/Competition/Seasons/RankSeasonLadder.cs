/*
 * Sets up a row for each rank from the player's customer count, then plays the last round's change
 * on his own row. Show works back to the stars he had before the round, gives that figure to his
 * row, and hands the difference to Present. Present holds the row in view until its pivot has
 * settled, then has it earn or lose the stars. The index in rows is taken as the rank, so the
 * array must run in rank order.
 */
using FE;
using static Heist.RankSeasonProgress;

namespace Heist;

/// <summary>Puts the player on the ladder. Fresh from a round, he sees its stars come or go on his rank.</summary>
public sealed class RankSeasonLadder : Component
{
    private const float START_DELAY = 0.6f;
    private const float CHANGE_SECONDS = 0.9f;

    /// <summary>One for each rank, from the lowest.</summary>
    public RankSeasonProgress[] rows = [];

    public void Show()
    {
        PlayerProfile profile = PlayerProfile.instance;
        int own = profile.RankIndex;
        RankingScreen.ComputeNumCustomersAtRank(profile.customers, out int stars, out int ownTotal);
        int change = EnterVault.isEOR ? EnterVault.lastRoundData?.customerChange ?? 0 : 0;
        // With 5 stars and a change of 3 the row starts at 2. With 2 stars and a change of 6 it
        // starts at 0, and gains just the 2 that belong to this rank.
        int before = Math.Max(0, Math.Min(stars - change, ownTotal));

        foreach ((int rank, RankSeasonProgress row) in rows.Index())
        {
            RankingScreen.ComputeNumCustomersAtRank(Constants.GetCustomersForRank(rank), out _, out int total);
            row.Configure(rank, total, rank == own ? before : 0, old: rank < own, rewarded: false, appear: false, MarkOf(rank, profile));
        }
        StopAllRoutines();
        StartRoutine(Present(rows[own], stars - before));
    }

    private static BestRankIndicatorType MarkOf(int rank, PlayerProfile profile) =>
        rank == Math.Max(profile.RankIndex, profile.stats.GetStat("seasonBest")) ? BestRankIndicatorType.BEST
        : rank > profile.RankIndex && rank == profile.stats.GetStat("seasonCareerBest") ? BestRankIndicatorType.CAREERBEST
        : BestRankIndicatorType.NONE;

    private static IEnumerator Present(RankSeasonProgress row, int change)
    {
        // The row takes three frames to find its pivot.
        for (int frame = 0; frame < 4; frame++)
        {
            row.SnapToMe();
            yield return null;
        }
        row.ScrollToMe();
        yield return Wait.Seconds(START_DELAY);
        if (change > 0)
            row.EarnStars(change, CHANGE_SECONDS);
        else if (change < 0)
            row.LoseStars(-change, CHANGE_SECONDS);
    }
}
