namespace Heist;

/// <summary>Tells the player where he starts a season.</summary>
public sealed class NewSeasonScreen : BaseSeasonScreen
{
    public Label startingStars = null!;

    /// <summary>The first time it stays until the guide has explained it.</summary>
    public override bool canContinue =>
        TutorialManager.instance == null || TutorialManager.IsGateCleared(TutorialGate.SeasonTutorialComplete);

    /// <summary>Whoever goes on while the guide explains it has understood, and both leave.</summary>
    public override void OnContinue()
    {
        if (!canContinue)
            TutorialScreen.instance.Live()?.OnBlockersTapped();
        base.OnContinue();
    }

    public override void Setup(Constants.ISeasonAware season, Action? callback)
    {
        base.Setup(season, callback);
        startingStars.Text = ScoreOf(season);
        TutorialManager.instance.Live()?.OnTutorialEvent(TutorialEvent.SHOW_SEASON_START);
    }
}
