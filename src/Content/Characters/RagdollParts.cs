/*
 * Builds the physics of a thief, or of a bag, onto scene objects that exist already. AddTo works
 * from the hips outwards, because a joint needs the body it hangs from: Part gives a bone its
 * collider and body, Limb does so for a stretch of arm or leg, and Ball or Hinge ties the new body
 * to its parent. Every body starts kinematic, so forces do not move it until that is switched off.
 */
using static Content.Characters.ModelSpace;

namespace Content.Characters;

/// <summary>
/// A thief's colliders, bodies and joints. The game gives every body the same impulse, so the masses decide how he flies:
/// light legs are swept from under a heavy head, and one side is a little lighter, so that he tumbles.
/// </summary>
internal static class RagdollParts
{
    /// <summary>
    /// Both names serve twice, to load the surface for a collider and to register it at the bottom
    /// of the class, so the two uses cannot drift apart.
    /// </summary>
    private const string HeadSurface = "Surfaces/head";
    private const string BagSurface = "Surfaces/bag";

    public static void AddTo(Figure figure)
    {
        figure.Object.Add(new Body { IsKinematic = true, Mass = 40 });
        // The inverse undoes the hip body's own turn, so that the offset of 0.04 still points up.
        Body hips = Part(
            figure,
            figure.HipBody,
            5.5f,
            new SphereCollider { Center = Figure.HipBodyTurn.Inverted * new Vector3(0, 0.04f, 0), Radius = 0.16f }
        );
        Body chest = Part(figure, figure.Chest, 7, CapsuleCollider.Between(new(-0.035f, 0.01f, 0), new(0.035f, 0.01f, 0), 0.145f));
        // The anchor sits 0.1 below the chest's origin, so that the chest bends at the waist and
        // not about its own middle.
        Ball(chest, hips, Vector3.UnitY, swing: 28, twist: 25).Anchor = new Vector3(0, -0.1f, 0);
        var skull = new SphereCollider
        {
            Center = new(0, 0.18f, -0.005f),
            Radius = 0.24f,
            Material = Resources.Load<SurfaceMaterial>(HeadSurface),
        };
        Ball(Part(figure, figure.Head, 8, skull), chest, Vector3.UnitY, swing: 28, twist: 45);

        foreach (Side side in Side.Both)
        {
            // Sign is 1 on the left and -1 on the right, which gives 1.22 and 0.78: thighs of
            // 4.636 and 2.964, together still 7.6.
            float weight = 1 + side.Sign * 0.22f;
            Body thigh = Limb(figure, side.Thigh, 3.8f * weight, 0.085f);
            Ball(thigh, hips, new Vector3(0, -1, 0.7f), swing: 50, twist: 20);
            Hinge(Limb(figure, side.Shin, 3 * weight, 0.08f), thigh, Vector3.UnitX, 0, 125);

            Body arm = Limb(figure, side.Arm, 3.4f * weight, 0.068f);
            Ball(arm, chest, Along(side.Arm), swing: 85, twist: 45);
            // The forearms slant to opposite sides, so the elbow's axis is derived from each one,
            // where both knees can share X.
            Hinge(Limb(figure, side.Forearm, 2.8f * weight, 0.068f), arm, Vector3.Cross(Along(side.Forearm), Vector3.UnitZ), -10, 115);
        }
    }

    /// <summary>The game connects the joint to the chest of whoever gets the bag.</summary>
    public static void AddToBag(SceneObject bag)
    {
        bag.Add(
            new SphereCollider
            {
                Center = new(0, -0.18f, -0.16f),
                Radius = 0.19f,
                Material = Resources.Load<SurfaceMaterial>(BagSurface),
            }
        );
        Ball(bag.Add(new Body { IsKinematic = true, Mass = 3.4f }), null, new Vector3(0, -1, -1), swing: 60, twist: 30);
    }

    [Resource(HeadSurface)]
    private static SurfaceMaterial Head() => new("head") { Bounciness = 0.25f };

    [Resource(BagSurface)]
    private static SurfaceMaterial Bag() => new("bag") { Friction = 0.8f };

    /// <summary>
    /// From a bone to the next joint, mirrored out of the rig's model space. It needs a bone that
    /// has a successor in its limb, so a hand or foot will not do.
    /// </summary>
    private static Vector3 Along(Bone limb) => Mirror(Rig.Thief[limb + 1] - Rig.Thief[limb]);

    private static Body Limb(Figure figure, Bone bone, float mass, float radius) =>
        Part(figure, figure[bone], mass, CapsuleCollider.Between(Vector3.Zero, Along(bone), radius));

    /// <summary>
    /// Also lists the collider in the figure's Colliders; one added to a bone directly would be
    /// missing there.
    /// </summary>
    private static Body Part(Figure figure, SceneObject bone, float mass, Collider collider)
    {
        figure.Colliders.Add(bone.Add(collider));
        return bone.Add(
            new Body
            {
                IsKinematic = true,
                Mass = mass,
                AngularDrag = 0.8f,
            }
        );
    }

    private static LimbJoint Ball(Body body, Body? parent, Vector3 axis, float swing, float twist) =>
        body.Object.Add(
            new LimbJoint
            {
                Connected = parent,
                Axis = axis,
                Swing = swing,
                LowTurn = -twist,
                HighTurn = twist,
            }
        );

    private static void Hinge(Body body, Body parent, Vector3 axis, float least, float most) =>
        body.Object.Add(
            new LimbJoint
            {
                Connected = parent,
                Axis = axis,
                LowTurn = least,
                HighTurn = most,
            }
        );
}
