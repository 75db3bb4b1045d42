/*
 * Lets a link name its own kind of curves, and at start builds a mesh along the zip line points
 * and hangs it on the object as a renderer. A link without at least two points gets no renderer.
 */
namespace Heist;

/// <summary>On a navigation link: overrides how it is crossed, and draws the cable of a zip line.</summary>
public sealed class OffMeshLinkTweaks : Component
{
    private const float HALF_WIDTH = 0.02f;

    /// <summary>
    /// Two triangles for each of four sides, numbered by the order in which the corners are added
    /// below: 0, 1, 4 and 6 lie at the segment's start, 2, 3, 5 and 7 at its end. Change both
    /// together.
    /// </summary>
    private static readonly int[] SegmentTriangles = [2, 0, 3, 1, 3, 0, 0, 2, 4, 5, 4, 2, 1, 6, 3, 6, 7, 3, 6, 4, 7, 4, 5, 7];

    public OffMeshLinkCurvesType curves;

    /// <summary>The cable's path in the object's space.</summary>
    public Vector3[] _ziplinePoints = [];

    /// <summary>An open four-sided tube; none for fewer than two points.</summary>
    public static Mesh? GenerateZipLineMesh(Vector3[] points)
    {
        if (points.Length < 2)
            return null;

        Vector3 a = new(-1, 1, 0);
        Vector3 b = new(1, 1, 0);
        Vector3 c = new(-1, -1, 0);
        Vector3 d = new(1, -1, 0);
        List<Vertex> vertices = [];
        List<int> indices = [];
        foreach ((Vector3 p, Vector3 q) in points.Zip(points.Skip(1)))
        {
            // Each segment has its own eight vertices, so the second one's indices start at 8.
            // Three points give 2 segments, 16 vertices and 48 indices.
            int first = vertices.Count;
            indices.AddRange(SegmentTriangles.Select(index => first + index));
            vertices.AddRange(
                Corner(p, a),
                Corner(p, b),
                Corner(q, a),
                Corner(q, b),
                Corner(p, c),
                Corner(q, c),
                Corner(p, d),
                Corner(q, d)
            );
        }
        return new Mesh("zip line", new MeshData([.. vertices], [.. indices]));

        // Corners move along the object's x and y whatever way the segment runs: side a of the
        // origin lies at (-0.02, 0.02, 0).
        static Vertex Corner(Vector3 point, Vector3 side) => new(point + side * HALF_WIDTH, side.Normalized, Vertex.White);
    }

    protected override void OnStart()
    {
        if (GenerateZipLineMesh(_ziplinePoints).Live() is not { } cable)
            return;
        // Without a game controller the cable still gets its renderer, with no material.
        Material? material = GameController.instance != null ? GameController.assets.ziplineMaterial : null;
        Object.Add(
            new MeshRenderer
            {
                Mesh = cable,
                CastsShadow = false,
                Material = material,
            }
        );
    }
}
