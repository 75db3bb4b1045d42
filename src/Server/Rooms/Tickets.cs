using Heist;

namespace Server;

/// <summary>
/// Who may enter which room, and what became of it: all that the queue and the relay share, and so safe on any thread. A ticket belongs
/// to the session that was given the seat; nothing that a client says about itself opens a room.
/// </summary>
public sealed class Tickets
{
    private const long Life = 5 * TimeSpan.MillisecondsPerMinute;

    private readonly Lock gate = new();
    private readonly Dictionary<RecordKey, Ticket> bySession = [];
    private readonly Dictionary<string, RoundWitness> witnesses = [];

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

    internal sealed record Ticket(string Player, Seat Seat, int Cookie, string Room, long Time)
    {
        /// <summary>By the relay's clock.</summary>
        public long? FirstUse { get; set; }
    }
}
