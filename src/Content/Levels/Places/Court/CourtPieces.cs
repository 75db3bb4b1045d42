/*
 * Defines three pieces of cover for the courtyard, each a Piece that joins its size, shelter and
 * surface to the method that draws it. The build methods draw around the origin with the foot at y
 * = 0 and make no use of the seed. The sizes given to a Piece are separate from those in its
 * drawing, so keep the two in step.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Stage.Maths;

namespace Content.Levels;

internal static class CourtPieces
{
    public static readonly Piece Wall = new("wall", 2.6f, 0.62f, Shelter.Low, LevelSurfaces.Stone, BuildWall);
    public static readonly Piece Pillar = new("column", 1.05f, 1.05f, Shelter.High, LevelSurfaces.Stone, BuildColumn) { IsRound = true };
    public static readonly Piece Kiosk = new("kiosk", 1.8f, 1.6f, Shelter.High, LevelSurfaces.Wood, BuildKiosk);

    private static void BuildWall(MeshBuilder m, int seed)
    {
        const float Half = 1.3f;
        const float Brick = 0.65f;
        // The core is thinner than the blocks and shows in the 0.025 gaps between them, as dark
        // joints when finery is on.
        m.Coat(m.ShowsFinery ? DarkStone : Stone, 0.12f).Solid(Up(0.43f), new(2.52f, 0.86f, 0.4f));
        m.Coat(Stone, 0.15f, jitter: 0.07f);
        for (int row = 0; row < 3; row++)
        {
            // Odd rows start half a brick early, at -1.625, and are cut to the wall's ends below,
            // giving five blocks instead of four. The margin of 0.1 keeps rounding from adding a
            // sliver at the end.
            for (float start = -Half - row % 2 * Brick / 2; start < Half - 0.1f; start += Brick)
            {
                float left = MathF.Max(start, -Half);
                float right = MathF.Min(start + Brick, Half);
                m.Box(new((left + right) / 2, 0.145f + row * 0.285f, 0), new(right - left - 0.025f, 0.265f, 0.47f), 0.035f);
            }
        }
        foreach (float x in Row(3, -0.89f, 0.89f))
            m.Coat(PaleStone, 0.3f, jitter: 0.07f).Box(new(x, 0.93f, 0), new(0.88f, 0.14f, 0.62f), 0.045f);
        m.Occluder(Up(0.93f), new(2.66f, 0.14f, 0.62f));
    }

    private static void BuildColumn(MeshBuilder m, int seed)
    {
        Props.Column(m, default, 3, 0.39f);
        m.Coat(Brass, 0.9f).Lathe(Up(3), 14, (0.2f, 0), (0.08f, 0.08f), (0.08f, 0.16f));
        // The ball's underside, at 3.12, dips into the brass stem that ends at 3.16.
        m.Coat(Copper, 0.7f).Ball(Up(3.38f), 0.26f, 16);
    }

    private static void BuildKiosk(MeshBuilder m, int seed)
    {
        m.Coat(Plinth, 0.2f).Solid(Up(0.5f), new(1.7f, 1, 1.5f), 0.05f);
        m.Coat(PaleStone, 0.2f).Box(Up(1.02f), new(1.86f, 0.1f, 1.66f));
        m.Shine(LitPane, 0.08f).Box(Up(1.6f), new(1.46f, 1.1f, 1.26f), 0.02f);
        m.Coat(Slate, 0.3f);
        foreach ((int x, int z) in Corners)
            m.Box(new(x * 0.76f, 1.6f, z * 0.66f), new(0.14f, 1.2f, 0.14f));
        // Each thin slab passes right through the glass and stands out 0.04 on both sides, so one
        // box makes the bars of two opposite faces.
        m.Box(Up(1.6f), new(0.06f, 1.1f, 1.34f), 0.01f);
        m.Box(Up(1.6f), new(1.54f, 1.1f, 0.06f), 0.01f);
        m.Box(Up(1.78f), new(1.52f, 0.06f, 1.32f), 0.01f);
        m.Coat(Copper, 0.5f).Lathe(Up(2.16f), 8, (0, 0), (1.28f, 0), (1.3f, 0.08f), (0.9f, 0.34f), (0.35f, 0.72f), (0.1f, 0.84f));
        m.Coat(Brass, 0.9f).Ball(Up(3.06f), 0.13f);
        m.SheerOccluder(Up(1.8f), new(1.66f, 1.6f, 1.46f));
        m.Lamp(Up(1.7f), WindowLight * 2.4f, 5);
    }
}
