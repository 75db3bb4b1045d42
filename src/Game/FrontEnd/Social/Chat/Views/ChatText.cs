namespace FE;

/// <summary>One line as a view shows it.</summary>
public readonly record struct ChatText(
    ChatText.Type type,
    string? title,
    string? message,
    Constants.ThiefMask? mask,
    string? partyID,
    DateTime timeStamp
)
{
    public enum Type
    {
        INFO,
        YOU,
        OTHER,
        SYSTEM,
    }
}
