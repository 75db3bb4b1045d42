namespace Heist;

/// <summary>A popup at the turn of a season, with the rank at which the player stood then.</summary>
public abstract class BaseSeasonScreen : BasicPopup
{
    public RankSeasonBadge badgeTemplate = null!;
    public SceneObject seasonBadgeLocator = null!;

    private RankSeasonBadge? seasonBadge;

    /// <summary>The one that it was last set up for.</summary>
    public Constants.RankSeason? shownSeason { get; private set; }

    public virtual void Setup(Constants.ISeasonAware season, Action? callback)
    {
        Setup(callback);
        shownSeason = Constants.GetSeason(season.seasonID);
        FE.Core.instance.navBars.UpdateRank(season.customers);
        seasonBadge = seasonBadge.Live() ?? badgeTemplate.PlacedIn(seasonBadgeLocator);
        seasonBadge.Configure(Constants.PlayerRanks[season.rankIndex]);
    }

    protected static string ScoreOf(Constants.ISeasonAware season) =>
        Constants.FormatCurrency(Constants.TransformCustomersForDisplay(season.customers));
}
