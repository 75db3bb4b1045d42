namespace Stage;

/// <summary>Code on a state. The old state is left before the new one is entered, both when the transition begins.</summary>
public abstract class StateBehaviour
{
    public virtual void OnStateEnter(Animator animator, StateInfo state, int layer) { }

    public virtual void OnStateExit(Animator animator, StateInfo state, int layer) { }
}
