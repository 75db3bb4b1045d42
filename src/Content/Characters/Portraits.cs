using static Content.Characters.ModelSpace;

namespace Content.Characters;

/// <summary>The sprites "mask_…", "bag_…", "rifle_…" and "sniper_…": pictures of the real models on a clear ground.</summary>
internal static class Portraits
{
    private const int Pixels = 256;
    private const float FieldOfView = 16;
    private const float Margin = 1.06f;

    // The least that a mask's picture shows, so that a plain hood is no larger than one with antlers is small.
    private const float SmallestMask = .74f;

    [Recipes]
    private static void Register()
    {
        foreach (string look in Wardrobe.Masks.Keys)
            Add($"mask_{look}", () => Take(Wardrobe.Mask(look), Figures.MaskMaterial(look), Rotations.Euler(0, 194, 0), SmallestMask));
        foreach (string look in Wardrobe.Bags.Keys)
            Add($"bag_{look}", () => Take(Wardrobe.Bag(look), Figures.MaskMaterial("fox"), Rotations.Euler(-10, -28, 0)));
        foreach (string look in Wardrobe.Rifles.Keys)
            Add($"rifle_{look}", () => Take(Wardrobe.Rifle(look), Material.Figure, Rotations.Euler(-36, 100, 0)));
        foreach ((string look, PieceRecipe head) in Wardrobe.Heads)
            Add($"sniper_{look}", () => Take(Wardrobe.TallHead(look), Wardrobe.Dyed(head.Dyes), Rotations.Euler(0, 194, 0)));
    }

    private static void Add(string name, Func<Texture> take) => Resources.Register(name, () => new Sprite(take()) { Name = name });

    /// <summary>Looks along z at the turned mesh, from as near as shows all of it.</summary>
    private static Texture Take(Mesh mesh, Material material, Quaternion turn, float leastSize = 0)
    {
        if (!Graphics.HasDevice)
            return new Texture(1, 1);
        var studio = new SceneObject(mesh.Name);
        SceneObject model = studio.AddChild("Model");
        model.LocalRotation = turn;
        model.Add(new MeshRenderer { Mesh = mesh, Material = material });

        Bounds box = mesh.Vertices.Aggregate(Bounds.Empty, (bounds, vertex) => bounds.Including(turn * vertex.Position));
        (Vector3 middle, Vector3 size) = ((box.Min + box.Max) / 2, box.Max - box.Min);
        float shown = MathF.Max(leastSize, MathF.Max(size.X, size.Y) * Margin);
        Vector3 eye = middle - Vector3.UnitZ * (shown / 2 / MathF.Tan(FieldOfView / 2 * Degree));
        return Portrait.Take(studio, eye, middle, FieldOfView, Pixels, Pixels);
    }
}
