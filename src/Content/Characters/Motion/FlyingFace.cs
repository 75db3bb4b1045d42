using static Content.Characters.ModelSpace;

namespace Content.Characters;

/// <summary>The face that a deadly hit knocks out of the hood. It tumbles, bounces and comes to rest nose up, in the figure's own space.</summary>
internal sealed class FlyingFace
{
    private const float Gravity = 9.8f;
    private const float RestHeight = 0.05f;
    private const float Bounce = 0.4f;

    private static readonly Vector3 FromBone = new(0, 0.16f, 0.16f);

    private Vector3 centre;
    private Vector3 velocity = new(0.9f, 2.8f, 0.5f);
    private Quaternion turn;
    private bool hasLanded;

    public FlyingFace(PosedBones bones) =>
        (centre, turn) = (bones.Place(Bone.Loose) + Rotate(FromBone, bones.Turn(Bone.Loose)), bones.Turn(Bone.Loose));

    public void Fly(PosedBones bones, float seconds)
    {
        velocity.Y -= Gravity * seconds;
        centre += velocity * seconds;
        if (centre.Y < RestHeight)
        {
            centre.Y = RestHeight;
            velocity = velocity with { Y = -velocity.Y } * Bounce;
            hasLanded = true;
        }
        turn = hasLanded
            ? Quaternion.Slerp(turn, Turned(-90, 40), Maths.Damping(12, seconds))
            : Turned(-620 * seconds, 60 * seconds) * turn;
        (bones.Place(Bone.Loose), bones.Turn(Bone.Loose)) = (centre - Rotate(FromBone, turn), turn);
    }
}
