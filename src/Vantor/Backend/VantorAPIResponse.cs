namespace CorvaneVantorSDK;

/// <summary>The outcome of one operation of a backend. A failure is a code, never an exception.</summary>
public sealed class VantorAPIResponse<T>(VantorConnectResponseCode responseCode, string? message, T? data = default)
{
    public T? Data { get; } = data;
    public VantorConnectResponseCode ResponseCode { get; } = responseCode;
    public string Message { get; } = message ?? "<null>";
}
