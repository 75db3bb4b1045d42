/*
 * Makes the harbour's cover pieces and the shapes they share with its scenery. Each Piece pairs a
 * footprint, shelter height and surface with a build method that receives a seed, so one piece can
 * look different from place to place. BuildContainer and Bollard can also be called directly,
 * without a Piece. Builders work around the origin with the ground at y 0, and the footprint in a
 * Piece has to be kept in step with its builder by hand, save for the container, which takes both
 * from the same constants.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Stage.Maths;

namespace Content.Levels;

internal static class HarbourPieces
{
    public static readonly string[] Paints = ["#566A9C", "#8A5560", "#3F7C86", "#6E5A90", "#8C7058", "#4C5C86"];

    /// <summary>
    /// Length and Depth are constants, so it does no harm that they are declared further down.
    /// Paints is read only when the lambda runs.
    /// </summary>
    public static readonly Piece Container = new("container", Length, Depth, Shelter.High, LevelSurfaces.Metal, (m, seed) =>
        BuildContainer(m, Pick(Paints, seed, 4))
    );
    public static readonly Piece Drums = new("drums", 2, 0.75f, Shelter.Low, LevelSurfaces.Metal, BuildDrums) { Debris = Steel };
    public static readonly Piece Sacks = new("sacks", 2, 1.1f, Shelter.Low, LevelSurfaces.Gravel, BuildSacks) { Debris = "#A39080" };
    public static readonly Piece Nets = new("nets", 2.4f, 1.2f, Shelter.Low, LevelSurfaces.Grass, BuildNets);
    public static readonly Piece Buoy = new("buoy", 1.5f, 1.5f, Shelter.High, LevelSurfaces.Metal, BuildBuoy) { IsRound = true };

    private const float Length = 4.6f;
    private const float Height = 2;
    private const float Depth = 1.95f;

    public static void BuildContainer(MeshBuilder m, string paint)
    {
        // Full detail needs both conditions. Otherwise flat stripes replace the ribs, and the
        // lower rails, end rails and door bars are left out.
        bool near = m.ShowsFinery && m.Role != PieceRole.Backdrop;
        var colour = Colour.Hex(paint);
        Colour pale = colour.Shaded(1.25f);
        // The core is 0.12 smaller than the footprint, which lets the ribs stand 0.04 proud of its
        // long sides and the frame a little further.
        m.Coat(colour, 0.25f).Solid(Up(Height / 2 - 0.02f), new(Length - 0.12f, Height - 0.04f, Depth - 0.12f));
        foreach (float x in Row(near ? 15 : 9, -2.02f, 2.02f))
        {
            if (near)
                m.Coat(colour, 0.25f, jitter: 0.04f).Box(new(x, Height / 2 + 0.04f, 0), new(0.15f, Height - 0.1f, Depth - 0.04f), 0.022f);
            else
                Ribs(m, colour.Shaded(0.8f), x);
        }

        // Must follow the ribs, which set coats of their own; the frame below relies on this one.
        m.Coat(pale, 0.35f);
        foreach ((int x, int z) in Corners)
        {
            m.Box(new(x * (Length / 2 - 0.06f), Height / 2, z * (Depth / 2 - 0.05f)), new(0.13f, Height, 0.13f), 0.015f);
            // The signs are used twice over: here x picks the top or bottom rail and z the side,
            // while for the end rails below x picks the end and z top or bottom. From afar only
            // the top rails, x > 0, remain.
            if (near || x > 0)
                m.Box(new(0, Height / 2 + x * (Height / 2 - 0.06f), z * (Depth / 2 - 0.045f)), new(Length - 0.25f, 0.12f, 0.11f), 0.015f);
            if (near)
                m.Box(new(x * (Length / 2 - 0.06f), Height / 2 + z * (Height / 2 - 0.06f), 0), new(0.11f, 0.12f, Depth - 0.23f), 0.015f);
        }
        // A count of 0 leaves the loop empty, so a distant container gets no door bars.
        foreach (float z in Row(near ? 4 : 0, -0.62f, 0.62f))
        {
            foreach (int end in Sides)
                m.Coat(PaleSteel, 0.8f).Rod(new(end * 2.28f, 0.15f, z), new(end * 2.28f, Height - 0.15f, z), 0.025f);
        }

        // Set 0.005 outside the footprint, clear of ribs and frame, and on the +z side only.
        m.Coat(Colour.Lerp(colour, Colour.Hex(Chrome), 0.55f), 0.2f).Pane(new(-1.3f, 1.36f, Depth / 2 + 0.005f), 0.52f, 0.3f);
        m.Pane(new(-0.8f, 1.36f, Depth / 2 + 0.005f), 0.2f, 0.3f);
    }

    public static void Bollard(MeshBuilder m)
    {
        m.Coat(Iron, 0.6f).Lathe(default, 12, (0.24f, 0), (0.15f, 0.1f), (0.15f, 0.38f), (0.25f, 0.44f), (0.22f, 0.54f), (0, 0.58f));
        m.Occluder(Up(0.28f), new(0.36f, 0.56f, 0.36f));
    }

    /// <summary>From afar a dark stripe on top and on both sides does for a rib.</summary>
    private static void Ribs(MeshBuilder m, Colour shade, float x)
    {
        // At 1.975 the stripe lies just above the core's top at 1.96.
        m.Coat(shade, 0.25f).Patch(new(x, Height - 0.025f, 0), 0.16f, Depth - 0.25f);
        foreach (int side in Sides)
        {
            // A side of 1 turns by 0 degrees and -1 by 180, so the same pane serves both walls.
            using (m.At(new(x, Height / 2, 0), 90 - side * 90))
                m.Pane(new(0, 0, Depth / 2 - 0.04f), 0.16f, Height - 0.25f);
        }
    }

    private static void BuildDrums(MeshBuilder m, int seed)
    {
        // Drums 0.66 apart with a greatest radius of 0.328 leave 0.004 between them, so the shift
        // by Hash goes along z only.
        foreach ((int i, float x) in Row(3, -0.66f, 0.66f).Index())
        {
            m.Coat(Pick(Paints, seed, i), 0.45f)
                .Lathe(
                    new(x, 0, (Hash(seed, i) - 0.5f) * 0.12f),
                    18,
                    (0.32f, 0),
                    (0.32f, 0.06f),
                    (0.3f, 0.09f),
                    (0.3f, 0.33f),
                    (0.328f, 0.36f),
                    (0.3f, 0.39f),
                    (0.3f, 0.65f),
                    (0.328f, 0.68f),
                    (0.3f, 0.71f),
                    (0.3f, 0.95f),
                    (0.325f, 1.03f),
                    (0.28f, 1.03f),
                    (0.28f, 0.99f),
                    (0, 0.99f)
                );
        }
        m.Occluder(Up(0.51f), new(1.94f, 1.02f, 0.6f));
    }

    private static void BuildSacks(MeshBuilder m, int seed)
    {
        m.Coat(DarkWood, 0.1f, jitter: 0.08f);
        foreach (float x in Row(5, -0.8f, 0.8f))
            m.Box(new(x, 0.13f, 0), new(0.3f, 0.05f, 1.05f), 0.012f);
        foreach (float z in Row(3, -0.42f, 0.42f))
            m.Box(new(0, 0.05f, z), new(1.95f, 0.1f, 0.1f), 0.015f);
        for (int i = 0; i < 18; i++)
        {
            // Three sacks across, two deep, three layers. For i = 10: column 10 % 3 = 1, x about
            // 0; layer 10 / 6 = 1, y 0.58; row 10 / 3 % 2 = 1, z 0.25. The divisions must stay in
            // whole numbers.
            var at = new Vector3(-0.62f + i % 3 * 0.62f + (Hash(i, seed) - 0.5f) * 0.08f, 0.3f + i / 6 * 0.28f, -0.25f + i / 3 % 2 * 0.5f);
            m.Coat(Hash(seed, i) > 0.5f ? "#8F8496" : "#A39080", 0.08f, jitter: 0.08f)
                .Ball(at, new Vector3(0.35f, 0.17f, 0.28f), 12, d => Squarish(d, 3), 0.75f);
        }
        m.Occluder(Up(0.51f), new(1.9f, 1.02f, 1));
    }

    private static void BuildNets(MeshBuilder m, int seed)
    {
        m.Coat("#3B5566", 0.15f)
            .Ball(
                Up(0.3f),
                new Vector3(1.15f, 0.7f, 0.58f),
                26,
                d => Squarish(d, 2.6f) + 0.05f * MathF.Sin(d.X * 11 + seed) * MathF.Sin(d.Z * 9),
                0.5f
            );
        foreach (float x in Row(8, -0.95f, 0.95f))
        {
            // Follows the rounded outline of the heap, 0.38 being close to 1 / 2.6. The outermost
            // ropes, at 0.95, shrink to about 0.74. With x beyond 1.2 the base would turn negative
            // and Pow give NaN.
            float girth = MathF.Pow(1 - MathF.Pow(MathF.Abs(x) / 1.2f, 2.6f), 0.38f);
            // From t 0 to 1 the rope runs over the heap from +z to -z. Its arch of 0.75 by 0.66 is
            // wider than the heap's 0.7 by 0.58, so it lies on top.
            Vector3 Rope(float t) =>
                new(x + 0.12f * MathF.Sin(t * 9 + x * 4), 0.3f + float.SinPi(t) * 0.75f * girth, float.CosPi(t) * 0.66f * girth);
            m.Coat("#6C8794", 0.2f).Tube(Trace(11, Rope), 0.022f, 5);
            // Between 0.15 and 0.85 of the rope, which keeps the float off the ground at either
            // end.
            m.Coat("#C98A5A", 0.3f).Ball(Rope(0.15f + 0.7f * Hash((int)(x * 10), seed)), 0.1f, 10);
        }
        m.Occluder(Up(0.49f), new(2, 0.98f, 0.9f));
    }

    private static void BuildBuoy(MeshBuilder m, int seed)
    {
        m.Coat(Rust, 0.4f).Lathe(default, 24, (0.62f, 0), (0.74f, 0.08f), (0.74f, 0.52f), (0.66f, 0.62f), (0.56f, 0.66f), (0.42f, 1.9f));
        // Both pale bands stand about 0.015 proud of the body; the upper one narrows along with
        // the cone. A change of the body's profile needs the same change here.
        m.Coat(PaleStone, 0.3f).Lathe(default, 24, (0.755f, 0.24f), (0.755f, 0.4f));
        m.Lathe(default, 24, (0.52f, 1.15f), (0.49f, 1.42f));
        m.Coat(Iron, 0.5f).Lathe(Up(1.9f), 16, (0.42f, 0), (0.48f, 0.05f), (0, 0.12f));
        m.Shine("#FF8A4A", 0.3f).Lathe(Up(2), 12, (0.13f, 0), (0.15f, 0.16f), (0.08f, 0.28f), (0, 0.3f));
        m.Glow(Up(2.15f), 0.9f, AmberGlow, 0.4f);
        m.Occluder(Up(0.31f), new(1.1f, 0.62f, 1.1f));
        // Starts at 0.62, exactly where the wider occluder of the base ends.
        m.Occluder(Up(1.3f), new(0.85f, 1.36f, 0.85f));
    }
}
