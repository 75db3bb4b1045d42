namespace Stage;

/// <summary>A shader with values for its inputs. It is shared by all who hold it; nothing copies it silently.</summary>
public sealed class Material : Asset
{
    public Material(Shader shader)
    {
        Shader = shader;
        Name = shader.Name;
    }

    /// <summary>What a mesh renderer without a material is drawn with.</summary>
    public static Material World => field = field.Live() ?? new Material(Shader.World);

    /// <summary>What a skinned renderer without a material is drawn with.</summary>
    public static Material Figure => field = field.Live() ?? new Material(Shader.Figure);

    public Shader Shader { get; set; }

    public PropertyBlock Properties { get; } = new();

    public Texture? MainTexture
    {
        get => Properties.GetTexture(PropertyId.MainTexture);
        set => Properties.Set(PropertyId.MainTexture, value);
    }

    public Vector2 MainTextureScale
    {
        get => new(Placement.X, Placement.Y);
        set => Set(PropertyId.MainTexturePlacement, Placement with { X = value.X, Y = value.Y });
    }

    public Vector2 MainTextureOffset
    {
        get => new(Placement.Z, Placement.W);
        set => Set(PropertyId.MainTexturePlacement, Placement with { Z = value.X, W = value.Y });
    }

    private Vector4 Placement =>
        Properties.Has(PropertyId.MainTexturePlacement) ? Properties.GetVector(PropertyId.MainTexturePlacement) : new(1, 1, 0, 0);

    public Material Set(PropertyId id, float value) => Set(id, new Vector4(value, 0, 0, 0));

    public Material Set(PropertyId id, Colour value) => Set(id, value.Rgba);

    public Material Set(PropertyId id, Vector4 value)
    {
        Properties.Set(id, value);
        return this;
    }

    public Material Set(PropertyId id, Texture? value)
    {
        Properties.Set(id, value);
        return this;
    }

    public Material Copy()
    {
        var copy = new Material(Shader) { Name = Name };
        copy.Properties.CopyFrom(Properties);
        return copy;
    }
}
