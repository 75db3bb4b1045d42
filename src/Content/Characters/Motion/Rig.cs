namespace Content.Characters;

/// <summary>Where the bones of one build of figure stand at rest, in model space. No bone is turned there.</summary>
public sealed class Rig
{
    public const int BoneCount = 25;

    /// <summary>How far behind the ankle a foot rolls over its heel.</summary>
    public const float Heel = -0.05f;

    public static readonly Rig Thief = new Rig(isTall: false, sole: 0.075f, toe: 0.12f)
        .Centre(Bone.Hips, 0.42f)
        .Centre(Bone.Spine, 0.52f)
        .Centre(Bone.Chest, 0.66f)
        .Centre(Bone.Head, 0.82f)
        .Limb(Bone.LeftArm, new(0.155f, 0.735f, 0), new(0.27f, 0.625f, 0), new(0.385f, 0.515f, 0.01f))
        .Limb(Bone.LeftThigh, new(0.088f, 0.40f, 0), new(0.10f, 0.235f, 0.015f), new(0.106f, 0.075f, -0.01f))
        .Pair(Bone.LeftFingers, new(0.417f, 0.484f, 0.01f))
        .Pair(Bone.LeftEar, new(0.10f, 1.18f, 0))
        .Pair(Bone.LeftEarTip, new(0.15f, 1.32f, -0.01f))
        .Centre(Bone.Sack, 0.80f, -0.16f)
        .Put(Bone.Scarf, new(0.075f, 0.755f, 0.16f))
        .Centre(Bone.Loose, 0.82f);

    public static readonly Rig Tall = new Rig(isTall: true, sole: 0.09f, toe: 0.13f)
        .Centre(Bone.Hips, 0.86f)
        .Centre(Bone.Spine, 1)
        .Centre(Bone.Chest, 1.18f)
        .Centre(Bone.Head, 1.42f, 0.01f)
        .Limb(Bone.LeftArm, new(0.185f, 1.33f, 0), new(0.36f, 1.13f, 0), new(0.52f, 0.93f, 0.02f))
        .Limb(Bone.LeftThigh, new(0.10f, 0.84f, 0), new(0.112f, 0.47f, 0.015f), new(0.118f, 0.09f, -0.01f))
        .Pair(Bone.LeftFingers, new(0.545f, 0.90f, 0.022f))
        .Pair(Bone.LeftEar, new(0.128f, 1.74f, -0.02f))
        .Pair(Bone.LeftEarTip, new(0.17f, 1.88f, -0.08f))
        .Centre(Bone.Sack, 0.95f, -0.12f)
        .Centre(Bone.Scarf, 1.42f, 0.1f)
        .Centre(Bone.Loose, 1.42f, 0.01f);

    private readonly Vector3[] places = new Vector3[BoneCount];

    private Rig(bool isTall, float sole, float toe)
    {
        IsTall = isTall;
        Sole = sole;
        Toe = toe;
    }

    public bool IsTall { get; }

    /// <summary>How far the sole lies below the ankle.</summary>
    public float Sole { get; }

    /// <summary>How far ahead of the ankle a foot rolls over its toe.</summary>
    public float Toe { get; }

    public float LegLength => LengthOf(Bone.LeftThigh) + LengthOf(Bone.LeftShin);

    public float ArmLength => LengthOf(Bone.LeftArm) + LengthOf(Bone.LeftForearm);

    public Vector3 this[Bone bone] => places[(int)bone];

    /// <summary>From a bone of a limb to the next.</summary>
    public float LengthOf(Bone bone) => Vector3.Distance(this[bone], this[bone + 1]);

    /// <summary>Always a bone with a lower number; the hips answer themselves.</summary>
    public Bone ParentOf(Bone bone) =>
        bone switch
        {
            Bone.Hips or Bone.LeftThigh or Bone.RightThigh => Bone.Hips,
            Bone.Sack or Bone.Loose when IsTall => Bone.Hips,
            Bone.LeftArm or Bone.RightArm or Bone.Sack or Bone.Scarf => Bone.Chest,
            Bone.LeftEar or Bone.RightEar or Bone.Loose => Bone.Head,
            Bone.LeftEarTip => Bone.LeftEar,
            Bone.RightEarTip => Bone.RightEar,
            Bone.LeftFingers => Bone.LeftHand,
            Bone.RightFingers => Bone.RightHand,
            _ => bone - 1,
        };

    /// <summary>The same build under a hood whose ears bend elsewhere.</summary>
    public Rig WithEars(Vector3 root, Vector3 tip)
    {
        var fitted = new Rig(IsTall, Sole, Toe);
        places.CopyTo(fitted.places, 0);
        return fitted.Pair(Bone.LeftEar, root).Pair(Bone.LeftEarTip, tip);
    }

    /// <summary>How far the ankle moves when the foot rolls over its toe (heel up, positive degrees) or its heel.</summary>
    public Vector3 AnkleShift(float heelUp)
    {
        var pivot = new Vector3(0, -Sole, heelUp > 0 ? Toe : Heel);
        return pivot - ModelSpace.Rotate(pivot, ModelSpace.Turned(heelUp));
    }

    private Rig Put(Bone bone, Vector3 place)
    {
        places[(int)bone] = place;
        return this;
    }

    private Rig Centre(Bone bone, float up, float forward = 0) => Put(bone, new Vector3(0, up, forward));

    private Rig Pair(Bone left, Vector3 place, int toRight = 1) => Put(left, place).Put(left + toRight, ModelSpace.Mirror(place));

    private Rig Limb(Bone left, Vector3 root, Vector3 middle, Vector3 end) =>
        Pair(left, root, 3).Pair(left + 1, middle, 3).Pair(left + 2, end, 3);
}
