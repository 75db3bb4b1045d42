/*
 * Applies area effects to a thief and takes them back when they run out. OnAreaEffectEnter sets
 * the immediate change and, for lasting effects, adds an instance to the effects list;
 * UpdateEffects advances each instance, lets Tick do its repeated work and calls CancelEffect at
 * the end. CancelEffect undoes what entering did, so the two must be changed together. The list is
 * the record of what is running, and the thief's flags are set from it.
 */
using static Heist.ThiefAffliction;

namespace Heist;

// Area effects that stay with the thief for a while.
public partial class ThiefController
{
    private const float CURES_DISEASE = 1;
    private const float CURES_BIG_HEAD = 2;

    /// <summary>
    /// The same type can be in here more than once, except for poison and disease, which Infect
    /// prolongs instead.
    /// </summary>
    public readonly List<AreaEffectInstance> effects = [];

    public bool inOilSlick { get; private set; }

    /// <summary>Says whether the effect is one that the controller takes.</summary>
    public bool OnAreaEffectEnter(Constants.AreaEffectDef def, Vector3 position, byte mul)
    {
        // Cases that break are added to the list below. Those that return have no lasting part, or
        // do their own bookkeeping in Infect.
        switch (def.type)
        {
            case AreaEffectType.Freeze:
                SetAgentMode(AgentMode.Stopped);
                thief.SetFrozen(true);
                break;
            case AreaEffectType.OilSlick:
                inOilSlick = true;
                SetAgentMode(AgentMode.Disabled);
                break;
            case AreaEffectType.StaminaDrain:
                break;
            case AreaEffectType.Caltrops:
                thief.SetCaltrops(true);
                break;
            case AreaEffectType.Boogie:
                thief.StartBoogie();
                // A one-time cut on entry: a custom value of 0.5 halves the stamina, and the end
                // of the effect does not give it back.
                thief.stamina *= def.custom;
                break;
            case AreaEffectType.BigHead:
                thief.roomView.Call(nameof(Thief.rpcBigHead), RoomTargets.All, def.hash, true);
                thief.Signal(Affliction.BigHeaded);
                break;
            case AreaEffectType.Thumper:
                thief.Thump();
                return true;
            case AreaEffectType.Poison or AreaEffectType.Disease:
                Infect(def);
                return true;
            default:
                return false;
        }

        effects.Add(new AreaEffectInstance(def));
        return true;
    }

    /// <summary>
    /// Leaving the area ends nothing; an effect lasts until its time is up or it is cancelled.
    /// </summary>
    public bool OnAreaEffectExit(Constants.AreaEffectDef def) => false;

    public void CancelAllEffects(bool permitMovement)
    {
        // Ends because CancelEffect takes the entry off the list before anything else.
        while (effects.Count > 0)
            CancelEffect(effects[^1], permitMovement);
    }

    public void CancelEffect(AreaEffectInstance e, bool permitMovement)
    {
        // Must come before the search below, which would otherwise find this same entry and take
        // the effect for still running.
        effects.Remove(e);

        // He may have walked into a second one meanwhile.
        bool goesOn = RunningEffect(e.def.type) != null;
        switch (e.def.type)
        {
            case AreaEffectType.Freeze:
                if (!goesOn)
                    Thaw(permitMovement);
                // Counted for every instance, even when a second freeze keeps the thief frozen.
                seat.frozenTime += e.totalElapsedTime;
                break;
            // With another slick still running no case matches, and only the list entry goes.
            case AreaEffectType.OilSlick when !goesOn:
                if (permitMovement)
                    TravelToAny(thief.coverPoint);
                inOilSlick = false;
                break;
            case AreaEffectType.Poison:
                thief.SetPoisoned(false);
                // Takes back the slow-down that Infect added, with the value of the same
                // definition; the two calls must stay paired.
                thief.SubWalkRunMul(e.def.custom);
                seat.poisonTime += e.totalElapsedTime;
                break;
            case AreaEffectType.Disease:
                thief.SetDiseased(false, 0);
                seat.diseaseTime += e.totalElapsedTime;
                break;
            case AreaEffectType.Caltrops:
                // Stays set as long as another instance runs.
                thief.SetCaltrops(goesOn);
                break;
            case AreaEffectType.Boogie when !goesOn:
                thief.EndBoogie();
                break;
            case AreaEffectType.BigHead:
                thief.roomView.Call(nameof(Thief.rpcBigHead), RoomTargets.All, e.def.hash, false);
                seat.bigHeadTime += e.totalElapsedTime;
                break;
            case AreaEffectType.Antidoted:
                thief.SetAntidoted(false);
                break;
        }
    }

    /// <summary>Getting up wipes all that others see of him: what it stood for has ended, or shows again.</summary>
    public void OnRevived()
    {
        // Loops over a copy, because CancelEffect changes the list.
        foreach (AreaEffectInstance effect in effects.ToArray())
        {
            if (effect.def.type is AreaEffectType.Poison or AreaEffectType.Disease or AreaEffectType.Caltrops)
                CancelEffect(effect, permitMovement: false);
        }
        // Sets the flags anew from what is really running: the list for the antidote, the gadget
        // slots for the immunity and the detonator for the bomb.
        thief.SetAntidoted(RunningEffect(AreaEffectType.Antidoted) != null);
        thief.SetThiefFlags(
            ThiefFlags.TrapImmune,
            thief.gadgetWheel.slots.Any(slot => slot is { isActive: true, tag: GadgetTags.HotPants })
        );
        thief.isBombed = thief.detonator.Live()?.isArmed == true;
    }

    // The list is asked, not the flags: those lag a frame behind and are wiped by a knock-out, which would leave a slow-down for ever.
    private AreaEffectInstance? RunningEffect(AreaEffectType type) => effects.Find(effect => effect.def.type == type);

