/*
 * Defines the pieces that Garden places, as covers or as decoration, together with the code that
 * builds them. A Piece pairs a footprint, a shelter and a surface with a builder, which is called
 * with a mesh and a seed and works round its own origin on the ground. Balustrade isn't a Piece:
 * it is called directly with the width it has to fill.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Stage.Maths;

namespace Content.Levels;

internal static class GardenPieces
{
    /// <summary>
    /// Hedge makes high shelter, so this one, only 1.02 tall, has to lower it.
    /// </summary>
    public static readonly Piece LowHedge = Hedge(2.8f, 1.02f) with { Shelter = Shelter.Low, Debris = Foliage };
    public static readonly Piece TallHedge = Hedge(2.8f, 2.1f);
    public static readonly Piece LongHedge = Hedge(5, 2.1f);
    public static readonly Piece Urn = new("urn", 1, 1, Shelter.High, LevelSurfaces.Stone, BuildUrn) { IsRound = true };
    public static readonly Piece Buffet = new("buffet", 2.2f, 0.95f, Shelter.Low, LevelSurfaces.Wood, BuildBuffet) { Debris = Chrome };
    public static readonly Piece Topiary = new("topiary", 1.2f, 1.2f, Shelter.None, LevelSurfaces.Grass, BuildTopiary);
    public static readonly Piece Roses = new("roses", 3, 1, Shelter.None, LevelSurfaces.Grass, BuildRoses);

    /// <summary>
    /// The width must be more than 1 m, or the row of balusters runs backwards. There are at least
    /// two piers, one at each end: 6.8 m gives 2 + 2 = 4 piers and 16 balusters. The balusters
    /// stand on the base at 0.16 and reach 0.69, just into the rail.
    /// </summary>
    public static void Balustrade(MeshBuilder m, float width)
    {
        m.Coat(Stone, 0.2f, jitter: 0.04f).Box(Up(0.08f), new(width, 0.16f, 0.42f));
        m.Coat(PaleStone, 0.28f, jitter: 0.04f).Box(Up(0.74f), new(width, 0.13f, 0.44f), 0.04f);
        foreach (float x in Row((int)(width / 3) + 2, 0.17f - width / 2, width / 2 - 0.17f))
            m.Box(new(x, 0.42f, 0), new(0.36f, 0.86f, 0.46f));
        foreach (float x in Row((int)(width / 0.42f), 0.5f - width / 2, width / 2 - 0.5f))
            m.Lathe(new(x, 0.16f, 0), 8, (0.05f, 0), (0.11f, 0.2f), (0.045f, 0.44f), (0.07f, 0.53f));
        m.SheerOccluder(Up(0.4f), new(width, 0.8f, 0.3f));
    }

    /// <summary>
    /// The builder captures width and height, so a with on the finished piece can't resize the
    /// hedge it draws. Call this again for another size.
    /// </summary>
    private static Piece Hedge(float width, float height) =>
        new("hedge", width, 0.9f, Shelter.High, LevelSurfaces.Grass, (m, seed) => Props.Hedge(m, new(width, height, 0.9f), seed));

    private static void BuildUrn(MeshBuilder m, int seed)
    {
        m.Coat(PaleStone, 0.25f).Solid(Up(0.08f), new(1, 0.16f, 1));
        m.Solid(Up(0.7f), new(0.8f, 1.1f, 0.8f));
        m.Solid(Up(1.3f), new(0.94f, 0.12f, 0.94f));
        m.Lathe(
            Up(1.36f),
            24,
            (0.3f, 0),
            (0.2f, 0.08f),
            (0.4f, 0.26f),
            (0.46f, 0.48f),
            (0.43f, 0.56f),
            (0.5f, 0.64f),
            (0.46f, 0.66f),
            (0, 0.62f)
        );
        m.Bush(Up(2.12f), 0.38f, seed);
        // Covers the vase and the lower leaves from 1.35 to 2.25, starting where the blocks below
        // end at 1.36.
        m.Occluder(Up(1.8f), new(0.74f, 0.9f, 0.74f));
    }

    private static void BuildBuffet(MeshBuilder m, int seed)
    {
        const float Top = 0.95f;
        m.Coat(Chrome).Solid(Up(Top / 2), new(2.1f, Top, 0.88f), 0.05f);
        m.Box(Up(Top), new(2.2f, 0.06f, 0.98f), 0.025f);
        // A count of zero leaves out the folds of the cloth when the mesh shows no finery; the
        // block behind them still gives the table its shape.
        foreach (float x in Row(m.ShowsFinery ? 12 : 0, -1, 1))
        {
            foreach (int side in Sides)
                m.Coat(Chrome, 0.1f, jitter: 0.05f).Lathe(new(x, 0.02f, side * 0.42f), 6, (0.09f, 0), (0.05f, Top - 0.05f));
        }

        m.Coat(Brass, 0.9f).Lathe(new(-0.5f, Top, 0), 16, (0.1f, 0), (0.3f, 0.08f), (0.34f, 0.13f), (0, 0.1f));
        // Piles up the fruit: 7 pieces at a radius of 0.2, then 4 at 0.1, then one in the middle.
        // Each tier is 0.12 higher and starts 30 degrees further round.
        for (int tier = 0; tier < 3; tier++)
        {
            foreach (float turn in Around(tier == 2 ? 1 : 7 - tier * 3, tier * 30))
            {
                m.Coat(Blend("#F08A24", Gold, Hash((int)turn, tier)), 0.5f)
                    .Ball(new Vector3(-0.5f, Top + 0.18f + tier * 0.12f, 0) + Heading(turn) * (0.2f - tier * 0.1f), 0.085f, 8);
            }
        }

        m.Coat("#E8C9C4", 0.3f)
            .Lathe(
                new(0.45f, Top, 0),
                18,
                (0.32f, 0),
                (0.32f, 0.19f),
                (0.21f, 0.2f),
                (0.21f, 0.35f),
                (0.11f, 0.36f),
                (0.11f, 0.49f),
                (0, 0.5f)
            );
        m.Coat("#C81E4A", 0.6f).Ball(new(0.45f, Top + 0.53f, 0), 0.05f, 8);
    }

    private static void BuildTopiary(MeshBuilder m, int seed)
    {
        m.Coat(Bark).Rod(default, Up(1), 0.07f);
        // Each ball of leaves gets its own seed, or all three would repeat one shape at different
        // sizes.
        m.Bush(Up(0.85f), 0.6f, seed);
        m.Bush(Up(1.65f), 0.42f, seed + 1);
        m.Bush(Up(2.2f), 0.26f, seed + 2);
        m.Occluder(Up(0.95f), new(0.8f, 1.9f, 0.8f));
    }

    /// <summary>A bed low enough to run through.</summary>
    private static void BuildRoses(MeshBuilder m, int seed)
    {
        // The ball is centred on the ground, so only its upper half shows, as a mound 0.22 high.
        m.Coat("#24584A").Ball(default, new Vector3(1.5f, 0.22f, 0.5f), 14, d => Squarish(d, 3));
        for (int i = 0; i < (m.ShowsFinery ? 26 : 10); i++)
        {
            // Blooms stay within 1.3 m and 0.35 m of the middle, inside the mound's 1.5 by 0.5.
            // Place depends only on i and seed, so the plain bed shows the first 10 of the same
            // 26.
            var at = new Vector3((Hash(i, seed) - 0.5f) * 2.6f, 0.22f, (Hash(i, seed, 2) - 0.5f) * 0.7f);
            m.Paint(Pick(["#D87A9C", "#E8C9C4", "#B8466A"], i, seed), 0.2f, emission: 0.04f)
                .Lathe(at, 5, (0.03f, -0.04f), (0.085f, 0.04f), (0, 0.07f));
        }
    }
}
