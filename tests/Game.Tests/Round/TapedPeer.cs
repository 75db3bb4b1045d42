/*
 * Runs one peer of a two-player room, tapes what it sends and plays such a tape to the other peer.
 * Record is the master with an empty tape and returns his messages with their frames. Join puts a
 * tape through Relay, which judges each message with the server's own classes, and gives what
 * passes to a Wire as the other side's words. The receivers of a message are kept beside it by
 * reference, so Relay must get the very objects that Send has taped. Transport and local player
 * are static, which is why one process plays one peer.
 */
using System.Runtime.CompilerServices;
using Content.Round;

namespace Heist.Tests;

/// <summary>A process is one peer. What it sends is taped, and can be played to another.</summary>
internal static class TapedPeer
{
    public const int Master = 1;
    public const int Guest = 2;

    /// <summary>By which the other peer's introduction ends later. The own thief has reached his first cover by then.</summary>
    private const int LateFrames = 90;

    /// <summary>For whom each message on a tape was said.</summary>
    private static readonly ConditionalWeakTable<RoomMessage, RoomSendOptions?> Receivers = [];

    /// <summary>What a master client sends until play begins, and while he does as he is told.</summary>
    public static List<(int Frame, RoomMessage Message)> Record(Action<TestRound> act, GameRole guestRole = GameRole.Thief)
    {
        using var round = new TestRound();
        // The tape is empty, so the wire itself queues the guest's answers to the barriers and the
        // round can reach play.
        Wire wire = Join(round, Master, seed: 1, [], guestRole: guestRole);
        round.RunUntil(GameState.Play);
        act(round);
        return wire.Sent;
    }

    /// <summary>What the relay lets through, under true, and what it keeps back, when all comes so many times as fast as it was sent.</summary>
    public static ILookup<bool, (int Frame, RoomMessage Message)> Relay(
        IEnumerable<(int Frame, RoomMessage Message)> tape,
        GameRole guestRole = GameRole.Thief,
        int speed = 1
    )
    {
        Server.RoomStage stage = Server.RoomStage.Loading;
        var things = new Server.RoomThings();
        foreach ((int actor, GameRole role) in ((int, GameRole)[])[(Master, GameRole.Thief), (Guest, guestRole)])
        {
            things.Guests.Add(
                new Server.RoomGuest(static _ => { }, static () => { }) { Player = new RoomPlayer(actor), Seat = new Server.Seat(0, role) }
            );
        }
        // ToLookup runs at once and in tape order. Both matter, since each message can change the
        // stage and the guests by which the next is judged.
        return tape.ToLookup(sent =>
        {
            (int frame, RoomMessage message) = sent;
            // A departure has no sender to judge. It passes if it removes a guest, so a second one
            // for the same actor is kept back.
            if (message is RoomMessage.PlayerWent gone)
                return things.Guests.RemoveAll(guest => guest.Actor == gone.Actor) == 1;

            Server.RoomGuest sender = things.Guests.Find(guest => guest.Actor == message.Sender)!;
            // With a FixedFrame of 0.02, frame 100 is heard at 2000 ms, or at 1000 ms with speed
            // 2.
            sender.LastHeard = (long)(frame * HeadlessHost.FixedFrame * 1000 / speed);
            // A message that went through no Wire is not in the table and is encoded with null
            // receivers.
            Receivers.TryGetValue(message, out RoomSendOptions? receivers);
            bool passes =
                sender.Conduct.TryPass(message, RoomHeader.Read(RoomCodec.Encode(message, receivers)), sender, stage, things)
                && things.Take(message, sender);
            // The stage moves on after the master's event was judged, and does so even if that
            // event was kept back.
            if (sender == things.Master && message is RoomMessage.Event { Code: <= (byte)GameEvent.Play })
                stage++;
            return passes;
        });
    }

