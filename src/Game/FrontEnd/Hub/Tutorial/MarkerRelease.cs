namespace Tutorial;

/// <summary>
/// Between two lessons the markers are hidden until the next cover is reached. A thief who is kept from it, because it is taken
/// or broken, gets them back.
/// </summary>
public sealed class MarkerRelease : Component
{
    private const float PATIENCE = 2.5f;

    private float strandedFor;

    protected override void OnStep()
    {
        bool isStranded =
            TutorialRules.IsFlagSet(TutorialRules.HideCovers)
            && !TutorialScreen.isBusy
            && GameController.instance.Live() is { state: GameState.Play } round
            && round.localThief.Live()?.thief.speed == default(Fixed16);
        strandedFor = isStranded ? strandedFor + Clock.Delta : 0;
        if (strandedFor >= PATIENCE)
            TutorialScreen.instance!.SetFlag(TutorialRules.HideCovers, false);
    }
}
