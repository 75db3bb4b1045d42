/*
 * Plays the network for a room in which the test is the only real peer. Send sorts outgoing
 * messages: it answers some itself and turns those about Original into messages from the guest
 * about Copy. Arrive stamps each with the time at which it is due and queues it, and TryReceive
 * hands it out from then on. Original has to be set, and the guest's thief has to exist, before
 * anything about a thief can be mirrored.
 */
using System.Reflection;

namespace Heist.Tests;

/// <summary>
/// A room with one guest, whose thief does whatever this peer's does: all that this peer says of its own thief arrives late, as if the
/// guest had said it of his. So one world shows how a thief looks at home and how he looks from afar.
/// </summary>
internal sealed class MirroredThief : IRoomTransport
{
    private const int Guest = 2;
    private const float Delay = 0.15f;
    private const int MakerShift = 12;

    /// <summary>
    /// First in, first out: the head alone is checked for being due, so a message without delay
    /// still waits behind a delayed one.
    /// </summary>
    private readonly Queue<(float Due, RoomMessage Message)> inbox = [];

    /// <summary>This peer's own thief; what is said of him is mirrored from now on.</summary>
    public Thief? Original { get; set; }

    /// <summary>
    /// Looked up afresh at each use through the guest's pawnID, so the guest must be in the room
    /// and have a pawn by then.
    /// </summary>
    public Thief Copy => Thief.FindWithPawnID(GamePlayer.FindPlayerWithPlayerID(Guest)!.pawnID)!;

    public RoomStatistics Statistics => default;

    public int Timestamp => (int)(Clock.ExactTime * 1000);

    public void Connect(RoomSettings settings, string version)
    {
        Arrive(new RoomMessage.Connected());
        Arrive(new RoomMessage.MasterServerReached());
    }

    public void Disconnect() { }

    public void Say(GameEvent code, object? data = null) => Arrive(new RoomMessage.Event((byte)code, data) { Sender = Guest });

    /// <summary>
    /// Due after 0.3 seconds, twice the usual delay, so what was sent just before is due ahead of
    /// the departure.
    /// </summary>
    public void GuestLeaves() => Arrive(new RoomMessage.PlayerWent(Guest, MasterActor: 1), 2 * Delay);

    public void Send(RoomMessage message, RoomSendOptions? receivers = null, bool reliable = true)
    {
        switch (message)
        {
            case RoomMessage.Enter enter:
                var guest = new RoomPlayer(Guest) { CustomProperties = { ["uid"] = "guest", ["kuki"] = 7 } };
                Arrive(new RoomMessage.Entered(new Room(enter.Name, enter.Options), true, 1, 1, [guest]));
                break;
            case RoomMessage.Event { Code: (byte)GameEvent.Ping } ping:
                Say(GameEvent.Pong, ping.Data);
                break;
            case RoomMessage.Event said:
                // A broadcast also comes back to this peer, as sender 1.
                if (receivers == NetworkController.BROADCAST)
                    Arrive(said with { Sender = 1 }, Delay);
                // The var pattern matches whatever Reflect returns and merely names it; the null
                // check stands first because Reflect reads Original.
                if (Original != null && said is { Code: (byte)GameEvent.Signal, Data: int signal } && Reflect(signal) is var reflected)
                {
                    // A signal whose number stays the same does not concern something mirrored, so
                    // the guest does not repeat it.
                    if (reflected != signal)
                        Arrive(said with { Data = reflected, Sender = Guest }, Delay);
                }
                break;
            // Without a live original the right side is null, which equals no ViewID.
            case RoomMessage.State state when state.ViewID == Original.Live()?.pawnID:
                Arrive(state with { ViewID = Copy.pawnID, Sender = Guest }, Delay);
                break;
            // The first argument alone may carry a thing's number, in its upper 16 bits, and is
            // rewritten for the gadget methods.
            case RoomMessage.Call call when call.ViewID == Original.Live()?.pawnID:
                Arrive(
                    call with
                    {
                        ViewID = Copy.pawnID,
                        Arguments = [.. call.Arguments.Select((value, i) => i == 0 ? Reflect(call.Method, value) : value)],
                        Sender = Guest,
                    },
                    Delay
                );
                break;
        }
    }

    public bool TryReceive(out RoomMessage message)
    {
        message = null!;
        if (!inbox.TryPeek(out (float Due, RoomMessage Message) next) || next.Due > Clock.RealTime)
            return false;
        message = inbox.Dequeue().Message;
        return true;
    }

    /// <summary>
    /// The bits from 12 up tell the maker: 0x1005, thing 5 of player 1, becomes 0x2005, while a
    /// number with another maker passes unchanged.
    /// </summary>
    private static int MadeByGuest(int netID) => netID >> MakerShift == 1 ? netID & (1 << MakerShift) - 1 | Guest << MakerShift : netID;

    /// <summary>The guest's things have numbers of their own.</summary>
    private static object? Reflect(string method, object? argument) =>
        method.StartsWith(nameof(Thief.rpcSetGadgetActive)) && argument is int bits
            ? bits & 0xffff | MadeByGuest(bits >> 16 & 0xffff) << 16
            : argument;

    private int Reflect(int signal)
    {
        // The kind sits in the low 8 bits and the number in the 16 above; the rest is kept as it
        // is.
        int netID = signal >> 8 & 0xffff;
        int reflected = (GameSignal)(signal & 0xff) switch
        {
            GameSignal.Thief when netID == Original!.pawnID => Copy.pawnID,
            GameSignal.Disguise => MadeByGuest(netID),
            _ => netID,
        };
        return signal & ~(0xffff << 8) | reflected << 8;
    }

    private void Arrive(RoomMessage message, float delay = 0) => inbox.Enqueue((Clock.RealTime + delay, message));
}
