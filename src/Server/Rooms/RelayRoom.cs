namespace Server;

/// <summary>The people of one match. All of them get what concerns them in one and the same order.</summary>
internal sealed class RelayRoom(string name, RoomOptions options, long now)
{
    private const int MostKept = 200;

    // By actor number, which is the order of coming.
    private readonly List<RoomGuest> guests = [];

    // For those who come later, until the door is closed.
    private readonly List<byte[]> kept = [];
    private readonly RoundStart start = new(now);
    private int lastActor;

    public string Name => name;

    public bool IsOpen { get; private set; } = true;

    public bool IsEmpty => guests.Count == 0;

    /// <summary>Once the level is named nobody comes in, even if the master has left the door open: the others would wait for him.</summary>
    public bool HasPlace => IsOpen && !start.HasBegun && guests.Count < Seat.All.Count && lastActor < RoomHeader.LastActor;

    public RoomGuest Master => guests[0];

    public RoomGuest? Find(int actor) => guests.Find(guest => guest.Actor == actor);

    public RoomGuest? Find(string player) => guests.Find(guest => player.Equals(guest.Player.CustomProperties["uid"]));

    public void Admit(RoomGuest guest, Tickets.Ticket ticket)
    {
        guest.Room = this;
        guest.Player = new RoomPlayer(++lastActor) { CustomProperties = { ["uid"] = ticket.Player, ["kuki"] = ticket.Cookie } };
        RoomPlayer[] others = [.. guests.Select(other => other.Player)];
        TellAll(new RoomMessage.PlayerCame(guest.Player));
        guests.Add(guest);
        guest.Tell(new RoomMessage.Entered(new Room(name, options), Created: lastActor == 1, guest.Actor, Master.Actor, others));
        kept.ForEach(guest.Send);
    }

    public void Remove(RoomGuest guest, long now)
    {
        guest.Room = null;
        guests.Remove(guest);
        start.Forget(guest, guests, now);
        if (!IsEmpty)
            TellAll(new RoomMessage.PlayerWent(guest.Actor, Master.Actor));
    }

    public void SetDoor(bool open)
    {
        IsOpen = open;
        if (!open)
            kept.Clear();
    }

    public bool IsHeldUpBy(RoomGuest guest, long now) => start.IsHeldUpBy(guest, guests, now);

    public void Excuse(long lost) => start.Excuse(lost);

    public void Relay(RoomGuest sender, RoomHeader header, byte[] frame)
    {
        if (!start.IsOver && header.Kind == RoomFrameKind.Event && !MaySay(sender, header, frame))
            return;
        header = header with { Sender = sender.Actor };
        header.Write(frame);
        bool lasts = header.Cached || header.Kind is RoomFrameKind.Spawn or RoomFrameKind.Despawn or RoomFrameKind.Handover;
        if (lasts && IsOpen && kept.Count < MostKept)
            kept.Add(frame);
        foreach (RoomGuest guest in guests)
        {
            if (header.Reaches(guest.Actor, Master.Actor))
                guest.Send(frame);
        }
    }

    private bool MaySay(RoomGuest sender, RoomHeader header, byte[] frame)
    {
        bool isForAll = header is { Actors: 0, Receivers: not RoomTargets.Master };
        return RoomCodec.Decode(frame) is RoomMessage.Event said && start.Hear(said.Code, isForAll, sender, guests, sender.LastHeard);
    }

    private void TellAll(RoomMessage notice)
    {
        byte[] frame = RoomCodec.Encode(notice);
        guests.ForEach(guest => guest.Send(frame));
    }
}
