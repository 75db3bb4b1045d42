/*
 * Tests how animators play clips, change state, call back and move panels. Each test builds a
 * StateMachine or Panel, mounts it on an object that also has an Ear, and lets time pass by
 * Advance or through the stage. Ear and Chooser write what reaches them into the shared list
 * heard, whose content and order the tests then compare. Disposing the stage also fails a test
 * that logged an unexpected error.
 */
namespace Stage.Tests;

public sealed class AnimatorTests : IDisposable
{
    private readonly TestStage stage = new();
    private readonly List<string> heard = [];

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The 2.1 s use up the 1 s of "once" and leave 1.1 s for the loop. Its beat falls at 0.25 and
    /// 0.75 s, hence two beats, and 1.1 / 0.5 gives the normalised time of 2.2.
    /// </summary>
    [Fact]
    public void ALongStepLosesNoEventAndCarriesItsRestIntoTheNextState()
    {
        var machine = new StateMachine("chain");
        MachineState once = machine.Base.Add("once", new AnimClip("once", 1).Calls(0, "Hear", "start").Calls(1, "Hear", "end"));
        MachineState loop = machine.Base.Add(
            "Group.loop",
            new AnimClip("loop", 0.5f, loops: true).Calls(0.25f, "Hear", "beat"),
            tag: "busy"
        );
        once.To(loop).AtEnd();
        Animator animator = Mount(machine);

        animator.Advance(2.1f);

        Assert.Equal(["start", "end", "beat", "beat"], heard);
        StateInfo state = animator.CurrentState();
        // A state answers to its last name, to its path and to its path with the layer in front.
        Assert.True(state.IsNamed("loop") && state.IsNamed("Group.loop") && state.IsNamed("Base Layer.Group.loop") && state.HasTag("busy"));
        Assert.Equal(2.2f, state.NormalisedTime, 3);
    }

    [Fact]
    public void ATriggerWaitsForItsTransitionAndActivationForgetsEverything()
    {
        StateMachine machine = new StateMachine("gate").Trigger("go").Bool("open").Int("choice", -1);
        MachineState closed = machine.Base.Add("closed");
        closed.To(machine.Base.Add("through"), 0.5f).When("go").When("open");
        Animator animator = Mount(machine);

        animator.SetTrigger("go");
        animator.SetInt("choice", 3);
        // No such parameter was declared. Setting it must log no error, or the stage would fail
        // the test when disposed.
        animator.SetBool("unknown", true);
        stage.Step(3);
        Assert.True(animator.IsPending("go"));
        animator.SetBool("open", true);
        // One step spends the trigger and starts the half-second transition, so "closed" is still
        // current and "through" is next.
        stage.Step();
        Assert.Equal((false, "closed", "through"), (animator.IsPending("go"), animator.CurrentState().Name, animator.NextState().Name));
        stage.Run(0.5f);
        // Switching only the component off and on keeps the state.
        animator.Enabled = false;
        animator.Enabled = true;
        Assert.Equal("through", animator.CurrentState().Name);

        // Switching the object off and on goes back to the first state and to the declared values,
        // even for what was set while it was inactive. The default of -1 shows that choice is
        // restored and not merely zeroed.
        animator.Enabled = false;
        animator.Object.Active = false;
        animator.SetBool("open", true);
        animator.Object.Active = true;
        Assert.Equal(("closed", false, -1), (animator.CurrentState().Name, animator.GetBool("open"), animator.GetInt("choice")));
    }

    /// <summary>
    /// Entering "fork" sets choice to 2 before its transitions are weighed, so "right" is reached
    /// within a single step and "wrong" is passed over.
    /// </summary>
    [Fact]
    public void BehavioursLeaveThenEnterAndWhatTheySetSteersAtOnce()
    {
        StateMachine machine = new StateMachine("pick").Int("choice");
        MachineState fork = machine.Base.Add("fork").With(() => new Chooser(heard));
        fork.To(machine.Base.Add("wrong")).WhenIs("choice", 0);
        fork.To(machine.Base.Add("right").With(() => new Chooser(heard))).WhenIs("choice", 2);
        Animator animator = Mount(machine);

        stage.Step();

        Assert.Equal(["enter fork", "leave fork", "enter right"], heard);
        Assert.Equal(2, animator.GetBehaviours<Chooser>().Length);
    }

