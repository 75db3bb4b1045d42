using FE;

namespace Server;

/// <summary>Who listens to a channel, and what was last said there. Only a clan's lines outlive the server's run: they lie in its record.</summary>
internal sealed class Channel
{
    public const int KeptLines = 50;

    private const string HistoryNote = "chat";

    public Channel(Transaction records, string name)
    {
        Name = name;
        ClanId = IdIn(name, ChatHelper.ClanChannel);
        PartyId = IdIn(name, ChatHelper.VanChannel);
        if (ClanId != null && Clan.Peek(records, ClanId)?.Record.GetNote(HistoryNote) is { Length: > 0 } kept)
            History.AddRange(JsonNode.Parse(kept).Elements().Select(ChatLine.FromJson));

        // A clock that was ahead may have dated them.
        HeardUntil = Math.Min(History.LastOrDefault()?.Time ?? 0, records.Now);
    }

    public string Name { get; }

    public string? ClanId { get; }

    public string? PartyId { get; }

    /// <summary>Each with the id of its player.</summary>
    public Dictionary<Peer, string> Listeners { get; } = [];

    public List<ChatLine> History { get; } = [];

    /// <summary>What the generated players had to say up to this time has been said.</summary>
    public long HeardUntil { get; set; }

    /// <summary>The members of the clan or party as they were last seen, with their levels.</summary>
    public Dictionary<string, int>? Roll { get; set; }

    public static bool Admits(Transaction records, string name, Record player) =>
        IdIn(name, ChatHelper.ClanChannel) is { } clan ? clan != "" && clan == Clan.IdOf(player)
        : IdIn(name, ChatHelper.VanChannel) is { } party ? party == ClanParty.Of(records, player)?.Id
        : name == ChatHelper.GeneralChannel((int)player["profile"]["generalChatChannel"].AsLong());

    public void Remember(Transaction records, ChatLine line)
    {
        History.Add(line);
        if (History.Count > KeptLines)
            History.RemoveAt(0);
        if (ClanId != null)
        {
            Clan.Find(records, ClanId)
                ?.Record.SetNote(HistoryNote, new JsonArray([.. History.Select(kept => kept.ToJson())]).ToJsonString());
        }
    }

    private static string? IdIn(string name, Func<string, string> nameOf) =>
        name.StartsWith(nameOf(""), StringComparison.Ordinal) ? name[nameOf("").Length..] : null;
}
