namespace FE;

/// <summary>A graphic made of its own triangles, whose edges can fade into nothing. It asks a layout for no room.</summary>
public abstract class UIMesh : MeshGraphic
{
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

    public override float? PreferredExtent(int axis) => 0;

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
