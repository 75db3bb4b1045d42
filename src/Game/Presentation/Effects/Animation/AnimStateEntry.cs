namespace Heist;

/// <summary>Tells code when a state is entered and left.</summary>
public sealed class AnimStateEntry : StateBehaviour
{
    public Action<StateInfo>? OnEntry { get; set; }

    public Action<StateInfo>? OnExit { get; set; }

    public override void OnStateEnter(Animator animator, StateInfo state, int layer) => OnEntry?.Invoke(state);

    public override void OnStateExit(Animator animator, StateInfo state, int layer) => OnExit?.Invoke(state);
}
