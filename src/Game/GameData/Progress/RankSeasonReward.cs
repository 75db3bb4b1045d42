namespace Heist;

public static partial class Constants
{
    /// <summary>A season's prize for a display rank or for a place in the elite table; 1 is the top of both.</summary>
    public sealed record RankSeasonReward(int rank, string item, int amount);
}
