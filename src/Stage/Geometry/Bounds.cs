/*
 * An axis-aligned box kept as its two corners, used to gather points, test containment and
 * overlap, and carry a box through a matrix. Growing starts from Empty, whose reversed infinite
 * corners give way to the first point. Touching faces count as inside and as overlapping.
 */
namespace Stage;

/// <summary>A box along the axes.</summary>
public record struct Bounds(Vector3 Min, Vector3 Max)
{
    /// <summary>Holds nothing, and becomes the first point that it is grown by.</summary>
    public static Bounds Empty => new(Vector3.PositiveInfinity, Vector3.NegativeInfinity);

    /// <summary>
    /// X alone is tested, so reversed Y or Z goes unnoticed; a single point is not empty.
    /// </summary>
    public readonly bool IsEmpty => Min.X > Max.X;

    public readonly Vector3 Centre => (Min + Max) / 2;

    public readonly Vector3 Size => Max - Min;

    /// <summary>Half the size.</summary>
    public readonly Vector3 Extents => Size / 2;

    public static Bounds Around(Vector3 centre, Vector3 size) => new(centre - size / 2, centre + size / 2);

    public readonly Bounds Including(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));

    public readonly Bounds Including(Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    public readonly Bounds Grown(float margin) => new(Min - new Vector3(margin), Max + new Vector3(margin));

    public readonly bool Contains(Vector3 point) => Vector3.GreaterThanOrEqualAll(point, Min) && Vector3.LessThanOrEqualAll(point, Max);

    public readonly bool Overlaps(Bounds other) => Vector3.LessThanOrEqualAll(Min, other.Max) && Vector3.LessThanOrEqualAll(other.Min, Max);

    public readonly Vector3 NearestPoint(Vector3 point) => Vector3.Min(Vector3.Max(point, Min), Max);

    /// <summary>The box around this one after it is moved by the matrix.</summary>
    public readonly Bounds Transformed(in Matrix4x4 matrix)
    {
        Vector3 size = Size;
        // Each row is where one axis lands, so absolute values add up the widest reach: a 2×2×2
        // box turned 45° about y becomes about 2.83 wide.
        Vector4 reach = Vector4.Abs(matrix.X) * size.X + Vector4.Abs(matrix.Y) * size.Y + Vector4.Abs(matrix.Z) * size.Z;
        // An empty box has no usable centre, since infinity minus infinity is NaN, so it is
        // returned as it is.
        return IsEmpty ? this : Around(Vector3.Transform(Centre, matrix), reach.AsVector3());
    }
}
