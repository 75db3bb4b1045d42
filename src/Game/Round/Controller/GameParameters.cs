using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Heist;

/// <summary>The round's tuning numbers, taken from the catalogue once and open to the developer screens by name.</summary>
public struct GameParameters
{
    public float duration;
    public float bagShotLeak;
    public float bagShotLoss;
    public float knockoutTime;
    public float knockoutPanicTime;
    public float staminaDrain;
    public float jumpStaminaDrain;
    public float staminaRegen;
    public float adrenalineGain;
    public float adrenalineGainStopped;
    public float adrenalineGainStoppedHeadVisible;
    public float adrenalineRestDrain;
    public float adrenalineRunDrain;
    public float tipToeSpeed;
    public float sneakSpeed;
    public float walkSpeed;
    public float jogSpeed;
    public float sprintSpeed;
    public float trapDefuseRange;
    public float nonLethalBaseExplosiveStrength;
    public float nonLethalExplosiveDamageFactor;
    public float nonLethalBaseExplosiveStrengthMax;
    public float lethalBaseExplosiveStrength;
    public float lethalExplosiveDamageFactor;
    public float lethalBaseExplosiveStrengthMax;
    public int vehicularCollisionDamage;
    public float moneyPickupRadius;
    public float sniperHUDShakeAmplitude;
    public float sniperHUDHitBySixteenShakeDuration;
    public float sniperHUDStunnedShakeDuration;
    public float thiefHUDShakeAmplitude;
    public float thiefHUDGadgetHitShakeDuration;
    public float thiefHUDBagHitShakeDuration;
    public float thiefHUDKnockedOutShakeDuration;
    public float thiefHUDDiedShakeDuration;
    private bool _inited;

    public void Init()
    {
        if (_inited || !PlayerProfile.initialized)
            return;

        bagShotLeak = Constants.Thief.defaultBagShotLeak;
        bagShotLoss = Constants.Thief.defaultBagShotLoss;
        knockoutTime = Constants.Thief.defaultKnockoutTime;
        knockoutPanicTime = Constants.Thief.defaultKnockoutPanicTime;
        staminaDrain = Constants.Thief.defaultStaminaDrain;
        jumpStaminaDrain = Constants.Thief.defaultJumpStaminaDrain;
        staminaRegen = Constants.Thief.defaultStaminaRecovery;
        adrenalineGain = Constants.Thief.defaultAdrenalineGain;
        adrenalineGainStopped = Constants.Thief.defaultAdrenalineGainStopped;
        adrenalineGainStoppedHeadVisible = Constants.Thief.defaultAdrenalineGainStoppedHeadVisible;
        adrenalineRestDrain = Constants.Thief.defaultAdrenalineRestDrain;
        adrenalineRunDrain = Constants.Thief.defaultAdrenalineRunDrain;
        tipToeSpeed = Constants.Thief.defaultTipToeSpeed;
        sneakSpeed = Constants.Thief.defaultSneakSpeed;
        walkSpeed = Constants.Thief.defaultWalkSpeed;
        jogSpeed = Constants.Thief.defaultJogSpeed;
        sprintSpeed = Constants.Thief.defaultSprintSpeed;
        trapDefuseRange = Constants.Thief.defaultTrapDefuseRange;
        nonLethalBaseExplosiveStrength = Constants.Thief.defaultNonLethalBaseExplosiveStrength;
        nonLethalExplosiveDamageFactor = Constants.Thief.defaultNonLethalExplosiveDamageFactor;
        nonLethalBaseExplosiveStrengthMax = Constants.Thief.defaultNonLethalBaseExplosiveStrengthMax;
        lethalBaseExplosiveStrength = Constants.Thief.defaultLethalBaseExplosiveStrength;
        lethalExplosiveDamageFactor = Constants.Thief.defaultLethalExplosiveDamageFactor;
        lethalBaseExplosiveStrengthMax = Constants.Thief.defaultLethalBaseExplosiveStrengthMax;
        vehicularCollisionDamage = Constants.Thief.defaultVehicularCollisionDamage;
        moneyPickupRadius = Constants.Thief.defaultMoneyPickupRadius;

        sniperHUDShakeAmplitude = 10;
        sniperHUDHitBySixteenShakeDuration = 0.4f;
        sniperHUDStunnedShakeDuration = 0.4f;
        thiefHUDShakeAmplitude = 10;
        thiefHUDGadgetHitShakeDuration = 0.1f;
        thiefHUDBagHitShakeDuration = 0.2f;
        thiefHUDKnockedOutShakeDuration = 0.6f;
        thiefHUDDiedShakeDuration = 0.4f;
        _inited = true;
    }

    public void Set(string name, object value)
    {
        Init();
        ref float field = ref Field(name);
        if (Unsafe.IsNullRef(ref field))
            Debug.LogError($"Set: Unknown game parameter {name}");
        else
            field = Convert.ToSingle(value, CultureInfo.InvariantCulture);
    }

    public T Get<T>(string name)
    {
        Init();
        ref float field = ref Field(name);
        bool known = !Unsafe.IsNullRef(ref field);
        if (!known)
            Debug.LogError($"Get: Unknown game parameter {name}");
        return (T)Convert.ChangeType(known ? field : null, typeof(T), CultureInfo.InvariantCulture)!;
    }

    [UnscopedRef]
    private ref float Field(string name)
    {
        switch (name)
        {
            case "duration":
                return ref duration;
            case "bag_shot_leak":
                return ref bagShotLeak;
            case "bag_shot_loss":
                return ref bagShotLoss;
            case "knockout_time":
                return ref knockoutTime;
            case "knockout_panic_time":
                return ref knockoutPanicTime;
            case "stamina_drain":
                return ref staminaDrain;
            case "jump_stamina_drain":
                return ref jumpStaminaDrain;
            case "stamina_recovery":
                return ref staminaRegen;
            case "adrenaline_gain":
                return ref adrenalineGain;
            case "adrenaline_gain_stopped":
                return ref adrenalineGainStopped;
            case "adrenaline_gain_stopped_head_visible":
                return ref adrenalineGainStoppedHeadVisible;
            case "adrenaline_rest_drain":
                return ref adrenalineRestDrain;
            case "adrenaline_run_drain":
                return ref adrenalineRunDrain;
            case "tip_toe_speed":
                return ref tipToeSpeed;
            case "sneak_speed":
                return ref sneakSpeed;
            case "walk_speed":
                return ref walkSpeed;
            case "jog_speed":
                return ref jogSpeed;
            case "sprint_speed":
                return ref sprintSpeed;
            case "trap_defuse_range":
                return ref trapDefuseRange;
            case "non_lethal_base_explosive_strength":
                return ref nonLethalBaseExplosiveStrength;
            case "non_lethal_explosive_factor":
                return ref nonLethalExplosiveDamageFactor;
            case "non_lethal_explosive_max":
                return ref nonLethalBaseExplosiveStrengthMax;
            case "lethal_base_explosive":
                return ref lethalBaseExplosiveStrength;
            case "lethal_explosive_factor":
                return ref lethalExplosiveDamageFactor;
            case "lethal_explosive_max":
                return ref lethalBaseExplosiveStrengthMax;
            default:
                return ref Unsafe.NullRef<float>();
        }
    }
}
