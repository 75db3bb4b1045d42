using System.Diagnostics;

namespace Stage.Window;

/// <summary>Keeps frames to the rate that the clock asks for, and reads the input while it waits.</summary>
internal sealed class FramePacer(Action readInput)
{
    /// <summary>A lower rate is asked for to spare a phone's battery, and would only make a window stutter.</summary>
    private const int LeastRate = 60;

    /// <summary>When the date runs this many seconds ahead of the stopwatch, or one frame takes this long, the machine stood still.</summary>
    private const double Slept = 3;
    private const double Frozen = 30;

    /// <summary>A sleep is not exact: the last of a wait is given away in small pieces.</summary>
    private const double SleepGrain = 0.0015;

    private readonly Stopwatch watch = Stopwatch.StartNew();
    private double lastFrame;
    private double due;
    private DateTime lastDate = DateTime.UtcNow;

    /// <summary>How long the last frame took without its wait.</summary>
    public float WorkSeconds { get; private set; }

    private double Now => watch.Elapsed.TotalSeconds;

    /// <summary>Answers the seconds since the last frame.</summary>
    public float Wait()
    {
        WorkSeconds = (float)(Now - lastFrame);
        due = Math.Max(due + (Clock.TargetFrameRate > 0 ? 1.0 / Math.Max(LeastRate, Clock.TargetFrameRate) : 0), Now);
        while (due - Now > SleepGrain)
        {
            Thread.Sleep(1);
            readInput();
        }
        while (Now < due)
            Thread.Yield();

        double now = Now;
        double seconds = now - lastFrame;
        DateTime date = DateTime.UtcNow;
        if ((date - lastDate).TotalSeconds - seconds > Slept || seconds > Frozen)
        {
            Input.Feed(InputEvent.Pause(true));
            Input.Feed(InputEvent.Pause(false));
        }
        (lastFrame, lastDate) = (now, date);
        return (float)seconds;
    }
}
