/*
 * Takes events from the whole game and hands them to AnalyticsClient once a static gate is open.
 * SendEvent queues while Ready is false; SendMetaEvent, SendAttributionEvent and
 * SendEngagementEvent go past the gate. The component's OpenGate routine waits for a started Meta
 * with a session, then a limited time for the client, then sends the queue in order. Gate and
 * queue are static and outlive the component, so Forget resets them at World.ShuttingDown. The
 * private helpers at the end build payloads and JSON text for the class's other reports.
 */
namespace Heist;

/// <summary>
/// The one door through which the game reports what happens. Events may be raised at any time; those raised before the service is ready wait,
/// and none is dropped. The component only opens the gate.
/// </summary>
public sealed partial class MetaAnalytics : Component
{
    /// <summary>
    /// AnalyticsJson leaves this one value readable under its secret keys, where it masks others.
    /// </summary>
    public const string DISCONNECTED = "disconnected";

    private const string UNKNOWN = "unknown";
    private const string NONE = "none";

    /// <summary>The boot waits for the gate, so a service that never starts must not keep it shut.</summary>
    private const float SERVICE_PATIENCE_SECONDS = 15;

    /// <summary>Whether purchases with a test receipt count as revenue.</summary>
    public static bool reportDevIAPs;

    /// <summary>
    /// Oldest first. It holds the payload objects themselves, so a caller must not change one after
    /// raising the event.
    /// </summary>
    private static readonly Queue<QueuedEvent> queuedMetaEvents = new();
    private static string buildId = UNKNOWN;
    private static MetaAnalytics? instance;

    /// <summary>
    /// A static constructor runs once per process, so Forget is subscribed once however many
    /// components are created.
    /// </summary>
    static MetaAnalytics() => World.ShuttingDown += Forget;

    public static bool Ready { get; private set; }

    public static AttributionDeepLinkHandler DeepLinkHandler { get; } = new();

    [ReturnsLive]
    private static ServerMessenger? Messenger() => Meta.Instance.Live()?.Messenger.Live();

    [ReturnsLive]
    private static PlayerProfile? ReadyProfile() => PlayerProfile.initialized ? PlayerProfile.instance.Live() : null;

    public static void SendEvent(string id, AnalyticsPayload? payload)
    {
        // A null payload becomes an empty one on both paths.
        if (Ready)
            SendMetaEvent(id, payload ?? []);
        else
            queuedMetaEvents.Enqueue(new QueuedEvent(id, payload ?? []));
    }

    public static void SendMetaEvent(string id, AnalyticsPayload payload) => SendToAnalyticsService(id, payload);

    /// <summary>Does not wait for the gate.</summary>
    public static void SendAttributionEvent(string id, AnalyticsPayload payload) => SendToAnalyticsService(id, payload);

    /// <summary>What the engagement SDK reports; it names and fills its events itself.</summary>
    public static void SendEngagementEvent(string id, IReadOnlyDictionary<string, object?>? values)
    {
        AnalyticsPayload payload = [];
        // With null values the loop runs over the new, still empty payload and adds nothing.
        // Otherwise the entries are copied, so later changes to the caller's dictionary do not
        // reach the event.
        foreach ((string key, object? value) in values ?? payload)
            payload.Add(key, value);
        SendAttributionEvent(id, payload);
    }

    /// <summary>
    /// Borrows a builder from the messenger, or makes one when there is no live messenger. Give it
    /// back with FreeJsonBuilder, which does nothing without a messenger.
    /// </summary>
    public static Json AllocateJsonBuilder() => Messenger()?.GetJsonBuilder() ?? new Json();

    public static void FreeJsonBuilder(Json json) => Messenger()?.AddJsonBuilder(json);

    public static string GetCurrentScreen()
    {
        // A live director decides alone: if its screen name is empty the scene's name is used, and
        // the two match HUDs are not asked.
        string? screen = FE.Director.instance.Live() is { } director
            ? director.GetCurrentScreenName()
            : SniperUI.instance.Live()?.Name ?? FE.ThiefHUD.instance.Live()?.Name;
        return Or(screen, Scenes.Active.Name);
    }

    public static string GetPlayerID() => Or(Dataset.userUniqueId, UNKNOWN);

    /// <summary>
    /// In whole milliseconds: 1.5 seconds gives 1500, and 0.0625 seconds, or 62.5, gives 62.
    /// </summary>
    public static long GetTimeSinceStartup() => ConvertTimeToMilliseconds(Clock.RealTime);

