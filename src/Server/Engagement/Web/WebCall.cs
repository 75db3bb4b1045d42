namespace Server.Engagement;

/// <summary>An HTTP request, whichever listener has read it.</summary>
/// <param name="Root">Scheme and host under which the caller knows this server; the addresses in the answer begin with it.</param>
/// <param name="Path">Without the query.</param>
public sealed record WebCall(string Root, string Method, string Path, string? ContentType = null, string Body = "")
{
    public const int LargestBody = 4 << 20;

    public bool IsPost => Method == "POST";
}
