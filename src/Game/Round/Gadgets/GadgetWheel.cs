/*
 * Holds a fixed row of gadget slots, ages them on each update and hands activation and use on to
 * the slot itself. Follow turns a peer's report into ActivateSlot or DeactivateSlot with a
 * cooldown multiplier of 1. Lookups by index treat one that is out of range like an empty slot.
 */
namespace Heist;

/// <summary>A player's gadget slots; entries may be empty.</summary>
public sealed class GadgetWheel(int count)
{
    public readonly GadgetSlot?[] slots = new GadgetSlot?[count];

    /// <summary>Reaches the slots with the next update.</summary>
    public bool disabled;

    public void WarmUp() => Array.ForEach(slots, slot => slot?.WarmUp());

    public void WarmDown() => Array.ForEach(slots, slot => slot?.WarmDown());

    public bool AlreadyAssigned(GadgetSlot slot) => slots.Contains(slot);

    public void Update(GadgetController controller, float dt)
    {
        for (int index = 0; index < slots.Length; index++)
        {
            if (slots[index] is not { } slot)
                continue;
            slot.coolDownTimer = Math.Max(slot.coolDownTimer - dt, 0);
            slot.disabled = disabled;
            // The timer advances inside the condition, ahead of the flag test, so it runs for
            // active slots of other modes too. With duration 5 and timer 4.9, a dt of 0.2 gives
            // 5.1 and ends a Timeboxed slot.
            if (slot.isActive && (slot.timer += dt) >= slot.duration && slot.mode.HasFlag(GadgetMode.Timeboxed))
                controller.DeactivateGadget(index);
        }
    }

    /// <summary>Keeps count of another peer's wheel as he reports each use. False for one that he does not have.</summary>
    public bool Follow(GadgetActivationData said) =>
        said.active
            ? ActivateSlot(said with { flags = GadgetActivationFlags.Force }, 1) != null
            : slots.ElementAtOrDefault(said.index) is { isActive: true } && DeactivateSlot(said, 1) != null;

    public GadgetSlot? ActivateSlot(GadgetActivationData data, float coolDownMult) =>
        slots.ElementAtOrDefault(data.index) is { } slot && slot.Activate(data.flags, coolDownMult, this) ? slot : null;

    /// <summary>
    /// Also returns a slot that was not active and so consumed nothing, which is why Follow tests
    /// isActive first.
    /// </summary>
    public GadgetSlot? DeactivateSlot(GadgetActivationData data, float coolDownMult)
    {
        GadgetSlot? slot = slots.ElementAtOrDefault(data.index);
        if (slot is { isActive: true })
            slot.Consume(coolDownMult, this);
        return slot;
    }
}
