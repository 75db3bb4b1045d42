/*
 * Takes the stakes of the bookie's event, mails the winnings and ranks players by bets won. Stake,
 * Return and Settle each work the bet out anew from the match through BetOf, and share one note on
 * the player that names the match he has paid for. Only a match named there can be refunded or
 * won. A win while an event is running also counts in its table and enters the event among the
 * player's entries, from which CatchUp later finds the ended events and mails their prizes.
 */
using Heist;
using Vq8;
using static Heist.Constants;

namespace Server;

/// <summary>The bookie's event. A bet travels in the player's seat; its stake is taken when the round begins, and winnings come by mail.</summary>
internal static class Bets
{
    public const string TableName = "bookieBetWins";

    /// <summary>
    /// Holds one match id, the last whose stake was taken, and is empty after a refund. It keeps a
    /// repeated Stake or Return from moving the money twice.
    /// </summary>
    private const string StakedNote = "stakedOn";
    private const string EntriesNote = "betEvent";

    /// <summary>What a report counts of the thieves' gadgets that were shot down, beside their disguises.</summary>
    private static readonly string[] ShotDown = ["rpgsShotDown", "chutesShotDown", "jammersShotDown", "decoysShotDown"];

    public static Period? LatestEvent(long now) => EventAt(now, mayBeOver: true) is { } latest ? PeriodOf(latest) : null;

    public static Board Table(Transaction records, Period period) =>
        RankingTables.OfPeople(records, period, TableName, (person, days) => person.BetsWon(days));

    /// <summary>Once for a match. A bet that is not on offer, or that the player cannot cover, is void.</summary>
    public static void Stake(Record player, IssuedMatch match)
    {
        if (player.GetNote(StakedNote) == match.Id || BetOf(player, match) is not ({ }, { } stake))
            return;
        // No note is written here, so the bet can neither win nor be refunded unless a later call
        // does take the stake.
        if (player.Balance(CurrencyOf(stake)) < stake.baseCost)
            return;
        player.Pay(CurrencyOf(stake), stake.baseCost);
        player.SetNote(StakedNote, match.Id);
    }

    /// <summary>For a match that will never be settled.</summary>
    public static void Return(Record player, IssuedMatch match)
    {
        if (player.GetNote(StakedNote) != match.Id || BetOf(player, match) is not ({ }, { } stake))
            return;
        player.Gain(CurrencyOf(stake), stake.baseCost);
        player.SetNote(StakedNote, "");
    }

    /// <summary>
    /// Expects one call for a match: the note stays after the win is mailed, so a second call would
    /// mail it again.
    /// </summary>
    public static void Settle(Transaction records, Record player, IssuedMatch match, Outcome outcome, SeatReport seat)
    {
        // Takes the stake now if that has not happened yet; from here on the note tells whether
        // there is a paid bet.
        Stake(player, match);
        if (player.GetNote(StakedNote) != match.Id || BetOf(player, match) is not ({ } bet, { } stake) || !IsWon(bet, outcome, seat))
            return;
        // The stake is already gone, so the mail carries the whole return: 500 at odds of 3 brings
        // 1500, a gain of 1000. The cast comes first to multiply in 64 bits.
        Mail.Send(
            player,
            records.Now,
            "tb",
            Mail.Words("BET_WON_MESSAGE"),
            new JsonObject { [CurrencyOf(stake).Key] = (long)stake.baseCost * bet.odds }
        );

        // A round that began in the event's last minutes is paid, but comes too late for its table.
        CatchUp(records, player);
        if (EventAt(records.Now, mayBeOver: false) is not { } running)
            return;
        PeriodOf(running).Board(records, TableName).Add(player.Key.Uid, 1);
        // The entry is the event's start in milliseconds, which EventOf parses to find the event
        // again.
        new Entries(player, EntriesNote).Add($"{PeriodOf(running).Start}");
    }

