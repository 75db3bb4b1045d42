/*
 * Splits the mesh of its own MeshRenderer by material and shows the parts through new child
 * objects. ExtractSubMeshes checks the renderer and Extract sorts the material slots by
 * MaterialFlags; the unmarked ones become one combined mesh, while each marked one becomes one
 * mesh or, by Flags, one per connected piece. A new mesh comes from CreateMesh, which copies just
 * the vertices it uses, and Adopt hangs the object that shows it under this one.
 */
namespace CorvaneVantorSDK;

/// <summary>
/// Cuts the mesh on its object into child objects that take its place, so that a single poster of a building can become an ad surface.
/// What is not marked stays together.
/// </summary>
public sealed partial class VantorSubMeshExtractor : Component
{
    public ExtractSubMeshFlags Flags = ExtractSubMeshFlags.RequireConnectedTriangleGroups;

    /// <summary>Bit i marks material i, and every 32nd after it.</summary>
    public int MaterialFlags;

    /// <summary>The triangles with new indices. A vertex is copied when it is first used under this map.</summary>
    public static int[] ExtractSubMeshTriangles(
        VertexData allVertexData,
        IReadOnlyList<int> triangles,
        Dictionary<int, int> targetIndicesBySourceIndex,
        VertexData outVertexData
    )
    {
        // The next free index is the current vertex count, and TryAdd keeps the first index a
        // vertex was given. From an empty start, 7, 9, 3, 3, 9, 5 becomes 0, 1, 2, 2, 1, 3 with
        // four vertices copied. The map and outVertexData have to be carried on together.
        foreach (int sourceIndex in triangles)
        {
            if (targetIndicesBySourceIndex.TryAdd(sourceIndex, outVertexData.Vertices.Count))
                outVertexData.Add(allVertexData, sourceIndex);
        }
        return [.. triangles.Select(sourceIndex => targetIndicesBySourceIndex[sourceIndex])];
    }

    public static Material?[] ExtractMaterialsByIndices(IReadOnlyList<Material?> materials, IReadOnlyList<int> materialIndices) =>
        [.. materialIndices.Select(materials.ElementAtOrDefault)];

    /// <summary>Appends a result for each new object, and switches the own renderer off.</summary>
    public void ExtractSubMeshes(List<ExtractSubMeshResult> outResults)
    {
        if (Object.Get<MeshRenderer>() is not { } renderer)
        {
            Log.Error("Missing MeshRenderer.", this);
        }
        else if (renderer.Materials is not { Count: > 0 })
        {
            Log.Error("Missing Materials.", this);
        }
        else if (renderer.Mesh == null)
        {
            Log.Error("Missing Mesh.", this);
        }
        else
        {
            Extract(renderer.Mesh, renderer.Materials, outResults);
            // Left on, it would draw the same triangles as the new objects a second time. The
            // failing branches above leave it as it was.
            renderer.Enabled = false;
        }
    }

    /// <summary>A mesh for each connected piece of one sub-mesh, named after its owner, its material and its number.</summary>
    internal static List<Mesh> CutIntoPieces(VertexData allVertexData, int[] triangles, string ownerName, Material material) =>
        [
            .. GetConnectedTriangleGroups(triangles)
                .Select(
                    (group, index) =>
                        CreateMesh(
                            $"{ownerName}_{material.Name}_SubMesh_{index}",
                            allVertexData,
                            [
                                [.. group],
                            ]
                        )
                ),
        ];

    internal static SceneObject CreateObject(Mesh mesh, IEnumerable<Material?> materials) =>
        new SceneObject(mesh.Name).Add(new MeshRenderer { Mesh = mesh, Materials = [.. materials] }).Object;

    /// <summary>None when the mesh has no sub-mesh of that index.</summary>
    internal static int[]? GetTriangles(Mesh mesh, int subMesh)
    {
        // With PartStarts 6 and 12 and 18 indices the borders are 0, 6, 12 and 18: sub-mesh 1 is
        // the range from 6 up to 12, and sub-mesh 3 gives null.
        int[] borders = [0, .. mesh.PartStarts, mesh.Indices.Length];
        return subMesh >= 0 && subMesh + 1 < borders.Length ? mesh.Indices[borders[subMesh]..borders[subMesh + 1]] : null;
    }

