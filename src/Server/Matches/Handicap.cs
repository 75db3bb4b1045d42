using Heist;

namespace Server;

/// <summary>How far a player has come, for finding opponents who are his match.</summary>
internal sealed record Handicap(int Level, int Rank, bool InSeason, bool InTutorial)
{
    /// <summary>His rank while that is played for; before and between seasons, the rank that expects his level.</summary>
    public int Strength =>
        InTutorial ? 0
        : InSeason ? Rank
        : Math.Max(0, Constants.PlayerRanks.FindLastIndex(rank => rank.minExpectedLevel <= Level));

    public static Handicap Of(Record player, DateTime now)
    {
        bool seasonRuns = Constants.GetSeasonAt(now) is not null;
        return new Handicap(
            player.Level,
            player.RankIndex,
            InSeason: seasonRuns && player.Level >= Constants.GameGlobals.rankSeasonMinLevel,
            player.IsInTutorial
        );
    }
}
