/*
 * Pins down the order of the lifecycle calls, the phases of a frame, the clock, and what is left
 * of dead objects. Probes write to one static journal, and the tests compare the text that
 * Probe.Read returns and clears. A case from the table acts on a sleeping tree, then a "|" is
 * noted and one frame runs. Entries left of the bar therefore happened inside the calls, those
 * right of it in the frame. A Read whose result is dropped clears away the setup.
 */
namespace Stage.Tests.Core;

public sealed class LifecycleTests : IDisposable
{
    /// <summary>Each case gets a sleeping "a" with the child "b"; "|" marks the end of its own code, after which one frame runs.</summary>
    private static readonly Dictionary<string, (Action<SceneObject, SceneObject> Act, string Expected)> Cases = new()
    {
        ["entering makes two rounds inside the call, and starts later"] = (
            (a, _) => a.Enter(),
            "a.create b.create a.enable b.enable | a.start b.start a.step b.step a.late b.late"
        ),
        ["a disabled component is created and no more"] = (
            (a, b) =>
            {
                Of(b).Enabled = false;
                a.Enter();
            },
            "a.create b.create a.enable | a.start a.step a.late"
        ),
        ["a component added by code is created inside the call, and steps after its elders"] = (
            (a, b) =>
            {
                // With b kept out, the entries are a's alone. The new probe sits on a as well and
                // also writes "a.", so "added" shows that the second of the two steps is its own.
                b.Active = false;
                a.Enter().Add<Probe>().On["step"] = _ => Probe.Note("added");
            },
            "a.create a.enable a.create a.enable | a.start a.start a.step a.step added a.late a.late"
        ),
        ["a tree is all disabled before any of it is destroyed, and may destroy the dead again"] = (
            (a, b) =>
            {
                // By now a has been destroyed, so this asks again for a dead object; no second
                // round of calls follows.
                Of(b).On["destroy"] = _ => a.Destroy();
                a.Enter().Destroy();
            },
            "a.create b.create a.enable b.enable | a.disable b.disable a.destroy b.destroy"
        ),
        ["an inactive child waits"] = (
            (a, b) =>
            {
                b.Active = false;
                a.Enter();
                Probe.Note("/");
                b.Active = true;
            },
            "a.create a.enable / b.create b.enable | a.start b.start a.step b.step a.late b.late"
        ),
        ["created may switch the tree off; it never runs twice"] = (
            (a, _) =>
            {
                // Switching off inside a.create halts the entering: b is not created and nothing
                // is enabled. Switching on goes on with b.create and does not repeat a.create.
                Of(a).On["create"] = _ => a.Active = false;
                a.Enter();
                Probe.Note("/");
                a.Active = true;
            },
            "a.create / b.create a.enable b.enable | a.start b.start a.step b.step a.late b.late"
        ),
        ["destroyed in created, it never starts"] = (
            (a, _) =>
            {
                // The destruction waits for the frame. There is no a.disable because a was never
                // enabled, and b, never created, writes nothing.
                Of(a).On["create"] = _ => a.Destroy();
                a.Enter();
            },
            "a.create | a.destroy"
        ),
        ["switched off before its first frame, it does not start"] = (
            (a, _) => a.Enter().Active = false,
            "a.create b.create a.enable b.enable a.disable b.disable |"
        ),
        ["a component may disable itself in its step and again while disabled"] = (
            (a, _) =>
            {
                // One delegate serves both calls, so the probe disables itself again from within
                // its own disable; the single a.disable shows that this has no effect.
                Of(a).On["step"] = Of(a).On["disable"] = probe => probe.Enabled = false;
                a.Enter();
            },
            "a.create b.create a.enable b.enable | a.start b.start a.step a.disable b.step b.late"
        ),
        ["the doomed take no more steps and end after the late steps"] = (
            (a, b) =>
            {
                // a steps before b, so b is doomed ahead of its own turn and gets neither step nor
                // late.
                Of(a).On["step"] = _ => b.Destroy();
                a.Enter();
            },
            "a.create b.create a.enable b.enable | a.start b.start a.step a.late b.disable b.destroy"
        ),
        ["a component can be destroyed alone"] = (
            (a, _) => Of(a.Enter()).Destroy(),
            "a.create b.create a.enable b.enable | b.start b.step b.late a.disable a.destroy"
        ),
        ["what a step makes is not stepped before it has started"] = (
            (a, b) =>
            {
                // b wakes in the middle of the step phase: create and enable come at once, but
                // this frame brings it no start, step or late.
                b.Active = false;
                Of(a).On["step"] = _ => b.Active = true;
                a.Enter();
            },
            "a.create a.enable | a.start a.step b.create b.enable a.late"
        ),
        ["a parent that is switched off takes the new child with it"] = (
            (a, b) =>
            {
                a.Enter();
                b.Parent = new SceneObject { Active = false }.Enter();
            },
            "a.create b.create a.enable b.enable b.disable | a.start a.step a.late"
        ),
    };

    private readonly TestStage stage = new();

    /// <summary>
    /// Hands out just the keys and the test looks up the rest, so a new entry in Cases becomes a
    /// test by itself.
    /// </summary>
    public static TheoryData<string> Names => [.. Cases.Keys];

    [Theory, MemberData(nameof(Names))]
    public void CallsComeInOrder(string name)
    {
        SceneObject a = Probe.Tree("a", "b");
        Cases[name].Act(a, a.Children[0]);
        Probe.Note("|");
        stage.Step();
        Assert.Equal(Cases[name].Expected, Probe.Read());
    }

