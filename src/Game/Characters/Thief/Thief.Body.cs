/*
 * Moves the thief by its clips and its path together, and answers physical contact. OnRootMotion
 * turns the animator's movement into speed for the nav agent and takes the position back from it,
 * while OnInverseKinematics eases the gaze and feels for the floor under one foot per frame.
 * Dodges start and end through one remote call, so dodgeFlag changes on every peer. Vehicle hits
 * go into OnTakeDamage, and the two ragdoll methods watch a fallen body come to rest and blend it
 * back into animation.
 */
namespace Heist;

// The animated and the physical body: root motion, head and feet, dodges, collisions, the ragdoll on the ground.
public partial class Thief
{
    private const float TURN_DEGREES_PER_SECOND = 467.99997f;
    /// <summary>
    /// Share of the remaining gap closed per call: from 0 towards 1 the weight goes 0.333, 0.555
    /// and so on.
    /// </summary>
    private const float LOOK_EASING = 0.333f;
    private const int END_OF_DODGE = 255;
    private const float VEHICLE_PUSH = 20;
    private const float GROUND_CHECK_PERIOD = 0.5f;
    private const float GROUND_CHECK_REACH = 100;
    private const float REST_DISTANCE_SQR = 0.1f;
    private const int CHECKS_UNTIL_STILL = 3;
    private const int MOST_GROUND_CHECKS = 5;
    private const float MIN_FOOTSTEP_SPEED = 0.5f;
    private const float FOOTSTEP_FX_LIFE = 1;

    // Below the sole. These legs are short and barely lift a foot.
    private const float PLANTED_FOOT_REACH = 0.055f;
    private const float LIFTED_FOOT_REACH = 0.02f;

    // Bits of feetOnFloor. Two places above a foot's bit stands the mark that the foot has never landed.
    private const int RIGHT_FOOT_DOWN = 1;
    private const int LEFT_FOOT_DOWN = 2;
    private const int ALL_FOOT_BITS = 15;

    private static readonly AnimName dodgeState = "roll_01";
    private static readonly AnimName vanDiveTag = "enter_van";

    public bool isDodging => dodgeFlag;
    public bool isInDodgeAnim => animator.CurrentState(kBaseLayer).IsNamed(dodgeState);
    public bool isInVanDiveAnim => animator.CurrentState(kBaseLayer).HasTag(vanDiveTag);

    /// <summary>
    /// Three resting checks are enough, and a body with no floor beneath it counts as still at
    /// once, since no later check could find it at rest.
    /// </summary>
    private bool liesStill => groundRestCount >= CHECKS_UNTIL_STILL || underGround;
    private Vector3 injuredFxPosition => headBone.ToWorldPoint(new Vector3(-0.3f, 0.3f, 0));

    /// <summary>
    /// The drawn index travels as a byte and must stay below 128, because rpcJump takes anything
    /// higher as the end of a dodge.
    /// </summary>
    public void Dodge()
    {
        int index = dodgeRandom.Draw();
        if (inGame)
            roomView.Call(nameof(rpcJump), RoomTargets.All, (byte)index);
    }

    public void EndDodge()
    {
        if (inGame && dodgeFlag)
            roomView.Call(nameof(rpcJump), RoomTargets.All, (byte)END_OF_DODGE);
    }

    [RemoteCall(RemoteSender.Owner)]
    public void rpcJump(byte index)
    {
        // Read as a signed byte, END_OF_DODGE (255) becomes -1 and clears the flag, while 3 stays
        // 3 and picks that roll.
        dodgeFlag = (sbyte)index >= 0;
        animator.SetInt(ThiefParam.kDistChoiceID, dodgeFlag ? index : -1);
        if (!dodgeFlag)
            return;

        animator.SetTrigger(ThiefParam.kRollID);
        // Each new roll restarts the wait between dodges. An end message returns earlier and
        // leaves the timer alone.
        dodgeTimeout = false;
        dodgeTimer = kMaxTimeBetweenDodges;
    }

    public void SetLookAt(Vector3 position, float weight, bool hard)
    {
        _lookPosition = position;
        _lookWeightTarget = weight;
        if (hard)
            _lookWeightCurrent = weight;
    }

