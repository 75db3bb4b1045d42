namespace Content.Screens;

/// <summary>
/// Twelve columns of 88, with heights measured from the top as in a picture of 1280 x 720. A wider window gives its room to the
/// middle, and a higher one centres what lies between the bars.
/// </summary>
public static class Grid
{
    public const float Top = 92;
    public const float Bottom = 696;

    private const float Step = 88 + Theme.Gutter;

    public static readonly Vector2 Window = new(1280, 720);

    /// <summary>The one glowing button, at the lower right.</summary>
    public static Place MainAction => Place.BottomRight(Theme.Margin, Theme.Margin + Shapes.Lip, Span(3), 72);

    public static float Span(int columns) => columns * Step - Theme.Gutter;

    /// <summary>So many columns wide, after <paramref name="skip"/> columns from the left edge.</summary>
    public static Place Left(int columns, float top = Top, float bottom = Bottom, int skip = 0) =>
        Place.Left(Theme.Margin + skip * Step, Lift(top, bottom), Span(columns), bottom - top);

    public static Place Right(int columns, float top = Top, float bottom = Bottom, int skip = 0) =>
        Place.Right(Theme.Margin + skip * Step, Lift(top, bottom), Span(columns), bottom - top);

    public static Place Middle(int columns, float top = Top, float bottom = Bottom) =>
        Place.Middle(0, Lift(top, bottom), Span(columns), bottom - top);

    private static float Lift(float top, float bottom) => (Window.Y - top - bottom) / 2;
}