    [Fact]
    public void StepsGoByOrderNumberThenByAge()
    {
        stage.Add("camera").Add<Late>();
        // Enabled a frame after the younger one began to step, it still goes first: age counts
        // from adding, not from enabling.
        Probe older = stage.Add("older").Add(new Probe { Enabled = false });
        stage.Add("younger").Add<Probe>();
        stage.Add("messenger").Add<Early>();
        stage.Step();
        older.Enabled = true;
        stage.Step();
        Probe.Read();

        stage.Step();

        Assert.Equal("messenger.step older.step younger.step camera.step messenger.late older.late younger.late camera.late", Probe.Read());
    }

    [Fact]
    public void TheFrameRunsItsPhasesInOrder()
    {
        Probe probe = stage.Add("a").Add<Probe>();
        // b's create and enable come inside this call, its disable and destroy after the late
        // steps but ahead of the end-of-frame routines.
        probe.On["late"] = _ => probe.Object.AddChild("b").Add<Probe>().Destroy();
        // The work is handed in out of order, so that the phases alone decide: "end" is started
        // before "routine", and "posted" comes last here but first in the journal.
        probe.StartRoutine(After(Wait.EndOfFrame, "end"));
        probe.StartRoutine(After(null, "routine"));
        Tweens.After(0, () => Probe.Note("tween"));
        var machine = new StateMachine("once");
        machine.Base.Add("only", new AnimClip("only", 1).Calls(0, nameof(Listener.Hear), "clip"));
        stage.Add().Add<Listener>().Object.Add(new Animator { Machine = machine });
        World.Post(() => Probe.Note("posted"));
        Probe.Read();

        stage.Step();

        Assert.Equal("posted a.start a.step routine tween clip a.late b.create b.enable b.disable b.destroy end", Probe.Read());

        static IEnumerator After(Wait? wait, string entry)
        {
            yield return wait;
            Probe.Note(entry);
        }
    }

    [Fact]
    public void ALongFrameIsCutBeforeItIsScaledButCountsWholeInRealTime()
    {
        Clock.Scale = 3;
        // The 5 seconds are cut first and tripled afterwards, so a time of 1 means a longest frame
        // of a third of a second. Scaling before the cut would give a third.
        World.Step(5);
        Assert.Equal((1, 1f, Clock.LongestFrame, 5f), (Clock.Frame, Clock.Time, Clock.UnscaledDelta, Clock.RealTime));
    }

    /// <summary>
    /// Without a steady rate, one step is one frame. At 60, 0.1 s makes 6 frames, 0.018 s makes 1
    /// that takes all the time, and 5 s is cut to a third of a second, which makes 20.
    /// </summary>
    [Theory]
    [InlineData(0, 0.1f, 1)]
    [InlineData(60, 0.1f, 6)]
    [InlineData(60, 0.018f, 1)]
    [InlineData(60, 5, 20)]
    public void ALongPictureIsLivedThroughInSteadyFramesWhereTheyAreAskedFor(int frameRate, float seconds, int frames)
    {
        Clock.SteadyFrameRate = frameRate;
        World.Step(seconds);

        Assert.Equal(frames, Clock.Frame);
        Assert.Equal(MathF.Min(seconds, Clock.LongestFrame), Clock.Time, 1e-4f);
        Assert.Equal(seconds, Clock.RealTime, 1e-4f);
    }

    [Fact]
    public void TheDeadEqualNullAtOnceButKeepTheirIdentity()
    {
        SceneObject a = Probe.Tree("a", "b", "c").Enter();
        (SceneObject b, SceneObject c) = (a.Children[0], a.Children[1]);
        Probe probe = Of(b);
        // Filled while the probe lives, to show below that death changes neither its hash nor its
        // equality with itself.
        HashSet<Component> set = [probe];

        a.DestroyChildren();

        // The "is null" pattern bypasses the == operator, so Live has to return a real null for a
        // dead probe.
        Assert.True(b == null && probe == null && !Mortal.Alive(probe) && probe.Live() is null);
        Assert.False(ReferenceEquals(b, c) || b!.Equals(c));
        Assert.Empty(a.Children);
        Assert.Null(Scenes.Find("b", includeInactive: true));
        Assert.True(set.Remove(probe!));
        stage.Step();
        b.Position = Vector3.One;
        Assert.Equal(Vector3.Zero, b.Position);
    }

    [Fact]
    public void AThrowerIsHeardEachTimeButPrintedOnceAndStopsNobody()
    {
        var printed = new StringWriter();
        Log.Output = printed;
        SceneObject a = Probe.Tree("a", "b");
        Of(a).On["step"] = _ => throw new InvalidOperationException("broken");
        a.Enter();

        stage.Step(3);

        Assert.Equal(3, stage.TakeErrors().Count(line => line.Contains(nameof(LifecycleTests))));
        // Splitting on the message gives two pieces when it was printed once, though three errors
        // were counted.
        Assert.Equal((3, 2), (Log.ErrorCount, printed.ToString().Split("broken").Length));
        Assert.EndsWith("a.step b.step a.late b.late", Probe.Read());
    }

    [Fact]
    public void AnIdleWorldAllocatesNothing()
    {
        stage.Add().Add<Idle>().StartRoutine(Forever());
        // Ten frames run first, so that one-time allocations fall outside the measured hundred.
        stage.Step(10);
        long before = GC.GetAllocatedBytesForCurrentThread();
        stage.Step(100);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        static IEnumerator Forever()
        {
            while (true)
                yield return null;
        }
    }

    public void Dispose() => stage.Dispose();

    private static Probe Of(SceneObject item) => item.Get<Probe>()!;

    private sealed class Listener : Component
    {
        public void Hear(string entry) => Probe.Note(entry);
    }

    [Order(StepOrder.Messenger)]
    private sealed class Early : Probe;

    [Order(StepOrder.Cameras)]
    private sealed class Late : Probe;
}
