namespace Content.Characters;

/// <summary>
/// Figures are modelled and posed with x to their own left, y up and z forward: as one sees them from the front.
/// The stage's x points the other way, so everything is mirrored once on its way out.
/// </summary>
internal static class ModelSpace
{
    public const float Centimetre = 0.01f;
    public const float Degree = MathF.PI / 180;

    public static Vector3 Mirror(Vector3 point) => point with { X = -point.X };

    public static Quaternion Mirror(Quaternion turn) => new(turn.X, -turn.Y, -turn.Z, turn.W);

    /// <summary>Lean is forward, turn to the own left, tilt to the own right; degrees.</summary>
    public static Quaternion Turned(float lean, float turn = 0, float tilt = 0) =>
        Quaternion.CreateFromYawPitchRoll(turn * Degree, lean * Degree, tilt * Degree);

    public static Vector3 Rotate(Vector3 vector, Quaternion turn) => Vector3.Transform(vector, turn);

    public static Vector3 Unrotate(Vector3 vector, Quaternion turn) => Vector3.Transform(vector, Quaternion.Conjugate(turn));

    /// <summary>The shortest turn from one direction to another.</summary>
    public static Quaternion Arc(Vector3 from, Vector3 to)
    {
        float lengths = MathF.Sqrt(from.LengthSquared() * to.LengthSquared());
        float scalar = lengths + Vector3.Dot(from, to);
        return scalar <= lengths * 1e-4f
            ? Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI)
            : Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), scalar));
    }

    /// <summary>A turn as its axis times its angle in radians.</summary>
    public static Vector3 ToVector(Quaternion turn)
    {
        if (turn.W < 0)
            turn = -turn;
        var axis = new Vector3(turn.X, turn.Y, turn.Z);
        float sine = axis.Length();
        return sine < 1e-6f ? axis * 2 : axis * (2 * MathF.Atan2(sine, turn.W) / sine);
    }

    public static Quaternion ToTurn(Vector3 vector)
    {
        float angle = vector.Length();
        return angle < 1e-7f ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(vector / angle, angle);
    }

    /// <summary>The smaller of two values, with the corner rounded where they lie within <paramref name="softness"/>.</summary>
    public static float SoftMin(float a, float b, float softness)
    {
        float overlap = softness - MathF.Abs(a - b);
        float least = a < b ? a : b;
        return overlap <= 0 ? least : least - overlap * overlap * 0.25f / softness;
    }

    /// <summary>The cubic from one value to another with the given slopes at its ends.</summary>
    public static float Hermite(float from, float fromSlope, float to, float toSlope, float t) =>
        float.Lerp(from, to, t * t * (3 - 2 * t)) + t * (1 - t) * ((1 - t) * fromSlope - t * toSlope);
}
