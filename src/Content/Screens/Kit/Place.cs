namespace Content.Screens;

/// <summary>
/// Where an element lies in its parent. Distances count inward from the named edges to the element's own; along an axis without
/// a named edge they count from the middle, right and up. The pivot is always the element's middle.
/// </summary>
public readonly record struct Place(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Position, Vector2 Size)
{
    public static Place All => Inset(0);

    public static Place Inset(Edges edges) =>
        new(Vector2.Zero, Vector2.One, new Vector2(edges.Left - edges.Right, edges.Bottom - edges.Top) / 2, -edges.Total);

    /// <summary>In the middle, or wherever the parent's layout puts it.</summary>
    public static Place Sized(float width, float height) => Middle(0, 0, width, height);

    public static Place Square(float side, float x = 0, float y = 0) => Middle(x, y, side, side);

    public static Place Middle(float x, float y, float width, float height) => At(0, 0, x, y, width, height);

    public static Place TopLeft(float x, float y, float width, float height) => At(-1, 1, x, y, width, height);

    public static Place Top(float x, float y, float width, float height) => At(0, 1, x, y, width, height);

    public static Place TopRight(float x, float y, float width, float height) => At(1, 1, x, y, width, height);

    public static Place Left(float x, float y, float width, float height) => At(-1, 0, x, y, width, height);

    public static Place Right(float x, float y, float width, float height) => At(1, 0, x, y, width, height);

    public static Place BottomLeft(float x, float y, float width, float height) => At(-1, -1, x, y, width, height);

    public static Place Bottom(float x, float y, float width, float height) => At(0, -1, x, y, width, height);

    public static Place BottomRight(float x, float y, float width, float height) => At(1, -1, x, y, width, height);

    /// <summary>A strip from side to side, so far below the top.</summary>
    public static Place Row(float top, float height, float sides = 0) =>
        new(Vector2.UnitY, Vector2.One, new Vector2(0, -top - height / 2), new Vector2(-2 * sides, height));

    public static Place BottomRow(float bottom, float height, float sides = 0) =>
        new(Vector2.Zero, Vector2.UnitX, new Vector2(0, bottom + height / 2), new Vector2(-2 * sides, height));

    /// <summary>This place with its left edge further in, and its right one.</summary>
    public Place Indented(float left, float right = 0) =>
        this with
        {
            Position = Position + new Vector2((left - right) / 2, 0),
            Size = Size - new Vector2(left + right, 0),
        };

    /// <summary>How large it comes out under this parent as that is now.</summary>
    public Vector2 SizeIn(SceneObject parent) => Size + (AnchorMax - AnchorMin) * (parent.Get<Element>()?.Rect.Size ?? Grid.Window);

    private static Place At(int sideX, int sideY, float x, float y, float width, float height)
    {
        Vector2 anchor = new Vector2(sideX + 1, sideY + 1) / 2;
        var position = new Vector2(sideX == 0 ? x : -sideX * (x + width / 2), sideY == 0 ? y : -sideY * (y + height / 2));
        return new Place(anchor, anchor, position, new Vector2(width, height));
    }
}
