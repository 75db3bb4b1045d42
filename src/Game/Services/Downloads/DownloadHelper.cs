/*
 * Fetches one file in two requests and puts it in place. Download starts Run, which asks for the
 * headers to learn size and hash, then streams the body into a temporary file, and last has a
 * worker thread check that file and move it over the target. The steps share one DownloadInfo; an
 * error left in it keeps the later steps from running and makes Run report failure. Size and hash
 * are fields of the component itself, so downloads have to run one at a time.
 */
using System.Security.Cryptography;

namespace Vq8;

/// <summary>Fetches the game's one large file. A good file is replaced only by one that has arrived whole, and then the game starts anew.</summary>
public sealed class DownloadHelper : Component
{
    /// <summary>The reply header in which a host names a file's SHA-256, in hexadecimal.</summary>
    public const string HASH_HEADER = "Content-SHA256";

    private static readonly TimeSpan HeadPatience = TimeSpan.FromMilliseconds(15000);

    /// <summary>
    /// Both come from the header reply. A size of 0 means none could be read and a null hash means
    /// none was announced; CheckAndInstall then leaves out the check concerned.
    /// </summary>
    private int downloadSize;
    private string? downloadHash;

    public delegate void OnDownloadProgressCallback(int received, int total, int percentage);

    public delegate void OnDownloadCompleteCallback(bool success);

    /// <summary>The download under way, or the last one.</summary>
    public DownloadInfo? Latest { get; private set; }

    public void Download(string url, string path, OnDownloadProgressCallback? cbProgress, OnDownloadCompleteCallback? cbDone)
    {
        Latest = new DownloadInfo(url, path) { cbProgress = cbProgress, cbDone = cbDone };
        StartRoutine(Run(Latest));
    }

    protected override void OnDestroy()
    {
        // Matches neither a missing download nor a finished one, so only one still running is
        // marked and loses its transfer.
        if (Latest is not { done: false } unfinished)
            return;
        unfinished.cancelled = true;
        unfinished.transfer?.Dispose();
    }

    private static void ReportProgress(DownloadInfo info, long received, int total)
    {
        // Called every frame, but the callback hears only of changes. As received starts at 0, a
        // first report of 0 bytes is dropped too.
        if (received == info.received)
            return;
        (info.received, info.total) = ((int)received, total);
        // The product is a long, so it does not overflow: 50,000,000 of 200,000,000 gives 25. An
        // unknown total gives 0, and more bytes than announced still give 100.
        info.percentage = total > 0 ? (int)Math.Min(100, 100 * received / total) : 0;
        info.cbProgress?.Invoke(info.received, info.total, info.percentage);
    }

    /// <summary>Runs off the frame. Answers what is wrong, or null when the file is in its place.</summary>
    private static string? CheckAndInstall(DownloadInfo info, int size, string? hash)
    {
        try
        {
            // The block closes the file before the move below, which Windows would refuse while it
            // is open.
            using (FileStream arrived = File.OpenRead(info.temp))
            {
                if (size > 0 && arrived.Length != size)
                    return $"incomplete download! {arrived.Length} != {size}";
                // ToHexString writes capitals, while a host may announce small letters.
                if (hash != null && !hash.Equals(Convert.ToHexString(SHA256.HashData(arrived)), StringComparison.OrdinalIgnoreCase))
                    return "damaged download! its hash is not the announced one";
            }
            // The target is first touched here, so each failure above leaves the earlier file as
            // it was.
            File.Move(info.temp, info.path, overwrite: true);
            return null;
        }
        catch (Exception e) when (AtomicFile.IsStorageFailure(e))
        {
            return e.Message;
        }
    }

    private IEnumerator Run(DownloadInfo info)
    {
        yield return StartRoutine(AskForSize(info));
        if (info.error == null)
            yield return StartRoutine(Transfer(info));

        (info.done, info.success) = (true, info.error == null);
        // By now done is set, so if the restart destroys this component, OnDestroy finds nothing
        // to cancel.
        if (info.success)
        {
            Preferences.SetText("obbdownloadedbuild", BuildVersion.version);
            DeviceHelper.activity.startActivity();
        }
        info.cbDone?.Invoke(info.success);
    }

    private IEnumerator AskForSize(DownloadInfo info)
    {
        using HttpFetch head = info.transfer = new HttpFetch(info.url) { HeadersOnly = true, Patience = HeadPatience }.Start();
        yield return StartRoutine(Transfers.Until(() => head.IsDone));
        if (head.Outcome != FetchOutcome.Success)
            info.error = head.Error;
        // A length that is missing, malformed or above 2,147,483,647 becomes 0, which is to say
        // unknown.
        downloadSize = int.TryParse(head.ReplyHeaders.GetValueOrDefault("Content-Length"), out int announced) ? announced : 0;
        downloadHash = head.ReplyHeaders.GetValueOrDefault(HASH_HEADER);
    }

    private IEnumerator Transfer(DownloadInfo info)
    {
        using HttpFetch body = info.transfer = new HttpFetch(info.url) { IntoFile = info.temp, Limit = int.MaxValue }.Start();
        yield return StartRoutine(Transfers.Until(() => body.IsDone, () => ReportProgress(info, body.Received, downloadSize)));
        // Bytes that came between the last frame's report and the end are reported here.
        ReportProgress(info, body.Received, downloadSize);
        if (body.Outcome != FetchOutcome.Success)
        {
            info.error = body.Error;
            yield break;
        }

        Task<string?> installing = Task.Run(() => CheckAndInstall(info, downloadSize, downloadHash));
        yield return StartRoutine(Transfers.Until(() => installing.IsCompleted));
        // The task has completed, so Result does not block the frame. Null means that the file is
        // installed.
        info.error = installing.Result;
    }

    public sealed class DownloadInfo(string url, string path)
    {
        public readonly string url = url;
        public readonly string path = path;
        /// <summary>
        /// It lies in the target's own folder, so the final move is a rename and not a copy across
        /// disks.
        /// </summary>
        public readonly string temp = path + ".download";
        public bool done;
        public bool success;
        public string? error;
        public bool cancelled;
        public int received;
        public int total;
        public int percentage;
        public OnDownloadProgressCallback? cbProgress;
        public OnDownloadCompleteCallback? cbDone;

        /// <summary>
        /// The header request first, then the body's; OnDestroy reaches whichever is current
        /// through it.
        /// </summary>
        internal HttpFetch? transfer;
    }
}
