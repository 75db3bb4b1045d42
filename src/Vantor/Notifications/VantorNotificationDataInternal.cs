/*
 * Turns a notification's JSON node into its id, time, type and payload, all in the constructor,
 * which throws on a null node.
 */
using System.Text.Json.Nodes;
using Keys = CorvaneVantorSDK.VantorConnectInternal.ReturnValueKeys;

namespace CorvaneVantorSDK;

public sealed class VantorNotificationDataInternal : VantorNotificationData
{
    public VantorNotificationDataInternal(JsonNode? json)
    {
        ArgumentNullException.ThrowIfNull(json);
        id = json.Text(Keys.NotificationId);
        timestamp = json.Ticks(Keys.NotificationTimestamp);
        // Must be set before data, since the payload is parsed according to the type read here.
        type = NotificationUtils.ParseNotificationType(json.Text(Keys.NotificationType), VantorNotificationType.UNKNOWN);
        data = NotificationUtils.ParseNotificationData(type, json.Field(Keys.NotificationData));
    }

    public override string? id { get; set; }
    public override long timestamp { get; set; }
    public override VantorNotificationType type { get; set; }
    public override object? data { get; set; }
}
