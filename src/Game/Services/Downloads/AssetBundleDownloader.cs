/*
 * Every request runs as a routine on AssetBundleDownloaderService. StartBundleDownload repeats
 * Attempt until an asset is there or the tries are used up; Attempt waits for the manifest, lets
 * TakeVersion choose the hash, and Request.Load takes the bundle from the cache or the network.
 * The manifest is static and shared by all downloaders, and the first one constructed without it
 * starts its download. Last hashes and versions are kept in the preferences.
 */
namespace Vq8;

/// <summary>Loads bundles by id from a content host or the game's own data. One is fetched again only when the manifest lists a new hash for it.</summary>
public sealed class AssetBundleDownloader
{
    public const string localFilesystemPath = "file://{0}/";
    public const string assetBundleExtension = ".assetbundle";
    public const string urlFormat = "{0}AssetBundles/{1}/{2}/{3}{4}";
    public const string urlFormatLocal = "{0}AssetBundles/{1}/{2}{3}";
    public const int maxRetries = 3;

    /// <summary>The hosts' folder and the manifest are named after the platform for which the bundles were first made.</summary>
    public const string PLATFORM = "Android";

    private const string KEY_PREFIX = "Tarvik.AssetBundleDownloader.";

    public readonly string hostURL;
    public readonly bool isLocal;

    /// <summary>
    /// Read during construction, so the service must have been enabled before a downloader is
    /// created.
    /// </summary>
    private readonly AssetBundleDownloaderService assetBundleService = AssetBundleDownloaderService.Instance!;
    /// <summary>
    /// Ids being loaded by this downloader. A second request for one waits, and can then use what
    /// the first put in the cache.
    /// </summary>
    private readonly HashSet<string> currentDownloads = [];

    static AssetBundleDownloader() => World.ShuttingDown += () => platformBundleManifest = null;

    /// <param name="hostURL">Ends with a slash.</param>
    public AssetBundleDownloader(string? hostURL, bool isLocal)
    {
        this.isLocal = isLocal;
        this.hostURL = isLocal || string.IsNullOrEmpty(hostURL) ? string.Format(localFilesystemPath, DataFiles.Root) : hostURL;
        if (platformBundleManifest == null)
            DownloadOrGetSingleAssetFromCache<AssetBundleManifest>(PLATFORM, OnManifest, isManifest: true);
    }

    /// <summary>The asset is null after the last failed attempt.</summary>
    public delegate void AssetBundleCallback<T>(T? asset, string id);

    public static AssetBundleManifest? platformBundleManifest { get; private set; }

    public static int LastManifestVersion
    {
        get => Preferences.GetInt(KEY_PREFIX + "LastManifestVersion");
        set => Preferences.SetInt(KEY_PREFIX + "LastManifestVersion", value);
    }

    /// <summary>Its bundle requests wait until a later downloader has loaded one.</summary>
    public bool ManifestFailed { get; private set; }

    private static MetaAnalytics.IAssetBundleAnalytics Reports => MetaAnalytics.assetBundleAnalyticsHandler;

    public static string GetLastHash(string id) => Preferences.GetText(KEY_PREFIX + "lastHash." + id, AssetBundleManifest.ZeroHash);

    public static void SetLastHash(string id, string hash) => Preferences.SetText(KEY_PREFIX + "lastHash." + id, hash);

    public static string GetLastVersion(string id) => Preferences.GetText(KEY_PREFIX + "lastVersion." + id, AssetBundleManifest.ZeroHash);

    public static void SetLastVersion(string id, string version) => Preferences.SetText(KEY_PREFIX + "lastVersion." + id, version);

    public void DownloadOrGetSingleAssetFromCache<T>(string id, AssetBundleCallback<T> callback, bool isManifest = false)
        where T : class => assetBundleService.StartRoutine(StartBundleDownload(isManifest ? PLATFORM : id, callback, isManifest));

    /// <summary>An id becomes part of an address or a path, and must not be able to lead elsewhere.</summary>
    private static bool IsPlainName(string id) => id != "" && id.All(c => char.IsAsciiLetterOrDigit(c) || c is '_' or '-');

    private static string TakeVersion(string id)
    {
        // Needs the manifest, for which Attempt waits before calling.
        string listed = platformBundleManifest!.GetAssetBundleHash(id + assetBundleExtension);
        // Must be compared before SetLastHash below overwrites the old value. If A was last and
        // the manifest lists B, B is taken; if it still lists A, the last version is kept.
        string version = listed != GetLastHash(id) ? listed : GetLastVersion(id);
        SetLastVersion(id, version);
        SetLastHash(id, listed);
        return version;
    }

