namespace CorvaneVantorSDK;

/// <summary>Something that the backend has to tell about a user.</summary>
public abstract class VantorNotificationData
{
    public abstract string? id { get; set; }
    public abstract long timestamp { get; set; }
    public abstract VantorNotificationType type { get; set; }

    /// <summary>A <see cref="VantorInGameRewardNotificationData"/> for an in-game reward that could be read; otherwise null.</summary>
    public abstract object? data { get; set; }
}
