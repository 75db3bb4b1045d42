/*
 * Hands out one shared picture for each size and index, made at the first request and kept until
 * the world shuts down. VantorInGameAds asks Owns before it destroys a texture, so that these are
 * spared.
 */
namespace CorvaneVantorSDK;

/// <summary>The pictures of test ads: those that the facade holds, fitted to any size.</summary>
public static class VantorTestInGameAds
{
    private static readonly Dictionary<IntSize, Dictionary<int, Texture>> TestTexturesBySize = [];

    static VantorTestInGameAds() => World.ShuttingDown += TestTexturesBySize.Clear;

    /// <summary>The texture is shared: callers must not destroy it.</summary>
    public static Texture GetTestInGameAdTexture(IntSize size, int index)
    {
        if (!TestTexturesBySize.TryGetValue(size, out Dictionary<int, Texture>? byIndex))
            TestTexturesBySize[size] = byIndex = [];
        if (index < 0)
        {
            Log.Warning($"Index {index} is negative. Clamping to 0.");
            index = 0;
        }
        // A kept picture that is no longer live is made anew and replaces the old entry.
        return byIndex[index] = byIndex.GetValueOrDefault(index).Live() ?? Make(size, index);
    }

    /// <summary>
    /// Looks only under the texture's present size, so a test texture has to keep the size it was
    /// made with.
    /// </summary>
    internal static bool Owns(Texture texture) => TestTexturesBySize.GetValueOrDefault(texture.Size)?.ContainsValue(texture) == true;

    /// <summary>
    /// Indices wrap around the pictures: with three of them, index 5 takes the one at 2. Without a
    /// picture the texture is filled with the background alone.
    /// </summary>
    private static Texture Make(IntSize size, int index)
    {
        // A backend may name the size.
        ArgumentOutOfRangeException.ThrowIfGreaterThan(Math.Max(size.Width, size.Height), VantorInGameAds.LargestSide, nameof(size));
        (Texture? picture, Colour background) = VantorConnectInternal.baseInstance.Live()?.TestAdInfos is { Length: > 0 } all
            ? all[index % all.Length]
            : new TestAdInfo(null, Colour.Clear);
        if (picture != null)
            return TextureUtils.FitTexture(picture, size, TextureFilter.Smooth, background);

        var plain = new Texture(size.Width, size.Height) { Name = $"_{size.Width}x{size.Height}" };
        TextureUtils.FillTexture(plain, background);
        return plain;
    }
}
