/*
 * Sets up the gadget buttons from the sniper's wheel and shows a toggled gadget on the fire
 * button. Wheel slot i goes to simpleGadgets[i], so there must be at least as many buttons as
 * slots.
 */
using FE;

namespace Heist;

// The gadget buttons.
public sealed partial class SniperUI
{
    public SceneObject gadgets = null!;
    public GadgetBtn[] simpleGadgets = [];
    public SpriteBank gadgetSprites = null!;

    public void ShowToggledGadget(GadgetData? gadget) => fire.ShowGadgetIcon(gadget is null ? null : gadgetSprites.FindSprite(gadget.icon));

    private void SetUpGadgets(SniperPlayer sniper)
    {
        for (int i = 0; i < sniper.gadgetWheel.slots.Length; i++)
        {
            // The lock depends on the local profile's level, not on the gadget.
            bool locked = !Constants.IsGadgetSlotOpen(isThief: false, i, PlayerProfile.instance.Level);
            simpleGadgets[i].SetUpButton(sniper.GetGadget(i), locked, i, gadgetSprites);
        }
    }
}
