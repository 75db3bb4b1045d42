/*
 * Checks when routines resume, what ends them, and that awaited work returns to the main thread.
 * Each case starts routines on an Idle, which writes nothing itself, and four frames follow. Walk
 * notes its name and the frame number at its start and after each wait, so "a0 a3" means started
 * before the first frame and resumed in the third. An entry missing at the end means that the
 * routine was stopped or is still waiting.
 */
namespace Stage.Tests.Core;

public sealed class RoutineTests : IDisposable
{
    /// <summary>Four frames run after each case; an entry is a name and the frame in which the routine got there.</summary>
    private static readonly Dictionary<string, (Action<Component> Act, string Expected)> Cases = new()
    {
        ["runs to its first wait inside the call"] = (
            owner =>
            {
                // The brackets matter: a bare null would be taken as the whole params array, and
                // the loop in Walk would throw. Two nulls need no brackets.
                owner.StartRoutine(Walk("a", [null]));
                Probe.Note("|");
            },
            "a0 | a1"
        ),
        ["no seconds cost one frame"] = (owner => owner.StartRoutine(Walk("a", Wait.Seconds(0))), "a0 a1"),
        ["seconds end in the first frame at or after them"] = (owner => owner.StartRoutine(Walk("a", Wait.Seconds(0.05f))), "a0 a3"),
        ["real seconds ignore the scale"] = (
            owner =>
            {
                // The real wait ends in frame 2 as usual. The scaled one would need 3 real
                // seconds, so no third entry appears within the four frames.
                Clock.Scale = 0.01f;
                owner.StartRoutine(Walk("a", Wait.RealSeconds(0.03f), Wait.Seconds(0.03f)));
            },
            "a0 a2"
        ),
        ["a condition is tested at once"] = (
            owner => owner.StartRoutine(Walk("a", Wait.Until(() => true), Wait.Until(() => Clock.Frame == 3))),
            "a0 a0 a3"
        ),
        ["who began to wait first goes first"] = (
            owner =>
            {
                owner.StartRoutine(Walk("a", null, null));
                // In frame 2 both are due. b has waited since frame 0, a's second wait began in
                // frame 1, so b goes first.
                owner.StartRoutine(Walk("b", Wait.Seconds(0.03f)));
            },
            "a0 b0 a1 b2 a2"
        ),
        ["an inner routine costs no frame of its own"] = (owner => owner.StartRoutine(Walk("a", Walk("b", [null]))), "a0 b0 b1 a1"),
        ["a waiter goes on when the other ends"] = (
            owner => owner.StartRoutine(Walk("a", owner.StartRoutine(Walk("b", null, null)))),
            "b0 a0 b1 b2 a2"
        ),
        ["the end of the frame comes after the others"] = (
            owner =>
            {
                owner.StartRoutine(Walk("a", Wait.EndOfFrame));
                owner.StartRoutine(Walk("b", [null]));
            },
            "a0 b0 b1 a1"
        ),
        ["deactivation ends it for good"] = (
            owner =>
            {
                owner.StartRoutine(Walk("a", [null]));
                owner.Object.Active = false;
                // Switching on again does not revive the routine, so there is no a1.
                owner.Object.Active = true;
            },
            "a0"
        ),
        ["disabling the component does not"] = (
            owner =>
            {
                owner.StartRoutine(Walk("a", [null]));
                owner.Enabled = false;
            },
            "a0 a1"
        ),
        ["it finishes the stretch in which it deactivates its object"] = (owner => owner.StartRoutine(SwitchOff(owner)), "after"),
        ["stopping by name stops every copy"] = (
            owner =>
            {
                owner.StartRoutine(Walk("a", [null]));
                owner.StartRoutine(Walk("b", [null]));
                // The name is that of the iterator method, not the label passed to it, so both a
                // and b stop.
                owner.StopRoutine(nameof(Walk));
            },
            "a0 b0"
        ),
        ["a stopped one never reports its end"] = (
            owner =>
            {
                owner.StartRoutine(Walk("a", [null])).WhenDone(() => Probe.Note("done"));
                owner.StopAllRoutines();
            },
            "a0"
        ),
        ["somebody else's is not stopped"] = (
            owner => owner.Object.Add<Idle>().StopRoutine(owner.StartRoutine(Walk("a", [null]))),
            "a0 a1"
        ),
    };

    private readonly TestStage stage = new();

    public static TheoryData<string> Names => [.. Cases.Keys];

    [Theory, MemberData(nameof(Names))]
    public void RoutinesResumeAsTold(string name)
    {
        Cases[name].Act(stage.Add().Add<Idle>());
        stage.Step(4);
        Assert.Equal(Cases[name].Expected, Probe.Read());
    }

    [Fact]
    public void AnInactiveObjectRefuses()
    {
        Idle owner = new SceneObject { Active = false }
            .Enter()
            .Add<Idle>();
        // A refused start still returns a handle, already done. The body has not run at all, as
        // the empty journal shows, and one error is logged.
        Assert.True(owner.StartRoutine(Walk("a")).IsDone);
        Assert.Equal("", Probe.Read());
        Assert.Single(stage.TakeErrors());
    }

    [Fact]
    public void AwaitedWorkGoesOnInTheFrameOnTheMainThread()
    {
        var answer = new TaskCompletionSource();
        bool? onMainThread = null;
        _ = Ask();
        var other = new Thread(answer.SetResult);
        other.Start();
        // After the join the answer is surely set, so the null below proves that the continuation
        // waits for the frame and did not run on the other thread.
        other.Join();

        Assert.Null(onMainThread);
        stage.Step();
        Assert.True(onMainThread);

        async Task Ask()
        {
            await answer.Task;
            onMainThread = World.IsMainThread;
        }
    }

    public void Dispose() => stage.Dispose();

    private static IEnumerator Walk(string name, params object?[] waits)
    {
        Probe.Note($"{name}{Clock.Frame}");
        foreach (object? wait in waits)
        {
            yield return wait;
            Probe.Note($"{name}{Clock.Frame}");
        }
    }

    private static IEnumerator SwitchOff(Component owner)
    {
        // Ends the routine that is running. The code up to the next yield still runs, so "after"
        // is noted, but it is not resumed for "never".
        owner.Object.Active = false;
        Probe.Note("after");
        yield return null;
        Probe.Note("never");
    }
}
