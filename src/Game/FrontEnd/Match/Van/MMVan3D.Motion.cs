/*
 * Moves the van: the engine cues of a departure, the rollers with the background, the shaking
 * floor debris and the bag. A departure is a chain of delayed calls, from DriverLookAhead through
 * SetVanDriving to SetVanCruising, each queued by Later in the drive list. Park stops what is left
 * of that list and puts the animators back to rest. DriveHome skips the chain and sets full motion
 * at once.
 */
namespace FE;

public sealed partial class MMVan3D
{
    public const string DriveParam = "DriveToggle";
    public const string VanDrivingParam = "Driving";
    public const string ThrowBagParam = "Throw";
    public const string ShakeParam = "shake";

    public float _driverLookAheadDelay = 0.8f;
    public float _vanAnimationDelay = 1;
    public float _vanCruisingDelay = 1;
    public float _rollerDelay = 0.7f;

    public SceneObject? _bagRoot;
    public Animator? _bagAnimator;
    public string _bagSlideAnimState = "bag_thrown_in_van";
    public Component _bagSlideAudio = null!;

    /// <summary>What passes behind the van; the rollers move it by their speed.</summary>
    public SceneObject? _rollingBackgroundRoot;
    public Animator _leftRoller = null!;
    public Animator _rightRoller = null!;
    public SceneObject? _floorDebris;

    // Whatever is still to happen on this drive; it must not happen to a van that has been left.
    private readonly List<Routine> drive = [];
    private Animator _vanAnimator = null!;
    private Animator? _junkAnimator;

    private void Later(float seconds, Action call) => drive.Add(StartRoutine(Routines.After(seconds, call)));

    private void DriverLookAhead()
    {
        driver.animator.SetBool(DriveParam, true);
        _rollingBackgroundRoot.Live()?.Active = isThief;
        if (!isThief)
            return;
        SetRollers(0);
        // With the default delays a thief's van starts 1.8 s after the choice of a match (0.8 + 1)
        // and the cruise cue follows at 2.8 s. The rollers wait 0.7 s from the start and reach
        // full speed at about 3.5 s.
        Later(_vanAnimationDelay, SetVanDriving);
    }

    private void SetVanDriving()
    {
        if (isThief)
        {
            engine.CueInWithName(START_CUE);
            drive.Add(StartRoutine(AccelerateRollers()));
        }
        else
        {
            SetRollers(1);
        }
        // This also sets the flag that DoShowThief reads for figures dressed later; those already
        // visible are switched by the loop below.
        SetMoving(true);
        foreach (MenuFigure thief in seated.Where(thief => thief.root.Active))
            thief.animator.SetBool(VanDrivingParam, true);
        Later(_vanCruisingDelay, SetVanCruising);
    }

    private void SetVanCruising() => engine.CueInWithName(CRUISE_CUE);

    private IEnumerator AccelerateRollers()
    {
        SetRollers(0);
        yield return Wait.Seconds(_rollerDelay);
        // A delay of zero skips the loop, so the easing never divides by it. The loop stops short
        // of the full time, and the call after it sets exactly 1.
        for (float t = Clock.Delta; t < _vanCruisingDelay; t += Clock.Delta)
        {
            SetRollers(Easing.QuinticEaseOut(t, _vanCruisingDelay, begin: 0, end: 1));
            yield return null;
        }
        SetRollers(1);
    }

    private void DriveHome()
    {
        driver.animator.SetBool(DriveParam, true);
        SetMoving(true);
        SetRollers(1);
    }

    private void Park()
    {
        // Stopped before the state is reset, or a pending call could set the parked van moving
        // again.
        drive.ForEach(StopRoutine);
        drive.Clear();
        driver.animator.SetBool(DriveParam, false);
        SetMoving(false);
        SetRollers(0);
        // Undoes the hiding that DriverLookAhead does for a player who is not a thief.
        _rollingBackgroundRoot.Live()?.Active = true;
    }

    private void SetMoving(bool moving)
    {
        _vanAnimator.SetBool(VanDrivingParam, moving);
        ShakeJunk(moving);
    }

    private void SetRollers(float speed) => _leftRoller.Speed = _rightRoller.Speed = speed;

    private void ShakeJunk(bool shake)
    {
        if (_floorDebris != null && _floorDebris.ActiveInWorld)
            _junkAnimator.Live()?.SetBool(ShakeParam, shake);
    }

    /// <summary>The first thief who is seen looks at the bag as it is thrown in.</summary>
    private void ThrowBag(MenuFigure witness)
    {
        // The bag's own active flag records that it has been thrown, so later figures leave it
        // alone.
        if (_bagRoot == null || _bagRoot.Active)
            return;
        witness.animator.SetTrigger(LookAtBagParam);
        _bagRoot.Active = true;
        _bagAnimator.Live()?.SetBool(ThrowBagParam, true);
    }

    private void PlaceBagForSniperView()
    {
        _bagSlideAudio.Enabled = false;
        _bagRoot.Live()?.Active = true;
        // A normalised time of 1 is the end of the slide, so the bag is seen lying in the van and
        // not flying in.
        _bagAnimator.Live()?.Play(_bagSlideAnimState, normalisedTime: 1);
    }
}
