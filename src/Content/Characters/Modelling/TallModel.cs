/*
 * Shapes a tall figure from distance fields, functions that are negative inside a solid, and casts
 * them into a Sculpture. SculptBody gathers limbs into clays tied to bones of the Rest rig, joins
 * some of them into the fields that shade the casts, and ends with SculptTrimmings, which needs
 * the finished trunk and coat. SculptWarden makes a head at fixed heights that have to go on
 * fitting the collar. A clay changes in place, so the order of Add, Keep and Cut matters.
 */
using static Content.Characters.Fields;

namespace Content.Characters;

/// <summary>The long coat that all snipers wear, and the Warden's head. The other heads stand in heads.txt.</summary>
internal static class TallModel
{
    /// <summary>
    /// The trunk's lower end, the start of the skirt's flare and the foot of the shoulder belt all
    /// hang on this. The waist belt (0.985), the skirt's top edge (1) and WeighSkirt (0.95) have
    /// heights of their own and must be moved with it.
    /// </summary>
    private const float Waist = 0.98f;

    private static readonly Rig Rest = Rig.Tall;
    private static readonly Finish Black = Finish.Of("#14121F", 0.4f);
    private static readonly Finish Brass = Finish.Of("#D9A441", 0.9f);
    private static readonly Finish DarkCoat = Finish.Jacket.Shaded(0.63f);

    public static void SculptBody(Sculpture sculpture)
    {
        Clay trunk = new Clay(0.06f)
            .Add(Limb(new(0, Waist, 0), new(0, 1.18f, -0.005f), 0.125f, 0.15f), Bone.Spine)
            .Add(Egg(new(0, 1.27f, -0.01f), new(0.215f, 0.11f, 0.135f)), Bone.Chest)
            .Add(Egg(new(0, 0.92f, 0), new(0.155f, 0.1f, 0.125f)), Bone.Hips);
        // Adding to a clay changes it, so the sleeves go on a copy. The bare trunk is still needed
        // for shading and for the waist belt.
        Clay coat = trunk
            .Copy()
            .AddPair(side => Egg(Rest[side.Arm] + side.Out(0.015f, 0.012f, 0), new(0.095f, 0.075f, 0.09f)), side => side.Arm, 0.05f)
            .AddPair(side => Limb(Rest[side.Arm], Rest[side.Forearm], 0.075f, 0.062f), side => side.Arm, 0.05f)
            .AddPair(side => Limb(Rest[side.Forearm], Wrist(side, 0.72f), 0.062f, 0.082f), side => side.Forearm, 0.03f);
        Clay legs = new Clay(0.04f)
            .Add(Egg(new(0, 0.85f, 0), new(0.125f, 0.1f, 0.1f)), Bone.Hips)
            .AddPair(side => Limb(Rest[side.Thigh], Rest[side.Shin], 0.066f, 0.062f), side => side.Thigh)
            .AddPair(side => Limb(Rest[side.Shin], Ankle(side, 0, 0.1f, 0), 0.066f, 0.056f), side => side.Shin);
        // Behind keeps the side that its normal points away from, so the last step cuts off
        // whatever is below height 0 and leaves the boots flat on the floor.
        Clay boots = new Clay()
            .AddPair(side => Limb(Ankle(side, 0, 0.25f, 0.005f), Rest[side.Foot], 0.078f, 0.066f), side => side.Shin)
            .AddPair(side => Ring(Ankle(side, 0, 0.27f, 0.005f), Vector3.UnitY, 0.07f, 0.018f), side => side.Shin, 0.01f)
            .AddPair(side => Limb(Ankle(side, 0, -0.025f, 0), Ankle(side, 0.015f, -0.035f, 0.15f), 0.068f, 0.06f), side => side.Foot, 0.04f)
            .Keep(Behind(Vector3.Zero, -Vector3.UnitY), 0.01f);
        // The cuffs start at 0.73 of the forearm with radius 0.062, inside the sleeves, which end
        // at 0.72 with radius 0.082.
        Clay gloves = ThiefModel
            .Gloves(Rest, 0.86f)
            .AddPair(side => Limb(Wrist(side, 0.73f), Wrist(side, 0.92f), 0.062f, 0.05f), side => side.Hand);
        Clay skirt = Skirt(0, 0.017f);
        Clay collar = Collar(0, 0.013f);

        Field aroundCoat = Union(skirt, legs, collar);
        // The trunk stands in for the coat here, because the coat has sleeves and their shade
        // would stay on the skirt and legs when the arms move.
        Field around = Union(aroundCoat, trunk.Distance);
        sculpture.Cast(coat, 0.0145f, Finish.Jacket, aroundCoat);
        sculpture.Cast(skirt, 0.0135f, Finish.Jacket, around, WeighSkirt);
        // The lining spans -0.028 to -0.004 from the skirt's middle surface and the cloth -0.017
        // to 0.017, so they overlap without a gap and only the lining shows inside.
        sculpture.Cast(Skirt(-0.016f, 0.012f).Keep(Behind(new(0, 0.88f, 0), Vector3.UnitY)), 0.0125f, Finish.Hood, around, WeighSkirt);
        // A band round the hem, from 0.26 to 0.305. It is thicker than the skirt and starts 0.01
        // lower, so it encloses the skirt's edge.
        sculpture.Cast(
            Skirt(0, 0.024f, hem: 0.26f).Keep(Behind(new(0, 0.305f, 0), Vector3.UnitY), 0.005f),
            0.011f,
            Finish.Hood,
            null,
            WeighSkirt
        );
        sculpture.Cast(legs, 0.016f, Finish.Of("#1D1B2C"), around);
        sculpture.Cast(boots, 0.0125f, Black with { Gloss = 0.6f }, around);
        sculpture.Cast(gloves, 0.0095f, Finish.Of("#7A2134", 0.35f), gloves.Distance);
        sculpture.Cast(collar, 0.009f, Finish.Jacket, around);
        sculpture.Cast(Collar(-0.012f, 0.009f), 0.008f, Finish.Hood, around);
        SculptTrimmings(sculpture, trunk, coat);
    }

