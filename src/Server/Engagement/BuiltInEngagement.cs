using CorvaneVantorSDK;

namespace Server.Engagement;

/// <summary>The engagement service beside the built-in server. It begins to listen when it is first asked for its address.</summary>
public sealed class BuiltInEngagement
{
    /// <summary>
    /// Begins the addresses that it gives out, and those of our own pages in the texts. Its port differs from run to run,
    /// but pictures are cached, and impressions kept, by their addresses.
    /// </summary>
    public const string Alias = "http://moonlit-vault.localhost";

    private readonly Lazy<LoopbackWebServer> web;

    static BuiltInEngagement() => World.ShuttingDown += Uninstall;

    private BuiltInEngagement() => web = new(() => new LoopbackWebServer(Answer));

    public static BuiltInEngagement? Current { get; private set; }

    public EngagementService Service { get; } = new(BuiltInConnection.Settings);

    /// <summary>For scripts: what becomes of each request in place of an answer; null from it hangs up.</summary>
    public Func<WebCall, WebAnswer?>? Trouble { get; set; }

    /// <summary>For the present world.</summary>
    public static void Install()
    {
        BuiltInEngagement installed = Current ??= new BuiltInEngagement();
        PointTo(() => installed.web.Value.Root);
    }

    /// <summary>The present world uses the service of another server, which has it on the port of its socket.</summary>
    public static void GiveWayTo(Uri server)
    {
        Uninstall();
        PointTo(() => $"{(server.Scheme is "wss" or "https" ? "https" : "http")}://{server.Authority}");
    }

    private static void PointTo(Func<string> root) => VantorConnectInternal.LocalBackendAddress = Internet.Aliases[Alias] = root;

    private static void Uninstall()
    {
        (VantorConnectInternal.LocalBackendAddress, Internet.Lag) = (null, null);
        Internet.Aliases.TryRemove(Alias, out _);
        if (Current?.web.IsValueCreated == true)
            Current.web.Value.Dispose();
        Current?.Service.Dispose();
        Current = null;
    }

    private WebAnswer? Answer(WebCall call) => Trouble is { } trouble ? trouble(call) : Service.Answer(call with { Root = Alias });
}
