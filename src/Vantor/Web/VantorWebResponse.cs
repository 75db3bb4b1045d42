namespace CorvaneVantorSDK;

/// <param name="StatusCode">0 when no response came.</param>
/// <param name="StatusDescription">The reason phrase, and what went wrong.</param>
public sealed record VantorWebResponse(long StatusCode = 0, string StatusDescription = "", string Data = "")
{
    public bool IsHttpError => StatusCode > 399;

    public bool IsNetworkError => StatusCode < 100;

    public override string ToString() => LogUtils.Masked($"{StatusCode} - {StatusDescription} - {Data}");
}
