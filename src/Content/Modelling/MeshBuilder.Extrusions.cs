/*
 * Turns a flat outline into a solid with two caps, a wall for each edge and optional bevels
 * between them. Extrude cleans and orients the outline through Outline first, because the outward
 * normals, the inset and the triangulation all rely on counter-clockwise order. Both caps share
 * one triangulation of the inset outline.
 */
namespace Content;

public sealed partial class MeshBuilder
{
    /// <summary>An outline in the xy plane, made <paramref name="depth"/> thick along z about the origin, with bevelled rims.</summary>
    public void Extrude(IReadOnlyList<Vector2> outline, float depth, float bevel = 0.02f)
    {
        if (!Begin(out Colour colour))
            return;

        if (Detail == Detail.Far || Detail == Detail.Near && bevel < 0.018f)
            bevel = 0;

        List<Vector2> points = Outline.CounterClockwise(Detail == Detail.Far ? Outline.Simplify(outline, 0.022f) : outline);
        int count = points.Count;
        if (count < 3)
            return;

        // Edge i runs from point i to the next; adding count lets i - 1 wrap at the first point.
        Vector2 Normal(int edge) => Outline.EdgeNormal(points[(edge + count) % count], points[(edge + 1) % count]);
        var inner = new Vector2[count];
        for (int i = 0; i < count; i++)
        {
            Vector2 mitre = Normal(i - 1) + Normal(i);
            // Dividing by half the squared length moves both edges in by exactly the bevel: at a
            // right angle the mitre (1,-1) is divided by 1, on a straight run 2n by 2. The floor
            // of 0.35 limits the shift at sharp points.
            inner[i] = points[i] - mitre / MathF.Max(0.35f, mitre.LengthSquared() / 2) * bevel;
        }

        List<int> triangles = Outline.Triangulate(inner);
        int back = Cap(inner, triangles, -depth / 2, -Vector3.UnitZ, colour);
        int front = Cap(inner, triangles, depth / 2, Vector3.UnitZ, colour);
        for (int i = 0; i < count; i++)
        {
            int j = (i + 1) % count;
            int side = VertexCount;
            // Walls don't share vertices, so a sharp corner can keep two normals.
            Vector3 start = Softened(Normal(i), Normal(i - 1));
            Vector3 end = Softened(Normal(i), Normal(j));
            float z = depth / 2 - bevel;
            AddVertex(new(points[i], -z), start, colour);
            AddVertex(new(points[j], -z), end, colour);
            AddVertex(new(points[j], z), end, colour);
            AddVertex(new(points[i], z), start, colour);
            Quad(side, side + 1, side + 2, side + 3);
            // Without a bevel the inner outline equals the outer one, and the walls already meet
            // the caps.
            if (bevel <= 0)
                continue;

            Quad(side, side + 1, back + j, back + i);
            Quad(side + 3, side + 2, front + j, front + i);
        }
    }

    /// <summary>Corners that turn less than about 40 degrees shade as a curve.</summary>
    private static Vector3 Softened(Vector2 normal, Vector2 neighbour) =>
        new(Vector2.Dot(normal, neighbour) > 0.75f ? normal + neighbour : normal, 0);

    /// <summary>
    /// Vertices keep the order of the points, so the bevels can find point i at the returned index
    /// plus i.
    /// </summary>
    private int Cap(Vector2[] points, List<int> triangles, float z, Vector3 normal, Colour colour)
    {
        int first = VertexCount;
        foreach (Vector2 point in points)
            AddVertex(new(point, z), normal, colour);
        for (int i = 0; i < triangles.Count; i += 3)
            Triangle(first + triangles[i], first + triangles[i + 1], first + triangles[i + 2]);
        return first;
    }
}
