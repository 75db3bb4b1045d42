/*
 * Makes sprites, UV regions and fitted copies of textures, and finds out whether materials use a
 * texture. FitTexture is the longest path: it creates and fills the target, FittedArea places the
 * source's shape in it, and Stretch writes that area pixel by pixel with colours from Sample.
 * Pixels are written as packed 32-bit values, so the byte arrays are viewed as uint.
 */
using System.Runtime.InteropServices;

namespace CorvaneVantorSDK;

public static partial class TextureUtils
{
    public static Sprite CreateSprite(Texture texture)
    {
        ArgumentNullException.ThrowIfNull(texture);
        return new Sprite(texture);
    }

    /// <summary>
    /// The casts prevent whole-number division, which would give 0 for a part smaller than the
    /// texture: x 64 in a width of 256 gives 0.25.
    /// </summary>
    public static Rect ConvertToUVRegion(IntSize textureSize, IntRect region) =>
        new(
            (float)region.X / textureSize.Width,
            (float)region.Y / textureSize.Height,
            (float)region.Width / textureSize.Width,
            (float)region.Height / textureSize.Height
        );

    public static bool IsTextureUsedByMaterial(Texture texture, Material material)
    {
        ArgumentNullException.ThrowIfNull(texture);
        ArgumentNullException.ThrowIfNull(material);
        return material.Properties.Textures.Contains(texture);
    }

    /// <summary>
    /// Null materials are skipped here because the check for a single material throws on them.
    /// </summary>
    public static bool IsTextureUsedByAnyMaterial(Texture texture, IEnumerable<Material?> materials)
    {
        ArgumentNullException.ThrowIfNull(texture);
        ArgumentNullException.ThrowIfNull(materials);
        return materials.Any(material => material != null && IsTextureUsedByMaterial(texture, material));
    }

    /// <summary>The caller says when the texture has <see cref="Texture.Changed"/>.</summary>
    public static void FillTexture(Texture texture, Colour color)
    {
        ArgumentNullException.ThrowIfNull(texture);
        MemoryMarshal.Cast<byte, uint>(texture.Pixels.AsSpan()).Fill(color.Packed);
    }

    /// <summary>A new texture, the caller's own, that shows the whole source as large as it fits, in the middle of a plain ground.</summary>
    public static Texture FitTexture(Texture source, IntSize size, TextureFilter filterMode, Colour backgroundColor)
    {
        if (size.Width < 1 || size.Height < 1)
            throw new ArgumentOutOfRangeException(nameof(size), "size must represent a positive size.");
        ArgumentNullException.ThrowIfNull(source);

        var result = new Texture(size.Width, size.Height) { Name = $"{source.Name}_{size.Width}x{size.Height}" };
        FillTexture(result, backgroundColor);
        if (source != null)
            Stretch(source, result, FittedArea((float)source.Width / source.Height, size), filterMode);
        // One call, after the last write, covers both the fill and the stretched pixels.
        result.Changed();
        return result;
    }

    private static IntRect FittedArea(float aspect, IntSize size)
    {
        // A source narrower than the target takes the full height, otherwise the full width.
        // Aspect 2 in 100x100 gives 100x50 at (0, 25).
        bool isNarrower = aspect < (float)size.Width / size.Height;
        int width = isNarrower ? Round(aspect * size.Height) : size.Width;
        int height = isNarrower ? size.Height : Round(size.Width / aspect);
        return new IntRect(Round((size.Width - width) * 0.5f), Round((size.Height - height) * 0.5f), width, height);

        // Halves go to the even number, so a margin of 2.5 becomes 2.
        static int Round(float value) => (int)MathF.Round(value);
    }

    // Textures keep their pixels in memory, so this needs neither a window nor a wait for the graphics card.
    private static void Stretch(Texture source, Texture target, IntRect area, TextureFilter filter)
    {
        // Sample chooses its method by source.Filter, so this scope has to last until the loops
        // end.
        using var filtered = new FilterModeScope(source, filter);
        Span<uint> pixels = MemoryMarshal.Cast<byte, uint>(target.Pixels.AsSpan());
        var scale = new Vector2((float)source.Width / area.Width, (float)source.Height / area.Height);
        for (int y = 0; y < area.Height; y++)
        {
            // The added half aims at the middle of the target pixel. With 4 source pixels on 2,
            // the scale is 2 and the samples lie at 1 and 3.
            for (int x = 0; x < area.Width; x++)
                pixels[(area.Y + y) * target.Width + area.X + x] = Sample(source, new Vector2(x + 0.5f, y + 0.5f) * scale).Packed;
        }
    }

    private static Colour Sample(Texture source, Vector2 place)
    {
        if (source.Filter == TextureFilter.Blocky)
            return source.GetPixel((int)place.X, (int)place.Y);

        // Pixel centres lie at halves, so this shift puts them on whole numbers: place 1 becomes
        // 0.5, an even blend of pixels 0 and 1. Floor is needed because -0.25 must go to -1, which
        // keeps the blend weight at 0.75. At the edges GetPixel is therefore asked for coordinates
        // just outside the texture.
        place -= new Vector2(0.5f);
        (int x, int y) = ((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y));
        return Colour.Lerp(Along(y), Along(y + 1), place.Y - y);

        Colour Along(int row) => Colour.Lerp(source.GetPixel(x, row), source.GetPixel(x + 1, row), place.X - x);
    }
}
