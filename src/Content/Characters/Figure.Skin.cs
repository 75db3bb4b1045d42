/*
 * Gives the renderers this figure's bone matrices, and changes what it wears and carries. Wear
 * knows a mask by its recipe and a bag by its parent; a mask also replaces the rig, the ears' rate
 * and the body's mesh and material. Carry only changes the look of a rifle or bag that is already
 * there.
 */
using static Content.Characters.ModelSpace;

namespace Content.Characters;

public sealed partial class Figure
{
    private static readonly BodyPart[] Parts = [.. Enum.GetValues<Bone>().Select(PartOf)];

    private readonly Matrix4x4[] matrices = new Matrix4x4[Rig.BoneCount];

    [Copied]
    private SkinnedRenderer? bag;

    [Copied]
    private float earHertz = 3;

    public ReadOnlySpan<BodyPart> BoneParts => Parts;

    public Vector3 Centre => this[Bone.Spine].Position;

    public ReadOnlySpan<Matrix4x4> BoneMatrices()
    {
        float stretch = Rig.IsTall || !IsAnimated ? 0 : momentum.Stretch;
        // A stretch of 0.1 makes him 1.1 times as tall and 0.95 times as wide, which nearly keeps
        // his volume. Scaling about the object's position leaves the ground under him where it is.
        var squash = Matrix4x4.CreateScale(1 - stretch / 2, 1 + stretch, 1 - stretch / 2, Object.Position);
        for (Bone bone = Bone.Hips; bone <= Bone.Loose; bone++)
        {
            SceneObject carrier = bone == Bone.Sack && bag != null ? bag.Object : this[bone];
            // Vertices are modelled about the head's bone, so they are first shifted to be
            // relative to this bone, then carried into the world. The squash comes last because
            // its centre is a world position.
            matrices[(int)bone] = Matrix4x4.CreateTranslation(Mirror(Rig[Bone.Head] - Rig[bone])) * carrier.LocalToWorld * squash;
        }
        return matrices;
    }

    private bool IsAnimated => Object.Get<Animator>() is { Enabled: true };

    /// <summary>A mask brings its own ears, and the colours of the whole figure.</summary>
    public override void Wear(SkinnedRenderer part)
    {
        part.Skin = this;
        if (Wardrobe.RecipeOf(part.Mesh) is { } mask)
        {
            Rig = mask.Rig;
            earHertz = mask.EarHertz;
            softBones = null;
            (Skin.Mesh, Skin.Material) = (Wardrobe.ThiefBody, Wardrobe.Dyed(mask.Dyes));
            foreach (Bone ear in (ReadOnlySpan<Bone>)[Bone.LeftEar, Bone.RightEar, Bone.LeftEarTip, Bone.RightEarTip])
                this[ear].LocalPosition = Mirror(Rig[ear] - Rig[Rig.ParentOf(ear)]);
        }
        else if (part.Object.Parent == Back)
        {
            bag = part;
        }
        // Runs after either kind of part, so the bag matches the mask whichever was put on first.
        bag.Live()?.Material = Skin.Material;
    }

    /// <summary>Changes the rifle in a sniper's hands, or the bag on a thief's back, for this one.</summary>
    public void Carry(Gear gear)
    {
        string look = Wardrobe.LookOf(gear);
        if (gear is UpgradableRifle)
        {
            Muzzle!.Parent!.Get<SkinnedRenderer>()!.Mesh = Wardrobe.Rifle(look);
            Muzzle.LocalPosition = Wardrobe.Rifles[look].Muzzle;
        }
        else
        {
            bag!.Mesh = Wardrobe.Bag(look);
        }
    }

    /// <summary>
    /// The range for the legs relies on the order of Bone: nothing but leg bones may stand between
    /// LeftThigh and RightFoot.
    /// </summary>
    private static BodyPart PartOf(Bone bone) =>
        bone switch
        {
            Bone.Hips or (>= Bone.LeftThigh and <= Bone.RightFoot) => BodyPart.Lower,
            Bone.Head or Bone.LeftEar or Bone.RightEar or Bone.LeftEarTip or Bone.RightEarTip or Bone.Loose => BodyPart.Head,
            _ => BodyPart.Upper,
        };
}
