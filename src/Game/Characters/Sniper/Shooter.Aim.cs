namespace Heist;

// The aim, as the other peers follow it.
public partial class Shooter
{
    private const float REMOTE_AIM_RATE = 5;

    /// <summary>The aim node, whose rotation the other peers receive.</summary>
    public SceneObject observedTransform = null!;

    private Vector3 rotationVelocity;
    private Quaternion desiredRotation = Quaternion.Identity;

    public abstract Vector3 LookDir();

    public bool IsLookingAt(Pawn? pawn, float minDot) => pawn != null && (minDot <= 0 || IsLookingAt(pawn.Object.Position, minDot));

    public void OnSerializeView(RoomStream s, RoomMessageInfo info)
    {
        Quaternion aim = observedTransform.Rotation;
        s.Serialize(ref aim);
        if (s.IsWriting)
            return;

        // The short way round: an aim that passes north has not spun by a full turn.
        Vector3 from = desiredRotation.EulerAngles;
        Vector3 to = aim.EulerAngles;
        rotationVelocity = new Vector3(
            Maths.AngleBetween(from.X, to.X),
            Maths.AngleBetween(from.Y, to.Y),
            Maths.AngleBetween(from.Z, to.Z)
        );
        desiredRotation = aim;
    }

    protected bool IsLookingAt(Vector3 place, float minDot) =>
        Vector3.Dot((place - observedTransform.Position).Normalized, LookDir()) >= minDot;

    private void FollowReplicatedAim(float dt)
    {
        Quaternion aim = Rotations.Slerp(observedTransform.Rotation, desiredRotation, REMOTE_AIM_RATE * dt);
        observedTransform.Rotation = Rotations.Slerp(aim, Rotations.Euler(aim.EulerAngles + rotationVelocity), dt);
        rotationVelocity = Vectors.Lerp(rotationVelocity, Vector3.Zero, dt) with { Z = 0 };
    }
}
