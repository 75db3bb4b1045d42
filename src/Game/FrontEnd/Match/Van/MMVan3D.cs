/*
 * Turns the director's events into the state of the van, with the figures and the motion handled
 * by the other methods of the class. SetUp waits for the core, wraps the figures and then
 * subscribes to the director and the seating plan. From there a visit runs from a ready event,
 * which clears and parks the van, through the choice of a match, which queues the departure, to an
 * exit, which fades the sound and parks. A finished round shows the result riders in a van already
 * under way.
 */
namespace FE;

/// <summary>The van behind the lobby and the result screen. It follows the director's events and the seating plan.</summary>
public sealed partial class MMVan3D : Component
{
    private const string IDLE_CUE = "idle";
    private const string START_CUE = "start";
    private const string CRUISE_CUE = "cruise";
    private const string QUIET_CUE = "cruise_quiet";
    private const string SIREN_CUE = "cruise_siren";

    /// <summary>The van is still seen while the picture fades, and must not be emptied and repainted before that is over.</summary>
    private const float OUT_OF_SIGHT_SECONDS = 1;

    private SpotEffectWithFade engine = null!;
    private SeatingPlan? _seating;

    /// <summary>A match was asked for during this visit.</summary>
    private bool _difficultySelected;

    private static bool isThief => Matchmaking.matchRole == GameRole.Thief;

    public void OnNoteableEvent(Noteable noteable)
    {
        switch (noteable)
        {
            case Noteable.ThiefReady or Noteable.SniperReady:
                // The order matters: this turns the floor debris on, and Park can only stop the
                // shaking of active debris. The party is seated again only after ResetThieves has
                // emptied the seats.
                ShowEOR(false);
                ResetThieves();
                ResetDriver();
                RefreshPartySeating();
                _difficultySelected = false;
                Park();
                if (isThief)
                    engine.CueInWithName(IDLE_CUE);
                break;
            case Noteable.SniperInPosition:
                engine.CueInWithName(IDLE_CUE);
                _rollingBackgroundRoot.Live()?.Active = true;
                // For a role other than thief this skips the start cue and sets the rollers to
                // full speed at once; the cruise cue still follows after its delay.
                SetVanDriving();
                PlaceBagForSniperView();
                break;
            case Noteable.ExitVan:
                CueOut();
                if (_difficultySelected)
                    Core.instance.Live()?.matchmaking.Cancel();
                Park();
                break;
            case Noteable.PlayedThiefRound or Noteable.PlayedSniperRound:
                engine.CueInWithName(GamePlayer.FindLocalPlayer() == null || comesHome ? QUIET_CUE : SIREN_CUE);
                ShowEOR(true);
                DriveHome();
                break;
            case Noteable.ExitEOR:
                CueOut();
                Park();
                // Queued after Park, which would otherwise stop it with the rest of the drive
                // list. A ready event within that second cancels it too, but clears the result
                // itself.
                Later(OUT_OF_SIGHT_SECONDS, () => ShowEOR(false));
                break;
            case Noteable.SelectEasyMatch or Noteable.SelectMediumMatch or Noteable.SelectHardMatch:
                _difficultySelected = true;
                Later(_driverLookAheadDelay, DriverLookAhead);
                break;
            case Noteable.AcceptPlayRound:
                CueOut();
                break;
        }
    }

    protected override void OnCreate()
    {
        engine = Object.Get<SpotEffectWithFade>()!;
        _vanAnimator = Object.Get<Animator>()!;
        _junkAnimator = _floorDebris.Live()?.Get<Animator>();
    }

    protected override void OnStart() => StartRoutine(SetUp());

    /// <summary>
    /// Removing a handler that was never added does nothing, so this also holds when SetUp ended
    /// early.
    /// </summary>
    protected override void OnDestroy()
    {
        _seating?.OnPersonaAdded -= OnPersonaAdded;
        _seating?.OnPersonaRemoved -= OnPersonaRemoved;
        Director.instance.Live()?.onNoteable -= OnNoteableEvent;
    }

    private IEnumerator SetUp()
    {
        while (Core.instance == null || !Core.instance.ready)
            yield return null;
        // Must come before the subscriptions, since the event handlers use the driver's figure,
        // which is null until now.
        FindFigures();
        if (Director.instance == null)
            yield break;
        Director.instance.onNoteable += OnNoteableEvent;
        _seating = Director.instance.seating;
        _seating?.OnPersonaAdded += OnPersonaAdded;
        _seating?.OnPersonaRemoved += OnPersonaRemoved;
    }

    private void CueOut() => engine.CueOutWithName(SpotEffectWithFade.EVERY_CUE);
}
