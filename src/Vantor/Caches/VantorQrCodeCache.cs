namespace CorvaneVantorSDK;

/// <summary>Keeps a prize's QR code as the backend sent it.</summary>
public sealed class VantorQrCodeCache
{
    public string? GetQrCode(string userId, IVantorReward reward)
    {
        string? path = VantorAssetCache.GetQRCodeCacheFilePath(userId, reward);
        if (!VantorAssetCache.FileExistsInCache(path))
            return null;

        string text = "";
        if (IOUtils.Attempt(() => text = VantorAssetCache.ReadTextFromCache(path)) && PNGUtils.IsPicture(text))
            return text;

        // While a text is kept nobody asks for a new one.
        VantorAssetCache.DeleteFileFromCache(path);
        return null;
    }

    public bool SaveQrCode(string userId, IVantorReward reward, string qrCode)
    {
        string? path = VantorAssetCache.GetQRCodeCacheFilePath(userId, reward);
        ArgumentNullException.ThrowIfNull(qrCode);
        return IOUtils.Attempt(() => VantorAssetCache.WriteTextToCache(path, qrCode));
    }
}
