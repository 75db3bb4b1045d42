namespace Heist;

/// <summary>A tile of the season's road: the prize of a rank, or of a range of places among the elite.</summary>
public sealed class RankSeasonReward : RankSeasonRewardDisplay, ISeasonCollectable
{
    public RewardTileFrame frame = new();

    /// <summary>A tier reaches from after the one before it to its own rank, and the last has no end.</summary>
    internal static string RangeText(int? prior, int rank, bool hasNext) =>
        prior is not { } before ? $"{rank}"
        : !hasNext ? $"{before + 1}+"
        : rank - before > 1 ? $"{before + 1}-{rank}"
        : $"{rank}";

    public void Configure(
        Constants.RankSeasonReward? prior,
        Constants.RankSeasonReward reward,
        Constants.RankSeasonReward? next,
        bool isCollected,
        bool isElite
    )
    {
        Configure(reward);
        frame.Show(reward.rank, RangeText(prior?.rank, reward.rank, next != null), isCollected, isElite);
    }

    public void ShowCurrent(bool isActive) => frame.ShowCurrent(isActive);

    public void CollectReward()
    {
        CelebrateReward();
        frame.collected.Active = true;
    }
}
