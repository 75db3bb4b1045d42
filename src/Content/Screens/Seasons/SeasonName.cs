namespace Content.Screens;

/// <summary>Writes the name of the season into a label whenever its screen comes.</summary>
internal sealed class SeasonName : Component
{
    public Label Label { get; init; } = null!;

    protected override void OnEnable()
    {
        if (RankingScreen.Season is { } season)
            Label.Text = season.title;
    }
}
