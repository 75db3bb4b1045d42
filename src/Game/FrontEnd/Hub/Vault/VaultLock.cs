/*
 * Forwards touches to its VaultDoor and answers the door's OnDoorUnlocked by spinning the dial
 * once, with cue and animation.
 */
namespace FE;

/// <summary>The dial on the vault door. It passes touches on, and spins when the door is unlocked.</summary>
public sealed class VaultLock : Touchable
{
    public const string SpinParam = "spin";

    public VaultDoor _door = null!;
    public UISpotEffectOnCue? _spot;

    private SpinState _spinState;

    private enum SpinState
    {
        Idle = 0,
        Spinning = 2,
    }

    public override void OnTouchDown(Vector3 at) => _door.OnTouchDown(at);

    public override void OnDrag(Vector3 start, Vector3 end)
    {
        // Drags reach the door only after the spin has begun; a release is not passed on at all.
        if (_spinState == SpinState.Spinning)
            _door.OnDrag(start, end);
    }

    public void OnDoorUnlocked()
    {
        // Nothing returns the state to Idle, so a second unlock event has no effect here.
        if (_spinState != SpinState.Idle)
            return;
        _spinState = SpinState.Spinning;
        _spot.Live()?.Cue();
        Object.Get<Animator>()?.SetBool(SpinParam, true);
    }

    protected override void OnStart() => _door.OnDoorUnlocked += OnDoorUnlocked;
}
