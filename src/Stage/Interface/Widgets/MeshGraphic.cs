using System.Runtime.InteropServices;

namespace Stage;

/// <summary>A graphic whose triangles a subclass builds; they are kept until it is marked or resized.</summary>
public abstract class MeshGraphic : Graphic
{
    private readonly List<GraphicVertex> vertices = [];
    private readonly List<int> indices = [];
    private Rect? builtFor;

    public Sprite? Sprite { get; set; }

    public Sprite? OverrideSprite { get; set; }

    public Material? Material { get; set; }

    /// <summary>Null: plain white.</summary>
    public virtual Texture? Texture =>
        (OverrideSprite.Live() ?? Sprite.Live()) is { } sprite ? sprite.Texture : Material.Live()?.MainTexture;

    public int VertexCount => vertices.Count;

    public void MarkForRebuild() => builtFor = null;

    /// <summary>Adds vertices and triangles, in the element's own space. The graphic's colour multiplies theirs.</summary>
    protected abstract void Build(Rect rect);

    protected void AddVertex(Vector2 position, Colour colour, Vector2 coordinates) => vertices.Add(new(position, colour, coordinates));

    protected void AddTriangle(int a, int b, int c) => indices.AddRange([a, b, c]);

    protected sealed override void Paint(Painter painter, Rect rect)
    {
        if (builtFor != rect)
        {
            builtFor = rect;
            vertices.Clear();
            indices.Clear();
            Build(rect);
        }

        painter.Triangles(Texture, CollectionsMarshal.AsSpan(vertices), CollectionsMarshal.AsSpan(indices));
    }
}

public readonly record struct GraphicVertex(Vector2 Position, Colour Colour, Vector2 Coordinates);
