/*
 * Met when all of gates are cleared and none of unclearedGates; an empty list demands nothing.
 */
namespace Tutorial;

public sealed class GateClearedTutorialCondition : TutorialCondition
{
    public TutorialGate[] gates = [];
    public TutorialGate[] unclearedGates = [];

    public override bool IsMet => gates.All(TutorialManager.IsGateCleared) && !unclearedGates.Any(TutorialManager.IsGateCleared);
}
