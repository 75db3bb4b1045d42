/*
 * Readies, activates and ends the thief's gadgets, and answers what a worn disguise permits.
 * PrepareGadget starts a preparation, UpdateGadgetPreparation steps it, and when it is due
 * ActivateGadget hands over to ForceActivateGadget. Activation and deactivation each put their
 * local effects between a Begin call, whose null result stops everything, and an End call that
 * receives the same data. The thief's disguiseIndex and groundhogIndex tell the Exit methods which
 * slot to end.
 */
namespace Heist;

// Using gadgets: the owner's half, before every peer hears of it.
public partial class ThiefController
{
    private const float BOOST_DRAIN_DELAY = 1;

    /// <summary>
    /// Without a disguise DisguiseHas is false for any flag, so the negated properties below come
    /// out true unaided; this one is not negated and needs the null test.
    /// </summary>
    public bool disguiseWalkUpright => wornDisguise == null || DisguiseHas(DisguiseFlags.WalkUpright);
    public bool disguiseGainAdrenaline => !DisguiseHas(DisguiseFlags.NoAdrenaline);
    public bool disguisePermitEarlyExit => !DisguiseHas(DisguiseFlags.BlockRemoval);
    public bool disguiseHoldStill => !DisguiseHas(DisguiseFlags.NoHoldStill);

    /// <summary>
    /// Null when the index yields no slot, and also when the slot holds another kind of gadget.
    /// </summary>
    private DisguiseGadgetData? wornDisguise => GetGadget(thief.disguiseIndex)?.constData as DisguiseGadgetData;

    public GadgetSlot? GetGadget(int index) => thief.gadgetWheel.SlotAt(index);

    public bool DisguiseHas(DisguiseFlags flag) => wornDisguise is { } disguise && (disguise.flags & flag) != 0;

    /// <summary>Draws the prize of a surprise and starts readying the gadget, which is activated when that is done.</summary>
    public void PrepareGadget(int index)
    {
        // Two buttons can be hit in one frame, and he has his hands full with the first.
        if (thief.preparation.isRunning || GetGadget(index) is not { } slot)
            return;

        // A negative result means that there is no prize to set, and the slot is readied as it is.
        if (slot.SelectSurprise(-1) is >= 0 and var prize)
            thief.SelectSurprise(index, prize);
        thief.PrepGadget(index, slot.constData);
    }

    /// <summary>
    /// Does nothing once the thief is out of the game, so a preparation that falls due too late is
    /// spent without effect. ForceActivateGadget skips that test.
    /// </summary>
    public virtual void ActivateGadget(int index, GadgetActivationFlags flags)
    {
        if (thief.inGame)
            ForceActivateGadget(index, flags);
    }

    public virtual void ForceActivateGadget(int index, GadgetActivationFlags flags)
    {
        GadgetActivationData data = Loadout.Activation(index, true, flags);
        if (GadgetAgentAux.BeginActivateGadget(thief, data, thief.bag.gadgetCoolDownMult) is not { } slot)
            return;

        GadgetData gadget = slot.constData;
        // The order counts: whatever conflicts is ended before the new gadget takes effect, and
        // the net IDs must be in data before EndActivateGadget gets it.
        MakeRoomFor(gadget);
        data.netID = ReserveNetIDs(gadget);
        TakeEffect(gadget);
        // This comes on top of TakeEffect, so a gadget tagged Adrenaline that also has a boost
        // adds both delays.
        if (gadget.adrenalineBoost > 0)
            BoostAdrenaline(gadget.adrenalineBoost, BOOST_DRAIN_DELAY);
        GadgetAgentAux.EndActivateGadget(thief, slot, data);
    }

    /// <summary>
    /// Ending a disguise can set the agent mode to None, so a caller that wants the agent disabled
    /// must do that afterwards, as ClearAll and StartLink do.
    /// </summary>
    public virtual void DeactivateGadget(int index)
    {
        GadgetActivationData data = Loadout.Activation(index, false, GadgetActivationFlags.None);
        if (GadgetAgentAux.BeginDeactivateGadget(thief, data, thief.bag.gadgetCoolDownMult) is not { } slot)
            return;

        if (slot.tag == GadgetTags.TrapDetect && thief.isLocalPlayer)
        {
            SniperTrap.ShowTraps(false);
        }
        else if (slot.tag == GadgetTags.Disguise)
        {
            thief.disguiseIndex = Thief.InvalidGadget;
            slot.cookie.Live()?.Get<DisguiseGadget>()?.Explode();
            slot.cookie = null;

            // Whoever held still in it may go on; ice holds him all the same.
            if (!thief.isFrozen)
                SetAgentMode(AgentMode.None);
        }

        GadgetAgentAux.EndDeactivateGadget(thief, slot, data);
    }

