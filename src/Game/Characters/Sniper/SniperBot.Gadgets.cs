/*
 * Sorts the wheel's slots by use when FindSlots runs from OnStart, after TakeSeat has built the
 * wheel. The targeting and shooting code then works with the slot numbers, where NO_SLOT stands
 * for a kind that the wheel lacks.
 */
namespace Heist;

// Which slot of the wheel is good for what.
public partial class SniperBot
{
    private const int NO_SLOT = -1;

    private bool scopeActive;
    private int scopeSlot = NO_SLOT;
    private int trapSlot = NO_SLOT;
    private int ammoSlot = NO_SLOT;
    private int thumperSlot = NO_SLOT;

    /// <summary>
    /// Events of other gadgets leave the flag as it is.
    /// </summary>
    protected override void OnGadgetActivated(int index) => scopeActive |= index == scopeSlot && GetGadget(index)!.isActive;

    protected override void OnGadgetDeactivated(int index) => scopeActive &= index != scopeSlot;

    private void FindSlots()
    {
        // The last slot of a kind wins. With a thumper in slot 0 and another trap in slot 2,
        // trapSlot is 2 and thumperSlot 0; in the opposite order both are 2.
        for (int index = 0; index < kMaxGadgets; index++)
        {
            switch (GetGadget(index))
            {
                case { type: GadgetType.Trap } trap:
                    trapSlot = index;
                    if (trap.tag == GadgetTags.Thumper)
                        thumperSlot = index;
                    break;
                case { type: GadgetType.Ammo }:
                    ammoSlot = index;
                    break;
                // Whatever is neither trap nor ammunition is taken for the scope.
                case not null:
                    scopeSlot = index;
                    break;
            }
        }
    }

    private bool HasUsesLeft(int index) => GetGadget(index) is { anyRemaining: true };
}
