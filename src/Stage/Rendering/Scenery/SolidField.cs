/*
 * Answers questions about the solids near a point or a line without going through them all. The
 * constructor lists each solid in every grid cell that its box, grown by Reach, touches, so that
 * Near needs to look into just one cell for a point. Openness, Blocks and Encloses take their
 * candidates from there and leave the exact test to Entry, which works in the solid's own space.
 * After construction the grid is only read, and the parallel baking relies on that.
 */
using System.Runtime.InteropServices;

namespace Stage;

/// <summary>The solids of a model in a grid seen from above, asked for creases, for free lines and for what lies inside them.</summary>
public sealed class SolidField
{
    /// <summary>
    /// Must stay above the longest step in Openness, 0.95, or solids in the next cell would be
    /// missed.
    /// </summary>
    private const float Reach = 1;
    /// <summary>
    /// Limits the grid along its longer side: cells are 1 wide up to an extent of 256, and at 512
    /// they are 2 wide.
    /// </summary>
    private const int MostCells = 256;

    private readonly Entry[] solids;
    private readonly List<int>?[] cells;
    private readonly Vector2 origin;
    private readonly float cellSize;
    private readonly int columns;
    private readonly int rows;

    public SolidField(IReadOnlyList<Solid> source)
    {
        solids = [.. source.Select(solid => new Entry(solid))];
        // Starting from a box at zero gives a valid grid even when there are no solids.
        Bounds all = solids.Aggregate(new Bounds(default, default), (box, solid) => box.Including(solid.Box)).Grown(Reach);
        // A flat vector: its Y holds the world's Z.
        origin = new(all.Min.X, all.Min.Z);
        cellSize = MathF.Max(1, MathF.Max(all.Size.X, all.Size.Z) / MostCells);
        (columns, rows) = Cell(all.Max) is var (x, z) ? (x + 1, z + 1) : default;
        cells = new List<int>?[columns * rows];
        for (int i = 0; i < solids.Length; i++)
        {
            ((int X, int Z) from, (int X, int Z) to) = (Cell(solids[i].Box.Grown(Reach).Min), Cell(solids[i].Box.Grown(Reach).Max));
            for (int row = from.Z; row <= to.Z; row++)
            {
                for (int column = from.X; column <= to.X; column++)
                    (cells[row * columns + column] ??= []).Add(i);
            }
        }
    }

    /// <summary>From 1 in the open down to 0.12 in a tight corner: how much room there is at four distances along the normal.</summary>
    public float Openness(Vector3 point, Vector3 normal, float strength = 1)
    {
        Vector4 steps = new(0.08f, 0.22f, 0.5f, 0.95f);
        // Full room at each step means that nothing is near. Solids can only lower it.
        Vector4 room = steps;
        Vector3 farthest = point + normal * steps.W;
        foreach (int index in Near(point))
        {
            ref readonly Entry solid = ref solids[index];
            // The sample at 0.22 lies 0.73 from the farthest one, so a box at least 0.95 from the
            // farthest is at least 0.22 from that sample. The same holds for the other steps, so
            // such a solid takes no room away.
            if (Vector3.DistanceSquared(Vector3.ClampNative(farthest, solid.Box.Min, solid.Box.Max), farthest) >= steps.W * steps.W)
                continue;

            // Distances in local space equal those in the world only while the pose does not
            // scale.
            var start = Vector3.Transform(point, solid.ToLocal);
            var along = Vector3.TransformNormal(normal, solid.ToLocal);
            room = Vector4.MinNative(
                room,
                new(
                    solid.Distance(start + along * steps.X),
                    solid.Distance(start + along * steps.Y),
                    solid.Distance(start + along * steps.Z),
                    solid.Distance(start + along * steps.W)
                )
            );
        }
        // Adds up the missing share of each step. Half the room everywhere gives 1 - 0.5 * 1.08 =
        // 0.46 at full strength. Inside a solid the room is negative, and the clamp catches the
        // rest.
        return Math.Clamp(1 - Vector4.Dot((steps - room) / steps, new(0.28f, 0.3f, 0.3f, 0.2f)) * strength, 0.12f, 1);
    }

    /// <summary>Multiplies the openness of each vertex into the alpha of its colour.</summary>
    public void Darken(Model model)
    {
        foreach (ref Vertex vertex in CollectionsMarshal.AsSpan(model.Vertices))
            Darken(ref vertex, vertex.Position);
    }

