/*
 * Models the thieves' common body from blended solids placed on the joints of the Rest rig. Sculpt
 * first builds the clays, then joins them into two shading fields, and only then casts, since each
 * cast needs to know its neighbours. Belt, strap and stripes are thin slices of a grown copy of
 * the surface they lie on, and borrow that surface's weights to move with it. Gloves takes any
 * rig, as TallModel uses it too.
 */
using static Content.Characters.Fields;

namespace Content.Characters;

/// <summary>The body that all thieves share, up to the scarf.</summary>
internal static class ThiefModel
{
    private static readonly Rig Rest = Rig.Thief;

    // What is put on later shades the body as if it were there.
    private static readonly Field HoodAndSack = Union(MaskRecipe.PlainHood, Egg(new(0, 0.6f, -0.315f), new(0.19f, 0.18f, 0.15f)));

    public static void Sculpt(Sculpture sculpture)
    {
        Clay trunk = new Clay(0.05f)
            .Add(Egg(new(0, 0.5f, -0.005f), new(0.185f, 0.13f, 0.16f)), Bone.Hips)
            .Add(Limb(new(0, 0.55f, 0), new(0, 0.69f, -0.005f), 0.155f, 0.125f), Bone.Spine)
            .Add(Egg(new(0, 0.7f, -0.01f), new(0.175f, 0.095f, 0.12f)), Bone.Chest);
        // The copy leaves the trunk without sleeves for the belt. The last step scoops out the
        // underside up to about 0.445, so that the jacket ends in an open hem over the trousers.
        Clay jacket = trunk
            .Copy()
            .AddPair(side => Limb(Rest[side.Arm], Rest[side.Forearm], 0.072f, 0.066f), side => side.Arm, 0.045f)
            .AddPair(side => Limb(Rest[side.Forearm], Cuff(side), 0.066f, 0.078f), side => side.Forearm, 0.03f)
            .Cut(Egg(new(0, 0.36f, 0), new(0.3f, 0.085f, 0.26f)), 0.02f);
        Clay trousers = new Clay(0.04f)
            .Add(Egg(new(0, 0.425f, 0), new(0.155f, 0.1f, 0.135f)), Bone.Hips)
            .AddPair(side => Limb(Rest[side.Thigh], Rest[side.Shin], 0.092f, 0.082f), side => side.Thigh)
            .AddPair(side => Limb(Rest[side.Shin], Ankle(side, 0, 0.06f, 0), 0.082f, 0.075f), side => side.Shin);
        // The boots are cut off at 0.022, the middle of the soles' slab, so the two overlap and no
        // gap can show. The soles are a little wider and stand out all round.
        Clay boots = new Clay()
            .AddPair(side => Limb(Ankle(side, 0, 0.055f, -0.005f), Ankle(side, 0, 0.01f, 0), 0.078f, 0.072f), side => side.Foot)
            .AddPair(
                side => Limb(Ankle(side, 0, -0.005f, 0), Ankle(side, 0.012f, -0.012f, 0.115f), 0.07f, 0.074f),
                side => side.Foot,
                0.05f
            )
            .AddPair(side => Ring(Ankle(side, 0, 0.085f, -0.005f), Vector3.UnitY, 0.062f, 0.024f), side => side.Foot, 0.01f)
            .Keep(Behind(new(0, 0.022f, 0), -Vector3.UnitY), 0.012f);
        Clay soles = new Clay(0.01f)
            .AddPair(side => Limb(Ankle(side, 0, -0.045f, -0.012f), Ankle(side, 0.013f, -0.045f, 0.12f), 0.076f, 0.081f), side => side.Foot)
            .Keep(Slab(new(0, 0.022f, 0), Vector3.UnitY, 0.022f), 0.012f);
        // The cuff ring sits 0.038 before the wrist and belongs to the forearm, so it stays with
        // the sleeve when the hand bends.
        Clay gloves = Gloves(Rest, 1)
            .AddPair(
                side => Ring(Rest[side.Hand] - Along(Rest, side) * 0.038f, Along(Rest, side), 0.05f, 0.02f),
                side => side.Forearm,
                0.008f
            );
        Clay scarf = Scarf();
        // Only the band is cut by the slab. The two pouches are taller than it and are therefore
        // added afterwards.
        Clay belt = new Clay(0.008f)
            .Add(Grown(trunk, 0.014f), Bone.Hips)
            .Keep(Slab(new(0, 0.475f, 0), new(0, 1, 0.05f), 0.026f))
            .Add(Box(new(-0.15f, 0.455f, 0.095f), new(0.045f, 0.05f, 0.03f), 0.018f, -52), Bone.Hips)
            .Add(Box(new(0.155f, 0.455f, 0.09f), new(0.04f, 0.045f, 0.03f), 0.018f, 54), Bone.Hips);

        // Limbs do not shade the jacket: the marks would stay when they move away.
        Field aroundJacket = Union(HoodAndSack, Union(trousers, scarf, belt));
        // This adds the jacket, boots and soles for the other pieces. The gloves are in neither
        // field, because hands move too far for their shade to stay true.
        Field around = Union(aroundJacket, Union(jacket, boots, soles));
        sculpture.Cast(jacket, 0.0135f, Finish.Jacket, aroundJacket);
        sculpture.Cast(trousers, 0.015f, Finish.Of("#2C3157", 0.08f), around);
        sculpture.Cast(boots, 0.012f, Finish.Ink, around);
        sculpture.Cast(soles, 0.011f, Finish.Cream, around);
        sculpture.Cast(gloves, 0.0095f, Finish.Ink with { Gloss = 0.35f }, gloves.Distance);
        sculpture.Cast(scarf, 0.01f, Finish.Cream, around);
        sculpture.Cast(belt, 0.01f, Finish.Leather, around, trunk.Weigh);
        sculpture.Cast(
            new Clay().Add(Box(new(0, 0.475f, 0.178f), new(0.036f, 0.03f, 0.014f), 0.01f), Bone.Hips),
            0.007f,
            Finish.Gold,
            null,
            trunk.Weigh
        );
        sculpture.Cast(Strap(jacket), 0.009f, Finish.Leather, null, jacket.Weigh);
        // The stripes use the scarf's weights, so they swing with its loose ends and do not come
        // off them.
        sculpture.Cast(Stripes(scarf), 0.005f, Finish.Hood, around, scarf.Weigh);
    }

