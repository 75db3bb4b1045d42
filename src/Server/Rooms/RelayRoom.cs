using Heist;

namespace Server;

/// <summary>The people of one match. All of them get what concerns them in one and the same order.</summary>
internal sealed class RelayRoom(string name, RoomOptions options, Tickets tickets, RoundWitness witness, long now)
{
    private const int MostKept = 200;

    /// <summary>Of the time that the clients wait for each other. They count it in frames, which may be long.</summary>
    private const float ShareOfWait = 0.8f;

    private readonly RoomThings things = new();

    // For those who come later, until the door is closed.
    private readonly List<byte[]> kept = [];
    private readonly RoundStart start = new(now);

    // Since when this master has had to give everybody his thief.
    private long owesSince;

    // Who has been given each actor number.
    private readonly List<string> came = [];

    public string Name => name;

    public bool IsOpen { get; private set; } = true;

    public bool IsPlaying => start.IsOver;

    public bool IsEmpty => Guests.Count == 0;

    public RoomGuest Master => things.Master;

    private List<RoomGuest> Guests => things.Guests;

    public RoomGuest? Find(int actor) => Guests.Find(guest => guest.Actor == actor);

    public RoomGuest? Find(string player) => Guests.Find(guest => player == guest.Uid);

    /// <summary>
    /// Once the level is named nobody comes in, even if the master has left the door open: the others would wait for him. Who comes and
    /// goes uses up only his own share of the actor numbers.
    /// </summary>
    public bool HasPlaceFor(string player) =>
        IsOpen && !start.HasBegun && came.Count(player.Equals) < RoomHeader.LastActor / Seat.All.Count;

    public void Admit(RoomGuest guest, Tickets.Ticket ticket)
    {
        guest.Room = this;
        (guest.Uid, guest.Seat) = (ticket.Player, ticket.Seat);
        guest.WaitsSince = ticket.FirstUse ??= guest.LastHeard;
        came.Add(ticket.Player);
        guest.Player = new RoomPlayer(came.Count) { CustomProperties = { ["uid"] = ticket.Player, ["kuki"] = ticket.Cookie } };
        RoomPlayer[] others = [.. Guests.Select(other => other.Player)];
        TellAll(new RoomMessage.PlayerCame(guest.Player));
        Guests.Add(guest);
        guest.Tell(new RoomMessage.Entered(new Room(name, options), Created: came.Count == 1, guest.Actor, Master.Actor, others));
        kept.ForEach(guest.Send);
    }

    public void Remove(RoomGuest guest, long now)
    {
        if (guest == Master)
            owesSince = now;
        guest.Room = null;
        Guests.Remove(guest);
        start.Forget(guest, Guests, now);
        if (!IsEmpty)
            TellAll(new RoomMessage.PlayerWent(guest.Actor, Master.Actor));
    }

    /// <exception cref="InvalidDataException">Somebody would be shut out.</exception>
    private void SetDoor(RoomGuest master, bool open)
    {
        if (IsOpen && !open)
        {
            AwaitAll(master);
            tickets.Revoke(name);
            kept.Clear();
        }
        IsOpen = open;
    }

    /// <summary>On the way into play, or by a master who keeps a thief from his player: that one would sit in the dark.</summary>
    public bool IsHeldUpBy(RoomGuest guest, long now) =>
        start.IsHeldUpBy(guest, Guests, now)
        || (
            IsPlaying
            && guest == Master
            && now - owesSince > RoundStart.LeastForAnHeir * TimeSpan.MillisecondsPerSecond
            && Guests.Exists(other => other != guest && other.Seat.Role == GameRole.Thief && !things.HasThief(other))
        );

    public void Excuse(long lost)
    {
        start.Excuse(lost);
        owesSince += lost;
    }

    /// <exception cref="InvalidDataException">Nobody who plays sends this.</exception>
    public void Relay(RoomGuest sender, RoomHeader header, byte[] frame)
    {
        RoomMessage message = RoomCodec.Decode(frame);
        if (!sender.Conduct.TryPass(message, header, sender, start.Stage, things) || !things.Take(message, sender))
            return;
        if (message is RoomMessage.Door door)
            SetDoor(sender, door.IsOpen);
        if (message is RoomMessage.Event { Code: NetworkController.MAGIC_ROOM_LOCKING_CODE } named)
        {
            if (!Constants.IsGameMap(named.Data as string))
                throw new InvalidDataException("There is no such level, and the others would wait for it.");
            AwaitAll(sender);
        }
        if (message is RoomMessage.Event said && !start.Hear(said.Code, sender, Guests))
            return;
        if (message is RoomMessage.Event { Code: (byte)GameEvent.Play })
        {
            owesSince = sender.LastHeard;
            witness.Begin(Guests.Select(guest => guest.Uid));
            tickets.Remember(name, witness);
            // A master can have left the door open. In a second room of this name, thieves would have the ids of these.
            tickets.Revoke(name);
        }
        else
        {
            witness.Hear(message, sender.Uid, actor => came.ElementAtOrDefault(actor - 1));
        }
        header = header with { Sender = sender.Actor };
        header.Write(frame);
        bool lasts = header.Cached || header.Kind is RoomFrameKind.Spawn or RoomFrameKind.Despawn or RoomFrameKind.Handover;
        if (lasts && IsOpen && kept.Count < MostKept)
            kept.Add(frame);
        foreach (RoomGuest guest in Guests)
        {
            if (header.Reaches(guest.Actor, Master.Actor))
                guest.Send(frame);
        }
    }

    /// <summary>Whoever begins before all have come, or have had their time to, is no master.</summary>
    private void AwaitAll(RoomGuest master)
    {
        float wait = ShareOfWait * Constants.GameGlobals.waitPlayersTimeout * TimeSpan.MillisecondsPerSecond;
        if (master.LastHeard - master.WaitsSince < wait && !tickets.AllHaveCome(name))
            throw new InvalidDataException("Somebody would be shut out.");
    }

    private void TellAll(RoomMessage notice)
    {
        byte[] frame = RoomCodec.Encode(notice);
        Guests.ForEach(guest => guest.Send(frame));
    }
}
