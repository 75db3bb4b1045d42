namespace Stage;

/// <summary>All interface triangles of a frame, back to front.</summary>
public sealed class InterfaceMesh
{
    public List<InterfaceVertex> Vertices { get; } = [];

    public List<int> Indices { get; } = [];

    public List<InterfaceBatch> Batches { get; } = [];

    /// <summary>Where the indices of a batch end.</summary>
    public int EndOf(int batch) => batch + 1 < Batches.Count ? Batches[batch + 1].FirstIndex : Indices.Count;

    public void Clear()
    {
        Vertices.Clear();
        Indices.Clear();
        Batches.Clear();
    }
}

/// <summary>
/// Triangles drawn in one go, from <paramref name="FirstIndex"/> to the next batch, over the cameras up to <paramref name="Depth"/>.
/// </summary>
public readonly record struct InterfaceBatch(int FirstIndex, Texture? Texture, Rect Clip, float Depth);
