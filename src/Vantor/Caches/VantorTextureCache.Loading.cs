/*
 * Brings a picture from the disk or the network into a texture and answers those who wait for it.
 * StartLoad runs one Load for an address at a time; Load waits for Fetch, which tries the disk
 * before the network, and passes the result to OnTextureDownloadFinished. There the texture is put
 * in memory and handed to the listeners, or destroyed if nobody listens, which is how a download
 * ahead of time leaves only its file.
 */
namespace CorvaneVantorSDK;

public sealed partial class VantorTextureCache
{
    /// <summary>
    /// Bytes of the file as downloaded, 16,777,216 at most, not of the decoded picture.
    /// </summary>
    private const int LARGEST_PICTURE = 16 << 20;

    /// <summary>
    /// Addresses whose load is still running.
    /// </summary>
    private readonly HashSet<string> _loads = [];
    private readonly Listeners<Texture?> _listeners = new();

    /// <summary>Fetches a picture to the disk without keeping it in memory.</summary>
    public void PreDownloadTexture(string url)
    {
        // A GetTextureAsync that comes while this load runs joins it and gets its texture.
        if (!VantorAssetCache.FileExistsInCache(VantorAssetCache.GetTextureCacheFilePath(url)))
            StartLoad(url);
    }

    private static async Task<Bitmap?> LoadTextureFromDiskAsync(string url)
    {
        string? path = VantorAssetCache.GetTextureCacheFilePath(url);
        if (!VantorAssetCache.FileExistsInCache(path))
            return null;
        try
        {
            // Awaited inside the try: if the task were returned as it is, a failed read would get
            // past the catch.
            return await Decode(() => VantorAssetCache.ReadBytesFromCache(path));
        }
        catch (Exception e) when (AtomicFile.IsStorageFailure(e))
        {
            // Counts as not cached, so Fetch goes on to download the picture and write its file
            // again.
            return null;
        }
    }

    private static async Task<Bitmap?> DownloadTextureAsync(string url)
    {
        if (await Download.Bytes(url, LARGEST_PICTURE) is not { } bytes)
            return null;
        // Decoded before it is written, so that bytes which are no picture never reach the disk
        // and get read back on each later load.
        Bitmap? picture = await Decode(() => bytes);
        if (picture != null)
            WriteTextureToCache(url, bytes);
        else
            Download.Failed(url, "not a picture");
        return picture;
    }

    /// <summary>
    /// Takes a function rather than the bytes, so that reading the file happens inside the errand
    /// together with the decoding.
    /// </summary>
    private static Task<Bitmap?> Decode(Func<byte[]> file) => Errands.Run(() => Task.FromResult(Bitmap.Decode(file())));

    /// <summary>
    /// The caller passes over the result: a failed write costs only the file, and the picture is
    /// still shown.
    /// </summary>
    private static bool WriteTextureToCache(string url, byte[] bytes) =>
        IOUtils.Attempt(() => VantorAssetCache.WriteBytesToCache(VantorAssetCache.GetTextureCacheFilePath(url), bytes));

    private static async Task<Bitmap?> Fetch(string url) => await LoadTextureFromDiskAsync(url) ?? await DownloadTextureAsync(url);

    /// <summary>
    /// The last part of the path without the query, so /boards/7.png gives "7.png". An address that
    /// is not absolute is split as it stands.
    /// </summary>
    private static string NameOf(string url) =>
        (Uri.TryCreate(url, UriKind.Absolute, out Uri? uri) ? uri.AbsolutePath : url).Split('/')[^1];

    /// <summary>
    /// A null callback is registered too. It makes the address count as awaited, so the texture is
    /// kept for the reference that was taken.
    /// </summary>
    private void AddTextureDownloadListener(string url, Action<Texture?>? callback) => _listeners.Add(url, callback);

    private void StartLoad(string url)
    {
        if (_loads.Add(url))
            host.StartRoutine(Load(url));
    }

    private IEnumerator Load(string url)
    {
        Task<Bitmap?> fetching = Fetch(url);

        // The pictures of all boards are asked for together, and each takes a frame's time to be put in its place.
        yield return Wait.Until(() => fetching.IsCompleted && SpareTime.Take());
        if (fetching.Exception != null)
            Log.Exception(fetching.Exception.GetBaseException());
        // Result would throw for a failed or cancelled task; both end as null, and the listeners
        // still get their answer.
        Bitmap? picture = fetching.IsCompletedSuccessfully ? fetching.Result : null;

        // With smaller copies, because a list shows at a tenth of its size what a popup shows whole.
        OnTextureDownloadFinished(
            url,
            picture == null ? null : new Texture(picture.Width, picture.Height, picture.Pixels) { Name = NameOf(url), Mips = true }
        );
    }

    private void OnTextureDownloadFinished(string url, Texture? texture)
    {
        // Must come before the answer. A listener that asks again for a failed address would
        // otherwise find it still loading, start nothing and wait forever.
        _loads.Remove(url);
        if (_listeners.Await(url))
        {
            // The texture goes into memory before any listener is called. One that finds no room
            // has been destroyed there, so null is handed over instead.
            _listeners.Answer(url, texture != null && CacheTextureInMemory(url, texture) ? texture : null);
        }
        else if (texture != null)
        {
            Log.Warning($"Destroying loaded texture as no listeners exists: '{texture.Name}'. url:\"{url}\"");
            texture.Destroy();
        }
    }
}
