namespace Heist;

/// <summary>Hands a body from its animation to physics and blends it back. The first bone and the first body are the hips.</summary>
public sealed class Ragdoll
{
    private const float BLEND_SECONDS = 0.5f;

    public readonly List<RagdollBone> bones = [];
    public readonly List<Body> rigidbodies = [];
    public readonly List<LimbJoint> joints = [];
    public RagdollBone leftLeg = null!;
    public RagdollBone rightLeg = null!;
    public RagdollBone head = null!;

    /// <summary>From 0 to 1 on the way back to the animation.</summary>
    public float blendTime;
    public bool blending;
    public bool awake;
    public bool permaFreeze;

    public bool sleeping => !awake && !blending;

    public Vector3 hipsSleepOffset => Hips.sleepPosition - Hips.transform.Position;

    public Vector3 sleepDirection => Heading(leftLeg.sleepPosition, rightLeg.sleepPosition, head.sleepPosition);

    public Vector3 animateDirection => Heading(leftLeg.transform.Position, rightLeg.transform.Position, head.transform.Position);

    private RagdollBone Hips => bones[0];

    public void WakeUp(Action<Body>? action)
    {
        if (permaFreeze)
            return;

        foreach (Body body in rigidbodies)
            body.IsKinematic = false;
        foreach (Body body in rigidbodies)
            action?.Invoke(body);
        blendTime = 0;
        blending = false;
        awake = true;
    }

    /// <summary>Gives the hips this velocity over the ground, and all else the same change, so that the body tumbles on and falls as it did.</summary>
    public void Drift(Vector3 velocity)
    {
        Vector3 change = (velocity - rigidbodies[0].Velocity).Flat;
        foreach (Body body in rigidbodies)
            body.Velocity += change;
    }

    /// <summary>The sign of the result tells which way up the body lies.</summary>
    public float Sleep()
    {
        if (!permaFreeze)
        {
            foreach (Body body in rigidbodies)
                body.IsKinematic = true;
            foreach (RagdollBone bone in bones)
                bone.Sleep();
            blendTime = 0;
            blending = awake;
            awake = false;
            Hips.transform.Position = Hips.sleepPosition;
        }
        return -Hips.transform.Up.Y;
    }

    public void PermaFreeze()
    {
        Sleep();
        foreach (LimbJoint joint in joints)
            joint.Destroy();
        foreach (Body body in rigidbodies)
            body.Destroy();
        permaFreeze = true;
    }

    /// <summary>After the animation has posed the frame: pulls that pose back towards the one in which the body lay.</summary>
    public void UpdateBlend()
    {
        blendTime += Clock.Delta / BLEND_SECONDS;
        float share = Maths.Clamp01(blendTime);
        Hips.transform.Position = Vectors.Lerp(Hips.sleepPosition, Hips.transform.Position, share);
        foreach (RagdollBone bone in bones)
            bone.BlendFromSleep(share);
        blending = share < 1;
    }

    private static Vector3 Heading(Vector3 leftLeg, Vector3 rightLeg, Vector3 head) => (head - (leftLeg + rightLeg) / 2).Flat.Normalized;
}