    /// <summary>A palm, a thumb, and three fingers that close together.</summary>
    public static Clay Gloves(Rig rig, float thickness)
    {
        var gloves = new Clay(0.022f);
        foreach (Side side in Side.Both)
        {
            // Measures from the wrist, with the first number along the forearm. Thickness narrows
            // only the spread from front to back and the radii, so a glove of 0.86 is slimmer but
            // its fingers are as long.
            Vector3 At(float along, float outward, float up, float forward) =>
                rig[side.Hand] + Along(rig, side) * along + side.Out(outward, up, forward * thickness);

            gloves.Add(Egg(At(0.02f, 0, 0, 0), new Vector3(0.058f, 0.062f, 0.056f) * thickness), side.Hand);
            for (int finger = -1; finger <= 1; finger++)
            {
                (Vector3 knuckle, Vector3 tip) = (At(0.045f, 0.004f, 0, finger * 0.034f), At(0.098f, -0.018f, -0.012f, finger * 0.036f));
                // The tips lie further in and lower than the knuckles, which gives a slight curl
                // at rest. The fingers have a bone apart from the palm, so they can close.
                gloves.Add(Limb(knuckle, tip, 0.026f * thickness, 0.023f * thickness), side.Fingers, 0.014f);
            }
            gloves.Add(
                Limb(At(0, 0, 0.02f, 0.045f), At(0.055f, 0, 0.02f, 0.078f), 0.026f * thickness, 0.022f * thickness),
                side.Hand,
                0.02f
            );
        }
        return gloves;
    }

    /// <summary>
    /// The two joints must lie apart, or there is no direction to normalise.
    /// </summary>
    private static Vector3 Along(Rig rig, Side side) => Vector3.Normalize(rig[side.Hand] - rig[side.Forearm]);

    private static Vector3 Cuff(Side side) => Vector3.Lerp(Rest[side.Forearm], Rest[side.Hand], 0.62f);

    private static Vector3 Ankle(Side side, float outward, float up, float forward) => Rest[side.Foot] + side.Out(outward, up, forward);

    private static Clay Scarf() =>
        new Clay()
            .Add(Ring(new(0, 0.8f, 0), new(0, 1, 0.28f), 0.14f, 0.036f, stretch: 1.3f), Bone.Chest)
            .Add(Egg(new(0.07f, 0.765f, 0.155f), new(0.038f, 0.035f, 0.03f)), Bone.Chest, 0.02f)
            .Add(Flattened(Limb(new(0.075f, 0.75f, 0.165f), new(0.115f, 0.62f, 0.185f), 0.022f, 0.042f), 0.17f, 1.8f), Bone.Scarf, 0.02f)
            .Add(Flattened(Limb(new(0.06f, 0.75f, 0.16f), new(0.045f, 0.655f, 0.185f), 0.018f, 0.034f), 0.17f, 1.8f), Bone.Scarf, 0.015f);

    private static Clay Stripes(Clay scarf)
    {
        var across = new Vector3(0.5f, 0.9f, 0);
        // The slabs have no end, so the three Behind cuts are needed: they leave only what hangs
        // below 0.735, in front of Z 0.14 and beyond X 0.01. Without them the ring round the neck
        // would be striped as well.
        return new Clay(0.003f)
            .Add(Grown(scarf, 0.003f), Bone.Scarf)
            .Keep(Union(Slab(new(0.08f, 0.715f, 0), across, 0.011f), Slab(new(0.08f, 0.655f, 0), across, 0.011f)))
            .Keep(Behind(new(0, 0.735f, 0), Vector3.UnitY))
            .Keep(Behind(new(0, 0, 0.14f), -Vector3.UnitZ))
            .Keep(Behind(new(0.01f, 0, 0), -Vector3.UnitX));
    }

    /// <summary>
    /// The slab slants from low at positive X to high at negative X. The last cut, across X, stops
    /// the slice from also running round the sleeves.
    /// </summary>
    private static Clay Strap(Clay jacket) =>
        new Clay(0.006f)
            .Add(Grown(jacket, 0.013f), Bone.Chest)
            .Keep(Slab(new(0, 0.64f, 0), new(0.62f, 0.78f, -0.15f), 0.024f))
            .Keep(Behind(new(0, 0.5f, 0), -Vector3.UnitY))
            .Keep(Slab(Vector3.Zero, Vector3.UnitX, 0.2f));
}