    /// <summary>
    /// Position first, then rotation. The clip turns the body when a dodge has timed out with no
    /// steering asked for, or when agentMode is set; otherwise the body turns towards the agent's
    /// next corner. A zero delta is refused because MoveWith divides by it.
    /// </summary>
    public void OnRootMotion()
    {
        if (!inGame || thiefController == null || Clock.Delta <= 0)
            return;

        NavAgent agent = thiefController.agent;
        if (!isSliding && agent.Enabled)
            MoveWith(agent, thiefController.defaultAgentSpeed);

        if ((dodgeTimeout && !steerOnTarget) || agentMode != AgentMode.None)
        {
            if (!isOnTipToes)
                Object.Rotation = animator.RootRotation;
            return;
        }

        Vector3 heading = (agent.SteeringTarget - Object.Position).Flat.Normalized;
        // Standing on the steering target gives a zero heading, which has no direction to look in.
        // Otherwise the turn is capped per frame: about 9.4 degrees at a delta of 0.02.
        if (heading != Vector3.Zero)
            Object.Rotation = Rotations.RotateTowards(Object.Rotation, Rotations.Look(heading), TURN_DEGREES_PER_SECOND * Clock.Delta);
        steerOnTarget = false;
    }

    public void OnInverseKinematics(int layer)
    {
        _lookWeightCurrent += (_lookWeightTarget - _lookWeightCurrent) * LOOK_EASING;
        animator.LookWeight = _lookWeightCurrent;
        animator.LookTarget = _lookPosition;
        // Odd frames test the left foot and even frames the right, so each foot gets one raycast
        // every second frame.
        if (inGame && gameController != null && animator.GetFloat(ThiefParam.kSpeedID) > MIN_FOOTSTEP_SPEED)
            FeelForFloor((Clock.Frame & 1) == 1 ? Foot.Left : Foot.Right);
    }

    public override void OnCollisionEffect(Contact c)
    {
        // A live thief reacts only to vehicle layers, and not while its ragdoll is awake, so a
        // body already thrown isn't hit again by each contact. The other branch gives a frozen
        // corpse its knock, played at the mean of the contact points; the Max keeps an empty list
        // from dividing by zero.
        if (thiefController != null && inGame)
        {
            if (!ragdoll.awake && gameController.vehicleLayers.Has(c.Other.Object.Layer))
                RunOver(c);
        }
        else if (ragdoll.permaFreeze && c.RelativeVelocity.LengthSquared() >= 0.1f)
        {
            PlayAt(
                assets.frozenCollisionFoley,
                c.Points.Aggregate(Vector3.Zero, (sum, touch) => sum + touch.Point) / Math.Max(c.Points.Count, 1)
            );
        }
    }

    private void MoveWith(NavAgent agent, float usualSpeed)
    {
        Vector3 velocity = animator.DeltaPosition / Clock.Delta;
        if ((dodgeFlag && isInDodgeAnim) || isOnTipToes || isInjured)
        {
            // These clips set the pace, the path sets the way.
            agent.Speed = isInVanDiveAnim ? usualSpeed : velocity.Length();
        }
        else
        {
            agent.Velocity = velocity;
            agent.Speed = usualSpeed;
        }

        // The agent has the last word on position, which keeps the clip's movement on the
        // navigation mesh.
        Object.Position = agent.NextPosition;
    }

    private void RunOver(Contact c)
    {
        // Without a Spline the comparison with null is false, so the vehicle counts as fast and
        // does full damage. A crawling one does none but still sends the push.
        bool crawling = c.Other.Object.GetInParents<Spline>().Live()?.speed < 1;
        Vector3 normal = c.Points.Aggregate(Vector3.Zero, (sum, touch) => sum + touch.Normal).Normalized;
        // Lift lies between 30 and 40: a level hit has normal.Y 0, raised to 0.5, which gives 0.5
        // * 20 + 20 = 30.
        float lift = MathF.Max(MathF.Abs(normal.Y), 0.5f) * VEHICLE_PUSH + VEHICLE_PUSH;
        var push = new Vector4(normal.X * VEHICLE_PUSH, lift, normal.Z * VEHICLE_PUSH, 0);
        OnTakeDamage(DamageType.Collision, crawling ? 0 : GameController.parameters.vehicularCollisionDamage, push);
    }

