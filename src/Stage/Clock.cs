using System.Diagnostics;
using System.Globalization;

namespace Stage;

/// <summary>The clocks of the frame. Under a host that steps a fixed time, even the date follows the frames.</summary>
public static class Clock
{
    /// <summary>A long load must not skip whole sequences.</summary>
    public const float LongestFrame = 1f / 3;

    private static long startStamp = Stopwatch.GetTimestamp();
    private static DateTime startDate = DateTime.UtcNow;
    private static TimeSpan dateShift;
    private static bool followsWallClock = true;
    private static double steppedSeconds;
    private static double levelStart;

    /// <summary>1 in the first frame, so 0 can mean "never".</summary>
    public static int Frame { get; private set; }

    /// <summary>Scaled seconds of this frame.</summary>
    public static float Delta { get; private set; }

    public static float UnscaledDelta { get; private set; }

    /// <summary>The sum of all <see cref="Delta"/>s.</summary>
    public static float Time => (float)ExactTime;

    public static double ExactTime { get; private set; }

    /// <summary>Scaled seconds since the last scene was loaded alone.</summary>
    public static float LevelTime => (float)(ExactTime - levelStart);

    /// <summary>Seconds since the start, never scaled or capped.</summary>
    public static float RealTime => (float)ExactRealTime;

    public static double ExactRealTime => followsWallClock ? Stopwatch.GetElapsedTime(startStamp).TotalSeconds : steppedSeconds;

    /// <summary>A stopwatch in <see cref="TimeSpan.TicksPerSecond"/>.</summary>
    public static long Ticks => (long)(ExactRealTime * TimeSpan.TicksPerSecond);

    /// <summary>Setting it moves the date for this world alone; it runs on from there.</summary>
    public static DateTime UtcNow
    {
        get => (followsWallClock ? DateTime.UtcNow : startDate.AddSeconds(steppedSeconds)) + dateShift;
        set => dateShift += value - UtcNow;
    }

    public static DateTime LocalNow => UtcNow.ToLocalTime();

    public static TimeSpan ZoneOffset => TimeZoneInfo.Local.GetUtcOffset(UtcNow);

    public static float Scale
    {
        get;
        set => field = Math.Clamp(value, 0.000001f, 64);
    } = 1;

    /// <summary>The most frames a second that the host may run; 0 or less for no limit.</summary>
    public static int TargetFrameRate { get; set; } = 60;

    /// <summary>About so many frames a second go by however few pictures the machine draws. 0 has one for each picture.</summary>
    public static int SteadyFrameRate { get; set; }

    /// <summary>How many there have been. What a window reports in one moment can come in two of them.</summary>
    internal static int Picture { get; private set; }

    /// <summary>Unscaled seconds of all frames since the last picture.</summary>
    public static float PictureSeconds { get; private set; }

    /// <summary>A date as it is written on a command line: in UTC, unless it names its zone.</summary>
    public static DateTime? ReadDate(string text) =>
        DateTime.TryParseExact(
            text,
            ["yyyy-MM-dd", "yyyy-MM-ddTHH:mmK", "yyyy-MM-ddTHH:mm:ssK"],
            CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
            out DateTime date
        )
        && date > DateTime.UnixEpoch
            ? date
            : null;

    internal static void Restart(bool wallClock)
    {
        startStamp = Stopwatch.GetTimestamp();
        startDate = DateTime.UtcNow;
        followsWallClock = wallClock;
        Frame = Picture = 0;
        Delta = 0;
        UnscaledDelta = 0;
        Scale = 1;
        TargetFrameRate = 60;
        SteadyFrameRate = 0;
        dateShift = TimeSpan.Zero;
        ExactTime = steppedSeconds = levelStart = 0;
    }

    /// <summary>Answers how much of a long wait the frames live through; the rest passes in real time alone.</summary>
    internal static float BeginPicture(float seconds)
    {
        Picture++;
        PictureSeconds = Math.Clamp(seconds, 0, LongestFrame);
        steppedSeconds += seconds - PictureSeconds;
        return PictureSeconds;
    }

    internal static void Advance(float seconds)
    {
        Frame++;
        steppedSeconds += seconds;
        UnscaledDelta = seconds;
        Delta = UnscaledDelta * Scale;
        ExactTime += Delta;
    }

    internal static void RestartLevelTime() => levelStart = ExactTime;
}
