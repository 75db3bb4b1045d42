namespace CorvaneVantorSDK;

/// <summary>Every exchange with the backend and with outside ad servers goes through here. Callers go on on the main thread.</summary>
public static class VantorWeb
{
    /// <summary>A reply of more bytes is a failure.</summary>
    public const int LARGEST_REPLY = 4 << 20;

    static VantorWeb() => World.ShuttingDown += () => LogFlags = default;

    public static IVantorWebFramework? Framework { get; set; } = new VantorWebFramework();

    public static VantorWebLogFlags LogFlags { get; set; }

    public static async Task<VantorWebResponse> SendWebRequest(VantorWebRequest request)
    {
        if (LogFlags.HasFlag(VantorWebLogFlags.Requests))
            LogUtils.Log("#00FFFF", nameof(VantorWebRequest), $"{request}");
        VantorWebResponse response =
            Framework == null
                ? new VantorWebResponse(0, "VantorWeb is missing framework. Set it via SetFrameworkType.")
                : await Framework.SendWebRequest(request);
        if (LogFlags.HasFlag(VantorWebLogFlags.Responses))
            LogUtils.Log("#FFFF00", nameof(VantorWebResponse), $"{response}");
        return response;
    }

    public static void SetFrameworkType(VantorWebFrameworkType type)
    {
        Framework?.Dispose();
        Framework = type switch
        {
            VantorWebFrameworkType.Engine => new VantorEngineWebFramework(),
            VantorWebFrameworkType.Vantor => new VantorWebFramework(),
            _ => null,
        };
    }
}
