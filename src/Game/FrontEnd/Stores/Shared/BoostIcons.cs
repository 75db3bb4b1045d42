/*
 * Turns a mask's boosts into lines of icon, name and value for display. Describe collects the
 * lines and calls GetBoostItem, which joins GetSprite, GetBoostKey and the formatted value.
 * GetLineKey stands apart and gives the key of a text that includes the value. A new boost needs a
 * case in all three switches, or it shows with no icon or text.
 */
using static Heist.Constants;
using static Heist.Constants.ThiefMask;

namespace FE;

/// <summary>Turns what a mask does into lines with an icon.</summary>
public sealed record BoostIcons(
    Sprite Dodge,
    Sprite Health,
    Sprite Adrenaline,
    Sprite Stamina,
    Sprite Damage,
    Sprite Accuracy,
    Sprite FireRate
)
{
    /// <summary>The market and the offers have a text each for this boost.</summary>
    public string FireRateKey { get; init; } = "FIRE RATE_MASK_BOOST";

    /// <summary>
    /// Boost can hold several flags, so a single bit is tested. The switches below compare the
    /// whole value, and a combination of flags would fall through to null.
    /// </summary>
    public static bool HasDodgeBonus(ThiefMask mask) => (mask.Boost & BoostFlags.Dodge) != 0;

    /// <summary>Of the text that has the boost's value in it.</summary>
    public static string? GetLineKey(BoostFlags type) =>
        type switch
        {
            BoostFlags.HealthIncrease => "HEALTH_MASK_BOOST_2",
            BoostFlags.AdrenalineIncrease => "ADRENALINE_MASK_BOOST_2",
            BoostFlags.StaminaIncrease => "STAMINA_MASK_BOOST_2",
            BoostFlags.DamageIncrease => "DAMAGE_MASK_BOOST_2",
            BoostFlags.AccuracyIncrease => "ACCURACY_MASK_BOOST_2",
            BoostFlags.FireRate => "FIRE_RATE_MASK_BOOST_2",
            _ => null,
        };

    /// <summary>
    /// Gives up to three lines, always in the order dodge, first boost, second boost. A mask
    /// without boosts gives an empty list.
    /// </summary>
    public List<SalesPopupFeatureItem.StatDisplayItem> Describe(ThiefMask mask)
    {
        List<SalesPopupFeatureItem.StatDisplayItem> lines = [];
        // Dodge is a plain yes or no, so its value stays empty.
        if (HasDodgeBonus(mask))
            lines.Add(new(Dodge, TextHelper.GetStoreText("PRODUCTTYPE_DODGE_BONUS"), ""));
        if (mask.BoostType1 != BoostFlags.None)
            lines.Add(GetBoostItem(mask.BoostType1, mask.BoostValue1));
        if (mask.BoostType2 != BoostFlags.None)
            lines.Add(GetBoostItem(mask.BoostType2, mask.BoostValue2));
        return lines;
    }

    /// <summary>
    /// The value is already in per cent and is not multiplied: 10 becomes "+10%", and 12.5 keeps
    /// its one decimal. An unlisted boost gets a null sprite and an empty name, but its value is
    /// still shown.
    /// </summary>
    public SalesPopupFeatureItem.StatDisplayItem GetBoostItem(BoostFlags type, float value) =>
        new(GetSprite(type), GetBoostKey(type) is { } key ? TextHelper.GetStoreText(key) : "", $"+{value.ToString("0.#", Texts.NFI)}%");

    public Sprite? GetSprite(BoostFlags type) =>
        type switch
        {
            BoostFlags.HealthIncrease => Health,
            BoostFlags.AdrenalineIncrease => Adrenaline,
            BoostFlags.StaminaIncrease => Stamina,
            BoostFlags.DamageIncrease => Damage,
            BoostFlags.AccuracyIncrease => Accuracy,
            BoostFlags.FireRate => FireRate,
            _ => null,
        };

    /// <summary>
    /// Not static like GetLineKey, because the fire rate text depends on FireRateKey of this
    /// instance.
    /// </summary>
    public string? GetBoostKey(BoostFlags type) =>
        type switch
        {
            BoostFlags.HealthIncrease => "HEALTH_MASK_BOOST",
            BoostFlags.AdrenalineIncrease => "ADRENALINE_MASK_BOOST",
            BoostFlags.StaminaIncrease => "STAMINA_MASK_BOOST",
            BoostFlags.DamageIncrease => "DAMAGE_MASK_BOOST",
            BoostFlags.AccuracyIncrease => "ACCURACY_MASK_BOOST",
            BoostFlags.FireRate => FireRateKey,
            _ => null,
        };
}