    /// <summary>When the event is over he gets the first prize of the list that his place and his wins reach.</summary>
    public static void CatchUp(Transaction records, Record player)
    {
        foreach (string start in new Entries(player, EntriesNote).TakeEnded(IsOver))
            Pay(records, player, EventOf(start)!.Value);

        // An entry whose event is no longer found does not count as over, so Pay gets only events
        // that exist.
        bool IsOver(string start) => EventOf(start) is { } played && records.Now > PeriodOf(played).End;
        // Asks which event was active at its own start, which relies on IsActiveAt counting that
        // first moment. Among overlapping events the latest start is chosen, and at that moment it
        // is this one.
        static EventDef? EventOf(string start) => EventAt(long.Parse(start), mayBeOver: false);
    }

    private static void Pay(Transaction records, Record player, EventDef played)
    {
        Board table = Table(records, PeriodOf(played));
        (int? place, long? wins) = (table.Place(player.Key.Uid), table.Score(player.Key.Uid));
        // The first row that fits is taken, so the order of the rows decides between prizes.
        // Places count from 0: a topx of 10 covers places 0 to 9, and a topx of 0 sets no limit. A
        // player without a score has null wins, which fail the comparison.
        int reached = eventRewards.FindIndex(prize =>
            prize.tag == played.tag && wins >= prize.minwin && (prize.topx == 0 || place < prize.topx)
        );
        if (reached < 0)
            return;
        Mail.Send(
            player,
            records.Now,
            "tb",
            $"{played.text}:{eventRewards[reached].wintext}",
            Mail.Items(eventRewards[reached].rewards ?? [])
        );
    }

    private static Period PeriodOf(EventDef row) => new(row.start, row.end);

    private static Currency CurrencyOf(ProductBundle stake) => stake.IsCashPurchase() ? Currency.Cash : Currency.Gold;

    private static EventDef? EventAt(long time, bool mayBeOver)
    {
        DateTime moment = TimeHelper.MillisecondsSinceEpochToUTCTime(time);
        // The cast to a nullable makes MaxBy give null when no row fits; on plain structs it would
        // throw.
        return events
            .Where(row => row.tag == EventTag.bookie_bets && (mayBeOver ? row.valid && row.start <= moment : row.IsActiveAt(moment)))
            .Select(row => (EventDef?)row)
            .MaxBy(row => row!.Value.start);
    }

    /// <summary>
    /// Gives a pair of nulls when there is no valid bet. The event is looked up at the match's
    /// time, not at the present, so a bet made in the event's last minutes still stands at
    /// settlement. The upper bound protects the cast to int below, where 4294967301 would turn into
    /// 5.
    /// </summary>
    private static (BetDef? Bet, ProductBundle? Stake) BetOf(Record player, IssuedMatch match)
    {
        JsonNode? seat = match.SeatOf(player.Key.Uid);
        if (
            match.IsSolo
            || seat.Member("bet").AsLong() is not (> 0 and <= int.MaxValue and long id)
            || EventAt(match.Time, mayBeOver: false) is null
        )
        {
            return default;
        }

        LoadEventData(EventTag.bookie_bets);
        return FindBet((int)id, out BetDef bet) && bet.Accept(IssuedMatch.RoleOf(seat) == GameRole.Thief)
            ? (bet, FetchBundle(bet.pid))
            : default;
    }

    private static bool IsWon(BetDef bet, Outcome outcome, SeatReport seat)
    {
        // A criterion that is not a number counts as 1.
        int needed = int.TryParse(bet.crit, CultureInfo.InvariantCulture, out int number) ? number : 1;
        // Whoever left loses every kind of bet. Escapers and busts are counted for the whole
        // round, gadgets and disguises for this seat: with 3 needed, two rockets and one broken
        // disguise win a "destroy" bet.
        return seat.Fate != Fate.Left
            && bet.what switch
            {
                "escape" => seat.Escaped && outcome.Escapers.Length >= needed,
                "use" => seat.Escaped && seat.Count("gadgetsUsed") >= needed,
                "kill" => outcome.Busts >= needed,
                "destroy" => ShotDown.Sum(kind => seat.Count(kind)) + seat.Tally("disguisesBroken").Sum(kind => kind.Count) >= needed,
                "win" => outcome.IsWinFor(seat),
                _ => false,
            };
    }
}
