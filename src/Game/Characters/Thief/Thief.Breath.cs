/*
 * Works out what sprinting, jumping and burrowing cost in stamina, and shows the boosts on every
 * peer. The drains are plain products, computed afresh on each read, so a changed modifier or bag
 * counts at once.
 */
namespace Heist;

// Stamina and adrenaline. Only the owner's values mean anything.
public partial class Thief
{
    public float stamina;
    public float maxStamina;
    public float staminaDrainModifier = 1;
    public float jumpStaminaDrainModifier = 1;
    public float adrenaline;
    public float adrenalineGainMultiplier = 1;

    public float maxAdrenaline { get; set; }
    public float sprintingDrain => staminaDrainModifier * GameController.parameters.staminaDrain * bag.staminaDrainMult;

    /// <summary>
    /// A jump pays both general and jump-only factors, so staminaDrainModifier at 0.5 halves jumps
    /// as well as sprints.
    /// </summary>
    public float jumpingDrain =>
        GameController.parameters.jumpStaminaDrain
        * jumpStaminaDrainModifier
        * staminaDrainModifier
        * bag.staminaDrainMult
        * bag.jumpStaminaDrainMult;

    public float hogginDrain => staminaDrainModifier * hogginStaminaDrain * bag.staminaDrainMult;

    public void OnSpeedBoost() => PlayEffectEverywhere(EffectType.SpeedBoost);

    public void OnStaminaBoost() => PlayEffectEverywhere(EffectType.StaminaBoost);

    public void OnAdrenalineBoost(float mult)
    {
        // The gain is a share of the maximum and stops there: at 90 of 100, a mult of 0.25 gives
        // 100.
        adrenaline = MathF.Min(adrenaline + maxAdrenaline * mult, maxAdrenaline);
        PlayEffectEverywhere(EffectType.AdrenalineBoost);
    }
}
