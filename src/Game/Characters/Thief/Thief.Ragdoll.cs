namespace Heist;

// The body when it flies, lies, and finds back into its animation.
public partial class Thief
{
    private const float EXPLOSION_LIFT = 2;
    private const float WALKABLE_REACH = 2;

    // Places in the ragdoll's bone list.
    private const int RAGDOLL_HIPS = 0;
    private const int RAGDOLL_LEFT_SHIN = 2;
    private const int RAGDOLL_RIGHT_SHIN = 4;
    private const int RAGDOLL_CHEST = 5;
    private const int RAGDOLL_HEAD = 10;

    private static readonly BoneRole[] RagdollRoles =
    [
        BoneRole.Hips,
        BoneRole.LeftUpperLeg,
        BoneRole.LeftLowerLeg,
        BoneRole.RightUpperLeg,
        BoneRole.RightLowerLeg,
        BoneRole.Chest,
        BoneRole.LeftUpperArm,
        BoneRole.LeftLowerArm,
        BoneRole.RightUpperArm,
        BoneRole.RightLowerArm,
        BoneRole.Head,
    ];

    public readonly Ragdoll ragdoll = new();

    private readonly GroundCheck ground = new();
    private SceneObject? oldReplicated;

    public static float ComputeExplosiveScale(bool lethal, float damage)
    {
        GameParameters p = GameController.parameters;
        return lethal
            ? MathF.Min(p.lethalBaseExplosiveStrengthMax, p.lethalBaseExplosiveStrength + p.lethalExplosiveDamageFactor * damage)
            : MathF.Min(p.nonLethalBaseExplosiveStrengthMax, p.nonLethalBaseExplosiveStrength + p.nonLethalExplosiveDamageFactor * damage);
    }

    public override SceneObject GetAITarget() => ragdoll.bones.Count > RAGDOLL_CHEST ? ragdoll.bones[RAGDOLL_CHEST].transform : Object;

    public override void OnSerializeView(RoomStream s, RoomMessageInfo info)
    {
        // The thief's own object stays behind when the ragdoll flies; the hips tell where the body is.
        if (ragdoll.awake && oldReplicated == null)
        {
            oldReplicated = replicated;
            replicated = hipBone;
        }
        else if (!ragdoll.awake && oldReplicated != null)
        {
            replicated = oldReplicated;
            oldReplicated = null;
        }

        SerializeMoney(s);
        base.OnSerializeView(s, info);
    }

    public void PrepareRagdoll()
    {
        foreach (BoneRole role in RagdollRoles)
            AddRagdollBone(animator.Bone(role)!);
        ragdoll.leftLeg = ragdoll.bones[RAGDOLL_LEFT_SHIN];
        ragdoll.rightLeg = ragdoll.bones[RAGDOLL_RIGHT_SHIN];
        ragdoll.head = ragdoll.bones[RAGDOLL_HEAD];
        if (_bagBone == null)
            return;

        AddRagdollBone(_bagBone);
        _bagBone.Get<LimbJoint>()?.Connected = ragdoll.rigidbodies[RAGDOLL_CHEST];
    }

    /// <summary>Hips that were moved by hand would tear at their joints, and those would fling the body out of the level.</summary>
    protected override void Follow(Vector3 place, Quaternion heading)
    {
        if (replicated != hipBone)
            base.Follow(place, heading);
        else if (ragdoll.awake)
            ragdoll.Drift((position - hipBone.Position) * SMOOTHING_RATE);
    }

    private void AddRagdollBone(SceneObject bone)
    {
        ragdoll.bones.Add(new RagdollBone { transform = bone });
        if (bone.Get<Body>() is var body && body != null)
            ragdoll.rigidbodies.Add(body);
        if (bone.Get<LimbJoint>() is var joint && joint != null)
            ragdoll.joints.Add(joint);
    }

    /// <summary>Hands the body to its ragdoll, blown away from an explosion's centre or pushed by a vehicle.</summary>
    private void Throw(DamageType cause, Vector4 effect, float blast)
    {
        if (isMiniMe && inGame)
            thiefController.Live()?.DeactivateGadget(miniMeIndex);
        ClearMiniMe();
        animator.SetFloat(ThiefParam.kSpeedID, 0);
        animator.Enabled = false;
        ground.Disturb();
        Vector3 vector = effect.AsVector3();
        if (cause == DamageType.Explosion)
        {
            ragdoll.WakeUp(body => body.AddExplosionImpulse(blast, vector, effect.W, EXPLOSION_LIFT));
            seat.blownUp++;
        }
        else
        {
            ragdoll.WakeUp(body => body.AddImpulse(vector));
        }

        state.Set(ThiefFlags.Slide | ThiefFlags.Work, false);
    }

    private void LeaveRagdoll()
    {
        bool faceDown = ragdoll.Sleep() < 0;
        RagdollBone hips = ragdoll.bones[RAGDOLL_HIPS];

        // Blown off a roof or into the water, a thief is as lost as under the ground, and gets up about where it stood.
        if (ground.underGround || !Nav.Sample(hips.sleepPosition, WALKABLE_REACH, out _))
            hips.sleepPosition = FindFoothold(Object.Position);
        else
            Object.Position = hips.sleepPosition;

        animator.SetTrigger(faceDown ? ThiefParam.kFaceDown : ThiefParam.kFaceUp);
        animator.Advance(1);
    }

    /// <summary>Carries the animated body to where the ragdoll lay, so that it gets up there.</summary>
    private void FollowRagdollBlend()
    {
        Vector3 place = Object.Position + ragdoll.hipsSleepOffset;
        if (Physics.Raycast(place + Vector3.UnitY, -Vector3.UnitY, out RayHit floor, 5, gameController.floorLayers))
            place.Y += (floor.Point.Y - place.Y) * Maths.Clamp01(ragdoll.blendTime);

        Object.Position = place;
        Object.Rotation = Rotations.FromTo(ragdoll.animateDirection, ragdoll.sleepDirection) * Object.Rotation;
        ragdoll.UpdateBlend();
    }
}
