/*
 * Chooses the thief's pace, charges stamina for it and decides when a stretch of running is over.
 * Move keeps a slide going or calls Stride, which picks a wanted speed with its brake distance and
 * then either prepares to stop or spends stamina. The Pick methods write walkRunTarget, and Move
 * eases walkRunCurrent towards it. Glide moves the body directly in the phases where the agent
 * does not.
 */
namespace Heist;

// How fast the thief goes, and what that costs.
public partial class ThiefController
{
    public const float walkBrakeDistance = 0.5f;
    public const float jogBrakeDistance = 2;
    public const float sprintBrakeDistance = 3.5f;

    private const float PACE_EASING = 4;
    private const float COVER_GLIDE_RATE = 6;
    private const float SLIDE_END_DIST_SQR = 0.25f;
    private const float DODGE_PACE = 1;

    protected bool tryToSprint;

    /// <summary>Asks the body to turn towards its way, whatever the clip does. The body takes the request back.</summary>
    public bool steerOnTarget { get; set; }

    private bool maySprint => (tryToSprint || fleeToCover || thief.adrenaline > 0) && CanSprint();

    public virtual void Move(float dt, out bool done)
    {
        done = false;
        if (!isCrossingLink && !thief.inCover && !thief.isTaunting)
        {
            if (thief.isSliding)
                KeepSliding();
            else
                done = Stride(dt);
        }

        // Runs in cover, on links and during taunts too. At 0.02 seconds a frame it closes 8% of
        // the gap.
        thief.walkRunCurrent = Maths.Lerp(thief.walkRunCurrent, thief.walkRunTarget * thief.walkRunMultiplier, PACE_EASING * dt);
    }

    public virtual void DoDodge()
    {
        if (thief.stamina <= 0)
            return;

        thief.Dodge();
        if (thief.isLocalPlayer)
            TutorialRules.Raise(TutorialEvent.DODGED);
    }

    public void Slide()
    {
        madeItToFirstCover = true;
        thief.EndDodge();
        SetAgentMode(AgentMode.Disabled);
        thief.SetSlide(true);
    }

    private void KeepSliding()
    {
        // The threshold is squared, so the slide ends within 0.5 of the destination. Until then
        // the agent stays disabled and Glide moves him, at a speed that follows the target set
        // here.
        if (DestDistSqr() >= SLIDE_END_DIST_SQR)
        {
            steerOnTarget = true;
            thief.walkRunTarget = parameters.sprintSpeed;
            return;
        }

        thief.SetSlide(false);
        thief.SetCrouch(true);
        SetAgentMode(AgentMode.None);
        EndDodgeForCover();
    }

    /// <summary>True when the run is over.</summary>
    private bool Stride(float dt)
    {
        // Picking the pace also sets walkRunTarget and the crouch, so it has to run even in a
        // frame that ends the run. The distance is squared below to match DestDistSqr: a jog at
        // body scale 1.5 brakes within 2 * 1.5 = 3, which is a left of 9.
        float brakeDistance = (thief.inDisguise ? PickDisguisedPace() : PickPace()) * (float)thief.bodyScale;
        float left = DestDistSqr();
        // A denied lease counts as a stop wherever he is, which brings him to Rest and EnterCover
        // short of the taken cover.
        bool atStop = left <= agent.StoppingDistance * agent.StoppingDistance || thief.leaseStatus == LeaseStatus.Denied;
        bool inBrake = left <= brakeDistance * brakeDistance;
        if (inBrake || atStop)
        {
            EndDodgeForCover();
            steerOnTarget |= inBrake || (thief.coverPoint != null && thief.coverPoint.leaser == this);
        }
        else
        {
            SpendStamina(dt);
        }

        return atStop && !agent.PathPending;
    }

