namespace Stage;

/// <summary>Everyday arithmetic on floats. Angles are degrees.</summary>
public static class Maths
{
    public const float DegreesToRadians = MathF.PI / 180;
    public const float RadiansToDegrees = 180 / MathF.PI;

    public static float Clamp01(float value) => Clamp(value, 0, 1);

    /// <summary>Unlike <see cref="Math.Clamp(float, float, float)"/> it bears limits in the wrong order, as tables may hold them.</summary>
    public static float Clamp(float value, float low, float high) =>
        value < low ? low
        : value > high ? high
        : value;

    /// <summary>The fraction is clamped to 0…1.</summary>
    public static float Lerp(float from, float to, float fraction) => LerpUnclamped(from, to, Clamp01(fraction));

    public static float LerpUnclamped(float from, float to, float fraction) => from + (to - from) * fraction;

    /// <summary>Where the value lies between the two, 0…1; 0 when they are equal.</summary>
    public static float InverseLerp(float from, float to, float value) => from == to ? 0 : Clamp01((value - from) / (to - from));

    /// <summary>0 below the first edge, 1 above the second, an S between.</summary>
    public static float SmoothStep(float low, float high, float value) => Ease(InverseLerp(low, high, value));

    /// <summary>3p² − 2p³ of the fraction clamped to 0…1.</summary>
    public static float Ease(float fraction)
    {
        float p = Clamp01(fraction);
        return p * p * (3 - 2 * p);
    }

    public static float MoveTowards(float from, float to, float most) => MathF.Abs(to - from) <= most ? to : from + Sign(to - from) * most;

    /// <summary>1 for 0.</summary>
    public static float Sign(float value) => value < 0 ? -1 : 1;

    /// <summary>Wraps into 0…length, negative values too.</summary>
    public static float Wrap(float value, float length) => Clamp(value - MathF.Floor(value / length) * length, 0, length);

    /// <summary>Runs from 0 to the length and back.</summary>
    public static float Bounce(float value, float length) => length - MathF.Abs(Wrap(value, 2 * length) - length);

    /// <summary>The short way from one angle to another, −180…180.</summary>
    public static float AngleBetween(float from, float to) => Wrap(to - from, 360) is var turn && turn > 180 ? turn - 360 : turn;

    public static bool Approximately(float a, float b) =>
        MathF.Abs(a - b) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), 8 * float.Epsilon);

    /// <summary>Halves go to the even neighbour.</summary>
    public static int RoundToInt(float value) => (int)MathF.Round(value);

    public static int FloorToInt(float value) => (int)MathF.Floor(value);

    public static int CeilingToInt(float value) => (int)MathF.Ceiling(value);

    /// <summary>The fraction to blend by so that a follower closes its gap at the same rate whatever the frame time.</summary>
    public static float Damping(float rate, float seconds) => 1 - MathF.Exp(-rate * seconds);

    /// <summary>A number in 0…1 that looks random and depends only on the arguments.</summary>
    public static float Hash(int x, int y = 0, int z = 0)
    {
        uint bits = unchecked((uint)(x * 374761393 + y * 668265263 + z * 1274126177));
        bits = (bits ^ (bits >> 13)) * 1274126177;
        return ((bits ^ (bits >> 16)) & 0xFFFFFF) / 16777216f;
    }
}
