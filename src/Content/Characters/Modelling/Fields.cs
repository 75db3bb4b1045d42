/*
 * Makes distance functions that Clay melts together and that can be nested in one another. Each
 * method works out its constants once and returns a closure that is then asked point by point, so
 * costly work belongs outside the closure. Egg and Box measure in their own frame, into which
 * Placed carries the point. Results are exact in sign, but for stretched shapes only near to a
 * true distance, which matters wherever a softness or a growth in metres is applied.
 */
using static Content.Characters.ModelSpace;

namespace Content.Characters;

/// <summary>About how far a point is from a surface; negative inside.</summary>
internal delegate float Field(Vector3 point);

/// <summary>The solids that soft things are made of, as distance fields. Metres and degrees.</summary>
internal static class Fields
{
    /// <summary>Two balls and the skin between them.</summary>
    public static Field Limb(Vector3 from, Vector3 to, float fromRadius, float toRadius)
    {
        float length = Vector3.Distance(from, to);
        // One ball swallows the other, or both share a centre. The larger is then the whole shape;
        // going on would divide by zero or take the root of a negative number.
        if (length <= MathF.Abs(fromRadius - toRadius) + 1e-5f)
            return fromRadius > toRadius ? Ball(from, fromRadius) : Ball(to, toRadius);
        Vector3 axis = (to - from) / length;
        // Sine and cosine of the angle at which the skin narrows. Radii 0.05 and 0.03 at 0.1 apart
        // give a sine of 0.2; equal radii give 0, a plain cylinder.
        float sine = (fromRadius - toRadius) / length;
        float cosine = MathF.Sqrt(1 - sine * sine);
        return point =>
        {
            Vector3 offset = point - from;
            float along = Vector3.Dot(offset, axis);
            float aside = (offset - axis * along).Length();
            // Position along the slanting skin, counted from where it touches the first ball.
            // Below zero that ball is nearest, beyond cosine * length the second one, and between
            // them the cone.
            float onSkin = cosine * along - sine * aside;
            if (onSkin < 0)
                return offset.Length() - fromRadius;
            return onSkin > cosine * length ? Vector3.Distance(point, to) - toRadius : cosine * aside + sine * along - fromRadius;
        };
    }

    public static Field Ball(Vector3 centre, float radius) => point => Vector3.Distance(point, centre) - radius;

    public static Field Egg(Vector3 centre, Vector3 radii, float turn = 0, float lean = 0, float tilt = 0)
    {
        float smallest = MathF.Min(radii.X, MathF.Min(radii.Y, radii.Z));
        Vector3 inverse = Vector3.One / radii;
        return Placed(centre, Turned(lean, turn, tilt), point =>
        {
            Vector3 scaled = point * inverse;
            float size = scaled.Length();
            float slope = (scaled * inverse).Length();
            // Zero on the surface and exact for a ball: radius 2 and a point at 3 give 1.5 * 0.5 /
            // 0.75 = 1. At the centre the slope vanishes, so the depth is set outright to the
            // smallest radius, which also limits it elsewhere.
            return slope < 1e-6f ? -smallest : MathF.Max(-smallest, size * (size - 1) / slope);
        });
    }

    public static Field Box(Vector3 centre, Vector3 half, float rounding, float turn = 0, float lean = 0, float tilt = 0) =>
        Placed(centre, Turned(lean, turn, tilt), point =>
        {
            // The rounding is taken off the half size first and added back at the end, so the
            // faces stay where half puts them and only edges and corners lose material.
            Vector3 beyond = Vector3.Abs(point) - half + new Vector3(rounding);
            float inside = MathF.Min(MathF.Max(beyond.X, MathF.Max(beyond.Y, beyond.Z)), 0);
            return Vector3.Max(beyond, Vector3.Zero).Length() + inside - rounding;
        });

    /// <summary>A ring about an axis; <paramref name="stretch"/> makes it a band.</summary>
    public static Field Ring(Vector3 centre, Vector3 axis, float radius, float thickness, float stretch = 1)
    {
        axis = Vector3.Normalize(axis);
        return point =>
        {
            // Measures from the circle in the middle of the ring, in the plane of radius and axis.
            // Thickness is a radius: 0.01 with a stretch of 3 reaches 0.01 outwards but 0.03 each
            // way along the axis.
            float along = Vector3.Dot(point - centre, axis);
            return new Vector2((point - centre - axis * along).Length() - radius, along / stretch).Length() - thickness;
        };
    }

    public static Field Slab(Vector3 centre, Vector3 normal, float halfThickness)
    {
        Field side = Behind(centre, normal);
        return point => MathF.Abs(side(point)) - halfThickness;
    }

    /// <summary>Everything behind a plane.</summary>
    public static Field Behind(Vector3 onPlane, Vector3 normal)
    {
        normal = Vector3.Normalize(normal);
        return point => Vector3.Dot(point - onPlane, normal);
    }

    /// <summary>Thinner from front to back by a factor, about the depth <paramref name="z"/>.</summary>
    public static Field Flattened(Field field, float z, float factor)
    {
        // A factor of 2 halves the depth, but makes the field twice as steep from front to back
        // and unchanged sideways. Multiplying by 1 / sqrt(2) = 0.71 shares the error between both
        // directions. The factor must be above zero.
        float correction = 1 / MathF.Sqrt(factor);
        return factor == 1 ? field : point => field(point with { Z = z + (point.Z - z) * factor }) * correction;
    }

    /// <summary>A solid grown all round: what hugs a body is that body grown and cut.</summary>
    public static Field Grown(Clay clay, float by) => point => clay.Distance(point) - by;

    public static Field Union(params Field[] fields) =>
        point =>
        {
            // Without any field the result stays at the largest float, which means that nothing is
            // near.
            float nearest = float.MaxValue;
            foreach (Field field in fields)
                nearest = MathF.Min(nearest, field(point));
            return nearest;
        };

    public static Field Union(params Clay[] clays) => Union([.. clays.Select(clay => (Field)clay.Distance)]);

    private static Field Placed(Vector3 centre, Quaternion turn, Field field)
    {
        // The point is turned back instead of the solid being turned. For a unit quaternion the
        // conjugate is the inverse, and the matrix is made once for all points.
        var back = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(turn));
        return turn.IsIdentity ? point => field(point - centre) : point => field(Vector3.TransformNormal(point - centre, back));
    }
}
