namespace Tutorial;

/// <summary>Until the thief's lessons are over, his mates run only while he does: they do not leave him behind with his reading.</summary>
public sealed class PatientCrew : Component
{
    protected override void OnStep()
    {
        if (TutorialRules.BeforeFirstThiefMatch && GameController.instance.Live()?.localThief.Live() is { } player)
        {
            TutorialScreen
                .instance.Live()
                ?.SetFlag(TutorialRules.HoldBots, player.thief.inCover || !TutorialRules.IsFlagSet(TutorialRules.DoneCoverMarkers));
        }
    }
}
