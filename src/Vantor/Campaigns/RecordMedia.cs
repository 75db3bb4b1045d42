namespace CorvaneVantorSDK;

/// <summary>How a record gets its pictures and videos: from the running facade's cache, or at once when it has no address for them.</summary>
internal static class RecordMedia
{
    /// <summary>Most receivers give their reference back by its texture, which they cannot when none came; then it is done here.</summary>
    public static void GetTexture(
        string? url,
        string? cookie,
        VantorConnect.OnTextureGet? onGet,
        Texture? fallback = null,
        bool isReleasedByUrl = false
    )
    {
        // With nobody to give it back, a reference would hold the picture in memory for good.
        if (onGet == null)
            return;
        if (string.IsNullOrEmpty(url))
        {
            onGet(cookie, fallback);
            return;
        }

        VantorAssetCache cache = VantorConnectInternal.baseInstance.assetCache;
        cache.GetTexture(url, fallback, (_, texture) =>
        {
            if (!isReleasedByUrl && !cache.IsTextureFromCache(texture))
                cache.ReleaseTexture(url);
            onGet(cookie, texture);
        });
    }

    public static void GetVideoURL(string? url, bool looping, string? cookie, VantorConnect.OnVideoGet? onGet)
    {
        if (onGet == null)
            return;

        // The address is the backend's word, and a film's player would also take it for a file's path.
        string? webUrl = Internet.IsWebAddress(url) ? url : null;
        if (string.IsNullOrEmpty(url))
            onGet(cookie, null, null, false);
        else
            VantorConnectInternal.baseInstance.assetCache.GetVideoURL(url, (_, filePath) => onGet(cookie, webUrl, filePath, looping));
    }
}
