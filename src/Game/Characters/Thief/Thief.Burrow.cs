/*
 * Takes the thief through digging in, moving below and coming out. SetBurrow starts or ends it
 * from a gadget activation; groundhogIndex names the gadget in use, and the state flags say how
 * far the clips have got. Events in those clips hide the body, swap Entering for Using, show the
 * body again and clear what is left. Each event checks groundhogIndex or the thiefController
 * first, since an exit or a new dig can overtake a running clip.
 */
namespace Heist;

// Under the ground, and back.
public partial class Thief
{
    public int groundhogIndex = InvalidGadget;
    public float groundhogSpeed;
    public float hogginStaminaDrain;

    public bool inGroundhog => groundhogIndex != InvalidGadget;
    /// <summary>
    /// The index alone isn't enough: it is set on activation, but the flags can be cleared
    /// separately.
    /// </summary>
    public bool isGroundHoggin => inGroundhog && state.MaskAny(ThiefState.BurrowingMask);
    public override bool isUnderground => isGroundHoggin;

    public void SetEnteringGroundhog(int index)
    {
        groundhogIndex = index;
        state.Set(ThiefFlags.EnteringGroundhog, true);

        // Digging in again cuts off the clip whose end would clear this, and no thief sets out while it is set.
        state.Set(ThiefFlags.ExitingGroundhog, false);
    }

    public void SetExitingGroundhog()
    {
        // The index is reset on every peer that gets here, but the flags change only where there
        // is a thiefController. Clearing the burrowing flags comes before Exiting is raised.
        groundhogIndex = InvalidGadget;
        if (thiefController == null)
            return;

        ClearGroundHogFlags();
        state.Set(ThiefFlags.ExitingGroundhog, true);
    }

    public void ClearGroundHogFlags() => state.Set(ThiefState.BurrowingMask, false);

    public void ForceExitGroundhog() => roomView.Call(nameof(rpcForceExitGroundhog), RoomTargets.All);

    [RemoteCall]
    public void rpcForceExitGroundhog() => thiefController.Live()?.ExitGroundhog();

    /// <summary>An event of the burrowing clip, as is the next.</summary>
    public void OnHideBurrowingThief()
    {
        // If the thief has left the burrow before this event fires, hiding it now would leave it
        // unseen above ground.
        if (thiefController != null && inGroundhog)
            HideAll(true);
    }

    public void OnCompleteBurrowingAnimaton()
    {
        if (thiefController == null || !inGroundhog)
            return;

        state.Set(ThiefFlags.EnteringGroundhog, false);
        state.Set(ThiefFlags.UsingGroundhog, true);
    }

    /// <summary>An event of the emerging clip, as is the next.</summary>
    public void OnShowEmerging()
    {
        if (thiefController == null)
            return;

        // Under a disguise or in a set piece the body keeps its present hiding; only the
        // attachments return.
        if (inDisguise || inTeleport)
            HideAttachments(false);
        else
            HideAll(false);
    }

    public void OnCompleteEmergeAnimation()
    {
        // A thief that has dug in again already has a valid index, and this late event must not
        // wipe its new flags.
        if (thiefController != null && !inGroundhog)
            state.Set(ThiefState.BurrowingMask | ThiefFlags.ExitingGroundhog, false);
    }

    /// <summary>A thumper drives the thief out of the ground, or out of its disguise.</summary>
    public void Thump()
    {
        if (thiefController == null)
            return;

        // The burrow is tried before the disguise, so one thump ends only one of them. The popup
        // shows only if something was ended.
        if (state.MaskAny(ThiefState.BurrowingMask))
            thiefController.ExitGroundhog();
        else if (inDisguise && Constants.GameGlobals.thumpDisguises != 0 && !thiefController.DisguiseHas(DisguiseFlags.NoThump))
            thiefController.ExitDisguise();
        else
            return;

        ShowDamageEffect(DamagePopup.SpriteType.Thumped);
    }

    private void SetBurrow(GadgetSlot slot, GroundhogGadgetData burrow, GadgetActivationData data)
    {
        // Whatever this slot had running is ended first, even when the activation starts it again.
        // The index is compared too, because a slot without an asset never gets a cookie.
        if (slot.cookie != null || groundhogIndex == data.index)
        {
            slot.cookie = null;
            SetExitingGroundhog();
        }

        if (!data.active)
            return;

        SceneObject? template = slot.asset;
        if (template != null)
        {
            // The block holds health and link only while the attachment is being created.
            using (new SpawnBlock { Health = burrow.health, Link = this }.Apply())
                slot.cookie = InstantiateAttachment(template, Object, true);
            slot.cookie.Live()?.Get<GroundhogGadget>()?.parentEffector = this;
        }

        groundhogSpeed = burrow.speed;
        hogginStaminaDrain = burrow.staminaDrain;
        SetEnteringGroundhog(data.index);
    }
}
