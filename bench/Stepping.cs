/*
 * Steps the world for benches, either until a condition holds or for a counted number of frames
 * whose cost is averaged.
 */
using System.Diagnostics;

namespace Bench;

internal static class Stepping
{
    private const float Patience = 120;

    public static void Until(Func<bool> condition)
    {
        // The condition is tested before each step, so one that already holds costs no frame. Time
        // is read between steps, so a step that does not return is not interrupted.
        for (double end = Clock.ExactTime + Patience; !condition(); World.Step())
        {
            if (Clock.ExactTime > end)
                throw new TimeoutException("The bench has waited in vain.");
        }
    }

    /// <summary>What one frame takes in the quickest pass, and what it allocates in the last, when everything is warm.</summary>
    public static (double Milliseconds, long Bytes) CostOfAFrame(int frames, int passes)
    {
        (double best, long bytes) = (double.MaxValue, 0);
        for (int pass = 0; pass < passes; pass++)
        {
            (long start, long before) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
            for (int frame = 0; frame < frames; frame++)
                World.Step();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // The division of bytes is in whole numbers: 299 bytes over 300 frames come out as 0.
        return (best / frames, bytes / frames);
    }
}
