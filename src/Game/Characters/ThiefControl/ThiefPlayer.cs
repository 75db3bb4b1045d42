namespace Heist;

/// <summary>The thief of the human at this machine: clicks and keys steer it, markers show where it can go.</summary>
public partial class ThiefPlayer : ThiefController, Touchable
{
    private const string HUD_SCENE = "hud_thief";
    private const float FLOOR_REACH = 4;
    private const int GADGET_HIT_VIBRATION = 50;
    private const int BAG_HIT_VIBRATION = 100;
    private const int KNOCKED_OUT_VIBRATION = 200;
    private const int DIED_VIBRATION = 800;

    public ThiefCamera? thiefCamera;
    public CoverPoint? possibleChoice;

    private readonly List<CoverPoint> _pathChoices = [];
    private readonly TouchState _touchState = new();
    private int _numForwardPaths;
    private bool _showChoices;
    private bool _arriving;
    private float _movingTime;
    private float _movingDistance;
    private float _maxSpeed;
    private CoverPoint? _markedCoverPoint;

    public Camera? viewCamera { get; set; }
    public bool isLoading { get; set; } = true;
    public bool showingChoices => _showChoices;
    public Vector2 frameAimDelta => TutorialManager.inTutorial ? Vector2.Zero : _frameAimDelta;
    public Thief? spectatingTarget => thiefCamera.Live()?.spectatingTarget;
    public bool fadeInProgress => thiefCamera != null && thiefCamera.fadeInProgress;

    private bool hasHandsFull => thief.isWorking || thief.isUsingGadget;

    /// <summary>The point in the view, from -1 to 1 on both axes and kept a margin from the edges.</summary>
    public static Vector3 WorldToClampedViewportPoint(Camera camera, Vector3 p, Vector3 offset, float margin) =>
        ClampedPoint(camera, p, offset, new Vector2(margin));

    /// <summary>The same in units of half the screen's height.</summary>
    public static Vector3 WorldToClampedOrthoPoint(Camera camera, Vector3 p, Vector3 offset, float margin)
    {
        float aspect = (float)Screen.Width / Screen.Height;
        return ClampedPoint(camera, p, offset, new Vector2(margin / aspect, margin)) * new Vector3(aspect, 1, 1);
    }

    /// <summary>A hook for developers' builds, as are the next two.</summary>
    public void CheatEscape() { }

    public void CheatTeamKill() { }

    public void SpectateSniper(bool on) { }

    public override bool CanTaunt(bool outOfCover) => base.CanTaunt(outOfCover) && roundInPlay;

    public override void DoDodge()
    {
        if (CanDodge())
            base.DoDodge();
    }

    public void EndDodge() => thief.EndDodge();

    public override void TravelTo(CoverPoint c)
    {
        if (!canSetOut)
            return;

        _movingDistance = Vector3.Distance(StartOfRun(), c.GroundPosition);
        _movingTime = 0;
        base.TravelTo(c);
        _markedCoverPoint = c;
        gameController.ShowDestinationMarker(c.Object.Position);
    }

    public override void Move(float dt, out bool done)
    {
        base.Move(dt, out done);
        _movingTime += dt;
    }

    public override void Arrived()
    {
        ReportRunSpeed();
        base.Arrived();
        thief.SetTipToe(false);
        _showChoices = !thief.isFrozen && !thief.isGroundHoggin && !hasHandsFull;
        if (_markedCoverPoint != null)
            gameController.HideDestinationMarker();
        _arriving = true;
    }

    public override void OnArrivedFinalDestination()
    {
        ReportRunSpeed();
        base.OnArrivedFinalDestination();
        ClearCoverMarkers();
    }

    public override void ForceActivateGadget(int index, GadgetActivationFlags flags)
    {
        // The uses are counted before and after, so that a refused activation costs the player nothing.
        GadgetSlot? slot = GetGadget(index);
        int? before = slot?.state;
        base.ForceActivateGadget(index, flags);
        if (flags == GadgetActivationFlags.None && slot != null && slot.state != before)
            gameController.ObserveConsumption(slot.Consumed());
    }

    public override void GadgetHit(int damage)
    {
        Jolt(parameters.thiefHUDGadgetHitShakeDuration, GADGET_HIT_VIBRATION);
        base.GadgetHit(damage);
    }

    public override void BagHit()
    {
        Jolt(parameters.thiefHUDBagHitShakeDuration, BAG_HIT_VIBRATION);
        base.BagHit();
    }

    public override void KnockedOut()
    {
        Jolt(parameters.thiefHUDKnockedOutShakeDuration, KNOCKED_OUT_VIBRATION);
        base.KnockedOut();
    }

    public override void Died(bool headshot)
    {
        Jolt(parameters.thiefHUDDiedShakeDuration, DIED_VIBRATION);
        base.Died(headshot);
    }

    protected override void OnStart()
    {
        base.OnStart();
        viewCamera = gameController.gameCamera.mainCamera;
        thiefCamera = GameController.assets.thiefCameraTemplate.Clone().Get<ThiefCamera>()!;
        thiefCamera.player = this;
        CreateCoverMarkers();
        StartRoutine(HudScene.Show(HUD_SCENE, () => isLoading = false));
    }

    protected override void OnLateStep()
    {
        base.OnLateStep();
        if (gameController == null)
            return;

        UpdateCoverMarkers();
        UpdateTrapMarkers();
        UpdateDestinationMarker();
        if (!roundInPlay)
        {
            _frameAimDelta = Vector2.Zero;
            return;
        }

        if ((thief.inTaunt || thief.isTaunting) && _sprintFinger == NO_FINGER && _aimFinger == NO_FINGER && !tauntKeyHeld)
            CancelTaunt(true);
        TouchController.UpdateTouches(this, _touchState);
        ReadKeys();
        RebuildChoices();
        UpdateGesture();
        if (_arriving && thief.agentMode == AgentMode.Disabled && thief.inCover)
        {
            _arriving = false;
            TutorialRules.Raise(TutorialEvent.ENTER_COVER);
        }
    }

    private static Vector3 ClampedPoint(Camera camera, Vector3 p, Vector3 offset, Vector2 margin)
    {
        Vector3 local = camera.Object.ToLocalPoint(p) + offset;
        Vector3 seen = camera.WorldToViewport(camera.Object.ToWorldPoint(local with { Z = MathF.Max(local.Z, 1) }));
        return new Vector3(Vector2.Clamp(seen.XY, margin, Vector2.One - margin) * 2 - Vector2.One, seen.Z);
    }

    private Vector3 StartOfRun()
    {
        if (thief.coverPoint != null)
            return thief.coverPoint.GroundPosition;

        bool overFloor = Physics.Raycast(
            Object.Position + Vector3.Up,
            Vector3.Down,
            out RayHit floor,
            FLOOR_REACH,
            gameController.floorLayers
        );
        return overFloor ? floor.Point : Object.Position;
    }

    private void ReportRunSpeed()
    {
        if (_movingTime <= 0)
            return;

        float speed = _movingDistance / _movingTime;
        _maxSpeed = MathF.Max(_maxSpeed, speed);
        thief.roomView.Call(nameof(Thief.rpcMoveSpeed), RoomTargets.All, speed, _movingDistance);
    }

    private void Jolt(float seconds, int vibration)
    {
        FE.ThiefHUD.instance.Live()?.Shake(parameters.thiefHUDShakeAmplitude, seconds);
        gameController.Vibrate(vibration);
    }
}
