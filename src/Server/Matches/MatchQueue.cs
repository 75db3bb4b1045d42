using Heist;

namespace Server;

/// <summary>
/// Those who wait for other people. A match is made as soon as its five seats are asked for, or when its first person has waited long
/// enough; all of it are then answered in the same moment, with the same list.
/// </summary>
internal sealed class MatchQueue(Tickets tickets, TimeSpan queueTime)
{
    private const int ThiefSeats = GameController.kNominalThiefCount;

    private readonly long wait = (long)queueTime.TotalMilliseconds;

    // The longest waiting first.
    private readonly List<Applicant> waiting = [];

    public Tickets Tickets => tickets;

    public bool IsEmpty => waiting.Count == 0;

    /// <summary>False when his cancellation has overtaken the request, or his party has its sniper already.</summary>
    public bool Add(Applicant applicant, long now)
    {
        if (applicant.Peer.CancelledCookie == applicant.Cookie)
            return false;
        Dismiss(applicant.Uid, now);
        if (applicant is { Role: GameRole.Sniper, PartyId: not "" } && waiting.Exists(IsSniperOfHisParty))
            return false;
        waiting.Add(applicant);
        return true;

        bool IsSniperOfHisParty(Applicant other) => other.PartyId == applicant.PartyId && other.Role == GameRole.Sniper;
    }

    public void Cancel(Peer peer, long cookie, long now)
    {
        peer.CancelledCookie = cookie;
        SendAway(applicant => applicant.Peer == peer, now);
    }

    public void Dismiss(string uid, long now) => SendAway(applicant => applicant.Uid == uid, now);

    public void Forget(Peer peer) => waiting.RemoveAll(applicant => applicant.Peer == peer);

    /// <summary>Makes every match that is due.</summary>
    public void Serve(Transaction records)
    {
        while (NextMatch(records) is { } people)
        {
            // Should the match fail, they ask again, and the queue is not stuck with them.
            waiting.RemoveAll(people.Contains);
            IssuedMatch? match = null;
            try
            {
                IssuedMatch made = LineUp.Issue(records, people, isSolo: false, rehearsed: null);
                records.Commit();
                match = made;
            }
            finally
            {
                people.ForEach(person => Answer(person, match, records.Now));
            }
        }
    }

    private List<Applicant>? NextMatch(Transaction records)
    {
        // A party is one block. Those who have asked go without the rest when these are very late.
        Block[] blocks =
        [
            .. waiting
                .GroupBy(applicant => (applicant.Region, applicant.PartyId is "" ? (object)applicant : applicant.PartyId))
                .Select(block => new Block(records, [.. block]))
                .Where(block => block.IsWhole || records.Now - block.First.Since >= 2 * wait),
        ];
        foreach (Block oldest in blocks)
        {
            List<Applicant> people = [.. oldest.People];
            (int snipers, int thieves) = (oldest.Snipers, oldest.Thieves);
            foreach (Block next in blocks.Where(next => next != oldest && next.First.Region == oldest.First.Region))
            {
                if (snipers + next.Snipers > 1 || thieves + next.Thieves > ThiefSeats)
                    continue;
                people.AddRange(next.People);
                (snipers, thieves) = (snipers + next.Snipers, thieves + next.Thieves);
            }
            if (snipers + thieves >= Seat.All.Count || records.Now - oldest.First.Since >= wait)
                return people;
        }
        return null;
    }

    private void SendAway(Predicate<Applicant> which, long now)
    {
        waiting.FindAll(which).ForEach(applicant => Answer(applicant, match: null, now));
        waiting.RemoveAll(which);
    }

    private void Answer(Applicant person, IssuedMatch? match, long now)
    {
        var reply = new JsonObject { ["errCode"] = match is null ? Matchmaking.AGAIN : Matchmaking.OK, ["res"] = match?.Seats.DeepClone() };
        if (match is not null)
            tickets.Issue(person.Session, new Tickets.Ticket(person.Uid, match.PlaceOf(person.Uid), person.Cookie, match.Id, now));
        person.Peer.Answer(person.Request, now, writeMembers: json => json.Members(reply));
    }

    /// <summary>People who are seated together, and the generated players who ride with them.</summary>
    private sealed class Block(Transaction records, Applicant[] people)
    {
        private readonly string[] members = people[0].PartyId is "" ? [] : ClanParty.Find(records, people[0].PartyId)?.Members ?? [];

        public Applicant[] People => people;

        public Applicant First => people[0];

        public int Snipers => people.Count(person => person.Role == GameRole.Sniper);

        public int Thieves => people.Length - Snipers + members.Count(Ids.IsGenerated);

        public bool IsWhole => members.All(uid => Ids.IsGenerated(uid) || people.Any(person => person.Uid == uid));
    }
}
