/*
 * Records load and screen time impressions in the cache and sends copies of all waiting events,
 * user by user, at the start and then at a fixed interval. OnEventsSent takes confirmed events out
 * of the cache; after a failure they stay and go out again in the next round. Impression URLs are
 * called here too: at every load, and once per session and URL when an event with screen time is
 * about to be sent. Pending events are written to disk on request and when the component is
 * destroyed.
 */
using Vq8;

namespace CorvaneVantorSDK;

/// <summary>Gathers the trackers' impressions into pending events and sends them until the backend confirms them.</summary>
public sealed class VantorInGameAdImpressionEventHandler : Component
{
    public const float SendEventsIntervalSeconds = 30;

    private const string CacheFileName = "VantorPendingInGameAdImpressionEvents.idb";

    /// <summary>
    /// Held in memory only, so "once per session" is counted over the life of this component.
    /// </summary>
    private readonly Dictionary<string, List<string>> postedBackImpressionUrlsBySessionId = [];
    private VantorInGameAdImpressionEventCache? cache;

    /// <summary>The events name their users, so each server's lie apart.</summary>
    public static string CacheFilePath => Path.Combine(Folders.Persistent, ServerMessenger.serverMark.Replace(':', '_') + CacheFileName);

    // An impression may come before the first frame.
    private VantorInGameAdImpressionEventCache Cache => cache ??= LoadCache();

    public void PushInGameAdLoadImpression(
        string userId,
        string? sessionId,
        string textureId,
        string? surfaceId,
        string gameObjectName,
        string campaignId,
        string assetImageUrl,
        IReadOnlyList<string>? impressionUrls
    )
    {
        long now = DateTimeUtils.ParseUtcUnixTimeMilliseconds(Clock.UtcNow);
        VantorInGameAdImpressionEvent? pending = Cache.GetOrCreatePendingEvent(
            userId,
            sessionId,
            textureId,
            surfaceId,
            gameObjectName,
            campaignId,
            assetImageUrl,
            impressionUrls,
            now
        );
        if (pending is null)
            return;

        // The event belongs to the cache, so raising the count here is enough for the next round
        // to send it.
        pending.LoadCount++;
        // Every load calls the URLs again; the once-per-session list plays no part here.
        foreach (string url in pending.ImpressionUrls ?? [])
            CallImpressionUrl(url);
    }

    public void PushInGameAdScreenTimeImpression(
        string userId,
        string? sessionId,
        string textureId,
        string? surfaceId,
        string gameObjectName,
        string campaignId,
        string assetImageUrl,
        IReadOnlyList<string>? impressionUrls,
        long startTimeMilliseconds,
        long endTimeMilliseconds
    )
    {
        // The start time only goes into the id, and only if a new event is made.
        VantorInGameAdImpressionEvent? pending = Cache.GetOrCreatePendingEvent(
            userId,
            sessionId,
            textureId,
            surfaceId,
            gameObjectName,
            campaignId,
            assetImageUrl,
            impressionUrls,
            startTimeMilliseconds
        );
        // Must go to the end of the list, because the cache drops confirmed screen times from its
        // front.
        pending?.ScreenTimes.Add(new ScreenTime(startTimeMilliseconds, endTimeMilliseconds));
    }

    /// <summary>
    /// Uses the field and not the property: if no cache was ever needed there is nothing to save,
    /// and none should be loaded for it.
    /// </summary>
    public void WritePendingAdImpressionEventsToDisk() => cache?.WritePendingEventsByUserIdToDisk();

    protected override void OnStart() => StartRoutine(SendEventsForEver());

    protected override void OnDestroy() => WritePendingAdImpressionEventsToDisk();

    private static VantorInGameAdImpressionEventCache LoadCache()
    {
        var loaded = new VantorInGameAdImpressionEventCache();
        loaded.Init(CacheFilePath);
        return loaded;
    }

    /// <summary>
    /// The result is discarded, so a failed call is neither noticed nor repeated.
    /// </summary>
    private static void CallImpressionUrl(string url) => _ = VantorWeb.SendWebRequest(VantorWebRequest.Get(url));

    private IEnumerator SendEventsForEver()
    {
        var interval = Wait.RealSeconds(SendEventsIntervalSeconds);
        while (true)
        {
            // A list of its own, so that a user added to the cache while sending does not break
            // the loop. The event lists inside are still the live ones.
            var waiting = Cache.PendingEventsByUserId.Where(user => user.Value.Count > 0).ToList();
            foreach ((string userId, List<VantorInGameAdImpressionEvent> events) in waiting)
                SendEvents(userId, events);

            yield return interval;
        }
    }

    private void SendEvents(string userId, List<VantorInGameAdImpressionEvent> events)
    {
        events.ForEach(PostBackOncePerSession);

        // Copies, so that the confirmation covers what was sent and not what has been seen since.
        VantorConnectInternal
            .baseInstance.Live()
            ?.SendInGameAdImpressionEvents(userId, events.ConvertAll(each => each.Copy()), OnEventsSent);
    }

    private void PostBackOncePerSession(VantorInGameAdImpressionEvent pending)
    {
        // Without a session there is nothing to count "once" by, and without screen time the ad
        // has not been seen yet.
        if (pending is not { SessionId: { Length: > 0 } sessionId, ScreenTimes.Count: > 0, ImpressionUrls: { } urls })
            return;

        if (!postedBackImpressionUrlsBySessionId.TryGetValue(sessionId, out List<string>? postedBack))
            postedBackImpressionUrlsBySessionId[sessionId] = postedBack = [];
        // The filter runs as the loop advances, after earlier URLs were noted, so [u, u] leads to
        // one call.
        foreach (string url in urls.Where(url => !postedBack.Contains(url)))
        {
            postedBack.Add(url);
            CallImpressionUrl(url);
        }
    }

    private void OnEventsSent(string? userId, List<VantorInGameAdImpressionEvent> events, VantorConnectResponseCode code, string? message)
    {
        // The answer can arrive after this component has been destroyed.
        if (!IsAlive)
            return;

        // With any other code the events keep their ids and are sent again, along with what they
        // have gained meanwhile.
        if (code == VantorConnectResponseCode.IOk)
            Cache.RemovePendingEvents(userId, events);
        else
            Log.Error(string.IsNullOrEmpty(message) ? $"{code}" : message);
    }
}
