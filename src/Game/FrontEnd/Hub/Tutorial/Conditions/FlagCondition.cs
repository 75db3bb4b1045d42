namespace Tutorial;

/// <summary>One flag of the overlay is set and another is not.</summary>
public sealed class FlagCondition : TutorialCondition
{
    public string flag = "";
    public string notFlag = "";

    public override bool IsMet => TutorialScreen.instance.Live() is { } overlay && overlay.IsFlagSet(flag) && !overlay.IsFlagSet(notFlag);
}
