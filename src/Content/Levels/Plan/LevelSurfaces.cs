namespace Content;

/// <summary>What levels are made of, for footsteps and the marks of bullets.</summary>
public static class LevelSurfaces
{
    public const string Stone = "concrete";
    public const string Metal = "metal";
    public const string Wood = "wood";
    public const string Grass = "grass";
    public const string Gravel = "gravel";
    public const string Snow = "snow";
    public const string Water = "water";

    public static readonly string[] All = [Stone, Metal, Wood, Grass, Gravel, Snow, Water];

    /// <summary>The one material of that name, for as long as the world lasts.</summary>
    public static SurfaceMaterial Get(string name) => Resources.Load<SurfaceMaterial>("Surfaces/" + name)!;

    [Recipes]
    private static void Register()
    {
        foreach (string name in All)
            Resources.Register("Surfaces/" + name, () => new SurfaceMaterial(name));
    }
}
