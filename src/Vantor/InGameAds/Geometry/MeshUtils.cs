namespace CorvaneVantorSDK;

/// <summary>The sides of a box, and which of them a mesh shows. Its sister files build and copy meshes.</summary>
public static partial class MeshUtils
{
    public const int SideCount = 6;

    /// <summary>Shifted by a side's index, the bit of that side seen from inside.</summary>
    public const int FirstInwardBit = 1 << SideCount;

    public static readonly Vector3[] CubeNormals = [Vector3.Back, Vector3.Forward, Vector3.Left, Vector3.Right, Vector3.Up, Vector3.Down];

    public static readonly int[] CubeNormalCoordinateIndices = [2, 2, 0, 0, 1, 1];

    /// <summary>Four for each side, into the corners of <see cref="MathUtils.GetBoundsCorners"/>.</summary>
    public static readonly int[] CubeFaces = [0, 1, 2, 3, 4, 5, 6, 7, 7, 6, 1, 0, 3, 2, 5, 4, 1, 6, 5, 2, 7, 0, 3, 4];

    /// <summary>Four for each side of the cube from -1 to 1.</summary>
    public static readonly Vector3[] CubeVertices = FacesOf(new Bounds(-Vector3.One, Vector3.One));

    public static int GetOppositeCubeNormalIndex(int cubeNormalIndex) => cubeNormalIndex ^ 1;

    /// <summary>The outward and inward bits of the sides of its bounds along which triangles face, give or take so many degrees.</summary>
    public static int ApproximateCubeSideFlags(Mesh mesh, float maxAngleDifference)
    {
        RequireReadable(mesh);
        Vertex[] vertices = mesh.Vertices ?? throw new ArgumentException("mesh's vertices is null.", nameof(mesh));
        int[] triangles = mesh.Indices ?? throw new ArgumentException("mesh's triangles is null.", nameof(mesh));
        if (triangles.Length % 3 != 0)
            throw new ArgumentException("mesh's triangles are malformed.", nameof(mesh));

        (Vector3[] faces, Vector3 extents) = (FacesOf(mesh.Bounds), mesh.Bounds.Extents);
        int flags = 0;
        for (int i = 0; i < triangles.Length; i += 3)
        {
            (int a, int b, int c) = (triangles[i], triangles[i + 1], triangles[i + 2]);
            if (Math.Max(a, Math.Max(b, c)) >= vertices.Length)
                Log.Warning($"Triangle ({a},{b},{c}) is out of vertex range ({vertices.Length} vertices).");
            else
                flags |= SidesOf(vertices[a].Position, vertices[b].Position, vertices[c].Position);
        }
        return flags;

        int SidesOf(Vector3 a, Vector3 b, Vector3 c)
        {
            Vector3 normal = Vector3.Cross(b - a, c - a).Normalized;

            // Summed as ways from one corner, so that the middle of a flat triangle lies in its plane to the last bit.
            Vector3 centroid = a + (b - a + (c - a)) / 3;
            int sides = 0;
            for (int side = 0; side < SideCount; side++)
            {
                if (MathUtils.GetAngleBetweenUnitVectors(normal, CubeNormals[side]) > maxAngleDifference)
                    continue;

                (int axis, int opposite) = (CubeNormalCoordinateIndices[side], GetOppositeCubeNormalIndex(side));
                if (extents[axis] >= MathF.Abs(centroid[axis] - faces[4 * side][axis]))
                    sides |= 1 << side;
                if (extents[axis] >= MathF.Abs(centroid[axis] - faces[4 * opposite][axis]))
                    sides |= FirstInwardBit << opposite;
            }
            return sides;
        }
    }

    private static Vector3[] FacesOf(Bounds bounds)
    {
        var corners = new Vector3[MathUtils.CornerCount];
        MathUtils.GetBoundsCorners(bounds, corners);
        return Array.ConvertAll(CubeFaces, corner => corners[corner]);
    }
}
