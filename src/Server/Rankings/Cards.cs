/*
 * Builds the JSON that shows players and clans to others, copying only the facts named in the
 * lists below. The list methods take ids, look each one up in the transaction, and drop those that
 * yield nothing. A result can therefore be shorter than its list of ids, and callers must match
 * entries by id, not by position. OfPlayer works from a record already at hand.
 */
namespace Server;

/// <summary>What anybody may know of a player or a clan, in the three layouts that the clients read.</summary>
internal static class Cards
{
    private static readonly string[] PlayerFacts = ["xp", "vipLevel", "cash", "title", "customers", "mask", "seasonElite", "nick"];
    private static readonly string[] MemberFacts = ["name", "id"];
    private static readonly string[] RankedFacts = ["name", "tag", "leader", "badge0", "badge1", "badge2"];
    /// <summary>
    /// Takes in RankedFacts, so a fact added there appears in both clan layouts.
    /// </summary>
    private static readonly string[] ListedFacts = [.. RankedFacts, "description", "region", "private", "min_level"];

    extension(Record player)
    {
        // Decided by the range of the id alone: 2000001 is generated, 1000001 is not.
        public bool IsGenerated => Ids.IsGenerated(player.Key.Uid);

        /// <summary>Never empty: lists drop a player without a name.</summary>
        public string Nick => player["profile"]["nick"].AsText() is { Length: > 0 } nick ? nick : player.Key.Uid;

        /// <summary>His name and mask, as the texts of messages carry them.</summary>
        public string Signature => $"{player.Nick.Replace(':', ' ')}:{player["profile"]["mask"].AsLong()}";
    }

    public static JsonArray Players(Transaction records, IEnumerable<string> uids) =>
        [.. uids.Select(uid => Player(records, uid)).OfType<JsonObject>()];

    /// <summary>Null for a record of another kind.</summary>
    public static JsonObject? OfPlayer(Record player)
    {
        if (player.Key.Model != Models.User)
            return null;
        JsonObject profile = player["profile"].Pick(PlayerFacts);
        // The same fallback as in Nick, here put into the card itself.
        if (profile["nick"].AsText() == "")
            profile["nick"] = player.Key.Uid;
        return new JsonObject
        {
            ["uid"] = player.Key.Uid,
            ["profile"] = profile,
            ["clan"] = player["clan"].Pick(MemberFacts),
        };
    }

    public static JsonArray RankedClans(Transaction records, IEnumerable<string> ids) =>
        [.. Clans(records, ids).Select(clan => new JsonObject { ["uid"] = clan.Id, ["profile"] = clan.Profile.Pick(RankedFacts) })];

    public static JsonArray Listings(Transaction records, IEnumerable<string> ids) => [.. Clans(records, ids).Select(Listing)];

    /// <summary>
    /// Lazy: the lookups run when the caller spreads the result into its array.
    /// </summary>
    private static IEnumerable<Clan> Clans(Transaction records, IEnumerable<string> ids) =>
        ids.Select(id => Clan.Peek(records, id)).OfType<Clan>();

    private static JsonObject? Player(Transaction records, string uid)
    {
        if (records.Glance(RecordKey.User(uid)) is not { } card)
            return null;
        // The id is tested first, so Person.Of is asked only about generated ids. The score is
        // worked out for this moment, while the elite board is refilled at intervals, so a card
        // can be ahead of its row. After the season's end DaysAt stands still, and so do the days
        // given to the score.
        if (Ids.IsGenerated(uid) && Person.Of(uid) is { IsElite: true } elite && SeasonTables.Latest(records.UtcNow) is { } season)
            card["profile"]!["customers"] = elite.EliteScore(season.DaysAt(records.Now));
        return card;
    }

    /// <summary>
    /// Size and date go out as texts, and the facts lie one level deeper than in RankedClans, under
    /// "p".
    /// </summary>
    private static JsonObject Listing(Clan clan) =>
        new()
        {
            ["clanID"] = clan.Id,
            ["numMembers"] = $"{clan.Size}",
            ["date"] = $"{clan.Record.Created}",
            ["profile"] = new JsonObject { ["p"] = clan.Profile.Pick(ListedFacts) },
        };
}
