/*
 * Builds a box whose edges are size times world scale, axis by axis; a new size discards the
 * cached shape.
 */
namespace Stage;

/// <summary>A box along its object's axes.</summary>
public sealed class BoxCollider : Collider
{
    public Vector3 Size
    {
        get;
        set => Change(ref field, value);
    } = Vector3.One;

    private protected override Convex Place(Vector3 center, Quaternion rotation, Vector3 scale) =>
        Convex.Box(center, Size * scale, rotation);
}
