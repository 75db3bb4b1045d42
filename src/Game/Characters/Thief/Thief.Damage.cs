namespace Heist;

public partial class Thief
{
    private const int MAX_HEALTH = 40_950_000;
    private const float EXPLOSION_LIFT = 2;

    public static float ComputeExplosiveScale(bool lethal, float damage)
    {
        GameParameters p = GameController.parameters;
        return lethal
            ? MathF.Min(p.lethalBaseExplosiveStrengthMax, p.lethalBaseExplosiveStrength + p.lethalExplosiveDamageFactor * damage)
            : MathF.Min(p.nonLethalBaseExplosiveStrengthMax, p.nonLethalBaseExplosiveStrength + p.nonLethalExplosiveDamageFactor * damage);
    }

    public override void OnTakeDamage(DamageType type, int damage, Vector4 effect)
    {
        // Nobody dies in a first round as a thief: the bullet that would do it finds the bag.
        if (sharesLocalController && TutorialRules.BeforeFirstThiefMatch && health <= damage)
            base.OnTakeDamage(DamageType.BagShot, 0, effect);
        else
            base.OnTakeDamage(type, damage, effect);
    }

    /// <summary>Lets a disguise that was worn <paramref name="lapse"/> seconds ago, when the shot fell, soak it up.</summary>
    public override int AdjustDamage(DamageType type, int damage, Vector4 effect, float lapse)
    {
        for (int index = 0; index < gadgetWheel.slots.Length; index++)
        {
            if (gadgetWheel.slots[index] is not { tag: GadgetTags.Disguise } slot || slot.cookie == null || !WasActive(index, lapse))
                continue;

            Destructible? disguise = slot.cookie.Get<Destructible>();
            if (disguise == null)
                Debug.LogErrorf("AdjustDamage: {0} -> no destructible for gadget '{1}'", seat, slot.name);
            else if (type is < DamageType.PoisonDOT or > DamageType.UndergroundExplosion || disguise.health is < 0 or > MAX_HEALTH)
                damage = SoakUp(disguise, type, damage, effect);
        }

        return damage;
    }

    public override int ResolveDamage(Vector4 whence, DamageType type, int damage, Vector4 effect, int newHealth, int anim, int cookie)
    {
        // The cookie names the money that is about to be dropped. With its top bit set it would read as another proposal.
        if (newHealth == 0 && stolenMoney > 0)
            cookie = gameController.AllocNetID(2) & short.MaxValue;
        return base.ResolveDamage(whence, type, damage, effect, newHealth, anim, cookie);
    }

    public override void OnHealthChange(DamageType type, int damage, Vector4 effect, int newHealth, int anim, int cookie)
    {
        base.OnHealthChange(type, damage, effect, newHealth, anim, cookie);
        bool proposed = (short)cookie < 0;

        // A bag shot takes no health, whatever the sender worked out.
        if (type == DamageType.BagShot)
            newHealth = health;
        if (proposed || isLocal)
            DisplayDamageEffect(type, newHealth, anim);
        if (!proposed)
            ApplyDamageResult(type, damage, effect, newHealth, anim, cookie);
    }

    public void DisplayDamageEffect(DamageType type, int newHealth, int anim)
    {
        if (newHealth == 0)
        {
            animator.SetInt(ThiefParam.kDeathChoiceID, anim + 1);
            animator.SetBool(ThiefParam.kDeathID, true);
            PlayOnSelf(deathGruntFoley);
            return;
        }

        switch (type)
        {
            case DamageType.Bullet or DamageType.HeadShot or DamageType.Dumdum:
                SpawnFx(assets.stunHitFxTemplate, assets.stunFxDuration, assets.stunFxBone);
                _stunnedTime = assets.stunFxDuration;
                animator.SetTrigger(ThiefParam.kHitID);
                PlayOnSelf(bulletDamageGruntFoley);
                SetWork(false);
                break;
            case DamageType.Explosion or DamageType.UndergroundExplosion:
                PlayOnSelf(explosionDamageGruntFoley);
                break;
            case DamageType.PoisonDOT:
                SpawnFx(assets.poisonHitFxTemplate, assets.poisonFxDuration, assets.posionFxBone);
                PlayOnSelf(poisonDamageGruntFoley);
                break;
            case DamageType.DiseaseDOT:
                SpawnFx(assets.diseaseHitFxTemplate, assets.diseaseFxDuration, assets.diseaseFxBone);
                PlayOnSelf(diseaseDamageGruntFoley);
                break;
            case DamageType.DOT:
                PlayOnSelf(bulletDamageGruntFoley);
                break;
        }
    }

