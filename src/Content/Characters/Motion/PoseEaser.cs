using static Content.Characters.ModelSpace;

namespace Content.Characters;

/// <summary>
/// Leads from clip to clip without a cross-fade: the difference between the old and the new pose, in place and in speed,
/// dies away like a damped spring. Only one clip is sampled and nothing jumps.
/// </summary>
internal sealed class PoseEaser
{
    private const float FastestPlace = 3;
    private const float FastestTurn = 12;
    private const float HighestStep = 0.1f;

    // Places first, then turns as rotation vectors.
    private readonly Vector3[] gaps = new Vector3[Pose.PlaceCount + Pose.TurnCount];
    private readonly Vector3[] speeds = new Vector3[Pose.PlaceCount + Pose.TurnCount];
    private readonly float[] stepHeights = new float[2];
    private Pose last;
    private Pose beforeLast;
    private float lastSeconds;
    private bool hasLast;
    private float age;
    private float span;

    public void Forget() => (hasLast, span) = (false, 0);

    /// <summary>The clip has changed and now gives <paramref name="target"/>.</summary>
    public void Begin(Pose target, float blendSeconds)
    {
        age = 0;
        span = hasLast ? blendSeconds : 0;
        if (span <= 0)
            return;
        float perSecond = lastSeconds > 0 ? 1 / lastSeconds : 0;
        for (int i = 0; i < Pose.PlaceCount; i++)
        {
            gaps[i] = last.AllPlaces[i] - target.AllPlaces[i];
            speeds[i] = Limit((last.AllPlaces[i] - beforeLast.AllPlaces[i]) * perSecond, FastestPlace);
        }
        for (int i = 0; i < Pose.TurnCount; i++)
        {
            gaps[Pose.PlaceCount + i] = Between(target.AllTurns[i], last.AllTurns[i]);
            speeds[Pose.PlaceCount + i] = Limit(Between(beforeLast.AllTurns[i], last.AllTurns[i]) * perSecond, FastestTurn);
        }
        // Feet keep no speed, which would drive them into the floor; one that has far to go steps there.
        foreach (Side side in Side.Both)
        {
            int foot = 1 + side.Index;
            speeds[foot] = speeds[Pose.PlaceCount + foot] = Vector3.Zero;
            float height = MathF.Min(HighestStep, (gaps[foot] with { Y = 0 }).Length() * 0.45f);
            stepHeights[side.Index] = height < 0.012f ? 0 : height;
        }
    }

    public void Ease(ref Pose pose, float seconds)
    {
        age += seconds;
        if (age < span * 2.2f)
            AddGaps(ref pose);
        if (seconds > 0 || !hasLast)
            (beforeLast, lastSeconds) = (hasLast ? last : pose, seconds);
        (last, hasLast) = (pose, true);
    }

    private static Vector3 Between(Quaternion from, Quaternion to) => ToVector(to * Quaternion.Conjugate(from));

    private static Vector3 Limit(Vector3 vector, float most) => Vector3.Clamp(vector, new Vector3(-most), new Vector3(most));

    private void AddGaps(ref Pose pose)
    {
        float pace = 3.25f / span;
        float decay = MathF.Exp(-pace * age);
        Vector3 Left(int i) => (gaps[i] + (speeds[i] + gaps[i] * pace) * age) * decay;

        for (int i = 0; i < Pose.PlaceCount; i++)
            pose.AllPlaces[i] += Left(i);
        for (int i = 0; i < Pose.TurnCount; i++)
            pose.AllTurns[i] = ToTurn(Left(Pose.PlaceCount + i)) * pose.AllTurns[i];
        float share = (1 + pace * age) * decay;
        foreach (Side side in Side.Both)
            pose.Places.Feet[side.Index].Y += stepHeights[side.Index] * 4 * share * (1 - share);
    }
}
