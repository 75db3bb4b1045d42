namespace Stage;

public sealed partial class Animator
{
    private Poser? poser;
    private float deltaYaw;

    /// <summary>Whether root motion moves the object by itself when no <see cref="IRootMotionListener"/> takes it.</summary>
    public bool AppliesRootMotion { get; set; }

    /// <summary>How far the animation wants to move the object in this frame, in the world.</summary>
    public Vector3 DeltaPosition { get; private set; }

    /// <summary>The object's rotation with this frame's turn added.</summary>
    public Quaternion RootRotation => Quaternion.Normalize(Rotations.Yaw(deltaYaw) * Object.Rotation);

    /// <summary>The point in the world that the head turns to, as far as <see cref="LookWeight"/> says.</summary>
    public Vector3 LookTarget { get; set; }

    public float LookWeight { get; set; }

    /// <summary>How far the soles lie below the foot bones.</summary>
    public float SoleHeight => Object.Get<Skeleton>()?.SoleHeight ?? 0;

    /// <summary>The bone, or none for <see cref="BoneRole.None"/> and on an object without <see cref="Skeleton"/>.</summary>
    public SceneObject? Bone(BoneRole role) => Object.Get<Skeleton>()?.Find(role);

    /// <summary>Lets a mask or a bag that has been hung on a bone bend, swing and take its colours with the body.</summary>
    public void Wear(Renderer? part)
    {
        if (part.Live() is SkinnedRenderer skinned)
            Object.Get<Poser>()?.Wear(skinned);
    }

    public Vector3 FootPosition(Foot foot) => FootBone(foot).Position;

    public Quaternion FootRotation(Foot foot) => FootBone(foot).Rotation;

    private SceneObject FootBone(Foot foot) => Bone(foot == Foot.Left ? BoneRole.LeftFoot : BoneRole.RightFoot).Live() ?? Object;

    private void FindBody() => poser = Object.Get<Poser>();

    private void StepBody(float seconds)
    {
        if (poser == null)
            return;
        RootMotion motion = poser.Travel(this, seconds);
        DeltaPosition = Object.ToWorldDirection(motion.Displacement);
        deltaYaw = motion.Yaw;
        HandOverRootMotion();
        for (int layer = 0; layer < players.Length; layer++)
        {
            if (players[layer].Layer.AsksForInverseKinematics)
                Object.Get<IInverseKinematicsListener>()?.OnInverseKinematics(layer);
        }
        if (IsRunning)
            ShowBody(seconds);
    }

    private void HandOverRootMotion()
    {
        if (Object.Get<IRootMotionListener>() is { } listener)
        {
            listener.OnRootMotion();
        }
        else if (AppliesRootMotion)
        {
            Object.Position += DeltaPosition;
            Object.Rotation = RootRotation;
        }
        deltaYaw = 0;
    }

    private void ShowBody(float seconds) => poser.Live()?.Show(this, seconds);
}
