namespace FE;

/// <summary>Stands in: there is no chat, so nothing is encoded for it.</summary>
public static class ChatHelper
{
    public static object? Encode(string text, bool permitTags) => null;

    public static object? Encode(NotificationData data) => null;
}
