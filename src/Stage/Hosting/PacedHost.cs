/*
 * Wraps another host and passes everything on to it except WaitForFrame, which sleeps out the rest
 * of the fixed frame and answers the time really passed. The inner host's own WaitForFrame is not
 * called, so its pacing has no effect.
 */
using System.Diagnostics;

namespace Stage;

/// <summary>Makes a host that steps a fixed time keep up with the wall clock instead, as it must when it plays with others.</summary>
public sealed class PacedHost(IHost inner) : IHost
{
    /// <summary>
    /// Read anew each frame because FixedFrame can be set while running.
    /// </summary>
    private static TimeSpan ShortestFrame => TimeSpan.FromSeconds(HeadlessHost.FixedFrame);

    private long lastFrame = Stopwatch.GetTimestamp();

    public int Width => inner.Width;

    public int Height => inner.Height;

    public float Density => inner.Density;

    public bool IsRealTime => inner.IsRealTime;

    public bool HasDisplay => inner.HasDisplay;

    public bool PlaysSound => inner.PlaysSound;

    public bool PointerCaptured
    {
        get => inner.PointerCaptured;
        set => inner.PointerCaptured = value;
    }

    public string Clipboard
    {
        get => inner.Clipboard;
        set => inner.Clipboard = value;
    }

    public void Resize(int width, int height) => inner.Resize(width, height);

    public float WaitForFrame()
    {
        // Sleep takes whole milliseconds, so the rest is rounded up: 10 ms into a 16.67 ms frame
        // it asks for 7. A late frame does not sleep.
        if (ShortestFrame - Stopwatch.GetElapsedTime(lastFrame) is { Ticks: > 0 } rest)
            Thread.Sleep((int)Math.Ceiling(rest.TotalMilliseconds));
        long before = lastFrame;
        lastFrame = Stopwatch.GetTimestamp();
        // Measured between the two stored timestamps, so no time is lost between frames.
        return (float)Stopwatch.GetElapsedTime(before, lastFrame).TotalSeconds;
    }

    public void PollInput() => inner.PollInput();

    public void SaveNextFrame(string path, int enlargement = 1) => inner.SaveNextFrame(path, enlargement);

    public void OpenAddress(Uri address, Action failed) => inner.OpenAddress(address, failed);

    public void Dispose() => inner.Dispose();
}
