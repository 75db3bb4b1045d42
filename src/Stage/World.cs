using System.Collections.Concurrent;

namespace Stage;

/// <summary>The one world of the process, and its frame.</summary>
public static class World
{
    private static readonly ConcurrentQueue<Action> Posted = [];
    private static SynchronizationContext? outerContext;
    private static int mainThread = Environment.CurrentManagedThreadId;

    /// <summary>Right after the clocks are set, before anything else in the frame. Listeners outlive a shutdown.</summary>
    public static event Action? FrameBegan;

    /// <summary>After every object is gone: the place to flush files and empty statics. Listeners outlive a shutdown.</summary>
    public static event Action? ShuttingDown;

    public static IHost Host { get; private set; } = new HeadlessHost();

    /// <summary>Somebody has asked to end the program; whoever runs the loop does so after this frame.</summary>
    public static bool QuitRequested { get; private set; }

    public static bool IsMainThread => Environment.CurrentManagedThreadId == mainThread;

    /// <summary>Starts an empty world; the calling thread becomes its main thread.</summary>
    public static void Begin(IHost host, int seed)
    {
        mainThread = Environment.CurrentManagedThreadId;
        outerContext = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(new MainThreadContext());
        Host = host;
        QuitRequested = false;
        Posted.Clear();
        Clock.Restart(host.IsRealTime);
        Dice.Seed(seed);
        Log.RestartCount();
        Screen.Reset();
    }

    /// <summary>The time of one picture, as long as the host says.</summary>
    public static void Step() => Step(Host.WaitForFrame());

    /// <summary>
    /// The time of one picture: one frame, or where <see cref="Clock.SteadyFrameRate"/> asks for it as many as a fast computer would have
    /// drawn. Only the last is drawn.
    /// </summary>
    public static void Step(float seconds)
    {
        SpareTime.BeginPicture();
        float lived = Clock.BeginPicture(seconds);
        int frames = Math.Max(1, Maths.RoundToInt(lived * Clock.SteadyFrameRate));
        for (int left = frames; left > 0; left--)
            StepFrame(lived / frames, isDrawn: left == 1);
    }

    /// <summary>Every callback in a frame is guarded on its own: what throws is logged and stops nobody else.</summary>
    private static void StepFrame(float seconds, bool isDrawn)
    {
        Clock.Advance(seconds);
        Guard(FrameBegan);

        Host.PollInput();
        Screen.NoticeSize();
        Input.Sample();

        RunPosted();
        RealtimeNetwork.Dispatch();

        Lifecycle.StartNewcomers();

        Physics.Step(Clock.Delta);

        Pointers.Step();

        Lifecycle.StartNewcomers();
        Lifecycle.Step();
        Routine.ResumeDue();

        Tweens.Step();

        Nav.Step(Clock.Delta);

        AnimationPhase.Step();

        Lifecycle.LateStep();
        Mixer.Step(seconds);
        Lifecycle.TearDownDoomed();

        Canvases.LayOut();

        Cameras.Draw(isDrawn);

        DevConsole.Expire();
        Preferences.Step();
        Routine.ResumeAtEndOfFrame();
        Lifecycle.TearDownDoomed();
        Scenes.ApplyChanges();
    }

    /// <summary>From any thread: runs the work on the main thread, early in the next frame.</summary>
    public static void Post(Action work) => Posted.Enqueue(work);

    public static void Quit() => QuitRequested = true;

    /// <summary>Quit notices, then disabled, then destroyed, for kept objects too. Afterwards a new world can begin.</summary>
    public static void Shutdown()
    {
        Lifecycle.Notify(LifeCall.AppQuit);
        Scenes.Reset();
        Guard(ShuttingDown);
        Lifecycle.TearDownDoomed();
        Lifecycle.Reset();
        Routine.Reset();
        Resources.Reset();
        Input.Reset();
        Mixer.Reset();
        DevConsole.Reset();
        Preferences.Close();
        KeyStore.Close();
        Log.ReportRepeats();
        Posted.Clear();
        SynchronizationContext.SetSynchronizationContext(outerContext);
    }

    /// <summary>Calls each listener in turn; one that throws is logged and does not stop the others.</summary>
    public static void Guard(Action? listeners)
    {
        foreach (Action listener in Delegate.EnumerateInvocationList(listeners))
            Guard(static call => call(), listener);
    }

    /// <inheritdoc cref="Guard(Action?)"/>
    public static void Guard<T>(Action<T>? listeners, T argument)
    {
        foreach (Action<T> listener in Delegate.EnumerateInvocationList(listeners))
            Guard(static (call, argument) => call(argument), listener, argument);
    }

    /// <inheritdoc cref="Guard(Action?)"/>
    public static void Guard<TOne, TOther>(Action<TOne, TOther>? listeners, TOne one, TOther other)
    {
        foreach (Action<TOne, TOther> listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(one, other);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
    }

    private static void RunPosted()
    {
        for (int count = Posted.Count; count > 0 && Posted.TryDequeue(out Action? work); count--)
            Guard(work);
    }

    private sealed class MainThreadContext : SynchronizationContext
    {
        public override void Post(SendOrPostCallback callback, object? state) => World.Post(() => callback(state));

        public override SynchronizationContext CreateCopy() => this;
    }
}
