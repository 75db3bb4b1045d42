/*
 * Holds a number as a signed 16-bit count of 64ths, so 1.5 is stored as 96. Operators compute on
 * the counts as int, and Wrap cuts the result back to 16 bits. Comparison, equality and hash use
 * the count directly.
 */
namespace Vq8;

/// <summary>A number from -512 to just under 512 in steps of 1/64, for remote calls. Arithmetic wraps.</summary>
public struct Fixed16 : IEquatable<Fixed16>
{
    private const int FRACTION_BITS = 6;
    private const int ONE = 1 << FRACTION_BITS;

    /// <summary>
    /// These are the steps nearest to the named values: 1/64 is 0.015625 and 6/64 is 0.09375.
    /// </summary>
    public static readonly Fixed16 zeroPointZeroOne = FromBits(1);
    public static readonly Fixed16 zeroPointOne = FromBits(6);

    public short bits;

    public static Fixed16 FromBits(short v) => new() { bits = v };

    public static explicit operator Fixed16(int v) => Wrap(v * ONE);

    /// <summary>Halves round to the even step; what is not finite becomes 0.</summary>
    public static explicit operator Fixed16(float v)
    {
        if (!float.IsFinite(v))
            return default;
        // Whole part and fraction are scaled apart: -1.25 gives -2 and 0.75, so -128 + 48 = -80.
        // The remainder by 1024 keeps the int cast in range without changing the result, since
        // 1024 * 64 is a full turn of 16 bits.
        float whole = MathF.Floor(v);
        return Wrap((int)(whole % 1024) * ONE + (int)Math.Round((double)((v - whole) * ONE)));
    }

    public static explicit operator float(Fixed16 v) => v.bits / (float)ONE;

    public static Fixed16 operator +(Fixed16 a, Fixed16 b) => Wrap(a.bits + b.bits);

    public static Fixed16 operator -(Fixed16 a, Fixed16 b) => Wrap(a.bits - b.bits);

    /// <summary>
    /// The raw product counts 4096ths, and the shift returns it to 64ths, rounding down: 1.5 * 0.5
    /// is 96 * 32 = 3072, shifted to 48, or 0.75.
    /// </summary>
    public static Fixed16 operator *(Fixed16 a, Fixed16 b) => Wrap((a.bits * b.bits) >> FRACTION_BITS);

    /// <summary>Division by zero gives zero.</summary>
    public static Fixed16 operator /(Fixed16 a, Fixed16 b) => b.bits == 0 ? default : Wrap(a.bits * ONE / b.bits);

    public static bool operator <(Fixed16 a, Fixed16 b) => a.bits < b.bits;

    public static bool operator >(Fixed16 a, Fixed16 b) => a.bits > b.bits;

    public static bool operator <=(Fixed16 a, Fixed16 b) => a.bits <= b.bits;

    public static bool operator >=(Fixed16 a, Fixed16 b) => a.bits >= b.bits;

    public static bool operator ==(Fixed16 a, Fixed16 b) => a.bits == b.bits;

    public static bool operator !=(Fixed16 a, Fixed16 b) => a.bits != b.bits;

    /// <summary>
    /// -512 has no positive counterpart and wraps back to itself.
    /// </summary>
    public static Fixed16 Abs(Fixed16 v) => v.bits < 0 ? Wrap(-v.bits) : v;

    public readonly bool Equals(Fixed16 other) => bits == other.bits;

    public override readonly bool Equals(object? obj) => obj is Fixed16 other && Equals(other);

    public override readonly int GetHashCode() => bits;

    public override readonly string ToString() => ((float)this).ToString(CultureInfo.CurrentCulture);

    /// <summary>
    /// Keeps the low 16 bits: 512 is 32768 steps, which becomes -32768, or -512.
    /// </summary>
    private static Fixed16 Wrap(int raw) => FromBits((short)raw);
}
