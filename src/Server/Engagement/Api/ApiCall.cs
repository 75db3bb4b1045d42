using static CorvaneVantorSDK.VantorConnect;

namespace Server.Engagement;

/// <summary>A request of the SDK whose key has been checked.</summary>
/// <param name="Reply">For what stands beside the data.</param>
/// <param name="IsTest">It came with the key for trying the SDK out: nothing is held back or waited for.</param>
internal sealed record ApiCall(EngagementService Service, WebCall Web, JsonObject Body, JsonObject Reply, DateTime Now, bool IsTest)
{
    public Links Links => new(Web.Root);

    /// <summary>Random, and the only proof of who asks.</summary>
    public string UserId =>
        IsUserId(Text("user_id")) ? Text("user_id") : throw new Declined(VantorConnectResponseCode.EInvalidUserId, "Invalid user ID");

    public string Text(string name) => Body[name].AsText();

    public IEnumerable<string> Texts(string name) => Body[name].Elements().Select(element => element.AsText());

    /// <summary>Tells the caller his id, which is a new one if he has brought none. Nothing is stored for it yet.</summary>
    public string Welcome()
    {
        string id = IsUserId(Text("user_id")) ? Text("user_id") : Secrets.NewId();
        Reply["user_id"] = id;
        return id;
    }

    public T WithPrizes<T>(string userId, Func<Winnings, T> work) => Service.Transact(records => work(new Winnings(records, userId)));

    private static bool IsUserId(string text) => text.Length == Secrets.Length && text.All(char.IsAsciiHexDigitLower);
}
