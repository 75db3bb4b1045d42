/*
 * Reduces a mesh by collapsing edges in order of cost. The constructor gathers the triangles at
 * each vertex, sums up the planes around it as a Quadric and offers each edge in both directions
 * to a queue. ReduceTo takes the cheapest offer, drops it if it is out of date or MayCollapse
 * refuses, and otherwise lets Collapse rewrite the triangles and offer the edges around the vertex
 * that stays. The work is done in place, so a later call goes on from the last result and cannot
 * bring triangles back.
 */
namespace Content.Characters;

/// <summary>
/// Fewer triangles with the same look. An edge collapses onto one of its ends, the cheapest first, so every vertex that is left
/// keeps its true place, normal, colour and bones. Ask for ever smaller numbers to get all levels of detail from one run.
/// </summary>
internal sealed class Simplifier
{
    private readonly Vertex[] vertices;
    private readonly int[] corners;
    private readonly bool[] removed;
    private readonly Quadric[] errors;
    private readonly List<int>[] trianglesAt;
    /// <summary>
    /// Counted up for both ends of a collapse. An offer keeps the versions it was made with, so an
    /// outdated one is recognised when it leaves the queue and need not be searched for.
    /// </summary>
    private readonly int[] versions;
    private readonly PriorityQueue<(int From, int To, int FromVersion, int ToVersion), double> collapses = new();
    /// <summary>
    /// Scratch sets, refilled by Ring to spare allocations. There are two because MayCollapse
    /// compares two rings at once.
    /// </summary>
    private readonly HashSet<int> fromRing = [];
    private readonly HashSet<int> toRing = [];
    private int triangleCount;

    public Simplifier(Vertex[] vertices, int[] triangles)
    {
        this.vertices = vertices;
        corners = [.. triangles];
        triangleCount = corners.Length / 3;
        removed = new bool[triangleCount];
        errors = new Quadric[vertices.Length];
        versions = new int[vertices.Length];
        trianglesAt = [.. vertices.Select(_ => new List<int>(6))];
        for (int corner = 0; corner < corners.Length; corner++)
            trianglesAt[corners[corner]].Add(corner / 3);
        // Three passes, since each needs the one before complete: the planes need the triangle
        // lists to find open rims, and the costs need the errors of both ends.
        for (int triangle = 0; triangle < triangleCount; triangle++)
            MeasurePlanes(triangle);
        for (int vertex = 0; vertex < vertices.Length; vertex++)
        {
            foreach (int neighbour in Ring(vertex, toRing))
                Offer(vertex, neighbour);
        }
    }

    /// <summary>At most this many triangles, unless a further collapse would fold the surface over.</summary>
    public (Vertex[] Vertices, int[] Triangles) ReduceTo(int most)
    {
        while (triangleCount > most && collapses.TryDequeue(out (int From, int To, int FromVersion, int ToVersion) edge, out _))
        {
            // A refused edge is gone from the queue. It gets another chance when a collapse nearby
            // offers it again.
            if (versions[edge.From] == edge.FromVersion && versions[edge.To] == edge.ToVersion && MayCollapse(edge.From, edge.To))
                Collapse(edge.From, edge.To);
        }
        // Vertices that no remaining triangle uses are left out, and the others are numbered in
        // the order of their first use. The working arrays stay as they are for the next call.
        int[] kept = [.. corners.Where((_, corner) => !removed[corner / 3])];
        int[] used = [.. kept.Distinct()];
        var renumbered = used.Index().ToDictionary(entry => entry.Item, entry => entry.Index);
        return ([.. used.Select(vertex => vertices[vertex])], [.. kept.Select(vertex => renumbered[vertex])]);
    }

    private Span<int> CornersOf(int triangle) => corners.AsSpan(3 * triangle, 3);

    /// <summary>Twice the area, as a vector along the normal; optionally with one corner put in the place of another.</summary>
    private Vector3 AreaOf(int triangle, int moved = -1, int onto = -1)
    {
        Vector3 At(int corner) => vertices[CornersOf(triangle)[corner] is var vertex && vertex == moved ? onto : vertex].Position;
        return Vector3.Cross(At(1) - At(0), At(2) - At(0));
    }

    private void MeasurePlanes(int triangle)
    {
        Span<int> own = CornersOf(triangle);
        Vector3 area = AreaOf(triangle);
        // The weight is twice the area, so large triangles hold their plane more firmly than small
        // ones.
        var face = Quadric.OfPlane(area, vertices[own[0]].Position, area.Length());
        for (int i = 0; i < 3; i++)
        {
            (int from, int to) = (own[i], own[(i + 1) % 3]);
            errors[from] += face;
            // One shared triangle means that the edge lies on an open rim. Its wall goes to both
            // ends here, because no second triangle will come by to add it to the other.
            if (SharedTriangles(from, to) > 1)
                continue;
            // An open rim holds its place by a wall that stands on it.
            Vector3 edge = vertices[to].Position - vertices[from].Position;
            var wall = Quadric.OfPlane(Vector3.Cross(edge, area), vertices[from].Position, edge.LengthSquared() / 2);
            errors[from] += wall;
            errors[to] += wall;
        }
    }

    private int SharedTriangles(int a, int b)
    {
        int count = 0;
        foreach (int triangle in trianglesAt[a])
            count += CornersOf(triangle).Contains(b) ? 1 : 0;
        return count;
    }