    public static Wire Join(
        TestRound round,
        int actor,
        int seed,
        List<(int, RoomMessage)> tape,
        string level = GreyLevel.Name,
        Func<MatchPersona, MatchPersona>? outfit = null,
        GameRole guestRole = GameRole.Thief
    )
    {
        var wire = new Wire(actor, new Queue<(int, RoomMessage)>(Relay(tape, guestRole)[true]));
        RealtimeNetwork.Transport = wire;
        RealtimeNetwork.LocalPlayer.CustomProperties["uid"] = $"actor {actor}";
        RealtimeNetwork.LocalPlayer.CustomProperties["kuki"] = actor;
        var network = NetworkController.FindOrCreate();
        network.Connect(offline: false);
        round.Stage.RunUntil(() => network.connectionState == NetworkConnectionState.ConnectedAndReady);
        network.JoinOrCreateRoom("match", 5, true, null);
        round.Stage.RunUntil(() => network.inRoom);

        Dice.Seed(seed);
        MatchResponse match = round.AskForLineUp(TestRound.Order(seed: seed) with { Outfit = outfit ?? TestRound.Armed });
        // The search starts at index 1, as seat 0 is the master's. If no later seat has the role,
        // the result is -1 and the loop below throws.
        int guestsSeat = Array.FindIndex(match.personas, Master, seat => seat.role == guestRole);
        foreach ((int human, int seat) in ((int, int)[])[(Master, 0), (Guest, guestsSeat)])
            match.personas[seat] = match.personas[seat] with { publicID = $"actor {human}", cookie = human, ai = false, botDef = null };

        Assert.True(GamePlayer.AssemblePlayerList(match));
        Matchmaking.matchScene = level;
        string hud = actor == Guest && guestRole == GameRole.Sniper ? SceneDesc.SNIPER_HUD : SceneDesc.THIEF_HUD;
        network.LoadAdditiveScenes([new(hud, SceneType.HUD), new(level, SceneType.Main)]);
        return wire;
    }

    /// <summary>Without a tape, the other peer only repeats the barriers and answers the pings.</summary>
    public sealed class Wire(int actor, Queue<(int Frame, RoomMessage Message)> tape) : IRoomTransport
    {
        private readonly Queue<RoomMessage> inbox = [];

        public List<(int Frame, RoomMessage Message)> Sent { get; } = [];

        /// <summary>What this peer tells all does not come back to it.</summary>
        public bool IsDeaf { get; set; }

        /// <summary>What the other peer says as he sees fit, beside the tape.</summary>
        public void Arrive(RoomMessage message) => inbox.Enqueue(message);

        public RoomStatistics Statistics => default;

        public int Timestamp => 0;

        public void Disconnect() { }

        public void Connect(RoomSettings settings, string version)
        {
            inbox.Enqueue(new RoomMessage.Connected());
            inbox.Enqueue(new RoomMessage.MasterServerReached());
        }

        public void Send(RoomMessage message, RoomSendOptions? receivers = null, bool reliable = true)
        {
            // 1 + 2 - actor: the master gets 2, the guest gets 1.
            int other = Master + Guest - actor;
            if (message is RoomMessage.Enter enter)
            {
                var peer = new RoomPlayer(other) { CustomProperties = { ["uid"] = $"actor {other}", ["kuki"] = other } };
                // Entering is answered on the spot and left off the tape. The other player is
                // already in the room.
                inbox.Enqueue(new RoomMessage.Entered(new Room(enter.Name, enter.Options), actor == Master, actor, Master, [peer]));
                return;
            }

            // What is taped comes out of the codec with the sender filled in. This same object
            // must go into both the table and the tape, because the table compares references.
            message = RoomCodec.Decode(RoomCodec.Encode(message with { Sender = actor }));
            Receivers.Add(message, receivers);
            Sent.Add((Clock.Frame, message));
            if (message is not RoomMessage.Event raised)
                return;
            if (receivers == NetworkController.BROADCAST && !IsDeaf)
                inbox.Enqueue(raised);
            if (actor == Master && (GameEvent)raised.Code is GameEvent.Wait or GameEvent.IntroOver or GameEvent.Ping)
            {
                // A ping is answered with a pong, a barrier with itself. The answer waits on the
                // tape: for a Wait raised at frame 500 it arrives at frame 501, for an IntroOver
                // at frame 591.
                byte answer = raised.Code == (byte)GameEvent.Ping ? (byte)GameEvent.Pong : raised.Code;
                int late = raised.Code == (byte)GameEvent.IntroOver ? LateFrames : 0;
                tape.Enqueue((Clock.Frame + late, raised with { Sender = other, Code = answer }));
            }
        }

        public bool TryReceive(out RoomMessage message)
        {
            // Only the head of the tape is looked at, so a late answer also holds back what was
            // queued behind it, even if that is due earlier.
            while (tape.TryPeek(out (int Frame, RoomMessage Message) next) && next.Frame < Clock.Frame)
                inbox.Enqueue(tape.Dequeue().Message);
            return inbox.TryDequeue(out message!);
        }
    }
}
