/*
 * Keeps the thief's stamina and adrenaline between zero and their maximum and derives exhaustion
 * from both. Gains and losses are scaled by the thief, his bag and the cheat multiplier, which a
 * bot takes from its definition. UpdateExhaustion reads the results, so it depends on the values
 * the other methods have left.
 */
namespace Heist;

// Stamina and adrenaline, in cover and on the way.
public partial class ThiefController
{
    private const float RECOVERED_SHARE = 0.2f;
    private const float FULL_ADRENALINE_PCT = 0.99f;
    private const float SLOWEST_REST_DRAIN = 0.01f;

    // A full charge keeps for the first, a boost for the second.
    private float adrenalineDrainDelay;
    private float adrenalineDrainDelayForReal;

    private bool mayGainAdrenaline => !thief.inDisguise || disguiseGainAdrenaline;

    private void Regenerate(float dt)
    {
        float gain = parameters.staminaRegen * (thief.isTaunting ? Constants.Thief.defaultTauntStaminaMult : 1) * dt;
        if (thief.stamina < thief.maxStamina)
            thief.stamina = MathF.Min(thief.stamina + gain, thief.maxStamina);
    }

    private void GainAdrenaline(float amount)
    {
        thief.adrenaline = MathF.Min(
            thief.adrenaline + amount * thief.adrenalineGainMultiplier * thief.bag.adrenalineGainMult,
            thief.maxAdrenaline
        );
        // Every gain renews the time for which a full charge keeps.
        adrenalineDrainDelay = Constants.Thief.defaultAdrenalineDrainDelay;
    }

    private void LoseAdrenaline(float amount) =>
        thief.adrenaline = MathF.Max(thief.adrenaline - amount * thief.bag.adrenalineDrainMult * GetCheatAdrenalineMult(), 0);

    /// <summary>A full charge keeps for a while; then it ebbs, slowly at first.</summary>
    private void CalmDown(float dt)
    {
        float share = thief.maxAdrenaline > 0 ? thief.adrenaline / thief.maxAdrenaline : 0;
        // The delay is counted down only while the charge is at least 0.99, because the right side
        // is not evaluated otherwise.
        if (share >= FULL_ADRENALINE_PCT && (adrenalineDrainDelay -= dt) > 0)
            return;

        // At a full charge the scale is 0, raised to 0.01 so that the drain can start at all; it
        // grows as the charge falls and reaches 1 at MIN_ADRENALINE_PCT.
        float scale = MathF.Max(1 - (share - MIN_ADRENALINE_PCT) / (1 - MIN_ADRENALINE_PCT), SLOWEST_REST_DRAIN);
        LoseAdrenaline(scale * parameters.adrenalineRestDrain * dt);
    }

    private void UpdateExhaustion(float dt)
    {
        bool spent = thief.adrenaline <= 0 && thief.stamina <= 0;
        // Exhaustion begins only when both are used up, but lasts while the thief stands still
        // with both below a fifth. Of a maximum of 100, a stamina of 15 keeps him exhausted and 20
        // frees him, as does moving with anything left.
        bool gasping =
            thief.isExhausted
            && thief.speed == default
            && thief.stamina < RECOVERED_SHARE * thief.maxStamina
            && thief.adrenaline < RECOVERED_SHARE * thief.maxAdrenaline;
        thief.SetExhausted(spent || gasping);
        if (!spent && !gasping)
            return;

        seat.exhaustedTime += dt;
        if (thief.isLocalPlayer && TutorialRules.IsAhead(TutorialGate.ExhaustedTutorialComplete))
            TutorialRules.Raise(TutorialEvent.EXHAUSTED);
    }
}
