namespace Vq8;

/// <summary>
/// The server's clock: the time of its last reply, carried on by the time since start-up, so that the device's own clock cannot move
/// game time. Times are milliseconds since 1970 UTC. It reads 0 until the first reply and stands still within a frame.
/// </summary>
public static class TimeHelper
{
    private const long NO_FRAME = -1;

    private static long serverTime;
    private static long debugOffset;
    private static long serverTimeUpdateTime;
    private static long _xtime;
    private static long _xtimeFrameCount = NO_FRAME;

    static TimeHelper() =>
        World.ShuttingDown += () =>
        {
            serverTime = debugOffset = serverTimeUpdateTime = 0;
            ForceUpdate();
        };

    public static long now => serverTime == 0 ? 0 : serverTime + timeSinceStartup - serverTimeUpdateTime;

    public static DateTime nowDT => MillisecondsSinceEpochToUTCTime(now);

    public static DateTime nowLocalDT => MillisecondsSinceEpochToLocalTime(now);

    /// <summary>The test offset that the server reported; it is not applied.</summary>
    public static long debugOffsetMs => debugOffset;

    /// <summary>The device's own clock.</summary>
    public static long clientTime => ToMillisecondsSinceEpoch(Clock.UtcNow);

    public static long timeSinceStartup
    {
        get
        {
            if (_xtimeFrameCount != Clock.Frame)
            {
                _xtimeFrameCount = Clock.Frame;
                _xtime = (long)(Clock.ExactRealTime * 1000.0 + 0.5);
            }
            return _xtime;
        }
    }

    public static void SetServerTime(long ts, long debugOffsetMs)
    {
        serverTime = ts;
        debugOffset = debugOffsetMs;
        serverTimeUpdateTime = timeSinceStartup;
    }

    /// <summary>Makes the next reading fresh, within the same frame.</summary>
    public static void ForceUpdate() => _xtimeFrameCount = NO_FRAME;

    public static DateTime MillisecondsSinceEpochToUTCTime(double ms) =>
        DateTime.UnixEpoch.AddMilliseconds(Math.Round(ms, MidpointRounding.AwayFromZero));

    public static DateTime MillisecondsSinceEpochToLocalTime(double ms) => MillisecondsSinceEpochToUTCTime(ms).ToLocalTime();

    /// <summary>Takes the calendar value as it stands, whether it is marked UTC or local.</summary>
    public static long ToMillisecondsSinceEpoch(DateTime dt) => (dt - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond;

    public static long millisecondsSince(long t) => now - t;

    public static float secondsSince(long t) => millisecondsSince(t) / 1000f;

    public static float minutesSince(long t) => millisecondsSince(t) / 60000f;

    public static float hoursSince(long t) => minutesSince(t) / 60f;

    public static float daysSince(long t) => minutesSince(t) / 1440f;
}