    public void ApplyDamageResult(DamageType type, int damage, Vector4 effect, int newHealth, int anim, int cookie)
    {
        bool lethal = newHealth < 1;
        CheckForLagMiss(damage, anim);
        if (damage >= 1)
            DisplayDamagePopup(type, damage, newHealth);
        animator.SetBool(ThiefParam.kDeathID, lethal);
        if (lethal)
            ShowDeathEffects(type, cookie);

        if (damage < 1 && !lethal)
        {
            if (type == DamageType.BagShot)
                AckBagHit();
            return;
        }

        bool thrown = !inDisguise && (type == DamageType.Collision || (type == DamageType.Explosion && !TutorialManager.inTutorial));
        if (thrown)
            Throw(type, effect, ComputeExplosiveScale(lethal, damage));
        else if (type == DamageType.UndergroundExplosion && isGroundHoggin)
            thiefController.Live()?.ExitGroundhog();

        if (lethal)
            AckDied(type);
        else if (thrown)
            AckKnockedOut();
        else if (type == DamageType.BagShot)
            AckBagHit();
        else
            AckGadgetHit(damage);
    }

    public void CheckForLagMiss(int damage, int anim)
    {
        if (damage < 1)
            return;

        gameController.ObserveCalculateHitDistance(lastCalculatedHitDistance);
        if ((short)anim >= 0 && (short)anim < deathAnimCount)
        {
            bulletHits++;
            gameController.OnBulletHit();
            return;
        }

        ShowText("damage_effect_so_close", assets.soCloseColor);
        bulletNearMisses++;
        gameController.OnBulletNearMiss();
        gameController.localSniper.Live()?.Say(nameof(SniperPlayer.NearMissChatter), SniperPlayer.CHATTER_DELAY);
    }

    public void DisplayDamagePopup(DamageType type, int damage, int newHealth)
    {
        if (type != DamageType.HeadShot && newHealth < 1)
            ShowSprite(DamagePopup.SpriteType.Killed);

        Colour colour = type switch
        {
            DamageType.HeadShot => assets.headshotColor,
            DamageType.DiseaseDOT => assets.diseaseDamageColor,
            DamageType.PoisonDOT => assets.poisonDamageColor,
            _ => assets.damageColor,
        };
        gameController.damagePopups.Live()?.AddDamage(Object, popupOffset, damage, colour, type);
    }

    public void AckKnockedOut()
    {
        if (ragdoll.sleeping)
            affliction.StandUp();
        else
            affliction.KnockDown();

        HideAll(false);
        if (prepChoice >= PREP_THROW_RIGHT)
            AnimatePreparation(-prepChoice);
        prepChoice = 0;
        speed = default;
        if (thiefController == null)
            return;

        if (ragdoll.sleeping)
            SetPanic(true);
        thiefController.KnockedOut();
    }

    public void AckBagHit()
    {
        if (gameController == null || thiefController == null || !Constants.GameGlobals.BagShotsAllowed)
            return;

        ShowText("damage_effect_bag_hit", assets.bagHitColor);
        thiefController.BagHit();
    }

    public void AckGadgetHit(int damage) => thiefController.Live()?.GadgetHit(damage);

    public bool IsGadgetActive(int index) => (activeGadgets & 1 << index) != 0;

    private bool WasActive(int index, float lapse)
    {
        if (!isLocal)
            return IsGadgetActive(index);

        GadgetSlot slot = gadgetWheel.slots[index]!;
        return (slot.isActive && slot.timer >= lapse) || (slot.coolDownTimer > 0 && slot.coolDown - slot.coolDownTimer < lapse);
    }

    private int SoakUp(Destructible disguise, DamageType type, int damage, Vector4 effect)
    {
        bool covered = state.KeepColliders || state.HideHeadOnly;
        bool headShot = type == DamageType.HeadShot;
        if (covered || !headShot)
            disguise.OnTakeDamage(type, damage, effect);
        return isVisible && (headShot || !covered) ? 0 : damage;
    }

    /// <summary>Hands the body to its ragdoll, blown away from an explosion's centre or pushed by a vehicle.</summary>
    private void Throw(DamageType cause, Vector4 effect, float blast)
    {
        ClearMiniMe();
        animator.SetFloat(ThiefParam.kSpeedID, 0);
        animator.Enabled = false;
        groundRestCount = 0;
        Vector3 vector = effect.AsVector3();
        if (cause == DamageType.Explosion)
        {
            ragdoll.WakeUp(body => body.AddExplosionImpulse(blast, vector, effect.W, EXPLOSION_LIFT));
            seat.blownUp++;
        }
        else
        {
            ragdoll.WakeUp(body => body.AddImpulse(vector));
        }

        state.Set(ThiefFlags.Slide | ThiefFlags.Work, false);
    }
}
