namespace Heist;

/// <summary>A bone of a ragdoll, and where in the world it lay when the ragdoll was last put to sleep.</summary>
public sealed class RagdollBone
{
    public SceneObject transform = null!;
    public Vector3 sleepPosition;
    public Quaternion sleepRotation = Quaternion.Identity;
}
