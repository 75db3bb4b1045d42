namespace Content.Characters;

/// <summary>The left or the right half of a figure, so that a limb is written once.</summary>
public readonly record struct Side(int Index)
{
    public static readonly Side Left = new(0);
    public static readonly Side Right = new(1);
    public static readonly Side[] Both = [Left, Right];

    /// <summary>The sign of "out" in model space.</summary>
    public float Sign => 1 - 2 * Index;

    public Side Other => new(1 - Index);

    public Bone Arm => Bone.LeftArm + 3 * Index;

    public Bone Forearm => Arm + 1;

    public Bone Hand => Arm + 2;

    public Bone Fingers => Bone.LeftFingers + Index;

    public Bone Thigh => Bone.LeftThigh + 3 * Index;

    public Bone Shin => Thigh + 1;

    public Bone Foot => Thigh + 2;

    public Bone Ear => Bone.LeftEar + Index;

    public Bone EarTip => Bone.LeftEarTip + Index;

    /// <summary>Turns (out, up, forward) into model space.</summary>
    public Vector3 Out(Vector3 offset) => offset with { X = offset.X * Sign };

    public Vector3 Out(float outward, float up, float forward) => new(outward * Sign, up, forward);
}
