/*
 * Tests a ray against each triangle in world space and keeps the nearest front that it meets,
 * while Place gives other queries a turned box made from the mesh's bounds.
 */
namespace Stage;

/// <summary>Rays meet the fronts of a mesh's triangles; everything else knows it by the box round them.</summary>
public sealed class MeshCollider : Collider
{
    public Mesh? Mesh
    {
        get => field.Live();
        set => Change(ref field, value);
    }

    internal override bool Raycast(Vector3 origin, Vector3 direction, float length, out float distance, out Vector3 normal)
    {
        (distance, normal) = (length, Vector3.Zero);
        if (Mesh == null)
            return false;

        (Vertex[] vertices, int[] indices) = (Mesh.Vertices, Mesh.Indices);
        for (int i = 0; i + 2 < indices.Length; i += 3)
        {
            Vector3 a = Corner(i);
            Vector3 b = Corner(i + 1);
            Vector3 c = Corner(i + 2);
            var outward = Vector3.Cross(b - a, c - a);
            float closing = Vector3.Dot(outward, direction);
            float reach = Vector3.Dot(outward, a) / closing;
            // A negative closing means that the ray runs against the outward side; it also rules
            // out flat triangles and parallel rays, whose division by zero is then ignored.
            // Distance shrinks with each hit, so a farther triangle cannot replace a nearer one.
            // The corners are relative to the origin, so each edge test only asks on which side of
            // the edge the ray passes.
            if (closing < 0 && reach >= 0 && reach <= distance && PassesInside(a, b) && PassesInside(b, c) && PassesInside(c, a))
                (distance, normal) = (reach, Vector3.Normalize(outward));
        }
        // An accepted triangle has a normal of length one, so zero can only mean that nothing was
        // hit.
        return normal != Vector3.Zero;

        Vector3 Corner(int index) => Object.ToWorldPoint(Center + vertices[indices[index]].Position) - origin;

        bool PassesInside(Vector3 from, Vector3 to) => Vector3.Dot(Vector3.Cross(from, to), direction) <= 0;
    }

    private protected override Convex Place(Vector3 center, Quaternion rotation, Vector3 scale)
    {
        Bounds bounds = Mesh != null ? Mesh.Bounds : default;
        return Convex.Box(center + rotation * (bounds.Centre * scale), bounds.Size * scale, rotation);
    }
}
