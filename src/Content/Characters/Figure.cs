using static Content.Characters.ModelSpace;

namespace Content.Characters;

/// <summary>A thief's or a sniper's body: turns its animator's states into root motion and bones, and bends the meshes by those.</summary>
public sealed partial class Figure : Poser, ISkin
{
    private const int BagSlot = Rig.BoneCount;
    private const float RecoverySeconds = 0.4f;

    /// <summary>
    /// The hips' own body has its up axis out of the back, because that is how the game tells whether a fallen thief lies on his face.
    /// <see cref="Hips"/> hangs below it and is turned back, like every other bone.
    /// </summary>
    internal static readonly Quaternion HipBodyTurn = Rotations.Euler(-90, 0, 0);

    internal Rig Rig = null!;
    internal SceneObject[] Bones = [];
    internal SceneObject HipBody = null!;

    private readonly PosedBones posed = new(Rig.Thief);
    private readonly (Vector3 Place, Quaternion Turn)[] limpPose = new (Vector3, Quaternion)[BagSlot + 1];
    private double limpUntil = double.NegativeInfinity;
    private long? shownInFrame;

    public SkinnedRenderer Skin { get; set; } = null!;

    /// <summary>On the ground between the feet, above all bones.</summary>
    public SceneObject Reference { get; set; } = null!;

    /// <summary>Those of the ragdoll's eleven bodies, the hips' first.</summary>
    public List<Collider> Colliders { get; set; } = [];

    /// <summary>A sniper turns, and points his rifle, as this object looks. It must not hang below him.</summary>
    public SceneObject? Aim { get; set; }

    /// <summary>The front end of a sniper's rifle.</summary>
    public SceneObject? Muzzle { get; set; }

    public SceneObject Hips => this[Bone.Hips];

    public SceneObject Chest => this[Bone.Chest];

    public SceneObject Head => this[Bone.Head];

    /// <summary>Where a bag hangs and swings.</summary>
    public SceneObject Back => this[Bone.Sack];

    public SceneObject this[Bone bone] => Bones[(int)bone];

    private void WriteBones()
    {
        if (Clock.Frame > shownInFrame + 1)
            RememberLimpPose();
        shownInFrame = Clock.Frame;
        float share = Maths.SmoothStep(0, RecoverySeconds, (float)(Clock.ExactTime - limpUntil));

        HipBody.SetLocalPose(Mirror(posed.Place(Bone.Hips)), Mirror(posed.Turn(Bone.Hips)) * HipBodyTurn);
        for (Bone bone = Bone.Spine; bone <= Bone.Loose; bone++)
        {
            Bone parent = Rig.ParentOf(bone);
            var intoParent = Quaternion.Conjugate(posed.Turn(parent));
            Write(
                this[bone],
                (int)bone,
                Mirror(Rotate(posed.Place(bone) - posed.Place(parent), intoParent)),
                Mirror(intoParent * posed.Turn(bone))
            );
        }
        if (bag != null)
            Write(bag.Object, BagSlot, Vector3.Zero, Quaternion.Identity);

        void Write(SceneObject part, int slot, Vector3 place, Quaternion turn)
        {
            if (share < 1)
                (place, turn) = (Vector3.Lerp(limpPose[slot].Place, place, share), Quaternion.Lerp(limpPose[slot].Turn, turn, share));
            part.SetLocalPose(place, turn);
        }
    }

    /// <summary>The game blends only the turns of the ragdoll's own bones. Spine, hands, feet, ears and every joint's place would jump.</summary>
    private void RememberLimpPose()
    {
        limpUntil = Clock.ExactTime;
        for (int i = 0; i < Bones.Length; i++)
            limpPose[i] = (Bones[i].LocalPosition, Bones[i].LocalRotation);
        if (bag != null)
            limpPose[BagSlot] = (bag.Object.LocalPosition, bag.Object.LocalRotation);
    }
}
