namespace Tutorial;

/// <summary>The tutorial's gadget waits for this. Asked of the inventory, the answer is right wherever the game was last left.</summary>
public sealed class TutorialGadgetCondition : TutorialCondition
{
    public Need need;

    public enum Need
    {
        Unlocking,
        Upgrading,
        Nothing,
    }

    public override bool IsMet => need == CurrentNeed();

    private static Need CurrentNeed()
    {
        GadgetData? first = Constants.GameGlobals.thiefTutorialGadget is { } name ? Constants.FindGadget(name, 0) : null;
        if (!Constants.CanUpgradeGadget(first) || Constants.GetPlayerLevelGadget(first) != first)
            return Need.Nothing;
        return first!.GetPlayerInventoryItem()!.unlockSignal == InventoryItem.UNLOCKED ? Need.Upgrading : Need.Unlocking;
    }
}
