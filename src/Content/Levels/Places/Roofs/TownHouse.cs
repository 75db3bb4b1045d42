/*
 * Builds the houses under the roofs, and the laundry lines on them. Build sinks a block from roof
 * level to the street, tiles its top, then turns a frame to each of the four sides and lets Front
 * add parapet and windows; vents and an Aerial follow for some seeds. Laundry stands apart and is
 * called by the level with two foot points. Variety comes from the seed alone, which must not be
 * negative because it picks from the tables by remainder.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Stage.Maths;

namespace Content.Levels;

/// <summary>A house whose roof is a piece of the field. Every roof has its own skin, so that one can say where somebody runs.</summary>
internal static class TownHouse
{
    public const float Street = -9;

    private const float Parapet = 0.4f;

    /// <summary>
    /// Walls has four entries and Skins five, so a pair returns only after 20 seeds; seed 6 takes
    /// wall 2 and skin 1.
    /// </summary>
    private static readonly string[] Walls = ["#6C5A78", "#5A5E88", "#74606E", "#5E6A8C"];
    private static readonly (string Colour, float Size)[] Skins =
    [
        ("#525678", 1.9f),
        ("#63546C", 1.3f),
        ("#486070", 2.4f),
        ("#70584E", 1),
        ("#5C607A", 1.6f),
    ];

    public static void Build(LevelKit kit, Plot roof, int seed)
    {
        MeshBuilder m = kit.Mesh;
        float height = roof.Y - Street;
        // The top stays 0.06 under the roof level, below the tiles, and the sides 0.05 inside the
        // plot, so that window panes set on the plot's edge stand clear of the wall.
        m.Coat(Walls[seed % Walls.Length], 0.08f)
            .Solid(roof.Centre - Up(height / 2 + 0.06f), new(roof.Width - 0.1f, height, roof.Depth - 0.1f), 0.05f);
        (string colour, float size) = Skins[seed % Skins.Length];
        kit.Tiles(roof.Grown(-Parapet), size, colour, gloss: 0.22f);
        foreach (float yaw in Around(4))
        {
            (float length, float reach) = yaw % 180 == 0 ? (roof.Width, roof.Depth / 2) : (roof.Depth, roof.Width / 2);
            using MeshBuilder.Frame middle = kit.At(roof.Centre.X, roof.Centre.Z, yaw, roof.Y);
            using MeshBuilder.Frame wall = m.At(new(0, 0, reach));
            // A plot 11.3 wide and 11 deep gives length 11.3 and reach 5.5 at yaw 0, but 11 and
            // 5.65 at 90. The wall seeds differ for house seeds 1 to 10; seed 11 at yaw 0 would
            // repeat seed 1 at 90, both 99.
            Front(m, length, height, seed * 9 + (int)yaw);
        }

        foreach ((int x, int z) in Corners.Where((_, i) => Hash(seed, i) > 0.4f))
        {
            // Corner signs of -1 and 1 become shares of 0 and 1. The division needs 2f, as whole
            // numbers would turn 1 / 2 into 0.
            m.Coat("#7F8DAE", 0.5f)
                .Lathe(
                    roof.Grown(-0.65f).At(x / 2f + 0.5f, z / 2f + 0.5f),
                    10,
                    (0.12f, 0),
                    (0.12f, 0.5f),
                    (0.2f, 0.55f),
                    (0.2f, 0.68f),
                    (0, 0.74f)
                );
        }

        if (seed % 3 == 1)
            Aerial(m, roof.Grown(-0.2f).At(0.2f, 1));
    }

    public static void Laundry(MeshBuilder m, Vector3 from, Vector3 to, int seed)
    {
        const float Line = 2.1f;
        foreach (Vector3 post in (Vector3[])[from, to])
            m.Coat(Bark, 0.2f).Post(post, Line + 0.1f);
        m.Coat(Chrome).Rod(from + Up(Line), to + Up(Line), 0.015f, 4);
        // A line of 5 carries four pieces, 1.25 apart, and one shorter than 1.2 carries none.
        // Spacing never falls below 1.2, while a piece is at most 1.04 wide for a hash up to 1, so
        // neighbours don't touch.
        int count = (int)(Vector3.Distance(from, to) / 1.2f);
        for (int i = 0; i < count; i++)
        {
            float half = 0.36f + 0.16f * Hash(i, seed);
            float drop = 0.6f + 0.4f * Hash(i, seed, 2);
            List<Vector2> hem = Trace(7, t => new Vector2(Lerp(-half, half, t), -drop - 0.05f * MathF.Sin(t * 11 + seed)));
            m.Coat(Pick(["#C9C4D6", "#A58FB4", "#8FA0C8", "#C4A99A"], i, seed), 0.05f);
            m.Prism(
                Vector3.Lerp(from, to, (i + 0.5f) / count) + Up(Line),
                [.. hem, new(half, 0), new(-half, 0)],
                0.035f,
                0.01f,
                Bearing(to - from) + 90
            );
        }
    }

    /// <summary>One wall with its windows and its stretch of parapet; the origin is the middle of its upper edge.</summary>
    private static void Front(MeshBuilder m, float length, float height, int seed)
    {
        int stones = (int)(length / 1.8f);
        int bays = (int)((length - 1) / 2.1f);
        // The row leaves one Parapet's width free at its far end, where the next wall's row fills
        // the corner. With length 11.3, six stones of 1.82 run from -5.65 to 5.25.
        float stone = (length - Parapet) / stones;
        for (int i = 0; i < stones; i++)
        {
            m.Coat("#8E91AA", 0.2f, jitter: 0.05f)
                .Box(new(stone * (i + 0.5f) - length / 2, 0.02f, -Parapet / 2), new(stone - 0.02f, 0.4f, Parapet + 0.04f), 0.05f);
        }

        for (int i = 0; i < bays; i++)
        {
            // Heights of 9, 11 and 13 give 3, 4 and 5 storeys. The lowest pane at height 11 ends
            // at -9.8, above the street at -11.
            for (int storey = 0; storey < (int)((height - 0.4f) / 2.5f); storey++)
            {
                var at = new Vector3((length - 1) * ((i + 0.5f) / bays - 0.5f), -1.5f - storey * 2.5f, 0);
                bool lit = Hash(i, storey, seed) < 0.42f;
                m.Coat("#8E91AA", 0.2f).Pane(at, 1.15f, 1.6f);
                (lit ? m.Shine(Blend(LitPane, PalePane, Hash(i, storey)), 0.06f) : m.Coat(DarkPane, 0.9f)).Pane(
                    at + new Vector3(0, 0, 0.02f),
                    0.88f,
                    1.32f
                );
                m.Coat(Iron).Pane(at + new Vector3(0, 0, 0.04f), 0.06f, 1.32f);
                m.Pane(at + new Vector3(0, 0.25f, 0.035f), 0.88f, 0.06f);
            }
        }
    }

    private static void Aerial(MeshBuilder m, Vector3 foot)
    {
        m.Coat(Iron, 0.5f).Rod(foot, foot + Up(3.4f), 0.035f, 5);
        // The four bars climb from 2.4 to 3.3 and shrink from 1.3 to 0.64, below the mast's tip at
        // 3.4.
        foreach (float share in Row(4, 0, 1))
            m.Box(foot + Up(2.4f + share * 0.9f), new(1.3f - share * 0.66f, 0.035f, 0.035f), 0.01f);
    }
}
