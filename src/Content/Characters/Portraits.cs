namespace Content.Characters;

/// <summary>The sprites "mask_…", "bag_…", "rifle_…" and "sniper_…": pictures of the real models on a clear ground.</summary>
internal static class Portraits
{
    // The least that a mask's picture shows, so that a plain hood is no larger than one with antlers is small.
    private const float SmallestMask = 0.74f;

    [Recipes]
    private static void Register()
    {
        foreach (string look in Wardrobe.Masks.Keys)
            Add($"mask_{look}", () => (Wardrobe.Mask(look), Figures.MaskMaterial(look)), Rotations.Euler(0, 194, 0), SmallestMask);
        foreach (string look in Wardrobe.Bags.Keys)
            Add($"bag_{look}", () => (Wardrobe.Bag(look), Figures.MaskMaterial("fox")), Rotations.Euler(-10, -28, 0));
        foreach (string look in Wardrobe.Rifles.Keys)
            Add($"rifle_{look}", () => (Wardrobe.Rifle(look), Material.Figure), Rotations.Euler(-36, 100, 0));
        foreach ((string look, PieceRecipe head) in Wardrobe.Heads)
            Add($"sniper_{look}", () => (Wardrobe.TallHead(look), Wardrobe.Dyed(head.Dyes)), Rotations.Euler(0, 194, 0));
    }

    private static void Add(string name, Func<(Mesh Mesh, Material Material)> model, Quaternion turn, float leastSize = 0) =>
        Resources.Register(name, () =>
        {
            (Mesh mesh, Material material) = model();
            return Studio.Picture(name, mesh, material, turn, leastSize);
        });
}
