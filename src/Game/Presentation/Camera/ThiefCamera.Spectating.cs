namespace Heist;

// The views of a thief who is out of the round: its own end, then the surveillance cameras, another thief or the sniper.
public sealed partial class ThiefCamera
{
    private const float _followSpectatedThiefInterval = 0.1f;
    private const float CHANNEL_WOBBLE_TIME = 0.3f;
    private const float INTERESTING_SPEED_SQUARED = 0.2f;

    public static bool IsAnInterestingCorpse(Thief thief) =>
        IsDown(thief)
        && thief.ragdoll.rigidbodies[0].Live() is { IsKinematic: false } hips
        && hips.Velocity.LengthSquared() > INTERESTING_SPEED_SQUARED;

    public void UpdateDead()
    {
        if (WatchOthers())
            return;

        if (IsAnInterestingCorpse(OwnThief))
        {
            FollowRagdoll(OwnThief);
        }
        else if (_deadTimer > 0)
        {
            FollowThief(OwnThief, spectatingTarget);
        }
        else
        {
            Object.Position = _deathPosition;
            Object.LookAt(ComputeThiefLookTarget(OwnThief));
            targetFOV = FOV;
            UpdateFieldOfView();
        }
        _deathPosition = Object.Position;
    }

    public void UpdateEscaped()
    {
        if (!WatchOthers())
            UseCoverCamera(OwnThief, spectatingTarget);
    }

    public void BeginSpectating()
    {
        if (CCTVCam.Instance is { } rig)
        {
            if (_cctvView == null)
                SelectView(rig.SelectClosestView(Object.Position));
            ShowTape(true);
        }

        // Without cameras the panel never counts as spectating, and would begin anew in every frame.
        if (!_panelBegun)
            Panel.Live()?.BeginSpectating();
        _panelBegun = Panel != null;
    }

    public void EndSpectating()
    {
        LeaveSurveillance();
        _spectatingCancellation = true;
        LeaveAutomaticViews();
    }

    public void SelectView(CCTVCamView view)
    {
        if (view == _cctvView)
            return;

        _cctvView = view;
        Object.SetPose(view._position, view._rotation);
        targetFOV = view._fieldOfView;
        UpdateFieldOfView();
        _gameCamera.Live()?.screenFader.DoWobble(CHANNEL_WOBBLE_TIME);
    }

    public void UpdateSpectating()
    {
        if (_cctvView != null && CCTVCam.Instance is { } rig)
            SelectView(rig.CurrentView);
    }

    /// <summary>The cut back from a spectated view, made once the screen is dark.</summary>
    public void UpdateCancelSpectatorCamera()
    {
        if (_gameFadeInProgress && !_gameWillFadeUp)
            return;

        if (spectatingTarget != null)
            CutToSpectated(spectatingTarget);
        else
            CutToOwn(OwnThief);
        _spectatingCancellation = false;
    }

    public void SpectateSniper(bool on)
    {
        spectateSniper = on;
        _spectatingCancellation |= !on || spectatingTarget != null;
        LeaveAutomaticViews();
    }

    public void FollowSniper()
    {
        if (gameController.sniper != null)
            (targetFOV, smoothPositionVelocity) = (chopperSniperFOV, Vector3.Zero);
        else
            SpectateSniper(false);
        UpdateFieldOfView();
    }

    public void InitialiseSpectatedThief(Thief? thief)
    {
        _gameCamera.Live()?.AddOverlayLayer(Layers.SniperScopeEffect);
        spectatingTarget = thief;
        _followSpectatedThiefTimer = 0;
        if (thief == null)
            return;

        _followSpectatedThiefPreviousLookTarget = _followSpectatedThiefLookTarget = ComputeThiefLookTarget(thief);
        _followSpectatedThiefPreviousPosition = _followSpectatedThiefPosition = GetFollowPosition(thief, _followSpectatedThiefLookTarget);
        _followSpectagedThiefVelocity = Vector3.Zero;
    }

