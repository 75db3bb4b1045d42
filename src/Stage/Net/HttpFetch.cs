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

/// <summary>One HTTP request that runs in the background while a routine polls <see cref="IsDone"/>. Also reads "file://" and a raw path.</summary>
public sealed class HttpFetch(string address) : IDisposable
{
    private const string FilePrefix = "file://";
    private const int LargestBody = 256 << 20;

    private static readonly Lazy<HttpClient> Redirecting = new(() => MakeClient(redirects: true));
    private static readonly Lazy<HttpClient> Direct = new(() => MakeClient(redirects: false));

    private readonly CancellationTokenSource abort = new();
    private volatile FetchOutcome outcome;

    public Dictionary<string, string> Headers { get; } = [];

    /// <summary>With a body the request is a POST.</summary>
    public byte[]? Body { get; init; }

    public bool FollowRedirects { get; init; } = true;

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
        _ = Task.Run(Run);
        return this;
    }

    /// <summary>Gives the request up if it is still running.</summary>
    public void Dispose() => abort.Cancel();

    private static HttpClient MakeClient(bool redirects) =>
        new(new SocketsHttpHandler { AllowAutoRedirect = redirects, AutomaticDecompression = DecompressionMethods.GZip })
        {
            Timeout = Timeout.InfiniteTimeSpan,
        };

    private async Task Run()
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
    }

    private async Task ReadFile(string path)
    {
        Status = (int)(File.Exists(path) ? HttpStatusCode.OK : HttpStatusCode.NotFound);
        if (Status < 400)
            Bytes = await File.ReadAllBytesAsync(path, abort.Token);
    }

    private async Task Download()
    {
        using HttpRequestMessage request = MakeRequest();
        abort.CancelAfter(Patience);
        HttpClient client = (FollowRedirects ? Redirecting : Direct).Value;
        using HttpResponseMessage reply = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, abort.Token);
        Status = (int)reply.StatusCode;
        foreach (var (name, values) in reply.Headers.Concat(reply.Content.Headers))
            ReplyHeaders[name] = string.Join(", ", values);

        using Stream stream = await reply.Content.ReadAsStreamAsync(abort.Token);
        using var received = new MemoryStream();
        byte[] chunk = new byte[16384];
        for (int count; (count = await stream.ReadAsync(chunk, abort.Token)) > 0; abort.CancelAfter(Patience))
        {
            received.Write(chunk, 0, count);
            if (received.Length > LargestBody)
                throw new IOException("The reply is too large.");
        }
        Bytes = received.ToArray();
    }

    private HttpRequestMessage MakeRequest()
    {
        var request = new HttpRequestMessage(Body == null ? HttpMethod.Get : HttpMethod.Post, address);
        if (Body != null)
            request.Content = new ByteArrayContent(Body);
        foreach (var (name, value) in Headers)
        {
            string printable = string.Concat(value.Select(c => c is >= ' ' and <= '~' ? c : '?'));
            if (!request.Headers.TryAddWithoutValidation(name, printable))
                request.Content?.Headers.TryAddWithoutValidation(name, printable);
        }
        return request;
    }
}
