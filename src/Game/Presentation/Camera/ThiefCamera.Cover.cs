/*
 * UpdateCover notes where the thief stood when the cover view began, then UseCoverCamera moves,
 * turns and zooms the camera for that frame. The look target comes from a spectated point first,
 * then a taunt, then the cover's own direction. UpdateRun clears _wasUsingCoverCamera when the
 * follow view takes over, so the next cover notes a new origin.
 */
namespace Heist;

// The view from a cover, or from the one that he is about to reach.
public sealed partial class ThiefCamera
{
    private const float HEAD_LOOK_DISTANCE = 1000;

    public float coverLookRate = 400;
    public float tauntingLookRate = 100;
    public float defaultLookWeight = 0.8f;

    /// <summary>How far before it a fixed view looks.</summary>
    public float LOOK_AHEAD = 3;

    /// <summary>
    /// Copied from isFrozen during a taunt, so the taunt view lasts while he is frozen even after
    /// isTaunting has ended.
    /// </summary>
    private bool frozenTaunt;
    private bool _wasUsingCoverCamera;

    public void UseCoverCamera(Thief thief, Thief? other)
    {
        if (thief.thiefController == null || LastCover(thief) is not { } cover)
            return;

        Vector3 target;
        Vector3 headTarget;
        float rate;
        bool taunting = false;
        if (SpectatedPoint(other) is { } spectated)
        {
            target = spectated;
            headTarget = spectated;
            rate = spectatingLookRate;
        }
        else if (thief.isTaunting || frozenTaunt)
        {
            (frozenTaunt, taunting) = (thief.isFrozen, true);
            target = ComputeThiefLookTarget(thief);
            headTarget = Vector3.Zero;
            rate = tauntingLookRate;
        }
        else
        {
            Vector3 view = GetCoverCameraLookDirection(cover);
            // Maps the dot product from -1..1 to 0..1: facing away turns at coverLookRate, facing
            // the view at lookRate, and a right angle halfway between. A hurt or escaped thief
            // gets 0, so coverLookRate.
            float facing = thief.health < 1 || thief.escaped ? 0 : (Vector3.Dot(Object.Forward, view.Normalized) + 1) / 2;
            target = Object.Position + view;
            headTarget = Object.Position + Object.Forward * HEAD_LOOK_DISTANCE;
            rate = Maths.Lerp(coverLookRate, lookRate, facing);
        }

        MoveTo(ComputeTweakedPosition(cover.cameraPosition), false, 1);
        LookAt(target, rate);
        EaseFieldOfView(cover.cameraFOV);
        if (thief.animator != null)
            thief.SetLookAt(headTarget, taunting ? 0 : defaultLookWeight, taunting);
    }

    public Vector3 GetCoverCameraLookDirection(CoverPoint cover) => cover.cameraRotation * Vector3.Forward * LOOK_AHEAD;

    /// <summary>
    /// The old cover keeps the view in place when the current one is gone.
    /// </summary>
    [ReturnsLive]
    private static CoverPoint? LastCover(Thief thief) => thief.coverPoint.Live() ?? thief.oldCoverPoint.Live();

    private static bool MayUseCoverCamera(Thief thief) =>
        thief.coverPoint.Live() is { useCamera: true, type: not CoverType.FinalDestination }
        && (thief.inCover || thief.leaseStatus == LeaseStatus.Granted);

    private void UpdateCover(Thief thief)
    {
        // Only the first frame in cover sets the origin, from which FollowThief measures
        // followEngageDistance.
        if (!_wasUsingCoverCamera)
            _followOrigin = thief.Object.Position;
        _wasUsingCoverCamera = true;
        UseCoverCamera(thief, spectatingTarget);
    }
}
