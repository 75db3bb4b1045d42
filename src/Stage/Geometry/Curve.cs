namespace Stage;

/// <summary>A point of a <see cref="Curve"/> with the slopes before and after it.</summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeIn = 0, float SlopeOut = 0);

/// <summary>A value over time through keys, holding the end values outside them.</summary>
[Unchanging]
public sealed class Curve
{
    private readonly CurveKey[] keys;

    public Curve(params CurveKey[] keys) => this.keys = [.. keys.OrderBy(key => key.Time)];

    /// <summary>3p² − 2p³ from (0, 0) to (1, 1).</summary>
    public static Curve EaseInOut { get; } = new(new(0, 0), new(1, 1));

    public static Curve Constant(float value) => new(new CurveKey(0, value));

    /// <summary>Straight lines between the points.</summary>
    public static Curve Linear(params (float Time, float Value)[] points) =>
        new([.. points.Select((point, i) => new CurveKey(point.Time, point.Value, Slope(points, i - 1, i), Slope(points, i, i + 1)))]);

    /// <summary>One flowing line through the points.</summary>
    public static Curve Smooth(params (float Time, float Value)[] points) =>
        new([
            .. points.Select((point, i) => new CurveKey(point.Time, point.Value, Slope(points, i - 1, i + 1), Slope(points, i - 1, i + 1))),
        ]);

    public float Evaluate(float time)
    {
        if (keys.Length == 0)
            return 0;
        if (time <= keys[0].Time)
            return keys[0].Value;
        for (int i = 1; i < keys.Length; i++)
        {
            if (time >= keys[i].Time)
                continue;
            (CurveKey from, CurveKey to) = (keys[i - 1], keys[i]);
            float span = to.Time - from.Time;
            float p = (time - from.Time) / span;
            return Maths.LerpUnclamped(from.Value, to.Value, Maths.Ease(p))
                + span * p * (1 - p) * ((1 - p) * from.SlopeOut - p * to.SlopeIn);
        }
        return keys[^1].Value;
    }

    private static float Slope((float Time, float Value)[] points, int from, int to)
    {
        ((float Time, float Value) a, (float Time, float Value) b) = (points[Math.Max(from, 0)], points[Math.Min(to, points.Length - 1)]);
        return a.Time == b.Time ? 0 : (b.Value - a.Value) / (b.Time - a.Time);
    }
}
