/*
 * Decides when the bot fires, how far a shot strays and when it reloads. UpdateShooting waits for
 * shootTimer and for the aim, ShootAt chooses between bullet and thumper, and both ways end in
 * Discharge, which hands the shot to Shoot. Fire counts bullets against the clip and starts the
 * reload that UpdateReload ends; LayTrap skips that count. While settingTrap holds, the bot turns
 * to the trap spot and fires no bullet.
 */
namespace Heist;

public partial class SniperBot
{
    private const float MAX_HAZE_OFFSET_SCALAR = 0.8f;
    private const float TARGET_SPEED_FOR_ACCURACY = 4;
    private const float ACCURACY_MODIFIER = 0.85f;
    private const float MAX_RIFLE_RECOIL = 110;
    private const float TRAP_PLACE_MIN_DOT = 0.998f;
    private const float SPEED_HAZE_DIVISOR = 6.5f;
    private const float MERCY_OFFSET = 2;
    private const float INITIAL_SHOOT_TIME = 4;

    private float shootTimer;
    private float reloadTimer;
    private bool settingTrap;
    private Vector3 trapLocation;
    private Vector3 lastThumperSpot;

    private void UpdateReload()
    {
        if (!reloading || (reloadTimer -= Clock.Delta) > 0)
            return;

        reloading = false;
        shotCount = 0;
    }

    private void UpdateShooting()
    {
        if (settingTrap)
        {
            settingTrap = !IsLookingAt(trapLocation, TRAP_PLACE_MIN_DOT);
            if (!settingTrap)
                LayTrap(trapSlot, trapLocation);
        }
        else if (targetPawn != null && canFire && (shootTimer -= Clock.Delta) <= 0 && IsOnTarget(targetPawn))
        {
            // Drawn before ShootAt, so a shot that ShootAt holds back costs the same wait. The
            // timer runs only while there is a target and canFire holds.
            shootTimer = Dice.Range(row.minShootTime, row.maxShootTime);
            ShootAt(targetPawn);
        }
    }

    /// <summary>A runner is shot at in passing; anybody else is aimed at first.</summary>
    private bool IsOnTarget(Pawn target)
    {
        // For a runner a least cosine of 0.9994, about 2 degrees, shrinks to 0.15, about 81
        // degrees.
        float leeway = (float)target.speed >= TARGET_SPEED_FOR_ACCURACY ? 1 - ACCURACY_MODIFIER : 1;
        float least = row.minShootDOTAccuracy * leeway;

        // A balloon floats far above the place where it is tied.
        return target.Live() is ThiefDecoy
            || (target.Live() is PopupGadget ? IsLookingAt(target.GetAITarget().Position, least) : IsLookingAt(target, least));
    }

    private void ShootAt(Pawn target)
    {
        Vector3 aim = target.GetAITarget().Position;
        if (target.Live() is ThiefDecoy)
        {
            Fire(aim);
        }
        else if (target.Live() is Thief { isGroundHoggin: true })
        {
            // Plain bullets do no harm underground, so without a thumper to use the bot holds its
            // fire. The spot is remembered for the distance rule in CanShootTarget.
            if (HasUsesLeft(thumperSlot))
                LayTrap(thumperSlot, lastThumperSpot = target.position + Haze(0));
        }
        else if (ShootRaycast(RayTo(aim), out RayHit hit) && IsWorthABullet(hit))
        {
            // The error follows the speed of whoever stands in the line, who need not be the
            // target; striking something that is no pawn adds none.
            if (EffectorAux.GetRootEffector<Pawn>(hit.Collider) is { inGame: true } struck)
                aim += AimError(struck);
            if (target.Live() is Thief && HasUsesLeft(ammoSlot) && Dice.Value <= row.ammoAggression)
                ActivateGadget(ammoSlot, GadgetActivationFlags.None);
            Fire(aim);
        }
    }

    private Vector3 AimError(Pawn struck)
    {
        // At sprint speed the share from motion is 1 / 6.5, about 0.15.
        Vector3 error = Haze((float)struck.speed / SPEED_HAZE_DIVISOR / GameController.parameters.sprintSpeed);
        // A single draw moves X and Z alike, by up to 2 units either way, and leaves the height
        // alone.
        if (TutorialRules.BeforeFirstThiefMatch && struck.Live() is Thief { isLocalPlayer: true })
            error += new Vector3(1, 0, 1) * Dice.Range(-MERCY_OFFSET, MERCY_OFFSET);
        return error;
    }

    private Vector3 Haze(float fromMotion)
    {
        // With shotHaze 1, recoil 55, full accuracy and a target at rest this gives 0.5, so each
        // axis strays by up to 0.4.
        float haze = row.shotHaze * (rifle.recoil / MAX_RIFLE_RECOIL + 1 - rifle.accuracy / Constants.maxRifleAccuracy + fromMotion);
        return new Vector3(Offset(), Offset(), Offset()) * haze;

        static float Offset() => Dice.Range(-MAX_HAZE_OFFSET_SCALAR, MAX_HAZE_OFFSET_SCALAR);
    }

    private void LayTrap(int slot, Vector3 place)
    {
        ActivateGadget(slot, GadgetActivationFlags.None);
        Discharge(place);
    }

    private void Fire(Vector3 aim)
    {
        Discharge(aim);
        if (UpdateShotCount(1) < rifle.ammoClip)
            return;

        reloading = true;
        reloadTimer = rifle.reloadTime;
    }

    private void Discharge(Vector3 aim)
    {
        Shoot(RayTo(aim), rifle, _impact);
        // Shoot reads the rifle's damage and fire rate, so the transient mods may go only after
        // it. Resetting _impact makes a loaded round serve for one shot.
        rifle.ClearTransientMods();
        _impact = PLAIN_BULLET;
    }
}
