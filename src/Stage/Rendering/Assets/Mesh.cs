namespace Stage;

/// <summary>The vertices and triangles of a mesh; cross(b - a, c - a) of a triangle points outward.</summary>
public readonly record struct MeshData(Vertex[] Vertices, int[] Indices, Vector2[]? Uv = null);

/// <summary>Triangles to draw. A deferred mesh is computed only when somebody draws or reads it, so a game without a window never pays.</summary>
public sealed partial class Mesh : GraphicsAsset
{
    private Lazy<MeshData> data = new(new MeshData([], []));

    public Mesh(string name = "mesh") => Name = name;

    public Mesh(string name, MeshData data)
        : this(name) => Set(data);

    public Bounds Bounds { get; set; }

    /// <summary>
    /// The same shape with ever fewer triangles. For a whole figure they have about 16,000, 8,000, 3,000 and 1,100; which one is drawn
    /// depends on the quality and on its size in the picture. A short list repeats its last entry.
    /// </summary>
    public Mesh[] Coarser { get; set; } = [];

    /// <summary>Where in <see cref="Indices"/> the triangles of the second, third and later materials begin.</summary>
    public int[] PartStarts { get; set; } = [];

    /// <summary>After writing into one of the arrays, call <see cref="Changed"/>.</summary>
    public Vertex[] Vertices => data.Value.Vertices;
    public int[] Indices => data.Value.Indices;
    public Vector2[]? Uv => data.Value.Uv;

    internal bool IsComputed => data.IsValueCreated;

    /// <summary><paramref name="compute"/> runs at most once, on any thread.</summary>
    public static Mesh Deferred(string name, Bounds bounds, Func<MeshData> compute) => new(name) { Bounds = bounds, data = new(compute) };

    /// <summary>A square of side 1 in the xy plane, seen from -z, with a texture upright on it.</summary>
    public static Mesh Quad() => Square("quad", Vector3.UnitY, -Vector3.UnitZ);

    /// <summary>The same square lying in the xz plane, seen from above.</summary>
    public static Mesh Tile() => Square("tile", Vector3.UnitZ, Vector3.UnitY);

    public void Set(MeshData value)
    {
        data = new(value);
        Changed();
    }

    /// <summary>Moves the vertices; with another count it starts afresh with white ones.</summary>
    public void SetPositions(ReadOnlySpan<Vector3> positions)
    {
        if (Vertices.Length != positions.Length)
        {
            var fresh = new Vertex[positions.Length];
            Array.Fill(fresh, new Vertex(default, Vector3.UnitY, Vertex.White));
            data = new(data.Value with { Vertices = fresh });
        }

        Vertex[] vertices = Vertices;
        for (int i = 0; i < vertices.Length; i++)
            vertices[i].Position = positions[i];
        Changed();
    }

    public void SetUv(Vector2[] uv) => Set(data.Value with { Uv = uv });

    public void SetTriangles(int[] indices) => Set(data.Value with { Indices = indices });

    /// <summary>Measures the bounds anew and has the mesh sent to the graphics card again.</summary>
    public void Changed()
    {
        Bounds box = Bounds.Empty;
        foreach (ref Vertex vertex in Vertices.AsSpan())
            box = box.Including(vertex.Position);
        Bounds = box.IsEmpty ? default : box;
        Version++;
    }

    /// <summary>Level 0 is this mesh itself.</summary>
    public Mesh AtLevel(int level) => level <= 0 || Coarser.Length == 0 ? this : Coarser[Math.Min(level, Coarser.Length) - 1];

    protected override void OnDestroy()
    {
        base.OnDestroy();
        foreach (Mesh mesh in Coarser)
            mesh.Destroy();
    }

    private static Mesh Square(string name, Vector3 up, Vector3 normal)
    {
        Vector2[] uv = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
        Vertex[] vertices = Array.ConvertAll(uv, at => new Vertex(
            Vector3.UnitX * (at.X - 0.5f) + up * (at.Y - 0.5f),
            normal,
            Vertex.White
        ));
        return new Mesh(name, new MeshData(vertices, [0, 1, 2, 0, 2, 3], uv));
    }
}
