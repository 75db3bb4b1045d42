using static Content.Characters.ModelSpace;

namespace Content.Characters;

/// <summary>
/// Keeps a standing foot on its spot while the game turns, brakes or shoves the figure in ways that no clip knows of.
/// A foot that is left too far behind takes a step.
/// </summary>
internal sealed class PlantedFoot(Side side)
{
    private const float TouchHeight = 0.012f;
    private const float CatchUpRate = 24;
    private const float StepSeconds = 0.14f;
    private const float MostTwist = 45;
    private const float StepHeight = 0.05f;

    // As shares of a leg's length: from where a foot steps when the other stands, and how far it can stay behind at all.
    private const float Patience = 0.2f;
    private const float Tether = 0.55f;

    private Vector3 lag;
    private Vector3 lastToe;
    private Vector3 lastHeel;
    private float twist;
    private float lastHeading;
    private bool stood;
    private float stepLeft;

    public bool IsStepping => stepLeft > 0;

    public void Forget()
    {
        lag = Vector3.Zero;
        twist = 0;
        stood = false;
        stepLeft = 0;
    }

    /// <param name="place">Where the figure stands, in a world that is mirrored like the model.</param>
    /// <param name="mayStep">False while the other foot steps, and in a gait, whose feet leave the ground by themselves.</param>
    public void Hold(ref Pose pose, Rig rig, in Placement place, bool mayStep, float seconds)
    {
        ref Vector3 ankle = ref pose.Places.Feet[side.Index];
        ref Quaternion turn = ref pose.Turns.Feet[side.Index];
        float heading = place.Heading;
        twist = stood ? twist - Maths.AngleBetween(lastHeading, heading) : twist * (1 - Maths.Damping(CatchUpRate, seconds));
        (twist, lastHeading) = (Math.Clamp(twist, -MostTwist, MostTwist), heading);
        turn = Turned(0, twist) * turn;

        Vector3 toe = ankle + Rotate(new Vector3(0, -rig.Sole, rig.Toe), turn);
        Vector3 heel = ankle + Rotate(new Vector3(0, -rig.Sole, Rig.Heel), turn);
        bool stands = !IsStepping && MathF.Min(toe.Y, heel.Y) < TouchHeight;
        bool onToe = toe.Y < heel.Y + 0.002f;
        (toe, heel) = (place.ToWorld(toe), place.ToWorld(heel));

        if (stands && stood)
            lag -= (onToe ? toe - lastToe : heel - lastHeel).Flat / place.Scale;
        else
            lag *= 1 - Maths.Damping(CatchUpRate, seconds);
        lastToe = toe;
        lastHeel = heel;
        stood = stands;

        stepLeft -= seconds;
        float behind = MathF.Max(lag.Length() / rig.LegLength, MathF.Abs(twist) / MostTwist * 1.5f * Patience);
        if (stands && behind > (mayStep ? Patience : Tether))
            stepLeft = StepSeconds - seconds;
        lag = lag.Limited(Tether * rig.LegLength);
        ankle += Unrotate(lag, place.Facing);
        if (IsStepping)
            ankle.Y += StepHeight * MathF.Sin(MathF.PI * stepLeft / StepSeconds);
    }
}
