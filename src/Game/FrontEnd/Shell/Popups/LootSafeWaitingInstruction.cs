namespace FE;

/// <summary>Says that one safe is being cracked already; the same note serves every slot.</summary>
public sealed class LootSafeWaitingInstruction : InstructionPopup
{
    public void Initialise(PlayerProfile.LootSafeSlot? slot, Action<bool>? onShowHide) => Initialise(onShowHide);
}