    /// <summary>Whether a solid that blocks lamps stands on the line. The last 4 cm do not count, so that no surface hides itself.</summary>
    public bool Blocks(Vector3 from, Vector3 to)
    {
        float length = Vector3.Distance(from, to);
        // Also keeps the division below from meeting a length of zero.
        if (length <= 0.04f)
            return false;

        to = Vector3.Lerp(from, to, 1 - 0.04f / length);
        Bounds line = Bounds.Empty.Including(from).Including(to);

        // A cell lists all within reach of it, so looking into one every two reaches misses none.
        int looks = (int)(length / (2 * Reach)) + 1;
        // A length of 5 gives three looks, at 1/6, 1/2 and 5/6 of the line, so no point is more
        // than 0.84 from one.
        for (int look = 0; look < looks; look++)
        {
            foreach (int index in Near(Vector3.Lerp(from, to, (look + 0.5f) / looks)))
            {
                ref readonly Entry solid = ref solids[index];
                if ((solid.Traits & SolidTraits.BlocksLamps) != 0 && solid.Box.Overlaps(line) && solid.Cuts(from, to))
                    return true;
            }
        }
        return false;
    }

    /// <summary>
    /// Measures from slightly off the surface, and multiplies the alpha that is already there.
    /// </summary>
    internal void Darken(ref Vertex vertex, Vector3 at) =>
        vertex.Colour = Vertex.WithAlpha(
            vertex.Colour,
            Openness(at + vertex.Normal * 0.01f, vertex.Normal, 0.9f) * (vertex.Colour >> 24) / 255
        );

    /// <summary>Whether one filled solid of another piece holds the whole triangle.</summary>
    internal bool Encloses(Vector3 a, Vector3 b, Vector3 c, int piece)
    {
        // The cell of one corner is enough, since a solid that holds the whole triangle also holds
        // this corner and is listed there.
        foreach (int index in Near(a))
        {
            ref readonly Entry solid = ref solids[index];
            if ((solid.Traits & SolidTraits.Filled) != 0 && solid.Piece != piece && solid.Holds(a) && solid.Holds(b) && solid.Holds(c))
                return true;
        }
        return false;
    }

    /// <summary>
    /// Rounds down and not towards zero, so a point just outside the low edge gets -1 instead of
    /// cell 0.
    /// </summary>
    private (int X, int Z) Cell(Vector3 point) =>
        ((int)MathF.Floor((point.X - origin.X) / cellSize), (int)MathF.Floor((point.Z - origin.Y) / cellSize));

    /// <summary>
    /// The cast turns negative numbers into huge ones, so one comparison checks both ends. Outside
    /// the grid, and in a cell without a list, the result is empty.
    /// </summary>
    private ReadOnlySpan<int> Near(Vector3 point) =>
        Cell(point) is var (x, z) && (uint)x < columns && (uint)z < rows ? CollectionsMarshal.AsSpan(cells[z * columns + x]) : default;

    private readonly struct Entry
    {
        public readonly Matrix4x4 ToLocal;
        public readonly Bounds Box;
        public readonly SolidTraits Traits;
        public readonly int Piece;
        private readonly Vector3 half;

        public Entry(Solid solid)
        {
            Matrix4x4.Invert(solid.Pose, out ToLocal);
            half = solid.HalfSize;
            Traits = solid.Traits;
            Piece = solid.Piece;
            Box = new Bounds(-half, half).Transformed(solid.Pose);
        }

        /// <summary>
        /// Positive outside and negative inside. With a half size of 1, a point at (3, 0, 0) gives
        /// 2 and the centre gives -1.
        /// </summary>
        public float Distance(Vector3 local)
        {
            Vector3 beyond = Vector3.Abs(local) - half;
            return Vector3.MaxNative(beyond, Vector3.Zero).Length() + MathF.Min(MathF.Max(beyond.X, MathF.Max(beyond.Y, beyond.Z)), 0);
        }

        /// <summary>
        /// The slack of 0.001 lets a triangle that lies flush with a face count as held.
        /// </summary>
        public bool Holds(Vector3 point) => Vector3.LessThanAll(Vector3.Abs(Vector3.Transform(point, ToLocal)), half + new Vector3(0.001f));

        /// <summary>
        /// Finds the shares of the line at which it passes each pair of faces; it cuts the box if
        /// the last entry comes before the first exit. With a half size of 1, a line along X from
        /// -3 to 3 enters at 1/3 and leaves at 2/3.
        /// </summary>
        public bool Cuts(Vector3 from, Vector3 to)
        {
            var start = Vector3.Transform(from, ToLocal);
            Vector3 step = Vector3.One / (Vector3.Transform(to, ToLocal) - start + new Vector3(1e-9f));
            Vector3 low = (-half - start) * step;
            Vector3 high = (half - start) * step;
            var enter = Vector3.MinNative(low, high);
            var leave = Vector3.MaxNative(low, high);
            float entered = MathF.Max(enter.X, MathF.Max(enter.Y, enter.Z));

            // A lamp shines out of the housing that it sits in.
            return entered > 0 && entered < MathF.Min(1, MathF.Min(leave.X, MathF.Min(leave.Y, leave.Z)));
        }
    }
}
