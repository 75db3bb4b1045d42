using static Content.Characters.ModelSpace;

namespace Content.Characters;

/// <summary>A thief's or a sniper's body: turns its animator's states into root motion and bones, and bends the meshes by those.</summary>
public sealed partial class Figure : Poser, ISkin
{
    /// <summary>
    /// The hips' own body has its up axis out of the back, because that is how the game tells whether a fallen thief lies on his face.
    /// <see cref="Hips"/> hangs below it and is turned back, like every other bone.
    /// </summary>
    internal static readonly Quaternion HipBodyTurn = Rotations.Euler(-90, 0, 0);

    internal Rig Rig = Rig.Thief;
    internal SceneObject[] Bones = [];
    internal SceneObject HipBody = null!;

    private readonly PosedBones posed = new(Rig.Thief);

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
        HipBody.SetLocalPose(Mirror(posed.Place(Bone.Hips)), Mirror(posed.Turn(Bone.Hips)) * HipBodyTurn);
        for (Bone bone = Bone.Spine; bone <= Bone.Loose; bone++)
        {
            Bone parent = Rig.ParentOf(bone);
            Quaternion intoParent = Quaternion.Conjugate(posed.Turn(parent));
            this[bone].SetLocalPose(Mirror(Rotate(posed.Place(bone) - posed.Place(parent), intoParent)), Mirror(intoParent * posed.Turn(bone)));
        }
        // A ragdoll leaves the bag wherever it fell.
        bag.Live()?.Object.SetLocalPose(Vector3.Zero, Quaternion.Identity);
    }
}
