namespace CorvaneVantorSDK;

public sealed record VantorLocalTestAPIResponse(VantorConnectResponseCode ResponseCode, string? Message)
{
    public override string ToString() => $"{ResponseCode}: {Message}";

    /// <summary>The work is done, and its result handed out, only after a success.</summary>
    internal VantorAPIResponse<T> Then<T>(Func<T?> work) =>
        new(ResponseCode, Message, ResponseCode == VantorConnectResponseCode.IOk ? work() : default);
}