    /// <summary>Sets the wanted speed and returns the distance it takes to brake from it, as do the next three.</summary>
    private float PickPace()
    {
        // The first match wins, so a dodge overrides the oil slick, and both override groundhog
        // and sprint. The walk is left for a thief without stamina or any right to sprint.
        if (thief.dodgeFlag && thief.isInDodgeAnim)
            return Pace(DODGE_PACE, jogBrakeDistance);
        // With a brake distance of 0 he keeps sprint speed until the stopping distance ends the
        // run.
        if (inOilSlick)
            return Upright(parameters.sprintSpeed * thief.bag.runSpeedMult, 0);
        if (thief.isGroundHoggin)
            return Upright(thief.groundhogSpeed, walkBrakeDistance);
        if (maySprint)
            return Upright(parameters.sprintSpeed * thief.bag.runSpeedMult, sprintBrakeDistance);
        if (thief.stamina > 0)
            return Pace(parameters.jogSpeed * thief.bag.runSpeedMult, jogBrakeDistance);
        return Pace(thief.isOnTipToes ? parameters.tipToeSpeed : parameters.walkSpeed, walkBrakeDistance);
    }

    private float PickDisguisedPace()
    {
        if (!thief.travelSlow && maySprint)
            return Upright(parameters.sprintSpeed * thief.bag.runSpeedMult, sprintBrakeDistance);

        thief.SetCrouch(!disguiseWalkUpright);
        // The speed is 0 while the agent is stopped, unless travelSlow is set.
        return Pace(
            thief.travelSlow ? parameters.walkSpeed
                : agentIsStopped ? 0
                : parameters.sneakSpeed,
            0
        );
    }

    private float Upright(float speed, float brakeDistance)
    {
        thief.SetCrouch(false);
        return Pace(speed, brakeDistance);
    }

    private float Pace(float speed, float brakeDistance)
    {
        thief.walkRunTarget = speed;
        return brakeDistance;
    }

    private void SpendStamina(float dt)
    {
        float before = thief.stamina;
        thief.stamina = MathF.Max(before - StaminaDrain() * GetCheatStaminaMult() * dt, 0);
        // True only in the frame in which stamina reaches 0, since before is 0 from then on; the
        // groundhog is thus ended once and not every frame.
        bool ranOut = before > 0 && thief.stamina <= 0;
        if (ranOut)
            ExitGroundhog();
        if (thief.dodgeFlag && (ranOut || agent.RemainingDistance < kMinDodgeDist))
            EndDodgeForCover();
    }

    /// <summary>
    /// The order of the tests decides: giving way costs nothing, whatever else he does. Until
    /// madeItToFirstCover is set, a run on adrenaline is free too, while a sprint without it costs
    /// from the start.
    /// </summary>
    private float StaminaDrain()
    {
        if (agent.GivesWay)
            return 0;
        if (thief.isGroundHoggin)
            return thief.hogginDrain;
        if (thief.isInDodgeAnim)
            return thief.jumpingDrain * (thief.maskInfo?.dodgeStaminaMult ?? 1);
        if (!thief.sprinting || thief.adrenaline > 0)
            return madeItToFirstCover ? thief.sprintingDrain : 0;

        steerOnTarget = true;
        return thief.sprintingDrain;
    }

    private void EndDodgeForCover()
    {
        thief.EndDodge();
        takeCover = true;
    }

    /// <summary>
    /// The last of the way is not walked: the thief is eased into its place. His agent rests, and may still have the pace of the clip in
    /// which he got up.
    /// </summary>
    private void Glide(float dt)
    {
        // The step scales with walkRunCurrent, so a thief with no pace would not move at all;
        // Approach raises it to at least walking speed for an exit.
        if (finalApproach || thief.isSliding)
            Object.Position = Vectors.Lerp(Object.Position, myDestination, dt * defaultAgentSpeed * thief.walkRunCurrent);
        else if (thief.inCover && agentMode == AgentMode.Disabled)
            Object.Position = Vectors.Lerp(Object.Position, myDestination, COVER_GLIDE_RATE * dt);
    }
}
