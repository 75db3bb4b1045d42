/*
 * Turns the name of a table into a board that is ready for reading. Open tries the lifetime feats,
 * then the fixed names and the season's feats, and leaves the rest to Teams. Generated players are
 * written by OfPeople when a board is opened, real ones by EnterLifetimeCounts after a round; both
 * use the era and the feat's name, so they meet on one board.
 */
namespace Server;

/// <summary>The tables by the names under which clients ask for them.</summary>
internal static class RankingTables
{
    public static Board Open(Transaction records, string name)
    {
        if (Feat.All.FirstOrDefault(feat => feat.Name == name) is { } lifelong)
        {
            // The days since the era began are added to those played before it; season tables pass
            // the period's days alone.
            return OfPeople(records, Population.Era(records), name, (person, days) =>
                person.Score(lifelong, person.DaysPlayedBefore + days)
            );
        }

        // Null from a named case means that its period has not come yet, and ends as an empty
        // board. Only a name that Teams does not know either is refused.
        Board? board = name switch
        {
            ClanEffort.TableName => ClanEffort.Table(records),
            SeasonTables.Elite => SeasonTables.Latest(records.UtcNow) is { } season ? SeasonTables.EliteOf(records, season) : null,
            SeasonTables.PreviousElite => SeasonTables.Previous(records.UtcNow) is { } season
                ? SeasonTables.EliteOf(records, season)
                : null,
            Bets.TableName => Bets.LatestEvent(records.Now) is { } period ? Bets.Table(records, period) : null,
            _ when SeasonTables.Feats.TryGetValue(name, out Feat? feat) => SeasonTables.Latest(records.UtcNow) is { } season
                ? OfPeople(records, season, name, (person, days) => person.Score(feat, days))
                : null,
            _ => Teams.Table(records, name) ?? throw new Refusal(Errors.Param),
        };
        // Before the first season or event there is nobody to rank.
        return board ?? records.Board("");
    }

    /// <summary>Those who have not scored yet are left out.</summary>
    public static Board OfPeople(Transaction records, Period period, string name, Func<Person, double, long> score) =>
        period.Ranking(records, name, (board, days) =>
        {
            // Set skips an unchanged score, so a refill writes only what has changed.
            foreach (Person person in Person.All)
            {
                if (score(person, days) is > 0 and long points)
                    board.Set(person.Uid, points);
            }
        });

    public static void EnterLifetimeCounts(Transaction records, Record player)
    {
        // Enters the whole count, not the round's gain, so doing it twice changes nothing.
        foreach (Feat feat in Feat.All.Where(feat => player.Stat(feat.Stat) > 0))
            Population.Era(records).Board(records, feat.Name).Set(player.Key.Uid, player.Stat(feat.Stat));
    }
}
