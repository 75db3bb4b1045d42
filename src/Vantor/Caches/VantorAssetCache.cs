/*
 * Gives a game one door to three caches: textures, which are counted and live in memory, videos,
 * which are handed over as file paths, and QR codes, which are handed over as text. Calls are
 * passed on to the cache in charge, with addresses and default pictures filled in for the
 * callbacks. The memory limits belong to each instance, while the files on disk are shared by all
 * instances. Each GetTexture needs one ReleaseTexture in return.
 */
namespace CorvaneVantorSDK;

/// <summary>Pictures, films and QR codes by their address, fetched once and kept on disk.</summary>
/// <param name="host">Runs the loads; they end with it.</param>
public sealed partial class VantorAssetCache(Component host)
{
    private readonly VantorTextureCache _textureCache = new(host);
    private readonly VantorVideoCache _videoCache = new(host);
    private readonly VantorQrCodeCache _qrCodeCache = new();

    /// <summary>
    /// The texture is null only when neither a picture nor a default is to be had.
    /// </summary>
    public delegate void OnTextureGet(string url, Texture? texture);

    /// <param name="filePath">Null when the download has failed.</param>
    public delegate void OnVideoGet(string webUrl, string? filePath);

    public VantorTextureCacheLogFlags TextureCacheLogFlags
    {
        get => _textureCache.LogFlags;
        set => _textureCache.LogFlags = value;
    }

    public long TextureMemoryLimit
    {
        get => _textureCache.TextureMemoryLimit;
        set => _textureCache.SetTextureMemoryLimit(value);
    }

    /// <summary>
    /// Cannot be set above TextureMemoryLimit. To go from 256 and 128 MB to 512 and 400, raise
    /// TextureMemoryLimit first, or 400 &gt; 256 throws.
    /// </summary>
    public long TextureCacheMemoryLimit
    {
        get => _textureCache.TextureCacheMemoryLimit;
        set => _textureCache.SetTextureCacheMemoryLimit(value);
    }

    public long UsedTextureMemory => _textureCache.UsedTextureMemory;

    /// <summary>Takes one reference, also when no picture comes. A picture in memory is handed over inside the call.</summary>
    public void GetTexture(string url, Texture? defaultTexture, OnTextureGet? onGet) =>
        _textureCache.GetTextureAsync(url, texture => onGet?.Invoke(url, texture.Live() ?? defaultTexture));

    /// <summary>
    /// Takes no reference, so nothing has to be released after it.
    /// </summary>
    public void PreDownloadTexture(string url) => _textureCache.PreDownloadTexture(url);

    public void GetVideoURL(string url, OnVideoGet? onGet) => _videoCache.GetVideoAsync(url, (_, path) => onGet?.Invoke(url, path));

    public string? GetQRCode(string userID, IVantorReward reward)
    {
        ArgumentNullException.ThrowIfNull(userID);
        return _qrCodeCache.GetQrCode(userID, reward);
    }

    public bool SaveQRCode(string userID, IVantorReward reward, string qrCode)
    {
        ArgumentNullException.ThrowIfNull(userID);
        return _qrCodeCache.SaveQrCode(userID, reward, qrCode);
    }

    /// <summary>
    /// Does the same as setting TextureMemoryLimit, and so may lower TextureCacheMemoryLimit as
    /// well.
    /// </summary>
    public void SetTextureMemoryCapacity(long bytes) => TextureMemoryLimit = bytes;

    public void ReleaseTexture(string? url, bool force = false)
    {
        // A null address is passed over here because the texture cache throws on it.
        if (url != null)
            _textureCache.ReleaseTexture(url, force);
    }

    /// <summary>
    /// Does nothing for a texture the cache does not know. That includes the default picture
    /// GetTexture may have handed over: its reference can only be given back by the address.
    /// </summary>
    public void ReleaseTexture(Texture? texture, bool force = false) => _textureCache.ReleaseTexture(texture, force);

    public bool IsTextureFromCache(Texture? texture) => _textureCache.IsTextureFromCache(texture);
}
