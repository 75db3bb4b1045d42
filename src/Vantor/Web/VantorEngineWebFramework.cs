/*
 * Sends a request through the runtime's HttpFetch and turns the result into a VantorWebResponse.
 * An address outside the web is answered with status 0 instead of an exception. No state is kept
 * between calls, so there is nothing to dispose of.
 */
using System.Text;

namespace CorvaneVantorSDK;

/// <summary>The transport over the runtime's own requests, which follow redirects by their own rules.</summary>
public sealed class VantorEngineWebFramework : IVantorWebFramework
{
    public static readonly string UserAgent = string.Join(' ', VantorUserAgent.Products);

    public async Task<VantorWebResponse> SendWebRequest(VantorWebRequest request)
    {
        ArgumentNullException.ThrowIfNull(request);
        if (!Internet.IsWebAddress(request.Url))
            return new VantorWebResponse(0, "Not an http or https address.");

        // Only a POST has a body, and null Data becomes an empty one. A timeout of 0 or less waits
        // without limit.
        using var fetch = new HttpFetch(request.Url)
        {
            Body = request.Method == VantorWebMethod.Post ? Encoding.UTF8.GetBytes(request.Data ?? "") : null,
            Limit = VantorWeb.LARGEST_REPLY,
            MostRedirects = request.MaxRedirectCount,
            Patience = request.TimeoutSeconds > 0 ? TimeSpan.FromSeconds(request.TimeoutSeconds) : Timeout.InfiniteTimeSpan,
            Headers = { ["User-Agent"] = UserAgent, ["Content-Type"] = "application/json" },
        };
        // The outcome can be dropped: status, error and text are read from the fetch itself.
        await Errands.Run(fetch.RunAsync);
        return new VantorWebResponse(fetch.Status, fetch.Error, fetch.Text);
    }

    public void Dispose() { }
}
