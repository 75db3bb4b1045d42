/*
 * Works out the corners of boxes and the angles between directions. The dot product is clamped
 * before Acos, because rounding can carry it just past 1 and the angle would be NaN.
 */
namespace CorvaneVantorSDK;

public static class MathUtils
{
    public const int CornerCount = 8;

    /// <summary>Writes the corners in the order that <see cref="MeshUtils.CubeFaces"/> counts in.</summary>
    public static void GetBoundsCorners(Bounds bounds, Vector3[] corners, int offset = 0)
    {
        ArgumentNullException.ThrowIfNull(corners);
        // With offset 8 the array needs 16 places, so several boxes can share one array.
        if (corners.Length < offset + CornerCount)
        {
            throw new ArgumentException(
                $"{nameof(corners)} must have at least a length of {nameof(offset)} ({offset}) + 8.",
                nameof(corners)
            );
        }

        (Vector3 min, Vector3 max) = bounds;
        // Corners 0 to 3 go round the side at min.Z and 4 to 7 the one at max.Z; CubeFaces relies
        // on these places.
        corners[offset] = min;
        corners[offset + 1] = new(min.X, max.Y, min.Z);
        corners[offset + 2] = new(max.X, max.Y, min.Z);
        corners[offset + 3] = new(max.X, min.Y, min.Z);
        corners[offset + 4] = new(max.X, min.Y, max.Z);
        corners[offset + 5] = max;
        corners[offset + 6] = new(min.X, max.Y, max.Z);
        corners[offset + 7] = new(min.X, min.Y, max.Z);
    }

    /// <summary>In degrees.</summary>
    public static float GetAngleBetweenUnitVectors(Vector3 a, Vector3 b) =>
        MathF.Acos(Math.Clamp(Vector3.Dot(a, b), -1, 1)) * Maths.RadiansToDegrees;
}
