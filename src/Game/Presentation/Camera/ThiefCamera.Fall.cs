namespace Heist;

// The view after a body that tumbles, alive or not.
public sealed partial class ThiefCamera
{
    private const float RAGDOLL_FOLLOW_RATE = 2;
    private const float RAGDOLL_LEAST_SPEED = 1;
    private const float RAGDOLL_STEEPEST_RISE = 0.8f;
    private const float INTERESTING_SPEED_SQUARED = 0.2f;
    private const float GETTING_UP_REACH = 1;

    /// <summary>Where the body that tumbles was last.</summary>
    private Vector3? _fallenTo;

    public static bool IsAnInterestingCorpse(Thief thief) =>
        IsDown(thief)
        && thief.ragdoll.rigidbodies[0].Live() is { IsKinematic: false } hips
        && hips.Velocity.LengthSquared() > INTERESTING_SPEED_SQUARED;

    public void FollowRagdoll(Thief thief)
    {
        (Vector3 position, Vector3 direction) = GetRagdollLookParameters(thief, Object.Position);
        float falling = MathF.Abs(thief.ragdoll.rigidbodies[0].Live()?.Velocity.Y ?? 0);
        Approach(position, MathF.Max(RAGDOLL_FOLLOW_RATE * falling, RAGDOLL_LEAST_SPEED));
        Object.Rotation = Rotations.Slerp(Object.Rotation, Rotations.Look(direction), RAGDOLL_FOLLOW_RATE * Clock.Delta);

        // The next view must go on from this picture, not from the one before the fall.
        FlattenRotation();
        smoothPositionVelocity = Vector3.Zero;
    }

    public (Vector3 Position, Vector3 Direction) GetRagdollLookParameters(Thief thief, Vector3 origin)
    {
        Vector3 hips = thief.ragdoll.bones[0].transform.Position;
        Vector3 sight = (hips - origin).Normalized;
        return (
            hips + sight.Flat.Normalized * offset.Z + Vector3.Up * (2 * LOOK_AT_THIEF_YOFFSET),
            sight.WithY(MathF.Min(sight.Y, RAGDOLL_STEEPEST_RISE))
        );
    }

    private static bool IsDown(Thief thief) => thief.ragdoll.awake || thief.isInjured;

    /// <summary>Fallen off a roof or carried off by a train, he is back where he stood before, and the camera is still there.</summary>
    private bool GetsUpElsewhere(Thief thief)
    {
        Vector3 hips = thief.hipBone.Position;
        bool elsewhere = !thief.ragdoll.awake && _fallenTo is { } fallenTo && Vector3.Distance(fallenTo, hips) > GETTING_UP_REACH;
        _fallenTo = thief.ragdoll.awake ? hips : null;
        return elsewhere;
    }

    private void UpdateFall(Thief thief)
    {
        if (GetsUpElsewhere(thief))
            CutBehindThief();
        _followOrigin = thief.Object.Position;
        FollowRagdoll(thief);
    }
}
