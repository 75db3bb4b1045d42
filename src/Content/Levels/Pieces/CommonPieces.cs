/*
 * Describes shared covers as Piece values, each pairing its measures, shelter and surface with a
 * method that builds its shape round the origin, standing on the floor. A builder receives the
 * mesh and a seed. The planter and the trough pass the seed on to their leaves, while the crates,
 * the reel and the bench look the same for every seed.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Stage.Maths;

namespace Content.Levels;

/// <summary>The covers that more than one level has.</summary>
internal static class CommonPieces
{
    public static readonly Piece Crates = new("crates", 2.1f, 1.05f, Shelter.Low, LevelSurfaces.Wood, BuildCrates) { Debris = Plank };
    /// <summary>
    /// The 1.1 measures leave room for the pot's widest ring, whose radius of 0.54 makes it 1.08
    /// across; keep them in step with the profile in BuildPlanter.
    /// </summary>
    public static readonly Piece Planter = new("planter", 1.1f, 1.1f, Shelter.High, LevelSurfaces.Grass, BuildPlanter) { IsRound = true };
    public static readonly Piece Trough = new("trough", 2.6f, 0.95f, Shelter.Low, LevelSurfaces.Stone, BuildTrough);
    public static readonly Piece Reel = new("reel", 1.8f, 1.05f, Shelter.High, LevelSurfaces.Wood, BuildReel);
    public static readonly Piece Bench = new("bench", 1.7f, 0.6f, Shelter.None, LevelSurfaces.Wood, (m, _) => Props.Bench(m));

    private static void BuildCrates(MeshBuilder m, int seed)
    {
        Props.Crate(m, new(-0.53f, 0, 0), 3);
        Props.Crate(m, new(0.52f, 0, 0.02f), -5, 0.96f);
    }

    private static void BuildPlanter(MeshBuilder m, int seed)
    {
        m.Coat(Terracotta, 0.2f)
            .Lathe(
                default,
                24,
                (0.38f, 0),
                (0.4f, 0.05f),
                (0.35f, 0.1f),
                (0.48f, 0.52f),
                (0.54f, 0.58f),
                (0.54f, 0.68f),
                (0.45f, 0.7f),
                (0.43f, 0.62f),
                (0, 0.62f)
            );
        m.Coat(Brass, 0.8f).Lathe(default, 24, (0.42f, 0.3f), (0.45f, 0.33f), (0.44f, 0.37f));
        m.Bush(Up(1.2f), 0.56f, seed);
        // The shifted seed keeps the upper bush from repeating the leaves of the lower one.
        m.Bush(Up(1.9f), 0.38f, seed + 4);
        m.Occluder(Up(0.82f), new(0.84f, 1.64f, 0.84f));
        m.Occluder(Up(1.92f), new(0.6f));
    }

    private static void BuildTrough(MeshBuilder m, int seed)
    {
        m.Coat(Stone, 0.2f, jitter: 0.05f).Solid(Up(0.27f), new(2.5f, 0.54f, 0.85f), 0.05f);
        m.Coat(PaleStone, 0.25f, jitter: 0.05f).Solid(Up(0.57f), new(2.64f, 0.11f, 0.98f), 0.04f);
        m.Box(Up(0.06f), new(2.6f, 0.12f, 0.94f));
        // The hedge starts at 0.6, a little below the rim's top at 0.57 + 0.055 = 0.625, so no gap
        // shows at its foot.
        using (m.At(Up(0.6f)))
            Props.Hedge(m, new(2.36f, 0.44f, 0.7f), seed, 95);
    }

    private static void BuildReel(MeshBuilder m, int seed)
    {
        // A yaw of 0 or 180 turns the same cheek outward at either end, so its profile is written
        // once, with distances measured from the middle of the reel.
        foreach (int side in Sides)
        {
            using MeshBuilder.Frame cheek = m.At(Up(0.88f), 90 - side * 90);
            m.Coat(Plank, 0.15f).Disc(default, 24, (0, 0.41f), (0.88f, 0.41f), (0.88f, 0.51f), (0, 0.51f));
            m.Coat(Batten, 0.2f).Disc(default, 24, (0.86f, 0.5f), (0.86f, 0.54f), (0.74f, 0.54f), (0.74f, 0.5f));
            m.Coat(Iron, 0.5f).Disc(default, 12, (0.2f, 0.5f), (0.2f, 0.56f), (0, 0.56f));
        }
        // Five coils 0.165 apart, each 0.16 thick, fill the drum: the outermost ends at 0.33 +
        // 0.08 = 0.41, exactly where the cheeks begin.
        foreach (float z in Row(5, -0.33f, 0.33f))
            m.Coat("#343B58", 0.5f).Disc(new(0, 0.88f, z), 20, (0.62f, -0.08f), (0.69f, 0), (0.62f, 0.08f));
        m.Occluder(Up(0.88f), new(1.6f, 0.9f, 1.02f));
        m.Occluder(Up(0.86f), new(0.9f, 1.72f, 1.02f));
    }
}
