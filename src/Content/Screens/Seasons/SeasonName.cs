namespace Content.Screens;

/// <summary>Keeps the name of the season in a label.</summary>
internal sealed class SeasonName : Component
{
    private Constants.RankSeason? shown;

    public Label Label { get; init; } = null!;

    protected override void OnEnable() => OnLateStep();

    protected override void OnLateStep()
    {
        if (RankingScreen.Season is { } season && season != shown)
            Label.Text = (shown = season).title;
    }
}
