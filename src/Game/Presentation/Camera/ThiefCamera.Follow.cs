namespace Heist;

// The view from behind: at rest in the intro, then on the run.
public sealed partial class ThiefCamera
{
    /// <summary>From the thief: x to the right, y up, z along the camera's level line of sight, so behind is negative.</summary>
    public Vector3 offset;
    public Vector3 sprintOffset;
    public Vector3 offMeshLinkOffset;
    public float sprintFOV = 85;
    public float offMeshLinkFOV = 70;

    /// <summary>How far the thief runs from a cover before the camera follows.</summary>
    public float followEngageDistance = 1.5f;

    public float offmeshLinkMoveStiffness = 5;
    public float sprintingMoveStiffness = 5;
    public bool tweakSprinting;

    /// <summary>How high over the ground the views look that are after a thief.</summary>
    public float LOOK_AT_THIEF_YOFFSET = 2;

    private Vector3 lastThiefPos;

    /// <summary>Near it the camera only turns, and does not follow yet.</summary>
    private Vector3 _followOrigin;

    public Vector3 ComputeThiefLookTarget(Thief thief) => thief.position + Vector3.Up * LOOK_AT_THIEF_YOFFSET;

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

    private static bool Sprints(Thief thief) => thief.thiefController != null && thief.sprinting;

    private void UpdateIntro()
    {
        Object.Rotation = Rotations.Look(OwnThief.Object.Forward.Flat);
        Object.Position = OwnThief.position + Object.Forward * offset.Z + Object.Up * offset.Y;
        lastThiefPos = OwnThief.position;
    }

    private void UpdateRun(Thief thief)
    {
        if (_wasUsingCoverCamera)
            FlattenRotation();
        _wasUsingCoverCamera = false;
        FollowThief(thief, spectatingTarget);
    }

    private void SnapBehindThief()
    {
        Vector3 target = ComputeThiefLookTarget(OwnThief);
        SnapMoveTo(GetFollowPosition(OwnThief, target));
        SnapLookAt(target);
    }

    private void CutBehindThief()
    {
        PerformFadeUp();
        SnapBehindThief();
    }
}