    /// <summary>Halves go to the even neighbour.</summary>
    public static int ConvertTimeToMilliseconds(float seconds) => (int)MathF.Round(seconds * 1000);

    public static DateTime FromUnixTime(long ms) => TimeHelper.MillisecondsSinceEpochToUTCTime(ms);

    public static string NormaliseClanID(string? clanID) => Or(clanID, UNKNOWN);

    public static bool IsSoloMode() => Matchmaking.soloMode;

    public static string GetDeviceID() => DeviceHelper.GetDeviceId();

    /// <summary>
    /// Has two answers only: whatever is not a carrier connection counts as wifi.
    /// DescribeReachability tells more cases apart.
    /// </summary>
    public static string GetNetworkConnection() => Internet.Reachability == Reachability.Carrier ? "mobile" : "wifi";

    public static void HandleLog(string logString, string stackTrace, LogKind type)
    {
        if (Stage.Log.IsFault(type))
            ReportError(logString, stackTrace);
    }

    /// <summary>Errors stay in the log: none is sent.</summary>
    public static void ReportError(string error, string stack) { }

    protected override void OnCreate()
    {
        buildId = $"{BuildVersion.stream}-{BuildVersion.version}";
        // The first component keeps the field, and a later one only logs an error.
        if (instance == null)
            instance = this;
        else
            Debug.LogError("Too many MetaAnalytics instances");
        InitialiseTutorial();
    }

    protected override void OnStart() => StartRoutine(OpenGate());

    protected override void OnDestroy()
    {
        // Destroying a surplus component must not clear the reference to the first.
        if (ReferenceEquals(instance, this))
            instance = null;
    }

    private static IEnumerator OpenGate()
    {
        ReportAnalyticsInitialised();
        // This wait has no time limit; the session id must be there before anything is let
        // through.
        while (Meta.Instance.Live() is not { Started: true } || string.IsNullOrEmpty(Messenger()?.sessionId))
            yield return null;
        // The patience is counted from here and not from the start of the run: with a session at 4
        // seconds, a silent service is given up at about 19.
        for (float since = Clock.RealTime; !AnalyticsClient.Initialized && Clock.RealTime - since < SERVICE_PATIENCE_SECONDS; )
            yield return null;

        Stage.Log.Written += HandleLog;
        // Ready is still false, so appStart joins the end of the queue, behind what was raised
        // earlier.
        ReportAppStart();
        Ready = true;
        // The loop does not yield, so events raised in later frames follow the queued ones.
        while (queuedMetaEvents.TryDequeue(out QueuedEvent waiting))
            SendMetaEvent(waiting.id, waiting.payload);

        // The gate is already open here, so waiting for the profile holds up only the notification
        // report.
        while (!PlayerProfile.initialized)
            yield return null;
        ReportPlayerInitialized();
    }

    private static void SendToAnalyticsService(string id, AnalyticsPayload payload) => AnalyticsClient.SendEvent(id, payload);

    private static string Or(string? text, string whenEmpty) => string.IsNullOrEmpty(text) ? whenEmpty : text;

    /// <summary>
    /// Makes a new payload at each call, as it must, since the client reads payloads later on
    /// another thread.
    /// </summary>
    private static AnalyticsPayload Fields(string key, object? value) => new AnalyticsPayload().With(key, value);

    /// <summary>A payload that begins with what the player is looking at.</summary>
    private static AnalyticsPayload Here() => Fields("UILocation", GetCurrentScreen());

    private static string JsonText(Action<Json> write)
    {
        Json json = AllocateJsonBuilder();
        write(json);
        // The text is taken before the builder goes back, because another user may then write to
        // it.
        string text = json.ToString();
        FreeJsonBuilder(json);
        return text;
    }

    /// <summary>
    /// Puts the static state back to its first values, so that a world started later in the same
    /// process begins with a closed gate. Events still queued are discarded.
    /// </summary>
    private static void Forget()
    {
        Stage.Log.Written -= HandleLog;
        queuedMetaEvents.Clear();
        Ready = false;
        reportDevIAPs = false;
        buildId = UNKNOWN;
        DeepLinkHandler.OnEventReceived = null;
        (assetBundleAnalyticsHandler, platformAnalyticsHandler) = (new NullAssetBundleAnalytics(), new NullGamePlatformAnalytics());
        ClearServerAssert();
    }

    private readonly record struct QueuedEvent(string id, AnalyticsPayload payload);
}
