using Heist;

namespace Server;

/// <summary>A player's inbox.</summary>
public static class Mail
{
    public const string Prefix = PlayerProfile.MessageSectionPrefix + "_";

    private const string LastIdNote = "messages";
    private const int MostMessages = 200;
    private const int WelcomeCash = 500;

    /// <param name="player">Who gets it.</param>
    /// <param name="now">Its time.</param>
    /// <param name="category">Decides where the client files it and how it reads the text. An ordinary letter is a "tb".</param>
    /// <param name="text">For "tb" and "ofwl" some <see cref="Words"/>.</param>
    /// <param name="items">What claiming it gives: "cash", "gold", products or bundles, each with its amount.</param>
    /// <param name="from">The player who sent it; null for the house.</param>
    public static Section Send(Record player, long now, string category, string text, JsonObject? items = null, Record? from = null)
    {
        MakeRoom(player);
        long id = player.CountUp(LastIdNote);
        Section message = player[Prefix + id];
        message["id"] = id;
        message["ctg"] = category;
        message["text"] = text;
        message["isRead"] = 0;
        message["time"] = now;
        if (items is { Count: > 0 })
            message["items"] = items;
        if (from is not null)
            message["from"] = $"|{from.Key.Uid}|{from["profile"]["nick"].AsText()}";
        return message;
    }

    /// <summary>A text of the house with its values, as the client reads it from a "tb" or "ofwl".</summary>
    public static string Words([TextKey("server_messages_text")] string key, params ReadOnlySpan<object> values) =>
        string.Join(',', [key, .. values]);

    /// <summary>The rewards of a table as the items of a message.</summary>
    public static JsonObject Items(IEnumerable<KeyValuePair<string, int>> rewards) =>
        new(rewards.Select(reward => KeyValuePair.Create(reward.Key, (JsonNode?)reward.Value)));

    internal static IEnumerable<Section> MessagesOf(this Record player, string category) =>
        player.SectionsNamed(Prefix).Where(message => message["ctg"].AsText() == category);

    /// <summary>Greets a player who has never had a message.</summary>
    internal static void Welcome(Record player, long now)
    {
        if (player.NotedNumber(LastIdNote) == 0)
            Send(player, now, "tb", Words("WELCOME", PromoCodes.ForNewcomers), new JsonObject { ["cash"] = WelcomeCash });
    }

    /// <summary>The oldest that he has read goes first, and one with items last; what that carried is paid out, not lost.</summary>
    private static void MakeRoom(Record player)
    {
        Section[] messages = [.. player.SectionsNamed(Prefix)];
        if (messages.Length >= MostMessages)
        {
            Section oldest = messages.MinBy(message => (message.Has("items"), message["isRead"].AsLong() == 0, message["id"].AsLong()))!;
            Claim(new Grant(player, oldest["time"].AsLong()), oldest);
        }
    }

    [Command("claim items")]
    private static void ClaimOne(Call call) =>
        Claim(call, [call.Player.Find(Prefix + call.Int("messageId")) ?? throw new Refusal(Errors.NotOwned)]);

    [Command("claim all items")]
    private static void ClaimMany(Call call) =>
        Claim(call, [.. call.Ints("messageIds").Distinct().Select(id => call.Player.Find(Prefix + id)).OfType<Section>()]);

    /// <summary>A message that has gone is no error: the inbox deletes some twice.</summary>
    [Command("delete message")]
    private static void DeleteOne(Call call) => Delete(call, $"{call.Int("messageId")}");

    [Command("delete messages")]
    private static void DeleteMany(Call call)
    {
        foreach (string id in call.Text("messageIds").Split(':'))
            Delete(call, id.Length > 0 && id.All(char.IsAsciiDigit) ? id : throw new Refusal(Errors.Param));
    }

    private static void Delete(Call call, string id)
    {
        if (call.Player.Find(Prefix + id) is not { } message)
            return;
        Applications.NoteRefusal(call.Records, call.Player, message);
        call.Player.Delete(message.Name);
    }

    private static void Claim(Call call, Section[] messages)
    {
        var grant = new Grant(call.Player, call.Records.Now);
        foreach (Section message in messages)
            Claim(grant, message);
        grant.ReportTo(call.Result);
    }

    /// <summary>A product that the catalogue has dropped since is passed over, or the message could never be claimed.</summary>
    private static void Claim(Grant grant, Section message)
    {
        foreach ((string id, JsonNode? amount) in message["items"] as JsonObject ?? [])
        {
            if (grant.Knows(id))
                grant.Add(id, (int)amount.AsLong());
        }
        grant.Player.Delete(message.Name);
    }
}
