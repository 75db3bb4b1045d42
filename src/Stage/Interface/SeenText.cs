namespace Stage;

/// <summary>A label that a player can read now.</summary>
/// <param name="Ink">What its letters cover, in screen pixels, before any clipping.</param>
/// <param name="Clip">The part of the screen in which it is drawn.</param>
public sealed record SeenText(Label Label, Rect Ink, Rect Clip)
{
    private const float LeastAlpha = 0.5f;

    // A line is higher than its letters, and lines may well be set closer than that.
    private const float Leading = 0.28f;

    private int order;

    /// <summary>Back to front.</summary>
    public static List<SeenText> All()
    {
        List<SeenText> seen = [];
        ReadOnlySpan<PlacedGraphic> all = Canvases.Flatten();
        for (int i = 0; i < all.Length; i++)
        {
            if (
                all[i].Graphic.Live() is not Label label
                || all[i].Alpha * label.Alpha < LeastAlpha
                || string.IsNullOrWhiteSpace(label.PlainText)
            )
            {
                continue;
            }

            Rect text = label.TextRect;
            float spare = label.ShownSize * Leading;
            Rect ink = Canvases.Enclose(new Rect(text.X, text.Y + spare, text.Width, text.Height - 2 * spare), all[i].ToScreen);
            if (!ink.Intersect(all[i].Clip).IsEmpty)
                seen.Add(new SeenText(label, ink, all[i].Clip) { order = i });
        }
        return seen;
    }

    /// <summary>The images that are drawn now.</summary>
    public static List<Image> Pictures()
    {
        List<Image> seen = [];
        foreach (ref readonly PlacedGraphic placed in Canvases.Flatten())
        {
            if (
                placed.Graphic.Live() is Image image
                && placed.Alpha * image.Alpha >= LeastAlpha
                && !image.Element.ScreenRect.Intersect(placed.Clip).IsEmpty
            )
            {
                seen.Add(image);
            }
        }
        return seen;
    }

    /// <summary>Their letters meet, and no ground lies between the two.</summary>
    public bool LiesOver(SeenText behind)
    {
        Rect shared = Ink.Intersect(Clip).Intersect(behind.Ink.Intersect(behind.Clip));
        if (order <= behind.order || shared.IsEmpty || MathF.Min(shared.Width, shared.Height) < 1)
            return false;
        foreach (ref readonly PlacedGraphic between in Canvases.Flatten()[(behind.order + 1)..order])
        {
            bool isGround = between.Graphic.Live() is not (Stage.Label or HitArea) && between.Alpha * between.Graphic.Alpha > 0.2f;
            if (isGround && between.Graphic.Element.ScreenRect.Contains(shared.Centre))
                return false;
        }
        return true;
    }
}
