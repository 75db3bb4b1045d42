/*
 * Builds houses for the far view, and a tall tower, from simple mesh shapes. House puts up one
 * box, hands a hash of the seed to Top for the roof, and lets Windows fill the front, and the two
 * sides when IsNear is set. Tower is static, takes its own colours and calls Belfry for its lit
 * top. The mesh builder keeps the last Coat or Shine for the shapes that follow, so the order of
 * calls decides the colours.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Stage.Maths;

namespace Content.Levels;

/// <summary>A manner of houses that are seen only from afar.</summary>
public sealed record Town(string Roof, params string[] Walls)
{
    private const float Storey = 2.3f;
    /// <summary>
    /// The least width of a window bay. Windows rounds the count down and shares out the rest: 9 m
    /// gives 4 bays of 2.25 m.
    /// </summary>
    private const float Bay = 1.9f;

    /// <summary>Metres of street that a house takes.</summary>
    public float Frontage { get; init; } = 9;

    /// <summary>The share of windows with light behind them.</summary>
    public float Awake { get; init; } = 0.4f;

    /// <summary>Near enough that dark windows, cornices and side walls show.</summary>
    public bool IsNear { get; init; }

    /// <summary>The nest is at the top, on the side of +z.</summary>
    internal static void Tower(MeshBuilder m, float height, string wall, string trim, string roof, bool round)
    {
        m.Coat(wall, 0.08f);
        if (round)
        {
            // Pairs of radius and height, from 1 m below the ground up. The step from 2.7 to 3.2
            // near the top makes a ledge, and radius 0 closes the shape.
            m.Lathe(
                default,
                20,
                (3.3f, -1),
                (3, height / 2),
                (2.7f, height - 2.4f),
                (3.2f, height - 2.2f),
                (3.2f, height - 1.8f),
                (0, height - 1.7f)
            );
        }
        else
        {
            m.Box(Up(height / 2 - 1), new(5.4f, height - 2, 5.4f), 0.12f);
            foreach (float y in Row(4, height / 4 - 0.5f, height - 1.9f))
                m.Coat(trim, 0.2f).Box(Up(y), new(5.9f, 0.4f, 5.9f), 0.06f);
        }

        m.Coat(trim, 0.2f).Box(Up(height + 2.2f), new(5.4f, 0.4f, 5.4f), 0.08f);
        // The posts run from height - 1.9 to height + 2.1 and so end inside the slab, whose
        // underside is at height + 2.
        foreach ((int x, int z) in Corners)
            m.Box(new(x * 2, height + 0.1f, z * 2), new(0.6f, 4, 0.6f), 0.06f);
        Belfry(m, height, wall);
        // Four segments make a pyramid, and the turn of 45 degrees brings its sides in line with
        // the walls.
        using (m.At(Up(height + 2.4f), yaw: 45))
            m.Coat(roof, 0.3f).Lathe(default, round ? 20 : 4, (0, 0), (4.3f, 0), (1.6f, 2.6f), (0.1f, 5.6f));
        m.Coat(Brass, 0.9f).Ball(Up(height + 8.2f), 0.25f, 8);
        m.Shine(LitPane, 0.05f);
        // The round shaft tapers, so the windows move in with height: 3.25 at the foot, 2.95
        // halfway up, where the radius is 3.
        foreach (float y in Row(3, 4, height - 10))
            m.Prism(new(0, y, round ? 3.25f - 0.6f * y / height : 2.72f), Outline.Arch(0.7f, 1.3f, 6), 0.16f);
    }

    /// <summary>Arches with a red light behind them, against which the sniper stands as a shadow, and a clock below.</summary>
    private static void Belfry(MeshBuilder m, float height, string wall)
    {
        m.Coat(wall, 0.08f).Box(Up(height), new(3.5f, 4, 3.5f), 0.05f);
        foreach (float turn in Around(4))
        {
            using MeshBuilder.Frame side = m.At(Up(height - 1.7f), turn);
            foreach ((int i, float share) in Row(4, 0, 1).Index())
            {
                // Each arch is smaller and 0.02 further out than the last, so the brighter ones
                // lie in front and leave a rim of the darker.
                m.Shine(Blend("#4A1424", "#C8403A", share), 0)
                    .Prism(new(0, 0, 1.76f + i * 0.02f), Outline.Arch(2.9f - share * 1.3f, 3.5f - share * 1.2f), 0.02f, 0.005f);
            }
        }

        using MeshBuilder.Frame clock = m.At(new(0, height - 5.2f, 2.9f));
        m.Coat(Brass, 0.8f).Disc(default, 24, (1.35f, -0.5f), (1.35f, 0.1f), (1.15f, 0.12f));
        m.Shine("#E8D2A0", 0).Disc(default, 24, (1.16f, 0.05f), (0, 0.05f));
        Props.ClockHands(m, 1.15f);
    }

    /// <summary>Stands on the origin, its front towards +z.</summary>
    internal void House(MeshBuilder m, Vector3 size, int seed)
    {
        var wall = Colour.Hex(Pick(Walls, seed, 3));
        // Reaches from 2 m under the ground to exactly size.Y, where Top begins.
        m.Coat(wall, 0.05f).Box(Up(size.Y / 2 - 1), size + Up(2), 0.08f);
        if (IsNear)
            m.Coat(wall.Shaded(1.25f)).Box(Up(size.Y - 0.2f), new(size.X + 0.4f, 0.3f, size.Z + 0.4f), 0.05f);
        using (m.At(Up(size.Y)))
            Top(m, size.X, size.Z, Hash(seed, 4));

        Windows(m, size.X, size.Y, size.Z / 2, seed);
        foreach (int side in IsNear ? Sides : [])
        {
            // Seen from the side, depth becomes the width. The shifted seed gives each side its
            // own pattern of lit windows.
            using (m.At(default, side * 90))
                Windows(m, size.Z, size.Y, size.X / 2, seed + side * 500);
        }
    }

    private void Top(MeshBuilder m, float width, float depth, float kind)
    {
        float narrow = MathF.Min(width, depth);
        m.Coat(Roof, 0.15f);
        // Tested from the highest down: 0.95 gives a dome, 0.85 a spire, 0.5 a gable, and 0.35 or
        // less a flat roof.
        if (kind > 0.9f)
        {
            m.Box(Up(0.3f), new(width * 0.8f, 0.6f, depth * 0.8f), 0.08f);
            m.Lathe(
                Up(0.5f),
                14,
                (narrow * 0.36f, 0),
                (narrow * 0.36f, 1.2f),
                (narrow * 0.3f, 2.6f),
                (narrow * 0.15f, 3.7f),
                (0.12f, 4.2f),
                (0.05f, 6.5f)
            );
        }
        else if (kind > 0.8f)
        {
            m.Box(Up(1.8f), new(narrow * 0.42f, 4, narrow * 0.42f), 0.08f);
            using (m.At(Up(3.8f), yaw: 45))
                m.Lathe(default, 4, (narrow * 0.36f, 0), (0, 5.5f));
        }
        else if (kind > 0.35f)
        {
            // The ridge follows the longer side. A house 9 wide and 6 deep gets a gable 6.6 across
            // and a length of 9.5, turned by 90.
            m.Prism(default, Props.Gable(narrow / 2 + 0.3f, narrow * 0.42f), MathF.Max(width, depth) + 0.5f, 0.06f, width > depth ? 90 : 0);
            m.Box(new(width * 0.25f, narrow * 0.34f, 0.9f), new(0.9f, 2.2f, 0.8f), 0.05f);
        }
        else
        {
            m.Box(Up(0.15f), new(width + 0.4f, 0.4f, depth + 0.4f), 0.08f);
            m.Box(new(width * 0.2f, 0.9f, 0), new(1.4f, 1.3f, 1.4f), 0.05f);
        }
    }

    private void Windows(MeshBuilder m, float width, float height, float front, int seed)
    {
        int bays = (int)(width / Bay);
        for (int i = 0; i < bays; i++)
        {
            for (int storey = 0; storey < (int)(height / Storey); storey++)
            {
                if (Hash(i, storey, seed) < Awake)
                    m.Shine(Blend("#FFB25C", "#FFE0A8", Hash(i, storey, seed + 1)), 0.03f);
                else if (IsNear)
                    m.Coat("#232B52", 0.6f);
                else
                    continue;
                // Storeys count down from the roof: a height of 6 gives two rows, at 4.5 and 2.2.
                // The extra 0.04 keeps the pane in front of the wall.
                m.Pane(new(width * ((i + 0.5f) / bays - 0.5f), height - 1.5f - storey * Storey, front + 0.04f), 0.7f, 1.1f);
            }
        }
    }
}
