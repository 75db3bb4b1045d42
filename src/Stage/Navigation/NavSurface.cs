namespace Stage;

/// <summary>Makes a baked mesh the ground on which agents walk, for as long as it is enabled.</summary>
public sealed class NavSurface : Component
{
    public NavMesh Mesh { get; set; } = null!;

    protected override void OnEnable() => Nav.Mesh = Mesh;

    protected override void OnDisable()
    {
        if (Nav.Mesh == Mesh)
            Nav.Mesh = null;
    }
}
