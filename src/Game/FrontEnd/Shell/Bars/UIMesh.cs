namespace FE;

/// <summary>A graphic made of its own triangles, whose edges can fade into nothing. It asks a layout for no room.</summary>
public abstract class UIMesh : MeshGraphic
{
    public Colour mainColor = Colour.White;

    /// <summary>For a texture whose opacity is kept apart. Every texture here carries its own, so it is the canvas's plain look.</summary>
    public static Material? defaultETC1GraphicMaterial => null;

    public Material? material
    {
        get => Material.Live() ?? defaultETC1GraphicMaterial;
        set => Material = value;
    }

    public virtual float minWidth => 0;
    public virtual float preferredWidth => 0;
    public virtual float flexibleWidth => -1;
    public virtual float minHeight => 0;
    public virtual float preferredHeight => 0;
    public virtual float flexibleHeight => -1;
    public virtual int layoutPriority => 0;

    public Sprite? activeSprite => OverrideSprite.Live() ?? Sprite;

    public Sprite? sprite
    {
        get => Sprite;
        set
        {
            Sprite = value;
            MarkForRebuild();
        }
    }

    public Sprite? overrideSprite
    {
        get => activeSprite;
        set
        {
            OverrideSprite = value;
            MarkForRebuild();
        }
    }

    public Texture mainTexture => Texture.Live() ?? Stage.Texture.White;

    public static Colour ColorAlpha(Colour colour, byte alpha) => colour.WithAlpha(alpha / 255f);

    public override float? PreferredExtent(int axis) => axis == 0 ? preferredWidth : preferredHeight;

    public virtual void GeneratedUVs() { }

    public virtual void CalculateLayoutInputHorizontal() { }

    public virtual void CalculateLayoutInputVertical() { }

    /// <summary>The four corners of a quad. Like every vertex they take on the graphic's colour when they are drawn.</summary>
    public GraphicVertex[] SetVbo(Vector2[] vertices, Vector2[] uvs)
    {
        var quad = new GraphicVertex[4];
        for (int i = 0; i < Math.Min(quad.Length, vertices.Length); i++)
            quad[i] = new GraphicVertex(vertices[i], Colour.White, uvs[i]);
        return quad;
    }

    protected override void OnEnable() => MarkForRebuild();

    protected void AddVert(float x, float y) => AddVert(x, y, Colour.White);

    protected void AddVert(Vector2 point) => AddVert(point.X, point.Y);

    protected void AddVert(float x, float y, Colour colour) => AddVertex(new Vector2(x, y), colour, Vector2.Zero);

    protected void AddVertAlpha(float x, float y) => AddVert(x, y, ColorAlpha(Colour.White, 0));

    protected void AddVertAlpha(Vector2 point) => AddVertAlpha(point.X, point.Y);

    protected void AddVHOffsetTriangle(int offset, int a, int b, int c) => AddTriangle(offset + a, offset + b, offset + c);
}
