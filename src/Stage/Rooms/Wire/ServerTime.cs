using System.Diagnostics;

namespace Stage;

/// <summary>What echoes tell of the server's clock and of the way to it. All times are milliseconds that may wrap.</summary>
internal sealed class ServerTime
{
    private const int Remembered = 20;

    private readonly Queue<(int RoundTrip, int Offset)> samples = [];
    private volatile int offset;

    public static int Local => unchecked((int)(long)Stopwatch.GetElapsedTime(0).TotalMilliseconds);

    public int Now => unchecked(Local + offset);

    public int RoundTrip { get; private set; }

    public int Variance { get; private set; }

    /// <summary>The quickest of the last echoes has waited least on its way, so it tells the time best.</summary>
    public void Take(RoomMessage.Echo echo)
    {
        int roundTrip = unchecked(Local - echo.SentAt);
        if (samples.Count == Remembered)
            samples.Dequeue();
        samples.Enqueue((roundTrip, unchecked(echo.ServerTime - echo.SentAt - roundTrip / 2)));
        offset = samples.MinBy(sample => sample.RoundTrip).Offset;
        RoundTrip = (int)samples.Average(sample => sample.RoundTrip);
        Variance = (int)samples.Average(sample => Math.Abs(sample.RoundTrip - RoundTrip));
    }
}
