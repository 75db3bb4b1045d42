/*
 * Arms a gadget for the next shot and disarms it again. A tap reaches Toggle, which disarms an
 * armed button or calls Arm; OnFired activates the gadget and then disarms it through
 * DisableSelfToggle. The buttons of a group share the sniper's one trap placement object and one
 * gadget display, so Arm disarms the others first.
 */
namespace Heist;

// The sniper's ammunition and traps, which wait for the next shot.
public sealed partial class GadgetBtn
{
    public void OnFired()
    {
        if (!selected)
            return;
        LocalSniper.Live()?.ActivateGadget(gadgetIndex, GadgetActivationFlags.None);
        // Read after the activation: a slot that cannot be used again counts as just used, and is
        // not sent back to Normal.
        DisableSelfToggle(justUsed: gadget?.canActivate != true);
    }

    public void DisableSelfToggle(bool justUsed)
    {
        if (gadget == null || LocalSniper.Live() is not { } sniper)
            return;
        if (gadget.type == GadgetType.Trap && sniper.trapPlacementObject != null)
        {
            sniper.trapPlacementObject.Active = false;
            sniper.trapPlacementObject.Destroy();
            sniper.trapPlacementObject = null;
        }

        sniper.sniperUI.Live()?.ShowToggledGadget(null);
        selected = false;
        // A busy button is left alone here, because OnStep triggers Normal once busy ends.
        if (!justUsed && !busy && gadget.numRemaining != 0)
            mainAnimator.SetTrigger(HudParams.Normal);
    }

    private void Toggle(GadgetSlot slot)
    {
        if (selected)
            DisableSelfToggle(false);
        else if (slot.canActivate && LocalSniper != null)
            Arm(slot, LocalSniper);
    }

    private void Arm(GadgetSlot slot, SniperPlayer sniper)
    {
        // Must come before the clone is made: a trap button destroys whatever placement object the
        // sniper has, even if that button was not armed.
        foreach (GadgetBtn other in selfToggleGroup)
            other.DisableSelfToggle(false);
        if (slot.type == GadgetType.Trap && slot.constData is TrapGadgetData trap)
        {
            // A clone, so that disarming can destroy it and leave the gadget data's own object
            // alone.
            sniper.trapPlacementObject = trap.trapPlacementObject.Live()?.Clone();
            sniper.trapPlacementObject.Live()?.Active = true;
            sniper.trapPlacementRadius = TriggerRadius(slot);
        }

        sniper.sniperUI.Live()?.ShowToggledGadget(slot.constData);
        selected = true;
        Pointers.Renew(Object);
    }

    /// <summary>A trap without an effect of its own plants a bomb, of whose blast its row tells: it goes off where its sphere reaches.</summary>
    private static float TriggerRadius(GadgetSlot slot)
    {
        SniperTrap? trap = slot.asset.Live()?.Get<SniperTrap>();
        bool plants = trap != null && trap.areaEffect == null;
        // Without a row in the table, too, the radius is that of the trap's trigger sphere, or 0
        // if there is none.
        return !plants && Constants.areaEffects.TryGetValue(slot.constData.areaEffectHash, out Constants.AreaEffectDef? effect)
            ? effect.triggerRadius
            : trap.Live()?.areaTrigger.Live()?.Object.Get<SphereCollider>()?.Radius ?? 0;
    }
}
