/*
 * Holds a graphic's placement for Painter.Begin, and sorts and hit-tests by those same values.
 */
namespace Stage;

/// <summary>A graphic with all that its ancestors decide about it. They sort back to front.</summary>
internal struct PlacedGraphic : IComparable<PlacedGraphic>
{
    public Graphic Graphic;
    public Matrix3x2 ToScreen;
    public Rect Clip;
    public float Alpha;
    public float Depth;
    public int SortingOrder;
    public int Sequence;
    public bool CanvasTakesInput;
    public bool GroupsBlockInput;

    /// <summary>
    /// Later fields only break ties: (0, 5, 1) sorts before (1, 0, 0), since Depth is compared
    /// first.
    /// </summary>
    public readonly int CompareTo(PlacedGraphic other) =>
        (Depth, SortingOrder, Sequence).CompareTo((other.Depth, other.SortingOrder, other.Sequence));

    /// <summary>
    /// A transform squeezed flat has no inverse and so takes no hit.
    /// </summary>
    public readonly bool IsHitAt(Vector2 pixel) =>
        CanvasTakesInput
        && GroupsBlockInput
        && Graphic.CatchesPointer
        && Clip.Contains(pixel)
        && Matrix3x2.Invert(ToScreen, out Matrix3x2 toLocal)
        && Graphic.IsHitAt(Vector2.Transform(pixel, toLocal));
}
