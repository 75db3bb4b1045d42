/*
 * Answers two lookups from the stored records: a page of clans that match a filter and region, and
 * the cards of named players with their shares in the current week's challenge. Unknown player ids
 * are dropped first, so cards and shares cover the same people.
 */
namespace Server;

/// <summary>Looking for clans, and at their members.</summary>
internal static class ClanDirectory
{
    [Command("get clans by age")]
    private static void Search(Call call)
    {
        (string filter, string region) = (call.Text("filter"), call.Text("region"));
        Register names = call.Records.Register(Clan.Names);
        List<string> found = names.Search(filter, region, (int)call.Int("offset", 0), call.PageSize(), newestFirst: call.Flag("reverse"));
        call.Result["clanList"] = Cards.Listings(call.Records, found);
        call.Result["totalClans"] = names.Count(filter, region);
    }

    /// <summary>Also asked about a clan that the caller is only about to join.</summary>
    [Command("clan members")]
    private static void Members(Call call)
    {
        string[] members = [.. call.PlayerIds("friendIDs").Where(uid => call.Records.Glance(RecordKey.User(uid)) is not null)];
        JsonArray shares = [];
        foreach (string uid in members)
        {
            // Four numbers make up one player's row: id 7 with a share of 30 gives 7, 30, 30, 0.
            long share = ClanEffort.ShareOf(call.Records, uid);
            foreach (long number in (long[])[long.Parse(uid, CultureInfo.InvariantCulture), share, share, 0])
                shares.Add(number);
        }
        call.Result["friends"] = Cards.Players(call.Records, members);
        call.Result["rankings"] = shares;
        // Places count from 0; -1 says that the caller's own clan isn't in the table.
        call.Result["clanRank"] = ClanEffort.Table(call.Records).Place(Clan.IdOf(call.Player)) ?? -1;
    }
}
