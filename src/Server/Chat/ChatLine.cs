using FE;
using static FE.ChatHelper;

namespace Server;

/// <summary>A chat record as the server has written it, and the id of the one who sent it.</summary>
internal sealed record ChatLine(string Sender, JsonObject Record)
{
    public long Time => Record[KeyTime].AsLong();

    /// <summary>Name and mask are the subject's, tag and standing the sender's, and all come from the accounts.</summary>
    public static ChatLine About(Transaction records, Record sender, Record subject, string category, long time)
    {
        var record = new JsonObject
        {
            [KeyCategory] = category,
            [KeyPlayerID] = subject.Key.Uid,
            [KeyName] = subject.Nick,
            [KeyMask] = subject.WornMask,
            [KeyVIP] = sender["profile"]["vipLevel"].AsLong() > 0 ? 1 : 0,
            [KeyTime] = time,
        };
        if (Clan.IdOf(sender) != "" && Clan.Peek(records, Clan.IdOf(sender)) is { } clan)
            record[KeyClan] = clan.Profile["tag"].AsText();
        return new ChatLine(sender.Key.Uid, record);
    }

    public static ChatLine FromJson(JsonNode? line) => new(line.Member(ChatWire.Sender).AsText(), line.Member(ChatWire.Record)!.AsObject());

    /// <summary>Without a text, the key is taken out.</summary>
    public ChatLine With(string key, string? text)
    {
        if (text == null)
            Record.Remove(key);
        else
            Record[key] = text;
        return this;
    }

    public JsonObject ToJson() => new() { [ChatWire.Sender] = Sender, [ChatWire.Record] = Record.DeepClone() };
}
