/*
 * Takes a hit from its report to what the thief shows and does. OnHealthChange gets both proposals
 * and settled results, told apart by the sign of the cookie as a short. A proposal only shows the
 * reaction through DisplayDamageEffect; a settled result goes to ApplyDamageResult, which counts
 * it, shows numbers and death effects, throws the body and ends in one Ack method. The bag shot is
 * a case of its own: it costs no health but still reaches the thiefController.
 */
namespace Heist;

public partial class Thief
{
    public FoleySound? bulletDamageGruntFoley;
    public FoleySound? poisonDamageGruntFoley;
    public FoleySound? diseaseDamageGruntFoley;
    public FoleySound? explosionDamageGruntFoley;

    public int bulletHits { get; set; }
    public int bulletNearMisses { get; set; }

    /// <summary>
    /// The swap happens before anything is sent on, and only for a thief that shares the local
    /// controller. With health 40, damage of 40 or more becomes a bag shot for 0, while 39 goes
    /// through unchanged.
    /// </summary>
    public override void OnTakeDamage(DamageType type, int damage, Vector4 effect)
    {
        // Nobody dies in a first round as a thief: the bullet that would do it finds the bag.
        if (sharesLocalController && TutorialRules.BeforeFirstThiefMatch && health <= damage)
            base.OnTakeDamage(DamageType.BagShot, 0, effect);
        else
            base.OnTakeDamage(type, damage, effect);
    }

    /// <summary>
    /// The cookie is replaced only for a fatal hit on a thief that carries money, and must be set
    /// before the base call passes it on. ShowDeathEffects later hands it to DropMoney.
    /// </summary>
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
        // Bit 15 marks a proposal: 0x8001 is negative as a short, 0x0001 is not.
        bool proposed = (short)cookie < 0;

        // A bag shot takes no health, whatever the sender worked out.
        if (type == DamageType.BagShot)
            newHealth = health;
        // On other peers the reaction comes with the proposal, so the settled result doesn't play
        // it again there. The thief's own peer shows it with the result as well.
        if (proposed || isLocal)
            DisplayDamageEffect(type, newHealth, anim);
        if (!proposed)
            ApplyDamageResult(type, damage, effect, newHealth, anim, cookie);
    }

    /// <summary>
    /// Death takes over from every other reaction, whatever the damage type. Types without a case
    /// show nothing here.
    /// </summary>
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
                // A bullet breaks off the work in hand along with the stun; the damage over time
                // below doesn't.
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

    /// <summary>
    /// The order matters: hits are counted and numbers shown first, death effects come before the
    /// throw, and the Ack comes last. Of the Acks just one is chosen, with death before a throw and
    /// a throw before a bag hit.
    /// </summary>
    public void ApplyDamageResult(DamageType type, int damage, Vector4 effect, int newHealth, int anim, int cookie)
    {
        bool lethal = newHealth < 1;
        CheckForLagMiss(damage, anim);
        if (damage >= 1)
            DisplayDamagePopup(type, damage, newHealth);
        animator.SetBool(ThiefParam.kDeathID, lethal);
        if (lethal)
            ShowDeathEffects(type, cookie);

        // Harmless results stop here, so a collision with a crawling vehicle (damage 0) throws
        // nobody. A bag shot is still acknowledged, as its damage may be 0.
        if (damage < 1 && !lethal)
        {
            if (type == DamageType.BagShot)
                AckBagHit();
            return;
        }

        // A disguised thief is never thrown, and explosions in the tutorial throw nobody, though
        // collisions still do. An underground blast has no throw; it only drives a burrowed thief
        // out.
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
        // The anim value also tells a hit from a near miss. As a short it must lie from 0 up to,
        // but not including, deathAnimCount: with a count of 5, 4 is a hit, while 5 and -1 are
        // near misses.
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
        // A fatal head shot gets no Killed sprite, because ShowDeathEffects shows its own.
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

    public void AckBagHit()
    {
        // Checked again here, since a bag shot can arrive even where the rules don't allow bag
        // shots to count.
        if (gameController == null || thiefController == null || !Constants.GameGlobals.BagShotsAllowed)
            return;

        ShowText("damage_effect_bag_hit", assets.bagHitColor);
        thiefController.BagHit();
    }

    public void AckGadgetHit(int damage) => thiefController.Live()?.GadgetHit(damage);
}
