/*
 * Builds the walkable grid from floor and obstacle boxes. Bake runs the passes: Press writes
 * heights into the slots of each column, MakeNodes turns them into numbered nodes joined to their
 * neighbours, and DropUnreachable erases the heights that no given place leads to. That makes the
 * numbering stale, so MakeNodes runs again before MeasureRims finds the nearest rim of each node.
 * The passes share the heights and the mesh, so their order matters.
 */
using System.Runtime.CompilerServices;

namespace Stage;

/// <summary>Makes a <see cref="NavMesh"/> from boxes: the tops of floors, less whatever stands in the way of a walker.</summary>
/// <remarks>Each pass runs once over some 50,000 cells, too briefly for the runtime to optimise it by itself.</remarks>
public sealed class NavBaker
{
    /// <summary>
    /// Tops no further apart than this merge into one, a box rising no more than this above the
    /// ground does not block it, and adjoining cells that differ by no more are joined. NavAgent
    /// also uses it to keep close to the height of its node.
    /// </summary>
    public const float StepHeight = 0.36f;

    private const float Headroom = 1.25f;
    private const int Storeys = 3;
    private const float Cell = NavMesh.CellSize;
    private const int Sides = NavMesh.Sides;

    private readonly NavMesh mesh = new();

    /// <summary>For each column the heights at which one might stand; not a number where a place is free.</summary>
    private readonly float[] tops;

    private NavBaker(Vector2 min, Vector2 max)
    {
        mesh.Origin = min;
        (mesh.Width, mesh.Depth) = ((int)MathF.Ceiling((max.X - min.X) / Cell), (int)MathF.Ceiling((max.Y - min.Y) / Cell));
        tops = new float[mesh.Width * mesh.Depth * Storeys];
        Array.Fill(tops, float.NaN);
    }

    /// <summary>
    /// Bakes the ground between two corners (x, z). Only what can be walked to from one of the <paramref name="places"/> is kept,
    /// so that nobody is ever set down in a corner without a way out.
    /// </summary>
    public static NavMesh Bake(
        Vector2 min,
        Vector2 max,
        IReadOnlyList<Convex> floors,
        IEnumerable<Convex> obstacles,
        IEnumerable<Vector3> places
    )
    {
        var baker = new NavBaker(min, max);
        foreach (Convex floor in floors)
            baker.Press(floor, lay: true);
        // Floors block ground too, such as that under a low ceiling. This waits until all are
        // laid, since Lay relies on the free slots being at the end of a column, and a floor laid
        // later would escape the earlier ones.
        foreach (Convex floor in floors)
            baker.Press(floor, lay: false);
        foreach (Convex obstacle in obstacles)
            baker.Press(Widened(obstacle), lay: false);
        baker.MakeNodes();
        baker.DropUnreachable(places);
        baker.MakeNodes();
        baker.MeasureRims();
        return baker.mesh;
    }

    /// <summary>
    /// The radius goes into the half size, so a rounded solid is treated as a plain box. The margin
    /// is added sideways only: ground ends short of the obstacle, while the heights that block stay
    /// the same.
    /// </summary>
    private static Convex Widened(Convex solid) =>
        solid with
        {
            HalfSize = solid.HalfSize + new Vector3(solid.Radius) + new Vector3(NavMesh.Margin, 0, NavMesh.Margin),
            Radius = 0,
        };

