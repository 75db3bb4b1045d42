namespace Stage;

/// <summary>What a collider is made of. The game tells heads, bags and floors apart by comparing these by reference.</summary>
public sealed class SurfaceMaterial : Asset
{
    public SurfaceMaterial(string name) => Name = name;

    public float Friction { get; init; } = 0.6f;

    public float Bounciness { get; init; }
}
