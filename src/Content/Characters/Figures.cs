using static Content.Characters.ModelSpace;

namespace Content.Characters;

/// <summary>Builds sleeping figures and their gear, for templates to put the game's components on. Looks are the names in the tables.</summary>
public static class Figures
{
    /// <summary>Of a sniper who aims, above his feet.</summary>
    public const float SniperEyeHeight = 1.6f;

    private static readonly BoneRole[] Roles =
    [
        BoneRole.Hips,
        BoneRole.Spine,
        BoneRole.Chest,
        BoneRole.Head,
        BoneRole.LeftUpperArm,
        BoneRole.LeftLowerArm,
        BoneRole.LeftHand,
        BoneRole.RightUpperArm,
        BoneRole.RightLowerArm,
        BoneRole.RightHand,
        BoneRole.LeftUpperLeg,
        BoneRole.LeftLowerLeg,
        BoneRole.LeftFoot,
        BoneRole.RightUpperLeg,
        BoneRole.RightLowerLeg,
        BoneRole.RightFoot,
    ];

    /// <summary>A thief for a round, bare-headed: with the whole state machine, hit colliders and a sleeping ragdoll.</summary>
    public static Figure Thief(string name = "Thief")
    {
        Figure figure = Assemble(name, Rig.Thief, Wardrobe.UnmaskedThief, Dyes.Plain, ThiefMachine.Shared);
        RagdollParts.AddTo(figure);
        ZipHandle.AddTo(figure);
        figure.Object.SetLayerOfTree(Layers.Pawn);
        return figure;
    }

    /// <summary>A dressed thief who is only looked at. He has no colliders.</summary>
    public static Figure Mannequin(string mask, string? bag, StateMachine machine)
    {
        Figure figure = Assemble(mask, Rig.Thief, Wardrobe.ThiefBody, Dyes.Plain, machine);
        Carry(figure, bag);
        figure.Wear(figure.Head.AddChild("Mask").Add(new SkinnedRenderer { Mesh = Wardrobe.Mask(mask), Material = MaskMaterial(mask) }));
        return figure;
    }

    /// <summary>A thief who is only looked at, and whom the game dresses.</summary>
    public static Figure Unmasked(string name, StateMachine machine, string? bag = null)
    {
        Figure figure = Assemble(name, Rig.Thief, Wardrobe.UnmaskedThief, Dyes.Plain, machine);
        Carry(figure, bag);
        return figure;
    }

    /// <summary>To hang on <see cref="Figure.Back"/> as it is: renderer, collider, and the ragdoll's twelfth body with its joint.</summary>
    public static SceneObject Bag(string look = "sack")
    {
        var bag = new SceneObject(look) { Layer = Layers.Pawn };
        bag.Add(new SkinnedRenderer { Mesh = Wardrobe.Bag(look), Material = Wardrobe.Dyed(Dyes.Plain) });
        RagdollParts.AddToBag(bag);
        return bag;
    }

    public static Figure Sniper(string look = "warden", string rifle = "longwood", StateMachine? machine = null)
    {
        PieceRecipe head = Wardrobe.Heads[look];
        Figure figure = Assemble(look, Rig.Tall, Wardrobe.Tall(look), head.Dyes, machine.Live() ?? SniperMachine.Shared);
        figure.Reference.LocalScale = head.Build;
        figure.Skin.Reach = 1.7f;
        SceneObject gun = figure[Bone.Loose].AddChild("Rifle");
        gun.Add(
            new SkinnedRenderer
            {
                Mesh = Wardrobe.Rifle(rifle),
                Material = figure.Skin.Material,
                Skin = figure,
                Reach = figure.Skin.Reach,
            }
        );
        figure.Muzzle = gun.AddChild("Muzzle", Wardrobe.Rifles[rifle].Muzzle);
        return figure;
    }

    /// <summary>Hood and face in one, about the head's bone.</summary>
    public static Mesh MaskMesh(string look) => Wardrobe.Mask(look);

    public static Material MaskMaterial(string look) => Wardrobe.Dyed(Wardrobe.Masks[look].Dyes);

    private static void Carry(Figure figure, string? bag)
    {
        if (bag != null)
            figure.Wear(figure.Back.AddChild(bag).Add(new SkinnedRenderer { Mesh = Wardrobe.Bag(bag) }));
    }

    private static Figure Assemble(string name, Rig rig, Mesh mesh, Dyes dyes, StateMachine machine)
    {
        var root = new SceneObject(name);
        Figure figure = root.Add(new Figure { Rig = rig, Bones = new SceneObject[Rig.BoneCount] });
        figure.Skin = root.AddChild("Skin")
            .Add(
                new SkinnedRenderer
                {
                    Mesh = mesh,
                    Material = Wardrobe.Dyed(dyes),
                    Skin = figure,
                    Reach = 1.25f,
                }
            );
        figure.Reference = root.AddChild("Reference");
        figure.HipBody = figure.Reference.AddChild("HipBody", rig[Bone.Hips]);
        figure.HipBody.LocalRotation = Figure.HipBodyTurn;
        figure.Bones[0] = figure.HipBody.AddChild(nameof(Bone.Hips));
        figure.Hips.LocalRotation = Figure.HipBodyTurn.Inverted;
        for (Bone bone = Bone.Spine; bone <= Bone.Loose; bone++)
            figure.Bones[(int)bone] = figure[rig.ParentOf(bone)].AddChild(bone.ToString(), Mirror(rig[bone] - rig[rig.ParentOf(bone)]));

        root.Add(
            new Skeleton
            {
                Bones = [figure.HipBody, .. figure.Bones[1..]],
                Roles = Roles,
                SoleHeight = rig.Sole,
            }
        );
        root.Add(new Animator { Machine = machine });
        return figure;
    }
}
