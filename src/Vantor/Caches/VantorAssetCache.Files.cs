/*
 * Names, lists, writes and deletes the cache's files on disk. All of it is static, so the texture,
 * video and QR code caches share one folder, one table of paths and one table of file sizes. An
 * address or key goes through PathOf to a path; a write then secures the folder, deletes old files
 * if the limit asks for it, writes, and records the size. FileExistsInCache answers from that size
 * table, so files must come and go through the methods here. Shutdown drops the state, and the
 * next use builds it again.
 */
using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace CorvaneVantorSDK;

// One flat folder that only its owner may list: the name of a QR code's file holds the prize's code.
public sealed partial class VantorAssetCache
{
    public const int DefaultMaxPathLength = 255;

    /// <summary>
    /// 256 &lt;&lt; 20 is 268,435,456 bytes, or 256 MB.
    /// </summary>
    private const long DEFAULT_DISK_LIMIT = 256 << 20;
    private const UnixFileMode OWNER_ONLY = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    /// <summary>
    /// Paths by key plus extension. A null value is kept too: it records that FormFilePath found no
    /// room for a name.
    /// </summary>
    private static readonly Dictionary<string, string?> FileNames = [];
    private static string? _cacheDirectory;
    /// <summary>
    /// Sizes in bytes by full path; null until somebody first asks for the list.
    /// </summary>
    private static Dictionary<string, long>? _fileSizes;

    static VantorAssetCache() =>
        World.ShuttingDown += () =>
        {
            _cacheDirectory = null;
            _fileSizes = null;
            DiskLimit = DEFAULT_DISK_LIMIT;
            FileNames.Clear();
        };

    /// <summary>Beyond so many bytes the oldest files go.</summary>
    public static long DiskLimit { get; set; } = DEFAULT_DISK_LIMIT;

    public static string CacheDirectory
    {
        get
        {
            if (_cacheDirectory == null)
            {
                // The field is set before CreateFolder runs, because CreateFolder reads this
                // property: with the field still null the getter would call itself without end.
                _cacheDirectory = Path.Combine(Folders.Cache, "Vantor");
                IOUtils.Attempt(CreateFolder);
            }
            return _cacheDirectory;
        }
    }

    /// <summary>Listed once, and kept up to date by the writes and deletes here.</summary>
    public static IReadOnlyCollection<string> CachedFiles => FileSizes.Keys;

    private static Dictionary<string, long> FileSizes => _fileSizes ??= ListFiles();

    /// <summary>
    /// Looks in the table, not on the disk, so a file that something else has removed still counts
    /// as there, and a read after this can fail.
    /// </summary>
    public static bool FileExistsInCache([NotNullWhen(true)] string? path) => path != null && FileSizes.ContainsKey(path);

    public static byte[] ReadBytesFromCache(string path) => File.ReadAllBytes(path);

    public static string ReadTextFromCache(string path) => File.ReadAllText(path);

    public static void WriteBytesToCache(string? path, byte[] bytes)
    {
        // PathOf gives null for an empty key or when the name has no room. The exception is an
        // IOException, like other failures of a write.
        if (path == null)
            throw new PathTooLongException($"No file can be named in {CacheDirectory}.");
        CreateFolder();
        // Before the write, so old files may go even if the write then fails.
        MakeRoomFor(bytes.Length);
        AtomicFile.Write(path, bytes, ownerOnly: true, waitsForDisk: false);
        // Recorded only once the write has returned; a write that throws adds no entry.
        FileSizes[path] = bytes.Length;
    }

    public static void WriteTextToCache(string? path, string text) => WriteBytesToCache(path, Encoding.UTF8.GetBytes(text));

    public static void DeleteFileFromCache(string? path)
    {
        IOUtils.DeleteFile(path);
        // Uses the field, not FileSizes, so a delete does not cause the folder to be listed. A
        // null path becomes "", which is no file's key, as Remove would throw on null.
        _fileSizes?.Remove(path ?? "");
    }

