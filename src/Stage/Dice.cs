namespace Stage;

/// <summary>
/// The shared random generator: the same seed gives the same draws on every machine. Whatever is only drawn when there is a window,
/// such as particles, keeps a generator of its own, or a round would go differently when watched.
/// </summary>
public static class Dice
{
    /// <summary>Can be saved and put back.</summary>
    public static ulong State { get; set; }

    /// <summary>0…1, both ends included.</summary>
    public static float Value => (Next() >> 8) / (float)0xFFFFFF;

    public static void Seed(int seed) => State = (uint)seed;

    /// <summary>Both ends included.</summary>
    public static float Range(float from, float to) => Maths.LerpUnclamped(from, to, Value);

    /// <summary>Without the far end; equal bounds give that bound.</summary>
    public static int Range(int from, int to)
    {
        long span = (long)to - from;
        return (int)(from + Math.Sign(span) * (long)((Next() * (ulong)Math.Abs(span)) >> 32));
    }

    public static T Pick<T>(IReadOnlyList<T> choices) => choices[Range(0, choices.Count)];

    public static Vector3 OnSphere()
    {
        float height = Range(-1f, 1f);
        (float sin, float cos) = MathF.SinCos(Value * MathF.Tau);
        float radius = MathF.Sqrt(1 - height * height);
        return new Vector3(cos * radius, height, sin * radius);
    }

    /// <summary>0 to below 1 from a generator of the caller's own. Its state must not be 0.</summary>
    public static float OwnFraction(ref uint state) => (OwnBits(ref state) >> 8) / 16777216f;

    /// <summary>32 bits from a generator of the caller's own.</summary>
    public static uint OwnBits(ref uint state)
    {
        state ^= state << 13;
        state ^= state >> 17;
        return state ^= state << 5;
    }

    private static uint Next()
    {
        ulong bits = State += 0x9E3779B97F4A7C15;
        bits = (bits ^ (bits >> 30)) * 0xBF58476D1CE4E5B9;
        bits = (bits ^ (bits >> 27)) * 0x94D049BB133111EB;
        return (uint)((bits ^ (bits >> 31)) >> 32);
    }
}
