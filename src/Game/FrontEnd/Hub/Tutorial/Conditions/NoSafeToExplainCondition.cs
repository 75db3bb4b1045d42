namespace Tutorial;

/// <summary>No shut safe waits for a player who has yet to hear that it can crack while he is out.</summary>
public sealed class NoSafeToExplainCondition : TutorialCondition
{
    public override bool IsMet =>
        TutorialManager.IsGateCleared(TutorialGate.TapLootSafeComplete)
        || PlayerProfile.instance.Live()?.lootSafeSlotIndices[0].canStartOpening() != true;
}
