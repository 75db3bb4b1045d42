namespace Content.Screens;

/// <summary>Tells the gadget drawer which of its buttons a sliding finger is over.</summary>
internal sealed class DrawerSlot : Component, IPointerEnter, IPointerExit
{
    public GadgetsToggleBtn Drawer { get; set; } = null!;

    public GadgetBtn Gadget { get; set; } = null!;

    public void OnPointerEnter(PointerEvent pointer) => Drawer.UseGadget(Gadget);

    public void OnPointerExit(PointerEvent pointer) => Drawer.DontUseGadget(Gadget);
}
