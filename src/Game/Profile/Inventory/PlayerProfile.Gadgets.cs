/*
 * Equips, clears and draws at random the gadgets of both roles, and tells the server which gadgets
 * a match takes out and uses up. The public methods pick the thief's or the sniper's GadgetSlots
 * and share one private path, so both roles follow the same rules. Equipping by hand or at random
 * ends in SendGadgetEquip, whose callback carries the server's error, if any. Slots count from 0
 * throughout, and the names in the key arrays follow the same order.
 */
namespace Heist;

public sealed partial class PlayerProfile
{
    public static readonly string[] ThiefGadgetSlots = ["thief_gadget_1", "thief_gadget_2", "thief_gadget_3"];
    public static readonly string[] SniperGadgetSlots = ["sniper_gadget_1", "sniper_gadget_2", "sniper_gadget_3"];

    private readonly GadgetSlots thiefSlots = new(isThief: true);
    private readonly GadgetSlots sniperSlots = new(isThief: false);

    public delegate void SetGadgetCallback(string? error);

    /// <summary>Always three entries; an empty slot holds none.</summary>
    public List<InventoryItem?> equippedThiefGadgets => thiefSlots.items;
    public List<InventoryItem?> equippedSniperGadgets => sniperSlots.items;
    public int[] thiefEquippedGadgetIndices => thiefSlots.indices;
    public int[] sniperEquippedGadgetIndices => sniperSlots.indices;

    /// <summary>Which slots the last automatic fill has filled.</summary>
    public bool[]? autoEquippedGadgets { get; private set; }

    /// <summary>
    /// Slots still locked at the player's level do not count as empty.
    /// </summary>
    public bool hasEmptySlots(bool thiefGadgets) => (thiefGadgets ? thiefSlots : sniperSlots).FreeAt(Level).Any();

    public void SetThiefGadget(int slot, string productId, SetGadgetCallback? cb) => SetGadget(thiefSlots, slot, productId, cb);

    public void SetSniperGadget(int slot, string productId, SetGadgetCallback? cb) => SetGadget(sniperSlots, slot, productId, cb);

    public void ClearThiefGadget(int slot) => ClearGadget(thiefSlots, slot);

    public void ClearSniperGadget(int slot) => ClearGadget(sniperSlots, slot);

    public void SendGadgetEquip(string?[] slotNames, int[] indices, Constants.CommodityQuality[] qualities, SetGadgetCallback? cb)
    {
        // The server gets three parallel lists in which entry i of each describes the same gadget,
        // so lists of unequal length are refused here, before anything is sent.
        if (slotNames.Length != indices.Length || indices.Length != qualities.Length)
        {
            cb?.Invoke("SendGadgetEquip invalid gadgets");
            return;
        }

        Ask(
            "equip gadgets",
            IfRefused.Told,
            json =>
            {
                // Entries without a slot name go out as empty text, which keeps this list in step
                // with the other two.
                json.Name("slots").ArrayValue(slotNames.Select(name => name ?? ""));
                json.Name("indices").ArrayValue(indices);
                json.Name("qualities").ArrayValue(qualities.Select(quality => (int)quality));
            },
            (error, reply) =>
            {
                LogIfFailed(error);
                MetaAnalytics.ResolveChallenges(reply);
                cb?.Invoke(error);
            }
        );
    }

    /// <summary>Fills the role's open, empty slots with usable gadgets drawn at random.</summary>
    public void AutoEquipGadgets(bool thiefGadgets, Action? cb)
    {
        GadgetSlots slots = thiefGadgets ? thiefSlots : sniperSlots;
        List<(int Slot, int Key, InventoryItem Item)> chosen = DrawGadgets(slots);
        // Made afresh for each fill, so an earlier one leaves no marks; when nothing can be drawn,
        // all three stay false.
        autoEquippedGadgets = new bool[GadgetSlots.COUNT];
        if (chosen.Count == 0)
        {
            Finish();
            return;
        }

        string?[] names = new string?[GadgetSlots.COUNT];
        int[] keys = new int[GadgetSlots.COUNT];
        var qualities = new Constants.CommodityQuality[GadgetSlots.COUNT];
        foreach ((int i, (int slot, int key, InventoryItem item)) in chosen.Index())
        {
            // The lists are packed from the front, while the marks go by slot. With a single
            // gadget of key 7 drawn for the thief's slot 2, names holds "thief_gadget_3" and two
            // nulls, keys holds 7, 0, 0, and only the third mark is true.
            names[i] = slots.keys[slot];
            keys[i] = key;
            qualities[i] = item.commodity.quality;
            autoEquippedGadgets[slot] = true;
        }

        SendGadgetEquip(names, keys, qualities, error =>
        {
            // The drawn gadgets enter their slots only once the server has accepted them, so a
            // refusal leaves nothing to put back.
            if (string.IsNullOrEmpty(error))
                chosen.ForEach(choice => slots.ReportEquipped(slots.items[choice.Slot] = choice.Item, choice.Slot));
            Finish();
        });

        // Reached on every way out, with nothing drawn, accepted or refused, so the caller always
        // hears back once the request is settled. The party is updated only while it has no action
        // pending.
        void Finish()
        {
            if (inParty && Party.pendingAction == Party.PendingAction.None)
                Party.UpdateEquipped();
            cb?.Invoke();
        }
    }

