using Heist;

namespace Server;

/// <summary>How far a player has come, for finding opponents who are his match.</summary>
internal sealed record Standing(int Level, int Rank, bool InSeason, bool InTutorial)
{
    /// <summary>His rank while that is played for; before and between seasons, the rank that expects his level.</summary>
    public int Strength =>
        InTutorial ? 0
        : InSeason ? Rank
        : Math.Max(0, Constants.PlayerRanks.FindLastIndex(rank => rank.minExpectedLevel <= Level));

    public static Standing Of(Call call)
    {
        int level = (int)call.Int("lvl", 0);
        return new Standing(level, (int)call.Int("rank", 0), false, false);
    }
}
