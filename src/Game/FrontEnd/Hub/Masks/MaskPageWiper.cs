/*
 * Plays the page-turn animation and reports through Idle whether it is running, while the spreads
 * read _wipeAmount to follow it.
 */
namespace FE;

/// <summary>Times the turn of a page by its animation.</summary>
public sealed class MaskPageWiper : Component
{
    public const string BACK = "back";
    public const string FORWARD = "forward";
    public const string IDLE_STATE = "wiper_idle";
    public const string BACK_STATE = "wiper_back";
    public const string FORWARD_STATE = "wiper_forward";

    /// <summary>From 0 to 1, moved by the animation.</summary>
    public float _wipeAmount;
    public Animator _animator = null!;

    public bool Idle { get; private set; } = true;

    public void GoBackward() => Go(BACK, FORWARD);

    public void GoForwards() => Go(FORWARD, BACK);

    protected override void OnEnable() => AnimStateEntry.Register(_animator, OnEnterState, null);

    protected override void OnDisable() => AnimStateEntry.Unregister(_animator, OnEnterState, null);

    private void Go(string way, string other)
    {
        // A trigger left over from the other way could turn the page back.
        _animator.ResetTrigger(other);
        _animator.SetTrigger(way);
        // Set at once, since the animator enters its new state later and the wipes already look at
        // Idle.
        Idle = false;
    }

    private void OnEnterState(StateInfo state) => Idle = state.IsNamed(IDLE_STATE);
}
