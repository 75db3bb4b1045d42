/*
 * Turns the local player's touches and keys into orders for one thief and keeps the markers on
 * screen in step with it. OnStart sets up the camera, the cover markers and the HUD. OnLateStep
 * then drives each frame: markers first, and only while the round is in play the taunt check,
 * touches, keys, choices and gesture, in that order. The travel overrides wrap the base class's
 * movement with the destination marker and with the distance and time of the current run.
 */
namespace Heist;

/// <summary>The thief of the human at this machine: clicks and keys steer it, markers show where it can go.</summary>
public partial class ThiefPlayer : ThiefController, Touchable
{
    private const string HUD_SCENE = "hud_thief";

    public ThiefCamera? thiefCamera;

    private bool _arriving;

    public Camera? viewCamera { get; set; }
    public bool isLoading { get; set; } = true;
    public Thief? spectatingTarget => thiefCamera.Live()?.spectatingTarget;
    public bool fadeInProgress => thiefCamera != null && thiefCamera.fadeInProgress;

    private bool hasHandsFull => thief.isWorking || thief.isUsingGadget;

    /// <summary>The point in the view, from -1 to 1 on both axes and kept a margin from the edges.</summary>
    public static Vector3 WorldToClampedViewportPoint(Camera camera, Vector3 p, Vector3 offset, float margin) =>
        ClampedPoint(camera, p, offset, new Vector2(margin));

    /// <summary>The same in units of half the screen's height.</summary>
    public static Vector3 WorldToClampedOrthoPoint(Camera camera, Vector3 p, Vector3 offset, float margin)
    {
        // Dividing the margin by the aspect makes it equally wide on both axes. At 1920 by 1080 a
        // margin of 0.1 becomes 0.056 of the width, which is 108 pixels, the same as 0.1 of the
        // height. The result's x is then stretched from 1 to 1.78 at the edge.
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

        // The run's figures are reset before the base call, so that whatever it sets off already
        // counts towards the new run.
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
        // Only noted here. OnLateStep raises the tutorial's event once the agent is disabled and
        // the thief is in cover, then clears the flag, so one arrival raises it once at most.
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

    protected override void OnStart()
    {
        base.OnStart();
        viewCamera = gameController.gameCamera.mainCamera;
        thiefCamera = GameController.assets.thiefCameraTemplate.Clone().Get<ThiefCamera>()!;
        thiefCamera.player = this;
        CreateCoverMarkers();
        // isLoading stays true until the HUD scene calls back.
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
            // Without this the last aim movement of a round would still be standing when the next
            // one begins.
            _frameAimDelta = Vector2.Zero;
            return;
        }

        // A taunt lasts only while a finger or the key holds it. This runs before UpdateTouches,
        // so it judges by the fingers as the previous frame left them.
        if ((inTaunt || thief.isTaunting) && _sprintFinger == NO_FINGER && _aimFinger == NO_FINGER && !tauntKeyHeld)
            CancelTaunt(true);
        TouchController.UpdateTouches(this, _touchState);
        ReadKeys();
        RebuildChoices();
        UpdateGesture();
        if (_arriving && agentMode == AgentMode.Disabled && thief.inCover)
        {
            _arriving = false;
            TutorialRules.Raise(TutorialEvent.ENTER_COVER);
        }
    }

    private static Vector3 ClampedPoint(Camera camera, Vector3 p, Vector3 offset, Vector2 margin)
    {
        // The offset is added along the camera's own axes. Depth is then raised to at least 1,
        // because a point behind the camera would be projected mirrored. With a margin of 0.1, a
        // point seen at x 1.3 is held at 0.9 and returned as 0.8.
        Vector3 local = camera.Object.ToLocalPoint(p) + offset;
        Vector3 seen = camera.WorldToViewport(camera.Object.ToWorldPoint(local with { Z = MathF.Max(local.Z, 1) }));
        return new Vector3(Vector2.Clamp(seen.XY, margin, Vector2.One - margin) * 2 - Vector2.One, seen.Z);
    }
}
