namespace Vq8;

/// <summary>What is left of a wait that was stored. Client and server go by it, so that both see the same end.</summary>
public static class Countdown
{
    /// <summary>Zero or less once it is over. So is one that began further ahead than it is long: the clock was wrong then.</summary>
    /// <param name="untilEnd">From now, by the stored time.</param>
    /// <param name="whole">In the same unit, such as milliseconds.</param>
    public static double Left(double untilEnd, double whole) => untilEnd - whole > whole ? 0 : untilEnd;

    /// <inheritdoc cref="Left(double, double)"/>
    public static TimeSpan Left(TimeSpan untilEnd, TimeSpan whole) => untilEnd - whole > whole ? TimeSpan.Zero : untilEnd;
}
