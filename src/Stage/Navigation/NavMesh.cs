namespace Stage;

/// <summary>
/// Walkable ground as a grid: each column holds a node for every storey on which one can stand there,
/// and each node knows its four neighbours and the nearest rim. <see cref="NavBaker"/> makes it.
/// </summary>
public sealed class NavMesh
{
    public const float CellSize = 0.25f;

    /// <summary>How far the middles of walkable cells keep from obstacles: nothing thin can slip between two of them.</summary>
    internal const float Margin = CellSize / 2;

    /// <summary>Sides of a cell: +x, +z, -x, -z.</summary>
    internal const int Sides = 4;

    internal Vector2 Origin;
    internal int Width;
    internal int Depth;

    /// <summary>The nodes of column c are those from First[c] up to First[c + 1].</summary>
    internal int[] First = [];

    internal Vector3[] Centers = [];

    /// <summary>For each node and side the node next door, or -1.</summary>
    internal int[] Neighbours = [];

    /// <summary>For each node the nearest place where the ground ends, and how far that is.</summary>
    internal Vector2[] Rims = [];

    internal float[] Clearance = [];

    internal NavMesh() { }

    internal PathFinder Finder => field ??= new PathFinder(this);

    /// <summary>The node nearest to a position and the nearest point of its cell; -1 when there is none within the radius.</summary>
    internal int Nearest(Vector3 position, float radius, out Vector3 point)
    {
        point = position;
        if (!float.IsFinite(position.LengthSquared()))
            return -1;
        int best = -1;
        float bestDistance = radius;
        int cx = Math.Clamp(CellX(position.X), 0, Width - 1);
        int cz = Math.Clamp(CellZ(position.Z), 0, Depth - 1);
        for (int ring = 0; (ring - 1) * CellSize < bestDistance && ring < Math.Max(Width, Depth); ring++)
        {
            for (int z = Math.Max(cz - ring, 0); z <= Math.Min(cz + ring, Depth - 1); z++)
            {
                int stride = Math.Abs(z - cz) == ring ? 1 : 2 * ring;
                for (int x = cx - ring; x <= cx + ring; x += stride)
                {
                    if (x < 0 || x >= Width)
                        continue;
                    for (int node = First[z * Width + x]; node < First[z * Width + x + 1]; node++)
                    {
                        Vector3 candidate = Within(node, position);
                        float distance = Vector3.Distance(candidate, position);
                        if (distance < bestDistance)
                        {
                            best = node;
                            bestDistance = distance;
                            point = candidate;
                        }
                    }
                }
            }
        }
        return best;
    }

    internal NavEdge EdgeOf(int node, Vector3 point)
    {
        var rim = new Vector3(Rims[node].X, point.Y, Rims[node].Y);
        return new NavEdge(rim, (point - rim).Normalized, Vector3.Distance(point, rim));
    }

    /// <summary>Walks a straight line from a point of a node: the node at its end, or -1 when the ground ends or gets too narrow.</summary>
    internal int Walk(int node, Vector3 from, Vector3 to, float clearance = 0)
    {
        Vector3 center = Centers[node];
        int stepsX = CellX(to.X) - CellX(center.X);
        int stepsZ = CellZ(to.Z) - CellZ(center.Z);
        float paceX = CellSize / MathF.Abs(to.X - from.X);
        float paceZ = CellSize / MathF.Abs(to.Z - from.Z);
        float nextX = (0.5f + Math.Sign(stepsX) * (center.X - from.X) / CellSize) * paceX;
        float nextZ = (0.5f + Math.Sign(stepsZ) * (center.Z - from.Z) / CellSize) * paceZ;
        while (stepsX != 0 || stepsZ != 0)
        {
            if (stepsZ == 0 || stepsX != 0 && nextX < nextZ)
            {
                node = Neighbours[node * Sides + (stepsX > 0 ? 0 : 2)];
                stepsX -= Math.Sign(stepsX);
                nextX += paceX;
            }
            else
            {
                node = Neighbours[node * Sides + (stepsZ > 0 ? 1 : 3)];
                stepsZ -= Math.Sign(stepsZ);
                nextZ += paceZ;
            }
            if (node < 0 || Clearance[node] < clearance)
                return -1;
        }
        return node;
    }

    /// <summary>Whether a straight walk ends at the point, and on its storey.</summary>
    internal bool Reaches(int node, Vector3 from, Vector3 to, float clearance = 0) =>
        Walk(node, from, to, clearance) is >= 0 and var end && MathF.Abs(Centers[end].Y - to.Y) < NavBaker.StepHeight;

    internal int CellX(float x) => (int)MathF.Floor((x - Origin.X) / CellSize);

    internal int CellZ(float z) => (int)MathF.Floor((z - Origin.Y) / CellSize);

    private Vector3 Within(int node, Vector3 position)
    {
        var half = new Vector3(CellSize * 0.499f, 0, CellSize * 0.499f);
        return Vector3.Clamp(position, Centers[node] - half, Centers[node] + half);
    }
}
