/*
 * Builds two slanted bands as triangles, one along the bottom of the rectangle and one along the
 * top. The position setters store the slide and mark the mesh for rebuilding; Build then turns
 * each slide into a vertical offset. Each band is six vertices: two solid edges and a transparent
 * one that makes the feather.
 */
namespace FE;

/// <summary>The bands behind the bars. Their inner edges rise to the right and are feathered, and each band can slide out of view.</summary>
public sealed class UINavBackground : UIMesh
{
    public float width = 1440;
    public float angleOffsetY = 115;
    public float edgeSmooth = 1;
    public float topBarHeight = 150;
    public float bottomBarHeight = 160;

    /// <summary>1 in place, 0 slid out.</summary>
    public float headerPos = 1;
    public float footerPos = 1;

    public void SetTopPos(float v) => Slide(v, footerPos);

    public void SetBottomPos(float v) => Slide(headerPos, v);

    public void SetAllPos(float v) => Slide(v, v);

    protected override void Build(Rect rect)
    {
        // At footerPos 0.5 and a height of 160 the band sits 80 lower.
        AddBottomBand(rect.Y - bottomBarHeight * (1 - footerPos));
        AddTopBand(rect.Y + rect.Height + topBarHeight * (1 - headerPos));
    }

    private void Slide(float header, float footer)
    {
        (headerPos, footerPos) = (header, footer);
        MarkForRebuild();
    }

    private void AddBottomBand(float bottom)
    {
        int first = VertexCount;
        // The height is measured at the right end: with the defaults the inner edge runs from 45
        // above the bottom to 160.
        float left = bottom + bottomBarHeight - angleOffsetY;
        AddEdge(bottom, 0);
        AddEdge(left, angleOffsetY);
        AddFeather(left + edgeSmooth);
        AddVHOffsetTriangle(first, 0, 2, 1);
        AddVHOffsetTriangle(first, 2, 3, 1);
        AddVHOffsetTriangle(first, 2, 4, 3);
        AddVHOffsetTriangle(first, 4, 5, 3);
    }

    private void AddTopBand(float top)
    {
        int first = VertexCount;
        // Here the height is measured at the left end: the inner edge runs from 150 below the top
        // to 35 below it.
        float left = top - topBarHeight;
        AddEdge(left, angleOffsetY);
        AddEdge(top, 0);
        AddFeather(left - edgeSmooth);
        AddVHOffsetTriangle(first, 0, 2, 1);
        AddVHOffsetTriangle(first, 2, 3, 1);
        AddVHOffsetTriangle(first, 4, 0, 5);
        AddVHOffsetTriangle(first, 0, 1, 5);
    }

    private void AddEdge(float left, float rise)
    {
        AddVert(-width / 2, left);
        AddVert(width / 2, left + rise);
    }

    private void AddFeather(float left)
    {
        AddVertAlpha(-width / 2, left);
        AddVertAlpha(width / 2, left + angleOffsetY);
    }
}
