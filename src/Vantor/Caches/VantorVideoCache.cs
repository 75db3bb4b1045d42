/*
 * Answers a request for a video from the disk when its file is there, and otherwise downloads it
 * in a routine on the host. While an address is in _downloads, further requests for it only join
 * _listeners. When the routine ends, Finish takes the address out, answers the listeners and then
 * the caller that started the download.
 */
namespace CorvaneVantorSDK;

/// <summary>Turns a film's address into a file on this machine, with one download however many ask.</summary>
public sealed class VantorVideoCache(Component host)
{
    private const int LARGEST_VIDEO = 64 << 20;

    private readonly HashSet<string> _downloads = [];
    private readonly Listeners<string?> _listeners = new();

    /// <param name="filePath">Null when the download or the write has failed.</param>
    public delegate void OnGetVideo(string url, string? filePath);

    public void GetVideoAsync(string url, OnGetVideo? callback)
    {
        ArgumentNullException.ThrowIfNull(url);
        // Asked before the disk, so a second request for an address under way waits for that
        // download instead of starting another.
        if (_downloads.Contains(url))
            AddVideoDownloadListener(url, Answer);
        else if (GetVideoFilePathOnDisk(url) is { } kept)
            Answer(kept);
        else
            StartVideoDownload(url, Answer);

        void Answer(string? path) => callback?.Invoke(url, path);
    }

    public string? GetVideoFilePathOnDisk(string url) =>
        VantorAssetCache.GetVideoCacheFilePath(url) is var path && VantorAssetCache.FileExistsInCache(path) ? path : null;

    private static bool WriteVideoToDisk(string? cacheFilePath, byte[] bytes) =>
        IOUtils.Attempt(() => VantorAssetCache.WriteBytesToCache(cacheFilePath, bytes));

    private static IEnumerator DownloadVideoAsync(string url, Action<string?> callback)
    {
        Task<byte[]?> download = Download.Bytes(url, LARGEST_VIDEO);
        yield return Wait.Until(() => download.IsCompleted);
        string? path = VantorAssetCache.GetVideoCacheFilePath(url);
        // The path is handed on only when bytes came and their write succeeded, so a receiver can
        // take a non-null path as a written file.
        callback(download.Result is { } bytes && WriteVideoToDisk(path, bytes) ? path : null);
    }

    private void StartVideoDownload(string url, Action<string?> callback)
    {
        // Marked before the routine starts, because Finish removes the mark; the other way round,
        // a routine that ended at once would leave the address marked for good.
        _downloads.Add(url);
        host.StartRoutine(DownloadVideoAsync(url, Finish));

        void Finish(string? path)
        {
            // Removed before anyone is answered, so a callback that asks for the address again
            // finds the file or starts a new download instead of joining the finished one.
            _downloads.Remove(url);
            FinishVideoDownloadListeners(url, path);
            callback(path);
        }
    }

    private void AddVideoDownloadListener(string url, Action<string?> listener) => _listeners.Add(url, listener);

    private void FinishVideoDownloadListeners(string url, string? filePath) => _listeners.Answer(url, filePath);
}
