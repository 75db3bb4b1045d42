namespace Stage;

/// <summary>Shows a mesh at its object's pose.</summary>
public class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }

    /// <summary>One for each part of the mesh. Without any it is drawn with the usual look of its kind.</summary>
    public List<Material?> Materials { get; set; } = [];

    public bool CastsShadow { get; set; } = true;

    /// <summary>This renderer's own values, which win over those of its materials.</summary>
    public PropertyBlock Properties => properties;

    public Material? Material
    {
        get => Materials.Count > 0 ? Materials[0].Live() : null;
        set
        {
            if (Materials.Count == 0)
                Materials.Add(value);
            else
                Materials[0] = value;
        }
    }

    public override Bounds Bounds => (Mesh != null ? Mesh.Bounds : default).Transformed(Object.LocalToWorld);

    [Copied]
    private readonly PropertyBlock properties = new();

    /// <summary>Replaces <see cref="Properties"/> by a copy of the block; null clears them.</summary>
    public void SetProperties(PropertyBlock? block) => properties.CopyFrom(block);

    internal virtual Material MaterialOf(int part) => (part < Materials.Count ? Materials[part] : Material).Live() ?? Material.World;

    internal override void AddTo(Picture picture)
    {
        if (Mesh != null)
            picture.Meshes.Add(this);
    }
}
