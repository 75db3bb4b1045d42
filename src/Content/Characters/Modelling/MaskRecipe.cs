/*
 * Reads one mask from its words and turns it into clays that are cast into a sculpture. The
 * constructor takes the name, then traits up to the end of the section, then the layers.
 * SculptHood and SculptFace can be called separately and in either order: both build fresh clays
 * through Hood and Face, and each uses the other's shape as surroundings for shading. The kind of
 * a layer decides its use: "hood", "mask" and "cut" shape the two solids, "spot" and "patch"
 * become thin skins, and the rest are cast as parts of their own.
 */
using static Content.Characters.Fields;

namespace Content.Characters;

/// <summary>A line of masks.txt: a hood with its ears, and the face that fills the hood's opening.</summary>
internal sealed class MaskRecipe
{
    private const float HoodCell = 0.0115f;
    private const float FaceCell = 0.0065f;

    public static readonly Field PlainHood = Egg(new(0, 1, -0.02f), new(0.245f, 0.245f, 0.24f));

    private readonly List<Layer> layers;
    private readonly Eyes? eyes;
    private readonly bool hasFur;

    /// <summary>
    /// Traits may come in any order, and a repeated one replaces the earlier value. An unknown
    /// trait stops the reading with a fault. The layers are read last because they follow the
    /// section that holds the traits.
    /// </summary>
    public MaskRecipe(Words words)
    {
        Text = words.Text;
        Name = words.Next();
        while (!words.SectionEnded)
        {
            switch (words.Next())
            {
                case "soft":
                    EarHertz = words.Number();
                    break;
                case "pivot":
                    Rig = Rig.WithEars(words.Centimetres(), words.Centimetres());
                    break;
                case "eye":
                    eyes = new Eyes(words);
                    break;
                case "dyes":
                    Dyes = words.Dyes();
                    break;
                case "taunt":
                    Taunt = words.Next();
                    break;
                case "fur":
                    hasFur = true;
                    break;
                default:
                    throw words.Fault("a mask has no such trait");
            }
        }
        layers = Layer.ReadAll(words, Bone.Head, isMask: true);
    }

    public string Name { get; }

    public string Text { get; }

    public float EarHertz { get; } = 3;

    /// <summary>The clip that this mask plays in place of the usual taunts, or none.</summary>
    public string? Taunt { get; }

    public Rig Rig { get; } = Rig.Thief;

    public Dyes Dyes { get; } = Dyes.Plain;

    public void SculptHood(Sculpture sculpture)
    {
        // This clay is the base for the skin as well as a part itself, so both follow the same
        // "hood" layers, opening and rim.
        Clay hood = Hood();
        Field surroundings = Union(hood, Face());
        sculpture.Cast(hood, HoodCell, Finish.Hood, surroundings);
        CastSkin(sculpture, hood, "spot", 0.006f, HoodCell * 0.8f, Finish.Accent, null);
        // Kinds "hood" and "spot" are skipped because they are already in the solid and in the
        // skin; casting them here would lay a second surface over the first.
        foreach (Layer layer in layers.Where(layer => layer.OnHood && layer.Kind is not ("hood" or "spot")))
            sculpture.Cast(layer.Clay, HoodCell * 0.8f, layer.Finish, surroundings);
        if (hasFur)
            sculpture.Cast(FurCollar(), HoodCell, Finish.Of("#F3E9FF", 0.05f), surroundings);

        // What is seen without the face: a dark hollow and two shy eyes.
        sculpture.Cast(new Clay().Add(Egg(new(0, 0.985f, 0.02f), new(0.18f, 0.18f, 0.155f)), Bone.Head), 0.025f, Finish.Of("#0B0C1C"));
        Clay shyEyes = new Clay(0).AddPair(
            side => Egg(side.Out(0.055f, 1, 0.162f), new(0.024f, 0.033f, 0.012f), 17 * side.Sign),
            _ => Bone.Head
        );
        sculpture.Cast(shyEyes, 0.007f, Finish.Cream with { Emission = 0.2f });
    }