    /// <summary>Lays the top of a box as ground, or takes away the ground that the box leaves no room on.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Press(in Convex box, bool lay)
    {
        Vector3 low = box.Center - box.Reach;
        Vector3 high = box.Center + box.Reach;
        int lastX = Math.Min(mesh.CellX(high.X), mesh.Width - 1);
        int lastZ = Math.Min(mesh.CellZ(high.Z), mesh.Depth - 1);
        bool square = box.Rotation.IsIdentity;
        float bottom = low.Y;
        float top = high.Y;
        for (int z = Math.Max(mesh.CellZ(low.Z), 0); z <= lastZ; z++)
        {
            for (int x = Math.Max(mesh.CellX(low.X), 0); x <= lastX; x++)
            {
                float px = mesh.Origin.X + (x + 0.5f) * Cell;
                float pz = mesh.Origin.Y + (z + 0.5f) * Cell;
                // The middle of a cell decides for the whole cell. An unrotated box keeps the
                // bottom and top set before the loops; for any other, CutUpright gives them anew
                // at each spot.
                if (!(square ? px >= low.X && px <= high.X && pz >= low.Z && pz <= high.Z : box.CutUpright(px, pz, out bottom, out top)))
                    continue;
                Span<float> column = tops.AsSpan((z * mesh.Width + x) * Storeys, Storeys);
                if (lay)
                {
                    Lay(column, top);
                }
                else
                {
                    foreach (ref float ground in column)
                    {
                        // Over ground at 0, a box from 1 to 2 blocks, as it is above step height
                        // and hangs below the headroom of 1.25. One from 1.3 up leaves room to
                        // walk under, and one with its top at 0.3 can be stepped on. A free slot
                        // fails both comparisons and stays free.
                        if (top > ground + StepHeight && bottom < ground + Headroom)
                            ground = float.NaN;
                    }
                }
            }
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static void Lay(Span<float> column, float top)
    {
        int lowest = 0;
        for (int i = 0; i < column.Length; i++)
        {
            // Comparing with NaN is false, so the negation accepts a free slot as well as a close
            // height, and MaxNumber then takes the number. After 0, a top of 0.2 raises the first
            // slot to 0.2, while a top of 3 goes into the next.
            if (!(MathF.Abs(column[i] - top) > StepHeight))
            {
                column[i] = float.MaxNumber(column[i], top);
                return;
            }
            if (column[i] < column[lowest])
                lowest = i;
        }
        // All slots hold other storeys, so the lowest gives way, but only to a higher top: 9 turns
        // 0, 3, 6 into 9, 3, 6.
        column[lowest] = MathF.Max(column[lowest], top);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void MakeNodes()
    {
        int columns = mesh.Width * mesh.Depth;
        int count = 0;
        // The nodes of a column run from its entry up to the next one, hence the extra entry at
        // the end. Columns with 1, 0 and 2 nodes give 0, 1, 1, 3.
        int[] first = mesh.First = new int[columns + 1];
        foreach (float top in tops)
        {
            if (!float.IsNaN(top))
                count++;
        }

        Vector3[] centers = mesh.Centers = new Vector3[count];
        for (int column = 0, node = 0; column < columns; column++)
        {
            Vector2 middle = mesh.Origin + new Vector2(column % mesh.Width + 0.5f, column / mesh.Width + 0.5f) * Cell;
            foreach (float top in tops.AsSpan(column * Storeys, Storeys))
            {
                if (!float.IsNaN(top))
                    centers[node++] = new Vector3(middle.X, top, middle.Y);
            }

            first[column + 1] = node;
        }

        mesh.Neighbours = new int[count * Sides];
        Array.Fill(mesh.Neighbours, -1);
        for (int column = 0; column < columns; column++)
        {
            // The last cell of a row has no neighbour here; the next index already belongs to the
            // following row.
            if ((column + 1) % mesh.Width != 0)
                Join(column, column + 1, side: 0);
            if (column + mesh.Width < columns)
                Join(column, column + mesh.Width, side: 1);
        }
    }

    /// <summary>
    /// Sides 0 and 1 look along x and z, and adding 2 gives the opposite side, so each match is
    /// entered from both ends.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private void Join(int column, int next, int side)
    {
        for (int a = mesh.First[column]; a < mesh.First[column + 1]; a++)
        {
            for (int b = mesh.First[next]; b < mesh.First[next + 1]; b++)
            {
                if (MathF.Abs(mesh.Centers[a].Y - mesh.Centers[b].Y) <= StepHeight)
                    (mesh.Neighbours[a * Sides + side], mesh.Neighbours[b * Sides + side + 2]) = (b, a);
            }
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void DropUnreachable(IEnumerable<Vector3> places)
    {
        bool[] reached = new bool[mesh.Centers.Length];
        // A queue that grows while it is read. A node is marked as it enters, so it enters once
        // and the array cannot overflow.
        int[] open = new int[reached.Length];
        int count = 0;
        foreach (Vector3 place in places)
        {
            if (mesh.Nearest(place, 1, out _) is >= 0 and var node && !reached[node])
                (reached[node], open[count++]) = (true, node);
        }

        for (int i = 0; i < count; i++)
        {
            foreach (int next in mesh.Neighbours.AsSpan(open[i] * Sides, Sides))
            {
                if (next >= 0 && !reached[next])
                    (reached[next], open[count++]) = (true, next);
            }
        }

        // Nodes were numbered in the order of the filled slots, so counting those finds the node
        // of each. The heights must not change between MakeNodes and this loop.
        for (int place = 0, node = 0; place < tops.Length; place++)
        {
            if (!float.IsNaN(tops[place]) && !reached[node++])
                tops[place] = float.NaN;
        }
    }

    /// <summary>Border nodes know their rim; two sweeps hand the nearest one on to all the others.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void MeasureRims()
    {
        int count = mesh.Centers.Length;
        (mesh.Rims, mesh.Clearance) = (new Vector2[count], new float[count]);
        Array.Fill(mesh.Clearance, float.MaxValue);
        // In the order of the sides used by Join; the Y of these vectors is z in the world.
        ReadOnlySpan<Vector2> outwards = [Vector2.UnitX, Vector2.UnitY, -Vector2.UnitX, -Vector2.UnitY];
        // Nodes are numbered row by row, so the first sweep carries rims towards higher x and z
        // and the second carries them back.
        for (int sweep = 0; sweep < 2; sweep++)
        {
            for (int i = 0; i < count; i++)
            {
                int node = sweep == 0 ? i : count - 1 - i;
                var center = new Vector2(mesh.Centers[node].X, mesh.Centers[node].Z);
                for (int side = 0; side < Sides; side++)
                {
                    int next = mesh.Neighbours[node * Sides + side];
                    // This neighbour has not been given a rim yet, so it has nothing to hand on.
                    if (next >= 0 && mesh.Clearance[next] == float.MaxValue)
                        continue;
                    // A side without a neighbour has its rim half a cell plus the margin away. A
                    // rim handed on is measured afresh from this node's own centre, so distances
                    // are straight lines and not sums of steps.
                    Vector2 rim = next >= 0 ? mesh.Rims[next] : center + outwards[side] * (Cell / 2 + NavMesh.Margin);
                    float distance = Vector2.Distance(rim, center);
                    if (distance < mesh.Clearance[node])
                        (mesh.Rims[node], mesh.Clearance[node]) = (rim, distance);
                }
            }
        }
    }
}
