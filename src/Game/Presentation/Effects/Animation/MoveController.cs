/*
 * Translates a wanted speed and direction into three animator parameters. Move is meant for each
 * frame, because the damping time of each parameter is chosen from the state running at that
 * moment and is applied over Clock.Delta.
 */
namespace Heist;

/// <summary>Feeds speed and turn to a body's locomotion states, each as smoothly as the running state needs.</summary>
public static class MoveController
{
    private const float SPEED_DAMP_TIME = 0.1f;
    private const float TURN_DAMP_TIME = 0.25f;
    private const float HOLD_TIME = 1000000;
    private const float TURN_RESPONSE_TIME = 0.2f;

    public static readonly AnimName kSpeedID = "Speed";
    public static readonly AnimName kAngularSpeedID = "AngularSpeed";
    public static readonly AnimName kDirectionID = "Direction";

    private static readonly AnimName Idle = "Locomotion.Idle";
    private static readonly AnimName WalkRun = "Locomotion.WalkRun";
    private static readonly AnimName TurnOnSpot = "Locomotion.TurnOnSpot";
    private static readonly AnimName PlantNTurnLeft = "Locomotion.PlantNTurnLeft";
    private static readonly AnimName PlantNTurnRight = "Locomotion.PlantNTurnRight";

    public static void Move(Component movable, Animator animator, float speed, float direction)
    {
        StateInfo state = animator.CurrentState();
        bool inTransition = animator.IsInTransition();
        bool turning = state.IsNamed(TurnOnSpot) || state.IsNamed(PlantNTurnLeft) || state.IsNamed(PlantNTurnRight);
        // Slow movement weakens the turn, but speed above 1 does not strengthen it: speed 0.5 and
        // direction 90 give 45, and an angular speed of 45 / 0.2 = 225.
        float turn = Maths.Clamp01(speed) * direction;

        // Undamped in Idle, so that setting off is not delayed.
        animator.SetFloat(kSpeedID, speed, state.IsNamed(Idle) ? 0 : SPEED_DAMP_TIME, Clock.Delta);
        animator.SetFloat(
            kAngularSpeedID,
            turn / TURN_RESPONSE_TIME,
            inTransition || state.IsNamed(WalkRun) ? TURN_DAMP_TIME : 0,
            Clock.Delta
        );
        // The huge damping time practically freezes the direction, so a turn that has begun keeps
        // the value it was chosen by.
        animator.SetFloat(kDirectionID, turn, inTransition || turning ? HOLD_TIME : 0, Clock.Delta);
    }
}
