namespace Stage;

/// <summary>Shows a sprite, or else a shape, or else nothing.</summary>
public class Image : Graphic
{
    private static readonly PropertyId OverlayAlpha = "_OverlayAlpha";
    private static readonly PropertyId OverlayX = "_OverlayOffsetX";
    private static readonly PropertyId OverlayY = "_OverlayOffsetY";
    private static readonly PropertyId OverlayColour = "_Color";

    public Sprite? Sprite { get; set; }

    /// <summary>Shown instead of <see cref="Sprite"/> while set.</summary>
    public Sprite? OverrideSprite { get; set; }

    public Shape? Shape { get; set; }

    /// <summary>
    /// Its main texture stands in for a missing sprite. With "_OverlayAlpha" above 0 a band of light in "_Color" lies over the
    /// picture, at "_OverlayOffsetX" and "_OverlayOffsetY".
    /// </summary>
    public Material? Material { get; set; }

    public bool PreserveAspect { get; set; }

    public Fill Fill { get; set; }

    public float FillAmount
    {
        get;
        set => field = value > 0 ? MathF.Min(value, 1) : 0;
    } = 1;

    /// <summary>The pointer passes through where the picture is clearer than this.</summary>
    public float LeastAlphaForHits { get; set; }

    public Sprite? ShownSprite => OverrideSprite.Live() ?? Sprite.Live();

    internal override bool IsHitAt(Vector2 point)
    {
        if (!base.IsHitAt(point) || LeastAlphaForHits <= 0)
            return base.IsHitAt(point);

        Sprite? sprite = ShownSprite;
        Rect rect = sprite != null ? Fitted(Element.Rect, sprite.Rect.Size) : Element.Rect;
        Vector2 fraction = (point - rect.Min) / rect.Size;
        if (sprite == null)
            return Shape?.IsRound != true || Vector2.Distance(fraction, new Vector2(0.5f)) <= 0.5f;

        Vector2 pixel = sprite.Rect.Min + sprite.Rect.Size * fraction;
        return rect.Contains(point) && sprite.Texture.GetPixel((int)pixel.X, (int)pixel.Y).A >= LeastAlphaForHits;
    }

    protected override void Paint(Painter painter, Rect rect)
    {
        Sprite? sprite = ShownSprite;
        Texture? texture = sprite != null ? sprite.Texture : Material.Live()?.MainTexture;
        if (texture != null)
        {
            Rect region = sprite != null ? Painter.RegionOf(sprite) : Rect.Unit;
            PaintPicture(painter, texture, Fitted(rect, region.Size * new Vector2(texture.Width, texture.Height)), region);
        }
        else if (Shape != null && (Fill == Fill.None || FillAmount > 0))
        {
            painter.Amount = FillAmount;
            Shape.Paint(painter, Filled(rect));
        }
    }

    private void PaintPicture(Painter painter, Texture texture, Rect rect, Rect region)
    {
        if (Fill is Fill.Clockwise or Fill.Anticlockwise)
        {
            painter.Sector(texture, rect, region, Fill == Fill.Clockwise ? FillAmount : -FillAmount);
            return;
        }

        painter.Picture(texture, Filled(rect), Filled(region), Colour.White);
        if (Material.Live()?.Properties is { } overlay && overlay.GetFloat(OverlayAlpha) is > 0 and var strength)
        {
            var place = new Vector2(overlay.GetFloat(OverlayX), overlay.GetFloat(OverlayY));
            Colour colour = overlay.GetColour(OverlayColour);
            painter.Sheen(texture, Filled(rect), Filled(region), place, colour.WithAlpha(colour.A * strength));
        }
    }

    private Rect Filled(Rect rect) =>
        Fill switch
        {
            Fill.FromLeft => new Rect(rect.X, rect.Y, rect.Width * FillAmount, rect.Height),
            Fill.FromRight => new Rect(rect.X + rect.Width * (1 - FillAmount), rect.Y, rect.Width * FillAmount, rect.Height),
            Fill.FromBottom => new Rect(rect.X, rect.Y, rect.Width, rect.Height * FillAmount),
            _ => rect,
        };

    private Rect Fitted(Rect rect, Vector2 picture)
    {
        Vector2 size = PreserveAspect ? picture * MathF.Min(rect.Width / picture.X, rect.Height / picture.Y) : rect.Size;
        return new Rect(rect.Centre - size / 2, size);
    }
}

/// <summary>How an image shows its fill amount. A shape is given a shorter rectangle, or for the round kinds the amount itself.</summary>
public enum Fill
{
    None,
    FromLeft,
    FromRight,
    FromBottom,
    Clockwise,
    Anticlockwise,
}
