namespace Server.Engagement;

/// <summary>An HTTP request, whichever listener has read it.</summary>
/// <param name="Root">Scheme and host under which the caller knows this server; the addresses in the answer begin with it.</param>
public sealed record WebCall(string Root, string Method, string Target, string? ContentType = null, string Body = "")
{
    public const int LargestBody = 4 << 20;

    /// <summary>The network address that it came from.</summary>
    public string Caller { get; init; } = "";

    public string Path => Target.Split('?')[0];

    public string Query => Target.Split('?', 2).ElementAtOrDefault(1) ?? "";

    public bool IsPost => Method == "POST";
}
