namespace Heist;

/// <summary>Tells the player where he ended a season.</summary>
public sealed class SeasonRewardScreen : BaseSeasonScreen
{
    public Label totalCustomers = null!;

    public override void Setup(Constants.ISeasonAware season, Action? callback)
    {
        base.Setup(season, callback);
        totalCustomers.Text = ScoreOf(season);
    }
}
