using FE;

namespace Content.Screens;

/// <summary>Names the part in a place, and shuts a place that has not been opened.</summary>
public sealed class PlaceLook : Component
{
    private InventoryItem? shown;

    public BagRifleStore Store { get; set; } = null!;

    public GadgetEquipSlot Slot { get; set; } = null!;

    public int Index { get; set; }

    public SceneObject Shut { get; set; } = null!;

    public Label Part { get; set; } = null!;

    protected override void OnLateStep()
    {
        Shut.Active = Index >= Store.openPlaces;
        if (Shut.Active)
            Slot.Highlight(false);
        if (shown != Slot.invItem)
            Part.Text = (shown = Slot.invItem)?.commodity.name ?? "";
    }
}
