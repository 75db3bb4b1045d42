namespace Stage;

/// <summary>
/// Plays a <see cref="StateMachine"/> on its object. Every activation starts in the entry states with the parameters' first values;
/// disabling only the component holds everything where it is.
/// </summary>
public sealed partial class Animator : Component
{
    private readonly Dictionary<MachineState, StateBehaviour[]> behaviours = [];
    private readonly Dictionary<AnimClip, List<ClipEvent>> ownEvents = [];
    private LayerPlayer[] players = [];
    private PropertyMixer? mixer;
    private StateMachine? boundMachine;
    private bool isPlaying;
    private int awakening;

    /// <summary>None is allowed. Setting another starts that one from its beginning.</summary>
    public StateMachine? Machine
    {
        get;
        set
        {
            if (ReferenceEquals(field, value))
                return;
            field = value;
            Unbind();
        }
    }

    /// <summary>Scales clips, events and root motion; 0 holds them.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>It has a machine and its object is active: parameters and states mean something.</summary>
    public bool IsInitialised => Bind();

    public int LayerCount => Bind() ? players.Length : 0;

    public float GetLayerWeight(int layer) => PlayerOf(layer)?.Weight ?? 0;

    public void SetLayerWeight(int layer, float weight) => PlayerOf(layer)?.Weight = Math.Clamp(weight, 0, 1);

    /// <summary>During a transition this is still the state that is being left.</summary>
    public StateInfo CurrentState(int layer = 0) => PlayerOf(layer)?.Current ?? default;

    /// <summary>The state that a transition leads to; none outside of one.</summary>
    public StateInfo NextState(int layer = 0) => PlayerOf(layer) is { InTransition: true } player ? player.Leading : default;

    /// <summary>The state last entered, whether its transition is over or not.</summary>
    public StateInfo LeadingState(int layer = 0) => PlayerOf(layer)?.Leading ?? default;

    /// <summary>Whether the state last entered has the tag. Measures no clip, so a clip may ask this for its own length.</summary>
    public bool IsInStateTagged(AnimName tag, int layer = 0) => PlayerOf(layer)?.State?.HasTag(tag) ?? false;

    public bool IsInTransition(int layer = 0) => PlayerOf(layer) is { InTransition: true };

    /// <summary>Makes the named state the current one at once. A layer below 0 means the first that has such a state.</summary>
    public void Play(AnimName state, int layer = -1, float normalisedTime = 0)
    {
        if (!Bind())
            return;
        for (int i = 0; i < players.Length; i++)
        {
            if ((layer < 0 || layer == i) && players[i].Layer.Find(state) is { } target)
            {
                players[i].Play(target, normalisedTime);
                return;
            }
        }
        Log.Warning($"{Object.Name}: {Machine!.Name} has no such state to play.");
    }

    /// <summary>Steps the machine now, with events and pose, besides its step in the frame. The object is not moved.</summary>
    public void Advance(float seconds)
    {
        if (AdvanceLayers(seconds * EffectiveSpeed, 0))
            ShowBody(seconds * EffectiveSpeed);
    }

    /// <summary>Adds an event to a shared clip for this animator alone.</summary>
    public void AddEvent(AnimClip clip, ClipEvent clipEvent)
    {
        if (!ownEvents.TryGetValue(clip, out List<ClipEvent>? events))
            ownEvents[clip] = events = [];
        events.Add(clipEvent);
    }

    /// <summary>This animator's behaviours of a kind, in the order of layers and states.</summary>
    public T[] GetBehaviours<T>()
        where T : StateBehaviour =>
        Bind() ? [.. Machine!.Layers.SelectMany(layer => layer.States).SelectMany(BehavioursOf).OfType<T>()] : [];

    protected override void OnEnable()
    {
        AnimationPhase.Add(this);
        // A screen is drawn before its first step, so the entry look has to be there already.
        if (Bind())
            ShowProperties();
    }

    protected override void OnDisable()
    {
        AnimationPhase.Remove(this);
        DeltaPosition = Vector3.Zero;
        deltaYaw = 0;
        if (Object.ActiveInWorld)
            return;
        Rewind();
        mixer?.RemoveOffsets();
    }

    private float EffectiveSpeed =>
        Speed > 0 ? Speed
        : Machine != null && Machine.NeverStalls ? 1
        : 0;

    internal void Step()
    {
        float seconds = Clock.Delta * EffectiveSpeed;
        if (AdvanceLayers(seconds, Clock.UnscaledDelta))
            StepBody(seconds);
    }

    internal LayerPlayer? PlayerOf(int layer) => Bind() && (uint)layer < players.Length ? players[layer] : null;

    internal StateBehaviour[] BehavioursOf(MachineState state)
    {
        if (state.Behaviours.Count == 0)
            return [];
        if (!behaviours.TryGetValue(state, out StateBehaviour[]? own))
            behaviours[state] = own = [.. state.Behaviours.Select(make => make())];
        return own;
    }

    internal List<ClipEvent>? OwnEventsOf(AnimClip clip) => ownEvents.GetValueOrDefault(clip);

    internal void Raise(ClipEvent clipEvent) => Object.Send(clipEvent.Operation, clipEvent.Argument);

    internal void ShowProperties() => mixer?.Show(players);

    private bool AdvanceLayers(float seconds, float unscaledSeconds)
    {
        if (!Bind())
            return false;
        foreach (LayerPlayer player in players)
            player.Advance(seconds, unscaledSeconds);
        if (!isPlaying)
            return Bind();
        ShowProperties();
        return true;
    }

    /// <summary>Binds lazily: a neighbour may set parameters before this component has had its own calls.</summary>
    private bool Bind()
    {
        if (Machine == null || !IsAlive || !Object.ActiveInWorld)
            return false;
        if (!ReferenceEquals(boundMachine, Machine))
        {
            boundMachine = Machine;
            Values = new double[Machine.Parameters.Count];
            players = [.. Machine.Layers.Select((layer, index) => new LayerPlayer(this, layer, index))];
            mixer = new PropertyMixer(Object);
            FindBody();
        }
        if (!isPlaying || awakening != Object.Awakenings)
        {
            (isPlaying, awakening) = (true, Object.Awakenings);
            for (int i = 0; i < Values.Length; i++)
                Values[i] = Machine.Parameters[i].Start;
            foreach (LayerPlayer player in players)
                player.Rewind();
            poser.Live()?.Restart();
        }
        return true;
    }

    private void Rewind()
    {
        isPlaying = false;
        foreach (LayerPlayer player in players)
            player.Stop();
    }

    private void Unbind()
    {
        Rewind();
        mixer?.RemoveOffsets();
        boundMachine = null;
        behaviours.Clear();
    }
}
