namespace Stage;

/// <summary>How many messages somebody may still send: so many a second on average, and a burst at once.</summary>
public sealed class Allowance(double perSecond, int burst)
{
    private double left = burst;
    private long time;

    /// <summary>Counts one, or <paramref name="count"/>, unless that would leave less than <paramref name="reserve"/>.</summary>
    public bool Take(long now, int reserve = 0, int count = 1)
    {
        left = Math.Min(burst, left + (now - time) / 1000.0 * perSecond);
        time = now;
        if (left < count + reserve)
            return false;
        left -= count;
        return true;
    }
}
