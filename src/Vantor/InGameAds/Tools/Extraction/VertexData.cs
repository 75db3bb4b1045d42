/*
 * Holds the vertices of a mesh as parallel lists, where one index means the same vertex in each
 * filled channel. ReadFromMesh replaces the contents from a readable mesh, Add appends a single
 * vertex from another instance, and WriteToMesh packs the lists back into a mesh.
 */
namespace CorvaneVantorSDK;

/// <summary>A mesh's vertices, channel by channel. A channel that the mesh lacks is empty.</summary>
public sealed class VertexData
{
    public List<Vector3> Vertices { get; private set; } = [];
    public List<Vector2>[] UVs { get; } = [.. Enumerable.Range(0, Mesh.UvChannels).Select(_ => new List<Vector2>())];
    public List<Vector3> Normals { get; private set; } = [];
    public List<Vector4> Tangents { get; private set; } = [];
    public List<Colour> Colors { get; private set; } = [];
    public List<(uint Bones, uint Weights)> BoneWeights { get; private set; } = [];

    /// <summary>The packed paint that every <see cref="Vertex"/> carries.</summary>
    public List<(uint Colour, uint Surface)> Paints { get; private set; } = [];

    public void ReadFromMesh(Mesh mesh)
    {
        MeshUtils.RequireReadable(mesh);
        Vertices = [.. mesh.Vertices.Select(vertex => vertex.Position)];
        Normals = [.. mesh.Vertices.Select(vertex => vertex.Normal)];
        BoneWeights = [.. mesh.Vertices.Select(vertex => (vertex.Bones, vertex.Weights))];
        Paints = [.. mesh.Vertices.Select(vertex => (vertex.Colour, vertex.Surface))];
        Tangents = [.. mesh.Tangents ?? []];
        Colors = [.. mesh.Colours ?? []];
        for (int channel = 0; channel < UVs.Length; channel++)
            UVs[channel] = [.. (mesh.GetUv(channel) ?? []).Select(at => at.AsVector2())];
    }

    /// <summary>
    /// The channels stay in step only if the added vertices come from sources with the same
    /// channels. If the first vertex had no tangent and the second had one, that tangent would land
    /// at index 0 and belong to the wrong vertex.
    /// </summary>
    public void Add(VertexData source, int sourceIndex)
    {
        AddIfExists(Vertices, source.Vertices, sourceIndex);
        AddIfExists(Normals, source.Normals, sourceIndex);
        AddIfExists(BoneWeights, source.BoneWeights, sourceIndex);
        AddIfExists(Paints, source.Paints, sourceIndex);
        AddIfExists(Tangents, source.Tangents, sourceIndex);
        AddIfExists(Colors, source.Colors, sourceIndex);
        for (int channel = 0; channel < UVs.Length; channel++)
            AddIfExists(UVs[channel], source.UVs[channel], sourceIndex);
    }

    /// <summary>The mesh keeps its triangles.</summary>
    public void WriteToMesh(Mesh mesh)
    {
        // The indices already in the mesh are used again, so they must point into Vertices.
        mesh.Set(new MeshData([.. Vertices.Select(ToVertex)], mesh.Indices));
        mesh.Tangents = ToArray(Tangents);
        mesh.Colours = ToArray(Colors);
        MeshUtils.SetMeshUVs(mesh, UVs);
    }

    /// <summary>
    /// An empty channel has a count of 0, so nothing is added for it and it stays empty in the
    /// target.
    /// </summary>
    private static void AddIfExists<T>(List<T> target, List<T> source, int sourceIndex)
    {
        if (sourceIndex < source.Count)
            target.Add(source[sourceIndex]);
    }

    /// <summary>
    /// Null stands for a missing channel in the mesh, and ReadFromMesh turns it back into an empty
    /// list.
    /// </summary>
    private static T[]? ToArray<T>(List<T> list) => list.Count > 0 ? [.. list] : null;

    private Vertex ToVertex(Vector3 position, int index)
    {
        // A vertex without a normal gets the default vector, and one without paint keeps the white
        // given here.
        var vertex = new Vertex(position, Normals.ElementAtOrDefault(index), Vertex.White);
        if (index < Paints.Count)
            (vertex.Colour, vertex.Surface) = Paints[index];
        if (index < BoneWeights.Count)
            (vertex.Bones, vertex.Weights) = BoneWeights[index];
        return vertex;
    }
}
