namespace Stage;

/// <summary>One state of a layer: its clip, its ways out and its behaviours.</summary>
public sealed class MachineState
{
    private readonly AnimName shortName;
    private readonly AnimName groupedName;
    private readonly AnimName fullName;
    private readonly AnimName? tag;
    private int variantParameter = -1;
    private int firstVariant;

    internal MachineState(MachineLayer layer, string name, AnimClip? clip, string? tag)
    {
        Layer = layer;
        Name = name[(name.LastIndexOf('.') + 1)..];
        shortName = Name;
        groupedName = name;
        fullName = $"{layer.Name}.{name}";
        this.tag = tag == null ? default(AnimName?) : AnimName.Of(tag);
        Clips = clip == null ? [] : [clip];
    }

    /// <summary>The name without group and layer.</summary>
    public string Name { get; }

    public float Speed { get; set; } = 1;

    /// <summary>Unscaled seconds after which the clip is run to its end by force, however slow the animator is.</summary>
    public float TimeLimit { get; set; } = float.PositiveInfinity;

    public AnimClip[] Clips { get; private set; }

    internal MachineLayer Layer { get; }

    internal List<Transition> Transitions { get; } = [];

    internal List<Func<StateBehaviour>> Behaviours { get; } = [];

    internal List<int> IgnoredTriggers { get; } = [];

    /// <summary>Adds a way out. Ways are tried in the order in which they were added.</summary>
    public Transition To(MachineState target, float blendSeconds = 0)
    {
        var transition = new Transition(target, blendSeconds);
        Transitions.Add(transition);
        return transition;
    }

    /// <summary>On entry an int parameter picks the clip: the value <paramref name="first"/> the first, and so on round.</summary>
    public MachineState Variants(string parameter, int first, params AnimClip[] clips)
    {
        variantParameter = Layer.Machine.Require(parameter);
        firstVariant = first;
        Clips = clips;
        return this;
    }

    /// <summary>Every animator makes its own behaviour with <paramref name="make"/>.</summary>
    public MachineState With(Func<StateBehaviour> make)
    {
        Behaviours.Add(make);
        return this;
    }

    /// <summary>These triggers mean nothing here and are dropped, so that they do not go off in a later state.</summary>
    public MachineState Ignores(params ReadOnlySpan<string> triggers)
    {
        foreach (string trigger in triggers)
            IgnoredTriggers.Add(Layer.Machine.Require(trigger));
        return this;
    }

    public bool IsNamed(AnimName name) => name == shortName || name == groupedName || name == fullName;

    public bool HasTag(AnimName name) => tag is { } own && own == name;

    internal AnimClip? PickClip(double[] parameters)
    {
        if (Clips.Length == 0)
            return null;
        int choice = variantParameter < 0 ? 0 : Math.Max(0, (int)parameters[variantParameter] - firstVariant);
        return Clips[choice % Clips.Length];
    }
}
