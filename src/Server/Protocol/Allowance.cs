namespace Server;

/// <summary>How many frames a client may still send: so many a second on average, and a burst at once.</summary>
internal sealed class Allowance(int perSecond, int burst)
{
    private double left = burst;
    private long time;

    /// <summary>Counts one frame, unless that would leave less than <paramref name="reserve"/>.</summary>
    public bool Take(long now, int reserve = 0)
    {
        left = Math.Min(burst, left + (now - time) / 1000.0 * perSecond);
        time = now;
        if (left < 1 + reserve)
            return false;
        left--;
        return true;
    }
}
