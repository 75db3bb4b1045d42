/*
 * Drives the own thief's view as a small state machine. Round state changes and the thief's
 * killed, revived and escaped events pick a mode through EnterMode, which does the work needed
 * once per change; OnLateStep then runs UpdateLook and the update of the current mode. In the Dead
 * and Escaped modes WatchOthers counts _deadTimer down and, when it has run out, lets the
 * surveillance views take the picture from the own thief. The game camera is taken on leaving
 * Intro and released at Raze, so a view that is to show the round has to pass through Intro.
 */
namespace Heist;

/// <summary>
/// The view of the player's own thief. From the end of the intro it holds the round's game camera as its child, so it only ever moves and
/// turns its own object.
/// </summary>
[Order(StepOrder.Cameras)]
public sealed partial class ThiefCamera : Component
{
    /// <summary>
    /// Has to be set before OnStart, which reaches the thief's events through it. Once it is null,
    /// OnLateStep leaves the view as it is.
    /// </summary>
    public ThiefPlayer? player;
    public float deathSpectatorDelay = 2;

    private GameController gameController = null!;
    private Mode _mode;
    private float _deadTimer;
    /// <summary>
    /// While this is true, WatchOthers does not begin spectating by itself.
    /// </summary>
    private bool _deadSwitchedView;
    private Vector3 _deathPosition;

    public enum Mode
    {
        Idle,
        Intro,
        Escaped,
        Dead,
        Play,
        GameOver,
    }

    public Mode mode => _mode;

    private Thief OwnThief => player!.thief;

    public void OnChangeGameState(GameState was, GameState now)
    {
        switch (now)
        {
            case GameState.Intro:
                EnterMode(Mode.Intro);
                break;
            case GameState.Play:
                EnterMode(Mode.Play);
                break;
            case GameState.Over:
                Panel.Live()?.EndSpectating();
                // A thief who died moments ago keeps the Dead mode, so the view stays on his end
                // instead of breaking off. WatchOthers begins spectating only in the Play state,
                // so the timer running out now starts nothing.
                if (_mode == Mode.Dead && _deadTimer > 0)
                    ClearEffects();
                else
                    EnterMode(Mode.GameOver);
                break;
            case GameState.Raze:
                _gameCamera.Live()?.RemoveOverlayLayer(Layers.SniperScopeEffect);
                ReleaseGameCamera();
                break;
        }
    }

    public void EnterMode(Mode mode)
    {
        // Entering the current mode again does nothing, so a repeated Dead does not restart the
        // timer.
        if (mode == _mode)
            return;

        // Must come before _mode is overwritten, because the exit work depends on the mode being
        // left.
        ExitCurrentMode();
        _mode = mode;
        if (mode is Mode.Escaped or Mode.Dead)
            _deadTimer = deathSpectatorDelay;
        if (mode == Mode.Escaped && Panel.Live() is { IsSpectating: true })
            EndSpectating();
        else if (mode == Mode.Play)
            ReturnFromSurveillance();
        else if (mode == Mode.GameOver)
            ClearEffects();
    }

    public void ExitCurrentMode()
    {
        if (_mode == Mode.Intro)
            TakeGameCamera();
    }

    public void UpdateMode()
    {
        switch (_mode)
        {
            case Mode.Intro:
                UpdateIntro();
                break;
            case Mode.Escaped:
                UpdateEscaped();
                break;
            case Mode.Dead:
                UpdateDead();
                break;
            case Mode.Play:
                UpdatePlay();
                break;
        }
    }

    /// <summary>His own end, as long as there is anything to see of it, then the others.</summary>
    public void UpdateDead()
    {
        if (WatchOthers())
            return;

        if (IsAnInterestingCorpse(OwnThief))
            FollowRagdoll(OwnThief);
        else if (_deadTimer > 0)
            FollowThief(OwnThief, spectatingTarget);
        else
            StayWithBody();
        // Refreshed only while the view is on the own thief; the early return above keeps the last
        // place, which StayWithBody goes back to.
        _deathPosition = Object.Position;
    }

