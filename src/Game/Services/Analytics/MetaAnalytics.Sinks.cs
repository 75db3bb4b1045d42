/*
 * Gives bundle downloads and platform sign-ins an object to call at each step, so that the callers
 * need no null test. Both static fields start out with implementations whose methods do nothing,
 * and MetaAnalytics.Forget puts new ones back when the world shuts down.
 */
namespace Heist;

// Where the downloader and the sign-in report. Nobody reads either.
public sealed partial class MetaAnalytics
{
    /// <summary>
    /// Open to replacement from outside; a handler set here receives the calls until shutdown, when
    /// Forget overwrites it.
    /// </summary>
    public static IAssetBundleAnalytics assetBundleAnalyticsHandler = new NullAssetBundleAnalytics();
    public static IGamePlatformAnalytics platformAnalyticsHandler = new NullGamePlatformAnalytics();

    public interface IAssetBundleAnalytics
    {
        void OnBundleStartDownload(string bundleId);

        void OnBundleRequested(string bundleId);

        /// <param name="duration">In milliseconds.</param>
        void OnBundleEndDownload(string bundleId, string? error, ulong bytesSent, long duration);
    }

    public interface IGamePlatformAnalytics
    {
        void OnPlatformLoginAttempt(string platform, bool successful, string gamerId, string userName, string? error);
    }

    public sealed class NullAssetBundleAnalytics : IAssetBundleAnalytics
    {
        public void OnBundleStartDownload(string bundleId) { }

        public void OnBundleRequested(string bundleId) { }

        public void OnBundleEndDownload(string bundleId, string? error, ulong bytesSent, long duration) { }
    }

    public sealed class NullGamePlatformAnalytics : IGamePlatformAnalytics
    {
        public void OnPlatformLoginAttempt(string platform, bool successful, string gamerId, string userName, string? error) { }
    }
}
