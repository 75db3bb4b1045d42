/*
 * Carries a ray and its nearest hit from collider to collider. Test tries the box with Crosses
 * before the costlier shape, and a hit cuts Length, so later colliders must be at least as near.
 * The struct changes as it goes and must be passed by reference, or the hits stay in a copy.
 */
namespace Stage;

/// <summary>A ray on its way through the colliders; every hit shortens it.</summary>
internal struct RayQuery(Vector3 origin, Vector3 direction, float length, LayerMask layers)
{
    public readonly Vector3 Origin = origin;
    public readonly Vector3 Direction = direction;
    public float Length = length;
    public RayHit Hit;
    public bool HasHit;

    /// <summary>
    /// Components near zero are raised to 1e-12 with their sign kept. A true zero would give
    /// infinity, and infinity times zero is NaN when the origin lies on a box's face.
    /// </summary>
    private readonly Vector3 inverse = Vector3.One / Vector3.CopySign(Vector3.Max(Vector3.Abs(direction), new Vector3(1e-12f)), direction);

    public void Test(Collider collider)
    {
        if (!layers.Has(collider.Object.Layer) || !collider.IsAlive)
            return;
        collider.Refresh();
        if (
            !Crosses(collider.Min, collider.Max, out _, out _)
            || !collider.Raycast(Origin, Direction, Length, out float distance, out Vector3 normal)
        )
        {
            return;
        }

        (Length, HasHit) = (distance, true);
        Hit = new RayHit(collider, Origin + Direction * distance, normal, distance);
    }

    public readonly bool Crosses(Vector3 min, Vector3 max, out float enter, out float leave)
    {
        var slack = new Vector3(0.001f);
        Vector3 a = (min - slack - Origin) * inverse;
        Vector3 b = (max + slack - Origin) * inverse;
        var near = Vector3.MinNative(a, b);
        var far = Vector3.MaxNative(a, b);
        enter = MathF.Max(MathF.Max(near.X, near.Y), MathF.Max(near.Z, 0));
        leave = MathF.Min(MathF.Min(far.X, far.Y), MathF.Min(far.Z, Length));
        // Sorting near and far hides an inside-out box, so the empty grid's bounds are turned away
        // here. Enter is 0 when the ray starts inside the box.
        return enter <= leave && min.X <= max.X;
    }
}
