/*
 * Shows another thief or the sniper and makes the cuts between such views and the own one.
 * InitialiseSpectatedThief must set the samples first; FollowSpectatedThief then flies on from
 * them, guessing between one sample and the next. The other views read spectatingTarget and
 * spectateSniper for their look target. Where a cut is wanted _spectatingCancellation is set, and
 * UpdateCancelSpectatorCamera clears it after cutting.
 */
namespace Heist;

// The view of another thief or of the sniper, and the cut back from it.
public sealed partial class ThiefCamera
{
    private const float _followSpectatedThiefInterval = 0.1f;

    public float spectatingLookRate = 400;
    public float chopperFOV = 10;
    public float chopperSniperFOV = 40;
    public float chopperRagdollFOV = 5;

    private bool _spectatingCancellation;
    private float _followSpectatedThiefTimer;
    private Vector3 _followSpectatedThiefPreviousLookTarget;
    private Vector3 _followSpectatedThiefPreviousPosition;
    private Vector3 _followSpectatedThiefPosition;
    private Vector3 _followSpectagedThiefVelocity;
    private Vector3 _followSpectatedThiefLookTarget;

    public Thief? spectatingTarget { get; set; }

    public bool spectateSniper { get; set; }

    public void SpectateSniper(bool on)
    {
        spectateSniper = on;
        // Switching off asks for a cut back, switching on only when a thief was being watched; a
        // request that is already waiting is kept.
        _spectatingCancellation |= !on || spectatingTarget != null;
        LeaveAutomaticViews();
    }

    public void FollowSniper()
    {
        // The angle is set at once, not eased, and the spring is stopped so that the next MoveTo
        // starts from rest.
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
        // At 0 the next FollowSpectatedThief takes a sample at once. A null thief ends the
        // watching here and leaves the old samples unused.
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
        // While the thief is down the camera holds its place and only narrows its angle.
        if (IsDown(spectatingTarget))
        {
            EaseFieldOfView(chopperRagdollFOV);
            return;
        }

        if (_followSpectatedThiefTimer <= 0)
            SampleSpectatedThief(ComputeThiefLookTarget(spectatingTarget));
        // The guess grows as the timer runs down: at a speed of 5 with 0.04 s left of 0.1, it is
        // 0.06 * 5 = 0.3 past the sample.
        Vector3 travelled = (_followSpectatedThiefInterval - _followSpectatedThiefTimer) * _followSpectagedThiefVelocity;
        Vector3 lookGoal = _followSpectatedThiefPreviousLookTarget + travelled;
        _followSpectatedThiefPosition = _followSpectatedThiefPreviousPosition + travelled;

        MoveTo(_followSpectatedThiefPosition, false, 1);
        // The further off the goal, the quicker the turn: none when facing it, spectatingLookRate
        // at 60 degrees, and twice that from 90 degrees on.
        float facing = Maths.Clamp01(Vector3.Dot(Object.Forward, (lookGoal - Object.Position).Normalized));
        LookAt(lookGoal, spectatingLookRate * 2 * (1 - facing));
        EaseFieldOfView(chopperFOV);
    }

    /// <summary>The cut back from a spectated view, made once the screen is dark.</summary>
    public void UpdateCancelSpectatorCamera()
    {
        // On the way down the picture can still be seen, so the cut waits until the rise begins;
        // without a fade it is made at once.
        if (_gameFadeInProgress && !_gameWillFadeUp)
            return;

        if (spectatingTarget != null)
            CutToSpectated(spectatingTarget);
        else
            CutToOwn(OwnThief);
        _spectatingCancellation = false;
    }

    /// <summary>The other thief or the sniper, when one of them is watched.</summary>
    private Vector3? SpectatedPoint(Thief? other) =>
        other != null ? ComputeThiefLookTarget(other)
        : spectateSniper ? gameController.sniper.Live()?.Object.Position
        : null;

    private void SampleSpectatedThief(Vector3 lookTarget)
    {
        _followSpectagedThiefVelocity = (lookTarget - _followSpectatedThiefLookTarget) / _followSpectatedThiefInterval;
        _followSpectatedThiefPreviousLookTarget = _followSpectatedThiefLookTarget = lookTarget;
        // The flight goes on from its guessed place, so the camera's goal does not jump, while the
        // look target takes the thief's true place.
        _followSpectatedThiefPreviousPosition = _followSpectatedThiefPosition;
        _followSpectatedThiefTimer = _followSpectatedThiefInterval;
    }

    private void CutToSpectated(Thief thief)
    {
        Vector3 place = thief.Object.Position;
        // The height here and the Y of the direction below belong together: they aim the view at
        // LOOK_AT_THIEF_YOFFSET above the thief. With an offset.Y of 1.5 the camera stands 1.5
        // times that high and looks down by half of it.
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
        // Without a cover the view starts LOOK_AHEAD from the thief towards lastThiefPos, and the
        // ragdoll's hips then give the final place and direction, even for a thief on his feet.
        Vector3 origin = cover != null ? cover.cameraPosition : place + (lastThiefPos - place).Normalized * LOOK_AHEAD;
        CutTo(IsDown(thief) || cover == null ? GetRagdollLookParameters(thief, origin) : (origin, GetCoverCameraLookDirection(cover)));
    }

    private void CutTo((Vector3 Position, Vector3 Direction) view)
    {
        SnapMoveTo(view.Position);
        SnapLookAtDir(view.Direction);
    }
}
