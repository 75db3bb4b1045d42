/*
 * Fetches files and bundles from a local host that can be told to fail, and checks what remains on
 * disk, in the cache and in the error list. The class is its own analytics handler, so a bundle
 * download that starts is noted in `fetched`. NewDownloader registers that handler and the
 * downloader's service before Load asks for a bundle. Load runs the stage until the callback has
 * come and returns its answer.
 */
using Vq8;

namespace Heist.Tests;

public sealed class DownloadTests : MetaAnalytics.IAssetBundleAnalytics, IDisposable
{
    private readonly ServicesRig rig = new();
    private readonly LocalContentHost host = new();
    private readonly List<string> fetched = [];

    public void Dispose()
    {
        host.Dispose();
        rig.Dispose();
    }

    [Theory]
    [InlineData(LocalContentHost.Faults.Down, "")]
    [InlineData(LocalContentHost.Faults.Short, "incomplete download!")]
    [InlineData(LocalContentHost.Faults.Damaged, "damaged download!")]
    public void AFailedDownloadLeavesTheGoodFileAlone(LocalContentHost.Faults fault, string error)
    {
        // The good file lies at the very path the download is aimed at, so a failed download that
        // wrote there too early would change its text.
        string path = Path.Combine(rig.Stage.Folder, "big.zip");
        File.WriteAllText(path, "good");
        LocalContentHost.Fault = fault;
        // Null means no answer yet, so both true and false end the wait.
        bool? success = null;
        DownloadHelper downloads = rig.Stage.Add().Add<DownloadHelper>();
        downloads.Download(host.Address + LocalContentHost.EXPANSION, path, null, outcome => success = outcome);
        rig.Stage.RunUntil(() => success != null, seconds: 300);

        Assert.Equal((false, "good"), (success, File.ReadAllText(path)));
        Assert.StartsWith(error, downloads.Latest!.error);
    }

    [Fact]
    public void ABundleIsFetchedOnceAndThenComesFromTheCache()
    {
        AssetBundleDownloader bundles = NewDownloader();
        Assert.NotNull(Load(bundles, "text"));
        // With the host down, the second load can succeed only from the cache.
        LocalContentHost.Fault = LocalContentHost.Faults.Down;
        Assert.NotNull(Load(bundles, "text"));
        Assert.Single(fetched, id => id == "text");
    }

    /// <summary>
    /// "text" is started three times before null comes back, while the id that climbs with ../ is
    /// refused without a start. Either way one error is left.
    /// </summary>
    [Theory]
    [InlineData("text", 3)]
    [InlineData("../../keys", 0)]
    public void ABundleThatCannotBeHadIsAnsweredWithNothing(string id, int attempts)
    {
        LocalContentHost.Fault = LocalContentHost.Faults.Empty;
        Assert.Null(Load(NewDownloader(), id));
        Assert.Equal(attempts, fetched.Count(each => each == id));
        Assert.Contains("failed after retries", Assert.Single(rig.Stage.TakeErrors()));
    }

    /// <summary>
    /// The file holds four bytes, so a limit of 100 lets it through and 3 does not.
    /// </summary>
    [Theory]
    [InlineData("inside.txt", 100, FetchOutcome.Success)]
    [InlineData("inside.txt", 3, FetchOutcome.NetworkFailure)]
    [InlineData("../../../../../../etc/passwd", 1 << 20, FetchOutcome.StatusError)]
    public void FilesAreReadOnlyInOurFoldersAndUpToALimit(string path, long limit, FetchOutcome outcome)
    {
        File.WriteAllText(Path.Combine(rig.Stage.Folder, "inside.txt"), "four");
        using HttpFetch fetch = new HttpFetch($"file://{rig.Stage.Folder}/{path}") { Limit = limit }.Start();
        SpinWait.SpinUntil(() => fetch.IsDone);
        Assert.Equal(outcome, fetch.Outcome);
    }

    void MetaAnalytics.IAssetBundleAnalytics.OnBundleStartDownload(string bundleId) => fetched.Add(bundleId);

    void MetaAnalytics.IAssetBundleAnalytics.OnBundleRequested(string bundleId) { }

    void MetaAnalytics.IAssetBundleAnalytics.OnBundleEndDownload(string bundleId, string? error, ulong bytesSent, long duration) { }

    private AssetBundleDownloader NewDownloader()
    {
        MetaAnalytics.assetBundleAnalyticsHandler = this;
        rig.Stage.Add().Add<AssetBundleDownloaderService>();
        return new AssetBundleDownloader(host.Address, isLocal: false);
    }

    private string? Load(AssetBundleDownloader bundles, string id)
    {
        // A list tells a null answer from no answer, and Single fails if the callback came twice.
        List<string?> answers = [];
        bundles.DownloadOrGetSingleAssetFromCache<string>(id, (asset, _) => answers.Add(asset));
        rig.Stage.RunUntil(() => answers.Count > 0, seconds: 300);
        return Assert.Single(answers);
    }
}
