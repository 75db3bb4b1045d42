namespace Vq8;

/// <summary>Health and damage in 16 bits: a mantissa of 12 bits and a decimal exponent of 4. Digits that do not fit are dropped.</summary>
public static class Health16
{
    public const int min = 0;
    public const int max = 40950000;

    private const int MANTISSA_BITS = 12;
    private const int MANTISSA_MASK = (1 << MANTISSA_BITS) - 1;

    /// <summary>A negative amount is encoded as 0.</summary>
    public static short Encode(int v)
    {
        int exponent = 0;
        for (; v > MANTISSA_MASK; exponent++)
            v /= 10;
        return (short)((exponent << MANTISSA_BITS) + Math.Max(v, min));
    }

    public static int Decode(short v)
    {
        long amount = v & MANTISSA_MASK;
        for (int exponent = (ushort)v >> MANTISSA_BITS; exponent > 0; exponent--)
            amount *= 10;
        return (int)Math.Min(amount, int.MaxValue);
    }
}
