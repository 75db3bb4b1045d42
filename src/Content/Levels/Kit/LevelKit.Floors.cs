/*
 * Lays the ground of a level: each kind of ground enters a box in Floors, with its surface and
 * whether it can be walked on, and then draws its look through the mesh builder. The drawing
 * mostly goes through Cells, which cuts a plot into a grid and yields nothing while Draws is
 * false, so the boxes are there even when the picture is not. Paint is state of the builder, so it
 * has to be set before the shapes that wear it.
 */
using static Content.Levels.Joinery;
using static Stage.Maths;

namespace Content.Levels;

public sealed partial class LevelKit
{
    private const float FloorThickness = 0.5f;

    /// <summary>
    /// The top of each box lies at its plot's Y, since Floor sinks the centre by half the
    /// thickness.
    /// </summary>
    internal List<(Convex Shape, string Surface, bool Walkable)> Floors { get; } = [];

    /// <summary>What bars the way but not the view: railings, water.</summary>
    internal List<Convex> Railings { get; } = [];

    /// <summary>Ground to stand on whose picture is made otherwise.</summary>
    public void Floor(Plot plot, string surface, bool walkable = true) =>
        Floors.Add((Convex.Box(plot.Centre - Up(FloorThickness / 2), new(plot.Width, FloorThickness, plot.Depth)), surface, walkable));

    /// <summary>The plain land that the field lies in, out to the horizon.</summary>
    public void Land(Plot plot, string colour, string surface)
    {
        Floor(plot, surface, walkable: false);
        Backdrop(() => Sheet(plot, Colour.Hex(colour), 0.05f, 20));
    }

    /// <summary>A flat floor, cut into squares so that fog and light find vertices on it.</summary>
    public void Sheet(Plot plot, Colour colour, float gloss, float step = 5)
    {
        m.Pave(colour, gloss);
        foreach ((_, _, Plot cell) in Cells(plot, step))
            m.Patch(cell.Centre, cell.Width, cell.Depth);
    }

    /// <summary>Paving stones on a dark bed. <paramref name="colourAt"/> may leave one out.</summary>
    public void Tiles(Plot plot, float size, Func<Vector3, string?> colourAt, float gloss = 0.34f, bool walkable = true)
    {
        Floor(plot, LevelSurfaces.Stone, walkable);
        // The bed lies 0.04 down, below the lowest slab top, so it shows only in the joints and
        // where a stone is left out.
        Sheet(plot with { Y = plot.Y - 0.04f }, Colour.Hex("#23273F"), 0.1f);

        // Simple slabs have no rims to close a step between them.
        float unevenness = m.Detail == Detail.Full ? 0.012f : 0;
        foreach ((int i, int j, Plot cell) in Cells(plot, size))
        {
            // A stone left out still has floor under it, because the box above covers the whole
            // plot.
            if (colourAt(cell.Centre) is not { } colour)
                continue;
            m.Pave(Colour.Hex(colour).Shaded((i + j) % 2 == 0 ? 1 : 0.93f), gloss, jitter: 0.08f);
            // About a quarter of the stones are split into two halves, centred at 0.25 and 0.75 of
            // the cell's width.
            int parts = Hash(i, j, 7) > 0.74f ? 2 : 1;
            for (int part = 0; part < parts; part++)
            {
                // Half the slab's 0.1 is taken off, so its top ends between 0 and 0.012 below the
                // plot's Y and never rises above the floor box.
                Vector3 centre = cell.At((part + 0.5f) / parts, 0.5f) + Up((Hash(i, j, 3) - 1) * unevenness - 0.05f);
                m.Slab(centre, new(cell.Width / parts - 0.02f, 0.1f, cell.Depth - 0.02f));
            }
        }
    }

    public void Tiles(Plot plot, float size, string colour, float gloss = 0.34f, bool walkable = true) =>
        Tiles(plot, size, _ => colour, gloss, walkable);

    /// <summary>A flight that rises along z from the near edge of the plot to its height at the far one.</summary>
    public void Steps(Plot plot, int count, string colour)
    {
        for (int i = 0; i < count; i++)
        {
            // Only the near edge moves, so each tread runs on beneath the later ones to the far
            // edge. With 4 steps, a height of 1 and a depth of 2, the second begins 0.5 in and
            // lies at 0.5.
            Plot tread = plot with { Near = plot.Near + plot.Depth * i / count, Y = plot.Y * (i + 1) / count };
            Floor(tread, LevelSurfaces.Stone);
            m.Coat(colour, 0.2f, jitter: 0.05f)
                .Solid(tread.Centre - Up(plot.Y / count / 2), new(tread.Width, plot.Y / count, tread.Depth), 0.035f);
        }
    }

