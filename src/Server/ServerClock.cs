namespace Server;

/// <summary>The server's time. It follows the machine's clock forwards only, and goes on at its usual pace while that clock lags behind.</summary>
internal sealed class ServerClock(Func<DateTime> machine)
{
    // The clock is read several times a second. A longer step is the machine's clock being put right, which must not count twice.
    private const long LongestStep = 1000;

    private long lastReading;
    private long now;

    /// <summary>Milliseconds since 1970 UTC.</summary>
    public long Now
    {
        get
        {
            long reading = Math.Max(1, Vq8.TimeHelper.ToMillisecondsSinceEpoch(machine()));
            now = Math.Max(reading, now + Math.Clamp(reading - lastReading, 0, LongestStep));
            lastReading = reading;
            return now;
        }
    }
}
