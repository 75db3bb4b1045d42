/*
 * Describes an exchange as an immutable record, made by Get or Post. A transport derives the
 * request for a redirect with a "with" expression, so the caller's own object stays as it was.
 */
namespace CorvaneVantorSDK;

public sealed record VantorWebRequest
{
    public const int DefaultTimeoutSeconds = 15;
    public const int DefaultMaxRedirects = 32;

    public string? Url { get; init; }

    public string? Method { get; init; }

    /// <summary>The body, in JSON.</summary>
    public string? Data { get; init; }

    /// <summary>For each hop; below 1 there is no limit.</summary>
    public int TimeoutSeconds { get; init; } = DefaultTimeoutSeconds;

    /// <summary>
    /// VantorWebFramework lowers it by one for each redirect it follows; at 0 the next one is an
    /// error.
    /// </summary>
    public int MaxRedirectCount { get; init; } = DefaultMaxRedirects;

    public static VantorWebRequest Get(
        string url,
        int timeoutSeconds = DefaultTimeoutSeconds,
        int maxRedirectCount = DefaultMaxRedirects
    ) =>
        new()
        {
            Url = url,
            Method = VantorWebMethod.Get,
            TimeoutSeconds = timeoutSeconds,
            MaxRedirectCount = maxRedirectCount,
        };

    /// <summary>
    /// Builds on Get and replaces method and body, so both share their defaults.
    /// </summary>
    public static VantorWebRequest Post(
        string url,
        string? data,
        int timeoutSeconds = DefaultTimeoutSeconds,
        int maxRedirectCount = DefaultMaxRedirects
    ) => Get(url, timeoutSeconds, maxRedirectCount) with { Method = VantorWebMethod.Post, Data = data };

    /// <summary>
    /// Masked because VantorWeb logs this text, address and body included, when request logging is
    /// on.
    /// </summary>
    public override string ToString() => LogUtils.Masked($"{Url} - {Method} - {Data}");
}
