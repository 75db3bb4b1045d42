namespace Heist;

/// <summary>
/// The view of the player's own thief. From the end of the intro it holds the round's game camera as its child, so it only ever moves and
/// turns its own object.
/// </summary>
[Order(StepOrder.Cameras)]
public sealed partial class ThiefCamera : Component
{
    private const float _gameUnfaded = 1;
    private const float _gameFaded = 0;
    private const float _gameFadeHoldTimeA = 0;
    private const float _gameFadeRiseTimeA = 0.05f;
    private const float _gameFadeHoldTimeB = 0.05f;
    private const float _gameFadeRiseTimeB = 0.2f;

    /// <summary>The volume that has claimed the view.</summary>
    public static WorldCamera? worldCamera;

    public ThiefPlayer? player;

    // Turning, in degrees a second, and how quickly the rate itself changes.
    public float lookRate = 0.2f;
    public float coverLookRate = 400;
    public float spectatingLookRate = 400;
    public float tauntingLookRate = 100;
    public float turningRateAcceleration = 10;
    public float turningRateDecelration = 1;

    /// <summary>From the thief: x to the right, y up, z along the camera's level line of sight, so behind is negative.</summary>
    public Vector3 offset;
    public Vector3 sprintOffset;
    public Vector3 offMeshLinkOffset;
    public float FOV = 75;
    public float sprintFOV = 85;
    public float offMeshLinkFOV = 70;
    public float FOV_SPEED = 3;
    public float chopperFOV = 10;
    public float chopperSniperFOV = 40;
    public float chopperRagdollFOV = 5;
    public float fastBlendVelocity = 20;
    public float fastBlendAngularVelocity = 360;

    /// <summary>How far the thief runs from a cover before the camera follows.</summary>
    public float followEngageDistance = 1.5f;

    // The spring that moves the camera.
    public float linearPeriod = 1;
    public float transverseStiffnessScale = 0.1f;
    public float offmeshLinkMoveStiffness = 5;
    public float sprintingMoveStiffness = 5;

    // Looking round by dragging.
    public float maxResetLookSpeed = 45;
    public float resetLookAcceleration = 45;
    public float aimDeltaDecay = 20;
    public float pitchLimitUpper = 30;
    public float pitchLimitLower = 30;
    public float yawLimit = 180;
    public float lookAmountX = 30;

    public float defaultLookWeight = 0.8f;
    public float deathSpectatorDelay = 2;
    public float LOOK_AHEAD = 3;
    public float LOOK_AT_THIEF_YOFFSET = 2;
    public bool tweakSprinting;

    private GameController gameController = null!;
    private Mode _mode;
    private GameCamera? _gameCamera;
    private ScreenFader? _screenFader;
    private float targetFOV;
    private bool _gameFadeInProgress;
    private bool _gameWillFadeUp;
    private CameraTweakVolume? _tweakVolume;
    private CameraTweakVolume? _spectatorTweakVolume;

    private Vector3 smoothPositionVelocity;
    private Vector3 _lookDirection;
    private Quaternion _lookAt = Quaternion.Identity;
    private float _currentTurningRate;

    /// <summary>The free look on top of <see cref="_lookAt"/>: x is pitch (down is positive), y is yaw.</summary>
    private Vector2 _lookRotation;
    private Vector2 _aimDelta;
    private Vector2 _aimDecayRate;
    private float _resetLookSpeed;
    private float _maxPitchSineUpper;
    private float _maxPitchSineLower;

    private Vector3 lastThiefPos;
    private Vector3 _followOrigin;
    private bool frozenTaunt;
    private bool _wasUsingCoverCamera;

    private CCTVCamView? _cctvView;
    private bool _spectatingCancellation;
    private bool _deadSwitchedView;
    private bool _panelBegun;
    private float _deadTimer;
    private Vector3 _deathPosition;
    private float _followSpectatedThiefTimer;
    private Vector3 _followSpectatedThiefPreviousLookTarget;
    private Vector3 _followSpectatedThiefPreviousPosition;
    private Vector3 _followSpectatedThiefPosition;
    private Vector3 _followSpectagedThiefVelocity;
    private Vector3 _followSpectatedThiefLookTarget;

    static ThiefCamera() => World.ShuttingDown += () => worldCamera = null;

