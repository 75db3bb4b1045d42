/*
 * Pins number packing, the seeded random draw and version comparison to exact results, edge cases
 * included. The tests share no state: each compares literals with one call or a short chain of
 * calls. Where a seed is used it is a local passed by reference, so the order of the draws decides
 * the numbers.
 */
namespace Framework.Tests;

public sealed class NumberTests
{
    /// <summary>
    /// The value times 64 is rounded with ties to even: 0.0078125 gives 0.5 and so 0, 0.0234375
    /// gives 1.5 and so 2. What exceeds 16 bits wraps: 600 * 64 = 38400, less 65536, is -27136.
    /// </summary>
    [Theory]
    [InlineData(1f, 64)]
    [InlineData(-0.015625f, -1)]
    [InlineData(0.0078125f, 0)]
    [InlineData(0.0234375f, 2)]
    [InlineData(0.999f, 64)]
    [InlineData(600f, -424 * 64)]
    [InlineData(float.NaN, 0)]
    public void AFloatIsPackedInSixtyFourths(float value, int bits) =>
        Assert.Equal((bits, bits / 64f), (((Fixed16)value).bits, (float)(Fixed16)value));

    /// <summary>
    /// A product is rounded down, not towards zero, so -1 times 1 stays -1 while 1 times 1 becomes
    /// 0.
    /// </summary>
    [Theory]
    [InlineData(-1, '*', 64, -1)]
    [InlineData(1, '*', 1, 0)]
    [InlineData(-1, '*', 1, -1)]
    [InlineData(64, '/', 128, 32)]
    [InlineData(64, '/', 0, 0)]
    [InlineData(32767, '+', 1, -32768)]
    [InlineData(-96, '|', 0, 96)]
    [InlineData(-32768, '|', 0, -32768)]
    public void PackedArithmeticWraps(short left, char operation, short right, short result)
    {
        (Fixed16 a, Fixed16 b) = (Fixed16.FromBits(left), Fixed16.FromBits(right));
        Assert.Equal(
            result,
            (
                operation switch
                {
                    '*' => a * b,
                    '/' => a / b,
                    '+' => a + b,
                    _ => Fixed16.Abs(a),
                }
            ).bits
        );
    }

    /// <summary>
    /// The code is a power of ten times 4096 plus the leading digits, at most 4095. So 123456 is
    /// cut to 1234 with power 2 and reads back as 123400.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(4095, 4095, 4095)]
    [InlineData(4096, 4096 + 409, 4090)]
    [InlineData(123456, 2 * 4096 + 1234, 123400)]
    [InlineData(40950000, 4 * 4096 + 4095, 40950000)]
    public void HealthKeepsItsLeadingDigits(int amount, short encoded, int decoded) =>
        Assert.Equal((encoded, decoded), (Health16.Encode(amount), Health16.Decode(encoded)));

    [Fact]
    public void EveryPeerDrawsTheSameNumbers()
    {
        int seed = 0;
        Assert.Equal(0.76069f, PRandom.ZeroToOne(ref seed), 0.00001f);
        Assert.Equal([1119658941, 1182041226, 348411751], [seed, PRandom.Next(ref seed), PRandom.Next(ref seed)]);
        // A range with one value or none gives its lower bound without a draw, which is why the
        // seed, read last, has not moved.
        Assert.Equal((0, 5, 348411751), (PRandom.IntRange(0, 1, ref seed), PRandom.IntRange(5, 3, ref seed), seed));
    }

    [Fact]
    public void AnIntegerDrawNeverReachesItsBound()
    {
        // The next seed after this one is the largest there is.
        int seed = -1602984542;
        // Both draws must start from the same seed, and the first one changes its own.
        int same = seed;
        Assert.Equal((1f, 9), (PRandom.ZeroToOne(ref seed), PRandom.IntRange(0, 10, ref same)));
    }

    /// <summary>
    /// Parts compare as numbers, so 10 is above 2, and a part that is no number counts as 0.
    /// </summary>
    [Theory]
    [InlineData("1.0.40964", "1.0.50000", true, 0)]
    [InlineData("1.0.40964", "1.0.50000", false, -1)]
    [InlineData("1.10", "1.2.7", false, 1)]
    [InlineData("1.x", "1.0", false, 0)]
    public void VersionsCompareByNumber(string first, string second, bool majorMinorOnly, int order) =>
        Assert.Equal(order, BuildVersion.CompareVersions(first, second, majorMinorOnly));
}
