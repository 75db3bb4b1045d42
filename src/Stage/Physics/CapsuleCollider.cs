namespace Stage;

/// <summary>A rod with round ends.</summary>
public sealed class CapsuleCollider : Collider
{
    public float Radius
    {
        get;
        set => Change(ref field, value);
    } = 0.5f;

    /// <summary>From tip to tip.</summary>
    public float Height
    {
        get;
        set => Change(ref field, value);
    } = 2;

    /// <summary>The direction of its length, in the object's space.</summary>
    public Vector3 Axis
    {
        get;
        set => Change(ref field, value);
    } = Vector3.UnitY;

    /// <summary>The capsule round the line between two points of its object's space: a limb.</summary>
    public static CapsuleCollider Between(Vector3 from, Vector3 to, float radius) =>
        new()
        {
            Center = (from + to) / 2,
            Axis = to - from,
            Radius = radius,
            Height = Vector3.Distance(from, to) + 2 * radius,
        };

    private protected override Convex Place(Vector3 center, Quaternion rotation, Vector3 scale)
    {
        Vector3 axis = Axis.Normalized;
        Vector3 across = scale * (Vector3.One - axis * axis);
        float radius = Radius * MathF.Max(across.X, MathF.Max(across.Y, across.Z));
        float half = MathF.Max(Height * (axis * scale).Length() / 2 - radius, 0);
        return new Convex(center, rotation * Rotations.FromTo(Vector3.UnitY, axis), new Vector3(0, half, 0), radius);
    }
}
