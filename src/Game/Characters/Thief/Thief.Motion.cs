/*
 * Moves and turns the thief from its animation, eases the look of its head, and answers
 * collisions. OnRootMotion passes the clip's movement to the navigation agent through MoveWith,
 * takes the position back from the agent, and then turns the body by the clip or towards the path.
 * SetLookAt only stores a target, which OnInverseKinematics approaches a step at a time.
 * OnCollisionEffect treats a thief in play and a frozen body differently.
 */
namespace Heist;

// The animated body: root motion, the look of the head, and what the body bumps into.
public partial class Thief
{
    /// <summary>
    /// At 60 frames a second this is about 7.8 degrees a frame, so a half turn takes about 0.38
    /// seconds.
    /// </summary>
    private const float TURN_DEGREES_PER_SECOND = 467.99997f;
    private const float LOOK_EASING = 0.333f;
    private const float VEHICLE_PUSH = 20;

    private Vector3 _lookPosition;
    private float _lookWeightTarget;
    private float _lookWeightCurrent;

    public void SetLookAt(Vector3 position, float weight, bool hard)
    {
        _lookPosition = position;
        _lookWeightTarget = weight;
        if (hard)
            _lookWeightCurrent = weight;
    }

    public void OnRootMotion()
    {
        // The check on the delta also protects MoveWith, which divides by it.
        if (!inGame || thiefController == null || Clock.Delta <= 0)
            return;

        NavAgent agent = thiefController.agent;
        if (!isSliding && agent.Enabled)
            MoveWith(agent, thiefController.defaultAgentSpeed);

        if ((dodgeTimeout && !thiefController.steerOnTarget) || thiefController.agentMode != AgentMode.None)
        {
            if (!isOnTipToes)
                Object.Rotation = animator.RootRotation;
            return;
        }

        Vector3 heading = (agent.SteeringTarget - Object.Position).Flat.Normalized;
        if (heading != Vector3.Zero)
            Object.Rotation = Rotations.RotateTowards(Object.Rotation, Rotations.Look(heading), TURN_DEGREES_PER_SECOND * Clock.Delta);
        // The request holds for one pass only and has to be made again for the next.
        thiefController.steerOnTarget = false;
    }

    public void OnInverseKinematics(int layer)
    {
        // The easing goes by call, not by time: from 0 towards 1 the weight is 0.333, then 0.555,
        // then 0.703.
        _lookWeightCurrent += (_lookWeightTarget - _lookWeightCurrent) * LOOK_EASING;
        animator.LookWeight = _lookWeightCurrent;
        animator.LookTarget = _lookPosition;
        // Odd frames feel for the left foot and even ones for the right, so each is done every
        // second frame.
        if (inGame && gameController != null && animator.GetFloat(ThiefParam.kSpeedID) > MIN_FOOTSTEP_SPEED)
            FeelForFloor((Clock.Frame & 1) == 1 ? Foot.Left : Foot.Right);
    }

    public override void OnCollisionEffect(Contact c)
    {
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

        Object.Position = agent.NextPosition;
    }

    private void RunOver(Contact c)
    {
        // Without a spline the comparison with null is false, so the vehicle counts as fast and
        // does full damage.
        bool crawling = c.Other.Object.GetInParents<Spline>()?.speed < 1;
        Vector3 normal = c.Points.Aggregate(Vector3.Zero, (sum, touch) => sum + touch.Normal).Normalized;
        // The lift is upward whichever way the normal points: a level hit gives 0.5 * 20 + 20 =
        // 30, a vertical one 40.
        float lift = MathF.Max(MathF.Abs(normal.Y), 0.5f) * VEHICLE_PUSH + VEHICLE_PUSH;
        var push = new Vector4(normal.X * VEHICLE_PUSH, lift, normal.Z * VEHICLE_PUSH, 0);
        OnTakeDamage(DamageType.Collision, crawling ? 0 : GameController.parameters.vehicularCollisionDamage, push);
    }
}
