namespace Content.Characters;

/// <summary>Reads from an animator's parameters how fast a figure is to go, and where.</summary>
internal static class Steering
{
    public const string TurningTag = "turning";

    /// <summary>"AngularSpeed" is the angle that is left, over this many seconds.</summary>
    public const float AngularSeconds = 0.2f;

    private const float TurnEagerness = 11;
    private const float MostDegreesPerSecond = 800;

    private static readonly AnimName Speed = "Speed";
    private static readonly AnimName AngularSpeed = "AngularSpeed";
    private static readonly AnimName Direction = "Direction";
    private static readonly AnimName Turning = TurningTag;

    public static float SpeedOf(Animator animator) => MathF.Max(0, animator.GetFloat(Speed));

    /// <summary>Degrees to the right. "Direction" has no lag, but stands still during turns and transitions.</summary>
    public static float BearingOf(Animator animator) =>
        animator.IsInTransition() || animator.IsInStateTagged(Turning)
            ? animator.GetFloat(AngularSpeed) * AngularSeconds
            : animator.GetFloat(Direction);

    /// <summary>Degrees to turn to the right in this step; never past the bearing, however long the step.</summary>
    public static float Turn(Animator animator, float seconds) =>
        Maths.MoveTowards(0, BearingOf(animator) * Maths.Damping(TurnEagerness, seconds), MostDegreesPerSecond * seconds);
}
