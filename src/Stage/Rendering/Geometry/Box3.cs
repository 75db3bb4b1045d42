namespace Stage;

/// <summary>A box by its corners that can be empty: for gathering points.</summary>
public readonly record struct Box3(Vector3 Min, Vector3 Max)
{
    public static readonly Box3 Empty = new(new(float.MaxValue), new(float.MinValue));

    public bool IsEmpty => Min.X > Max.X;
    public Vector3 Centre => (Min + Max) / 2;
    public Vector3 Size => Max - Min;

    public static Box3 Of(Bounds bounds) => new(bounds.Min, bounds.Max);

    public Bounds ToBounds() => IsEmpty ? default : new Bounds(Centre, Size);

    public Box3 With(Vector3 point) => new(Vector3.MinNative(Min, point), Vector3.MaxNative(Max, point));

    public Box3 With(Box3 other) => new(Vector3.MinNative(Min, other.Min), Vector3.MaxNative(Max, other.Max));

    public Box3 Grown(float margin) => new(Min - new Vector3(margin), Max + new Vector3(margin));

    public float DistanceTo(Vector3 point) => Vector3.Distance(point, Vector3.ClampNative(point, Min, Max));

    /// <summary>The upright box around this one after it has been moved, turned and scaled.</summary>
    public Box3 Transformed(in Matrix4x4 transform)
    {
        Vector3 centre = Vector3.Transform(Centre, transform), half = Size / 2;
        var reach = Vector4.Abs(transform.X) * half.X + Vector4.Abs(transform.Y) * half.Y + Vector4.Abs(transform.Z) * half.Z;
        return new(centre - reach.AsVector3(), centre + reach.AsVector3());
    }
}
