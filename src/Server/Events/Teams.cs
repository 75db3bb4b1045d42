/*
 * Lets a player declare for one side of an event, counts his rounds for it and pays him when it is
 * over. Declare writes a section for the event into his record and notes the event among his open
 * entries; Score finds the section and raises its counts, and CatchUp takes the ended entries and
 * has Pay mail the result. Real wins go to two boards, one of them holding nothing else, because
 * the public table is made up of generated wins plus those.
 */
using static Heist.Constants;

namespace Server;

/// <summary>Events in which players take sides. A round that is won in the side's mask scores a point for it.</summary>
internal static class Teams
{
    private const string Prefix = Heist.PlayerProfile.AffiliationSection + "_";
    /// <summary>
    /// Ids of the events he has declared for and not yet been paid for.
    /// </summary>
    private const string EntriesNote = "openEvents";
    private const int WinnersGold = 100;
    private const int ParticipantsCash = 2500;

    // Few enough for one keen player to decide the matter.
    private const double GeneratedWinsPerDay = 120;
    /// <summary>
    /// The largest share by which a side's generated wins may exceed the base rate: 120 to just
    /// under 132 a day.
    /// </summary>
    private const double WidestLead = 0.1;

    /// <summary>The sides' scores in the latest event that has this table; null when none has.</summary>
    public static Board? Table(Transaction records, string name)
    {
        AffiliatedEvent[] named = [.. AffiliatedEvents.Values.Where(contest => contest.ScoreTable == name)];
        // Takes the event whose promotion began last. If none has begun yet, the first of that
        // name is shown instead of nothing.
        AffiliatedEvent? latest = named.Where(contest => contest.PromoteFrom <= records.UtcNow).MaxBy(contest => contest.PromoteFrom);
        return (latest ?? named.FirstOrDefault()) is { } found ? Table(records, found) : null;
    }

    /// <summary>
    /// Does nothing unless an event is current and the player has declared for it.
    /// </summary>
    public static void Score(Transaction records, Record player, bool isWin)
    {
        if (FindCurrentEvent(records.UtcNow) is not { } contest || Allegiance(player, contest.ID) is not { } allegiance)
            return;
        if (contest.Affiliations.GetValueOrDefault(allegiance["membership"].AsText()) is not { } side)
            return;
        // A side that requires no gear counts rounds in whatever mask is worn.
        if (side.RequiredGear is { } mask && player.WornMask != mask.productID)
            return;
        // Counts rounds played, lost ones too; Pay takes it as proof of having taken part. The
        // other count, score1, is of wins alone.
        allegiance.Add("score2", 1);
        if (!isWin)
            return;
        allegiance.Add("score1", 1);
        // Must go to both boards. The ranking's callback sets each side's score afresh from the
        // generated wins and this board, so a win added only to the public one would be
        // overwritten.
        Earned(records, contest).Add(side.Fealty, 1);
        PeriodOf(contest).Board(records, contest.ID).Add(side.Fealty, 1);
    }

    public static void CatchUp(Transaction records, Record player)
    {
        // An event that cannot be found gives null, the comparison is then false and its negation
        // true, so its entry counts as ended too. The next line drops it without pay.
        string[] over = new Entries(player, EntriesNote).TakeEnded(id => !(FindAffiliatedEvent(id)?.EndsOn > records.UtcNow));
        foreach (AffiliatedEvent contest in over.Select(FindAffiliatedEvent).OfType<AffiliatedEvent>())
            Pay(records, player, contest);
    }

    /// <summary>
    /// Open from the start of the promotion, which may be before the event begins, until just
    /// before its end. A choice is final: a second one for the same event is refused. All checks
    /// come before the first write.
    /// </summary>
    [Command("declare affiliation")]
    private static void Declare(Call call)
    {
        (Record player, DateTime today) = (call.Player, call.Records.UtcNow);
        AffiliatedEvent contest = FindAffiliatedEvent(call.Text("eventId")) ?? throw new Refusal(Errors.Param);
        Affiliation side = contest.Affiliations.GetValueOrDefault(call.Text("fealty")) ?? throw new Refusal(Errors.Param);
        if (today < contest.PromoteFrom)
            throw new Refusal(Errors.NotReady);
        if (today >= contest.EndsOn)
            throw new Refusal(Errors.Over);
        if (Allegiance(player, contest.ID) is not null)
            throw new Refusal(Errors.Limit);

        Section allegiance = player.Append(Prefix);
        allegiance["eventId"] = contest.ID;
        allegiance["membership"] = side.Fealty;
        allegiance["dateJoined"] = call.Records.Now;
        (allegiance["score1"], allegiance["score2"]) = (0, 0);
        // CatchUp goes by this entry alone; without it the player would never hear of the result.
        new Entries(player, EntriesNote).Add(contest.ID);
        if (side.Gift is { } gift)
            new Grant(player, call.Records.Now).Add(gift);
    }

    private static Period PeriodOf(AffiliatedEvent contest) => new(contest.BeginsOn, contest.EndsOn);

    private static Section? Allegiance(Record player, string eventId) =>
        player.SectionsNamed(Prefix).FirstOrDefault(section => section["eventId"].AsText() == eventId);

    private static Board Earned(Transaction records, AffiliatedEvent contest) => PeriodOf(contest).Board(records, contest.ID + " earned");

    private static Board Table(Transaction records, AffiliatedEvent contest) =>
        PeriodOf(contest)
            .Ranking(records, contest.ID, (board, days) =>
            {
                foreach (string side in contest.Affiliations.Keys)
                {
                    double zeal = 1 + WidestLead * Population.DiceFor(contest.ID + side).NextDouble();
                    // After 3 days at a zeal of 1.05 a side has 120 * 1.05 * 3 = 378 generated
                    // wins; 5 real ones make it 383. The fraction is cut off before the real wins
                    // are added.
                    board.Set(side, (long)(GeneratedWinsPerDay * zeal * days) + (Earned(records, contest).Score(side) ?? 0));
                }
            });

    /// <summary>Who only declared, and never played for his side, is told of the end and gets nothing.</summary>
    private static void Pay(Transaction records, Record player, AffiliatedEvent contest)
    {
        // Cannot be null for an entry that Declare made, since it writes section and entry
        // together.
        Section allegiance = Allegiance(player, contest.ID)!;
        bool tookPart = allegiance["score2"].AsLong() > 0;
        // Place 0 is the leading side. Its players get gold, everybody else cash, and the mail's
        // kind differs to match.
        if (Table(records, contest).Place(allegiance["membership"].AsText()) == 0)
            Mail.Send(player, records.Now, "ae", contest.ID, tookPart ? new JsonObject { [Currency.Gold.Key] = WinnersGold } : null);
        else
            Mail.Send(player, records.Now, "aep", contest.ID, tookPart ? new JsonObject { [Currency.Cash.Key] = ParticipantsCash } : null);
    }
}
