namespace Heist;

/// <summary>The sniper that a human plays. On its own peer it holds the game camera behind its scope.</summary>
public partial class SniperPlayer : Shooter, Touchable
{
    public const float CHATTER_DELAY = 0.333f;

    private const string HUD_SCENE = "hud_sniper";
    private const string BEGINNERS_RIFLE = "r_tw";
    private const float HEAD_SHOT_SILENCE = 3;
    private const float FAILURE_SILENCE = 2;
    private const float NEAR_MISS_SILENCE = 5;

    public SceneObject yawTransform = null!;
    public SceneObject pitchTransform = null!;
    public SceneObject cameraMount = null!;
    public FoleyAsset? reloadLoopFoley;
    public FoleyAsset? reloadFinishFoley;
    public FoleyAsset? zoomFoley;
    public FoleyAsset? hitVoiceFoley;
    public FoleyAsset? missVoiceFoley;
    public FoleyAsset? failVoiceFoley;
    public float introFadeHoldTime = 0.1f;
    public float introFadeUpTime = 0.2f;
    public GameCamera? gameCamera;
    public Camera? viewCamera;
    public SniperUI? sniperUI;
    public SniperPlayerData? _initialisationData;

    private float SixteenStartTime;
    private float StunnedStartTime;
    private bool _startUI;
    private float _chatterTimer;

    public override Vector3 shootingPosition => pitchTransform.Position;

    private AudioController audio => gameController.audio;

    /// <summary>How much of the running reload is done, 0 to 1.</summary>
    public float reloadProgress => 1 - Maths.InverseLerp(0, _reloadPeriod, _reloadTimer);

    private bool hasOwnScope => isLocal && sniperUI != null;

    public override Vector3 LookDir() => viewCamera != null ? LineOfFire(viewCamera).Direction : Vector3.Forward;

    public void TakeGameCamera()
    {
        gameCamera = gameController.TakeGameCamera(cameraMount);
        gameCamera.AddOverlayLayer(Layers.SniperScopeEffect);
        gameCamera.AddOverlayLayer(Layers.ThreeDeeUI);
        gameCamera.SetFieldOfView(_zoomCurrent);
        viewCamera = gameCamera.mainCamera;
        pitchTransform = gameCamera.Object;
    }

    public void ReleaseGameCamera()
    {
        if (gameCamera == null)
            return;

        gameCamera.RemoveOverlayLayer(Layers.SniperScopeEffect);
        gameCamera.RemoveOverlayLayer(Layers.ThreeDeeUI);
        gameController.ReleaseGameCamera();
        (gameCamera, viewCamera, pitchTransform) = (null, null, observedTransform);
    }

    /// <summary>Speaks one of the three lines below a moment from now.</summary>
    public void Say(string line, float delay) => Object.SendAfter(delay, line);

    public void HeadShotChatter() => Chatter(hitVoiceFoley, HEAD_SHOT_SILENCE);

    public void FailureChatter() => Chatter(failVoiceFoley, FAILURE_SILENCE);

    public void NearMissChatter() => Chatter(missVoiceFoley, NEAR_MISS_SILENCE);

    protected override void OnCreate()
    {
        base.OnCreate();
        if (float.IsFinite(Constants.GameGlobals.sniperAimSpeed) && Constants.GameGlobals.sniperAimSpeed != 0)
            aimSpeed = Constants.GameGlobals.sniperAimSpeed;
        _zoomMin = _zoomMax = _zoomTarget = _zoomCurrent = minFieldOfView;
        SetZoomDial(DIAL_LIMIT);
        pitchTransform = observedTransform;
        if (isLocal && trapPlacementRing != null)
            trapPlacementRingObject = trapPlacementRing.Clone();
    }

