using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Stage;

/// <summary>
/// A convex shape placed in the world: a box grown by a radius. Without the radius it is a box, without the box a sphere,
/// and with a box that is only a line along y a capsule.
/// </summary>
public readonly record struct Convex(Vector3 Center, Quaternion Rotation, Vector3 HalfSize, float Radius) : ISupportMappable
{
    public static Convex Box(Vector3 center, Vector3 size, Quaternion rotation) => new(center, rotation, Vector3.Abs(size) / 2, 0);

    public static Convex Box(Vector3 center, Vector3 size) => Box(center, size, Quaternion.Identity);

    public static Convex Sphere(Vector3 center, float radius) => new(center, Quaternion.Identity, Vector3.Zero, radius);

    /// <summary>Half the size of the smallest upright box round the shape.</summary>
    public Vector3 Reach
    {
        get
        {
            var axes = Matrix4x4.CreateFromQuaternion(Rotation);
            return Vector3.Abs(new Vector3(axes.M11, axes.M12, axes.M13)) * HalfSize.X
                + Vector3.Abs(new Vector3(axes.M21, axes.M22, axes.M23)) * HalfSize.Y
                + Vector3.Abs(new Vector3(axes.M31, axes.M32, axes.M33)) * HalfSize.Z
                + new Vector3(Radius);
        }
    }

    /// <summary>How far the point lies outside the shape; negative inside.</summary>
    public float Distance(Vector3 point)
    {
        Vector3 beyond = Vector3.Abs(ToLocal(point - Center)) - HalfSize;
        return Vector3.Max(beyond, Vector3.Zero).Length() + MathF.Min(MathF.Max(beyond.X, MathF.Max(beyond.Y, beyond.Z)), 0) - Radius;
    }

    /// <summary>Where a ray of unit direction enters the shape. A ray that starts inside never does.</summary>
    public bool Raycast(Vector3 origin, Vector3 direction, float length, out float distance, out Vector3 normal)
    {
        Vector3 from = ToLocal(origin - Center);
        Vector3 along = ToLocal(direction);
        distance =
            Radius > 0 ? EnterCapsule(from, along)
            : CutBox(from, along, out float enter, out _) ? enter
            : -1;
        normal = default;
        if (distance < 0 || distance > length)
            return false;
        normal = Vector3.Transform(NormalAt(from + along * distance), Rotation);
        return true;
    }

    /// <summary>Where a ball on its way along a unit direction first touches the shape. A ball that starts in it never does.</summary>
    public bool SphereCast(Vector3 origin, float radius, Vector3 direction, float length, out float distance, out Vector3 normal)
    {
        const int MostSteps = 32;
        const float CloseEnough = 1e-4f;

        (distance, normal) = (0, default);
        if (Distance(origin) < radius)
            return false;

        // The whole shape lies behind the plane through its nearest point, so the ball may always go on as far as that plane.
        for (int step = 0; step < MostSteps && distance <= length; step++)
        {
            Vector3 at = ToLocal(origin + direction * distance - Center);
            Vector3 away = at - Vector3.Clamp(at, -HalfSize, HalfSize);
            normal = Vector3.Transform(away.Normalized, Rotation);
            float gap = away.Length() - Radius - radius;
            float closing = -Vector3.Dot(normal, direction);
            if (closing <= 0)
                return false;
            if (gap <= CloseEnough)
                return true;
            distance += gap / closing;
        }
        return false;
    }

    public bool Overlaps(in Convex other)
    {
        if (HalfSize == Vector3.Zero)
            return other.Distance(Center) <= Radius;
        if (other.HalfSize == Vector3.Zero)
            return Distance(other.Center) <= other.Radius;
        return NarrowPhase.Overlap(this, other, Rotation, other.Rotation, Center, other.Center);
    }

    /// <summary>Where two shapes touch; the normal points from the other towards this one.</summary>
    internal bool Touches(in Convex other, out ContactPoint contact)
    {
        bool touching = NarrowPhase.MprEpa(
            other,
            this,
            other.Rotation,
            Rotation,
            other.Center,
            Center,
            out JVector onOther,
            out JVector onThis,
            out JVector normal,
            out _
        );
        contact = new ContactPoint(((Vector3)onOther + (Vector3)onThis) / 2, normal);
        return touching;
    }

    /// <summary>The stretch of the vertical line through (x, z) that lies inside the box.</summary>
    internal bool CutUpright(float x, float z, out float bottom, out float top) =>
        CutBox(ToLocal(new Vector3(x, 0, z) - Center), ToLocal(Vector3.UnitY), out bottom, out top);

    void ISupportMappable.SupportMap(in JVector direction, out JVector result)
    {
        Vector3 towards = direction;
        float length = towards.Length();
        result = Vector3.CopySign(HalfSize, towards) + (length > 0 ? towards * (Radius / length) : Vector3.Zero);
    }

    void ISupportMappable.GetCenter(out JVector point) => point = JVector.Zero;

    private Vector3 ToLocal(Vector3 offset) => Vector3.Transform(offset, Quaternion.Conjugate(Rotation));

    private bool CutBox(Vector3 from, Vector3 along, out float enter, out float leave)
    {
        enter = float.NegativeInfinity;
        leave = float.PositiveInfinity;
        return Narrow(from.X, along.X, HalfSize.X, ref enter, ref leave)
            && Narrow(from.Y, along.Y, HalfSize.Y, ref enter, ref leave)
            && Narrow(from.Z, along.Z, HalfSize.Z, ref enter, ref leave);
    }

    private static bool Narrow(float from, float along, float half, ref float enter, ref float leave)
    {
        if (MathF.Abs(along) < 1e-7f)
            return MathF.Abs(from) <= half;
        float a = (-half - from) / along;
        float b = (half - from) / along;
        enter = MathF.Max(enter, MathF.Min(a, b));
        leave = MathF.Min(leave, MathF.Max(a, b));
        return enter <= leave;
    }

    private float EnterCapsule(Vector3 origin, Vector3 along)
    {
        if (Vector3.DistanceSquared(origin, Vector3.Clamp(origin, -HalfSize, HalfSize)) < Radius * Radius)
            return -1;
        float side = EnterBall(origin with { Y = 0 }, along with { Y = 0 });
        if (side >= 0 && MathF.Abs(origin.Y + along.Y * side) <= HalfSize.Y)
            return side;
        float upper = EnterBall(origin - HalfSize, along);
        float lower = EnterBall(origin + HalfSize, along);
        return upper < 0 || lower < 0 ? MathF.Max(upper, lower) : MathF.Min(upper, lower);
    }

    // Measured from the closest approach: the textbook formula loses a head's radius in the squares of a shot from 100 m.
    private float EnterBall(Vector3 from, Vector3 along)
    {
        float pace = along.LengthSquared();
        if (pace < 1e-12f)
            return -1;
        float closest = -Vector3.Dot(from, along) / pace;
        float depth = Radius * Radius - (from + along * closest).LengthSquared();
        return depth < 0 ? -1 : closest - MathF.Sqrt(depth / pace);
    }

    private Vector3 NormalAt(Vector3 point)
    {
        if (Radius > 0)
            return Vector3.Normalize(point - Vector3.Clamp(point, -HalfSize, HalfSize));
        Vector3 beyond = Vector3.Abs(point) - HalfSize;
        Vector3 axis =
            beyond.Y >= beyond.X && beyond.Y >= beyond.Z ? Vector3.UnitY
            : beyond.X >= beyond.Z ? Vector3.UnitX
            : Vector3.UnitZ;
        return Vector3.Dot(axis, point) < 0 ? -axis : axis;
    }
}
