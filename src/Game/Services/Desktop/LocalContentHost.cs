/*
 * Answers HTTP requests on a loopback port from files held in memory. The constructor starts the
 * listener and a background accept loop; a connection gets at most one answer and is then closed.
 * The files are packed on first use, by a request or by Publish, whichever comes first. Fault is
 * static, so it applies to every host, and it is read anew while requests are answered. Dispose
 * ends the loop by closing the listener and puts back the reachability assumed before.
 */
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;

namespace Heist;

/// <summary>A content host on this machine, for as long as it lives: the game's own tables and texts as bundles, their manifest, and all of them in one file.</summary>
public sealed class LocalContentHost : IDisposable
{
    public const string EXPANSION = "expansion.zip";

    private const int SLOW_PIECES = 40;

    public static readonly string[] BundleIds = ["tables", "text"];

    /// <summary>
    /// Port 0 lets the system pick a free port, so the real number is known only after Start.
    /// </summary>
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    /// <summary>
    /// Lazy runs PackFiles once even when several connections ask at the same moment; the others
    /// wait for its result.
    /// </summary>
    private readonly Lazy<Dictionary<string, byte[]>> files = new(PackFiles);
    /// <summary>
    /// Field initializers run before the constructor's body, so this still catches the value that
    /// the constructor then replaces.
    /// </summary>
    private readonly Reachability? assumedBefore = Internet.Assumed;

    static LocalContentHost() => World.ShuttingDown += () => Fault = Faults.None;

    public LocalContentHost()
    {
        Internet.Assumed = Reachability.Other;
        listener.Start();
        Address = $"http://{listener.LocalEndpoint}/";
        _ = Task.Run(Serve);
    }

    public enum Faults
    {
        None,

        /// <summary>Hangs up on everybody.</summary>
        Down,
        Slow,

        /// <summary>The expansion file is shorter than announced.</summary>
        Short,

        /// <summary>The expansion file has its length, but not its content.</summary>
        Damaged,

        /// <summary>The bundles arrive without content.</summary>
        Empty,
    }

    public static Faults Fault { get; set; }

    public string Address { get; }

    /// <summary>Adds a file; call it before that file is asked for.</summary>
    public void Publish(string path, byte[] file) => files.Value["/" + path] = file;

    public void Dispose()
    {
        listener.Dispose();
        Internet.Assumed = assumedBefore;
    }

    private static IEnumerable<(string Name, byte[] Content)> AssetsOf(string id) =>
        Directory
            .GetFiles(Path.Combine(DataFiles.Root, id))
            .Order()
            .Select(file => ($"{id}/{Path.GetFileName(file)}", File.ReadAllBytes(file)));

    private static Dictionary<string, byte[]> PackFiles()
    {
        const string Folder = $"/AssetBundles/{BuildVersion.stream}/{AssetBundleDownloader.PLATFORM}/";
        var manifest = new AssetBundleManifest();
        // Asset names begin with their bundle's id, so files of the same name in two folders stay
        // apart in the joint archive.
        var packed = new Dictionary<string, byte[]> { ["/" + EXPANSION] = AssetBundle.Pack(BundleIds.SelectMany(AssetsOf)) };
        foreach (string id in BundleIds)
        {
            string name = id + AssetBundleDownloader.assetBundleExtension;
            packed[Folder + name] = AssetBundle.Pack(AssetsOf(id));
            // The hash is taken over the packed bytes, which are what a client receives, so
            // packing has to come first.
            manifest.bundles[name] = Hashes.Md5(packed[Folder + name]);
        }
        // Written only after the loop, because the listing must hold the hash of each bundle.
        byte[] listing = Encoding.UTF8.GetBytes(JsonRecords.Write(manifest));
        packed[Folder + AssetBundleDownloader.PLATFORM] = AssetBundle.Pack([(AssetBundleManifest.FILE_NAME, listing)]);
        return packed;
    }

    private static byte[] Spoil(string path, byte[] file) =>
        Fault switch
        {
            Faults.Short when path.EndsWith(EXPANSION) => file[..^2],
            Faults.Damaged when path.EndsWith(EXPANSION) => new byte[file.Length],
            Faults.Empty when path.EndsWith(AssetBundleDownloader.assetBundleExtension) => [],
            _ => file,
        };

    private async Task Serve()
    {
        // Ends with the exception that closing the listener raises.
        while (true)
            _ = Answer(await listener.AcceptTcpClientAsync());
    }

    private async Task Answer(TcpClient client)
    {
        using NetworkStream line = client.GetStream();
        using TcpClient closedAfterwards = client;
        using var reader = new StreamReader(line);
        string[] request = (await reader.ReadLineAsync() ?? "").Split(' ');
        // Skips the headers up to the blank line. A connection that ends early gives null, which
        // also stops the loop.
        while (await reader.ReadLineAsync() is { Length: > 0 }) { }
        if (Fault == Faults.Down || request is not [var method, var path, _])
            return;

        string status = files.Value.TryGetValue(path, out byte[]? file) ? "200 OK" : "404 Not Found";
        file ??= [];
        // HEAD announces the true length, while GET sends the length of the spoilt body. The hash
        // below is of the unspoilt file in both cases, so a client can notice the difference.
        byte[] body = method == "HEAD" ? file : Spoil(path, file);
        string hash = $"{DownloadHelper.HASH_HEADER}: {Convert.ToHexStringLower(SHA256.HashData(file))}";
        await line.WriteAsync(
            Encoding.ASCII.GetBytes($"HTTP/1.1 {status}\r\nContent-Length: {body.Length}\r\n{hash}\r\nConnection: close\r\n\r\n")
        );
        if (method == "HEAD")
            return;
        // The + 1 keeps the piece size above zero, as Chunk demands, and the count at 40 or fewer:
        // 1000 bytes go out in 39 pieces of up to 26. With 50 ms after each, a slow download takes
        // about two seconds.
        foreach (byte[] piece in body.Chunk(body.Length / SLOW_PIECES + 1))
        {
            await line.WriteAsync(piece);
            await Task.Delay(Fault == Faults.Slow && path.EndsWith(EXPANSION) ? 50 : 0);
        }
    }
}
