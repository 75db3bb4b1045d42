/*
 * Leads the player through two stages of downloading from a LocalContentHost that it creates at
 * the start. OnRetry begins an attempt and requests the bundles, OnBundle counts them, and the
 * last one to arrive starts the expansion file through DownloadHelper. HasFailed collects the
 * failures of both stages until the next OnRetry clears it.
 */
namespace Heist;

/// <summary>Fetches the content host's bundles and then its expansion file, which starts the game. A failure can be tried again.</summary>
public sealed class DownloadScreen : Component
{
    public DownloadHelper downloads = null!;

    private LocalContentHost? ownHost;
    private AssetBundleDownloader? bundles;
    private int bundlesLoaded;

    public bool HasFailed { get; private set; }

    /// <summary>Of the expansion file.</summary>
    public int Percentage { get; private set; }

    public void OnRetry()
    {
        HasFailed = false;
        Percentage = 0;
        bundlesLoaded = 0;
        // A routine left from the former attempt could still call OnBundle and be counted in this
        // one.
        AssetBundleDownloaderService.Instance!.StopAllRoutines();
        bundles = new AssetBundleDownloader(ownHost!.Address, isLocal: false);
        foreach (string id in LocalContentHost.BundleIds)
            bundles.DownloadOrGetSingleAssetFromCache<string>(id, OnBundle);
    }

    protected override void OnStart()
    {
        ownHost = new LocalContentHost();
        OnRetry();
    }

    /// <summary>
    /// A failed manifest is noticed by asking each step; an earlier failure stays set.
    /// </summary>
    protected override void OnStep() => HasFailed |= bundles is { ManifestFailed: true };

    protected override void OnDestroy() => ownHost?.Dispose();

    private void OnBundle(string? firstText, string id)
    {
        HasFailed |= firstText == null;
        // After a failure nothing more is counted, so the total is not reached and the expansion
        // file waits for a retry.
        if (!HasFailed && ++bundlesLoaded == LocalContentHost.BundleIds.Length)
            DownloadExpansion();
    }

    private void DownloadExpansion()
    {
        downloads.Download(
            ownHost!.Address + LocalContentHost.EXPANSION,
            DeviceHelper.GetObbPath(),
            (_, _, percentage) => Percentage = percentage,
            OnDone
        );
    }

    private void OnDone(bool success)
    {
        HasFailed = !success;
        Debug.ILog(success ? "The download is complete" : $"The download failed: {downloads.Latest!.error}");
    }
}
