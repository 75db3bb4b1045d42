/*
 * Lays out boxes and paving slabs, coarser as Detail falls. Box has BoxFace add six separate faces
 * and note their corner vertices in a shared span; BoxBevels then stitches those vertices
 * together, so it must run last. Slab adds a top, then either a sloping rim in full detail or
 * joint data for the floor's shader.
 */
namespace Content;

public sealed partial class MeshBuilder
{
    private const float FloorStep = 5;
    private const float HalfJoint = 0.012f;

    /// <summary>A box whose bevels shade as a curve.</summary>
    public void Box(Vector3 centre, Vector3 size, float bevel = 0.03f)
    {
        // Begin comes before AddSolid, which stores the index of the newest piece with the solid.
        bool wanted = Begin(out Colour colour);
        Vector3 half = size / 2;
        if (Occludes && !(half.X > 9 && half.Z > 9 && half.Y < 0.2f))
            AddSolid(centre, half, SolidTraits.Filled);

        float longest = MathF.Max(size.X, MathF.Max(size.Y, size.Z));
        // By now the solid is recorded, so a tiny far box still occludes though it gets no
        // triangles.
        if (!wanted || Detail == Detail.Far && longest < 0.14f)
            return;

        // Stopping at 98% of the smallest half extent keeps the inset faces from collapsing: a
        // board 0.04 thick gets a bevel of at most 0.0196.
        bevel = MathF.Min(bevel, MathF.Min(half.X, MathF.Min(half.Y, half.Z)) * 0.98f);
        if (Detail == Detail.Far || Detail == Detail.Near && (bevel < 0.018f || longest < 0.2f))
            bevel = 0;

        // Eight corners times three axes: each corner has one vertex for each of the three faces
        // that meet there.
        Span<int> corners = stackalloc int[24];
        for (int face = 0; face < 6; face++)
            BoxFace(centre, half, bevel, face / 2, face % 2, Vertex.Pack(colour), corners);
        if (bevel > 0)
            BoxBevels(corners);
    }

    /// <summary>A paving stone: a box of which only the top and its rim are ever seen.</summary>
    public void Slab(Vector3 centre, Vector3 size, float bevel = 0.024f)
    {
        if (!Begin(out Colour colour))
            return;

        // The negative inset widens the top by 0.012 on each side, so simple slabs laid 0.024
        // apart meet.
        int top = SlabRing(centre, size / 2, Detail == Detail.Full ? bevel : -HalfJoint, 0, 0, colour);
        Quad(top, top + 1, top + 2, top + 3);
        if (Detail != Detail.Full)
        {
            MarkJoints(top, size);
            return;
        }

        int rim = SlabRing(centre, size / 2, 0, bevel, 1.5f, colour.Shaded(0.7f));
        for (int i = 0; i < 4; i++)
            Quad(top + i, top + (i + 1) % 4, rim + (i + 1) % 4, rim + i);
    }

    /// <summary>A simple slab is one face that reaches to its neighbours; the floor's shader draws the joints, smooth at any distance.</summary>
    private void MarkJoints(int first, Vector3 size)
    {
        if (!Stage.Surface.IsFloor(Surface))
            return;

        for (int i = 0; i < 4; i++)
        {
            // Follows the order of SlabRing: (0,0), (1,0), (1,1), (0,1).
            var corner = new Vector2(i is 0 or 3 ? 0 : 1, i < 2 ? 0 : 1);
            var extent = new Vector2(size.X, size.Z);
            // Passes the distances to both pairs of edges: on a 2 by 1 slab, corner 1 gives (2,0)
            // and (0,1).
            uint joints = Stage.Surface.Joints(corner * extent, (Vector2.One - corner) * extent);
            // On floor surfaces Bones carries the joints, replacing the bone that AddVertex
            // stored.
            Model.Vertices[first + i] = Model.Vertices[first + i] with { Bones = joints };
        }
    }

