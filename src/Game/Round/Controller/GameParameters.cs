/*
 * Holds the numbers that a round is tuned by in one struct, which GameController keeps in its
 * static field parameters. Init fills all but the duration once, from Constants and from fixed
 * literals, as soon as the player's profile is ready. Set and Get reach a number by its text name:
 * Named gives a Finder, and the Finder gives a reference to the field itself. Being a struct, it
 * is copied on assignment, so a Set on a copy leaves the running round as it was.
 */
using System.Globalization;

namespace Heist;

/// <summary>The round's tuning numbers, taken from the catalogue once and open to the developer screens by name.</summary>
public struct GameParameters
{
    /// <summary>
    /// One entry serves both reading and writing, because it yields a reference and not a value.
    /// Names must match exactly, case included, and some differ from their field, as
    /// stamina_recovery does from staminaRegen. A new float needs an entry here before Set and Get
    /// can find it.
    /// </summary>
    private static readonly Dictionary<string, Finder> Named = new()
    {
        ["duration"] = (ref p) => ref p.duration,
        ["bag_shot_leak"] = (ref p) => ref p.bagShotLeak,
        ["bag_shot_loss"] = (ref p) => ref p.bagShotLoss,
        ["knockout_time"] = (ref p) => ref p.knockoutTime,
        ["knockout_panic_time"] = (ref p) => ref p.knockoutPanicTime,
        ["stamina_drain"] = (ref p) => ref p.staminaDrain,
        ["jump_stamina_drain"] = (ref p) => ref p.jumpStaminaDrain,
        ["stamina_recovery"] = (ref p) => ref p.staminaRegen,
        ["adrenaline_gain"] = (ref p) => ref p.adrenalineGain,
        ["adrenaline_gain_stopped"] = (ref p) => ref p.adrenalineGainStopped,
        ["adrenaline_gain_stopped_head_visible"] = (ref p) => ref p.adrenalineGainStoppedHeadVisible,
        ["adrenaline_rest_drain"] = (ref p) => ref p.adrenalineRestDrain,
        ["adrenaline_run_drain"] = (ref p) => ref p.adrenalineRunDrain,
        ["tip_toe_speed"] = (ref p) => ref p.tipToeSpeed,
        ["sneak_speed"] = (ref p) => ref p.sneakSpeed,
        ["walk_speed"] = (ref p) => ref p.walkSpeed,
        ["jog_speed"] = (ref p) => ref p.jogSpeed,
        ["sprint_speed"] = (ref p) => ref p.sprintSpeed,
        ["trap_defuse_range"] = (ref p) => ref p.trapDefuseRange,
        ["non_lethal_base_explosive_strength"] = (ref p) => ref p.nonLethalBaseExplosiveStrength,
        ["non_lethal_explosive_factor"] = (ref p) => ref p.nonLethalExplosiveDamageFactor,
        ["non_lethal_explosive_max"] = (ref p) => ref p.nonLethalBaseExplosiveStrengthMax,
        ["lethal_base_explosive"] = (ref p) => ref p.lethalBaseExplosiveStrength,
        ["lethal_explosive_factor"] = (ref p) => ref p.lethalExplosiveDamageFactor,
        ["lethal_explosive_max"] = (ref p) => ref p.lethalBaseExplosiveStrengthMax,
    };

    /// <summary>
    /// StartUp sets this for the loaded map, and the round is over when gamePlayTimer reaches it.
    /// </summary>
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
    /// <summary>
    /// An int cannot be reached through a Finder, which returns a ref float, so this has no name in
    /// the table.
    /// </summary>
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
    /// <summary>
    /// Belongs to the value and not to the type: assigning default, as GameController does at
    /// shutdown, clears it and lets Init fill the numbers afresh.
    /// </summary>
    private bool _inited;

    private delegate ref float Finder(ref GameParameters parameters);

    public void Init()
    {
        // Before the profile is ready this returns silently, the numbers stay as they are, and the
        // next call tries again. After a success it changes nothing more, so values put in by Set
        // survive.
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
        // The defaults have to be in place before the new value goes in, since an Init that filled
        // them later would overwrite it.
        Init();
        // The invariant culture reads the text 0.35 alike on devices that write a decimal comma. A
        // null becomes 0, text that is no number throws, and an unknown name is only logged.
        if (Named.TryGetValue(name, out Finder? find))
            find(ref this) = Convert.ToSingle(value, CultureInfo.InvariantCulture);
        else
            Debug.LogError($"Set: Unknown game parameter {name}");
    }

    public T Get<T>(string name)
    {
        Init();
        object? value = null;
        if (Named.TryGetValue(name, out Finder? find))
            value = find(ref this);
        else
            Debug.LogError($"Get: Unknown game parameter {name}");
        // The float is converted to T: as an int, 2.5 gives 2 and 3.5 gives 4, since halves go to
        // the even number. An unknown name leaves value null, which throws for a value type such
        // as float and gives null for a class such as string.
        return (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture)!;
    }
}
