namespace Stage;

/// <summary>Rotations in degrees. In a product <c>a * b</c>, <c>b</c> turns first. A positive turn about y takes forward to right.</summary>
public static class Rotations
{
    extension(Quaternion rotation)
    {
        public Quaternion Inverted => Quaternion.Conjugate(rotation);

        /// <summary>Pitch, yaw and roll, each in 0…360.</summary>
        public Vector3 EulerAngles
        {
            get
            {
                Vector3 forward = rotation.Rotate(Vector3.UnitZ);
                Vector3 right = rotation.Rotate(Vector3.UnitX);
                float level = forward.XZ.Length();
                bool upright = level < 1e-4f;
                float pitch = MathF.Atan2(-forward.Y, level);
                float yaw = upright ? MathF.Atan2(-right.Z, right.X) : MathF.Atan2(forward.X, forward.Z);
                float roll = upright ? 0 : MathF.Atan2(right.Y, rotation.Rotate(Vector3.UnitY).Y);
                return new Vector3(Around(pitch), Around(yaw), Around(roll));
            }
        }

        public Vector3 Rotate(Vector3 vector) => Vector3.Transform(vector, rotation);

        public static Vector3 operator *(Quaternion turn, Vector3 vector) => Vector3.Transform(vector, turn);
    }

    /// <summary>Roll about z first, then pitch about x (positive looks down), then yaw about y.</summary>
    public static Quaternion Euler(float pitch, float yaw, float roll) =>
        Quaternion.CreateFromYawPitchRoll(yaw * Maths.DegreesToRadians, pitch * Maths.DegreesToRadians, roll * Maths.DegreesToRadians);

    public static Quaternion Euler(Vector3 angles) => Euler(angles.X, angles.Y, angles.Z);

    public static Quaternion Yaw(float degrees) => AxisAngle(Vector3.UnitY, degrees);

    public static Quaternion AxisAngle(Vector3 axis, float degrees) =>
        axis.Normalized == Vector3.Zero
            ? Quaternion.Identity
            : Quaternion.CreateFromAxisAngle(axis.Normalized, degrees * Maths.DegreesToRadians);

    public static Quaternion Look(Vector3 forward) => Look(forward, Vector3.UnitY);

    /// <summary>No direction gives no rotation; one along <paramref name="up"/> still gives a valid one.</summary>
    public static Quaternion Look(Vector3 forward, Vector3 up)
    {
        Vector3 z = forward.Normalized;
        if (z == Vector3.Zero)
            return Quaternion.Identity;
        Vector3 x = Vector3.Cross(up.Normalized, z).Normalized;
        if (x == Vector3.Zero)
            return FromTo(Vector3.UnitZ, z);
        var y = Vector3.Cross(z, x);
        var axes = new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1);
        return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(axes));
    }

    /// <summary>The smallest turn that takes one direction to another.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        (from, to) = (from.Normalized, to.Normalized);
        float cosine = Vector3.Dot(from, to);
        if (cosine > -0.999999f)
            return Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), 1 + cosine));
        return AxisAngle((MathF.Abs(from.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX).OnPlane(from), 180);
    }

    /// <summary>The fraction is clamped to 0…1.</summary>
    public static Quaternion Slerp(Quaternion from, Quaternion to, float fraction) =>
        Quaternion.Normalize(Quaternion.Slerp(from, to, Maths.Clamp01(fraction)));

    /// <summary>A normalised straight blend; the fraction is clamped to 0…1.</summary>
    public static Quaternion Lerp(Quaternion from, Quaternion to, float fraction) => Quaternion.Lerp(from, to, Maths.Clamp01(fraction));

    public static Quaternion RotateTowards(Quaternion from, Quaternion to, float mostDegrees) =>
        Angle(from, to) is > 0 and var angle ? Slerp(from, to, mostDegrees / angle) : to;

    public static float Angle(Quaternion a, Quaternion b) =>
        MathF.Abs(Quaternion.Dot(a, b)) is <= 0.999999f and var dot ? 2 * MathF.Acos(dot) * Maths.RadiansToDegrees : 0;

    private static float Around(float radians) =>
        Maths.Wrap(radians * Maths.RadiansToDegrees, 360) is < 359.9999f and var degrees ? degrees : 0;
}
