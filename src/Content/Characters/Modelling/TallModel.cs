using static Content.Characters.Fields;

namespace Content.Characters;

/// <summary>The long coat that all snipers wear, and the Warden's head. The other heads stand in heads.txt.</summary>
internal static class TallModel
{
    private const float Waist = .98f;

    private static readonly Rig Rest = Rig.Tall;
    private static readonly Finish Black = Finish.Of("#14121F", .4f);
    private static readonly Finish Brass = Finish.Of("#D9A441", .9f);
    private static readonly Finish DarkCoat = Finish.Jacket.Shaded(.63f);

    public static void SculptBody(Sculpture sculpture)
    {
        Clay trunk = new Clay(.06f)
            .Add(Limb(new(0, Waist, 0), new(0, 1.18f, -.005f), .125f, .15f), Bone.Spine)
            .Add(Egg(new(0, 1.27f, -.01f), new(.215f, .11f, .135f)), Bone.Chest)
            .Add(Egg(new(0, .92f, 0), new(.155f, .1f, .125f)), Bone.Hips);
        Clay coat = trunk
            .Copy()
            .AddPair(side => Egg(Rest[side.Arm] + side.Out(.015f, .012f, 0), new(.095f, .075f, .09f)), side => side.Arm, .05f)
            .AddPair(side => Limb(Rest[side.Arm], Rest[side.Forearm], .075f, .062f), side => side.Arm, .05f)
            .AddPair(side => Limb(Rest[side.Forearm], Wrist(side, .72f), .062f, .082f), side => side.Forearm, .03f);
        Clay legs = new Clay(.04f)
            .Add(Egg(new(0, .85f, 0), new(.125f, .1f, .1f)), Bone.Hips)
            .AddPair(side => Limb(Rest[side.Thigh], Rest[side.Shin], .066f, .062f), side => side.Thigh)
            .AddPair(side => Limb(Rest[side.Shin], Ankle(side, 0, .1f, 0), .066f, .056f), side => side.Shin);
        Clay boots = new Clay()
            .AddPair(side => Limb(Ankle(side, 0, .25f, .005f), Rest[side.Foot], .078f, .066f), side => side.Shin)
            .AddPair(side => Ring(Ankle(side, 0, .27f, .005f), Vector3.UnitY, .07f, .018f), side => side.Shin, .01f)
            .AddPair(side => Limb(Ankle(side, 0, -.025f, 0), Ankle(side, .015f, -.035f, .15f), .068f, .06f), side => side.Foot, .04f)
            .Keep(Behind(Vector3.Zero, -Vector3.UnitY), .01f);
        Clay gloves = ThiefModel
            .Gloves(Rest, .86f)
            .AddPair(side => Limb(Wrist(side, .73f), Wrist(side, .92f), .062f, .05f), side => side.Hand);
        Clay skirt = Skirt(0, .017f);
        Clay collar = Collar(0, .013f);

        Field aroundCoat = Union(skirt, legs, collar);
        Field around = Union(aroundCoat, trunk.Distance);
        sculpture.Cast(coat, .0145f, Finish.Jacket, aroundCoat);
        sculpture.Cast(skirt, .0135f, Finish.Jacket, around, WeighSkirt);
        sculpture.Cast(Skirt(-.016f, .012f).Keep(Behind(new(0, .88f, 0), Vector3.UnitY)), .0125f, Finish.Hood, around, WeighSkirt);
        sculpture.Cast(
            Skirt(0, .024f, hem: .26f).Keep(Behind(new(0, .305f, 0), Vector3.UnitY), .005f),
            .011f,
            Finish.Hood,
            null,
            WeighSkirt
        );
        sculpture.Cast(legs, .016f, Finish.Of("#1D1B2C"), around);
        sculpture.Cast(boots, .0125f, Black with { Gloss = .6f }, around);
        sculpture.Cast(gloves, .0095f, Finish.Of("#7A2134", .35f), gloves.Distance);
        sculpture.Cast(collar, .009f, Finish.Jacket, around);
        sculpture.Cast(Collar(-.012f, .009f), .008f, Finish.Hood, around);
        SculptTrimmings(sculpture, trunk, coat);
    }

