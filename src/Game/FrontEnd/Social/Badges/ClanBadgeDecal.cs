namespace Heist;

/// <summary>
/// Puts a clan's badge on a thing of the 3D world, as one picture. The picture is put together from the badge's own layers rather than
/// taken with a camera, so nothing is read back from the graphics card.
/// </summary>
public sealed class ClanBadgeDecal : Component
{
    public ClanBadge badgeTemplate = null!;
    public SceneObject badge_holder = null!;
    public int imgSize = 512;

    public ClanBadge? clan_badge { get; private set; }

    public MeshRenderer? clan_sideboards { get; private set; }

    public Texture? clan_art { get; private set; }

    public void Configure(int[] clanBadgeParts, MeshRenderer? renderer)
    {
        clan_sideboards = renderer;
        renderer.Live()?.CastsShadow = false;
        Object.Active = true;
        clan_badge = badgeTemplate.ShowIn(badge_holder, clanBadgeParts);
        Layer[] layers = [.. clan_badge.Object.GetAllInChildren<Image>().Where(image => image.Sprite != null).Select(Layer.Of)];

        clan_art.Live()?.Destroy();
        clan_art = Texture.Painted(imgSize, imgSize, place => Compose(layers, place));
        clan_art.Mips = true;
        renderer.Live()?.Material.Live()?.MainTexture = clan_art;
        Object.Active = false;
    }

    protected override void OnDestroy() => clan_art.Live()?.Destroy();

    private static Colour Compose(Layer[] layers, Vector2 place)
    {
        Vector4 sum = default;
        foreach (Layer layer in layers)
        {
            Vector4 above = layer.At(place);
            sum = Vector4.Lerp(sum, above with { W = 1 }, above.W);
        }
        return sum.W > 0 ? Colour.From(sum / sum.W).WithAlpha(sum.W) : Colour.Clear;
    }

    /// <summary>A picture, its tint, and the share of the badge's square that it covers.</summary>
    private readonly record struct Layer(Texture Picture, Vector4 Tint, Rect Area)
    {
        public static Layer Of(Image image) =>
            new(image.Sprite!.Texture, image.Colour.Rgba, Rect.Between(image.Element.AnchorMin, image.Element.AnchorMax));

        public Vector4 At(Vector2 place)
        {
            if (!Area.Contains(place))
                return default;

            Vector2 pixel = (place - Area.Min) / Area.Size * new Vector2(Picture.Width, Picture.Height) - new Vector2(0.5f);
            (int x, int y) = ((int)pixel.X, (int)pixel.Y);
            var lower = Vector4.Lerp(Picture.GetPixel(x, y).Rgba, Picture.GetPixel(x + 1, y).Rgba, pixel.X - x);
            var upper = Vector4.Lerp(Picture.GetPixel(x, y + 1).Rgba, Picture.GetPixel(x + 1, y + 1).Rgba, pixel.X - x);
            return Vector4.Clamp(Vector4.Lerp(lower, upper, pixel.Y - y), Vector4.Zero, Vector4.One) * Tint;
        }
    }
}
