namespace Content.Characters;

/// <summary>Where the bones of one build of figure stand at rest, in model space. No bone is turned there.</summary>
public sealed class Rig
{
    public const int BoneCount = 25;

    /// <summary>How far behind the ankle a foot rolls over its heel.</summary>
    public const float Heel = -.05f;

    public static readonly Rig Thief = new Rig(isTall: false, sole: .075f, toe: .12f)
        .Centre(Bone.Hips, .42f)
        .Centre(Bone.Spine, .52f)
        .Centre(Bone.Chest, .66f)
        .Centre(Bone.Head, .82f)
        .Limb(Bone.LeftArm, new(.155f, .735f, 0), new(.27f, .625f, 0), new(.385f, .515f, .01f))
        .Limb(Bone.LeftThigh, new(.088f, .40f, 0), new(.10f, .235f, .015f), new(.106f, .075f, -.01f))
        .Pair(Bone.LeftFingers, new(.417f, .484f, .01f))
        .Pair(Bone.LeftEar, new(.10f, 1.18f, 0))
        .Pair(Bone.LeftEarTip, new(.15f, 1.32f, -.01f))
        .Centre(Bone.Sack, .80f, -.16f)
        .Put(Bone.Scarf, new(.075f, .755f, .16f))
        .Centre(Bone.Loose, .82f);

    public static readonly Rig Tall = new Rig(isTall: true, sole: .09f, toe: .13f)
        .Centre(Bone.Hips, .86f)
        .Centre(Bone.Spine, 1)
        .Centre(Bone.Chest, 1.18f)
        .Centre(Bone.Head, 1.42f, .01f)
        .Limb(Bone.LeftArm, new(.185f, 1.33f, 0), new(.36f, 1.13f, 0), new(.52f, .93f, .02f))
        .Limb(Bone.LeftThigh, new(.10f, .84f, 0), new(.112f, .47f, .015f), new(.118f, .09f, -.01f))
        .Pair(Bone.LeftFingers, new(.545f, .90f, .022f))
        .Pair(Bone.LeftEar, new(.128f, 1.74f, -.02f))
        .Pair(Bone.LeftEarTip, new(.17f, 1.88f, -.08f))
        .Centre(Bone.Sack, .95f, -.12f)
        .Centre(Bone.Scarf, 1.42f, .1f)
        .Centre(Bone.Loose, 1.42f, .01f);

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
