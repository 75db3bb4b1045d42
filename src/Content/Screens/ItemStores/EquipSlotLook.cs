/*
 * Copies the state of a GadgetEquipSlot onto its tile, click sound and highlight, late in each
 * step. The sound, the pulse and the upgrade mark are set each time, the quality and level only
 * when another commodity object lies in the slot.
 */
namespace Content.Screens;

/// <summary>Frames what lies in a slot, and makes the slot that could take a gadget pulse and sound like it.</summary>
[Order(Readout.AfterTheGame)]
internal sealed class EquipSlotLook : Component
{
    private const float PulseRate = 7;
    private const float PulseSize = 0.025f;
    private const float Grown = 1.02f;

    private Constants.Commodity? shown;

    public GadgetEquipSlot Slot { get; set; } = null!;

    public Tile Tile { get; set; } = null!;

    public ClickSound Sound { get; set; } = null!;

    protected override void OnLateStep()
    {
        Sound.Sound = Slot.isReadyToRecieveGadget ? "fit" : ClickSound.Usual;
        // Swings between 0.995 and 1.045 of the slot's size, about once in 0.9 seconds.
        Slot.highlight.LocalScale = new Vector3(Grown + PulseSize * MathF.Sin(Clock.RealTime * PulseRate));
        Tile.Improvable.Active = Slot.mainAnimator.GetBool(EquipSlots.CanUpgrade);
        if (Slot.invItem?.commodity is not { } thing || ReferenceEquals(thing, shown))
            return;
        shown = thing;
        Tile.Quality = (int)thing.quality;
        // Levels are stored from zero, so level 0 reads "1"; what isn't a gadget shows no level.
        Tile.Level.Text = thing is GadgetData gadget ? $"{gadget.level + 1}" : "";
    }
}
