namespace Tutorial;

/// <summary>The countdown before a round is in this second.</summary>
public sealed class IntroTimerIndexCondition : TutorialCondition
{
    public int index;

    public override bool IsMet => GameController.instance.Live()?.gameIntroTimerIndex == index;
}
