using static Content.Characters.ModelSpace;

namespace Content.Characters;

/// <summary>
/// Fits a pose to where the figure really is. The game moves it over a navigation mesh that knows no single steps,
/// and now and then by a jerk: at the end of a link, or out of cover for a taunt.
/// </summary>
internal sealed class Footing
{
    private const float FastestSmoothSpeed = 10;
    private const float CatchUpRate = 22;
    private const float HighestStep = 0.32f;
    private const float HipsRate = 16;
    private const float FootRate = 45;

    private static readonly LayerMask Floors = LayerMask.Of(Layers.Floor);

    private readonly float[] floors = new float[2];
    private Vector3 lag;
    private float hipsRise;

    public void Forget()
    {
        (lag, hipsRise) = (Vector3.Zero, 0);
        Array.Clear(floors);
    }

    /// <summary>Where the figure is to be shown: behind its object by whatever part of its way was too sudden.</summary>
    public Placement Soften(in Placement place, Vector3 moved, float seconds)
    {
        lag *= 1 - Maths.Damping(CatchUpRate, seconds);
        if (moved.Length() > FastestSmoothSpeed * seconds)
            lag -= moved - moved.Limited(FastestSmoothSpeed / 2 * seconds);
        return place with { Origin = place.Origin + lag };
    }

    /// <summary>Puts each foot on the floor below it, and the hips where the lower one can reach.</summary>
    public void Stand(ref Pose pose, in Placement place, bool isOnGround, float seconds)
    {
        for (int i = 0; i < floors.Length; i++)
        {
            ref Vector3 ankle = ref pose.Places.Feet[i];
            float floor = isOnGround ? FloorBelow(place, ankle) : 0;
            floors[i] = float.Lerp(floors[i], floor, Maths.Damping(FootRate, seconds));
            ankle.Y += floors[i];
        }
        hipsRise = float.Lerp(
            hipsRise,
            float.Lerp(MathF.Min(floors[0], floors[1]), MathF.Max(floors[0], floors[1]), 0.2f),
            Maths.Damping(HipsRate, seconds)
        );
        pose.Places.Hips.Y += hipsRise;
    }

    public void AddLag(ref Pose pose, in Placement place)
    {
        Vector3 shift = Unrotate(lag, place.Facing) / place.Scale;
        pose.Places.Hips += shift;
        pose.Places.Feet[0] += shift;
        pose.Places.Feet[1] += shift;
    }

    private static float FloorBelow(in Placement place, Vector3 ankle) =>
        Physics.Raycast(
            Mirror(place.ToWorld(ankle with { Y = HighestStep })),
            Vector3.Down,
            out RayHit hit,
            2 * HighestStep * place.Scale,
            Floors
        )
            ? HighestStep - hit.Distance / place.Scale
            : 0;
}