    /// <summary>
    /// Three animators share one machine. Only the first has the extra event at 0.5 s, the second
    /// must stay silent, and the third plays "fancy", whose event comes at 1.5 s. A leak between
    /// them would add a word to the list.
    /// </summary>
    [Fact]
    public void OwnEventsAndOverridesConcernOneAnimator()
    {
        var plain = new AnimClip("plain", 1);
        AnimClip fancy = new AnimClip("fancy", 2).Calls(1.5f, "Hear", "fancy");
        var machine = new StateMachine("shared");
        machine.Base.Add("only", plain);
        var overridden = new OverrideMachine(machine);
        // The same clip is replaced twice, and the later entry must win.
        overridden.ApplyOverrides([new(plain, new AnimClip("loser", 1)), new(plain, fancy)]);
        Mount(machine).AddEvent(plain, new ClipEvent(0.5f, "Hear", "own"));
        Mount(machine);
        Mount(overridden);

        stage.Run(3);

        Assert.Equal(["own", "fancy"], heard);
    }

    /// <summary>
    /// A plus shows the panel and a minus hides it, with a pause after each. In "+-" the 0.1 s are
    /// too short for the panel to arrive, so only "hidden" is heard. A repeated order, as in
    /// "+--+", reports nothing new.
    /// </summary>
    [Theory]
    [InlineData("+", 0.5f, "shown")]
    [InlineData("-", 0.5f, "")]
    [InlineData("+-", 0.1f, "hidden")]
    [InlineData("+-+", 0.1f, "shown")]
    [InlineData("+--+", 0.5f, "shown hidden shown")]
    [InlineData("-++", 0.5f, "shown")]
    public void APanelReportsEachWayThatItEnds(string orders, float pause, string expected)
    {
        foreach (bool byTriggers in (bool[])[false, true])
        {
            heard.Clear();
            Animator animator = MountPanel(new Panel { ByTriggers = byTriggers });
            // The panel must reach its end and report it although the speed is set to zero here.
            animator.Speed = 0;
            Assert.Equal(0, animator.Object.Get<Group>()!.Alpha);
            foreach (char order in orders)
            {
                if (byTriggers)
                    animator.SetTrigger(order == '+' ? "show" : "hide");
                else
                    animator.SetBool("show", order == '+');
                stage.Run(pause);
            }
            stage.Run(1);

            bool isIn = orders[^1] == '+';
            Assert.Equal(expected, string.Join(' ', heard));
            Assert.Equal(isIn ? 1 : 0, animator.Object.Get<Group>()!.Alpha);
            // Hidden, the panel lies 48 below its place, at 40 - 48 = -8, and x stays as it was.
            Assert.Equal(new Vector2(30, isIn ? 40 : -8), animator.Object.Get<Element>()!.AnchoredPosition);
        }
    }

    /// <summary>
    /// At a thousandth of the speed, four seconds move a clip on by only 0.004 s, so "hidden"
    /// cannot come from playing the clip through.
    /// </summary>
    [Fact]
    public void APanelThatCrawlsIsBroughtToItsEnd()
    {
        Animator animator = MountPanel(new Panel { ShowsWhenActivated = true });
        stage.Run(1);
        animator.Speed = 0.001f;
        animator.SetTrigger("hide");

        stage.Run(4);

        Assert.Equal(["shown", "hidden"], heard);
    }

    [Fact]
    public void APanelThatIsPutBackAndShownAtOnceComesInAnew()
    {
        Animator animator = MountPanel(new Panel { ByTriggers = true });
        for (int showing = 0; showing < 2; showing++)
        {
            // Both triggers are set before any step. In the second round the panel is already in,
            // so a second "shown" proves that it was put back first.
            animator.SetTrigger("reset");
            animator.SetTrigger("show");
            stage.Run(1);
        }

        Assert.Equal(["shown", "shown"], heard);
    }

    private Animator MountPanel(Panel panel)
    {
        SceneObject target = stage.Add();
        target.Add(new Element { AnchoredPosition = new Vector2(30, 40) });
        target.Add(new Ear(heard));
        // The copy made by "with" leaves the caller's panel alone. The two names must match
        // methods of Ear.
        return (panel with { OnShown = "OnShown", OnHidden = "OnHidden" }).AddTo(target);
    }

    private Animator Mount(StateMachine machine)
    {
        SceneObject target = stage.Add();
        // The Ear goes on before the animator, so it is there for the earliest event.
        target.Add(new Ear(heard));
        return target.Add(new Animator { Machine = machine });
    }

    /// <summary>
    /// The animator finds these methods by name, from strings such as "Hear", so a renamed one
    /// would not show up when compiling.
    /// </summary>
    private sealed class Ear(List<string> heard) : Component
    {
        public void Hear(string what) => heard.Add(what);

        public void OnShown() => heard.Add("shown");

        public void OnHidden() => heard.Add("hidden");
    }

    private sealed class Chooser(List<string> heard) : StateBehaviour
    {
        public override void OnStateEnter(Animator animator, StateInfo state, int layer)
        {
            heard.Add($"enter {state.Name}");
            // This is what steers "fork" to "right", whose transition waits for 2.
            animator.SetInt("choice", 2);
        }

        public override void OnStateExit(Animator animator, StateInfo state, int layer) => heard.Add($"leave {state.Name}");
    }
}
