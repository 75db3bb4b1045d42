using static Heist.Constants.ThiefMask;

namespace FE;

/// <summary>The sign and the words of each thing that a mask can boost.</summary>
[Copied]
public sealed class MaskBoostLooks
{
    public Sprite _spriteHealth = null!,
        _spriteAdrenaline = null!,
        _spriteStamina = null!,
        _spriteDamage = null!,
        _spriteAccuracy = null!,
        _spriteFireRate = null!;

    public static bool HasDodgeBonus(Constants.ThiefMask mask) => (mask.Boost & BoostFlags.Dodge) != 0;

    /// <summary>The keys are those of the bare name, and of the line with the value in it. Any other type has none of the three.</summary>
    public (Sprite? Icon, string? NameKey, string? LineKey) Of(BoostFlags type) =>
        type switch
        {
            BoostFlags.HealthIncrease => (_spriteHealth, "HEALTH_MASK_BOOST", "HEALTH_MASK_BOOST_2"),
            BoostFlags.AdrenalineIncrease => (_spriteAdrenaline, "ADRENALINE_MASK_BOOST", "ADRENALINE_MASK_BOOST_2"),
            BoostFlags.StaminaIncrease => (_spriteStamina, "STAMINA_MASK_BOOST", "STAMINA_MASK_BOOST_2"),
            BoostFlags.DamageIncrease => (_spriteDamage, "DAMAGE_MASK_BOOST", "DAMAGE_MASK_BOOST_2"),
            BoostFlags.AccuracyIncrease => (_spriteAccuracy, "ACCURACY_MASK_BOOST", "ACCURACY_MASK_BOOST_2"),
            BoostFlags.FireRate => (_spriteFireRate, "FIRE RATE_MASK_BOOST", "FIRE_RATE_MASK_BOOST_2"),
            _ => default,
        };
}
