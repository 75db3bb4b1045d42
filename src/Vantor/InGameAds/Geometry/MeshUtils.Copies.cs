namespace CorvaneVantorSDK;

public static partial class MeshUtils
{
    /// <summary>A list for each channel of texture coordinates; a missing or empty one clears its channel.</summary>
    public static void SetMeshUVs(Mesh mesh, List<Vector2>?[] uvs)
    {
        ArgumentNullException.ThrowIfNull(mesh.Live(), nameof(mesh));
        ArgumentNullException.ThrowIfNull(uvs);
        for (int channel = 0; channel < uvs.Length; channel++)
            mesh.SetUv(channel, uvs[channel] is { Count: > 0 } points ? [.. points.Select(at => new Vector4(at, 0, 0))] : null);
    }

    /// <summary>The copy is of one part and has no exact colours.</summary>
    public static Mesh CloneMesh(Mesh mesh)
    {
        RequireReadable(mesh);
        var copy = new Mesh(mesh.Name, new MeshData([.. mesh.Vertices], [.. mesh.Indices])) { Tangents = mesh.Tangents?.ToArray() };
        for (int channel = 0; channel < Mesh.UvChannels; channel++)
            copy.SetUv(channel, mesh.GetUv(channel)?.ToArray());
        return copy;
    }

    internal static void RequireReadable(Mesh mesh)
    {
        ArgumentNullException.ThrowIfNull(mesh.Live(), nameof(mesh));
        if (!mesh.IsReadable)
            throw new ArgumentException("mesh must be readable.", nameof(mesh));
    }
}