    public void UpdateEscaped()
    {
        if (!WatchOthers())
            UseCoverCamera(OwnThief, spectatingTarget);
    }

    protected override void OnStart()
    {
        SetPitchLimits();
        _currentTurningRate = lookRate;
        targetFOV = FOV;
        UpdateIntro();

        gameController = GameController.instance;
        gameController.gameStateListeners += OnChangeGameState;
        OwnThief.OnThiefKilled += OnThiefKilled;
        OwnThief.OnThiefRevived += OnThiefRevived;
        OwnThief.OnThiefEscaped += OnThiefEscaped;
        OwnThief.OnThiefEnteredCameraTweakVolume += OnThiefEnteredCameraTweakVolume;
        OwnThief.OnThiefExitedCameraTweakVolume += OnThiefExitedCameraTweakVolume;
        // An entry before the subscription above raised no event here, so the volume he is already
        // in is read directly.
        _tweakVolume = OwnThief.TweakVolume;
        // Play goes through Intro as well, since leaving Intro is what takes the game camera; a
        // step straight from Idle to Play would skip that.
        if (gameController.state is GameState.Intro or GameState.Play)
            EnterMode(Mode.Intro);

        // His thief has come late: from the heir of a master client who had kept him.
        if (gameController.state == GameState.Play)
            EnterMode(Mode.Play);
    }

    protected override void OnLateStep()
    {
        if (player == null)
            return;
        UpdateLook();
        UpdateMode();
    }

    protected override void OnDestroy() => gameController.Live()?.gameStateListeners -= OnChangeGameState;

    private void UpdatePlay()
    {
        // Only from a cover does his head turn with the view.
        OwnThief.SetLookAt(Vector3.Zero, 0, false);

        // The order is the priority: an affliction beats cover, and both beat the fixed view of a
        // WorldCamera volume he stands in.
        if (OwnThief.AnyAffliction)
            UpdateFall(OwnThief);
        else if (MayUseCoverCamera(OwnThief))
            UpdateCover(OwnThief);
        else if (worldCamera != null)
            UpdateWorldCamera(OwnThief);
        else
            UpdateRun(OwnThief);
    }

    /// <summary>Counts down to the surveillance views and runs them. False while the view still belongs to the own thief.</summary>
    private bool WatchOthers()
    {
        // Clamped so that the timer ends on exactly 0, which the next test compares with: 0.01
        // left and a frame of 0.016 give 0, not -0.006.
        _deadTimer = MathF.Max(0, _deadTimer - Clock.Delta);
        if (_deadTimer == 0 && !_deadSwitchedView && gameController.state == GameState.Play)
            BeginSpectating();

        // A running cancellation wins even if a view or target is still set.
        if (_spectatingCancellation)
            UpdateCancelSpectatorCamera();
        else if (_cctvView != null || spectatingTarget != null || spectateSniper)
            UpdateSpectating();
        else
            return false;
        return true;
    }

    private void StayWithBody()
    {
        Object.Position = _deathPosition;
        Object.LookAt(ComputeThiefLookTarget(OwnThief));
        targetFOV = FOV;
        UpdateFieldOfView();
    }

    private void LeaveAutomaticViews()
    {
        if (_mode is not (Mode.Escaped or Mode.Dead))
            return;
        // Stops WatchOthers from starting the views by itself when the timer runs out.
        _deadSwitchedView = true;
        if (_spectatingCancellation)
            PerformFade();
    }

    private void OnThiefKilled()
    {
        if (OwnThief.inCover)
            _followOrigin = OwnThief.Object.Position;
        EnterModeInRound(Mode.Dead);
    }

    private void OnThiefRevived() => EnterModeInRound(Mode.Play);

    private void OnThiefEscaped() => EnterModeInRound(Mode.Escaped);

    /// <summary>Once the round is over the picture is settled, whatever still happens to the thief.</summary>
    private void EnterModeInRound(Mode mode)
    {
        if (gameController.inPlay)
            EnterMode(mode);
    }
}