    public void ClearAutoEquipGadgets() => autoEquippedGadgets = null;

    public void CheckOutGadgets(string matchID, GamePlayer local)
    {
        string role = local.persona.role.ToString();
        Ask("check out gadgets", IfRefused.Repeated, json => json.Name("matchId").Value(matchID).Name("role").Value(role));
    }

    public void CheckInGadgets(string matchID, Dictionary<Constants.Commodity, int> consumed)
    {
        // Lists each used gadget once, however many times it was used; those with a count below 1
        // are left out.
        string[] items = [.. consumed.Where(use => use.Value >= 1).Select(use => use.Key.productID)];
        Ask("check in gadgets", IfRefused.Repeated, json => json.Name("matchId").Value(matchID).Name("items").ArrayValue(items));
    }

    private void AssignThiefGadgetSlot(DataSection section, int slot) => thiefSlots.Assign(section, slot);

    private void AssignSniperGadgetSlot(DataSection section, int slot) => sniperSlots.Assign(section, slot);

    private void SetGadget(GadgetSlots slots, int slot, string productId, SetGadgetCallback? cb)
    {
        int key = FindInventorySlot(productId, out InventoryItem? item);
        InventoryItem? before = slots.items[slot];
        // Nothing is sent for a gadget that is not owned or already sits in this slot. The latter
        // counts as success and answers with a null error.
        if (item == null || item == before)
        {
            // The caller shows a waiting dialog until he hears back.
            cb?.Invoke(item == null ? "ERR_NOT_OWNED" : null);
            return;
        }

        // Shown at once, ahead of the reply; the item held before is kept so that a refusal can
        // restore it.
        slots.items[slot] = item;
        SendGadgetEquip([slots.keys[slot]], [key], [item.commodity.quality], error =>
        {
            // Put in again on success, because a GadgetSlots.Link during the wait would have
            // rewritten the slots from the server's keys.
            if (string.IsNullOrEmpty(error))
                slots.ReportEquipped(slots.items[slot] = item, slot);
            else
                slots.items[slot] = before;
            cb?.Invoke(error);
        });
    }

    private void ClearGadget(GadgetSlots slots, int slot)
    {
        // Writes 0, the key of an empty slot, so that a later Assign from this section does not
        // bring the gadget back.
        _userData.GetSection(ProfileSection)?.Set(slots.keys[slot], 0);
        slots.items[slot] = null;
    }

    private List<(int Slot, int Key, InventoryItem Item)> DrawGadgets(GadgetSlots slots)
    {
        Dictionary<int, InventoryItem> candidates = [];
        // Candidates are unlocked, not cooling down, of the role's own type, and not of a
        // commodity that is already equipped.
        GetInventoryItems(candidates, item =>
            item is { unlockSignal: InventoryItem.UNLOCKED, isCoolingDown: false }
            && item.commodity.productType == slots.productType
            && !slots.items.Exists(equipped => item.commodity.Equals(equipped?.commodity))
        );

        List<(int, int, InventoryItem)> chosen = [];
        // Take reads the count once, before the loop starts removing candidates, so there is one
        // draw at most for each: two candidates and three free slots fill the first two slots.
        foreach (int slot in slots.FreeAt(Level).Take(candidates.Count))
        {
            (int key, InventoryItem item) = candidates.ElementAt(Dice.Range(0, candidates.Count));
            // Taken out of the pool so that the same inventory entry cannot be drawn for a second
            // slot.
            candidates.Remove(key);
            chosen.Add((slot, key, item));
        }

        return chosen;
    }
}
