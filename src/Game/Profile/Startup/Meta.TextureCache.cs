/*
 * Keeps textures on disk as PNG files named by the MD5 of their URL, with the minute of expiry in
 * Preferences under the same hash. AddTextureToCache writes the file first, then the expiry;
 * GetFromTextureCache checks both before decoding. An expired file is passed over, not deleted.
 */
namespace Heist;

public sealed partial class Meta
{
    public const int NeverExpireCache = -1000;
    public const string TextureSuffix = ".tex";
    public const string PrefCacheExpiryPrefix = "cachets";

    private static int CurrentMinute => (int)(TimeHelper.clientTime / TimeSpan.MillisecondsPerMinute);

    public static string ComputeMd5(string text) => Hashes.Md5OfUtf8(text);

    public static Texture? GetFromTextureCache(string url)
    {
        string key = ComputeMd5(url);
        int expiry = Preferences.GetInt(PrefCacheExpiryPrefix + key);
        // Only values from 1 up can lapse, so NeverExpireCache stays valid. An expiry of 500 still
        // holds in minute 500 and misses from 501.
        if ((expiry >= 1 && expiry < CurrentMinute) || !File.Exists(CacheFile(key)))
            return null;

        try
        {
            var texture = new Texture(2, 2);
            if (texture.Load(File.ReadAllBytes(CacheFile(key))))
                return texture;
            Debug.LogErrorf("Meta: could not load texture from cache: {0}", url);
        }
        catch (Exception e) when (AtomicFile.IsStorageFailure(e))
        {
            Debug.LogErrorf("Exception when reading texture from cache: {0}", e);
        }

        return null;
    }

    public static void AddTextureToCache(string url, Texture? texture, int expireMinutes)
    {
        if (texture == null || string.IsNullOrEmpty(Folders.Cache))
            return;

        string key = ComputeMd5(url);
        try
        {
            AtomicFile.Write(CacheFile(key), texture.ToPng());
            // Stored in minute 1000, a life of 60 becomes 1060. The never-expire mark is kept
            // unshifted, or it would turn into an ordinary minute.
            Preferences.SetInt(
                PrefCacheExpiryPrefix + key,
                expireMinutes == NeverExpireCache ? NeverExpireCache : expireMinutes + CurrentMinute
            );
        }
        catch (Exception e) when (AtomicFile.IsStorageFailure(e))
        {
            if (e is not UnauthorizedAccessException && !AtomicFile.IsDiskFull(e))
                Debug.LogErrorf("Exception when saving texture to cache: {0}", e);
        }
    }

    private static string CacheFile(string key) => Path.Combine(Folders.Cache, key + TextureSuffix);
}
