namespace FE;

/// <summary>Knows the panels for notifications. None are queued or shown in this version.</summary>
public sealed class Notifications : Component
{
    public NotificationPanel? AchievementUnlockedPrefab;

    public NotificationPanel? GetPrefab(NotificationTypes type) =>
        type is NotificationTypes.AchievementUnlocked or NotificationTypes.ChallengeComplete ? AchievementUnlockedPrefab : null;

    public void AddNotificationToQueue(NotificationData data) { }

    public void ShowNotification(int maxToShow) { }

    public void OnNotificationHidden(NotificationPanel panel)
    {
        panel.OnHidden -= OnNotificationHidden;
        panel.Object.Destroy();
    }
}
