/*
 * Collects, through chained calls, the conditions and timing for entering one state. Parameter
 * names become indices when a condition is added, so later tests run on an array of values that
 * the caller passes in and no running state is kept here. Holds looks at the conditions alone: the
 * caller has to respect ExitTime and MayRestart, and to call UseUpTriggers once the transition is
 * taken.
 */
namespace Stage;

/// <summary>A way into a state, taken when all its conditions hold. Taking it uses up the triggers it names.</summary>
public sealed class Transition
{
    private readonly List<Condition> conditions = [];

    internal Transition(MachineState target, float blendSeconds)
    {
        Target = target;
        BlendSeconds = blendSeconds;
    }

    private enum Test
    {
        Equal,
        Different,
        Above,
        Below,
    }

    internal MachineState Target { get; }

    internal float BlendSeconds { get; }

    /// <summary>The normalised time that the old state must have reached.</summary>
    internal float ExitTime { get; private set; }

    internal bool MayRestart { get; private set; }

    private StateMachine Machine => Target.Layer.Machine;

    /// <summary>The bool is true, or the trigger is pending.</summary>
    public Transition When(string parameter) => Add(parameter, Test.Different, 0);

    /// <summary>
    /// Also holds for a trigger that is not pending, as that too is stored as 0.
    /// </summary>
    public Transition Unless(string parameter) => Add(parameter, Test.Equal, 0);

    public Transition WhenIs(string parameter, int value) => Add(parameter, Test.Equal, value);

    public Transition WhenIsNot(string parameter, int value) => Add(parameter, Test.Different, value);

    public Transition WhenAbove(string parameter, float value) => Add(parameter, Test.Above, value);

    public Transition WhenBelow(string parameter, float value) => Add(parameter, Test.Below, value);

    public Transition AtEnd() => After(1);

    /// <summary>
    /// The last call wins: AtEnd followed by After(0.5f) leaves 0.5, the middle of the first pass.
    /// </summary>
    public Transition After(float normalisedTime)
    {
        ExitTime = normalisedTime;
        return this;
    }

    /// <summary>Lets a transition from any state start its target anew while that is playing.</summary>
    public Transition Restarting()
    {
        MayRestart = true;
        return this;
    }

    /// <summary>
    /// Without conditions this is true. Above and Below are strict, so WhenAbove with 3 fails at
    /// exactly 3.
    /// </summary>
    internal bool Holds(double[] parameters)
    {
        foreach ((int index, Test test, double value) in conditions)
        {
            double now = parameters[index];
            bool holds = test switch
            {
                Test.Equal => now == value,
                Test.Different => now != value,
                Test.Above => now > value,
                _ => now < value,
            };
            if (!holds)
                return false;
        }
        return true;
    }

    /// <summary>
    /// One shared index is enough, whatever its test; an empty list or a transition without
    /// conditions gives false.
    /// </summary>
    internal bool NeedsAny(List<int> parameters)
    {
        foreach (Condition condition in conditions)
        {
            if (parameters.Contains(condition.Index))
                return true;
        }
        return false;
    }

    /// <summary>
    /// Writes into the caller's array, and leaves bools and numbers as they are.
    /// </summary>
    internal void UseUpTriggers(double[] parameters)
    {
        foreach (Condition condition in conditions)
        {
            if (Machine.Parameters[condition.Index].Kind == ParameterKind.Trigger)
                parameters[condition.Index] = 0;
        }
    }

    private Transition Add(string parameter, Test test, double value)
    {
        // Require throws for an unknown name, so a parameter must be declared before a transition
        // tests it.
        conditions.Add(new Condition(Machine.Require(parameter), test, value));
        return this;
    }

    private readonly record struct Condition(int Index, Test Test, double Value);
}
