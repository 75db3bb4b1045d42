/*
 * Turns the measured path of the hips into a lean and a vertical spring. Follow differences the
 * hips' world place twice, for velocity and acceleration, and keeps both between calls; Lean then
 * tilts a pose by the smoothed acceleration, so it is only as fresh as the last Follow. After
 * Forget the next Follow sees a body at rest.
 */
using static Content.Characters.ModelSpace;

namespace Content.Characters;

/// <summary>What a body's real way through the world does to it: it leans into starts and curves, and squashes when the ground pushes.</summary>
internal sealed class Momentum
{
    private const float LeanPerAcceleration = 1.1f;
    private const float MostLean = 17;
    private const float SquashPace = MathF.Tau * 5;
    private const float SquashDamping = 0.45f;
    private const float LongestStep = 1 / 50f;

    private Vector3? lastHips;
    private Vector3 velocity;
    private Vector3 acceleration;
    private float squashSpeed;

    /// <summary>By what share the body is taller than at rest.</summary>
    public float Stretch { get; private set; }

    public void Forget()
    {
        lastHips = null;
        velocity = default;
        acceleration = default;
        Stretch = 0;
        squashSpeed = 0;
    }

    public void Follow(in Pose pose, in Placement place, float seconds)
    {
        if (seconds <= 0)
            return;
        Vector3 hips = place.Origin + Vector3.UnitY * pose.Places.Hips.Y;
        Vector3 now = (hips - (lastHips ?? hips)) / seconds;
        Vector3 push = (now - velocity) / seconds;
        (lastHips, velocity) = (hips, now);
        acceleration = Vector3.Lerp(acceleration, push.Flat.Limited(40), Maths.Damping(9, seconds));

        // The stiff spring is integrated stepwise, so one long frame would make it swing ever
        // wider.
        float step = MathF.Min(seconds, LongestStep);
        // An upward push squashes: a 5 m/s drop stopped within 0.02 s gives +250 and is held at
        // -0.11, while free fall at -9.8 stretches by about 0.022.
        float wanted = Math.Clamp(-push.Y * 0.0022f, -0.11f, 0.05f);
        squashSpeed += (SquashPace * SquashPace * (wanted - Stretch) - 2 * SquashDamping * SquashPace * squashSpeed) * step;
        Stretch += squashSpeed * step;
    }

    public void Lean(ref Pose pose, in Placement place)
    {
        Vector3 lean = (Unrotate(acceleration, place.Facing) * LeanPerAcceleration).Limited(MostLean);
        pose.Turns.Hips = Turned(lean.Z * 0.7f, 0, -lean.X) * pose.Turns.Hips;
        pose.Turns.Head = Turned(-lean.Z * 0.4f, 0, lean.X * 0.5f) * pose.Turns.Head;
        pose.Places.Hips.X += lean.X * Degree * pose.Places.Hips.Y * 0.5f;
    }
}
