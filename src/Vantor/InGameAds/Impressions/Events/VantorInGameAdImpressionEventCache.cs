/*
 * Keeps the impressions of each user that the backend has yet to confirm. GetOrCreatePendingEvent
 * finds the event that matches an impression's place, ad and URLs or adds one, and the caller then
 * raises the counts on the returned object. RemovePendingEvents takes a confirmed copy off the
 * pending event with the same id and saves the result. Lists and events are handed out live, not
 * as copies, so what a caller changes in them changes in the cache.
 */
using LogFlags = CorvaneVantorSDK.VantorInGameAdImpressionEventCacheLogFlags;

namespace CorvaneVantorSDK;

/// <summary>Each user's pending events. An impression leaves it only when the backend has confirmed that very impression.</summary>
public sealed partial class VantorInGameAdImpressionEventCache
{
    private const int EventIdAttempts = 256;
    private const int EventIdRandomLength = 32;

    static VantorInGameAdImpressionEventCache() => World.ShuttingDown += () => GlobalLogFlags = LogFlags.None;

    public static LogFlags GlobalLogFlags { get; set; }

    /// <summary>
    /// A user's entry stays when its list runs empty, so readers must expect empty lists.
    /// </summary>
    public OrderedDictionary<string, List<VantorInGameAdImpressionEvent>> PendingEventsByUserId { get; private set; } = [];

    /// <summary>None only when no free id was found.</summary>
    public VantorInGameAdImpressionEvent? GetOrCreatePendingEvent(
        string userId,
        string? sessionId,
        string textureId,
        string? surfaceId,
        string gameObjectName,
        string campaignId,
        string assetImageUrl,
        IReadOnlyList<string>? impressionUrls,
        long newEventUtcUnixTimeMilliseconds
    )
    {
        ArgumentNullException.ThrowIfNull(userId);
        ArgumentNullException.ThrowIfNull(textureId);
        ArgumentNullException.ThrowIfNull(gameObjectName);
        ArgumentNullException.ThrowIfNull(campaignId);
        ArgumentNullException.ThrowIfNull(assetImageUrl);

        List<VantorInGameAdImpressionEvent> events = GetOrCreatePendingEvents(userId);
        foreach (VantorInGameAdImpressionEvent pending in events)
        {
            // Strings compare exactly, and null differs from "", so callers must fill absent
            // values the same way each time or one ad splits into several events.
            bool samePlace = (pending.TextureId, pending.SurfaceId, pending.GameObjectName) == (textureId, surfaceId, gameObjectName);
            bool sameAd = (pending.SessionId, pending.CampaignId, pending.AssetImageUrl) == (sessionId, campaignId, assetImageUrl);
            if (samePlace && sameAd && MatchesUrls(pending, impressionUrls))
                return pending;
        }

        if (CreateEventIdOrWarn(newEventUtcUnixTimeMilliseconds) is not { } eventId)
            return null;

        events.Add(new(eventId, sessionId, textureId, surfaceId, gameObjectName, campaignId, assetImageUrl, impressionUrls));
        Report(LogFlags.AddEvent, "#FF6666", "Added pending event: " + eventId);
        // This is the stored object itself; counts added to it by the caller need no further call.
        return events[^1];
    }

    public List<VantorInGameAdImpressionEvent> GetOrCreatePendingEvents(string userId)
    {
        ArgumentNullException.ThrowIfNull(userId);
        if (!PendingEventsByUserId.TryGetValue(userId, out List<VantorInGameAdImpressionEvent>? events))
            PendingEventsByUserId.Add(userId, events = []);
        return events;
    }

