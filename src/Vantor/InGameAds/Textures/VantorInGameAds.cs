/*
 * Runs the life of the atlas sets: a create method asks for the pictures, has BuildAtlasesAsync
 * make the atlases and reports through a callback, and a destroy method hands each texture back to
 * whoever owns it. Sets from CreateInGameAdTexturesAsync are also kept in
 * InternalInGameAdTextures, where GetExistingInGameAdTextures finds them until they are destroyed
 * or Reset runs. This state is static, and Reset starts it afresh when the world shuts down.
 */
namespace CorvaneVantorSDK;

/// <summary>Turns descriptions of ad textures into sets of atlases, and keeps the live sets for the ad groups to find.</summary>
public static partial class VantorInGameAds
{
    /// <summary>As many atlases as the transition shader has inputs for.</summary>
    public const int MaxTextureCount = 4;

    /// <summary>A description asking for more is taken for a mistake.</summary>
    public const int LargestSide = 4096;

    public static VantorInGameAdsLogFlags LogFlags;
    public static bool LogDebug;

    private static readonly List<VantorInGameAdTextures> InternalInGameAdTextures = [];
    /// <summary>
    /// Not readonly, because Reset replaces the pool as a whole.
    /// </summary>
    private static Texture2DPool TexturePool = new();

    /// <summary>
    /// A static constructor runs once, before the first use of the class, so Reset is subscribed a
    /// single time.
    /// </summary>
    static VantorInGameAds() => World.ShuttingDown += Reset;

    public delegate void OnInGameAdTexturesCreated(VantorInGameAdTextures inGameAdTextures);

    public delegate void OnInGameAdTextureCreated(VantorInGameAdTextureInfoData textureInfo, Texture? texture);

    /// <summary>
    /// Setting this below TexturePoolMemoryLimit lowers that one too.
    /// </summary>
    public static long TextureMemoryLimit
    {
        get => TexturePool.AllocatedMemoryLimit;
        set => TexturePool.SetAllocatedMemoryLimit(value);
    }

    /// <summary>
    /// Setting this above TextureMemoryLimit throws an ArgumentException, so to raise both, raise
    /// TextureMemoryLimit first.
    /// </summary>
    public static long TexturePoolMemoryLimit
    {
        get => TexturePool.PooledMemoryLimit;
        set => TexturePool.SetPooledMemoryLimit(value);
    }

    public static long AllocatedTextureMemory => TexturePool.AllocatedMemory;

    /// <summary>Reports one set, even if no texture could be built, and possibly inside the call. Wrong arguments are logged, not thrown.</summary>
    public static async void CreateInGameAdTexturesAsync(
        VantorInGameAdTextureInfoData inGameAdTextureInfo,
        OnInGameAdTexturesCreated? onCreated,
        int maxTextureCount = MaxTextureCount,
        VantorInGameAdTextureFlags flags = VantorInGameAdTextureFlags.None
    )
    {
        ArgumentNullException.ThrowIfNull(inGameAdTextureInfo);
        if (maxTextureCount is < 1 or > MaxTextureCount)
        {
            throw new ArgumentOutOfRangeException(
                nameof(maxTextureCount),
                $"{nameof(maxTextureCount)} {maxTextureCount} is out of range [1,4]."
            );
        }

        int slots = 0;
        foreach (VantorInGameAdSurfaceData surface in inGameAdTextureInfo.surfaces ?? [])
        {
            List<VantorInGameAdAssetData> shown = surface.assets?.Take(maxTextureCount).ToList() ?? [];
            // Asked for here for all slots, before any atlas is awaited.
            shown.ForEach(asset => asset?.PreDownloadTexture());
            // The longest list decides: surfaces with one, three and six ads give four slots at
            // the default limit.
            slots = Math.Max(slots, shown.Count);
        }

        var set = new VantorInGameAdTextures(inGameAdTextureInfo, await BuildAtlasesAsync(inGameAdTextureInfo, slots, flags));
        // Added before the callback, so that the callback can already look the set up, or destroy
        // it: a set added afterwards would stay listed although destroyed.
        InternalInGameAdTextures.Add(set);
        onCreated?.Invoke(set);
    }