    private HashSet<int> Ring(int vertex, HashSet<int> ring)
    {
        ring.Clear();
        foreach (int triangle in trianglesAt[vertex])
        {
            foreach (int corner in CornersOf(triangle))
                ring.Add(corner);
        }
        ring.Remove(vertex);
        return ring;
    }

    /// <summary>
    /// Works out what it costs to move one vertex onto another. On flat ground the planes cost
    /// nothing and the second term decides, favouring short edges between like normals: for a
    /// length of 0.01 it is 1e-8 * 0.02 = 2e-10 with equal normals and 2.7e-9 with normals at a
    /// right angle. Rounding can push the sum of planes just below zero, hence the Max.
    /// </summary>
    private void Offer(int from, int to)
    {
        (Vertex a, Vertex b) = (vertices[from], vertices[to]);
        double lengthSquared = Vector3.DistanceSquared(a.Position, b.Position);
        double bend = 1 - Vector3.Dot(a.Normal, b.Normal);
        double cost = Math.Max(0, (errors[from] + errors[to]).At(b.Position)) + lengthSquared * lengthSquared * (0.02 + 0.25 * bend);
        collapses.Enqueue((from, to, versions[from], versions[to]), cost);
    }

    private bool MayCollapse(int from, int to)
    {
        foreach (int triangle in trianglesAt[from])
        {
            Span<int> own = CornersOf(triangle);
            // A triangle that holds both ends vanishes in the collapse, so its shape does not
            // matter.
            if (own.Contains(to))
                continue;
            Vector3 before = AreaOf(triangle);
            Vector3 after = AreaOf(triangle, from, to);
            Vector3 shading = vertices[own[0]].Normal + vertices[own[1]].Normal + vertices[own[2]].Normal;
            // Refuses a turn of more than about 75 degrees. The test against the vertex normals
            // catches small turns that add up over many collapses; its "<=" also refuses a
            // triangle that would shrink to no area, where both sides are zero.
            bool turnsOver = Vector3.Dot(before, after) < 0.25f * before.Length() * after.Length();
            if (turnsOver || Vector3.Dot(after, shading) <= 0.3f * after.Length() * shading.Length())
                return false;
        }
        // More common neighbours than the edge has triangles would pinch the surface.
        Ring(from, fromRing).IntersectWith(Ring(to, toRing));
        return toRing.Contains(from) && fromRing.Count <= 2;
    }

    private void Collapse(int from, int to)
    {
        // Takes triangles from the end of the list until none is left. Those that hold both ends
        // are removed from the lists of their corners, usually two of them, or one on a rim; the
        // others are handed over to the vertex that stays.
        while (trianglesAt[from] is [.., int triangle])
        {
            Span<int> own = CornersOf(triangle);
            trianglesAt[from].RemoveAt(trianglesAt[from].Count - 1);
            if (own.Contains(to))
            {
                removed[triangle] = true;
                triangleCount--;
                foreach (int corner in own)
                    trianglesAt[corner].Remove(triangle);
            }
            else
            {
                own.Replace(from, to);
                trianglesAt[to].Add(triangle);
            }
        }
        // The vertex that stays inherits the planes of the one that goes, so error adds up over
        // the whole run instead of being forgotten.
        errors[to] += errors[from];
        versions[from]++;
        versions[to]++;
        // The versions must be raised first, or these offers would be outdated at once. Edges
        // between two neighbours keep their cost, as neither their errors nor their places have
        // changed.
        foreach (int neighbour in Ring(to, toRing))
        {
            Offer(neighbour, to);
            Offer(to, neighbour);
        }
    }

    /// <summary>A sum of squared distances to planes: the upper half of a symmetric matrix of four rows.</summary>
    private readonly record struct Quadric(
        double XX,
        double XY,
        double XZ,
        double XW,
        double YY,
        double YZ,
        double YW,
        double ZZ,
        double ZW,
        double WW
    )
    {
        public static Quadric OfPlane(Vector3 normal, Vector3 point, double weight)
        {
            // A triangle without area has no normal to speak of and adds nothing; normalising it
            // would spread NaN through the sums.
            if (normal.LengthSquared() < 1e-24f)
                return default;
            normal = Vector3.Normalize(normal);
            double root = Math.Sqrt(weight);
            double x = normal.X * root;
            double y = normal.Y * root;
            double z = normal.Z * root;
            double w = -Vector3.Dot(normal, point) * root;
            return new(x * x, x * y, x * z, x * w, y * y, y * z, y * w, z * z, z * w, w * w);
        }

        public static Quadric operator +(Quadric a, Quadric b) =>
            new(
                a.XX + b.XX,
                a.XY + b.XY,
                a.XZ + b.XZ,
                a.XW + b.XW,
                a.YY + b.YY,
                a.YZ + b.YZ,
                a.YW + b.YW,
                a.ZZ + b.ZZ,
                a.ZW + b.ZW,
                a.WW + b.WW
            );

        /// <summary>
        /// Multiplies the matrix from both sides with (x, y, z, 1), so terms off the diagonal count
        /// twice. The plane z = 1 with weight 4 gives ZZ = 4, ZW = -4 and WW = 4; at z = 3 that is
        /// 3 * (12 - 8) + 4 = 16, or 4 times the squared distance of 2.
        /// </summary>
        public double At(Vector3 p) =>
            p.X * (XX * p.X + 2 * (XY * p.Y + XZ * p.Z + XW)) + p.Y * (YY * p.Y + 2 * (YZ * p.Z + YW)) + p.Z * (ZZ * p.Z + 2 * ZW) + WW;
    }
}