    public static void SculptWarden(Sculpture sculpture)
    {
        Clay head = new Clay()
            .Add(Egg(new(0, 1.585f, .005f), new(.112f, .135f, .125f)), Bone.Head)
            .Add(Limb(new(0, 1.54f, .04f), new(0, 1.475f, .065f), .075f, .045f), Bone.Head, .05f)
            .Add(Limb(new(0, 1.44f, 0), new(0, 1.52f, 0), .06f, .06f), Bone.Head)
            .Add(Limb(new(0, 1.6f, .115f), new(0, 1.565f, .165f), .018f, .022f), Bone.Head, .02f)
            .AddPair(side => Egg(side.Out(.115f, 1.575f, 0), new(.02f, .035f, .025f)), _ => Bone.Head, .01f);
        Clay scarf = new Clay(.005f)
            .Add(Grown(head, .016f), Bone.Head)
            .Keep(point => MathF.Max(point.Y - 1.535f - MathF.Abs(point.X) * .15f, 1.42f - point.Y))
            .Add(Ring(new(0, 1.445f, .01f), new(0, 1, .1f), .085f, .035f), Bone.Head, .02f);
        Clay hat = new Clay(.025f)
            .Add(Brim, Bone.Head)
            .Add(Limb(new(0, 1.73f, 0), new(0, 1.94f, -.025f), .126f, .085f), Bone.Head)
            .Keep(Behind(new(0, 1.965f, 0), new(0, 1, .12f)))
            .Keep(Behind(new(0, 1.655f, 0), -Vector3.UnitY));
        Clay strap = new Clay(.004f)
            .Add(Grown(head, .01f), Bone.Head)
            .Keep(Slab(new(0, 1.6f, 0), new(.12f, 1, 0), .012f))
            .Keep(point => MathF.Min(point.X + .03f, point.Z + .01f));
        Clay eyepiece = OnHead(Ring(new(-.048f, 1.595f, .148f), Vector3.UnitZ, .04f, .013f))
            .Add(Limb(new(-.048f, 1.595f, .085f), new(-.048f, 1.595f, .098f), .043f, .043f), Bone.Head, .005f);

        Field around = Union(head, scarf, hat);
        sculpture.Cast(head, .008f, Finish.Of("#C98E6B", .2f), around);
        sculpture.Cast(scarf, .009f, Finish.Hood, around);
        sculpture.Cast(hat, .0095f, DarkCoat, around);
        sculpture.Cast(OnHead(Ring(new(0, 1.735f, 0), Vector3.UnitY, .125f, .013f, stretch: 2.3f)), .008f, Finish.Hood);
        sculpture.Cast(
            new Clay().Add(Limb(new(.128f, 1.74f, -.02f), new(.21f, 2.02f, -.15f), .03f, .008f), Bone.LeftEar),
            .008f,
            Finish.Hood
        );
        sculpture.Cast(eyepiece, .006f, Brass);
        sculpture.Cast(OnHead(Egg(new(-.048f, 1.595f, .152f), new(.036f, .036f, .018f))), .006f, Finish.Of("#FF3B30", .9f, .9f));
        sculpture.Cast(OnHead(Egg(new(.05f, 1.59f, .112f), new(.027f, .0145f, .014f), 17, 0, 13)), .004f, Finish.Of("#FFE9C9", .3f, .2f));
        sculpture.Cast(OnHead(Egg(new(.046f, 1.59f, .124f), new(.009f, .009f, .005f), 17)), .003f, Black);
        sculpture.Cast(OnHead(Limb(new(.02f, 1.609f, .126f), new(.088f, 1.634f, .1f), .0115f, .009f)), .005f, Black);
        sculpture.Cast(strap, .007f, Black);
    }

    private static Clay OnHead(Field shape) => new Clay().Add(shape, Bone.Head);

    private static Vector3 Wrist(Side side, float share) => Vector3.Lerp(Rest[side.Forearm], Rest[side.Hand], share);

    private static Vector3 Ankle(Side side, float outward, float up, float forward) => Rest[side.Foot] + side.Out(outward, up, forward);

    private static float FromAxis(Vector3 point) => new Vector2(point.X, point.Z).Length();

    private static float DownTheSkirt(Vector3 point) => Math.Clamp((Waist - point.Y) / .68f, 0, 1);

