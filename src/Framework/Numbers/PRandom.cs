namespace Vq8;

/// <summary>Random numbers that every peer of a round draws alike. The caller owns the seed; each draw steps it once.</summary>
public static class PRandom
{
    public const float denominator = 1f / 2147483648f;

    public static int Next(ref int seed, int salt = 0) => seed = unchecked(((seed + 0x8BAD) ^ salt) * 0x7A51);

    /// <summary>Both ends can be drawn.</summary>
    public static float PlusMinusOne(ref int seed, int salt = 0) => Next(ref seed, salt) * denominator;

    /// <summary>Both ends can be drawn.</summary>
    public static float ZeroToOne(ref int seed, int salt = 0) => (PlusMinusOne(ref seed, salt) + 1f) * 0.5f;

    public static float FloatRange(float min, float max, ref int seed, int salt = 0) => (max - min) * ZeroToOne(ref seed, salt) + min;

    /// <summary>From min to max - 1. A range of at most one value does not step the seed.</summary>
    public static int IntRange(int min, int max, ref int seed, int salt = 0)
    {
        if (max - 1L <= min)
            return min;
        return Math.Clamp(min + (int)MathF.Floor(ZeroToOne(ref seed, salt) * (max - min)), min, max - 1);
    }
}
