using Heist;

namespace Server;

/// <summary>
/// The rooms of a server, without any transport. It vouches for the sender of every frame, and for his manners
/// (<see cref="RoomConduct"/>). It has a lock of its own and never touches the store, so no round waits for a disk.
/// </summary>
/// <param name="clock">Milliseconds that never jump.</param>
public sealed class Relay(Tickets tickets, ServerSettings settings, Func<long> clock)
{
    public const short NoSeat = 1;
    public const short NoPlace = 2;
    public const short NoSuchRoom = 3;
    public const short RoomExists = 4;

    private const long LoadingPatience = 60_000;
    private const long LongestStayOutside = 60_000;

    /// <summary>Bytes. A longer one counts as several: it reaches everybody, and a home's line takes no more.</summary>
    private const int UsualFrame = 128;

    // A frame may hold any value that a round knows.
    static Relay() => RoomTypeExtension.Register();

    private readonly Lock gate = new();
    private readonly HashSet<RoomGuest> guests = [];
    private readonly Dictionary<string, RelayRoom> rooms = [];
    private readonly int patience = (int)settings.RoomPatience.TotalMilliseconds;
    private long lastTick = clock();

    public void Admit(RoomGuest guest)
    {
        lock (gate)
        {
            guest.LastHeard = guest.LastFrame = guest.OutsideSince = clock();
            guests.Add(guest);
        }
    }

    /// <summary>The connection has ended.</summary>
    public void Forget(RoomGuest guest)
    {
        lock (gate)
        {
            guests.Remove(guest);
            TakeOut(guest);
        }
    }

    /// <summary>It never throws: whoever sends what is no frame, or too many, is cut off.</summary>
    public void Receive(RoomGuest guest, byte[] frame)
    {
        lock (gate)
        {
            if (!guests.Contains(guest))
                return;
            guest.LastHeard = clock();
            try
            {
                if (frame.Length > RoomCodec.LongestFrame)
                    throw new InvalidDataException("Too long.");
                var header = RoomHeader.Read(frame);

                // States are the first to go when there is too much: how many he must send, a master before him may have decided.
                bool isState = header.Kind == RoomFrameKind.State;
                int weight = 1 + frame.Length / UsualFrame;
                if (guest.Allowance.Take(guest.LastHeard, reserve: isState ? Limits.RoomFrameBurst / 2 : 0, count: weight))
                    Take(guest, header, frame);
                else if (!isState)
                    throw new InvalidDataException("Too much.");
            }
            catch (InvalidDataException)
            {
                Expel(guest, DisconnectCause.ClosedByServer);
            }
        }
    }

    /// <summary>To be called several times a second. Removes the silent and the frozen, masters like anybody.</summary>
    public void Tick()
    {
        lock (gate)
        {
            long now = clock();

            // Time in which the server itself stood still is nobody's silence.
            long lost = now - lastTick > patience / 2 ? now - lastTick : 0;
            lastTick = now;
            foreach (RelayRoom room in rooms.Values)
                room.Excuse(lost);
            foreach (RoomGuest guest in guests.ToArray())
            {
                guest.LastHeard = Math.Min(now, guest.LastHeard + lost);
                guest.LastFrame = Math.Min(now, guest.LastFrame + lost);
                if (IsGone(guest, now))
                    Expel(guest, DisconnectCause.Timeout);
            }
        }
    }

    private bool IsGone(RoomGuest guest, long now) =>
        now - guest.LastHeard > patience
        || now - guest.LastFrame > Math.Max(2 * patience, guest.IsLoading ? LoadingPatience : 0)
        || (guest.Room is { } room ? room.IsHeldUpBy(guest, now) : now - guest.OutsideSince > LongestStayOutside);

    private void Take(RoomGuest guest, RoomHeader header, byte[] frame)
    {
        // What was on its way while he left a room is for nobody.
        if (header.Kind >= RoomFrameKind.Door && guest.Pass is not null)
        {
            guest.Room?.Relay(guest, header, frame);
            return;
        }

        switch (RoomCodec.Decode(frame))
        {
            case RoomMessage.Hello { Edition: RoomCodec.Edition } hello when guest.Pass is null:
                guest.Pass = hello.Pass;
                guest.Tell(new RoomMessage.Connected());
                guest.Tell(new RoomMessage.MasterServerReached());
                break;
            case var _ when guest.Pass is null:
                throw new InvalidDataException("No greeting.");
            case RoomMessage.Beat beat:
                (guest.LastFrame, guest.IsLoading) = (guest.LastHeard - Math.Max(0, beat.StalledFor), beat.IsLoading);
                guest.Tell(new RoomMessage.Echo(beat.SentAt, unchecked((int)guest.LastHeard), 2 * patience));
                break;
            case RoomMessage.Enter enter:
                Enter(guest, enter);
                break;
            case RoomMessage.Leave:
                TakeOut(guest);
                guest.Tell(new RoomMessage.Left());
                break;
            case RoomMessage.Expel expel:
                HearComplaint(guest, expel.Actor);
                break;
            default:
                throw new InvalidDataException("Only the server says this.");
        }
    }

    private void Enter(RoomGuest guest, RoomMessage.Enter enter)
    {
        if (guest.Room is not null || tickets.Find(guest.Pass!, enter.Name) is not { } ticket)
        {
            guest.Tell(new RoomMessage.Refused(enter.How, NoSeat, "No seat in this match"));
            return;
        }

        // He is back before his old connection was missed.
        if (rooms.GetValueOrDefault(enter.Name)?.Find(ticket.Player) is { } ghost)
            Expel(ghost, DisconnectCause.ClosedByServer);
        switch (rooms.GetValueOrDefault(enter.Name), enter.How)
        {
            case (null, RoomEntry.Create or RoomEntry.JoinOrCreate):
                var made = new RelayRoom(enter.Name, enter.Options, tickets, new RoundWitness(ticket.Time), guest.LastHeard);
                (rooms[enter.Name] = made).Admit(guest, ticket);
                break;
            case (null, _):
                guest.Tell(new RoomMessage.Refused(enter.How, NoSuchRoom, "No such room"));
                break;
            case (_, RoomEntry.Create):
                guest.Tell(new RoomMessage.Refused(enter.How, RoomExists, "The room exists"));
                break;
            case ({ } room, _) when room.HasPlaceFor(ticket.Player):
                room.Admit(guest, ticket);
                break;
            default:
                guest.Tell(new RoomMessage.Refused(enter.How, NoPlace, "The room is closed"));
                break;
        }
    }

    /// <summary>
    /// The master is believed only when the relay has missed the other too, so he cannot rid himself of an opponent. Before play the others
    /// load, and may make no frame for longer.
    /// </summary>
    private void HearComplaint(RoomGuest guest, int actor)
    {
        if (
            guest.Room is { IsPlaying: true } room
            && room.Master == guest
            && room.Find(actor) is { } other
            && guest.LastHeard - other.LastFrame > patience
        )
        {
            Expel(other, DisconnectCause.Timeout);
        }
    }

    private void Expel(RoomGuest guest, DisconnectCause cause)
    {
        guests.Remove(guest);
        TakeOut(guest);
        guest.Tell(new RoomMessage.Closed(cause));
        guest.HangUp();
    }

    private void TakeOut(RoomGuest guest)
    {
        if (guest.Room is not { } room)
            return;
        guest.OutsideSince = clock();
        room.Remove(guest, guest.OutsideSince);
        if (room.IsEmpty)
            rooms.Remove(room.Name);
    }
}