    /// <summary>A lawn mown in strips, with tufts wherever it is not bare.</summary>
    public void Lawn(Plot plot, Func<Vector3, bool> isBare)
    {
        Floor(plot, LevelSurfaces.Grass);
        // Rounding down keeps strips at least 1.55 wide: a width of 10 gives 6 strips of about
        // 1.67. A plot needs at least 1.55 to get one.
        int strips = (int)(plot.Width / 1.55f);
        for (int i = 0; i < strips; i++)
        {
            Plot strip = plot with { Left = plot.At((float)i / strips, 0).X, Right = plot.At((i + 1f) / strips, 0).X };
            Sheet(strip, Colour.Hex(i % 2 == 0 ? "#3E574B" : "#49655A"), 0.05f);
        }

        float density = m.Detail switch
        {
            Detail.Full => 6,
            Detail.Near => 1.6f,
            _ => 0,
        };
        // Density counts tufts per unit of area. The hashes depend on the index alone, so a lawn
        // grows the same way at each build.
        for (int i = 0; i < plot.Width * plot.Depth * density; i++)
        {
            Vector3 root = plot.At(Hash(i, 3), Hash(i, 3, 2));
            if (isBare(root))
                continue;
            Vector3 across = Heading(Hash(i, 12) * 180) * 0.045f;
            Vector3 lean = Vector3.Cross(across, Vector3.UnitY) * 7;
            Vector3 tip = root + new Vector3(Hash(i, 9) - 0.5f, 0, Hash(i, 10) - 0.5f) * 0.12f + Up(0.1f + 0.13f * Hash(i, 6));
            m.Pave(Blend("#2F6A58", "#4C9468", Hash(i, 5)));
            // The same blade is laid twice, with normals that tip to opposite sides but still
            // point mostly up.
            foreach (int side in Sides)
                m.Face(Vector3.UnitY + lean * side * 2, root - across, root + across, tip);
        }
    }

    public void Gravel(Plot plot)
    {
        Floor(plot, LevelSurfaces.Gravel);
        Sheet(plot, Colour.Hex("#8B86A0"), 0.12f);
        for (int i = 0; m.ShowsFinery && i < plot.Width * plot.Depth * 4; i++)
        {
            // The plot's edges go into the hash so that neighbouring plots differ. The inset of
            // 0.1 keeps stones inside, as the largest reaches about 0.085 from its middle.
            Vector3 place = plot.Grown(-0.1f).At(Hash(i, (int)plot.Left), Hash(i, 2, (int)plot.Near));
            float size = 0.05f + 0.09f * Hash(i, 5);
            m.Pave(Hash(i, 4) > 0.5f ? "#9C97B0" : "#7A7594", 0.2f).Patch(place + Up(0.008f), size, size * 0.7f, Hash(i, 8) * 180);
        }
    }

    /// <summary>Dark, glossy water whose long flat ripples grow with the distance.</summary>
    public void Water(Plot plot, string colour)
    {
        Floor(plot, LevelSurfaces.Water, walkable: false);
        Backdrop(() =>
        {
            m.Coat(colour, 0.95f);
            foreach ((_, _, Plot cell) in Cells(plot, 14))
                m.Patch(cell.Centre, cell.Width, cell.Depth);
            for (int i = 0; i < (m.Detail == Detail.Full ? 7000 : 1800); i++)
            {
                // The power crowds ripples towards the near edge: a hash of 0.5 gives only about
                // 0.18.
                float far = MathF.Pow(Hash(i, 5, 2), 2.5f);
                // Near ripples keep to the middle quarter of the width and far ones use all of it,
                // reaching about 0.6 of the depth.
                Vector3 at = plot.At(0.5f + (Hash(i, 5) - 0.5f) * (0.25f + 0.75f * far), 0.002f + far * 0.6f) + Up(0.02f + far * 0.1f);
                Vector3 length = new((0.4f + 1.1f * Hash(i, 5, 4)) * (1 + far * 4), 0, 0);
                Vector3 width = new(0, 0, 0.06f * (1 + far * 7));
                m.Coat(Blend("#1D3560", "#4A6EA6", Hash(i, 5, 3)), 0.9f)
                    .Face(Vector3.UnitY, at - length, at + width, at + length, at - width);
            }
        });
    }

    private IEnumerable<(int Column, int Row, Plot Cell)> Cells(Plot plot, float size)
    {
        // The size is only a wish, since whole cells must fill the plot: 8 by 4 with size 5 gives
        // 2 columns and 1 row of 4 by 4.
        int columns = Math.Max(1, RoundToInt(plot.Width / size));
        int rows = Math.Max(1, RoundToInt(plot.Depth / size));
        for (int i = 0; Draws && i < columns; i++)
        {
            for (int j = 0; j < rows; j++)
            {
                Vector3 low = plot.At((float)i / columns, (float)j / rows);
                Vector3 high = plot.At((i + 1f) / columns, (j + 1f) / rows);
                yield return (i, j, new Plot(low.X, high.X, low.Z, high.Z, plot.Y));
            }
        }
    }
}