    public static void SculptWarden(Sculpture sculpture)
    {
        Clay head = new Clay()
            .Add(Egg(new(0, 1.585f, 0.005f), new(0.112f, 0.135f, 0.125f)), Bone.Head)
            .Add(Limb(new(0, 1.54f, 0.04f), new(0, 1.475f, 0.065f), 0.075f, 0.045f), Bone.Head, 0.05f)
            .Add(Limb(new(0, 1.44f, 0), new(0, 1.52f, 0), 0.06f, 0.06f), Bone.Head)
            .Add(Limb(new(0, 1.6f, 0.115f), new(0, 1.565f, 0.165f), 0.018f, 0.022f), Bone.Head, 0.02f)
            .AddPair(side => Egg(side.Out(0.115f, 1.575f, 0), new(0.02f, 0.035f, 0.025f)), _ => Bone.Head, 0.01f);
        // The mask is the head's own surface moved outwards, kept from 1.42 up to 1.535 in the
        // middle and higher at the sides (1.55 at X 0.1). The ring is added after the cut so that
        // it stays whole.
        Clay scarf = new Clay(0.005f)
            .Add(Grown(head, 0.016f), Bone.Head)
            .Keep(point => MathF.Max(point.Y - 1.535f - MathF.Abs(point.X) * 0.15f, 1.42f - point.Y))
            .Add(Ring(new(0, 1.445f, 0.01f), new(0, 1, 0.1f), 0.085f, 0.035f), Bone.Head, 0.02f);
        Clay hat = new Clay(0.025f)
            .Add(Brim, Bone.Head)
            .Add(Limb(new(0, 1.73f, 0), new(0, 1.94f, -0.025f), 0.126f, 0.085f), Bone.Head)
            .Keep(Behind(new(0, 1.965f, 0), new(0, 1, 0.12f)))
            .Keep(Behind(new(0, 1.655f, 0), -Vector3.UnitY));
        // The second Keep drops only what has both X above -0.03 and Z above -0.01, so the strap
        // runs round the head to the eyepiece but not across the open eye at X 0.05.
        Clay strap = new Clay(0.004f)
            .Add(Grown(head, 0.01f), Bone.Head)
            .Keep(Slab(new(0, 1.6f, 0), new(0.12f, 1, 0), 0.012f))
            .Keep(point => MathF.Min(point.X + 0.03f, point.Z + 0.01f));
        Clay eyepiece = OnHead(Ring(new(-0.048f, 1.595f, 0.148f), Vector3.UnitZ, 0.04f, 0.013f))
            .Add(Limb(new(-0.048f, 1.595f, 0.085f), new(-0.048f, 1.595f, 0.098f), 0.043f, 0.043f), Bone.Head, 0.005f);

        Field around = Union(head, scarf, hat);
        sculpture.Cast(head, 0.008f, Finish.Of("#C98E6B", 0.2f), around);
        sculpture.Cast(scarf, 0.009f, Finish.Hood, around);
        sculpture.Cast(hat, 0.0095f, DarkCoat, around);
        sculpture.Cast(OnHead(Ring(new(0, 1.735f, 0), Vector3.UnitY, 0.125f, 0.013f, stretch: 2.3f)), 0.008f, Finish.Hood);
        sculpture.Cast(
            new Clay().Add(Limb(new(0.128f, 1.74f, -0.02f), new(0.21f, 2.02f, -0.15f), 0.03f, 0.008f), Bone.LeftEar),
            0.008f,
            Finish.Hood
        );
        sculpture.Cast(eyepiece, 0.006f, Brass);
        sculpture.Cast(OnHead(Egg(new(-0.048f, 1.595f, 0.152f), new(0.036f, 0.036f, 0.018f))), 0.006f, Finish.Of("#FF3B30", 0.9f, 0.9f));
        sculpture.Cast(
            OnHead(Egg(new(0.05f, 1.59f, 0.112f), new(0.027f, 0.0145f, 0.014f), 17, 0, 13)),
            0.004f,
            Finish.Of("#FFE9C9", 0.3f, 0.2f)
        );
        sculpture.Cast(OnHead(Egg(new(0.046f, 1.59f, 0.124f), new(0.009f, 0.009f, 0.005f), 17)), 0.003f, Black);
        sculpture.Cast(OnHead(Limb(new(0.02f, 1.609f, 0.126f), new(0.088f, 1.634f, 0.1f), 0.0115f, 0.009f)), 0.005f, Black);
        sculpture.Cast(strap, 0.007f, Black);
    }

