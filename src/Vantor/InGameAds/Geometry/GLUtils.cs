/*
 * Walks the six sides in the order of MeshUtils.CubeFaces, looks up the four corners of each
 * chosen one and draws it filled or as an outline. The low six bits of the flags choose sides seen
 * from outside, the next six the same sides seen from inside. Both drawing methods first check
 * that there are at least eight corners.
 */
namespace CorvaneVantorSDK;

/// <summary>Draws sides of a box, given by its eight corners, in the current matrices of <see cref="Immediate"/>.</summary>
public static class GLUtils
{
    public static void RenderBoxSides(Vector3[] points, int sideFlags, Colour color)
    {
        RequireCorners(points);
        for (int side = 0; side < MeshUtils.SideCount; side++)
        {
            (Vector3 a, Vector3 b, Vector3 c, Vector3 d) = CornersOf(points, side);
            if ((sideFlags & 1 << side) != 0)
                Immediate.Quad(a, b, c, d, color);
            // Reversed corners turn the winding round, so the side faces into the box. For side 2
            // the outward bit is 1 << 2 = 4 and the inward one 64 << 2 = 256.
            if ((sideFlags & MeshUtils.FirstInwardBit << side) != 0)
                Immediate.Quad(d, c, b, a, color);
        }
    }

    public static void RenderWireframeBoxSides(Vector3[] points, int sideFlags, Colour color)
    {
        RequireCorners(points);
        for (int side = 0; side < MeshUtils.SideCount; side++)
        {
            // An outline has no facing, so either bit is enough and the lines are drawn once.
            if ((sideFlags & (1 | MeshUtils.FirstInwardBit) << side) == 0)
                continue;

            (Vector3 a, Vector3 b, Vector3 c, Vector3 d) = CornersOf(points, side);
            Immediate.Line(a, b, color);
            Immediate.Line(b, c, color);
            Immediate.Line(c, d, color);
            Immediate.Line(d, a, color);
        }
    }

    private static (Vector3, Vector3, Vector3, Vector3) CornersOf(Vector3[] points, int side)
    {
        Span<int> face = MeshUtils.CubeFaces.AsSpan(4 * side, 4);
        return (points[face[0]], points[face[1]], points[face[2]], points[face[3]]);
    }

    private static void RequireCorners(Vector3[] points)
    {
        ArgumentNullException.ThrowIfNull(points);
        if (points.Length < MathUtils.CornerCount)
            throw new ArgumentException("points must contain at least 8 elements.", nameof(points));
    }

    /// <summary>Puts viewport and matrices back as they were when it was made.</summary>
    public readonly struct MatrixScope : IDisposable
    {
        /// <summary>
        /// Must be made with new: default skips this push, and Dispose would then pop without it.
        /// </summary>
        public MatrixScope() => Immediate.PushMatrices();

        public void Dispose() => Immediate.PopMatrices();
    }
}