    private void Infect(Constants.AreaEffectDef def)
    {
        if (thief.isGroundHoggin || thief.isAntidoted || (def.type == AreaEffectType.Poison ? thief.isPoisoned : thief.isDiseased))
            return;

        if (def.type == AreaEffectType.Disease)
            thief.SetDiseased(true, def.hash);
        else
            thief.SetPoisoned(true);

        // The flag can be gone while the entry still runs. Then only the time is extended, and
        // returning here avoids a second slow-down that a single CancelEffect could not take back.
        if (RunningEffect(def.type) is { } running)
        {
            // The longer time wins: with 3 seconds left and a new duration of 5 it becomes 5, not
            // 8. The old definition stays, so its slow-down is the one removed later.
            running.remainingTime = MathF.Max(running.remainingTime, def.duration);
            return;
        }

        if (def.type == AreaEffectType.Poison)
            thief.AddWalkRunMul(def.custom);
        effects.Add(new AreaEffectInstance(def));
    }

    private void TakeAntidote(AntidoteGadgetData antidote)
    {
        if (thief.isAntidoted)
            return;

        thief.SetAntidoted(true);
        // The antidote runs as an effect of its own, so the list times it like the others. Its
        // damage is the amount healed per tick, and custom is the strength that Cure compares; the
        // big-head strength of 2 therefore covers disease too.
        effects.Add(
            new AreaEffectInstance(
                new Constants.AreaEffectDef
                {
                    type = AreaEffectType.Antidoted,
                    damageType = DamageType.None,
                    damage = ShareOfHealth(antidote.modifier),
                    duration = antidote.duration,
                    frequency = 1,
                    custom =
                        antidote.curesBigHead ? CURES_BIG_HEAD
                        : antidote.curesDisease ? CURES_DISEASE
                        : 0,
                }
            )
        );
    }

    private void Thaw(bool permitMovement)
    {
        // The flag goes in any case; only setting out again depends on permission and on the thief
        // being on his feet.
        thief.SetFrozen(false);

        // One that was blown over meanwhile sets out when it is on its feet again.
        if (!permitMovement || thief.AnyAffliction)
            return;

        SetAgentMode(AgentMode.None);
        TravelToAny(thief.coverPoint);
        TakeCover(true);
    }

    private void UpdateEffects(float dt)
    {
        // The cure waits until the loop is done, because Cure removes entries and would shift the
        // indexes under it.
        Constants.AreaEffectDef? cure = null;
        for (int i = 0; i < effects.Count && thief.inGame; i++)
        {
            AreaEffectInstance effect = effects[i];
            // Until its delay is over, an effect neither ticks nor uses up its time.
            if ((effect.delayTime -= dt) > 0)
                continue;

            effect.totalElapsedTime += dt;

            // The first tick comes at once, so none is left for the end.
            if (
                effect.def.frequency > 0
                && (effect.accumulatedTime += dt) >= effect.def.frequency
                && effect.remainingTime > effect.def.frequency / 2
            )
            {
                // Subtracting instead of clearing carries the surplus over: at a frequency of 1,
                // an accumulated 1.02 leaves 0.02 for the next tick.
                effect.accumulatedTime -= effect.def.frequency;
                Tick(effect.def);
                if (effect.def.type == AreaEffectType.Antidoted)
                    cure = effect.def;
            }

            if ((effect.remainingTime -= dt) <= 0)
            {
                CancelEffect(effect, permitMovement: true);
                // The next entry has moved into this place, so the index steps back to avoid
                // skipping it.
                i--;
            }
        }

        if (cure != null)
            Cure(cure.custom);
    }

    private void Tick(Constants.AreaEffectDef def)
    {
        if (def.type == AreaEffectType.StaminaDrain)
        {
            // Custom is the share lost over the whole duration. With a maximum of 100, a custom of
            // 0.5, a duration of 5 and a frequency of 1, each tick takes 10. The frequency is
            // above zero here, since UpdateEffects has tested it.
            float amount = thief.maxStamina * def.custom / (def.duration / def.frequency);
            // Signalled on the tick that empties the stamina, and on any later one that finds too
            // little left.
            if (thief.stamina <= amount)
                thief.Signal(Affliction.StaminaDrained);
            thief.stamina = MathF.Max(thief.stamina - amount, 0);
        }
        else if (def.type == AreaEffectType.Antidoted)
        {
            HealUpTo(def.damage, EffectType.AntidotePulse);
        }
        else if (def.damage > 0 && (def.type != AreaEffectType.Caltrops || thief.speed > default(Fixed16) || thief.isTaunting))
        {
            // Caltrops get here only while the thief moves or taunts. Poison and disease keep
            // their own damage type, and the rest is dealt as plain damage over time.
            DamageType type = def.damageType is DamageType.PoisonDOT or DamageType.DiseaseDOT ? def.damageType : DamageType.DOT;
            thief.OnTakeDamage(type, def.damage, Vector4.Zero);
        }
    }

    private void Cure(float strength)
    {
        // Goes backwards, so that a removal shifts only entries already looked at.
        for (int i = effects.Count - 1; i >= 0; i--)
        {
            Constants.AreaEffectDef def = effects[i].def;
            if (
                (def.damageType == DamageType.PoisonDOT && thief.isPoisoned)
                || (def.damageType == DamageType.DiseaseDOT && thief.isDiseased && strength >= CURES_DISEASE)
                || (def.type == AreaEffectType.BigHead && strength >= CURES_BIG_HEAD)
            )
            {
                // Poison yields to any strength, disease needs at least 1 and a big head 2.
                // CancelEffect also clears the flag and the slow-down.
                CancelEffect(effects[i], permitMovement: true);
            }
        }
    }
}
