namespace Heist;

/// <summary>What stands around the prize on either kind of tile of the season's road.</summary>
[Copied]
public sealed class RewardTileFrame
{
    private const float INACTIVE_SCALE = 0.95f;

    public RankSeasonBadge badgeTemplate = null!;
    public SceneObject seasonBadgeLocator = null!;
    public Label rankRange = null!;
    public SceneObject collected = null!;
    public SceneObject activeGlow = null!;
    public SceneObject animRoot = null!;
    public SceneObject shade = null!;

    /// <param name="rank">As it is displayed; for one of the elite a place in their table.</param>
    internal void Show(int rank, string range, bool isCollected, bool isElite)
    {
        int rows = Constants.PlayerRanks.Count;
        badgeTemplate
            .PlacedIn(seasonBadgeLocator)
            .Configure(Constants.PlayerRanks[isElite ? rows - 1 : Math.Clamp(rows - rank, 0, rows - 1)]);
        rankRange.Text = range;
        collected.Active = isCollected;
    }

    internal void ShowCurrent(bool isActive)
    {
        (activeGlow.Active, shade.Active) = (isActive, !isActive);
        animRoot.LocalScale = new Vector3(isActive ? 1 : INACTIVE_SCALE);
    }
}
