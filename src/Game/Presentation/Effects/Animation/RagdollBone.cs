namespace Heist;

/// <summary>A bone of a ragdoll, and where in the world it lay when the ragdoll was last put to sleep.</summary>
public sealed class RagdollBone
{
    public SceneObject transform = null!;
    public Vector3 sleepPosition;
    public Quaternion sleepRotation = Quaternion.Identity;

    private Quaternion lastGoal;

    internal void Sleep()
    {
        sleepPosition = transform.Position;
        lastGoal = sleepRotation = transform.Rotation;
    }

    /// <summary>Keeps to the way round on which it set out: taking the shorter one each frame would flip a limb that is about half a turn off.</summary>
    internal void BlendFromSleep(float share)
    {
        Quaternion goal = transform.Rotation;
        lastGoal = Quaternion.Dot(goal, lastGoal) < 0 ? -goal : goal;
        transform.Rotation = Quaternion.Normalize(sleepRotation * (1 - share) + lastGoal * share);
    }
}
