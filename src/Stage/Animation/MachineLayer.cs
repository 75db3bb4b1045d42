namespace Stage;

/// <summary>States of which one plays at a time. The first that is added is the entry state.</summary>
public sealed class MachineLayer
{
    internal MachineLayer(StateMachine machine, string name, float weight)
    {
        Machine = machine;
        Name = name;
        StartWeight = weight;
    }

    public string Name { get; }

    public float StartWeight { get; }

    /// <summary>Whether the object's <see cref="IInverseKinematicsListener"/>s are called for this layer.</summary>
    public bool AsksForInverseKinematics { get; set; }

    public List<MachineState> States { get; } = [];

    internal StateMachine Machine { get; }

    internal List<Transition> AnyStateTransitions { get; } = [];

    /// <summary>Adds a state. Its name may stand in a group, as in "Locomotion.Idle"; without a clip it rests.</summary>
    public MachineState Add(string name, AnimClip? clip = null, string? tag = null)
    {
        var state = new MachineState(this, name, clip, tag);
        States.Add(state);
        return state;
    }

    /// <summary>A transition out of every other state; these are tried before a state's own.</summary>
    public Transition FromAnyTo(MachineState target, float blendSeconds = 0)
    {
        var transition = new Transition(target, blendSeconds);
        AnyStateTransitions.Add(transition);
        return transition;
    }

    public MachineState? Find(AnimName name)
    {
        foreach (MachineState state in States)
        {
            if (state.IsNamed(name))
                return state;
        }
        return null;
    }
}