    private int SlabRing(Vector3 centre, Vector3 half, float inset, float drop, float slant, Colour colour)
    {
        int first = VertexCount;
        for (int i = 0; i < 4; i++)
        {
            float x = i is 0 or 3 ? -1 : 1;
            float z = i < 2 ? -1 : 1;
            AddVertex(
                centre + new Vector3(x * (half.X - inset), half.Y - drop, z * (half.Z - inset)),
                new(x * slant, 1, z * slant),
                colour
            );
        }
        return first;
    }

    /// <summary>One face, cut for baked light. Notes its four corner vertices under corner number * 3 + axis.</summary>
    private void BoxFace(Vector3 centre, Vector3 half, float bevel, int axis, int side, uint colour, Span<int> corners)
    {
        int u = (axis + 1) % 3;
        int v = (axis + 2) % 3;
        int first = VertexCount;
        int columns = Cuts(half[u] * 2);
        int rows = Cuts(half[v] * 2);
        Vector3 normal = Vector3.Zero;
        normal[axis] = side * 2 - 1;
        for (int row = 0; row <= rows; row++)
        {
            for (int column = 0; column <= columns; column++)
            {
                Vector3 point = half * normal;
                point[u] = (half[u] - bevel) * (2f * column / columns - 1);
                point[v] = (half[v] - bevel) * (2f * row / rows - 1);
                AddVertex(centre + point, normal, colour);
            }
        }

        Grid(first, rows, columns);
        // Bit n of the corner number is set on the positive side of axis n. For axis 0, side 1 and
        // i = 2 the corner is 1 + 4 = 5, so its slot is 15.
        for (int i = 0; i < 4; i++)
            corners[(side << axis | (i & 1) << u | (i >> 1) << v) * 3 + axis] = first + (i >> 1) * rows * (columns + 1) + (i & 1) * columns;
    }

    private int Cuts(float length)
    {
        if (Stage.Surface.IsLuminous(Surface))
            return 1;

        float step =
            Role == PieceRole.Backdrop ? MathF.Max(LightStep, 14)
            : Stage.Surface.IsFloor(Surface) ? FloorStep
            : Detail == Detail.Far ? LightStep * 1.7f
            : LightStep;
        // With the default step of 1.3 a length of 4 gives 4 cuts. The minimum of 1 also keeps
        // BoxFace from dividing by zero.
        return Math.Clamp((int)MathF.Ceiling(length / step), 1, 40);
    }

    private void BoxBevels(ReadOnlySpan<int> corners)
    {
        for (int axis = 0; axis < 3; axis++)
        {
            int u = (axis + 1) % 3;
            int v = (axis + 2) % 3;
            for (int edge = 0; edge < 4; edge++)
            {
                int from = ((edge & 1) << u | (edge >> 1) << v) * 3;
                // The far end of the edge differs only in bit axis, which is 1 << axis corners or
                // 3 << axis slots further on.
                int to = from + (3 << axis);
                Bevel(corners[from + u], corners[to + u], corners[to + v], corners[from + v]);
            }
        }

        for (int corner = 0; corner < 24; corner += 3)
            Triangle(corners[corner], corners[corner + 1], corners[corner + 2]);
    }

    /// <summary>
    /// Full detail reuses the face vertices, so shading blends from one face normal to the other
    /// across the strip.
    /// </summary>
    private void Bevel(int a, int b, int c, int d)
    {
        if (Detail == Detail.Full)
        {
            Quad(a, b, c, d);
            return;
        }

        // Light that is baked into vertices catches an edge only when the edge has vertices with its own slant.
        List<Vertex> vertices = Model.Vertices;
        var slant = Vector3.Normalize(vertices[a].Normal + vertices[d].Normal);
        int first = VertexCount;
        // These copies are already in model space, so they bypass AddVertex, which would transform
        // them again.
        foreach (int index in (ReadOnlySpan<int>)[a, b, c, d])
            vertices.Add(vertices[index] with { Normal = Vector3.Normalize(slant + vertices[index].Normal * 0.55f) });
        Quad(first, first + 1, first + 2, first + 3);
    }
}
