/*
 * Hands out textures by address and counts who holds them. GetTextureAsync takes a reference, then
 * either answers at once from memory or registers the callback and starts a load. ReleaseTexture
 * gives a reference back, by address or by texture, and may destroy what nobody holds. _infosByUrl
 * has an entry from the first request on, even before a picture has come, while _infosByTexture
 * has only textures in memory.
 */
namespace CorvaneVantorSDK;

/// <summary>One texture for each address, shared by all who hold a reference. One that nobody holds stays until its memory is wanted.</summary>
public sealed partial class VantorTextureCache(Component host)
{
    private readonly Dictionary<string, TextureInfo> _infosByUrl = [];
    /// <summary>
    /// Compares by identity, so a texture is found whatever its own idea of equality.
    /// </summary>
    private readonly Dictionary<Texture, TextureInfo> _infosByTexture = new(ReferenceEqualityComparer.Instance);

    public VantorTextureCacheLogFlags LogFlags { get; set; }

    public void GetTextureAsync(string url, Action<Texture?>? callback)
    {
        ArgumentNullException.ThrowIfNull(url);
        TextureInfo info = InfoOf(url);
        // Counted before the callback runs, so a callback that releases the texture at once finds
        // its reference.
        info.RefCount++;
        info.AccessTimestamp = ++_requests;
        if (info.Texture != null)
        {
            callback?.Invoke(info.Texture);
            return;
        }

        // Registered before the load starts, because a load that ends with no listener destroys
        // its texture.
        AddTextureDownloadListener(url, callback);
        StartLoad(url);
    }

    public void ReleaseTexture(string url, bool force)
    {
        ArgumentNullException.ThrowIfNull(url);
        if (_infosByUrl.TryGetValue(url, out TextureInfo? info))
            ReleaseTexture(info, force);
    }

    public bool IsTextureFromCache(Texture? texture) => texture != null && _infosByTexture.ContainsKey(texture);

    public void ReleaseTexture(Texture? texture, bool force)
    {
        if (IsTextureFromCache(texture))
            ReleaseTexture(_infosByTexture[texture!], force);
    }

    /// <summary>
    /// A new entry begins with no texture and a count of 0; only GetTextureAsync raises the count.
    /// </summary>
    private TextureInfo InfoOf(string url) => _infosByUrl.GetValueOrDefault(url) ?? (_infosByUrl[url] = new TextureInfo(url));

    private void ReleaseTexture(TextureInfo info, bool force)
    {
        // The count stays at 0 instead of going below, and the steps after this still run, so
        // force destroys the texture even then.
        if (info.RefCount == 0)
            Log.Error($"Are you calling ReleaseTexture too many times? Ref count already 0 for '{info.Url}'");
        else
            info.RefCount--;

        // While others hold the texture, force has no effect: a count of 2 takes two releases, and
        // the second destroys it. Without force, a texture released to 0 stays as long as the use
        // is within TextureCacheMemoryLimit.
        if (info.RefCount > 0)
            ShrinkTo(TextureCacheMemoryLimit);
        else if (force || UsedTextureMemory > TextureCacheMemoryLimit)
            DestroyTexture(info);
    }

    private void LogIf(VantorTextureCacheLogFlags flag, string line) =>
        LogUtils.ConditionalLog(LogFlags, flag, "#FF66CC", nameof(VantorTextureCache), line);

    /// <summary>
    /// What is known of one address. Texture is null while it loads, after a failed load and after
    /// its texture has been destroyed, whatever the count.
    /// </summary>
    private sealed class TextureInfo(string url)
    {
        public readonly string Url = url;
        public string? Name;
        public long TextureMemorySize;

        /// <summary>The number of the last request for it: unlike the date, that never stands still or goes back.</summary>
        public long AccessTimestamp;
        public int RefCount;
        public Texture? Texture;
    }
}