    private static Mesh CreateMesh(string name, VertexData allVertexData, List<int[]> subMeshes)
    {
        var vertexData = new VertexData();
        // One map for all sub-meshes of this mesh, so a vertex that two of them share is copied
        // once.
        Dictionary<int, int> targetIndices = [];
        List<int> triangles = [];
        List<int> starts = [];
        foreach (int[] subMesh in subMeshes)
        {
            starts.Add(triangles.Count);
            triangles.AddRange(ExtractSubMeshTriangles(allVertexData, subMesh, targetIndices, vertexData));
        }

        // The first start is 0 and is left out, as GetTriangles puts it back. Sub-meshes of 6, 3
        // and 9 indices give PartStarts 6 and 9.
        var mesh = new Mesh(name) { PartStarts = [.. starts.Skip(1)] };
        vertexData.WriteToMesh(mesh);
        mesh.SetTriangles([.. triangles]);
        return mesh;
    }

    private void Extract(Mesh mesh, List<Material?> materials, List<ExtractSubMeshResult> outResults)
    {
        var allVertexData = new VertexData();
        allVertexData.ReadFromMesh(mesh);
        // MaterialFlags 5 with three materials marks slots 0 and 2 and leaves 1. A lookup gives an
        // empty sequence for a missing key, so neither group needs a test.
        ILookup<bool, int> slots = Enumerable.Range(0, materials.Count).ToLookup(slot => (MaterialFlags & 1 << slot) != 0);

        ExtractCombinedSubMesh(mesh, allVertexData, materials, [.. slots[false]], outResults);
        if (Flags.HasFlag(ExtractSubMeshFlags.RequireConnectedTriangleGroups))
        {
            ExtractSeparatedSubMeshes(mesh, allVertexData, materials, [.. slots[true]], outResults);
            return;
        }
        foreach (int slot in slots[true])
            ExtractCombinedSubMesh(mesh, allVertexData, materials, [slot], outResults);
    }

    private void ExtractCombinedSubMesh(
        Mesh mesh,
        VertexData allVertexData,
        List<Material?> materials,
        int[] materialIndices,
        List<ExtractSubMeshResult> outResults
    )
    {
        if (materialIndices.Length == 0)
            return;

        List<int[]> subMeshes = [];
        foreach (int index in materialIndices)
        {
            // The indices ascend, so those without a sub-mesh come last, and the sub-meshes still
            // line up with the materials selected below.
            if (GetTriangles(mesh, index) is { } triangles)
                subMeshes.Add(triangles);
            else
                Log.Warning($"Material index {index} out of bounds.", this);
        }

        Material?[] selected = ExtractMaterialsByIndices(materials, materialIndices);
        string name = $"{Name}_{string.Join('_', selected.Select(material => material.Live()?.Name))}_SubMesh";
        outResults.Add(Adopt(CreateMesh(name, allVertexData, subMeshes), selected));
    }

    private void ExtractSeparatedSubMeshes(
        Mesh mesh,
        VertexData allVertexData,
        List<Material?> materials,
        int[] materialIndices,
        List<ExtractSubMeshResult> outResults
    )
    {
        foreach (int index in materialIndices)
        {
            // A bad index costs only itself; the others are still cut. The material must be live
            // here because each piece is named after it, whereas the combined path puts up with
            // null.
            if (GetTriangles(mesh, index) is not { } triangles)
                Log.Error($"Material index {index} out of bounds.", this);
            else if (materials[index].Live() is not { } material)
                Log.Error($"Material at index {index} is null.", this);
            else
                outResults.AddRange(CutIntoPieces(allVertexData, triangles, Name, material).Select(piece => Adopt(piece, [material])));
        }
    }

    private ExtractSubMeshResult Adopt(Mesh mesh, Material?[] materials) => new(mesh, Object.AddChild(CreateObject(mesh, materials)));
}
