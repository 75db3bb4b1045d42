namespace Stage;

public enum ParameterKind
{
    Float,
    Int,
    Bool,
    Trigger,
}

/// <summary>Parameters and layers of states. Holds no running state, so any number of animators share one.</summary>
public class StateMachine : Asset
{
    public StateMachine(string name)
    {
        Name = name;
        Parameters = [];
        Layers = [];
        AddLayer("Base Layer");
    }

    private protected StateMachine(StateMachine original)
    {
        Name = original.Name;
        Parameters = original.Parameters;
        Layers = original.Layers;
        NeverStalls = original.NeverStalls;
    }

    /// <summary>A speed of 0 counts as 1, because somebody waits for this machine's events.</summary>
    public bool NeverStalls { get; init; }

    public List<MachineLayer> Layers { get; }

    public MachineLayer Base => Layers[0];

    /// <summary>Every clip that the states play, each once.</summary>
    public IEnumerable<AnimClip> Clips => AuthoredClips.Select(Resolve).Distinct();

    internal List<Parameter> Parameters { get; }

    private protected IEnumerable<AnimClip> AuthoredClips =>
        Layers.SelectMany(layer => layer.States).SelectMany(state => state.Clips).Distinct();

    public MachineLayer AddLayer(string name, float weight = 1)
    {
        var layer = new MachineLayer(this, name, weight);
        Layers.Add(layer);
        return layer;
    }

    public StateMachine Float(string name, float start = 0) => Declare(name, ParameterKind.Float, start);

    public StateMachine Int(string name, int start = 0) => Declare(name, ParameterKind.Int, start);

    public StateMachine Bool(string name, bool start = false) => Declare(name, ParameterKind.Bool, start ? 1 : 0);

    /// <summary>Setting the trigger withdraws a still pending one named by <paramref name="cancels"/>.</summary>
    public StateMachine Trigger(string name, string? cancels = null) => Declare(name, ParameterKind.Trigger, 0, cancels);

    /// <summary>Declares a trigger that is set whenever the bool is given another value, also if it is changed back in the same frame.</summary>
    public StateMachine TriggerOnChange(string name, string watched)
    {
        int index = Require(watched);
        Parameters[index] = Parameters[index] with { Raises = AnimName.Of(name) };
        return Trigger(name);
    }

    public StateMachine Bools(params ReadOnlySpan<string> names)
    {
        foreach (string name in names)
            Bool(name);
        return this;
    }

    public StateMachine Triggers(params ReadOnlySpan<string> names)
    {
        foreach (string name in names)
            Trigger(name);
        return this;
    }

    /// <summary>The clip that is played where a state names <paramref name="clip"/>.</summary>
    internal virtual AnimClip Resolve(AnimClip clip) => clip;

    internal int IndexOf(AnimName name)
    {
        for (int i = 0; i < Parameters.Count; i++)
        {
            if (Parameters[i].Name == name)
                return i;
        }
        return -1;
    }

    internal int Require(string parameter) =>
        IndexOf(parameter) is >= 0 and int index ? index : throw new ArgumentException($"{Name} has no parameter \"{parameter}\".");

    private StateMachine Declare(string name, ParameterKind kind, double start, string? cancels = null)
    {
        if (IndexOf(name) >= 0)
            throw new ArgumentException($"{Name} has the parameter \"{name}\" twice.");
        Parameters.Add(new Parameter(name, kind, start, cancels == null ? default(AnimName?) : AnimName.Of(cancels)));
        return this;
    }

    internal sealed record Parameter(AnimName Name, ParameterKind Kind, double Start, AnimName? Cancels)
    {
        public AnimName? Raises { get; init; }
    }
}