    protected override void OnStart()
    {
        if (gameController == null || roomView.Live()?.InstantiationData is not [int playerID, ..] || !TakeSeat(playerID))
            return;

        gameController.gameStateListeners += OnChangeGameState;
        if (!isLocal)
            return;

        InitialiseRifle(RifleOfSeat(BEGINNERS_RIFLE));
        StartRoutine(HudScene.Show(HUD_SCENE));
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (gameController == null || !isLocal)
            return;

        if (_startUI && sniperUI != null)
            StartScope(sniperUI);
        _chatterTimer = MathF.Max(_chatterTimer - Clock.Delta, 0);
        ReadControls();
        UpdateAim();
        UpdateZoom();
        UpdateReload();
        UpdateStunned();
        UpdateTrapPreview();
    }

    protected override void OnDestroy()
    {
        if (isLocal)
            Input.PointerCaptured = false;
        gameController.Live()?.gameStateListeners -= OnChangeGameState;
        base.OnDestroy();
    }

    protected override void OnHitBySixteen(bool eightBit)
    {
        if (!hasOwnScope)
            return;

        SixteenStartTime = gameController.gameTimer;
        if (eightBit)
            sniperUI!.SwitchToEightBitRender();
        else
            sniperUI!.SwitchToSixteenBitRender();
        sniperUI.Shake(GameController.parameters.sniperHUDShakeAmplitude, GameController.parameters.sniperHUDHitBySixteenShakeDuration);
    }

    protected override void OnSixteenEnd()
    {
        if (!hasOwnScope)
            return;

        seat.sixteenTime += gameController.gameTimer - SixteenStartTime;
        sniperUI!.SwitchToNormalRender();
    }

    protected override void OnStunned()
    {
        if (!hasOwnScope)
            return;

        StunnedStartTime = gameController.gameTimer;
        sniperUI!.Shake(GameController.parameters.sniperHUDShakeAmplitude, GameController.parameters.sniperHUDStunnedShakeDuration);
    }

    protected override void OnStunnedEnd()
    {
        if (hasOwnScope)
            seat.stunnedTime += gameController.gameTimer - StunnedStartTime;
    }

    protected override void OnGadgetActivated(int index)
    {
        if (GetGadget(index) is not { } slot)
            return;

        SwitchScopeAid(slot, true);
        gameController.ObserveConsumption(slot.Consumed());
    }

    protected override void OnGadgetDeactivated(int index)
    {
        if (GetGadget(index) is { } slot)
            SwitchScopeAid(slot, false);
    }

    private static Ray LineOfFire(Camera camera) => camera.ViewportRay(new Vector2(0.5f));

    private void SwitchScopeAid(GadgetSlot slot, bool on)
    {
        if (slot.tag == GadgetTags.Thermal)
        {
            sniperUI.Live()?.ShowThermal(on);
        }
        else if (slot.tag == GadgetTags.Callout)
        {
            foreach (Thief thief in Thief.thieves)
                thief.calloutsDetected += on ? 1 : -1;
        }
    }

    private void OnChangeGameState(GameState oldState, GameState newState)
    {
        if (oldState == GameState.Intro)
            TakeAim();
        if (newState == GameState.Raze)
            ReleaseGameCamera();
    }

    private void TakeAim()
    {
        _zoomTarget = _zoomCurrent = dialledFieldOfView;
        if (!isLocal)
            return;

        TakeGameCamera();
        body.Live()?.Object.Active = false;
        _startUI = true;
        if (_initialisationData != null)
            ApplyRotation(_initialisationData._initialRotateX * HALF_ANGLE, _initialisationData._initialRotateY * HALF_ANGLE);
    }

    private void StartScope(SniperUI scope)
    {
        _startUI = false;
        ScreenFader fader = gameController.gameCamera.screenFader;
        fader.InitialiseTarget(scope.sniperScopeRender.Material.Live()?.MainTexture.Live() as RenderTexture);
        fader.Fade(0, 1, introFadeHoldTime, introFadeUpTime, null);
        scope.ShowScopedUI(true);
    }

    private void Chatter(FoleyAsset? line, float silence)
    {
        if (_chatterTimer >= 1 || gameController == null)
            return;

        audio.PlayDub(line);
        _chatterTimer = silence;
    }
}
