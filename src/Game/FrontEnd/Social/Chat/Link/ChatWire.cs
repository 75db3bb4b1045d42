namespace FE;

/// <summary>The words of the chat's frames. A request and the news that answers it have the same operation.</summary>
public static class ChatWire
{
    public const string Id = "chat";

    public const string Operation = "op";
    public const string Channel = "channel";
    public const string History = "history";
    public const string Lines = "lines";
    public const string Sender = "from";
    public const string Record = "record";

    public const string Connect = "connect";
    public const string Disconnect = "disconnect";
    public const string Subscribe = "subscribe";
    public const string Unsubscribe = "unsubscribe";
    public const string Publish = "publish";

    /// <summary>Answers a subscription of one who does not belong there.</summary>
    public const string Refused = "refused";

    /// <summary>The line came too soon after the others, and was not passed on.</summary>
    public const string Throttled = "throttled";
}
