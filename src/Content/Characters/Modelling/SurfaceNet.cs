/*
 * Turns the distance field of a clay into triangles. FindBlocks halves a large cube again and
 * again, dropping parts too far from the surface, down to blocks of four cells. Sample measures
 * the corners of a block and places one point in each cell whose corners lie on both sides.
 * Connect then joins the points of the four cells round a crossed edge. Points and triangles share
 * the order of the crossings, so an index in Triangles fits Points directly.
 */
namespace Content.Characters;

/// <summary>
/// The skin of a clay as points and quads: a point in every cell of a grid that the surface crosses, a quad round every edge
/// that it crosses. Only blocks of cells near the surface are looked at, so nobody has to say where a shape lies.
/// </summary>
internal sealed class SurfaceNet
{
    private const int BlockCells = 4;
    private const int BlockCorners = BlockCells + 1;

    // Flattened and folded fields overstate their distance by up to this factor.
    private const float Overstatement = 2;
    private const float FigureReach = 2.2f;

    private readonly Clay clay;
    private readonly float cell;

    public SurfaceNet(Clay clay, float cell)
    {
        (this.clay, this.cell) = (clay, cell);
        // A power of two lets the halving end at exactly BlockCells. A cell of 0.0115 gives 191,
        // rounded up to 256, so the cube has 512 cells a side and reaches about 2.94 each way from
        // the origin.
        int half = (int)BitOperations.RoundUpToPowerOf2((uint)(FigureReach / cell));
        var blocks = new List<Cell>();
        FindBlocks(new Cell(-half, -half, -half), 2 * half, blocks);
        Crossing[] crossings = [.. blocks.SelectMany(Sample)];
        Points = [.. crossings.Select(crossing => crossing.Point)];
        Connect(crossings);
    }

    public Vector3[] Points { get; }

    /// <summary>Three indices each; the cross product of their first two edges points outwards.</summary>
    public List<int> Triangles { get; } = [];

    private static Cell CornerOffset(int corner) => new(corner & 1, corner >> 1 & 1, corner >> 2);

    private void FindBlocks(Cell first, int cells, List<Cell> blocks)
    {
        Vector3 centre = (first.Vector + new Vector3(cells / 2f)) * cell;
        // 0.87 is just over half the square root of 3, the way from the centre of a cube to its
        // corner. If the surface is further off than that, even after allowing for overstatement,
        // it cannot pass through. For 4 cells of 0.01 the limit is 0.04 * 0.87 * 2, about 0.07.
        if (MathF.Abs(clay.Distance(centre)) > cells * cell * 0.87f * Overstatement)
            return;
        if (cells == BlockCells)
        {
            blocks.Add(first);
            return;
        }
        for (int corner = 0; corner < 8; corner++)
            FindBlocks(first + CornerOffset(corner) * (cells / 2), cells / 2, blocks);
    }

    private List<Crossing> Sample(Cell block)
    {
        static Cell Unfold(int index, int width) => new(index % width, index / width % width, index / width / width);

        Span<float> distances = stackalloc float[BlockCorners * BlockCorners * BlockCorners];
        // Cells share corners, so 125 distances serve 64 cells. A corner on the seam of two blocks
        // is measured in both, but from the same whole numbers, so both find the same sign.
        for (int i = 0; i < distances.Length; i++)
            distances[i] = clay.Distance((block + Unfold(i, BlockCorners)).Vector * cell);

        var crossings = new List<Crossing>();
        Span<float> corners = stackalloc float[8];
        for (int i = 0; i < BlockCells * BlockCells * BlockCells; i++)
        {
            Cell own = Unfold(i, BlockCells);
            int inside = 0;
            for (int corner = 0; corner < 8; corner++)
            {
                Cell at = own + CornerOffset(corner);
                corners[corner] = distances[(at.Z * BlockCorners + at.Y) * BlockCorners + at.X];
                // Bit n stands for corner n, and a distance of exactly zero counts as outside. 0
                // and 255 mean that the cell lies wholly outside or inside.
                inside |= corners[corner] < 0 ? 1 << corner : 0;
            }
            if (inside is not (0 or 255))
                crossings.Add(new Crossing(block + own, Settle(((block + own).Vector + MeanCrossing(corners)) * cell), inside));
        }
        return crossings;
    }

    /// <summary>
    /// The mean of the places where the cell's edges cross the surface, in cells from its first
    /// corner. Distances of -1 and 3 cross at -1 / (-1 - 3) = 0.25 of the edge. At least one edge
    /// must cross, or this divides by zero; Sample sees to that.
    /// </summary>
    private static Vector3 MeanCrossing(ReadOnlySpan<float> corners)
    {
        (Vector3 sum, int count) = (Vector3.Zero, 0);
        for (int from = 0; from < 8; from++)
        {
            for (int axis = 1; axis < 8; axis *= 2)
            {
                // Where the bit is already set, both ends are the same corner and the test below
                // skips it. So each of the twelve edges counts once.
                int to = from | axis;
                if (corners[from] < 0 == corners[to] < 0)
                    continue;
                sum += Vector3.Lerp(CornerOffset(from).Vector, CornerOffset(to).Vector, corners[from] / (corners[from] - corners[to]));
                count++;
            }
        }
        return sum / count;
    }

    /// <summary>
    /// Two damped steps pull the point towards the surface. Each moves it by at most 0.4 of a cell,
    /// so an overstated distance cannot throw it far from its own cell.
    /// </summary>
    private Vector3 Settle(Vector3 point)
    {
        for (int step = 0; step < 2; step++)
            point -= clay.Normal(point) * Math.Clamp(clay.Distance(point), -cell / 2, cell / 2) * 0.8f;
        return point;
    }

    private void Connect(Crossing[] crossings)
    {
        var indexOf = crossings.Index().ToDictionary(entry => entry.Item.Cell, entry => entry.Index);
        foreach ((int own, (Cell at, _, int inside)) in crossings.Index())
        {
            // A cell handles just the three edges that start at its first corner, so no edge gets
            // two quads. The other three cells round such an edge lie one step back along the two
            // other axes.
            for (int axis = 0; axis < 3; axis++)
            {
                bool startsInside = (inside & 1) != 0;
                if (startsInside == ((inside >> (1 << axis) & 1) != 0))
                    continue;
                Cell first = CornerOffset(1 << (axis + 1) % 3) * -1;
                Cell second = CornerOffset(1 << (axis + 2) % 3) * -1;
                // The order of the corners decides where the quad faces. With the start inside and
                // the edge along x, the steps are -y and then -z, whose cross product is +x, out
                // of the clay; if the start is outside, the swap turns it round.
                if (!startsInside)
                    (first, second) = (second, first);
                // If a cell round the edge has no point, as at the border of the searched cube,
                // the quad is left out.
                if (
                    indexOf.TryGetValue(at + first, out int b)
                    && indexOf.TryGetValue(at + first + second, out int c)
                    && indexOf.TryGetValue(at + second, out int d)
                )
                {
                    Triangles.AddRange([own, b, c, own, c, d]);
                }
            }
        }
    }

    /// <param name="Inside">A bit for each corner of the cell that lies in the clay.</param>
    private readonly record struct Crossing(Cell Cell, Vector3 Point, int Inside);

    private readonly record struct Cell(int X, int Y, int Z)
    {
        public Vector3 Vector => new(X, Y, Z);

        public static Cell operator +(Cell a, Cell b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);

        public static Cell operator *(Cell a, int factor) => new(a.X * factor, a.Y * factor, a.Z * factor);
    }
}