    private static void SculptTrimmings(Sculpture sculpture, Clay trunk, Clay coat)
    {
        Clay belts = new Clay(.006f)
            .Add(Grown(coat, .014f), Bone.Chest)
            .Keep(Slab(new(0, 1.2f, 0), new(-.7f, .75f, 0), .024f))
            .Keep(Slab(Vector3.Zero, Vector3.UnitX, .2f))
            .Keep(Behind(new(0, Waist, 0), -Vector3.UnitY))
            .Add(new Clay(.008f).Add(Grown(trunk, .018f), Bone.Hips).Keep(Slab(new(0, .985f, 0), Vector3.UnitY, .03f)).Distance, Bone.Hips);
        Clay brass = new Clay(0).Add(Box(new(0, .985f, .155f), new(.04f, .036f, .012f), .01f), Bone.Hips);
        for (int row = 0; row < 2; row++)
            brass.AddPair(side => Egg(side.Out(.055f, 1.16f - row * .07f, .155f - row * .012f), new(.013f, .013f, .01f)), _ => Bone.Spine);
        Clay epaulettes = new Clay().AddPair(
            side => Box(side.Out(.17f, 1.412f, 0), new(.065f, .012f, .05f), .01f, 0, 0, -20 * side.Sign),
            side => side.Arm
        );
        Clay lapels = new Clay(.01f).AddPair(
            side => Flattened(Limb(side.Out(.06f, 1.33f, .125f), side.Out(.025f, 1.1f, .155f), .055f, .02f), .14f, 3.5f),
            _ => Bone.Chest
        );

        sculpture.Cast(belts, .01f, Black, null, coat.Weigh);
        sculpture.Cast(brass, .006f, Brass, null, coat.Weigh);
        sculpture.Cast(epaulettes, .008f, Finish.Hood, null, coat.Weigh);
        sculpture.Cast(lapels, .007f, DarkCoat, null, coat.Weigh);
    }

    /// <summary>A pleated shell, open in front; <paramref name="outset"/> below 0 gives the lining.</summary>
    private static Clay Skirt(float outset, float halfThickness, float hem = .27f) =>
        new Clay(.02f)
            .Add(
                point =>
                {
                    float down = DownTheSkirt(point);
                    float radius =
                        float.Lerp(.128f, .3f, MathF.Pow(down, .8f)) * (1 + .035f * down * MathF.Sin(MathF.Atan2(point.X, point.Z) * 7));
                    float shell = MathF.Abs(FromAxis(point with { Z = point.Z * 1.15f + down * .03f }) - radius - outset) - halfThickness;
                    return MathF.Max(shell * .8f, MathF.Max(point.Y - 1, hem - point.Y));
                },
                Bone.Hips
            )
            .Cut(point => MathF.Max(-point.Z, (MathF.Abs(point.X) - .11f * DownTheSkirt(point)) * .8f));

    /// <summary>The front of the skirt goes with the thighs, the back swings by itself.</summary>
    private static void WeighSkirt(Vector3 point, Span<float> claims)
    {
        float down = Math.Clamp((.95f - point.Y) / .6f, 0, 1);
        float left = Math.Clamp(point.X / .24f + .5f, 0, 1);
        float back = Math.Clamp(-point.Z / .2f, 0, 1);
        float legs = MathF.Min(.9f, down * 1.35f) * (1 - .62f * back);
        claims[(int)Bone.LeftThigh] = legs * left;
        claims[(int)Bone.RightThigh] = legs * (1 - left);
        claims[(int)Bone.Sack] = down * back / 2;
        claims[(int)Bone.Hips] = 1 - legs - down * back / 2;
    }

    private static Clay Collar(float outset, float halfThickness) =>
        new Clay(.02f)
            .Add(
                point =>
                {
                    Vector3 offset = point - new Vector3(0, 1.44f, -.01f);
                    float radius = float.Lerp(.105f, .168f, Math.Clamp((offset.Y + .09f) / .2f, 0, 1)) + outset;
                    float top = .075f - .035f * MathF.Cos(MathF.Atan2(offset.X, offset.Z) * 2) + outset / 2;
                    return MathF.Max(MathF.Abs(FromAxis(offset) - radius) - halfThickness, MathF.Max(offset.Y - top, -.1f - offset.Y));
                },
                Bone.Chest
            )
            .Cut(point => MathF.Max(-point.Z, (MathF.Abs(point.X) - .02f - MathF.Max(0, point.Y - 1.34f) * .42f) * .9f));

    private static float Brim(Vector3 point)
    {
        float height = point.Y - 1.692f - MathF.Min(point.X * point.X, .1f) / 2 + point.Z / 15;
        return MathF.Max(MathF.Abs(height) - .011f, FromAxis(point) - .295f) * .8f;
    }
}
