/*
 * Drives one frame of a run. UpdateRun learns whether the thief has arrived, from the distance
 * left on the final approach and otherwise from Move, and then calls Rest or Run. Rest faces him
 * along the cover, handles adrenaline and tries to enter the cover; Run handles adrenaline and
 * turns the agent's wanted velocity into angle and speed.
 */
namespace Heist;

// Each frame of a run, the arrival in the cover, and the stay there.
public partial class ThiefController
{
    private void UpdateRun(float dt)
    {
        if (sniper == null)
            sniper = gameController.sniper;

        bool arrived;
        if (finalApproach)
        {
            steerOnTarget = true;
            arrived = DestDistSqr() <= Constants.GameGlobals.escapeDistance;
        }
        else
        {
            Move(dt, out arrived);
        }

        // Counted down before Rest, which reads it in the same frame.
        adrenalineDrainDelayForReal = MathF.Max(adrenalineDrainDelayForReal - dt, 0);
        if (arrived || thief.inCover)
            Rest(dt);
        else
            Run(dt);

        // A cover that is inactive or has no height does not hide him, so he panics in it.
        if (thief.inCover && thief.coverPoint != null)
            thief.SetPanic(!thief.coverPoint.Object.ActiveInWorld || thief.coverPoint.height == CoverHeight.None);
        UpdateExhaustion(dt);
    }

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
        // Tried again each resting frame, because EnterCover returns without effect while the
        // lease is pending.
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
        // On the final approach and in a slide the agent is disabled, so the default speed
        // replaces its wanted velocity.
        thief.speed = (Fixed16)((finalApproach || thief.isSliding ? defaultAgentSpeed : wanted.Length()) * thief.walkRunCurrent);
    }

    private void Face(Vector3 direction)
    {
        Vector3 local = Object.ToLocalDirection(direction);
        // Degrees from straight ahead: a local direction of (1, 0, 0) gives 90, and a zero vector
        // gives 0.
        thief.angle = direction == Vector3.Zero ? default : (Fixed16)float.RadiansToDegrees(MathF.Atan2(local.X, local.Z));
    }
}
