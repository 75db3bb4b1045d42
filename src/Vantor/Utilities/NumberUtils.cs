/*
 * Counts bits and rounds to powers of two, with inputs below range raised to 0 or 1: 5 rounds to 8
 * or 4.
 */
namespace CorvaneVantorSDK;

public static class NumberUtils
{
    public static int GetPopCount(int n) => int.PopCount(Math.Max(0, n));

    public static int CeilToPowerOfTwo(int n)
    {
        // The next power, 2^31, does not fit an int.
        ArgumentOutOfRangeException.ThrowIfGreaterThan(n, 1 << 30);
        return (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(1, n));
    }

    public static int FloorToPowerOfTwo(int n) => 1 << int.Log2(Math.Max(1, n));
}