    public void ExitDisguise()
    {
        if (thief.inDisguise)
            DeactivateGadget(thief.disguiseIndex);
        // Runs even when no disguise was worn, so MakeRoomFor also ends a plain crouch.
        thief.SetCrouch(false);
    }

    public void ExitGroundhog()
    {
        if (thief.inGroundhog)
            DeactivateGadget(thief.groundhogIndex);
    }

    public virtual void GadgetHit(int damage)
    {
        for (int index = 0; index < thief.gadgetWheel.slots.Length; index++)
        {
            if (thief.IsGadgetActive(index))
                GetGadget(index)?.cookie.Live()?.Get<Scriptable>()?.ScriptEventInt("OnTakeDamage", damage);
        }
    }

    private void UpdateGadgetPreparation(float dt)
    {
        GadgetPreparation preparation = thief.preparation;
        if (!preparation.isRunning)
            return;

        bool due = preparation.Step(dt);
        // Being due and being over are separate: a gadget may activate while its preparation runs
        // on, and the prep flags stay until it is over.
        if (preparation.isOver)
            thief.ClearPrepFlags();
        if (due)
            ActivateGadget(preparation.prepGadget, GadgetActivationFlags.None);
        // Asked again because the activation has run in between.
        if (preparation.isOver)
            preparation.Cancel();
    }

    /// <summary>Ends whatever cannot run beside the gadget.</summary>
    private void MakeRoomFor(GadgetData gadget)
    {
        switch (gadget.tag)
        {
            case GadgetTags.MiniMe when thief.isMiniMe:
                DeactivateGadget(thief.miniMeIndex);
                break;
            case GadgetTags.Disguise:
                ExitGroundhog();
                ExitDisguise();
                break;
            case GadgetTags.Groundhog:
                ExitDisguise();
                // Needed even if no disguise was worn, since ExitDisguise then leaves the agent
                // mode alone.
                SetAgentMode(AgentMode.None);
                break;
        }
    }

    /// <summary>
    /// Reserves a block of two IDs for each item that a parachute gadget launches, so 3 launched
    /// take 6. A buddy or disguise takes a single allocation, and other gadgets carry 0.
    /// </summary>
    private short ReserveNetIDs(GadgetData gadget) =>
        gadget switch
        {
            ParachuteGadgetData { tag: GadgetTags.Parachute } drop => gameController.AllocNetID(2 * drop.numLaunched),
            { tag: GadgetTags.Buddy or GadgetTags.Disguise } => gameController.AllocNetID(),
            _ => 0,
        };

    private void TakeEffect(GadgetData gadget)
    {
        switch (gadget.tag, gadget)
        {
            case (GadgetTags.StaminaBoost, _):
                thief.OnStaminaBoost();
                break;
            case (GadgetTags.Boost, _):
                thief.OnSpeedBoost();
                break;
            case (GadgetTags.Health, StatModifierGadgetData kit):
                // Never heals past maxHealth: with 80 of 100 health and a modifier of 0.5, the
                // share is 50 but only 20 is healed.
                HealUpTo(ShareOfHealth(kit.modifier), EffectType.Heal);
                break;
            case (GadgetTags.HealthBoost, StatModifierGadgetData kit):
                // May go past maxHealth, because the share is added to it first: with 80 of 100
                // health and a modifier of 0.25, the target is 125 and 45 is healed.
                thief.OnHeal(Math.Max(thief.maxHealth + ShareOfHealth(kit.modifier) - thief.health, 0), (int)EffectType.HealthBoost);
                break;
            case (GadgetTags.TrapDetect, _) when thief.isLocalPlayer:
                SniperTrap.ShowTraps(true);
                break;
            case (GadgetTags.Antidote, AntidoteGadgetData antidote):
                TakeAntidote(antidote);
                break;
            case (GadgetTags.Adrenaline, StatModifierGadgetData shot):
                BoostAdrenaline(shot.modifier, shot.extra);
                break;
        }
    }

    private int ShareOfHealth(float share) => Maths.FloorToInt(share * thief.maxHealth);

    /// <summary>
    /// The outer Max matters after a health boost, when health can exceed maxHealth and the
    /// difference turns negative.
    /// </summary>
    private void HealUpTo(int most, EffectType effect) =>
        thief.OnHeal(Math.Max(Math.Min(thief.maxHealth - thief.health, most), 0), (int)effect);

    private void BoostAdrenaline(float share, float keepsFor)
    {
        thief.OnAdrenalineBoost(share);
        // Delays add up rather than replace each other; UpdateRun counts the sum down, and Rest
        // holds off CalmDown until it reaches 0.
        adrenalineDrainDelayForReal += keepsFor;
    }
}
