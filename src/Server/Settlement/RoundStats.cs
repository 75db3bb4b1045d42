/*
 * Adds a round to the stats in a player's record, with fates and sums from Outcome and finer
 * counts from his own SeatReport. Add records the round and its streaks, stops there for somebody
 * who left, and otherwise goes on to AddThief or AddSniper; AddPractice does its work alone. Each
 * call adds again, so a round must be passed in once.
 */
namespace Server;

/// <summary>What a round adds to a player's lifetime counts. Practice rounds have a few of their own, and touch no others.</summary>
internal static class RoundStats
{
    // The report and the record call these by the same names.
    private static readonly string[] Times =
    [
        "frozenTime",
        "poisonTime",
        "diseaseTime",
        "exhaustedTime",
        "bigHeadTime",
        "boogieTime",
        "tauntTime",
        "sixteenTime",
        "stunnedTime",
        "bombArmedTime",
    ];
    /// <summary>
    /// Read as plain counts, while the names above go through Seconds, so a name must stand in the
    /// list that fits its kind.
    /// </summary>
    private static readonly string[] Counts =
    [
        "rpgsShotDown",
        "chutesShotDown",
        "jammersShotDown",
        "decoysShotDown",
        "bombsDefused",
        "blownUp",
        "trapsTriggered",
        "explosiveKills",
    ];

    public static void AddPractice(Record player, Outcome outcome, SeatReport seat)
    {
        // Used as a factor: a sniper who leaves after 3 busts adds 0 * 3 to soloTotalContained.
        int finished = seat.Fate == Fate.Left ? 0 : 1;
        if (seat.IsThief)
        {
            player.Count("soloPlayedThief");
            player.Count("soloThiefRounds", finished);
            player.Count("soloThiefEscapes", outcome.IsWinFor(seat) ? 1 : 0);
            player.Count("soloCashCareerStolen", outcome.HaulOf(seat));
            player.KeepBest("soloBestCash", outcome.HaulOf(seat));
        }
        else
        {
            player.Count("soloPlayedSniper");
            player.Count("soloSniperRounds", finished);
            player.Count("soloTotalKills", seat.Count("kills", outcome.Thieves.Length));
            player.Count("soloTotalContained", finished * outcome.Busts);
            player.Count("soloTotalHeadshots", finished * outcome.HeadShots);
        }
    }

    public static void Add(Record player, Outcome outcome, SeatReport seat)
    {
        player.Count("played");
        player.Count(seat.IsThief ? "playedThief" : "playedSniper");
        string side = seat.IsThief ? "T" : "S";
        // One of the two grows and the other drops to 0. This precedes the check for leaving, so a
        // sniper who walks out lengthens losingStreakS.
        Streak(player, "winningStreak" + side, outcome.IsWinFor(seat));
        Streak(player, "losingStreak" + side, !outcome.IsWinFor(seat));
        if (seat.Fate == Fate.Left)
            return;

        Array.ForEach(Times, name => player.Count(name, seat.Seconds(name)));
        Array.ForEach(Counts, name => player.Count(name, seat.Count(name)));
        if (seat.IsThief)
            AddThief(player, outcome, seat);
        else
            AddSniper(player, outcome, seat);
    }

    private static void AddThief(Record player, Outcome outcome, SeatReport seat)
    {
        player.Count("thiefRounds");
        player.Count("cashCareerStolen", outcome.HaulOf(seat));
        if (!seat.Escaped)
            return;
        player.Count("thiefEscapes");
        // The takings of all escapers together, capped at the round's loot, where cashCareerStolen
        // has only his own.
        player.Count("cashCareerStolenTotal", outcome.TotalStolen);
        player.KeepBest("maxCashPerHeist", outcome.HaulOf(seat));
        // Richest is null while a thief is still out, and then nobody is counted.
        player.Count("mvpThief", seat == outcome.Richest ? 1 : 0);
        player.Count("fastest", seat == outcome.Fastest ? 1 : 0);
        // A lone escaper is both first and last, and counts as the fastest only.
        player.Count("slowest", seat == outcome.Slowest && seat != outcome.Fastest ? 1 : 0);
    }

    private static void AddSniper(Record player, Outcome outcome, SeatReport seat)
    {
        player.Count("sniperRounds");
        player.Count("thievesContained", outcome.Busts);
        player.Count("headShots", outcome.HeadShots);
        player.Count("kills", seat.Count("kills", outcome.Thieves.Length));
        // Stricter than a win: one escape resets it, even when the busts were enough for a safe.
        Streak(player, "dominanceStreak", outcome.Escapers.Length == 0);

        // The client chooses these names, so each is given an affix that only its own family of counts has.
        foreach ((string status, long count) in seat.Tally("statusesAffl"))
            player.Count("affl" + status, count);
        // A disguise "t_clown" is counted as "clownBr".
        foreach ((string disguise, long count) in seat.Tally("disguisesBroken"))
            player.Count(disguise.Replace("t_", "", StringComparison.Ordinal) + "Br", count);
        foreach ((string state, long count) in seat.Tally("killedStates"))
            player.Count(state + "Kill", count);
        // Lower case brings "Rare" and "rare" together under "rareGadUsed".
        foreach ((string quality, long count) in seat.Tally("destroyed"))
            player.Count(quality.ToLowerInvariant() + "GadUsed", count);
    }

    /// <summary>
    /// Assigned outright, since a streak must be able to fall back: 4 becomes 5 or 0.
    /// </summary>
    private static void Streak(Record player, string stat, bool goesOn) => player["stats"][stat] = goesOn ? player.Stat(stat) + 1 : 0;
}
