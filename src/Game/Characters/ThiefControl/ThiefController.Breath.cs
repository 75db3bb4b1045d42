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

    private void Rest(float dt)
    {
        if (thief.coverPoint != null)
            Face(thief.coverPoint.Object.Forward);
        thief.speed = default;
        Regenerate(dt);
        if (thief.isTaunting)
            seat.tauntTime += dt;

        if (thief.isTaunting && mayGainAdrenaline)
        {
            GainAdrenaline(parameters.adrenalineGain * dt);
        }
        else if (adrenalineDrainDelayForReal <= 0 && (!TutorialManager.inTutorial || TutorialRules.IsFlagSet(TutorialRules.DoneTaunting)))
        {
            CalmDown(dt);
        }

        if (this is ThiefPlayer && thief.adrenaline >= thief.maxAdrenaline * MIN_ADRENALINE_PCT && TutorialRules.BeforeFirstThiefMatch)
            TutorialRules.Raise(TutorialEvent.ADRENALINE_FULL);
        if (!thief.inCover && thief.coverPoint != null)
            EnterCover(thief.coverPoint);
    }

    private void Run(float dt)
    {
        if (((agentIsStopped && thief.ragdoll.sleeping) || thief.isInPanic) && mayGainAdrenaline)
        {
            GainAdrenaline(
                (thief.CanSniperShootMe() ? parameters.adrenalineGainStoppedHeadVisible : parameters.adrenalineGainStopped) * dt
            );
            Regenerate(dt);
        }
        else if (thief.isInDodgeAnim && thief.maskInfo is { dodgeAdrenaline: > 0 } mask)
        {
            thief.adrenaline = MathF.Min(thief.adrenaline + thief.bag.adrenalineGainMult * mask.dodgeAdrenaline * dt, thief.maxAdrenaline);
        }
        else if (!thief.isTaunting)
        {
            LoseAdrenaline(parameters.adrenalineRunDrain * dt);
        }

        Vector3 wanted = agent.DesiredVelocity;
        Face(wanted);
        thief.speed = (Fixed16)((finalApproach || thief.isSliding ? defaultAgentSpeed : wanted.Length()) * thief.walkRunCurrent);
    }

    private void Face(Vector3 direction)
    {
        Vector3 local = Object.ToLocalDirection(direction);
        thief.angle = direction == Vector3.Zero ? default : (Fixed16)float.RadiansToDegrees(MathF.Atan2(local.X, local.Z));
    }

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
        adrenalineDrainDelay = Constants.Thief.defaultAdrenalineDrainDelay;
    }

    private void LoseAdrenaline(float amount) =>
        thief.adrenaline = MathF.Max(thief.adrenaline - amount * thief.bag.adrenalineDrainMult * GetCheatAdrenalineMult(), 0);

    /// <summary>A full charge keeps for a while; then it ebbs, slowly at first.</summary>
    private void CalmDown(float dt)
    {
        float share = thief.maxAdrenaline > 0 ? thief.adrenaline / thief.maxAdrenaline : 0;
        if (share >= FULL_ADRENALINE_PCT && (adrenalineDrainDelay -= dt) > 0)
            return;

        float scale = MathF.Max(1 - (share - MIN_ADRENALINE_PCT) / (1 - MIN_ADRENALINE_PCT), SLOWEST_REST_DRAIN);
        LoseAdrenaline(scale * parameters.adrenalineRestDrain * dt);
    }

    private void UpdateExhaustion(float dt)
    {
        bool spent = thief.adrenaline <= 0 && thief.stamina <= 0;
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
