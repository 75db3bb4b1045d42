/*
 * Shows the selected gear's places for mods and fits the selected mod into one of them.
 * UpdateModSlots fills the places and leaves them unclickable until ShowPlaceChoice(true) lights
 * them up. A chosen place leads to EquipSelectedMod, which sends the order, and OnModAttached
 * takes the answer and refreshes the screen.
 */
using static Heist.Constants;

namespace FE;

// The selected gear's places, and fitting a mod into one.
public sealed partial class BagRifleStore
{
    public GadgetEquipSlot[] modSlots = [];
    public SceneObject modDimmer = null!;

    /// <summary>Of the selected gear; none while it is not held.</summary>
    public int openPlaces { get; private set; }

    private IEnumerable<GadgetEquipSlot> activePlaces => modSlots.Where(place => place.Object.Active);

    public void CancelEquip() => ShowPlaceChoice(false);

    public void EquipSelectedMod(int slotIndex)
    {
        // Ends the choice of a place first, so that the buttons come back even if no order can be
        // made.
        CancelEquip();
        if (
            !MayOrder()
            || selectedMod.Live()?.commodity is not { } mod
            || player.GetAvailableItems(mod) < 1
            || selectedItem is not { } gear
        )
        {
            return;
        }

        BeginOrder();
        player.AttachModification(gear, mod, slotIndex, OnModAttached);
    }

    private void OnModAttached(string? error, InventoryItem item)
    {
        // Done before EndOrder is asked, so the rifle is cleaned after a success even when the
        // screen has no more use for the answer.
        if (!string.IsNullOrEmpty(error))
            Debug.LogError(error);
        else if (!bagMode)
            player.equippedRifle?.CleanRifle();

        if (!EndOrder())
            return;
        // Cleared before the refresh, which would otherwise find the mod still chosen. This
        // happens after an error too.
        selectedMod = null;
        UpdateContents();
        UpdateStats();
    }

    private void ShowPlaceChoice(bool isChoosing)
    {
        foreach (GadgetEquipSlot place in activePlaces)
        {
            place.Highlight(isChoosing);
            place.OverrideInteractable(isChoosing);
        }
        (modDimmer.Active, buttons.Active) = (isChoosing, !isChoosing);
    }

    private void UpdateModSlots()
    {
        if (selectedGear == null)
            return;
        int most = PlacesOf(selectedGear.commodity).Most;
        InventoryItem? item = selectedItem;
        if (item != null && PlacesOf(item.commodity).Most is var ownedMost && ownedMost != most)
            Debug.LogErrorf("Unexpected max mod count for {0} ({1}, expected {2})", item.commodity.productID, ownedMost, most);

        nextUpgrade = GetSelectedUpgrade();
        openPlaces = item?.maxMods ?? 0;
        foreach ((int i, GadgetEquipSlot place) in modSlots.Index())
        {
            // Places that could still be opened are shown as well. With 2 open and at most 4, four
            // appear, and the last two are always empty.
            place.Object.Active = i < openPlaces || i < most;
            if (!place.Object.Active)
                continue;
            place.Reset();
            if (i < openPlaces && item!.GetMod<Commodity>(i)?.GetPlayerInventoryItem() is { } fitted)
                place.Configure(fitted);
            else
                place.SetEmpty();
            place.OverrideInteractable(false);
        }
    }
}
