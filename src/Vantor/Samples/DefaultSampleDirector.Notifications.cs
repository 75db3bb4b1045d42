/*
 * Polls notifications for the current user and also requests them on demand; both ways end in
 * HandleNotifications, which passes each reward to the reward handler. OnUserIDUpdated governs the
 * polling: it stops that of the previous user before it starts the next, and _previousUserId is
 * the only record of whom to stop. It runs from OnUserIDDone and after each usable campaign reply.
 */
using static CorvaneVantorSDK.VantorConnect;

namespace CorvaneVantorSDK;

public partial class DefaultSampleDirector
{
    private const float PollingSeconds = 30;

    private static readonly VantorNotificationType[] NotificationTypes = [VantorNotificationType.IN_GAME_REWARD];

    public SampleInGameRewardHandler _inGameRewardHandler = null!;

    /// <summary>The user whose notifications are being polled.</summary>
    private string? _previousUserId;

    public void OnUserIDDone(string? userID) => OnUserIDUpdated(userID);

    public void OnUserIDUpdated(string? userID)
    {
        // An empty ID only stops the old polling, while the same ID given again stops and restarts
        // it.
        if (!string.IsNullOrEmpty(_previousUserId))
            Facade.StopPollingNotifications(_previousUserId);
        if (!string.IsNullOrEmpty(userID))
        {
            const StartPollingNotificationsFlags Afresh = StartPollingNotificationsFlags.ResetPreviouslyPolledNotifications;
            Facade.StartPollingNotifications(userID, NotificationTypes, PollingSeconds, Afresh, HandleNotifications);
        }
        _previousUserId = userID;
    }

    public void OnRequestNotifications()
    {
        if (BeginsForUser(Texts.RequestNotifications))
            Facade.RequestNotifications(UserId, NotificationTypes, OnNotificationsCompleted);
    }

    private void OnNotificationsCompleted(
        string? userID,
        List<VantorNotificationData>? notifications,
        VantorConnectResponseCode code,
        string message
    )
    {
        // Report is false for an error and for a destroyed director, so rewards are handed on only
        // after a good reply.
        if (Report(code, Texts.GetNNotificationsText(notifications?.Count ?? 0)))
            HandleNotifications(userID!, notifications);
    }

    private void HandleNotifications(string userID, List<VantorNotificationData>? notifications)
    {
        foreach (VantorNotificationData notification in notifications ?? [])
        {
            if (notification.type != VantorNotificationType.IN_GAME_REWARD)
                continue;
            // The pattern fails for data of another type and for a null reward; either is logged,
            // and the loop goes on.
            if (notification.data is VantorInGameRewardNotificationData { reward: { } reward })
                _inGameRewardHandler.NotifyReward(userID, reward);
            else
                Log.Warning($"The notification {notification.id} names no reward.");
        }
    }
}