    private static Clay OnHead(Field shape) => new Clay().Add(shape, Bone.Head);

    private static Vector3 Wrist(Side side, float share) => Vector3.Lerp(Rest[side.Forearm], Rest[side.Hand], share);

    private static Vector3 Ankle(Side side, float outward, float up, float forward) => Rest[side.Foot] + side.Out(outward, up, forward);

    private static float FromAxis(Vector3 point) => new Vector2(point.X, point.Z).Length();

    /// <summary>
    /// 0 at the waist and 1 from height 0.3 down. Skirt scales its flare, its pleats and its front
    /// gap by this: the gap is closed at the waist and 0.22 wide at the hem.
    /// </summary>
    private static float DownTheSkirt(Vector3 point) => Math.Clamp((Waist - point.Y) / 0.68f, 0, 1);

    private static void SculptTrimmings(Sculpture sculpture, Clay trunk, Clay coat)
    {
        // The shoulder belt is a slanting slice of the grown coat. The slab across X keeps it off
        // the sleeves, which would otherwise get a band too. The waist belt is cut by itself and
        // added last, or these cuts would take it away.
        Clay belts = new Clay(0.006f)
            .Add(Grown(coat, 0.014f), Bone.Chest)
            .Keep(Slab(new(0, 1.2f, 0), new(-0.7f, 0.75f, 0), 0.024f))
            .Keep(Slab(Vector3.Zero, Vector3.UnitX, 0.2f))
            .Keep(Behind(new(0, Waist, 0), -Vector3.UnitY))
            .Add(
                new Clay(0.008f).Add(Grown(trunk, 0.018f), Bone.Hips).Keep(Slab(new(0, 0.985f, 0), Vector3.UnitY, 0.03f)).Distance,
                Bone.Hips
            );
        Clay brass = new Clay(0).Add(Box(new(0, 0.985f, 0.155f), new(0.04f, 0.036f, 0.012f), 0.01f), Bone.Hips);
        // The lambda reads the loop's one shared row when it is called, so this relies on AddPair
        // calling it before the next turn.
        for (int row = 0; row < 2; row++)
        {
            brass.AddPair(
                side => Egg(side.Out(0.055f, 1.16f - row * 0.07f, 0.155f - row * 0.012f), new(0.013f, 0.013f, 0.01f)),
                _ => Bone.Spine
            );
        }

        Clay epaulettes = new Clay().AddPair(
            side => Box(side.Out(0.17f, 1.412f, 0), new(0.065f, 0.012f, 0.05f), 0.01f, 0, 0, -20 * side.Sign),
            side => side.Arm
        );
        Clay lapels = new Clay(0.01f).AddPair(
            side => Flattened(Limb(side.Out(0.06f, 1.33f, 0.125f), side.Out(0.025f, 1.1f, 0.155f), 0.055f, 0.02f), 0.14f, 3.5f),
            _ => Bone.Chest
        );

        // All trimmings take their weights from the coat, so that they bend with the cloth under
        // them and do not sink into it.
        sculpture.Cast(belts, 0.01f, Black, null, coat.Weigh);
        sculpture.Cast(brass, 0.006f, Brass, null, coat.Weigh);
        sculpture.Cast(epaulettes, 0.008f, Finish.Hood, null, coat.Weigh);
        sculpture.Cast(lapels, 0.007f, DarkCoat, null, coat.Weigh);
    }

