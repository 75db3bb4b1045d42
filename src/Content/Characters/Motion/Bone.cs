namespace Content.Characters;

/// <summary>The bones that all figures share, by their numbers in the meshes. A limb's bones follow one another.</summary>
public enum Bone
{
    Hips,
    Spine,
    Chest,
    Head,
    LeftArm,
    LeftForearm,
    LeftHand,
    RightArm,
    RightForearm,
    RightHand,
    LeftThigh,
    LeftShin,
    LeftFoot,
    RightThigh,
    RightShin,
    RightFoot,

    /// <summary>On the tall ones, the back of the coat.</summary>
    Sack,

    /// <summary>On the tall ones, the feather.</summary>
    LeftEar,
    RightEar,
    Scarf,
    LeftEarTip,
    RightEarTip,
    LeftFingers,
    RightFingers,

    /// <summary>What can leave the body: a thief's face, a tall one's rifle.</summary>
    Loose,
}
