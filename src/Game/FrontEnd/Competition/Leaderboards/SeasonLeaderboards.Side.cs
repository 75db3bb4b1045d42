/*
 * Puts the column back to the players on each change of table and decides whether prizes and the
 * switch button are offered. SwitcherToggle then moves the holder by one panel width and back.
 */
namespace Heist;

// The side column has two panels, the best players and their prizes, which slide past each other.
public sealed partial class SeasonLeaderboards
{
    public const float SIDE_WIDTH = 244;

    public Element switcherHolder = null!;
    public SceneObject switcherButton = null!;
    public Ease switcherEase = Ease.OutCubic;

    /// <summary>Seconds.</summary>
    public float switcherSpeed = 0.5f;

    /// <summary>For the places 1 to 3.</summary>
    public LeaderboardRewardTile[] seasonRewards = [];

    private Tween? slide;

    public bool playersSwitchActive { get; private set; } = true;

    private bool switcherMoving => slide is { IsActive: true };

    public void UpdateSidebarLeaders(string table, bool showRewards)
    {
        // A slide still running would pull the holder away from the position set next.
        slide?.Kill();
        (switcherHolder.AnchoredPosition, playersSwitchActive) = (Vector2.Zero, true);
        Constants.RankSeason? season = showRewards ? Constants.GetCurrentSeason() : null;
        rewards_content!.Active = switcherButton.Active = season != null;
        if (season != null)
        {
            foreach (LeaderboardRewardTile tile in seasonRewards)
                tile.Hide();
            PopulateSeasonRewards(season);
        }
        UpdateSidebarLeaders(table);
    }

    public void PopulateSeasonRewards(Constants.RankSeason season)
    {
        // Walked backwards, so that of two rewards with the same rank the first in the list is
        // shown last and stays. A rank without a tile, such as 0, finds nothing and is skipped.
        foreach (Constants.RankSeasonReward reward in Enumerable.Reverse(season.eliteRewards ?? []))
            seasonRewards.ElementAtOrDefault(reward.rank - 1).Live()?.Show(reward.rank, reward);
    }

    public void SwitcherToggle()
    {
        if (switcherMoving)
            return;
        // The target is read before the flag turns: from the players it is -244, from the prizes
        // 0.
        slide = switcherHolder.MoveTo(new Vector2(playersSwitchActive ? -SIDE_WIDTH : 0, 0), switcherSpeed).Eased(switcherEase);
        playersSwitchActive = !playersSwitchActive;
    }
}
