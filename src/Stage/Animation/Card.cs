namespace Stage;

/// <summary>
/// The machine of result cards, rewards and cells. Each of the triggers "show", "hide", "celebrate", "break" and "reset" plays
/// its move from the start, whatever was playing; the moves call operations at set times.
/// </summary>
public sealed record Card
{
    private const float LongestMove = 3;

    public PanelLook[] Looks { get; init; } = [PanelLook.Pop];

    /// <summary>Whether it is in view after activation and after "reset".</summary>
    public bool RestsShown { get; init; }

    public float ShowSeconds { get; init; } = 0.35f;

    public float HideSeconds { get; init; } = 0.2f;

    public float CelebrateSeconds { get; init; } = 0.7f;

    public float BreakSeconds { get; init; } = 0.6f;

    /// <summary>The trigger whose move calls; a time past the move's end means its end.</summary>
    public (string Trigger, ClipEvent Event)[] Events { get; init; } = [];

    /// <summary>Call it when the parts that the looks name are there.</summary>
    public Animator AddTo(SceneObject target) => PanelLook.Mount(target, Build(), Looks);

    public StateMachine Build()
    {
        var machine = new StateMachine("Card") { NeverStalls = true };
        PropertyClip Move(string trigger, float seconds, bool wasIn, bool isIn)
        {
            // Every move puts back what an interrupted one has left askew; the looks then write over it.
            PropertyClip clip = new PropertyClip(trigger, seconds).Hold("", Property.Scale, 1).Hold("", Property.Roll, 0);
            clip.Tracks.AddRange(PanelLook.Clip(trigger, seconds, Looks, wasIn, isIn).Tracks);
            clip.Events.AddRange(Events.Where(entry => entry.Trigger == trigger).Select(entry => entry.Event));
            MachineState state = machine.Trigger(trigger).Base.Add(trigger, clip);
            state.TimeLimit = seconds + LongestMove;
            machine.Base.FromAnyTo(state).When(trigger).Restarting();
            return clip;
        }

        Move("reset", 0, RestsShown, RestsShown);
        Move("show", ShowSeconds, false, true);
        float beat = CelebrateSeconds / 4;
        Move("celebrate", CelebrateSeconds, true, true)
            .Move("", Property.Scale, Ease.InOutSine, (0, 1), (beat, 1.18f), (2 * beat, 0.96f), (3 * beat, 1.04f), (4 * beat, 1))
            .Move("", Property.Roll, Ease.InOutSine, (0, 0), (beat, 5), (2 * beat, -4), (3 * beat, 2), (4 * beat, 0));
        float jolt = BreakSeconds / 8;
        Move("break", BreakSeconds, true, false)
            .Move("", Property.Roll, Ease.InOutSine, (0, 0), (jolt, 7), (2 * jolt, -7), (3 * jolt, 6), (4 * jolt, -5), (8 * jolt, -24));
        Move("hide", HideSeconds, true, false);
        return machine;
    }
}
