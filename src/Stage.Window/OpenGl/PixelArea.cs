/*
 * Pixel rectangles held as a lower-left corner and a size, built by rounding outward.
 */
namespace Stage.Window;

/// <summary>Whole pixels, counted from the lower left.</summary>
internal readonly record struct PixelArea(int X, int Y, int Width, int Height)
{
    public static implicit operator PixelArea((int X, int Y, int Width, int Height) area) => new(area.X, area.Y, area.Width, area.Height);

    /// <summary>Every pixel that the rectangle touches.</summary>
    public static PixelArea Around(Vector2 min, Vector2 max)
    {
        (int x, int y) = (Maths.FloorToInt(min.X), Maths.FloorToInt(min.Y));
        // From 1.2 to 3.5 gives x 1 and width 4 - 1 = 3; a max below min gives size 0.
        return new PixelArea(x, y, Math.Max(0, Maths.CeilingToInt(max.X) - x), Math.Max(0, Maths.CeilingToInt(max.Y) - y));
    }

    /// <summary>
    /// Strict comparisons: areas that only share an edge do not overlap.
    /// </summary>
    public bool Overlaps(PixelArea other) =>
        X < other.X + other.Width && other.X < X + Width && Y < other.Y + other.Height && other.Y < Y + Height;
}
