/*
 * Puts the selected gadget into a slot of the current role. AttemptEquipSelectedGadget opens the
 * slot choice, and OnGadgetSlotClicked then sends the order through EquipSelectedGadget. Outside
 * that choice, a pressed slot brings its own gadget to the middle, with a change of filter if no
 * cell shows it. After the answer the slots are filled again from the profile and the carousel is
 * refilled around the same gadget.
 */
using FE;

namespace Heist;

// The equip button lights the slots; the one that is pressed then takes the selected gadget.
public sealed partial class GadgetStore
{
    public SceneObject equipButtonObject = null!;
    public Button equipButton = null!;
    public Label equipButtonLabel = null!;
    public ButtonGlint equipButtonGlint = null!;
    public SceneObject equipButtonCooldown = null!;
    /// <summary>
    /// The position in this array is the slot number: it picks the equipped item and the level
    /// lock, and is written to slotIndex.
    /// </summary>
    public GadgetEquipSlot[] equippedGadgets = [];
    public SceneObject gadgetDimmer = null!;

    /// <summary>The slot whose gadget is being brought to the middle.</summary>
    private GadgetEquipSlot? selectedSlot;

    /// <summary>
    /// Gives the setters of both roles one shape, so that EquipSelectedGadget can choose between
    /// them.
    /// </summary>
    public delegate void GadgetSetFunc(int slot, string productId, PlayerProfile.SetGadgetCallback? callback);

    private static List<InventoryItem?> equippedItems => isThief ? player.equippedThiefGadgets : player.equippedSniperGadgets;

    public void AttemptEquipSelectedGadget()
    {
        equipButton.Interactable = false;
        ShowSlotChoice(true);
    }

    public void CancelEquip() => ShowSlotChoice(false);

    public void OnGadgetSlotClicked(GadgetEquipSlot slot)
    {
        if (selectedCell != null && slot.isReadyToRecieveGadget)
        {
            EquipSelectedGadget(slot.slotIndex);
            CancelUpgradePresentation();
        }
        else if (GetGadgetCell(slot.invItem).Live() is { } cell)
        {
            OnGadgetCellClicked(cell);
        }
        else if (slot.invItem?.commodity is GadgetData gadget)
        {
            // SelectCell clears selectedSlot, so the slot is stored after it. With clearSelected
            // false, SelectFilter keeps the slot for this one pass, and UpdateCommodityList starts
            // the row at its gadget.
            CancelUpgradePresentation();
            SelectCell(null);
            (selectedSlot, clearSelected) = (slot, false);
            SwitchToFilterOf(gadget);
        }
    }

    private static int LevelLockOf(int slot) => Constants.LevelOfGadgetSlot(isThief, slot);

    private void ShowSlotChoice(bool isChoosing)
    {
        foreach (GadgetEquipSlot slot in equippedGadgets)
            slot.Highlight(isChoosing);
        (gadgetDimmer.Active, buttons.Active) = (isChoosing, !isChoosing);
    }

    private void ShowEquipButton(InventoryItem? item)
    {
        // Read before the next lines overwrite it: the glint plays when a usable button appears,
        // not at every refresh of the panel.
        bool wasShown = equipButtonObject.Active;
        bool isEquipped = item != null && equippedItems.Contains(item);
        equipButtonObject.Active = item.IsUnlocked;
        equipButton.Interactable = item is { isCoolingDown: false } && !isEquipped;
        equipButtonCooldown.Active = item is { isCoolingDown: true };
        TextHelper.SetStoreText(equipButtonLabel, isEquipped ? "ACTIVE" : "EQUIP");
        if (!wasShown && equipButtonObject.Active && equipButton.Interactable)
            equipButtonGlint.DoGlintNow();
    }

    private void EquipSelectedGadget(int slotIndex)
    {
        // The list index is taken now, because after a refill the cell may stand for another
        // gadget by the time the answer comes.
        if (!MayOrder() || selectedCell.Live() is not { invItem: { IsUnlocked: true } item, gadgetIndex: var listIndex })
            return;
        GadgetSetFunc equip = isThief ? player.SetThiefGadget : player.SetSniperGadget;
        BeginOrder();
        equip(slotIndex, item.commodity.productID, _ =>
        {
            if (!EndOrder())
                return;

            // After a refusal the profile has put the old gadget back.
            UpdateEquippedGadgets(player);
            SelectCell(null);
            CancelEquip();
            RefillAround(listIndex);
        });
    }

    private void UpdateEquippedGadgets(PlayerProfile profile)
    {
        foreach ((int i, GadgetEquipSlot slot) in equippedGadgets.Index())
        {
            // A list shorter than the row leaves the remaining slots empty: with two items, slot 2
            // gets none.
            if (equippedItems.ElementAtOrDefault(i) is { } item)
                slot.Configure(item);
            else
                slot.SetEmpty();
            slot.slotIndex = i;
            // The lock comes last, so that it covers whatever the slot was given above.
            if (!Constants.IsGadgetSlotOpen(isThief, i, profile.Level))
                slot.SetLocked(LevelLockOf(i));
        }
    }
}