    public static void DeleteTextureFromDiskCache(string? url) => DeleteFileFromCache(GetTextureCacheFilePath(url ?? ""));

    public static void DeleteVideoFromDiskCache(string? url) => DeleteFileFromCache(GetVideoCacheFilePath(url ?? ""));

    public static void ClearCache()
    {
        IOUtils.ClearDirectory(CacheDirectory);
        _fileSizes?.Clear();
    }

    public static string? GetTextureCacheFilePath(string url)
    {
        ArgumentNullException.ThrowIfNull(url);
        return PathOf(url, "");
    }

    public static string? GetVideoCacheFilePath(string url)
    {
        ArgumentNullException.ThrowIfNull(url);
        return PathOf(url, ".mov");
    }

    /// <summary>
    /// User, prize and redemption code all go into the key, so two users of one device get separate
    /// files for the same prize.
    /// </summary>
    public static string? GetQRCodeCacheFilePath(string userId, IVantorReward reward)
    {
        ArgumentNullException.ThrowIfNull(userId);
        ArgumentNullException.ThrowIfNull(reward);
        return PathOf($"{userId}_{reward.id}_{reward.redemptionCode}", ".qr");
    }

    /// <summary>The key in an alphabet that cannot leave the folder, cut at the front if the path would be too long. Null when there is no room.</summary>
    public static string? FormFilePath(string? directory, string? key, string? extension, int maxPathLength = DefaultMaxPathLength)
    {
        // With a folder of 50 characters and ".mov", 255 - (50 + 1 + 4) leaves 200 for the name.
        // Base64 makes 4 characters of 3 bytes, so a key of up to 150 bytes fits whole.
        int room = maxPathLength - $"{directory}/{extension}".Length;
        if (string.IsNullOrEmpty(key) || room <= 0)
            return null;
        string name = Convert.ToBase64String(Encoding.UTF8.GetBytes(key)).Replace('/', '_').Replace('+', '-');
        return directory + Path.DirectorySeparatorChar + StringUtils.TruncateReverse(name, room) + extension;
    }

    private static string? PathOf(string key, string extension)
    {
        if (key == "")
            return null;
        // The extension is part of the table's key, since one address can be asked for both as a
        // texture and as a video.
        if (!FileNames.TryGetValue(key + extension, out string? path))
            FileNames[key + extension] = path = FormFilePath(CacheDirectory, key, extension);
        return path;
    }

    private static void CreateFolder()
    {
        Directory.CreateDirectory(CacheDirectory);
        // SetUnixFileMode throws on Windows.
        if (!OperatingSystem.IsWindows())
            File.SetUnixFileMode(CacheDirectory, OWNER_ONLY);
    }

    private static Dictionary<string, long> ListFiles()
    {
        FileInfo[] files = [];
        if (Directory.Exists(CacheDirectory))
            IOUtils.Attempt(() => files = new DirectoryInfo(CacheDirectory).GetFiles());
        // The paths are put together from CacheDirectory as FormFilePath does it, because the
        // table finds a file only by the very same string.
        return files.ToDictionary(file => Path.Combine(CacheDirectory, file.Name), file => file.Length);
    }

    private static void MakeRoomFor(long bytes)
    {
        // With 250 MB kept, 10 MB to come and a limit of 256 MB, the excess is 4 MB, and files go
        // until at least that much is freed. A file larger than the limit empties the folder and
        // is still written.
        long excess = FileSizes.Values.Sum() + bytes - DiskLimit;
        if (excess <= 0)
            return;
        // Age counts from the last write; reading a file does not make it younger. The loop runs
        // over a sorted copy, since each delete takes an entry out of FileSizes.
        foreach ((string path, long size) in FileSizes.OrderBy(file => File.GetLastWriteTimeUtc(file.Key)).ToList())
        {
            DeleteFileFromCache(path);
            excess -= size;
            if (excess <= 0)
                return;
        }
    }
}
