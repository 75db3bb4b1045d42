namespace Server.Engagement;

/// <summary>The engagement service beside the built-in server. It begins to listen when it is first asked for its address.</summary>
public sealed class BuiltInEngagement : IDisposable
{
    /// <summary>
    /// Begins the addresses that it gives out, and those of our own pages in the texts. Its port differs from run to run,
    /// but pictures are cached, and impressions kept, by their addresses.
    /// </summary>
    public const string Alias = "http://moonlit-vault.localhost";

    private readonly Lazy<LoopbackWebServer> web;

    public BuiltInEngagement() => web = new(() => new LoopbackWebServer(Answer));

    public EngagementService Service { get; } = new(BuiltInConnection.Settings);

    public string Root => web.Value.Root;

    /// <summary>For scripts: what becomes of each request in place of an answer; null from it hangs up.</summary>
    public Func<WebCall, WebAnswer?>? Trouble { get; set; }

    public void Dispose()
    {
        if (web.IsValueCreated)
            web.Value.Dispose();
        Service.Dispose();
    }

    private WebAnswer? Answer(WebCall call) => Trouble is { } trouble ? trouble(call) : Service.Answer(call with { Root = Alias });
}
