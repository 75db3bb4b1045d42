namespace Content.Characters;

/// <summary>
/// One sculpted thing at all its levels of detail. The origin of every figure's meshes is the head's bone, so that a mask also fits
/// as a plain mesh on that bone.
/// </summary>
/// <param name="Share">Its part of a whole figure's triangles.</param>
/// <param name="OnBone">A bone that carries all of it, whatever its clays say.</param>
internal sealed record Casting(string Name, string Recipe, Rig Rig, float Share, Action<Sculpture> Sculpt, Bone? OnBone = null)
{
    private static readonly int[] FigureTriangles = [44_000, 16_000, 8_000, 3_000, 1_100];

    /// <summary>Nothing is sculpted without a window. With one, the work begins at once in the background.</summary>
    public static Mesh ToMesh(string name, params Casting[] castings)
    {
        string folder = Folders.Cache;
        Lazy<MeshData[]>[] parts = [.. castings.Select(casting => new Lazy<MeshData[]>(() => casting.Fetch(folder)))];
        if (Graphics.HasDevice)
            Array.ForEach(parts, part => Task.Run(() => part.Value));

        var bounds = new Bounds(new Vector3(-0.6f, -1.5f, -0.6f), new Vector3(0.6f, 0.9f, 0.6f));
        Mesh[] levels =
        [
            .. FigureTriangles.Select((_, level) => Mesh.Deferred(name, bounds, () => Join(parts.Select(part => part.Value[level])))),
        ];
        levels[0].Coarser = levels[1..];
        return levels[0];
    }

    public MeshData[] Fetch(string cacheFolder) =>
        FileCache.Fetch(Path.Combine(cacheFolder, "figures", Name + ".mesh"), Recipe, Cast, Read, Write);

    private static MeshData[] Read(BinaryReader file) =>
        [.. FigureTriangles.Select(_ => new MeshData(file.ReadArray<Vertex>(), file.ReadArray<int>()))];

    private static void Write(BinaryWriter file, MeshData[] levels)
    {
        foreach (MeshData level in levels)
        {
            file.WriteArray(level.Vertices);
            file.WriteArray(level.Indices);
        }
    }

    private MeshData[] Cast()
    {
        var sculpture = new Sculpture();
        Sculpt(sculpture);
        (Vertex[] vertices, int[] triangles) = sculpture.Finish();
        var simplifier = new Simplifier(vertices, triangles);
        return [.. FigureTriangles.Select(whole => ToStage(simplifier.ReduceTo((int)(whole * Share))))];
    }

    private static MeshData Join(IEnumerable<MeshData> meshes) =>
        meshes.Aggregate(
            (first, second) =>
                new MeshData(
                    [.. first.Vertices, .. second.Vertices],
                    [.. first.Indices, .. second.Indices.Select(index => index + first.Vertices.Length)]
                )
        );

    private MeshData ToStage((Vertex[] Vertices, int[] Triangles) mesh)
    {
        foreach (ref Vertex vertex in mesh.Vertices.AsSpan())
        {
            (vertex.Position, vertex.Normal) = (ModelSpace.Mirror(vertex.Position - Rig[Bone.Head]), ModelSpace.Mirror(vertex.Normal));
            if (OnBone is { } bone)
                (vertex.Bones, vertex.Weights) = ((uint)bone, byte.MaxValue);
        }
        // The mirror has turned every triangle inside out.
        Array.Reverse(mesh.Triangles);
        return new MeshData(mesh.Vertices, mesh.Triangles);
    }
}