    private void OnManifest(AssetBundleManifest? manifest, string id)
    {
        ManifestFailed = manifest == null;
        // A failed load keeps a manifest that another downloader may have loaded meanwhile.
        platformBundleManifest = manifest ?? platformBundleManifest;
    }

    /// <summary>
    /// A local bundle "shop" is at AssetBundles/Android/shop.assetbundle below the root; a host has
    /// the stream's name before Android. The manifest has no extension, so its address ends in
    /// Android/Android.
    /// </summary>
    private string AddressOf(string id, string extension) =>
        isLocal
            ? string.Format(urlFormatLocal, hostURL, PLATFORM, id, extension)
            : string.Format(urlFormat, hostURL, BuildVersion.stream, PLATFORM, id, extension);

    private IEnumerator StartBundleDownload<T>(string id, AssetBundleCallback<T> callback, bool isManifest)
        where T : class
    {
        var request = new Request<T>(id, AddressOf(id, isManifest ? "" : assetBundleExtension), isManifest);
        // An id that is not a plain name gets no attempt, and its callback receives null. A
        // damaged bundle uses up a try just as a network failure does.
        for (int attempt = 0; attempt < maxRetries && request.Asset == null && IsPlainName(id); attempt++)
            yield return assetBundleService.StartRoutine(Attempt(request));
        if (request.Asset == null)
            Debug.LogErrorf("AssetBundle download failed after retries! ID:{0}", id);
        callback(request.Asset, id);
    }

    private IEnumerator Attempt<T>(Request<T> request)
        where T : class
    {
        (string id, string address, bool isManifest) = request;
        // A bundle already in the cache under its last version is left out of the analytics unless
        // loading it ends in an error.
        bool reports = isManifest || BundleCache.Find(address, GetLastVersion(id)) == null;
        if (reports && !isManifest)
            Reports.OnBundleRequested(id);
        // The manifest must not wait here, as it would wait for itself. Add both tests and claims
        // the id, and is reached only once a manifest exists.
        while (!isManifest && (platformBundleManifest == null || !currentDownloads.Add(id)))
            yield return null;

        // Taken after the wait, so the reported duration covers only the load.
        long started = TimeHelper.now;
        if (reports)
            Reports.OnBundleStartDownload(id);
        if (isManifest)
            LastManifestVersion++;
        yield return assetBundleService.StartRoutine(request.Load(isManifest ? null : TakeVersion(id)));

        if (reports || request.Error != null)
            Reports.OnBundleEndDownload(id, request.Error, (ulong)request.Received, TimeHelper.now - started);
        // Released before waiting for a connection, so that another request for this id can go
        // ahead.
        currentDownloads.Remove(id);
        if (!request.NetworkFailed)
            yield break;

        // Makes the listed hash count as new in the next attempt, so TakeVersion chooses it again.
        SetLastHash(id, AssetBundleManifest.ZeroHash);
        Debug.Info("waiting for connection to retry the download...");
        // Has no time limit and also follows the last attempt, so even the final null reaches the
        // callback only when there is a connection.
        while (Internet.Reachability == Reachability.None)
            yield return null;
        Debug.Info("connection available; retrying...");
    }

    /// <summary>
    /// One request serves all its attempts. Load resets the network results at its start and sets
    /// Error on every path, so nothing old is mistaken for the new outcome.
    /// </summary>
    private sealed record Request<T>(string Id, string Address, bool IsManifest)
        where T : class
    {
        public T? Asset;
        public string? Error;
        public bool NetworkFailed;
        public long Received;

        /// <param name="version">The hash that the bundle must have; none for the manifest, which is always fetched.</param>
        public IEnumerator Load(string? version)
        {
            (NetworkFailed, Received) = (false, 0);
            if (version != null && BundleCache.Find(Address, version) is { } kept)
            {
                Error = AssetBundle.TryFirst(kept, out Asset);
                yield break;
            }

            using HttpFetch fetch = new HttpFetch(Address) { Limit = AssetBundle.LARGEST }.Start();
            for (IEnumerator waiting = Transfers.Until(() => fetch.IsDone); waiting.MoveNext(); )
                yield return null;
            (NetworkFailed, Received) = (fetch.Outcome == FetchOutcome.NetworkFailure, fetch.Received);
            // A network failure is sorted out first, since only complete content can be hashed. On
            // a mismatch the content is not opened and Asset stays null.
            if (NetworkFailed)
                Error = fetch.Error;
            else if (version != null && Hashes.Md5(fetch.Bytes) != version)
                Error = "Empty bundle";
            else
                Error = AssetBundle.TryFirst(fetch.Bytes, out Asset);
            // Only a bundle that matched its hash and yielded an asset is kept. The manifest has
            // no version and is never cached.
            if (Error == null && version != null)
                BundleCache.Keep(Address, fetch.Bytes);
        }
    }
}
