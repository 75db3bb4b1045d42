namespace CorvaneVantorSDK;

/// <summary>How a record gets its pictures and videos: from the running facade's cache, or at once when it has no address for them.</summary>
internal static class RecordMedia
{
    public static void GetTexture(string? url, string? cookie, VantorConnect.OnTextureGet? onGet, Texture? fallback = null)
    {
        // With nobody to give it back, a reference would hold the picture in memory for good.
        if (onGet == null)
            return;
        if (string.IsNullOrEmpty(url))
            onGet(cookie, fallback);
        else
            VantorConnectInternal.baseInstance.assetCache.GetTexture(url, fallback, (_, texture) => onGet(cookie, texture));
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
