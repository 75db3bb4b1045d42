/*
 * Keeps a bounded queue of timed positions and answers where the pawn was at a given time by
 * blending the samples on either side. A pawn's late step stores one sample a frame while it
 * follows a remote owner, and clears them when it becomes local. Samples must arrive in order of
 * time, as the search relies on it.
 */
namespace Qwx;

/// <summary>Where a pawn was shown in the last seconds, so that a shot is judged against what the shooter saw.</summary>
public sealed class PositionHistory
{
    /// <summary>
    /// At 60 stored frames a second this covers five seconds.
    /// </summary>
    public const int MAX_ITEMS_TO_STORE = 300;

    /// <summary>Oldest first.</summary>
    private readonly Queue<TimedPosition> storedPositionTimes = new();

    public void Store(Vector3 position, float time)
    {
        if (storedPositionTimes.Count == MAX_ITEMS_TO_STORE)
            storedPositionTimes.Dequeue();
        storedPositionTimes.Enqueue(new TimedPosition(position, time));
    }

    public void Clear() => storedPositionTimes.Clear();

    public Vector3 Interpolate(float time)
    {
        // The scan leaves the last sample earlier than the time in before and the first later one
        // in after.
        TimedPosition? before = null;
        TimedPosition? after = null;
        TimedPosition newest = default;
        foreach (TimedPosition sample in storedPositionTimes)
        {
            if (sample.time < time)
                before = sample;
            else if (sample.time > time)
                after ??= sample;
            newest = sample;
        }

        // A time before the first sample gives the oldest position, and an empty history gives
        // zero.
        if (before is not { } from)
            return storedPositionTimes.TryPeek(out TimedPosition oldest) ? oldest.position : Vector3.Zero;
        // With samples at 1.0 and 1.2, a time of 1.05 gives a quarter of the way between them.
        // Past the last sample the newest position is held, not extrapolated.
        return after is { } to ? Vectors.Lerp(from.position, to.position, Maths.InverseLerp(from.time, to.time, time)) : newest.position;
    }

    public readonly record struct TimedPosition(Vector3 position, float time);
}
