/*
 * Passes an animator's state events on to delegates, which Register adds to and Unregister takes
 * from each AnimStateEntry behaviour found on the animator. Several listeners can share one
 * behaviour, as delegates are combined and not replaced.
 */
namespace Heist;

/// <summary>Tells code when a state is entered and left.</summary>
public sealed class AnimStateEntry : StateBehaviour
{
    public Action<StateInfo>? OnEntry { get; set; }

    public Action<StateInfo>? OnExit { get; set; }

    /// <summary>Listens to every state of the animator that has this behaviour.</summary>
    public static void Register(Animator animator, Action<StateInfo>? onEntry, Action<StateInfo>? onExit)
    {
        foreach (AnimStateEntry state in animator.GetBehaviours<AnimStateEntry>())
            (state.OnEntry, state.OnExit) = (state.OnEntry + onEntry, state.OnExit + onExit);
    }

    public static void Unregister(Animator animator, Action<StateInfo>? onEntry, Action<StateInfo>? onExit)
    {
        if (animator == null)
            return;
        // Subtraction removes only an equal delegate, so callers must pass the same method and
        // target as to Register; a lambda written anew does not match.
        foreach (AnimStateEntry state in animator.GetBehaviours<AnimStateEntry>())
            (state.OnEntry, state.OnExit) = (state.OnEntry - onEntry, state.OnExit - onExit);
    }

    public override void OnStateEnter(Animator animator, StateInfo state, int layer) => OnEntry?.Invoke(state);

    public override void OnStateExit(Animator animator, StateInfo state, int layer) => OnExit?.Invoke(state);
}
