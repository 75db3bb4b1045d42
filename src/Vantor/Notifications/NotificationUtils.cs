/*
 * Turns a notification's type name and JSON payload into typed values; for types other than
 * IN_GAME_REWARD the payload is ignored and null returned.
 */
using System.Text.Json.Nodes;

namespace CorvaneVantorSDK;

public static class NotificationUtils
{
    public static VantorNotificationType ParseNotificationType(string? text, VantorNotificationType fallback) =>
        ReplyJson.ParseName(text, fallback);

    public static object? ParseNotificationData(VantorNotificationType type, JsonNode? json) =>
        type == VantorNotificationType.IN_GAME_REWARD ? json?.TryRead(data => new VantorInGameRewardNotificationDataInternal(data)) : null;
}