    /// <summary>A pleated shell, open in front; <paramref name="outset"/> below 0 gives the lining.</summary>
    private static Clay Skirt(float outset, float halfThickness, float hem = 0.27f) =>
        new Clay(0.02f)
            .Add(
                point =>
                {
                    float down = DownTheSkirt(point);
                    // Seven pleats go round the skirt and deepen downwards: at the hem the radius
                    // of 0.3 swings between 0.2895 and 0.3105.
                    float radius =
                        float.Lerp(0.128f, 0.3f, MathF.Pow(down, 0.8f))
                        * (1 + 0.035f * down * MathF.Sin(MathF.Atan2(point.X, point.Z) * 7));
                    // Stretching Z makes the skirt shallower from front to back, and the shift
                    // moves the hem backwards: it reaches Z 0.235 in front and -0.287 behind.
                    float shell = MathF.Abs(FromAxis(point with { Z = point.Z * 1.15f + down * 0.03f }) - radius - outset) - halfThickness;
                    // The stretch lets the value grow 1.15 times as fast as the real distance; the
                    // factor 0.8 brings that down to 0.92.
                    return MathF.Max(shell * 0.8f, MathF.Max(point.Y - 1, hem - point.Y));
                },
                Bone.Hips
            )
            .Cut(point => MathF.Max(-point.Z, (MathF.Abs(point.X) - 0.11f * DownTheSkirt(point)) * 0.8f));

    /// <summary>The front of the skirt goes with the thighs, the back swings by itself.</summary>
    private static void WeighSkirt(Vector3 point, Span<float> claims)
    {
        float down = Math.Clamp((0.95f - point.Y) / 0.6f, 0, 1);
        float left = Math.Clamp(point.X / 0.24f + 0.5f, 0, 1);
        float back = Math.Clamp(-point.Z / 0.2f, 0, 1);
        // At the hem the thighs take 0.9 in front, but only 0.342 at the far back, where Sack
        // takes 0.5.
        float legs = MathF.Min(0.9f, down * 1.35f) * (1 - 0.62f * back);
        claims[(int)Bone.LeftThigh] = legs * left;
        claims[(int)Bone.RightThigh] = legs * (1 - left);
        claims[(int)Bone.Sack] = down * back / 2;
        // The hips get the remainder, so the four claims add up to 1. It stays at 0.1 or more
        // because the legs stop at 0.9.
        claims[(int)Bone.Hips] = 1 - legs - down * back / 2;
    }

    private static Clay Collar(float outset, float halfThickness) =>
        new Clay(0.02f)
            .Add(
                point =>
                {
                    Vector3 offset = point - new Vector3(0, 1.44f, -0.01f);
                    float radius = float.Lerp(0.105f, 0.168f, Math.Clamp((offset.Y + 0.09f) / 0.2f, 0, 1)) + outset;
                    // The edge is lowest in front and behind (0.04) and highest at the sides
                    // (0.11), which is also where the flare of the radius ends.
                    float top = 0.075f - 0.035f * MathF.Cos(MathF.Atan2(offset.X, offset.Z) * 2) + outset / 2;
                    return MathF.Max(MathF.Abs(FromAxis(offset) - radius) - halfThickness, MathF.Max(offset.Y - top, -0.1f - offset.Y));
                },
                Bone.Chest
            )
            .Cut(point => MathF.Max(-point.Z, (MathF.Abs(point.X) - 0.02f - MathF.Max(0, point.Y - 1.34f) * 0.42f) * 0.9f));

    private static float Brim(Vector3 point)
    {
        // The sides curl up by 0.044 at the rim, and the front dips by 0.02. The limit on the
        // square takes hold only beyond the rim and keeps the field from growing steeply out
        // there.
        float height = point.Y - 1.692f - MathF.Min(point.X * point.X, 0.1f) / 2 + point.Z / 15;
        return MathF.Max(MathF.Abs(height) - 0.011f, FromAxis(point) - 0.295f) * 0.8f;
    }
}