    public void SculptFace(Sculpture sculpture)
    {
        Clay face = Face();
        // The eyes are handed the clay before it is joined into the surroundings and cast, so what
        // they do to it counts in both. Each call of Face makes a new clay, so SculptHood shades
        // with a face that no eyes have touched.
        eyes?.Set(face, sculpture);
        Field surroundings = Union(Hood(), face);
        sculpture.Cast(face, FaceCell, Finish.Cream with { Gloss = 0.55f }, surroundings);
        CastSkin(sculpture, face, "patch", 0.0035f, FaceCell * 0.8f, Finish.Hood with { Gloss = 0.45f }, surroundings);
        foreach (Layer layer in layers.Where(layer => !layer.OnHood && layer.Kind is not ("mask" or "cut" or "patch")))
            sculpture.Cast(layer.Clay, FaceCell * 0.7f, layer.Finish, surroundings);
    }

    /// <summary>
    /// Distance to a bent ring: the vector holds how far the point is from a circle of radius 0.183
    /// and from the ring's sheet, and 0.027 is the tube's thickness. The sheet leans back towards
    /// the top and bends back at the sides: at X = 0.183 the middle of the tube lies 0.183² * 1.6,
    /// about 0.054, further back. The cap of 0.1 stops the bend from growing beyond X of about
    /// 0.32.
    /// </summary>
    private static float OpeningRim(Vector3 point)
    {
        Vector3 offset = point - new Vector3(0, 0.985f, 0.118f);
        float depth = offset.Z + offset.Y * 0.12f + MathF.Min(offset.X * offset.X, 0.1f) * 1.6f;
        return new Vector2(MathF.Sqrt(offset.X * offset.X + offset.Y * offset.Y * 0.94f) - 0.183f, depth).Length() - 0.027f;
    }

    /// <summary>
    /// Eggs in an oval about the neck, close enough to overlap. The sine of i * 5 lifts or lowers
    /// each by up to 0.012, so the collar looks uneven yet comes out the same each time. They hang
    /// on the chest, not the head.
    /// </summary>
    private static Clay FurCollar()
    {
        const int Tufts = 11;
        var collar = new Clay();
        for (int i = 0; i < Tufts; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / Tufts);
            collar.Add(
                Egg(new(cosine * 0.155f, 0.825f + 0.012f * MathF.Sin(i * 5), sine * 0.14f), new(0.062f, 0.052f, 0.058f)),
                Bone.Chest
            );
        }
        return collar;
    }

    /// <summary>
    /// The order matters: the opening is cut after the "hood" layers are added, so they cannot fill
    /// it, and the rim comes after the cut, which would otherwise take part of it away.
    /// </summary>
    private Clay Hood() =>
        new Clay(0.04f)
            .Add(PlainHood, Bone.Head)
            .Add(Egg(new(0, 0.835f, -0.01f), new(0.165f, 0.06f, 0.15f)), Bone.Chest, 0.06f)
            .Add(Layer.Join(layers, "hood"))
            .Cut(Egg(new(0, 0.985f, 0.235f), new(0.172f, 0.175f, 0.19f)), 0.03f)
            .Add(OpeningRim, Bone.Head, 0.02f);

    /// <summary>
    /// The egg reaches from -0.16 to 0.25 in z, and the plane at 0.115 keeps one side of it. "mask"
    /// layers join after that and so may cross the plane; "cut" layers come last and bite into them
    /// too.
    /// </summary>
    private Clay Face() =>
        new Clay()
            .Add(Egg(new(0, 0.98f, 0.045f), new(0.184f, 0.186f, 0.205f)), Bone.Head)
            .Keep(Behind(new(0, 0, 0.115f), -Vector3.UnitZ), 0.02f)
            .Add(Layer.Join(layers, "mask"))
            .Cut(Layer.Join(layers, "cut").Distance, 0.01f);

    /// <summary>A thin skin on a solid, cut out by the shapes of the layers of one kind.</summary>
    private void CastSkin(Sculpture sculpture, Clay solid, string kind, float thickness, float cell, Finish finish, Field? surroundings)
    {
        // The skin is the whole solid grown by the thickness and then kept within the stencil, so
        // it runs on into the solid. That is why a grid of 0.0092 can hold a spot that stands out
        // by just 0.006. Without layers of this kind nothing is cast.
        Clay stencil = Layer.Join(layers, kind);
        if (!stencil.IsEmpty)
        {
            sculpture.Cast(
                new Clay().Add(Grown(solid, thickness), Bone.Head).Keep(stencil.Distance, thickness),
                cell,
                finish,
                surroundings
            );
        }
    }
}