    /// <summary>Builds the atlas of the first slot alone, and keeps no set.</summary>
    public static async void CreateInGameAdTextureAsync(
        VantorInGameAdTextureInfoData inGameAdTextureInfo,
        OnInGameAdTextureCreated? onCreated,
        VantorInGameAdTextureFlags flags = VantorInGameAdTextureFlags.None
    )
    {
        ArgumentNullException.ThrowIfNull(inGameAdTextureInfo);
        List<VantorInGameAdAssetData> shown = inGameAdTextureInfo
            .surfaces?.Select(surface => surface.asset)
            .OfType<VantorInGameAdAssetData>()
            .ToList()
            ?? [];
        shown.ForEach(asset => asset.PreDownloadTexture());
        List<VantorInGameAdTextureWithAssets>? atlases = await BuildAtlasesAsync(inGameAdTextureInfo, Math.Min(shown.Count, 1), flags);
        // At most one slot was asked for, so a list that is not null has one entry. Its texture
        // can still be null.
        onCreated?.Invoke(inGameAdTextureInfo, atlases?[0].Texture);
    }

    /// <summary>The newest live set of that id.</summary>
    public static VantorInGameAdTextures? GetExistingInGameAdTextures(string? textureId) =>
        textureId == null ? null : InternalInGameAdTextures.FindLast(set => set.TextureInfo.textureId == textureId);

    /// <summary>Groups that show the set are not told.</summary>
    public static void DestroyInGameAdTextures(VantorInGameAdTextures inGameAdTextures)
    {
        ArgumentNullException.ThrowIfNull(inGameAdTextures);
        // Slots without a texture need no test here, as the called method returns at once on null.
        foreach ((int slot, VantorInGameAdTextureWithAssets atlas) in inGameAdTextures.TexturesWithAssets?.Index() ?? [])
            DestroyInGameAdTexture(atlas?.Texture, inGameAdTextures.TextureInfo, slot);
        InternalInGameAdTextures.RemoveAll(set => set == inGameAdTextures);
    }

    public static void DestroyInGameAdTexture(Texture? texture) => DestroyInGameAdTexture(texture, null, 0);

    /// <summary>
    /// An atlas may be a pooled texture, a cached asset used as it is, or a shared test picture.
    /// The owners are asked in turn, and only a texture that none of them claims is destroyed
    /// outright.
    /// </summary>
    private static void DestroyInGameAdTexture(Texture? texture, VantorInGameAdTextureInfoData? textureInfo, int index)
    {
        const string Colour = "#FFCCFF";
        if (texture == null)
            return;

        // Built before the release, which may destroy the texture it describes.
        string which = Describe(texture, textureInfo, index);
        if (TexturePool.IsCreatedFromPool(texture))
        {
            TexturePool.Release(texture);
            LogIf(VantorInGameAdsLogFlags.DestroyTexture, Colour, $"Released created {which}. {TexturePool.GetCurrentMemoryString()}");
        }
        else if (VantorConnectInternal.baseInstance.Live()?.assetCache is { } cache && cache.IsTextureFromCache(texture))
        {
            cache.ReleaseTexture(texture, force: false);
            LogIf(VantorInGameAdsLogFlags.DestroyTexture, Colour, $"Released asset used as {which}.");
        }
        else if (!VantorTestInGameAds.Owns(texture))
        {
            texture.Destroy();
        }
    }

    private static string Describe(Texture texture, VantorInGameAdTextureInfoData? info, int slot) =>
        $"in-game ad texture '{info?.textureId}' [{slot}]: '{texture.Name}' ({texture.Width}x{texture.Height})";

    private static void LogIf(VantorInGameAdsLogFlags flag, string colour, string text) =>
        LogUtils.ConditionalLog(LogFlags, flag, colour, nameof(VantorInGameAds), text);

    private static void LogIfDebugging(string text)
    {
        if (LogDebug)
            Log.Info(text);
    }

    private static void Reset()
    {
        InternalInGameAdTextures.Clear();
        // A new pool also brings back the default limits of 256 and 128 MB.
        TexturePool = new Texture2DPool();
        LogFlags = VantorInGameAdsLogFlags.None;
        LogDebug = false;
        SlowTextureCopyWarned = false;
        (ImpressionUserId, ImpressionCameras) = (null, null);
    }
}
