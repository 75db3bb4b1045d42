using System.Collections.Concurrent;
using System.Net;
using System.Text;

namespace Stage;

/// <summary>How an <see cref="HttpFetch"/> ended.</summary>
public enum FetchOutcome
{
    Pending,
    Success,

    /// <summary>No answer came; trying again may help.</summary>
    NetworkFailure,

    /// <summary>The answer was a status of 400 or more.</summary>
    StatusError,
}

/// <summary>One HTTP request that runs in the background while a routine polls <see cref="IsDone"/>. Also reads "file://" inside the game's own folders.</summary>
public sealed class HttpFetch(string address) : IDisposable
{
    private const string FilePrefix = "file://";

    private static readonly ConcurrentDictionary<int, HttpClient> ClientsByRedirects = [];

    private readonly CancellationTokenSource abort = new();
    private volatile FetchOutcome outcome;
    private long received;

    public Dictionary<string, string> Headers { get; } = [];

    /// <summary>With a body the request is a POST.</summary>
    public byte[]? Body { get; init; }

    /// <summary>Makes it a HEAD request.</summary>
    public bool HeadersOnly { get; init; }

    /// <summary>The reply is written to this file, and <see cref="Bytes"/> stays empty.</summary>
    public string? IntoFile { get; init; }

    /// <summary>A reply of more bytes is a failure.</summary>
    public long Limit { get; init; } = 256 << 20;

    /// <summary>Bytes so far.</summary>
    public long Received => Interlocked.Read(ref received);

    /// <summary>A redirect beyond so many is the reply.</summary>
    public int MostRedirects { get; init; } = 50;

    /// <summary>The request fails when no data has come for this long.</summary>
    public TimeSpan Patience { get; init; } = TimeSpan.FromSeconds(30);

    public FetchOutcome Outcome => outcome;

    public bool IsDone => outcome != FetchOutcome.Pending;

    public int Status { get; private set; }

    public string Error { get; private set; } = "";

    public Dictionary<string, string> ReplyHeaders { get; } = new(StringComparer.OrdinalIgnoreCase);

    public byte[] Bytes { get; private set; } = [];

    public string Text => Encoding.UTF8.GetString(Bytes);

    public HttpFetch Start()
    {
        _ = Task.Run(RunAsync);
        return this;
    }

    /// <summary>Gives the request up if it is still running.</summary>
    public void Dispose() => abort.Cancel();

    /// <summary>For a caller on another thread, in place of <see cref="Start"/>.</summary>
    public async Task<FetchOutcome> RunAsync()
    {
        try
        {
            await (address.StartsWith(FilePrefix, StringComparison.Ordinal) ? ReadFile(address[FilePrefix.Length..]) : Download());
            Error = Status < 400 ? "" : $"status {Status}";
            outcome = Status < 400 ? FetchOutcome.Success : FetchOutcome.StatusError;
        }
        catch (Exception e)
        {
            Error = e.Message;
            outcome = FetchOutcome.NetworkFailure;
        }
        return outcome;
    }

    private static bool IsOurs(string path) =>
        new[] { DataFiles.Root, Folders.Persistent, Folders.Cache }.Any(folder =>
            path.StartsWith(
                Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar,
                StringComparison.Ordinal
            )
        );

    private async Task ReadFile(string path)
    {
        path = Path.GetFullPath(path);
        if (!IsOurs(path))
            Status = (int)HttpStatusCode.Forbidden;
        else
            Status = (int)(File.Exists(path) ? HttpStatusCode.OK : HttpStatusCode.NotFound);
        if (Status >= 400 || HeadersOnly)
            return;
        using FileStream file = File.OpenRead(path);
        await Receive(file);
    }

    private async Task Download()
    {
        using HttpRequestMessage request = MakeRequest();
        abort.CancelAfter(Patience);
        HttpClient client = ClientsByRedirects.GetOrAdd(MostRedirects, Internet.CreateClient);
        using HttpResponseMessage reply = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, abort.Token);
        Status = (int)reply.StatusCode;
        foreach ((string name, IEnumerable<string> values) in reply.Headers.Concat(reply.Content.Headers))
            ReplyHeaders[name] = string.Join(", ", values);

        using Stream stream = await reply.Content.ReadAsStreamAsync(abort.Token);
        await Receive(stream);
    }

    private async Task Receive(Stream stream)
    {
        if (IntoFile != null)
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(IntoFile))!);
        using Stream target = IntoFile == null ? new MemoryStream() : File.Create(IntoFile);
        byte[] chunk = new byte[16384];
        for (int count; (count = await stream.ReadAsync(chunk, abort.Token)) > 0; abort.CancelAfter(Patience))
        {
            if (Interlocked.Add(ref received, count) > Limit)
                throw new IOException("The reply is too large.");
            target.Write(chunk, 0, count);
        }
        Bytes = (target as MemoryStream)?.ToArray() ?? [];
    }

    private HttpRequestMessage MakeRequest()
    {
        HttpMethod method = Body == null ? HttpMethod.Get : HttpMethod.Post;
        var request = new HttpRequestMessage(HeadersOnly ? HttpMethod.Head : method, Internet.Resolve(address));
        if (Body != null)
            request.Content = new ByteArrayContent(Body);
        foreach ((string name, string value) in Headers)
        {
            string printable = string.Concat(value.Select(c => c is >= ' ' and <= '~' ? c : '?'));
            if (!request.Headers.TryAddWithoutValidation(name, printable))
                request.Content?.Headers.TryAddWithoutValidation(name, printable);
        }
        return request;
    }
}
