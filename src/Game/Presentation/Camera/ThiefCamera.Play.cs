/*
 * Picks one view a frame for the player's own thief and steers the camera to it. UpdatePlay tries
 * them in order: an affliction, a cover, a claimed fixed camera, then the run. The views work out
 * a place, a point to look at and a field of view for the shared spring and turn, except the
 * ragdoll's, which moves the camera at its own pace. The others leave the thief's place in
 * _followOrigin, and FollowThief holds the camera still until the thief is far enough from it.
 */
namespace Heist;

// The views of a thief who is in the round: after the tumbling body, from a cover, from a fixed place, or from behind.
public sealed partial class ThiefCamera
{
    private const float HEAD_LOOK_DISTANCE = 1000;
    private const float RAGDOLL_FOLLOW_RATE = 2;
    private const float RAGDOLL_LEAST_SPEED = 1;
    private const float RAGDOLL_STEEPEST_RISE = 0.8f;

    public Vector3 ComputeThiefLookTarget(Thief thief) => thief.position + Vector3.Up * LOOK_AT_THIEF_YOFFSET;

    /// <summary>
    /// The camera stays on the side of the thief where it already is, because the offset is turned
    /// to the flat line from its foreseen place to the target. Right above or below the target that
    /// line has no direction, so the thief's own heading serves.
    /// </summary>
    public Vector3 GetFollowPosition(Thief thief, Vector3 target)
    {
        Vector3 sight = (target - (Object.Position + smoothPositionVelocity * Clock.Delta)).Flat;
        if (sight.LengthSquared() <= 1e-6f)
            sight = thief.Object.Forward.Flat;
        Vector3 behind =
            thief.inOffMeshLink && _tweakVolume == null ? offMeshLinkOffset
            : Sprints(thief) || tweakSprinting ? sprintOffset
            : offset;
        return thief.Object.Position + Rotations.Look(sight) * behind;
    }

    public void FollowThief(Thief thief, Thief? other)
    {
        Vector3? spectated = SpectatedPoint(other);
        Vector3 target = spectated ?? ComputeThiefLookTarget(thief);
        float rate =
            spectated != null ? spectatingLookRate
            : thief.coverPoint != null ? lookRate
            : coverLookRate;
        if (spectated == null && thief.backtracking && _lookRotation != Vector2.Zero)
            FlattenRotation();

        Thief runner = other.Live() ?? thief;
        (float stiffness, float fov) =
            runner.inOffMeshLink ? (offmeshLinkMoveStiffness, offMeshLinkFOV)
            : Sprints(runner) || tweakSprinting ? (sprintingMoveStiffness, sprintFOV)
            : (1, FOV);

        bool ownRun = spectated == null && !thief.backtracking;
        // Near _followOrigin the camera keeps its place and last direction, so a few steps out of
        // a cover do not drag it along. Backtracking, a watched target or an off-mesh link makes
        // it follow at once.
        if (!ownRun || thief.inOffMeshLink || Vector3.Distance(thief.Object.Position, _followOrigin) >= followEngageDistance)
        {
            MoveTo(ComputeTweakedPosition(GetFollowPosition(thief, target)), ownRun && !Sprints(runner), stiffness);
            LookAt(target, rate);
        }
        else
        {
            LookAtDir(_lookDirection, rate);
        }
        EaseFieldOfView(fov);
    }

    public void FollowRagdoll(Thief thief)
    {
        (Vector3 position, Vector3 direction) = GetRagdollLookParameters(thief, Object.Position);
        float falling = MathF.Abs(thief.ragdoll.rigidbodies[0].Live()?.Velocity.Y ?? 0);
        // A body that falls at 10 is followed at 20; the least speed still brings the camera to
        // one that lies still.
        Approach(position, MathF.Max(RAGDOLL_FOLLOW_RATE * falling, RAGDOLL_LEAST_SPEED));
        Object.Rotation = Rotations.Slerp(Object.Rotation, Rotations.Look(direction), RAGDOLL_FOLLOW_RATE * Clock.Delta);

        // The next view must go on from this picture, not from the one before the fall.
        FlattenRotation();
        smoothPositionVelocity = Vector3.Zero;
    }

    /// <summary>
    /// Only the upward view is limited: a Y of 0.95 becomes 0.8, while a view downwards stays as
    /// steep as it is.
    /// </summary>
    public (Vector3 Position, Vector3 Direction) GetRagdollLookParameters(Thief thief, Vector3 origin)
    {
        Vector3 hips = thief.ragdoll.bones[0].transform.Position;
        Vector3 sight = (hips - origin).Normalized;
        return (
            hips + sight.Flat.Normalized * offset.Z + Vector3.Up * (2 * LOOK_AT_THIEF_YOFFSET),
            sight.WithY(MathF.Min(sight.Y, RAGDOLL_STEEPEST_RISE))
        );
    }

