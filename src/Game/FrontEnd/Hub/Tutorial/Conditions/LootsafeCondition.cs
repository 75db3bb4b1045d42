namespace Tutorial;

/// <summary>The safe in the first slot can be opened, or cannot.</summary>
public sealed class LootsafeCondition : TutorialCondition
{
    public bool hasLootsafe;

    public override bool IsMet => PlayerProfile.instance!.lootSafeSlotIndices[0].canBeOpened == hasLootsafe;
}
