namespace Heist;

/// <summary>Turns what a seat has brought into a gadget wheel.</summary>
internal static class Loadout
{
    private const int EQUIPPED_SLOTS = 3;

    public static GadgetWheel BuildWheel(GamePlayer seat, int slotCount)
    {
        var wheel = new GadgetWheel(slotCount);
        MatchPersona.GadgetInfo[] equipped = seat.persona.gadgetInfo ?? [];

        // What he says that he has brought may be the other side's: a thief's mines would kill his mates.
        Constants.ProductType own = seat.isSniper ? Constants.ProductType.SniperGadget : Constants.ProductType.ThiefGadget;
        for (int index = 0; index < Math.Min(equipped.Length, EQUIPPED_SLOTS); index++)
        {
            MatchPersona.GadgetInfo entry = equipped[index];
            if (entry.count > 0 && Constants.FindGadget(entry.id, entry.level) is { } data && data.productType == own)
                wheel.slots[index] = BuildSlot(seat, data, Math.Min(entry.count, data.charges));
        }

        wheel.WarmUp();
        return wheel;
    }

    /// <summary>The slot, or none for an empty one and for an index outside the wheel.</summary>
    public static GadgetSlot? SlotAt(this GadgetWheel? wheel, int index) =>
        wheel != null && (uint)index < wheel.slots.Length ? wheel.slots[index] : null;

    /// <summary>The slot that a remote call names; a peer that names none is logged.</summary>
    public static GadgetSlot? SlotNamedBy(this GadgetWheel? wheel, string call, int index)
    {
        GadgetSlot? slot = wheel.SlotAt(index);
        if (slot == null)
            Debug.LogErrorf("{0}: no gadget in slot {1}", call, index);
        return slot;
    }

    /// <summary>Makes a slot show the prize that its owner drew on another peer.</summary>
    public static void TakeSurprise(this GadgetWheel? wheel, int index, int prize)
    {
        if (wheel.SlotAt(index) is { surprises: { } box } slot && (uint)prize < box.prizes.Count)
            slot.SelectSurprise(prize);
        else
            Debug.LogErrorf("rpcSelectSurprise: no prize {0} in slot {1}", prize, index);
    }

    /// <summary>A new record with a fresh salt, from which every peer derives the same seed.</summary>
    public static GadgetActivationData Activation(int index, bool active, GadgetActivationFlags flags)
    {
        GameController round = GameController.instance;
        return new GadgetActivationData(index, active, flags, round != null ? (byte)PRandom.Next(ref round.gameSeed) : (byte)0);
    }

    /// <summary>The product that one use of the slot costs: the box, when the slot is a surprise.</summary>
    public static GadgetData Consumed(this GadgetSlot slot) => slot.surprises ?? slot.constData;

    private static GadgetSlot BuildSlot(GamePlayer seat, GadgetData data, int count)
    {
        InventoryItem? item = null;
        if (seat.isYou)
            PlayerProfile.instance.Live()?.FindInventorySlot(data, out item);
        return item != null ? new GadgetSlot(item, count) : new GadgetSlot(data, count);
    }
}
