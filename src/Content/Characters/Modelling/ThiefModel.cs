using static Content.Characters.Fields;

namespace Content.Characters;

/// <summary>The body that all thieves share, up to the scarf.</summary>
internal static class ThiefModel
{
    private static readonly Rig Rest = Rig.Thief;

    // What is put on later shades the body as if it were there.
    private static readonly Field HoodAndSack = Union(MaskRecipe.PlainHood, Egg(new(0, .6f, -.315f), new(.19f, .18f, .15f)));

    public static void Sculpt(Sculpture sculpture)
    {
        Clay trunk = new Clay(.05f)
            .Add(Egg(new(0, .5f, -.005f), new(.185f, .13f, .16f)), Bone.Hips)
            .Add(Limb(new(0, .55f, 0), new(0, .69f, -.005f), .155f, .125f), Bone.Spine)
            .Add(Egg(new(0, .7f, -.01f), new(.175f, .095f, .12f)), Bone.Chest);
        Clay jacket = trunk
            .Copy()
            .AddPair(side => Limb(Rest[side.Arm], Rest[side.Forearm], .072f, .066f), side => side.Arm, .045f)
            .AddPair(side => Limb(Rest[side.Forearm], Cuff(side), .066f, .078f), side => side.Forearm, .03f)
            .Cut(Egg(new(0, .36f, 0), new(.3f, .085f, .26f)), .02f);
        Clay trousers = new Clay(.04f)
            .Add(Egg(new(0, .425f, 0), new(.155f, .1f, .135f)), Bone.Hips)
            .AddPair(side => Limb(Rest[side.Thigh], Rest[side.Shin], .092f, .082f), side => side.Thigh)
            .AddPair(side => Limb(Rest[side.Shin], Ankle(side, 0, .06f, 0), .082f, .075f), side => side.Shin);
        Clay boots = new Clay()
            .AddPair(side => Limb(Ankle(side, 0, .055f, -.005f), Ankle(side, 0, .01f, 0), .078f, .072f), side => side.Foot)
            .AddPair(side => Limb(Ankle(side, 0, -.005f, 0), Ankle(side, .012f, -.012f, .115f), .07f, .074f), side => side.Foot, .05f)
            .AddPair(side => Ring(Ankle(side, 0, .085f, -.005f), Vector3.UnitY, .062f, .024f), side => side.Foot, .01f)
            .Keep(Behind(new(0, .022f, 0), -Vector3.UnitY), .012f);
        Clay soles = new Clay(.01f)
            .AddPair(side => Limb(Ankle(side, 0, -.045f, -.012f), Ankle(side, .013f, -.045f, .12f), .076f, .081f), side => side.Foot)
            .Keep(Slab(new(0, .022f, 0), Vector3.UnitY, .022f), .012f);
        Clay gloves = Gloves(Rest, 1)
            .AddPair(side => Ring(Rest[side.Hand] - Along(Rest, side) * .038f, Along(Rest, side), .05f, .02f), side => side.Forearm, .008f);
        Clay scarf = Scarf();
        Clay belt = new Clay(.008f)
            .Add(Grown(trunk, .014f), Bone.Hips)
            .Keep(Slab(new(0, .475f, 0), new(0, 1, .05f), .026f))
            .Add(Box(new(-.15f, .455f, .095f), new(.045f, .05f, .03f), .018f, -52), Bone.Hips)
            .Add(Box(new(.155f, .455f, .09f), new(.04f, .045f, .03f), .018f, 54), Bone.Hips);

        // Limbs do not shade the jacket: the marks would stay when they move away.
        Field aroundJacket = Union(HoodAndSack, Union(trousers, scarf, belt));
        Field around = Union(aroundJacket, Union(jacket, boots, soles));
        sculpture.Cast(jacket, .0135f, Finish.Jacket, aroundJacket);
        sculpture.Cast(trousers, .015f, Finish.Of("#2C3157", .08f), around);
        sculpture.Cast(boots, .012f, Finish.Ink, around);
        sculpture.Cast(soles, .011f, Finish.Cream, around);
        sculpture.Cast(gloves, .0095f, Finish.Ink with { Gloss = .35f }, gloves.Distance);
        sculpture.Cast(scarf, .01f, Finish.Cream, around);
        sculpture.Cast(belt, .01f, Finish.Leather, around, trunk.Weigh);
        sculpture.Cast(
            new Clay().Add(Box(new(0, .475f, .178f), new(.036f, .03f, .014f), .01f), Bone.Hips),
            .007f,
            Finish.Gold,
            null,
            trunk.Weigh
        );
        sculpture.Cast(Strap(jacket), .009f, Finish.Leather, null, jacket.Weigh);
        sculpture.Cast(Stripes(scarf), .005f, Finish.Hood, around, scarf.Weigh);
    }

