/*
 * Steps an iterator until it yields something unfinished, then parks the routine in one of two
 * static lists. Launch makes the first steps inside the starting call; later ones come from
 * ResumeDue, from ResumeAtEndOfFrame, or from the completion of an awaited operation. All of these
 * lead to Run, which leaves the queue, advances the body and lets BeginWait choose the next wait.
 * A body that ends normally completes the routine and calls its waiters, while Stop ends it
 * without calling them.
 */
namespace Stage;

/// <summary>A running <see cref="IEnumerator"/>. It belongs to its object and ends for good when that is deactivated.</summary>
public sealed class Routine : Operation
{
    // Frame times are summed, so a wait of exactly so many frames must not be missed by a rounding error.
    private const double Slack = 1e-5;

    /// <summary>
    /// A routine that leaves puts null in its slot instead of shifting the list, so every stored
    /// place stays valid until ResumeDue compacts.
    /// </summary>
    private static readonly List<Routine?> Waiting = [];
    private static readonly List<Routine> AtEndOfFrame = [];

    private readonly SceneObject home;
    /// <summary>
    /// Taken from the outermost iterator, because body changes while a nested one runs and Matches
    /// must still find the routine.
    /// </summary>
    private readonly Type bodyType;
    private readonly string? message;
    private IEnumerator body;
    private Stack<IEnumerator>? callers;

    private object? awaited;
    private double deadline;
    private int waitingSince;
    /// <summary>
    /// Index in Waiting, or -1 while the routine is not in that list.
    /// </summary>
    private int place = -1;

    private Routine(SceneObject home, Component? owner, IEnumerator body, string? message)
    {
        this.home = home;
        this.body = body;
        this.message = message;
        bodyType = body.GetType();
        Owner = owner;
    }

    /// <summary>None for a delayed message.</summary>
    internal Component? Owner { get; }

    internal static Routine Start(Component owner, IEnumerator body)
    {
        var routine = new Routine(owner.Object, owner, body, null);
        if (owner.IsAlive && owner.Object.ActiveInWorld)
            return routine.Launch();
        if (owner.IsAlive)
            Log.Error($"A routine cannot start on the inactive object {owner.Object.Path}", owner);
        // The caller still gets a routine, already done, so yielding it does not wait forever.
        routine.EndSilently();
        return routine;
    }

    internal static void StartMessage(SceneObject home, string message, IEnumerator body) =>
        new Routine(home, null, body, message).Launch();

    /// <summary>Resumes the routines whose time has come, in the order in which they began to wait.</summary>
    internal static void ResumeDue()
    {
        for (int i = 0, count = Waiting.Count; i < count; i++)
        {
            // A wait begun in this frame is passed over, so even a null yield lasts until a later
            // frame.
            if (Waiting[i] is { } routine && routine.waitingSince != Clock.Frame)
                routine.ResumeIfDue();
        }

        int kept = 0;
        for (int i = 0; i < Waiting.Count; i++)
        {
            // Closes gaps in order: [A, null, B] becomes [A, B] with B's place going from 2 to 1.
            if (Waiting[i] is { } routine)
                Waiting[routine.place = kept++] = routine;
        }
        Waiting.RemoveRange(kept, Waiting.Count - kept);
    }

    internal static void ResumeAtEndOfFrame()
    {
        // Routines that yield EndOfFrame again during this loop land beyond count and stay for the
        // next call.
        int count = AtEndOfFrame.Count;
        for (int i = 0; i < count; i++)
            AtEndOfFrame[i].Run();
        AtEndOfFrame.RemoveRange(0, count);
    }

    internal static void Reset()
    {
        Waiting.Clear();
        AtEndOfFrame.Clear();
    }

    // The compiler names an iterator's class "<Method>d__1".
    internal bool Matches(Component? owner, string? method) =>
        ReferenceEquals(Owner, owner)
        && (method is null || method == message || bodyType.Name.StartsWith($"<{method}>", StringComparison.Ordinal));

    /// <summary>No more of its code runs; a routine that waits for it goes on in its usual turn.</summary>
    internal void Stop()
    {
        LeaveQueue();
        home.Forget(this);
        EndSilently();
    }

    private Routine Launch()
    {
        // Tracking comes first, since Run may finish the body at once and call Forget.
        home.Track(this);
        Run();
        return this;
    }

    private void ResumeIfDue()
    {
        try
        {
            if (!IsOver(awaited))
                return;
        }
        catch (Exception exception)
        {
            Log.Exception(exception, Owner);
            // Once stopped, IsDone keeps the Run below from advancing the body.
            Stop();
        }
        Run();
    }

    private bool IsOver(object? wait) =>
        wait switch
        {
            Wait { Condition: { } condition } => condition(),
            Wait timed => Now(timed) + Slack >= deadline,
            Operation operation => operation.IsDone,
            Task task => task.IsCompleted,
            _ => true,
        };

    private static double Now(Wait wait) => wait.InRealTime ? Clock.ExactRealTime : Clock.ExactTime;

    private void Run()
    {
        LeaveQueue();
        try
        {
            while (!IsDone)
            {
                bool goesOn = body.MoveNext();
                // The body may have stopped its own routine during MoveNext; then nothing more may
                // be queued or completed.
                if (IsDone || (goesOn && BeginWait(body.Current)))
                    return;
                if (goesOn)
                    continue;
                if (callers is { Count: > 0 })
                {
                    // A nested iterator has ended, so its caller continues in the same call
                    // without losing a frame.
                    body = callers.Pop();
                    continue;
                }
                home.Forget(this);
                Complete();
            }
        }
        catch (Exception exception)
        {
            Log.Exception(exception, Owner);
            Stop();
        }
    }

    /// <summary>False when there is nothing to wait for and the routine runs on.</summary>
    private bool BeginWait(object? wait)
    {
        switch (wait)
        {
            case IEnumerator inner:
                (callers ??= []).Push(body);
                body = inner;
                return false;
            case Wait { Condition: not null } or Operation or Task when IsOver(wait):
                return false;
            // Must precede the general Wait case, which would treat it as a timed wait of zero
            // seconds.
            case Wait when wait == Wait.EndOfFrame:
                AtEndOfFrame.Add(this);
                return true;
            case Wait timed:
                deadline = Now(timed) + timed.Duration;
                break;
            case Operation operation:
                // The callback resumes at completion; the entry in Waiting also catches an
                // operation that ends silently, through its IsDone.
                operation.WhenDone(Run);
                break;
        }
        awaited = wait;
        waitingSince = Clock.Frame;
        place = Waiting.Count;
        Waiting.Add(this);
        return true;
    }

    private void LeaveQueue()
    {
        if (place >= 0)
            Waiting[place] = null;
        place = -1;
        awaited = null;
    }
}
