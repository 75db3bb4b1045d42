namespace Stage;

/// <summary>A look that is drawn anew for any rectangle and so stays sharp: the alternative to a sprite.</summary>
public sealed class Shape(Action<Painter, Rect> paint, bool isRound = false)
{
    public static Shape Plain { get; } = new((painter, rect) => painter.Box(rect, 0, Colour.White));

    /// <summary>Its corners are empty: an image with a least alpha for hits takes none there.</summary>
    public bool IsRound => isRound;

    public void Paint(Painter painter, Rect rect) => paint(painter, rect);
}
