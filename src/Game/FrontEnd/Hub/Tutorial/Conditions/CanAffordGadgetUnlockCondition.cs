namespace Tutorial;

/// <summary>Always met: the first safe pays for the first gadget.</summary>
public sealed class CanAffordGadgetUnlockCondition : TutorialCondition
{
    public override bool IsMet => true;
}
