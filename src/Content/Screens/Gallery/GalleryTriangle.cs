/*
 * Turns a rectangle into three coloured vertices, added before the triangle because it refers to
 * them by their order.
 */
namespace Content.Screens;

/// <summary>The smallest graphic that builds its own triangles.</summary>
internal sealed class GalleryTriangle : MeshGraphic
{
    protected override void Build(Rect rect)
    {
        AddVertex(rect.Min, Theme.Mint, default);
        AddVertex(new Vector2(rect.Centre.X, rect.Top), Theme.Gold, default);
        AddVertex(new Vector2(rect.Right, rect.Y), Theme.Red, default);
        AddTriangle(0, 1, 2);
    }
}
