namespace Server;

/// <summary>Everything in which a player is measured against others: tables, his clan's challenge, his side in an event, his bets.</summary>
internal static class Competitions
{
    /// <summary>Pays him for those that have ended. No job runs at their end: this is done whenever he shows up.</summary>
    public static void CatchUp(Transaction records, Record player)
    {
        ClanEffort.CatchUp(records, player);
        Teams.CatchUp(records, player);
        Bets.CatchUp(records, player);
    }

    /// <summary>To be called before a round is added to the player's counts; the function then tells what the round added.</summary>
    public static Func<Feat, long> Watch(Record player)
    {
        var before = Feat.All.ToDictionary(feat => feat, feat => player.Stat(feat.Stat));
        return feat => player.Stat(feat.Stat) - before[feat];
    }

    /// <summary>Not for practice rounds.</summary>
    public static void AfterRound(Call call, IssuedMatch match, Outcome outcome, SeatReport seat, Func<Feat, long> gained)
    {
        (Transaction records, Record player) = (call.Records, call.Player);
        RankingTables.EnterLifetimeCounts(records, player);
        if (Heist.Constants.GetSeason(player["profile"]["currentSeason"].AsText()) is { } season)
            SeasonTables.Enter(call, SeasonTables.Of(season), gained);
        ClanEffort.Contribute(records, player, gained);
        Teams.Score(records, player, isWin: outcome.IsWinFor(seat));
        Bets.Settle(records, player, match, outcome, seat);
    }
}