    public void UseCoverCamera(Thief thief, Thief? other)
    {
        if (thief.thiefController == null || LastCover(thief) is not { } cover)
            return;

        Vector3 target;
        Vector3 headTarget;
        float rate;
        // A taunt view outlasts isTaunting while frozenTaunt is set. That flag is renewed from
        // isFrozen in each such pass, so the view ends one call after the thaw is seen.
        bool taunting = false;
        if (SpectatedPoint(other) is { } spectated)
        {
            (target, headTarget, rate) = (spectated, spectated, spectatingLookRate);
        }
        else if (thief.isTaunting || frozenTaunt)
        {
            (frozenTaunt, taunting) = (thief.isFrozen, true);
            (target, headTarget, rate) = (ComputeThiefLookTarget(thief), Vector3.Zero, tauntingLookRate);
        }
        else
        {
            Vector3 view = GetCoverCameraLookDirection(cover);
            // Runs from 0, looking the opposite way, to 1, looking along the cover's view; at a
            // right angle it is 0.5 and the rate lies midway between coverLookRate and lookRate.
            float facing = thief.health < 1 || thief.escaped ? 0 : (Vector3.Dot(Object.Forward, view.Normalized) + 1) / 2;
            (target, headTarget, rate) = (
                Object.Position + view,
                Object.Position + Object.Forward * HEAD_LOOK_DISTANCE,
                Maths.Lerp(coverLookRate, lookRate, facing)
            );
        }

        MoveTo(ComputeTweakedPosition(cover.cameraPosition), false, 1);
        LookAt(target, rate);
        EaseFieldOfView(cover.cameraFOV);
        if (thief.animator != null)
            thief.SetLookAt(headTarget, taunting ? 0 : defaultLookWeight, taunting);
    }

    public void UseWorldCamera(Thief thief, Thief? other)
    {
        if (thief.thiefController == null || worldCamera == null)
            return;

        MoveTo(worldCamera.cameraPosition, false, 1);
        // Unless something is watched, the point lies ahead of the fixed camera's place, not of
        // this camera's, so the view comes to match cameraRotation as the spring arrives.
        if (SpectatedPoint(other) is { } spectated)
            LookAt(spectated, spectatingLookRate);
        else
            LookAt(worldCamera.cameraPosition + worldCamera.cameraRotation * Vector3.Forward * LOOK_AHEAD, lookRate);
        EaseFieldOfView(worldCamera.cameraFOV);
    }

    private static bool Sprints(Thief thief) => thief.thiefController != null && thief.sprinting;

    [ReturnsLive]
    private static CoverPoint? LastCover(Thief thief) => thief.coverPoint.Live() ?? thief.oldCoverPoint.Live();

    /// <summary>
    /// A granted lease is enough, so the camera can go to the cover before the thief is in it.
    /// </summary>
    private static bool MayUseCoverCamera(Thief thief) =>
        thief.coverPoint.Live() is { useCamera: true, type: not CoverType.FinalDestination }
        && (thief.inCover || thief.leaseStatus == LeaseStatus.Granted);

    /// <summary>The other thief or the sniper, when one of them is watched.</summary>
    private Vector3? SpectatedPoint(Thief? other) =>
        other != null ? ComputeThiefLookTarget(other)
        : spectateSniper ? gameController.sniper.Live()?.Object.Position
        : null;

    private void SnapBehindThief()
    {
        // The order matters: the place is found from the old position, and SnapLookAt measures
        // from the new one.
        Vector3 target = ComputeThiefLookTarget(OwnThief);
        SnapMoveTo(GetFollowPosition(OwnThief, target));
        SnapLookAt(target);
    }

    private void CutBehindThief()
    {
        // The fade starts from black, which hides the jump. If a fade is already running it is
        // left alone, and the jump still happens.
        PerformFadeUp();
        SnapBehindThief();
    }

    /// <summary>The camera has followed a fall from a roof, and the thief gets up where he stood before.</summary>
    private bool IsLeftBelow(Thief thief) => thief.ragdoll.sleeping && Object.Position.Y < thief.Object.Position.Y;

    private void UpdateIntro()
    {
        // The place is built from Object.Forward and Object.Up, so the turn must come first.
        Object.Rotation = Rotations.Look(OwnThief.Object.Forward.Flat);
        Object.Position = OwnThief.position + Object.Forward * offset.Z + Object.Up * offset.Y;
        lastThiefPos = OwnThief.position;
    }

    private void UpdatePlay()
    {
        Thief thief = OwnThief;
        if (thief.AnyAffliction)
        {
            _followOrigin = thief.Object.Position;
            if (IsLeftBelow(thief))
                CutBehindThief();
            FollowRagdoll(thief);
        }
        else if (MayUseCoverCamera(thief))
        {
            if (!_wasUsingCoverCamera)
                _followOrigin = thief.Object.Position;
            _wasUsingCoverCamera = true;
            UseCoverCamera(thief, spectatingTarget);
            // UseCoverCamera sets the head's look itself; going on would reach the call at the end
            // that sets its weight to 0.
            return;
        }
        else if (worldCamera != null)
        {
            _followOrigin = thief.Object.Position;
            UseWorldCamera(thief, spectatingTarget);
        }
        else
        {
            // The flag stays set through a fall or a fixed camera, so the first frame of the run
            // after a cover still takes the free look into the tracked rotation, and the picture
            // does not swing back.
            if (_wasUsingCoverCamera)
                FlattenRotation();
            _wasUsingCoverCamera = false;
            FollowThief(thief, spectatingTarget);
        }
        thief.SetLookAt(Vector3.Zero, 0, false);
    }
}
