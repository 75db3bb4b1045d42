/*
 * Gives the tag strings as compile-time constants, so that they can stand in patterns, as where
 * Shooter matches a ParachuteGadgetData by its Parachute tag. Such a match is exact, case
 * included, so a value here and its entry in the tables must change together.
 */
namespace Heist;

/// <summary>The values of the gadget tables' "tag" column on which thieves and snipers act.</summary>
public static class GadgetTags
{
    public const string Adrenaline = "adrenaline";
    public const string Antidote = "antidote";
    public const string Boost = "boost";
    public const string Buddy = "buddy";
    public const string Callout = "callout";
    public const string Decoy = "decoy";
    public const string Disguise = "disguise";
    public const string DodgeEase = "dodgeease";
    public const string Emp = "emp";
    public const string Groundhog = "groundhog";
    public const string Health = "health";
    public const string HealthBoost = "healthboost";
    public const string HotPants = "hotpants";
    public const string Jammer = "jammer";
    public const string Launch = "launch";
    public const string MiniMe = "minime";
    public const string Parachute = "parachute";
    public const string SoundJammer = "soundjammer";
    public const string StaminaBoost = "staminaboost";
    /// <summary>
    /// Spelt with a single "a" where the words meet, so the text does not follow from the
    /// constant's name.
    /// </summary>
    public const string StaminaEase = "staminease";
    public const string Thermal = "thermal";
    public const string Thumper = "thumper";
    public const string TrapDetect = "trapdetect";
}
