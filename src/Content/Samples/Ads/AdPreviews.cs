/*
 * Paints the posters that ad surfaces show without an ad, and registers them as resources.
 * Register ties recipes to the paths of each format, one for the preview and one for the group
 * material, and Of loads the preview by the same path. NewGroupMaterial takes its picture from Of,
 * so the previews must be registered before a group is made. Custom paints its poster directly,
 * without a resource.
 */
using Content.Screens;
using CorvaneVantorSDK;

namespace Content.Samples;

/// <summary>What a surface of each ready-made format shows while it has no ad, and the materials of their groups.</summary>
internal static class AdPreviews
{
    private const int EmblemSide = 192;

    /// <summary>
    /// The order must follow the numbers of VantorInGameAdFormat, since the index is cast to a
    /// format and picks the paths too.
    /// </summary>
    private static readonly (IntSize Size, Face Face, string Emblem)[] Formats =
    [
        (new(512, 256), Face.Go, "van"),
        (new(256, 512), Face.Crew, "mask"),
        (new(384, 384), Face.Buy, "diamond"),
    ];

    public static Material Of(VantorInGameAdFormat format) =>
        Resources.Load<Material>(VantorInGameAdTool.DefaultPreviewMaterialResourcePaths[(int)format])!;

    /// <summary>What the workshop gives a board that is to be of a format of its own.</summary>
    public static FormatData Custom(string textureId)
    {
        var size = new IntSize(384, 288);
        var material = new Material(Shader.Unlit) { MainTexture = Paint(size, Face.Plain, "moon") };
        return new FormatData(material, true, textureId, new IntRect(0, 0, size.Width, size.Height));
    }

    public static Material NewGroupMaterial(VantorInGameAdFormat format) =>
        new(new Shader(VantorTextureTransitionUtils.TextureTransitionShaderName)) { MainTexture = Of(format).MainTexture };

    [Recipes]
    private static void Register()
    {
        for (int i = 0; i < Formats.Length; i++)
        {
            // Declared inside the loop, so each recipe keeps its own values when it runs later;
            // the loop variable would have moved on.
            var format = (VantorInGameAdFormat)i;
            (IntSize size, Face face, string emblem) = Formats[i];
            Resources.Register(VantorInGameAdTool.DefaultPreviewMaterialResourcePaths[i], () =>
                new Material(Shader.Unlit) { Name = $"{format}", MainTexture = Paint(size, face, emblem) }
            );
            Resources.Register(VantorInGameAdTool.DefaultAdGroupMaterialResourcePaths[i], () => NewGroupMaterial(format));
        }
    }

    /// <summary>An emblem before a burst of rays, in a pale border.</summary>
    private static Texture Paint(IntSize size, Face face, string icon)
    {
        Texture emblem = Icons.Make(icon, EmblemSide).Texture;
        var pixels = new Vector2(size.Width, size.Height);
        var poster = Texture.Painted(size.Width, size.Height, at =>
        {
            Vector2 fromMiddle = (at - new Vector2(0.5f)) * pixels;
            Vector2 toEdge = pixels / 2 - Vector2.Abs(fromMiddle);
            // The sine of twelve times the angle makes twelve rays with gaps between them, and the
            // step softens their edges.
            float ray = Maths.SmoothStep(-0.08f, 0.08f, MathF.Sin(MathF.Atan2(fromMiddle.Y, fromMiddle.X) * 12));
            var ground = Colour.Lerp(face.Bottom, face.Ink, fromMiddle.Length() / 330 + ray * 0.16f);
            Colour paint = emblem.GetPixel((int)(fromMiddle.X + EmblemSide / 2), (int)(fromMiddle.Y + EmblemSide / 2));
            // A point 11 pixels from the nearest edge is border; elsewhere the emblem covers the
            // ground by its alpha.
            return MathF.Min(toEdge.X, toEdge.Y) is > 9 and < 13 ? face.Top : Colour.Lerp(ground, paint.Shaded(0.9f).WithAlpha(1), paint.A);
        });
        poster.Mips = true;
        return poster;
    }
}