    /// <summary>
    /// Tells a landing from a foot that is already down, so that a step sounds once. The ray
    /// reaches further for a planted foot than for a lifted one; the gap between the two keeps a
    /// foot near the limit from flickering and stepping again and again.
    /// </summary>
    private void FeelForFloor(Foot foot)
    {
        int down = foot == Foot.Left ? LEFT_FOOT_DOWN : RIGHT_FOOT_DOWN;
        // Right foot: bit 1, mark 4. Left foot: bit 2, mark 8.
        int neverLanded = down << 2;
        bool wasDown = (feetOnFloor & down) != 0;
        Vector3 towardsSole = Vector3.Transform(-Vector3.UnitY * MathF.Sign(animator.SoleHeight), animator.FootRotation(foot));
        float reach = animator.SoleHeight + (wasDown ? PLANTED_FOOT_REACH : LIFTED_FOOT_REACH);
        if (!Physics.Raycast(animator.FootPosition(foot), towardsSole, out RayHit hit, reach, gameController.floorLayers))
        {
            feetOnFloor &= ~down;
            return;
        }

        if (wasDown)
            return;

        // The first landing only removes the mark and makes no sound. With feetOnFloor at 15 and
        // the left foot lifted it becomes 13; when that foot lands it becomes 7, silently, and
        // later landings are heard.
        bool silent = (feetOnFloor & neverLanded) != 0;
        feetOnFloor = (feetOnFloor | down) & ~neverLanded;
        if (!silent)
            Footstep(hit);
    }

    private void Footstep(in RayHit hit)
    {
        // A floor without a material, or with one that physicMap lacks, gives no step at all. The
        // sound plays even when the thief isn't visible; only the effect depends on that.
        if (hit.Collider.Material == null || !gameController.physicMap.TryGetValue(hit.Collider.Material, out byte index))
            return;

        PhysicProperties surface = assets.physicProperties[index];
        if (surface.footstepTemplate != null && isVisible)
            gameController.InstantiatePooled(surface.footstepTemplate, hit.Point, Quaternion.Identity, FOOTSTEP_FX_LIFE);
        PlayAt(surface.footstepFoley, hit.Point);
    }

    /// <summary>Carries the animated body to where the ragdoll lay, so that it gets up there.</summary>
    private void FollowRagdollBlend()
    {
        Vector3 place = Object.Position + ragdoll.hipsSleepOffset;
        // The ray starts one unit above the place, so it finds a floor down to four units below.
        // With the floor 2 lower and blendTime at 0.25, the body sinks by 0.5.
        if (Physics.Raycast(place + Vector3.UnitY, -Vector3.UnitY, out RayHit floor, 5, gameController.floorLayers))
            place.Y += (floor.Point.Y - place.Y) * Maths.Clamp01(ragdoll.blendTime);

        Object.Position = place;
        Object.Rotation = Rotations.FromTo(ragdoll.animateDirection, ragdoll.sleepDirection) * Object.Rotation;
        ragdoll.UpdateBlend();
    }

    private void CheckRagdollRest()
    {
        // The timer runs only while checks are still wanted, because the conditions before it cut
        // the subtraction off.
        if (underGround || groundRestCount >= MOST_GROUND_CHECKS || (groundCheckTimer -= Clock.Delta) > 0)
            return;

        groundCheckTimer = GROUND_CHECK_PERIOD;
        Vector3 above = hipBone.Position + Vector3.UnitY;

        // However far below the floor is: a body that has come to rest on a ledge high above the street must get up too.
        if (!Physics.Raycast(above, -Vector3.UnitY, out _, GROUND_CHECK_REACH, gameController.floorLayers))
            underGround = true;
        else if (Vector3.DistanceSquared(above, groundCheckPos) < REST_DISTANCE_SQR)
            groundRestCount++;
        else
            groundCheckPos = above;
    }
}
