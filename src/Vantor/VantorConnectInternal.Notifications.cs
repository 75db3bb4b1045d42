/*
 * Requests notifications once or by polling. StartPollingNotifications stores the callback and
 * starts a routine for the user; the routine sends a request at each interval, and
 * InternalOnNotificationsPolled takes out what was delivered before and calls the callback with
 * the rest. Three dictionaries, keyed by user id, hold the routine, the callback and the delivered
 * ids. Stopping clears the first two but keeps the ids, so a restart does not repeat old
 * notifications. Single requests neither use nor change these records.
 */
namespace CorvaneVantorSDK;

public partial class VantorConnectInternal
{
    private readonly Dictionary<string, Routine> _pollNotificationsRoutinesByUserId = [];
    /// <summary>
    /// An entry means that polling is wanted; a reply that finds none is dropped.
    /// </summary>
    private readonly Dictionary<string, OnNotificationsPolled> _pollNotificationsCallbacksByUserId = [];
    private readonly Dictionary<string, HashSet<string>> _previouslyPolledNotificationIdsByUserId = [];

    public override void RequestNotifications(
        string? userId,
        IEnumerable<VantorNotificationType>? typeFilter,
        OnRequestNotificationsCompleted? onCompleted
    ) => InternalRequestNotifications(userId, typeFilter, VantorAPIRequestType.Single, onCompleted);

    public override void StartPollingNotifications(
        string userId,
        IEnumerable<VantorNotificationType>? typeFilter,
        float intervalSeconds,
        StartPollingNotificationsFlags flags,
        OnNotificationsPolled onPolled
    )
    {
        ArgumentNullException.ThrowIfNull(userId);
        ArgumentNullException.ThrowIfNull(onPolled);
        intervalSeconds = LimitPollingIntervalSeconds(intervalSeconds, NotificationPollingIntervalSecondsMin);
        // Has to happen before the routine starts, since its first answer may come at once and be
        // checked against the old ids.
        if (flags.HasFlag(StartPollingNotificationsFlags.ResetPreviouslyPolledNotifications))
            ResetPreviouslyPolledNotifications(userId);
        // Stored before the routine starts, or a first answer that comes at once would find no
        // receiver.
        _pollNotificationsCallbacksByUserId[userId] = onPolled;
        // Takes the old routine out of the dictionary as well, so the TryAdd below fails only if
        // the receiver has restarted the polling in the meantime.
        StopPollingRoutine(userId);
        Routine polling = StartRoutine(HandlePollingNotifications(userId, typeFilter, intervalSeconds));

        // The first answer may have come inside that call, and its receiver may have stopped or restarted the polling.
        if (!_pollNotificationsCallbacksByUserId.ContainsKey(userId) || !_pollNotificationsRoutinesByUserId.TryAdd(userId, polling))
            StopRoutine(polling);
        Log.Info($"Started polling notifications every {intervalSeconds} seconds.");
    }

    public override void StopPollingNotifications(string userId)
    {
        ArgumentNullException.ThrowIfNull(userId);
        // A request already under way is not cancelled. Its reply finds no callback and is
        // dropped, unless polling has been started again by then.
        _pollNotificationsCallbacksByUserId.Remove(userId);
        StopPollingRoutine(userId);
        Log.Info("Stopped polling notifications.");
    }

    protected virtual void ResetPreviouslyPolledNotifications(string userId) => _previouslyPolledNotificationIdsByUserId.Remove(userId);

    protected virtual IEnumerator HandlePollingNotifications(
        string userId,
        IEnumerable<VantorNotificationType>? typeFilter,
        float intervalSeconds
    )
    {
        var interval = Wait.RealSeconds(intervalSeconds);
        while (true)
        {
            // The reply is not awaited, so the interval runs from request to request and a slow
            // reply may still be out when the next one is sent. The loop has no end of its own;
            // StopRoutine ends it.
            InternalRequestNotifications(userId, typeFilter, VantorAPIRequestType.Concurrent, InternalOnNotificationsPolled);
            yield return interval;
        }
    }

    protected virtual void InternalOnNotificationsPolled(
        string? userId,
        List<VantorNotificationData>? notifications,
        VantorConnectResponseCode responseCode,
        string message
    )
    {
        // The reply may arrive after an await, when this component is already gone.
        if (this == null)
            return;
        // A failed poll is only logged. The routine goes on, so the next interval tries again.
        if (responseCode != VantorConnectResponseCode.IOk)
        {
            Log.Error(message);
            return;
        }

        // What nobody is there to receive is not recorded either: it may be a reward, and must come again.
        if (!_pollNotificationsCallbacksByUserId.TryGetValue(userId!, out OnNotificationsPolled? onPolled))
            return;
        // Records the ids before the callback runs, so if the callback restarts polling, an answer
        // that comes at once does not deliver them again.
        UpdatePolledNotifications(userId!, notifications!);
        if (notifications!.Count > 0)
            onPolled(userId!, notifications);
    }

    /// <summary>Takes out what was delivered before and records the rest. Of one id that comes twice, the later stays.</summary>
    protected virtual void UpdatePolledNotifications(string userId, List<VantorNotificationData> notifications)
    {
        // Runs backwards so that RemoveAt does not move entries still to be visited. With b
        // delivered before, the ids a, b, a shrink to the last a.
        for (int i = notifications.Count - 1; i >= 0; i--)
        {
            // Add returns false for an id already in the set. An entry that is null or has no id
            // cannot be recorded, so it stays in the list every time.
            if (notifications[i]?.id is { } id && !GetOrCreatePreviouslyPolledNotificationIds(userId).Add(id))
                notifications.RemoveAt(i);
        }
    }

    protected virtual HashSet<string> GetOrCreatePreviouslyPolledNotificationIds(string userId)
    {
        _previouslyPolledNotificationIdsByUserId.TryAdd(userId, []);
        return _previouslyPolledNotificationIdsByUserId[userId];
    }

    /// <summary>
    /// Serves single requests and polling alike; they differ only in the request type and in who
    /// receives the answer.
    /// </summary>
    protected virtual async void InternalRequestNotifications(
        string? userId,
        IEnumerable<VantorNotificationType>? typeFilter,
        VantorAPIRequestType requestType,
        OnRequestNotificationsCompleted? onCompleted
    )
    {
        VantorAPIResponse<List<VantorNotificationData>> reply = await GetAPI().RequestNotifications(userId, typeFilter, requestType);
        onCompleted?.Invoke(userId, reply.Data, reply.ResponseCode, reply.Message);
    }

    private static float LimitPollingIntervalSeconds(float intervalSeconds, float least)
    {
        // NaN fails this test too and so becomes least. An interval of 10 with a least of 30 logs
        // a warning and gives 30.
        if (intervalSeconds >= least)
            return intervalSeconds;
        Log.Warning($"Attempted to poll every {intervalSeconds} seconds. Clamping to every {least} seconds.");
        return least;
    }

    private void StopPollingRoutine(string userId)
    {
        // Does nothing for a user without a routine, so it can be called before every start.
        if (_pollNotificationsRoutinesByUserId.Remove(userId, out Routine? polling))
            StopRoutine(polling);
    }
}
