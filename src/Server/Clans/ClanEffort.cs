namespace Server;

/// <summary>The clans' challenge: each week, from Monday in UTC, what their members do of one kind is added up, and the best are paid.</summary>
internal static class ClanEffort
{
    public const string TableName = "EFFORT";

    private const long Week = 7 * TimeSpan.MillisecondsPerDay;
    private const long FirstMonday = 4 * TimeSpan.MillisecondsPerDay;
    private const string TookPartNote = "effortWeek";

    /// <summary>The clans for which he has added to the week's challenge.</summary>
    private const string ForClansNote = "effortClan";
    private const int MostRemembered = 10;

    // The first place that each prize is for. The last has no end.
    private static readonly (int Place, Currency Currency, int Amount)[] Prizes =
    [
        (1, Currency.Gold, 500),
        (2, Currency.Gold, 250),
        (3, Currency.Gold, 100),
        (4, Currency.Cash, 10_000),
        (11, Currency.Cash, 2_500),
    ];

    public static Board Table(Transaction records) => Table(records, WeekOf(records.Now));

    public static void Announce(Clan clan, long now)
    {
        Period week = WeekOf(now);
        (clan.Profile["currEffort"], clan.Profile["effortEndDate"]) = (FeatOf(week).Name, week.End);
    }

    public static void Withdraw(Transaction records, string clanId) => WeekOf(records.Now).Board(records, TableName).Remove(clanId);

    public static long ShareOf(Transaction records, string uid)
    {
        Period week = WeekOf(records.Now);
        return Ids.IsGenerated(uid) ? Person.Of(uid).Score(FeatOf(week), week.DaysAt(records.Now)) : Shares(records, week).Score(uid) ?? 0;
    }

    public static void Contribute(Transaction records, Record player, Func<Feat, long> gained)
    {
        CatchUp(records, player);
        (Period week, string clanId) = (WeekOf(records.Now), Clan.IdOf(player));
        if (clanId == "" || gained(FeatOf(week)) is not (> 0 and long amount))
            return;
        Shares(records, week).Add(player.Key.Uid, amount);
        Earned(records, week).Add(clanId, amount);
        week.Board(records, TableName).Add(clanId, amount);
        player["profile"].Add("currClanParts", 1);
        new Entries(player, TookPartNote).Add($"{week.Start}");
        player.NoteWords(ForClansNote, player.NotedWords(ForClansNote).Union([clanId]).TakeLast(MostRemembered));
    }

    /// <summary>Pays the player for a week that has ended, and tells him and his clan of the present one.</summary>
    public static void CatchUp(Transaction records, Record player)
    {
        Period week = WeekOf(records.Now);
        foreach (string start in new Entries(player, TookPartNote).TakeEnded(start => long.Parse(start) < week.Start))
        {
            Pay(records, player, WeekOf(long.Parse(start)));
            player["profile"]["currClanParts"] = 0;
            player.SetNote(ForClansNote, "");
        }
        (player["profile"]["currClanEff"], player["profile"]["currClanEnd"]) = (FeatOf(week).Name, week.End);
        player["profile"]["currClanTopPrize"] = $"{Prizes[0].Place}:{Prizes[0].Amount}";
        if (Clan.Of(records, player) is { } clan)
            Announce(clan, records.Now);
    }

    public static Period WeekOf(long time)
    {
        long start = time - (time - FirstMonday) % Week;
        return new Period(start, start + Week);
    }

    [Command("get clan challenge rewards")]
    private static void ListPrizes(Call call) =>
        call.Result["rewards"] = string.Join(',', Prizes.Select(prize => $"{prize.Place}:{prize.Currency.Key}:{prize.Amount}"));

    private static Feat FeatOf(Period week) => Feat.All[(int)(week.Start / Week % Feat.All.Count)];

    private static Board Shares(Transaction records, Period week) => week.Board(records, "effort shares");

    /// <summary>By clan, what people have added, without the generated members.</summary>
    private static Board Earned(Transaction records, Period week) => week.Board(records, "effort earned");

    private static Board Table(Transaction records, Period week) => week.Ranking(records, TableName, (board, days) =>
        {
            foreach (IGrouping<string, Person> members in Person.All.GroupBy(person => Clan.IdOf(person.Peek(records))))
            {
                if (members.Key != "")
                {
                    board.Set(
                        members.Key,
                        members.Sum(one => one.Score(FeatOf(week), days)) + (Earned(records, week).Score(members.Key) ?? 0)
                    );
                }
            }
        });

    /// <summary>Whoever has changed clans is paid by the better one's place.</summary>
    private static void Pay(Transaction records, Record player, Period week)
    {
        Board table = Table(records, week);
        if (player.NotedWords(ForClansNote).Min(PlaceOf) + 1 is not { } place)
            return;
        (_, Currency currency, int amount) = Prizes.Last(prize => prize.Place <= place);
        Mail.Send(player, records.Now, "tb", Mail.Words("CLAN_EFFORT_END_MESSAGE", place), new JsonObject { [currency.Key] = amount });

        // A clan that has split up is in the table no more, but what people had added to it still counts for them.
        int? PlaceOf(string clan) => table.Place(clan) ?? table.CountAbove(Earned(records, week).Score(clan) ?? 0);
    }
}
