/*
 * Measures a point against straight pieces. Distance compares squares from SquaredDistanceTo and
 * takes one root at the end, while Enclose adds up signed crossings to the right of the point.
 */
using System.Runtime.CompilerServices;

namespace Stage;

/// <summary>A straight piece of a flat outline.</summary>
public readonly record struct Segment(Vector2 From, Vector2 To)
{
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float SquaredDistanceTo(Vector2 point)
    {
        Vector2 along = To - From;
        Vector2 offset = point - From;
        // The floor avoids dividing by zero for a piece of no length: t is then 0 and From is
        // nearest.
        float t = Math.Clamp(Vector2.Dot(offset, along) / MathF.Max(along.LengthSquared(), 1e-12f), 0, 1);
        return (offset - along * t).LengthSquared();
    }

    /// <summary>Whether closed outlines wind round the point.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static bool Enclose(ReadOnlySpan<Segment> outline, Vector2 point)
    {
        int winding = 0;
        foreach ((Vector2 from, Vector2 to) in outline)
        {
            // An end level with the point counts as below, so passing through a corner counts once
            // and level pieces never reach the division.
            if (from.Y <= point.Y != to.Y <= point.Y && from.X + (point.Y - from.Y) / (to.Y - from.Y) * (to.X - from.X) > point.X)
                winding += to.Y > from.Y ? 1 : -1;
        }

        return winding != 0;
    }

    /// <summary>The distance from the point to the nearest of the pieces.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float Distance(ReadOnlySpan<Segment> pieces, Vector2 point)
    {
        // With no pieces the result is the root of this, about 1.8e19.
        float nearest = float.MaxValue;
        foreach (Segment piece in pieces)
        {
            float squared = piece.SquaredDistanceTo(point);
            nearest = squared < nearest ? squared : nearest;
        }

        return MathF.Sqrt(nearest);
    }
}
