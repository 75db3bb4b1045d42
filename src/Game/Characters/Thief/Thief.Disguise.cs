/*
 * Puts a disguise on the thief, takes it off and lets it absorb damage. SetDisguise handles both
 * directions: it drops what was worn, then either deploys a prop and keeps its cookie in the
 * gadget slot, or shows the body again. AdjustDamage later reaches the prop through that cookie,
 * asks WasActive whether the slot counted when the shot fell, and leaves the split of the damage
 * to SoakUp.
 */
namespace Heist;

public partial class Thief
{
    private const int MAX_HEALTH = 40_950_000;

    public int disguiseIndex = InvalidGadget;
    public Collider? transformedCollider;

    public bool inDisguise => disguiseIndex != InvalidGadget;

    /// <summary>Lets a disguise that was worn <paramref name="lapse"/> seconds ago, when the shot fell, soak it up.</summary>
    public override int AdjustDamage(DamageType type, int damage, Vector4 effect, float lapse)
    {
        // Each matching slot receives what the one before it returned, so once a disguise returns
        // 0 the next is hit with 0.
        for (int index = 0; index < gadgetWheel.slots.Length; index++)
        {
            if (gadgetWheel.slots[index] is not { tag: GadgetTags.Disguise } slot || slot.cookie == null || !WasActive(index, lapse))
                continue;

            Destructible? disguise = slot.cookie.Get<Destructible>();
            // Types from PoisonDOT to UndergroundExplosion inclusive bypass the disguise while its
            // health lies within 0 and MAX_HEALTH.
            if (disguise == null)
                Debug.LogErrorf("AdjustDamage: {0} -> no destructible for gadget '{1}'", seat, slot.name);
            else if (type is < DamageType.PoisonDOT or > DamageType.UndergroundExplosion || disguise.health is < 0 or > MAX_HEALTH)
                damage = SoakUp(disguise, type, damage, effect);
        }

        return damage;
    }

    private bool WasActive(int index, float lapse)
    {
        if (!isLocal)
            return IsGadgetActive(index);

        GadgetSlot slot = gadgetWheel.slots[index]!;
        // With coolDown 10, coolDownTimer 9.9 and lapse 0.2, the cooldown began 0.1 ago, after the
        // shot fell, so the slot still counts.
        return (slot.isActive && slot.timer >= lapse) || (slot.coolDownTimer > 0 && slot.coolDown - slot.coolDownTimer < lapse);
    }

    private int SoakUp(Destructible disguise, DamageType type, int damage, Vector4 effect)
    {
        bool covered = state.KeepColliders || state.HideHeadOnly;
        bool headShot = type == DamageType.HeadShot;
        if (covered || !headShot)
            disguise.OnTakeDamage(type, damage, effect);
        // While he is visible, only a body shot on a covered thief passes through, and it hurts
        // the disguise as well. While he is invisible, the full damage is returned.
        return isVisible && (headShot || !covered) ? 0 : damage;
    }

    private void SetDisguise(GadgetSlot slot, DisguiseGadgetData disguise, GadgetActivationData data, int seed)
    {
        // Must come before the resets below, because it finds the worn prop through disguiseIndex
        // and the slot's cookie.
        DropWornDisguise();
        slot.cookie = null;
        slot.duration = disguise.duration + PRandom.FloatRange(0, 1, ref seed);
        transformedCollider = null;
        disguiseIndex = InvalidGadget;
        _disguiseMoneyLeakRateMult = data.active ? disguise.disguiseMoneyDripMultiplier : 1;
        Scale(ref adrenalineGainMultiplier, disguise.adrenalineGainMultiplier, data.active);
        if (data.active)
        {
            disguiseIndex = data.index;
            slot.cookie = Deploy(
                slot,
                new SpawnBlock
                {
                    NetID = data.netID,
                    Health = disguise.health,
                    Link = this,
                }
            );
            Wear(slot.cookie.Live()?.Get<DisguiseGadget>());
        }
        else
        {
            Hide(ThiefState.HidingMask, false, keepColliders: false);
            animator.SetBool(ThiefParam.kBarrelWalkID, false);
        }

        thiefController.Live()?.TakeCover(false);
    }

    /// <summary>He wears one at a time. Of a peer who never says that one has fallen off, hundreds would hang on him.</summary>
    private void DropWornDisguise()
    {
        if (gadgetWheel.SlotAt(disguiseIndex)?.cookie.Live()?.Get<DisguiseGadget>() is { } worn && worn.thief == this)
            worn.OnSignal(DisguiseGadget.EXPLODE);
    }

    private void Wear(DisguiseGadget? prop)
    {
        if (prop == null)
            return;

        prop.parentEffector = this;
        transformedCollider = prop.collision;
        if (prop.onHips)
            animator.SetBool(ThiefParam.kBarrelWalkID, true);
    }
}