    /// <summary>A palm, a thumb, and three fingers that close together.</summary>
    public static Clay Gloves(Rig rig, float thickness)
    {
        var gloves = new Clay(.022f);
        foreach (Side side in Side.Both)
        {
            Vector3 At(float along, float outward, float up, float forward) =>
                rig[side.Hand] + Along(rig, side) * along + side.Out(outward, up, forward * thickness);

            gloves.Add(Egg(At(.02f, 0, 0, 0), new Vector3(.058f, .062f, .056f) * thickness), side.Hand);
            for (int finger = -1; finger <= 1; finger++)
            {
                (Vector3 knuckle, Vector3 tip) = (At(.045f, .004f, 0, finger * .034f), At(.098f, -.018f, -.012f, finger * .036f));
                gloves.Add(Limb(knuckle, tip, .026f * thickness, .023f * thickness), side.Fingers, .014f);
            }
            gloves.Add(Limb(At(0, 0, .02f, .045f), At(.055f, 0, .02f, .078f), .026f * thickness, .022f * thickness), side.Hand, .02f);
        }
        return gloves;
    }

    private static Vector3 Along(Rig rig, Side side) => Vector3.Normalize(rig[side.Hand] - rig[side.Forearm]);

    private static Vector3 Cuff(Side side) => Vector3.Lerp(Rest[side.Forearm], Rest[side.Hand], .62f);

    private static Vector3 Ankle(Side side, float outward, float up, float forward) => Rest[side.Foot] + side.Out(outward, up, forward);

    private static Clay Scarf() =>
        new Clay()
            .Add(Ring(new(0, .8f, 0), new(0, 1, .28f), .14f, .036f, stretch: 1.3f), Bone.Chest)
            .Add(Egg(new(.07f, .765f, .155f), new(.038f, .035f, .03f)), Bone.Chest, .02f)
            .Add(Flattened(Limb(new(.075f, .75f, .165f), new(.115f, .62f, .185f), .022f, .042f), .17f, 1.8f), Bone.Scarf, .02f)
            .Add(Flattened(Limb(new(.06f, .75f, .16f), new(.045f, .655f, .185f), .018f, .034f), .17f, 1.8f), Bone.Scarf, .015f);

    private static Clay Stripes(Clay scarf)
    {
        var across = new Vector3(.5f, .9f, 0);
        return new Clay(.003f)
            .Add(Grown(scarf, .003f), Bone.Scarf)
            .Keep(Union(Slab(new(.08f, .715f, 0), across, .011f), Slab(new(.08f, .655f, 0), across, .011f)))
            .Keep(Behind(new(0, .735f, 0), Vector3.UnitY))
            .Keep(Behind(new(0, 0, .14f), -Vector3.UnitZ))
            .Keep(Behind(new(.01f, 0, 0), -Vector3.UnitX));
    }

    private static Clay Strap(Clay jacket) =>
        new Clay(.006f)
            .Add(Grown(jacket, .013f), Bone.Chest)
            .Keep(Slab(new(0, .64f, 0), new(.62f, .78f, -.15f), .024f))
            .Keep(Behind(new(0, .5f, 0), -Vector3.UnitY))
            .Keep(Slab(Vector3.Zero, Vector3.UnitX, .2f));
}
