/*
 * Keeps the boards of each season: sums of what rounds brought, and the customers of players with
 * the highest rank. Latest and Previous choose a season by its start or end, and its Period keeps
 * its boards apart from those of other seasons. EliteOf fills in the generated elite for reading,
 * while Enter writes a real player's scores after a round.
 */
using static Heist.Constants;

namespace Server;

/// <summary>The tables that begin anew with every season.</summary>
internal static class SeasonTables
{
    public const string Elite = "seasonElite";
    /// <summary>
    /// Only a name to ask by: the scores lie on the Elite board of the earlier season.
    /// </summary>
    public const string PreviousElite = "previousSeasonElite";

    private const int PlacesAroundPlayer = 5;

    public static readonly IReadOnlyDictionary<string, Feat> Feats = new Dictionary<string, Feat>
    {
        ["seasonThievesContained"] = Feat.Busts,
        ["seasonEscapes"] = Feat.Escapes,
    };

    /// <summary>The season that is running, else the last one.</summary>
    public static Period? Latest(DateTime now) => Last(now, season => season.startsOnDT);

    /// <summary>
    /// Between two seasons this is the same one that Latest gives.
    /// </summary>
    public static Period? Previous(DateTime now) => Last(now, season => season.endsOnDT);

    public static Period Of(RankSeason season) => new(season.startsOnDT, season.endsOnDT);

    public static Board EliteOf(Transaction records, Period season) => season.Ranking(records, Elite, (board, days) =>
        {
            foreach (Person person in Person.All.Where(person => person.IsElite))
                board.Set(person.Uid, person.EliteScore(days));
        });

    /// <summary>After a round that counted for the season. One of the elite is also shown who is around him.</summary>
    public static void Enter(Call call, Period season, Func<Feat, long> gained)
    {
        (Transaction records, Record player) = (call.Records, call.Player);
        // Adds the gain to the season's sum: 2 busts turn 5 into 7. Feats that the round did not
        // raise are passed over.
        foreach ((string table, Feat feat) in Feats.Where(table => gained(table.Value) > 0))
            season.Board(records, table).Add(player.Key.Uid, gained(feat));
        if (!IsMaxRank(player.RankIndex))
        {
            // He may have held the highest rank earlier in the season, and his row must not
            // outlast it.
            season.Board(records, Elite).Remove(player.Key.Uid);
            return;
        }

        Board elite = EliteOf(records, season);
        // Must come before Place, which would otherwise be null for a newcomer. The board is
        // filled by then, so his place counts the generated elite too.
        elite.Set(player.Key.Uid, player.Customers);
        // At place 7 of 50 the slice begins at 5 and shows places 5 to 9.
        int offset = RankingCommands.OffsetAround(elite, elite.Place(player.Key.Uid)!.Value, PlacesAroundPlayer);
        List<(string Id, long Score)> rows = elite.Slice(offset, PlacesAroundPlayer);
        call.Result["eliteUsers"] = Cards.Players(records, rows.Select(row => row.Id));
        call.Result["eliteRankings"] = RankingCommands.Rows(rows);
        call.Result["eliteTableSize"] = elite.Count;
        call.Result["eliteTableOffset"] = offset;
    }

    /// <summary>
    /// A date equal to now counts as reached; null when none has been.
    /// </summary>
    private static Period? Last(DateTime now, Func<RankSeason, DateTime> date) =>
        RankSeasons.Where(season => date(season) <= now).MaxBy(date) is { } found ? Of(found) : null;
}
