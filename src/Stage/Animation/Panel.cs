namespace Stage;

/// <summary>
/// The machine of most screens and popups: "hidden", "showing", "shown", "hiding". It follows a bool or triggers, and each way
/// that is gone to its end calls one operation on the object. Turning back halfway reports only the last direction.
/// </summary>
public sealed record Panel
{
    private const float LongestWay = 3;
    private const float TurnSeconds = 0.1f;
    private const float Instant = 0.001f;
    private const string Changed = "changed";

    /// <summary>The bool that shows and hides it; with <see cref="ByTriggers"/> the trigger that shows it.</summary>
    public string Show { get; init; } = "show";

    public string Hide { get; init; } = "hide";

    /// <summary>The trigger that hides it at once and without a report.</summary>
    public string Reset { get; init; } = "reset";

    /// <summary>The name of the state in which it rests when it has come in.</summary>
    public string ShownState { get; init; } = "shown";

    public string ShowingState { get; init; } = "showing";

    public string HidingState { get; init; } = "hiding";

    public bool ByTriggers { get; init; }

    /// <summary>It comes in by itself whenever its object is activated, and then follows triggers.</summary>
    public bool ShowsWhenActivated { get; init; }

    /// <summary>The operations that are called at the two ends.</summary>
    public string? OnShown { get; init; }

    public string? OnHidden { get; init; }

    public float ShowSeconds { get; init; } = 0.3f;

    public float HideSeconds { get; init; } = 0.2f;

    public PanelLook[] Looks { get; init; } = [PanelLook.Rise];

    /// <summary>A number of the animator's object that runs evenly from 0, hidden, to 1, shown, for a component that moves the parts itself.</summary>
    public Property? Progress { get; init; }

    /// <summary>A bool that makes both ways take no time while it is true; their ends are still reported.</summary>
    public string? Quick { get; init; }

    /// <summary>Further bools, each of which brings a part in while it is true, on a layer of its own.</summary>
    public (string Parameter, PanelLook Look)[] Switches { get; init; } = [];

    /// <summary>Call it when the parts that the looks name are there.</summary>
    public Animator AddTo(SceneObject target) => PanelLook.Mount(target, Build(), Looks.Concat(Switches.Select(part => part.Look)));

    public StateMachine Build()
    {
        var machine = new StateMachine("Panel") { NeverStalls = true };
        Ways ways = AddStates(machine.Base, Looks, OnShown, OnHidden, ShowsWhenActivated, Progress);
        if (ByTriggers || ShowsWhenActivated)
            FollowTriggers(machine, ways);
        else
            FollowBool(machine, ways, Show);
        if (Quick != null)
            AddShortCuts(machine.Bool(Quick), ways, Quick);
        foreach ((string parameter, PanelLook look) in Switches)
            FollowBool(machine, AddStates(machine.AddLayer(parameter), [look], null, null, false), parameter);
        return machine;
    }

    private void AddShortCuts(StateMachine machine, Ways ways, string quick)
    {
        bool followsBool = !ByTriggers && !ShowsWhenActivated;
        if (followsBool)
            machine.TriggerOnChange(Changed, Show);

        void Add(MachineState way, MachineState end, string? report)
        {
            var clip = new PropertyClip($"{way.Name} at once", Instant);
            if (report != null)
                clip.Calls(Instant, report);
            MachineState shortCut = machine.Base.Add(clip.Name, clip);
            way.To(shortCut).When(quick);
            shortCut.To(end).AtEnd();
            if (followsBool)
            {
                // Asked there and back within one frame, it never leaves; but whoever asked last waits for the report.
                end.To(shortCut).When(Changed);
                way.Ignores(Changed);
            }
        }

        Add(ways.Showing, ways.Shown, OnShown);
        Add(ways.Hiding, ways.Hidden, OnHidden);
    }

    private static void FollowBool(StateMachine machine, Ways ways, string parameter)
    {
        if (machine.IndexOf(parameter) < 0)
            machine.Bool(parameter);
        ways.Hidden.To(ways.Showing).When(parameter);
        ways.Showing.To(ways.Hiding, TurnSeconds).Unless(parameter);
        ways.Shown.To(ways.Hiding).Unless(parameter);
        ways.Hiding.To(ways.Showing, TurnSeconds).When(parameter);
    }

    private void FollowTriggers(StateMachine machine, Ways ways)
    {
        machine.Trigger(Show, cancels: Hide).Trigger(Hide).Trigger(Reset, cancels: Show);
        machine.Base.FromAnyTo(ways.Hidden).When(Reset).Restarting();

        // Shown and hidden again within one frame: whoever asked last waits for the report.
        ways.Hidden.To(ways.Hiding).When(Show).When(Hide);
        ways.Hidden.To(ways.Showing).When(Show);
        ways.Hidden.To(ways.Hidden).When(Hide);
        ways.Showing.Ignores(Show).To(ways.Hiding, TurnSeconds).When(Hide);
        ways.Shown.Ignores(Show).To(ways.Hiding).When(Hide);
        ways.Hiding.Ignores(Hide).To(ways.Showing, TurnSeconds).When(Show);
    }

    private Ways AddStates(
        MachineLayer layer,
        PanelLook[] looks,
        string? onShown,
        string? onHidden,
        bool startsShowing,
        Property? progress = null
    )
    {
        MachineState Add(string name, float seconds, bool wasIn, bool isIn, string? report = null)
        {
            PropertyClip clip = PanelLook.Clip(name, seconds, looks, wasIn, isIn);
            if (progress != null)
                clip.Move("", progress, wasIn ? 1 : 0, isIn ? 1 : 0, Ease.Linear);
            if (report != null)
                clip.Calls(clip.Length, report);
            MachineState state = layer.Add(name, clip);
            state.TimeLimit = seconds + LongestWay;
            return state;
        }

        var ways = new Ways(
            Add("hidden", 1, false, false),
            Add(ShowingState, ShowSeconds, false, true, onShown),
            Add(ShownState, 1, true, true),
            Add(HidingState, HideSeconds, true, false, onHidden)
        );
        ways.Showing.To(ways.Shown).AtEnd();
        ways.Hiding.To(ways.Hidden).AtEnd();
        if (startsShowing)
            layer.States.Reverse(0, 2);
        return ways;
    }

    private sealed record Ways(MachineState Hidden, MachineState Showing, MachineState Shown, MachineState Hiding);
}
