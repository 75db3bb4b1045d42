/*
 * Sends requests through a shared HttpClient and follows redirects itself. SendWebRequest loops
 * over the hops; Exchange carries out one of them off the main thread and returns the next
 * request, or null when the reply is final. What a hop learns is written into its Hop, from which
 * the response is built even after a failure. The count of exchanges and the disposed flag
 * together decide when the client may be released.
 */
using System.Net;
using System.Text;

namespace CorvaneVantorSDK;

/// <summary>The usual transport: one HTTP client for all exchanges, a time limit for each hop, and redirects followed by hand.</summary>
public sealed class VantorWebFramework : IVantorWebFramework
{
    // Made by the first exchange, off the main thread: it loads a dozen libraries.
    private readonly Lazy<HttpClient> _client = new(CreateClient);
    /// <summary>
    /// Changed only in SendWebRequest, outside the work given to other threads, so a plain int will
    /// do while callers start on the main thread.
    /// </summary>
    private int _exchanges;
    private bool _disposed;

    public static IReadOnlyList<string> UserAgent => VantorUserAgent.Products;

    public async Task<VantorWebResponse> SendWebRequest(VantorWebRequest request)
    {
        ArgumentNullException.ThrowIfNull(request);
        Hop hop = new();
        _exchanges++;
        try
        {
            for (VantorWebRequest? next = request; next != null; )
            {
                // A fresh one for each round, so that a second hop that times out does not report
                // the first one's redirect status.
                hop = new Hop();
                // Without a limit, float.MaxValue lets every ordinary lag pass.
                if (!await Errands.Reaches(next.Url, next.TimeoutSeconds < 1 ? float.MaxValue : next.TimeoutSeconds))
                    throw TimeoutOf(next);
                next = await Errands.Run(() => Exchange(next, hop));
            }
        }
        catch (Exception e)
        {
            Log.Exception(e);
            // Appends the messages of the whole exception chain to what the hop already knew. A
            // 302 with reason "Found" and no redirects left gives status 302 and "Found - Redirect
            // limit exceeded."
            for (Exception? cause = e; cause != null; cause = cause.InnerException)
                hop.Description = hop.Description == "" ? cause.Message : $"{hop.Description} - {cause.Message}";
        }
        // Reached after failures too, as the catch above takes them all. The count must fall
        // before ReleaseWhenDone reads it, or the last exchange would never release a disposed
        // client.
        _exchanges--;
        ReleaseWhenDone();
        return new VantorWebResponse((long)hop.Status, hop.Description, hop.Data);
    }

    /// <summary>Exchanges under way are finished first.</summary>
    public void Dispose()
    {
        _disposed = true;
        ReleaseWhenDone();
    }

    private static HttpClient CreateClient()
    {
        // With no automatic redirects the client hands 3xx responses back, which Exchange relies
        // on. The buffer limit makes an oversized reply fail while it is being read.
        HttpClient client = Internet.CreateClient(mostRedirects: 0);
        client.MaxResponseContentBufferSize = VantorWeb.LARGEST_REPLY;
        foreach (string product in UserAgent)
            client.DefaultRequestHeaders.UserAgent.ParseAdd(product);
        client.DefaultRequestHeaders.Accept.ParseAdd("*/*");
        return client;
    }

    private static TimeoutException TimeoutOf(VantorWebRequest request) =>
        new($"{nameof(VantorWebFramework)}: Timeout after {request.TimeoutSeconds} seconds");

    private static VantorWebRequest? Redirect(VantorWebRequest request, HttpResponseMessage response)
    {
        if (request.MaxRedirectCount <= 0)
            throw new HttpRequestException("Redirect limit exceeded.");

        VantorWebRequest asGet = request with { Method = VantorWebMethod.Get, Data = null };
        // A POST turns into a GET without body on 301 and 302; 303 does so for any method, and 307
        // repeats the request as it was. For 304 there is nowhere to go, so null makes Exchange
        // treat it as the final reply. 306 ends in the last arm.
        VantorWebRequest? next = (int)response.StatusCode switch
        {
            300 => throw new HttpRequestException("Ambiguous redirect."),
            301 or 302 => request.Method == VantorWebMethod.Post ? asGet : request,
            303 => asGet,
            304 => null,
            305 => throw new HttpRequestException("Proxy not supported."),
            307 => request,
            _ => throw new HttpRequestException($"Invalid status code: {response.StatusCode}"),
        };
        if (next == null)
            return null;

        Uri target = response.Headers.Location ?? throw new HttpRequestException("Response header is missing Location.");
        // Going from http to https is allowed, the way back is not.
        if (new Uri(request.Url!).Scheme == Uri.UriSchemeHttps && target.Scheme != Uri.UriSchemeHttps)
            throw new HttpRequestException("Redirect away from https refused.");
        return next with { Url = target.AbsoluteUri, MaxRedirectCount = request.MaxRedirectCount - 1 };
    }

    private void ReleaseWhenDone()
    {
        // Checking IsValueCreated avoids building a client merely to dispose of it. Both the end
        // of an exchange and Dispose come here, and whichever is later does the release.
        if (_disposed && _exchanges == 0 && _client.IsValueCreated)
            _client.Value.Dispose();
    }

    /// <summary>Runs off the main thread. Answers the request that the response asks for next, if any.</summary>
    private async Task<VantorWebRequest?> Exchange(VantorWebRequest request, Hop hop)
    {
        if (!Internet.IsWebAddress(request.Url))
            throw new HttpRequestException("Not an http or https address.");

        using var message = new HttpRequestMessage(new HttpMethod(request.Method!), Internet.Resolve(request.Url));
        if (request.Data != null)
            message.Content = new StringContent(request.Data, Encoding.UTF8, "application/json");
        using HttpResponseMessage response = await Send(message, request);
        (hop.Status, hop.Description) = (response.StatusCode, response.ReasonPhrase ?? "");
        // 308 lies outside the range and is returned as a final reply, like 200 or 404.
        if ((int)response.StatusCode is >= 300 and <= 307 && Redirect(request, response) is { } next)
            return next;
        hop.Data = await response.Content.ReadAsStringAsync();
        return null;
    }

    private async Task<HttpResponseMessage> Send(HttpRequestMessage message, VantorWebRequest request)
    {
        using var patience = new CancellationTokenSource();
        if (request.TimeoutSeconds > 0)
            patience.CancelAfter(TimeSpan.FromSeconds(request.TimeoutSeconds));
        try
        {
            // By default SendAsync completes only once the body is buffered, so the time limit
            // covers the body as well as the headers.
            return await _client.Value.SendAsync(message, patience.Token);
        }
        catch (OperationCanceledException) when (patience.IsCancellationRequested)
        {
            throw TimeoutOf(request);
        }
    }

    /// <summary>What is known of one response so far.</summary>
    private sealed class Hop
    {
        /// <summary>
        /// Stays 0 until a response arrives, which VantorWebResponse counts as a network error.
        /// </summary>
        public HttpStatusCode Status;
        public string Description = "";
        public string Data = "";
    }
}
