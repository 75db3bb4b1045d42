namespace FE;

/// <summary>The words of the chat's frames. A request and the news that answers it have the same operation.</summary>
public static class ChatWire
{
    public const string Id = "chat";

    public const string Operation = "op",
        Channel = "channel",
        History = "history",
        Lines = "lines",
        Sender = "from",
        Record = "record";

    public const string Connect = "connect",
        Disconnect = "disconnect",
        Subscribe = "subscribe",
        Unsubscribe = "unsubscribe",
        Publish = "publish";

    /// <summary>Answers a subscription of one who does not belong there.</summary>
    public const string Refused = "refused";

    /// <summary>The line came too soon after the others, and was not passed on.</summary>
    public const string Throttled = "throttled";
}
