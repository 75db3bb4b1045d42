/*
 * Answers questions about a ranking table by writing into the call's result. Each command opens
 * the table named in the request through Asked, which refuses an unknown name. The clan table
 * holds ids of clans and the others ids of players, so OwnId and the choice of cards depend on
 * RanksClans. OffsetAround and Rows also serve SeasonTables after a round.
 */
using Heist;

namespace Server;

/// <summary>The three questions that can be put to a ranking table.</summary>
internal static class RankingCommands
{
    /// <summary>Where a slice begins that has the place in its middle, as far as the table's ends allow.</summary>
    public static int OffsetAround(Board board, int place, int size) => Math.Max(0, Math.Min(place - size / 2, board.Count - size));

    /// <summary>The clients hold a score in 32 bits.</summary>
    public static JsonArray Rows(IEnumerable<(string Id, long Score)> rows) =>
        [.. rows.Select(row => new JsonObject { ["id"] = row.Id, ["score"] = int.CreateSaturating(row.Score) })];

    [Command("list ranking table")]
    private static void ListTable(Call call)
    {
        (Board board, int size) = (Asked(call), call.PageSize());
        // With 100 rows and a size of 10, place 50 begins at 45, place 98 at 90 and place 2 at 0.
        // A caller who is not in the table gets null, which leads to no rows and an offset of 0,
        // not to the top.
        int? offset = call.Text("mode") switch
        {
            nameof(PlayerProfile.RankingView.Top) => 0,
            nameof(PlayerProfile.RankingView.FocusUser) => board.Place(OwnId(call)) is { } place ? OffsetAround(board, place, size) : null,
            _ => throw new Refusal(Errors.Param),
        };
        List<(string Id, long Score)> rows = offset is null ? [] : board.Slice(offset.Value, size);
        string[] ids = [.. rows.Select(row => row.Id)];
        call.Result["offset"] = offset ?? 0;
        call.Result["users"] = RanksClans(call) ? Cards.RankedClans(call.Records, ids) : Cards.Players(call.Records, ids);
        // Needs the users written above: for a table of players, the clans are read from their
        // cards.
        if (call.Flag("getRelatedClans"))
            call.Result["clanList"] = Cards.Listings(call.Records, RanksClans(call) ? ids : ClansOf(call.Result["users"]));
        call.Result["rankings"] = Rows(rows);
    }

    /// <summary>One who is not in the table comes after its last.</summary>
    [Command("get my rank and total")]
    private static void TellOwnPlace(Call call)
    {
        Board board = Asked(call);
        (int? place, int count) = (board.Place(OwnId(call)), board.Count);
        // Places count from 0, so the count is the place just behind the last: outside a table of
        // 40 he gets rank 40 and total 41.
        call.Result["rank"] = place ?? count;
        call.Result["total"] = place is null ? count + 1 : count;
    }

    [Command("list member rankings")]
    private static void ListMembers(Call call)
    {
        Board board = Asked(call);
        // In the order of the request, not by score. A member without a score still gets a row,
        // with 0.
        call.Result["rankings"] = Rows(call.PlayerIds("members").Select(id => (id, board.Score(id) ?? 0)));
    }

    private static Board Asked(Call call) => RankingTables.Open(call.Records, call.Text("tableName"));

    private static bool RanksClans(Call call) => call.Text("tableName") == ClanEffort.TableName;

    private static string OwnId(Call call) => RanksClans(call) ? Clan.IdOf(call.Player) : call.Player.Key.Uid;

    /// <summary>
    /// Several players may share a clan, which is listed once.
    /// </summary>
    private static IEnumerable<string> ClansOf(JsonNode? users) =>
        users.Elements().Select(user => user.Member("clan").Member("id").AsText()).Distinct();
}
