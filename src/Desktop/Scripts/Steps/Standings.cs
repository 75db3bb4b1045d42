/*
 * Shows a change of rank without a round: it works out the ranks before and after, puts a made-up
 * round result into EnterVault's static fields, and then raises the event that asks for the rank
 * seasons.
 */
using FE;
using Heist;

namespace Desktop;

/// <summary>Changes of rank that would take many rounds to play.</summary>
internal static class Standings
{
    /// <summary>From the hub. The screen is told of such a round; the player's record stays as it is.</summary>
    [Step("standing from _ by _")]
    private static void Present(int customers, int change)
    {
        const int EliteCount = 40;
        // Counted from one, while the table offset counts from zero, so 2 becomes offset 1.
        const int Place = 2;
        int rank = Constants.ComputePlayerRankForDisplay(customers + change);
        // A smaller number is a better rank.
        bool isPromoted = rank < Constants.ComputePlayerRankForDisplay(customers);
        Constants.RankSeasonReward? prize = isPromoted ? RankingScreen.Season?.rewards?.Find(tier => tier.rank == rank) : null;
        PlayerProfile profile = PlayerProfile.instance;
        // With a prize, the best told is the rank from before the change, not the player's own
        // stat.
        int best = prize != null ? Constants.ComputePlayerRankIndex(customers) : (int)profile.stats.GetStat("seasonBest");
        profile.toldStanding = (customers, best);
        EnterVault.isEOR = true;
        EnterVault.lastRoundData = new RoundResolution.RoundData
        {
            season = profile.currentSeason,
            initialCustomers = customers,
            customerChange = change,
            midSeasonCash = prize?.item == "cash" ? prize.amount : 0,
            midSeasonGold = prize?.item == "gold" ? prize.amount : 0,
            eliteRanks = [new(profile.publicID!, customers + change)],
            eliteTableOffset = Place - 1,
            eliteTableSize = EliteCount,
        };
        Director.instance!.OnEvent(Noteable.RequestRankSeasons);
    }
}
