using static Content.Characters.ModelSpace;

namespace Content.Characters;

/// <summary>Places and turns of all bones in model space, solved from a <see cref="Pose"/>.</summary>
public sealed class PosedBones(Rig rig)
{
    private const float FistDegrees = 100;
    private const float ShoulderGive = 0.17f;
    private const float ToeRollStep = 2.6f;
    private const float MostToeRoll = 62;

    private readonly Vector3[] places = new Vector3[Rig.BoneCount];
    private readonly Quaternion[] turns = new Quaternion[Rig.BoneCount];

    public Rig Rig { get; set; } = rig;

    /// <summary>By how many metres the last solved pose asked more of an arm than it has.</summary>
    public float HandMiss { get; private set; }

    public ref Vector3 Place(Bone bone) => ref places[(int)bone];

    public ref Quaternion Turn(Bone bone) => ref turns[(int)bone];

    /// <summary>Where a point of the resting figure is when this bone carries it.</summary>
    public Vector3 Carry(Bone bone, Vector3 restPoint) => Place(bone) + Rotate(restPoint - Rig[bone], Turn(bone));

    public Vector3 ToChest(Vector3 point) => Rig[Bone.Chest] + Unrotate(point - Place(Bone.Chest), Turn(Bone.Chest));

    /// <summary>A point of the sole, so far ahead of the ankle.</summary>
    public Vector3 SolePoint(Side side, float ahead) => Place(side.Foot) + Rotate(new Vector3(0, -Rig.Sole, ahead), Turn(side.Foot));

    public void SolveTrunk(in Pose pose)
    {
        Place(Bone.Hips) = pose.Places.Hips;
        Turn(Bone.Hips) = pose.Turns.Hips;
        Hang(Bone.Spine, pose.Turns.Spine);
        Hang(Bone.Chest, pose.Turns.Chest);
        Hang(Bone.Head, pose.Turns.Head);
    }

    /// <summary>The height of a thief's lowest point, when hips, chest and head are taken for balls.</summary>
    public float LowestOfTrunk()
    {
        float Underside(Bone bone, float height, float radius) => Carry(bone, new Vector3(0, height, -0.015f)).Y - radius;
        return MathF.Min(
            Underside(Bone.Hips, 0.44f, 0.13f),
            MathF.Min(Underside(Bone.Chest, 0.69f, 0.125f), Underside(Bone.Head, 1, 0.235f))
        );
    }

    public void Solve(in Pose pose)
    {
        HandMiss = 0;
        SolveTrunk(pose);
        for (Bone soft = Bone.Sack; soft <= Bone.RightEarTip; soft++)
            Hang(soft, Quaternion.Identity);
        if (Rig.IsTall)
            (Place(Bone.Loose), Turn(Bone.Loose)) = (pose.Places.Rifle, pose.Turns.Rifle);
        else
            Hang(Bone.Loose, Quaternion.Identity);
        foreach (Side side in Side.Both)
        {
            SolveArm(pose, side);
            SolveLeg(pose, side);
        }
    }

    /// <summary>Puts a bone where its parent carries it, with a turn of its own.</summary>
    public void Hang(Bone bone, Quaternion ownTurn)
    {
        Bone parent = Rig.ParentOf(bone);
        Turn(bone) = Turn(parent) * ownTurn;
        Place(bone) = Carry(parent, Rig[bone]);
    }

    private void SolveArm(in Pose pose, Side side)
    {
        Vector3 hand = Carry(Bone.Chest, pose.Places.Hands[side.Index]);
        Hang(side.Arm, Quaternion.Identity);

        // With arms this short, a shoulder that follows is the difference between touching and nearly touching.
        Vector3 reach = hand - Place(side.Arm);
        float arm = Rig.ArmLength;
        float over = reach.Length() - arm * 0.95f;
        if (over > 0)
            Place(side.Arm) += Vector3.Normalize(reach) * MathF.Min(over, arm * ShoulderGive);

        HandMiss = MathF.Max(HandMiss, Reach(side.Arm, hand, pose.Places.Elbows[side.Index], -0.6f));
        Turn(side.Hand) = Turn(side.Forearm) * pose.Turns.Wrists[side.Index];
        Hang(side.Fingers, Turned(0, 0, -side.Sign * pose.Places.Grip[side.Index] * FistDegrees));
    }

    private void SolveLeg(in Pose pose, Side side)
    {
        Hang(side.Thigh, Quaternion.Identity);
        Vector3 hip = Place(side.Thigh);
        Vector3 ankle = pose.Places.Feet[side.Index];
        Quaternion foot = pose.Turns.Feet[side.Index];

        // A foot behind and out of reach rolls over its toe until the leg is long enough: that is the push-off.
        var toToe = new Vector3(0, -Rig.Sole, Rig.Toe);
        Vector3 toe = ankle + Rotate(toToe, foot);
        float ahead = Vector3.Dot(ankle - hip, Rotate(Vector3.UnitZ, Turn(Bone.Hips)).Flat);
        float allowed = MostToeRoll * Maths.SmoothStep(0.08f, -0.04f, ahead) * Maths.SmoothStep(0.12f, 0.02f, toe.Y);
        for (; allowed > 0 && Vector3.Distance(ankle, hip) > Rig.LegLength - 0.004f; allowed -= ToeRollStep)
        {
            Quaternion rolled = foot * Turned(MathF.Min(allowed, ToeRollStep));
            Vector3 raised = toe - Rotate(toToe, rolled);
            if (Vector3.Distance(raised, hip) > Vector3.Distance(ankle, hip))
                break;
            (foot, ankle) = (rolled, raised);
        }
        Reach(side.Thigh, ankle, side.Out(pose.Places.Knees[side.Index], 0, 0), 1);
        Turn(side.Foot) = foot;
    }

    /// <summary>
    /// Two-bone reach; answers by how much it falls short. The joint bends within the plane that the limb swings in
    /// (to the front for a positive <paramref name="bend"/>), because a fixed direction would flip over in rolls and falls.
    /// </summary>
    private float Reach(Bone upper, Vector3 target, Vector3 wish, float bend)
    {
        Bone lower = upper + 1;
        Bone end = upper + 2;
        Quaternion trunk = Turn(Rig.ParentOf(upper));
        (float first, float second) = (Rig.LengthOf(upper), Rig.LengthOf(lower));
        Vector3 root = Place(upper);
        float wanted = Vector3.Distance(root, target);
        float length = Math.Clamp(wanted, MathF.Abs(first - second) + 0.05f * (first + second), first + second - 0.002f);
        Vector3 along = wanted > 1e-5f ? (target - root) / wanted : -Vector3.UnitY;

        Vector3 pole = Rotate(wish, trunk) + bend * Vector3.Cross(along, Rotate(Vector3.UnitX, trunk));
        Vector3 aside = pole - along * Vector3.Dot(pole, along);
        aside /= MathF.Max(aside.Length(), 1e-6f);
        float cosine = (first * first + length * length - second * second) / (2 * first * length);
        Place(lower) = root + (along * cosine + aside * MathF.Sqrt(MathF.Max(0, 1 - cosine * cosine))) * first;
        Place(end) = root + along * length;

        Turn(upper) = Arc(Rotate(Rig[lower] - Rig[upper], trunk), Place(lower) - root) * trunk;
        Turn(lower) = Arc(Rotate(Rig[end] - Rig[lower], Turn(upper)), Place(end) - Place(lower)) * Turn(upper);
        return wanted - length;
    }
}