    /// <summary>Takes out what the given events hold. What a pending event has gained over its given copy stays, under a new id.</summary>
    public void RemovePendingEvents(string? userId, IReadOnlyList<VantorInGameAdImpressionEvent>? events)
    {
        if (
            userId is null
            || events is not { Count: > 0 }
            || !PendingEventsByUserId.TryGetValue(userId, out List<VantorInGameAdImpressionEvent>? pending)
        )
        {
            return;
        }

        // The given list may be the pending list itself, and removing from that while looping over
        // it would throw.
        VantorInGameAdImpressionEvent[] confirmed = [.. events];
        foreach (VantorInGameAdImpressionEvent sent in confirmed)
        {
            // Matching goes by id alone. An id that is no longer pending is skipped, so a second
            // confirmation of the same event takes nothing off twice.
            int index = pending.FindIndex(each => each.EventId == sent.EventId);
            if (index < 0)
                continue;

            // With 3 loads and 5 screen times pending, and 2 and 4 sent, an event with 1 load and
            // the last screen time takes the same place in the list.
            if (Remainder(pending[index], sent) is { } remainder)
                pending[index] = remainder;
            else
                pending.RemoveAt(index);
        }

        Report(LogFlags.RemoveEvents, "#FF9999", "Removed pending events: " + string.Join(", ", confirmed.Select(sent => sent.EventId)));
        WritePendingEventsByUserIdToDisk();
    }

    /// <summary>
    /// Joins the time, an underscore and 32 random characters, so a 13-digit time gives an id of
    /// 46. Draws again while the id is taken by a pending event of any user, and returns null after
    /// maxAttemptCount draws.
    /// </summary>
    public string? CreateEventId(long utcUnixTimeMilliseconds, int maxAttemptCount)
    {
        if (maxAttemptCount <= 0)
            throw new ArgumentOutOfRangeException(nameof(maxAttemptCount), "maxAttemptCount must be positive.");

        for (int attempt = 0; attempt < maxAttemptCount; attempt++)
        {
            string candidate =
                $"{utcUnixTimeMilliseconds}_{string.Concat(Enumerable.Range(0, EventIdRandomLength).Select(_ => DrawCharacter()))}";
            if (!IsEventIdReserved(candidate))
                return candidate;
        }
        return null;
    }

    public bool IsEventIdReserved(string eventId) =>
        PendingEventsByUserId.Values.Any(events => events.Exists(pending => pending.EventId == eventId));

    /// <summary>
    /// An event stored without URLs matches whatever is given. One with URLs needs the same ones in
    /// the same order: [a, b] does not match [b, a] or null.
    /// </summary>
    private static bool MatchesUrls(VantorInGameAdImpressionEvent pending, IReadOnlyList<string>? urls) =>
        pending.ImpressionUrls is null || (urls is not null && pending.ImpressionUrls.SequenceEqual(urls));

    // Not the world's dice: a round must not go differently for the ads that somebody happened to look at.
    private static char DrawCharacter() =>
        (char)(
            Random.Shared.NextSingle() switch
            {
                < 0.33f => '0' + Random.Shared.Next(10),
                < 0.67f => 'A' + Random.Shared.Next(26),
                _ => 'a' + Random.Shared.Next(26),
            }
        );

    private static void Report(LogFlags flag, string colour, string text) =>
        LogUtils.ConditionalLog(GlobalLogFlags, flag, colour, nameof(VantorInGameAdImpressionEventCache), text);

    private string? CreateEventIdOrWarn(long utcUnixTimeMilliseconds)
    {
        string? eventId = CreateEventId(utcUnixTimeMilliseconds, EventIdAttempts);
        if (eventId is null)
            Log.Warning("Could not create event ID. Event data will be lost.");
        return eventId;
    }

    /// <summary>
    /// Null means that nothing is left to send, or that no id was free; in both cases the caller
    /// removes the event.
    /// </summary>
    private VantorInGameAdImpressionEvent? Remainder(VantorInGameAdImpressionEvent pending, VantorInGameAdImpressionEvent sent)
    {
        VantorInGameAdImpressionEvent rest = pending.Copy();
        rest.LoadCount -= sent.LoadCount;
        // Relies on screen times being added at the end, so that the sent ones are the first: 5
        // pending and 3 sent leave the last 2.
        rest.ScreenTimes = [.. pending.ScreenTimes.Skip(sent.ScreenTimes.Count)];
        if (rest.LoadCount <= 0 && rest.ScreenTimes.Count == 0)
            return null;
        if (CreateEventIdOrWarn(DateTimeUtils.ParseUtcUnixTimeMilliseconds(Clock.UtcNow)) is not { } eventId)
            return null;

        // The old id now stands for what was confirmed. The remainder needs its own, or a repeated
        // confirmation of the old one would remove it unsent.
        rest.EventId = eventId;
        return rest;
    }
}
