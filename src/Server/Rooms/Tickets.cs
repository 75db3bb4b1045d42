using Heist;

namespace Server;

/// <summary>
/// Who may enter which room, and what became of it: all that the queue and the relay share, and so safe on any thread. A ticket belongs
/// to the session that was given the seat; nothing that a client says about itself opens a room.
/// </summary>
public sealed class Tickets
{
    private const long Life = 5 * TimeSpan.MillisecondsPerMinute;
    private const int MostMissed = 2;

    /// <summary>Several rounds: with the wait for it, one takes about five minutes.</summary>
    private const long DawdlingLife = 30 * TimeSpan.MillisecondsPerMinute;

    private readonly Lock gate = new();
    private readonly Dictionary<RecordKey, Ticket> bySession = [];
    private readonly Dictionary<string, RoundWitness> witnesses = [];

    // Until when each counts, or the player is excused.
    private readonly Dictionary<(string Player, string Room), long> missed = [];
    private long? firstIssue;

    internal void Issue(Session session, Ticket ticket)
    {
        lock (gate)
        {
            Remove(old => old.Player == ticket.Player || ticket.Time - old.Time > Life);
            bySession[session.Key] = ticket;
            firstIssue ??= ticket.Time;
        }
    }

    /// <summary>Others are going to wait for him.</summary>
    internal void Expect(string player, string room, long now)
    {
        lock (gate)
        {
            foreach (((string Player, string Room) match, long end) in missed)
            {
                if (now > end)
                    missed.Remove(match);
            }
            missed[(player, room)] = now + Life;
        }
    }

    /// <summary>He has asked for matches again and again of late, and did not come.</summary>
    internal bool StaysAway(string player, long now)
    {
        lock (gate)
            return missed.Count(match => match.Key.Player == player && now <= match.Value) >= MostMissed;
    }

    /// <summary>He was there, and let the others wait: that is remembered for longer than that his game has closed.</summary>
    internal void Blame(string player, string room)
    {
        lock (gate)
        {
            if (missed.TryGetValue((player, room), out long end))
                missed[(player, room)] = end - Life + DawdlingLife;
        }
    }

    /// <summary>He was there for the round, or has waited long enough for somebody else.</summary>
    internal void Excuse(string player, string room)
    {
        lock (gate)
            missed.Remove((player, room));
    }

    /// <summary>A match whose play has begun keeps its witness, should somebody open its room again.</summary>
    internal RoundWitness WitnessOf(Ticket ticket)
    {
        lock (gate)
            return witnesses.GetValueOrDefault(ticket.Room) ?? new RoundWitness(ticket.Time);
    }

    /// <summary>Play begins. Of a match that nobody plays there is nothing to remember.</summary>
    internal void Remember(string room, RoundWitness witness)
    {
        lock (gate)
        {
            if (witnesses.TryAdd(room, witness))
                ForgetOldRounds(witness.Time);
        }
    }

    /// <summary>False for a round that began before this server did. It has no witness either when it was never played, or too long ago.</summary>
    internal bool HasWitnessed(string room, long time, out RoundWitness? witness)
    {
        lock (gate)
        {
            witness = witnesses.GetValueOrDefault(room);
            return firstIssue <= time;
        }
    }

    /// <param name="secret">Of the session.</param>
    internal Ticket? Find(string secret, string room)
    {
        RecordKey session = Session.KeyOf(secret);
        lock (gate)
            return bySession.GetValueOrDefault(session) is { } ticket && ticket.Room == room ? ticket : null;
    }

    /// <summary>Nobody who may enter the room is still to come for the first time.</summary>
    internal bool AllHaveCome(string room)
    {
        lock (gate)
            return bySession.Values.All(ticket => ticket.Room != room || ticket.FirstUse is not null);
    }

    /// <summary>The round has begun. Who comes now must not open a second room of its name.</summary>
    internal void Revoke(string room)
    {
        lock (gate)
            Remove(ticket => ticket.Room == room);
    }

    private void ForgetOldRounds(long now)
    {
        foreach ((string room, RoundWitness witness) in witnesses)
        {
            if (now - witness.Time > Limits.RoundLife)
                witnesses.Remove(room);
        }
    }

    private void Remove(Predicate<Ticket> isVoid)
    {
        foreach ((RecordKey session, Ticket ticket) in bySession)
        {
            if (isVoid(ticket))
                bySession.Remove(session);
        }
    }

    internal sealed record Ticket(string Player, GameRole Role, int Cookie, string Room, long Time)
    {
        /// <summary>By the relay's clock.</summary>
        public long? FirstUse { get; set; }
    }
}
