/*
 * Combines the prize display of a top place with the frame that carries its place number, range
 * and state. Each Configure...Place method first passes the prize to the inherited overload, then
 * sets the frame through Configure. A caller that has already filled the prize can call Configure
 * alone.
 */
namespace Heist;

/// <summary>A tile of the season's road for one of the first three places.</summary>
public sealed class RankSeasonTopReward : TopRewardDisplay, ISeasonCollectable
{
    /// <summary>In place of the other end of a range.</summary>
    public const int ALONE = -1;
    /// <summary>
    /// Both markers are negative, so they cannot be taken for a real place.
    /// </summary>
    public const int AND_BEYOND = -2;

    public RewardTileFrame frame = new();

    public void Configure(int rank, int otherRank, bool isCollected, bool isElite)
    {
        // For rank 3, ALONE gives "3" and AND_BEYOND gives "3+". An other rank of 5 gives "3-5",
        // and so does rank 5 with 3, as the ends are put in order.
        string range = otherRank switch
        {
            AND_BEYOND => $"{rank}+",
            ALONE => $"{rank}",
            _ => $"{Math.Min(rank, otherRank)}-{Math.Max(rank, otherRank)}",
        };
        frame.Show(rank, range, isCollected, isElite);
    }

    public void ConfigureThirdPlace(int gold, int rank, int otherRank, bool isCollected, bool isElite)
    {
        ConfigureThirdPlace(gold);
        Configure(rank, otherRank, isCollected, isElite);
    }

    public void ConfigureSecondPlace(int gold, Constants.Commodity? gear, int rank, int otherRank, bool isCollected, bool isElite)
    {
        ConfigureSecondPlace(gold, gear);
        Configure(rank, otherRank, isCollected, isElite);
    }

    public void ConfigureFirstPlace(
        int gold,
        Constants.Commodity? gear,
        Constants.Commodity? mask,
        int rank,
        int otherRank,
        bool isCollected,
        bool isElite
    )
    {
        ConfigureFirstPlace(gold, gear, mask);
        Configure(rank, otherRank, isCollected, isElite);
    }

    public void ShowCurrent(bool isActive) => frame.ShowCurrent(isActive);

    public void CollectReward()
    {
        CelebrateReward();
        frame.collected.Active = true;
    }
}