    /// <summary>Flies along with the spectated thief as a helicopter would: it samples the thief's speed and guesses in between.</summary>
    public void FollowSpectatedThief()
    {
        if (spectatingTarget == null)
            return;

        _followSpectatedThiefTimer -= Clock.Delta;
        if (IsDown(spectatingTarget))
        {
            EaseFieldOfView(chopperRagdollFOV);
            return;
        }

        if (_followSpectatedThiefTimer <= 0)
            SampleSpectatedThief(ComputeThiefLookTarget(spectatingTarget));
        Vector3 travelled = (_followSpectatedThiefInterval - _followSpectatedThiefTimer) * _followSpectagedThiefVelocity;
        Vector3 lookGoal = _followSpectatedThiefPreviousLookTarget + travelled;
        _followSpectatedThiefPosition = _followSpectatedThiefPreviousPosition + travelled;

        MoveTo(_followSpectatedThiefPosition, false, 1);
        float facing = Maths.Clamp01(Vector3.Dot(Object.Forward, (lookGoal - Object.Position).Normalized));
        LookAt(lookGoal, spectatingLookRate * 2 * (1 - facing));
        EaseFieldOfView(chopperFOV);
    }

    private static bool IsDown(Thief thief) => thief.ragdoll.awake || thief.isInjured;

    private void SampleSpectatedThief(Vector3 lookTarget)
    {
        _followSpectagedThiefVelocity = (lookTarget - _followSpectatedThiefLookTarget) / _followSpectatedThiefInterval;
        _followSpectatedThiefPreviousLookTarget = _followSpectatedThiefLookTarget = lookTarget;
        _followSpectatedThiefPreviousPosition = _followSpectatedThiefPosition;
        _followSpectatedThiefTimer = _followSpectatedThiefInterval;
    }

    /// <summary>Counts down to the surveillance views and runs them. False while the view still belongs to the own thief.</summary>
    private bool WatchOthers()
    {
        _deadTimer = MathF.Max(0, _deadTimer - Clock.Delta);
        if (_deadTimer == 0 && !_deadSwitchedView && gameController.state == GameState.Play)
            BeginSpectating();

        if (_spectatingCancellation)
            UpdateCancelSpectatorCamera();
        else if (_cctvView != null || spectatingTarget != null || spectateSniper)
            UpdateSpectating();
        else
            return false;
        return true;
    }

    private void ShowTape(bool on) => _gameCamera.Live()?.screenFader.ApplyVCR = on;

    private void LeaveSurveillance()
    {
        (_cctvView, _panelBegun) = (null, false);
        ShowTape(false);
        Panel.Live()?.EndSpectating();
    }

    /// <summary>A thief who is brought back while watching the cameras gets its own view again.</summary>
    private void ReturnFromSurveillance()
    {
        bool wasWatching = _cctvView != null;
        LeaveSurveillance();
        if (!wasWatching)
            return;

        targetFOV = FOV;
        CutBehindThief();
    }

    private void LeaveAutomaticViews()
    {
        if (_mode is not (Mode.Escaped or Mode.Dead))
            return;
        _deadSwitchedView = true;
        if (_spectatingCancellation)
            PerformFade();
    }

    private void CutToSpectated(Thief thief)
    {
        Vector3 place = thief.Object.Position;
        Vector3 origin = place + (place - Object.Position).Flat.Normalized * offset.Z + Vector3.Up * (offset.Y * LOOK_AT_THIEF_YOFFSET);
        CutTo(
            IsDown(thief)
                ? GetRagdollLookParameters(thief, origin)
                : (origin, (place - origin).WithY((1 - offset.Y) * LOOK_AT_THIEF_YOFFSET))
        );
    }

    private void CutToOwn(Thief thief)
    {
        CoverPoint? cover = LastCover(thief);
        Vector3 place = thief.Object.Position;
        Vector3 origin = cover != null ? cover.cameraPosition : place + (lastThiefPos - place).Normalized * LOOK_AHEAD;
        CutTo(IsDown(thief) || cover == null ? GetRagdollLookParameters(thief, origin) : (origin, GetCoverCameraLookDirection(cover)));
    }

    private void CutTo((Vector3 Position, Vector3 Direction) view)
    {
        SnapMoveTo(view.Position);
        SnapLookAtDir(view.Direction);
    }
}
