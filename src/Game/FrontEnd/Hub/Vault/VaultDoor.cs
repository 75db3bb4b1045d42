/*
 * Runs the vault door from sign-in to open. SignedIn permits entry; then a contact or
 * ForceVaultDoor calls UnlockDoor, whose routine raises OnDoorUnlocked, sets the animator and
 * starts the music. OnDoorUnlockedEvent and then OnDoorOpenedEvent carry _openState on and tell
 * the Director. The second does nothing unless the first has run.
 */
namespace FE;

/// <summary>The door before the hub. Once the player has signed in, a touch or the end of patience unlocks it.</summary>
public sealed class VaultDoor : Touchable
{
    public const string UnlockParam = "unlock";
    public const string OpenParam = "open";

    private const float DIAL_TIME = 0.35f;
    private const float MUSIC_DELAY = 0.15f;

    public UISpotEffectOnCue _spot = null!;
    public Particles _vfx = null!;
    public UISpotEffectOnCue _sfx = null!;

    private OpenState _openState;
    private bool _permitEntry;
    private bool _opening;
    private Animator _animator = null!;

    /// <summary>At the start of the unlock sequence.</summary>
    public event Action? OnDoorUnlocked;

    private enum OpenState
    {
        Closed,
        Touched,
        Opening,
        Open,
    }

    /// <summary>The unlock sequence has been started.</summary>
    public bool unlocked { get; private set; }

    public bool ShouldReactToContact() => _permitEntry && !unlocked;

    public void UnlockDoor()
    {
        StartRoutine(Unlock());
        unlocked = true;
    }

    /// <summary>
    /// Release and drag count as well, so a press begun before sign-in can still unlock the door.
    /// </summary>
    public override void OnTouchUp(Vector3 at) => ReactToContact();

    public override void OnDrag(Vector3 start, Vector3 end) => ReactToContact();

    public override void OnTouchDown(Vector3 at)
    {
        ReactToContact();
        if (_openState == OpenState.Closed)
            _openState = OpenState.Touched;
    }

    public void OnDoorUnlockedEvent()
    {
        // Lets the cue and VaultDoorUnlocked go out once, however often this is called.
        if (_opening)
            return;
        (_opening, _openState) = (true, OpenState.Opening);
        _spot.Cue();
        _animator.SetBool(OpenParam, true);
        Director.instance.Live()?.OnEvent(Noteable.VaultDoorUnlocked);
    }

    public void OnDoorOpenedEvent()
    {
        if (_openState != OpenState.Opening)
            return;
        _openState = OpenState.Open;
        // With the collider off, the open door no longer catches the rays by which TouchRouter
        // finds what is touched.
        Object.Get<Collider>()!.Enabled = false;
        Director.instance.Live()?.OnEvent(Noteable.VaultDoorOpened);
    }

    public void OnDoorOpenVFX() => _vfx.Play();

    public void OnDoorOpenSFX() => _sfx.Cue();

    protected override void OnStart()
    {
        _animator = Object.Get<Animator>()!;
        Director.instance.Live()?.onNoteable += OnNoteableEvent;
    }

    protected override void OnDestroy() => Director.instance.Live()?.onNoteable -= OnNoteableEvent;

    private void ReactToContact()
    {
        if (ShouldReactToContact())
            UnlockDoor();
    }

    /// <summary>
    /// Until sign-in a force is ignored. Afterwards it is held back by _opening, not by unlocked,
    /// so it works until OnDoorUnlockedEvent has run.
    /// </summary>
    private void OnNoteableEvent(Noteable what)
    {
        if (what == Noteable.SignedIn)
            _permitEntry = true;
        else if (what == Noteable.ForceVaultDoor && _permitEntry && !_opening)
            UnlockDoor();
    }

    /// <summary>
    /// The listeners come first, so the dial turns for 0.35 seconds before the door's animation;
    /// the music follows 0.15 later, half a second after the start.
    /// </summary>
    private IEnumerator Unlock()
    {
        OnDoorUnlocked?.Invoke();
        yield return Wait.Seconds(DIAL_TIME);
        _animator.SetBool(UnlockParam, true);
        yield return Wait.Seconds(MUSIC_DELAY);
        AudioController.FindOrLoad().PlayMusic(MusicTag.Menus, MusicCue.Intro);
    }
}
