/*
 * Builds matrices for row vectors, so a point is multiplied by the view first and the projection
 * second, and a shift stands in the fourth row. View negates forward: what lies ahead has a
 * negative z, and both projections count on that.
 */
namespace Stage;

/// <summary>The matrices that lead from the left-handed world to the graphics card's cube, whose depth runs from -1 to 1.</summary>
internal static class Lens
{
    public static Matrix4x4 View(Vector3 eye, Vector3 right, Vector3 up, Vector3 forward) =>
        new(
            right.X,
            up.X,
            -forward.X,
            0,
            right.Y,
            up.Y,
            -forward.Y,
            0,
            right.Z,
            up.Z,
            -forward.Z,
            0,
            -Vector3.Dot(right, eye),
            -Vector3.Dot(up, eye),
            Vector3.Dot(forward, eye),
            1
        );

    /// <summary>
    /// M34 makes w the distance ahead. With near 1 and far 3, M33 is -2 and M43 is -3: z = -1 gives
    /// -1 / 1 = -1, and z = -3 gives 3 / 3 = 1.
    /// </summary>
    public static Matrix4x4 Perspective(float fieldOfView, float aspect, float near, float far)
    {
        float zoom = 1 / MathF.Tan(float.DegreesToRadians(fieldOfView) / 2);
        return new()
        {
            M11 = zoom / aspect,
            M22 = zoom,
            M33 = (far + near) / (near - far),
            M34 = -1,
            M43 = 2 * far * near / (near - far),
        };
    }

    /// <summary>
    /// Here w stays 1, so size does not shrink with distance.
    /// </summary>
    public static Matrix4x4 Parallel(float halfWidth, float halfHeight, float near, float far) =>
        new()
        {
            M11 = 1 / halfWidth,
            M22 = 1 / halfHeight,
            M33 = 2 / (near - far),
            M43 = (far + near) / (near - far),
            M44 = 1,
        };
}