    public enum Mode
    {
        Idle,
        Intro,
        Escaped,
        Dead,
        Play,
        GameOver,
    }

    public Thief? spectatingTarget { get; set; }

    public bool spectateSniper { get; set; }

    public bool fadeInProgress => _gameFadeInProgress;

    public Mode mode => _mode;

    private Thief OwnThief => player!.thief;

    private static FE.Spectating? Panel => FE.ThiefHUD.instance.Live()?.spectating.Live();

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
        if (mode == _mode)
            return;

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

    public void TakeGameCamera()
    {
        _gameCamera = gameController.TakeGameCamera(Object);
        _gameCamera.AddOverlayLayer(Layers.ThiefRenderEffect);
        _gameCamera.AddOverlayLayer(Layers.ThreeDeeUI);
        _screenFader = _gameCamera.screenFader;
        UpdateFieldOfView();
        PerformFadeUp();
        SnapBehindThief();
    }

    public void ReleaseGameCamera()
    {
        if (_gameCamera == null)
            return;
        gameController.ReleaseGameCamera();
        _gameCamera = null;
    }

    public void UpdateFieldOfView() => _gameCamera.Live()?.SetFieldOfView(targetFOV);

    public void EnableCamera(bool enable)
    {
        if (_screenFader != null)
            _screenFader.EnableCamera(enable);
        else
            Object.Get<Camera>()?.Enabled = enable;
    }

    /// <summary>Down to black and up again, so that a cut can happen in the dark.</summary>
    public void PerformFade()
    {
        if (BeginFade())
            _screenFader!.Fade(_gameUnfaded, _gameFaded, _gameFadeHoldTimeA, _gameFadeRiseTimeA, PerformFadeUpUnchecked);
    }

    public void PerformFadeUp()
    {
        if (BeginFade())
            PerformFadeUpUnchecked();
    }

    public void PerformFadeUpUnchecked()
    {
        _gameWillFadeUp = true;
        _screenFader!.Fade(_gameFaded, _gameUnfaded, _gameFadeHoldTimeB, _gameFadeRiseTimeB, () =>
            _gameFadeInProgress = _gameWillFadeUp = false
        );
    }

    public void OnEnteredSpectatorTweakVolume(CameraTweakVolume volume) => _spectatorTweakVolume = volume;

    public void OnExitedSpectatorTweakVolume(CameraTweakVolume volume)
    {
        if (_spectatorTweakVolume == volume)
            _spectatorTweakVolume = null;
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
        _tweakVolume = OwnThief.TweakVolume;
        if (gameController.state == GameState.Intro)
            OnChangeGameState(GameState.Ready, GameState.Intro);
    }

    protected override void OnLateStep()
    {
        if (player == null)
            return;
        UpdateLook();
        UpdateMode();
    }

    protected override void OnDestroy() => gameController.Live()?.gameStateListeners -= OnChangeGameState;

    private void OnThiefKilled() => EnterModeInRound(Mode.Dead);

    private void OnThiefRevived() => EnterModeInRound(Mode.Play);

    private void OnThiefEscaped() => EnterModeInRound(Mode.Escaped);

    /// <summary>Once the round is over the picture is settled, whatever still happens to the thief.</summary>
    private void EnterModeInRound(Mode mode)
    {
        if (gameController.inPlay)
            EnterMode(mode);
    }

    private void OnThiefEnteredCameraTweakVolume() => _tweakVolume = OwnThief.TweakVolume;

    private void OnThiefExitedCameraTweakVolume() => _tweakVolume = null;

    /// <summary>False without a fader, and while a fade runs.</summary>
    private bool BeginFade()
    {
        bool wasFading = _gameFadeInProgress;
        _gameFadeInProgress = _screenFader != null;
        return _gameFadeInProgress && !wasFading;
    }

    private void EaseFieldOfView(float goal)
    {
        targetFOV = Maths.Lerp(targetFOV, goal, FOV_SPEED * Clock.Delta);
        UpdateFieldOfView();
    }

    private void ClearEffects()
    {
        if (_gameCamera == null)
            return;
        foreach (Thief thief in Thief.thieves)
            thief.ShowHeat(false);
        _gameCamera.EnableNightVision(false);
        _gameCamera.RemoveOverlayLayer(Layers.ThiefRenderEffect);
        _gameCamera.RemoveOverlayLayer(Layers.ThreeDeeUI);
    }
}
