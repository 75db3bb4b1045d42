/*
 * Reports faults between client, server and rooms, device restrictions, sign-in and download
 * steps, each as one event through SendEvent. HandleServerAssert also keeps a readable sentence in
 * ServerAssertMessage, which stays until the next assert, ClearServerAssert or shutdown.
 */
namespace Heist;

// What went wrong between client, server and rooms; downloads.
public sealed partial class MetaAnalytics
{
    /// <summary>
    /// The member names are sent as text, so renaming one changes the reported data.
    /// </summary>
    public enum DeviceRestrictionType
    {
        DeviceLimitReached,
        OtherDevice,
    }

    /// <summary>The last value of ours that the server found implausible, in readable form.</summary>
    public static string ServerAssertMessage { get; private set; } = "";

    public static void ClearServerAssert() => ServerAssertMessage = "";

    public static void HandleServerAssert(List<ParseNode>? content)
    {
        // Type and reason must both be text that is not empty; otherwise no event goes out and the
        // earlier message stays.
        if (ParseNode.Member(content, "saType").value is not string { Length: > 0 } type)
            return;
        if (ParseNode.Member(content, "saReason").value is not string { Length: > 0 } reason)
            return;

        (float metric, float expected) = (Number("saMetric1"), Number("saExpected1"));
        // Reason "score" with metrics 12 and 10 reads "score: got 12, expected 10".
        ServerAssertMessage = $"{reason}: got {metric}, expected {expected}";
        SendEvent(
            "serverAssert",
            Here().With("saType", type).With("saReason", reason).With("saMetric1", metric).With("saExpected1", expected)
        );

        // A value already held as a double is used directly, and Whole reads the node only when it
        // is not; either is narrowed to float.
        float Number(string key) => (float)(ParseNode.Member(content, key).value as double? ?? Whole(ParseNode.Member(content, key)));
    }

    public static void OnNetworkDisconnectError(string method, DisconnectCause cause) =>
        SendEvent("plexoDisconnectError", Here().With("method", method).With("reason", cause));

    public static void OnNetworkRoomError(string method, object?[]? details)
    {
        SendEvent("plexoRoomError", Here().With("method", method).With("excuse1", Excuse(0)).With("excuse2", Excuse(1)));

        // Missing details, a short array and a null element all give unknown: with only "full" in
        // the array, excuse2 is unknown.
        string Excuse(int index) => details?.ElementAtOrDefault(index)?.ToString() ?? UNKNOWN;
    }

    /// <summary>
    /// Turned to text here because AnalyticsJson writes an enum value as its number.
    /// </summary>
    public static void OnDeviceRestriction(DeviceRestrictionType reason) =>
        SendEvent("deviceRestriction", Here().With("reason", reason.ToString()));

    public static void DownloadStart() => SendEvent("downloadStart", DescribeDownload());

    public static void DownloadProgress(int percent) => SendEvent("downloadProgress", DescribeDownload().With("percent_complete", percent));

    public static void DownloadComplete(bool success) => SendEvent("downloadComplete", DescribeDownload());

    public static void OnFbLogin(string userId, string? userName) =>
        SendEvent("FACEBOOK_LOGIN", Fields("fbid", userId).With("fbname", userName ?? ""));

    private static AnalyticsPayload DescribeDownload() => Fields("deviceid", GetDeviceID()).With("connection", GetNetworkConnection());
}
