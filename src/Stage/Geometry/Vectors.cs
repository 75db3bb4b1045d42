namespace Stage;

/// <summary>What the game's space adds to the vectors of <c>System.Numerics</c>: x right, y up, z forward.</summary>
public static class Vectors
{
    private const float Tiny = 1e-5f;

    extension(Vector3 vector)
    {
        public static Vector3 Right => Vector3.UnitX;

        public static Vector3 Left => -Vector3.UnitX;

        public static Vector3 Up => Vector3.UnitY;

        public static Vector3 Down => -Vector3.UnitY;

        public static Vector3 Forward => Vector3.UnitZ;

        public static Vector3 Back => -Vector3.UnitZ;

        /// <summary>Length 1, or zero for a vector that has next to none.</summary>
        public Vector3 Normalized => vector.Length() is > Tiny and var length ? vector / length : Vector3.Zero;

        /// <summary>Without its height.</summary>
        public Vector3 Flat => new(vector.X, 0, vector.Z);

        public Vector2 XY => new(vector.X, vector.Y);

        public Vector2 XZ => new(vector.X, vector.Z);

        public Vector3 WithY(float y) => vector with { Y = y };

        public Vector3 Limited(float longest) => vector.LengthSquared() > longest * longest ? vector.Normalized * longest : vector;

        /// <summary>The part that is left when everything along the normal is taken away.</summary>
        public Vector3 OnPlane(Vector3 normal) => vector - normal.Normalized * Vector3.Dot(vector, normal.Normalized);
    }

    extension(Vector2 vector)
    {
        public Vector2 Normalized => vector.Length() is > Tiny and var length ? vector / length : Vector2.Zero;

        public Vector2 Limited(float longest) => vector.LengthSquared() > longest * longest ? vector.Normalized * longest : vector;

        public Vector3 WithZ(float z) => new(vector, z);
    }

    /// <summary>The fraction is clamped to 0…1.</summary>
    public static Vector3 Lerp(Vector3 from, Vector3 to, float fraction) => from + (to - from) * Maths.Clamp01(fraction);

    public static Vector2 Lerp(Vector2 from, Vector2 to, float fraction) => from + (to - from) * Maths.Clamp01(fraction);

    public static Vector3 MoveTowards(Vector3 from, Vector3 to, float most) =>
        Vector3.Distance(from, to) is var distance && (distance <= most || distance == 0) ? to : from + (to - from) * (most / distance);

    /// <summary>0…180 degrees; 0 when either has no length.</summary>
    public static float Angle(Vector3 a, Vector3 b) =>
        MathF.Atan2(Vector3.Cross(a, b).Length(), Vector3.Dot(a, b) + 0f) * Maths.RadiansToDegrees;

    /// <summary>Positive when a positive turn about the axis leads from the first to the second.</summary>
    public static float SignedAngle(Vector3 from, Vector3 to, Vector3 axis) =>
        Angle(from, to) * Maths.Sign(Vector3.Dot(axis, Vector3.Cross(from, to)));
}
