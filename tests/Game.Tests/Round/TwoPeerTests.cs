using Content.Round;

namespace Heist.Tests;

/// <summary>This peer is the master of a room with one other player, whose side the test plays.</summary>
public sealed class TwoPeerTests : IDisposable
{
    private const int Guest = 2;

    private readonly TestRound round = new();
    private readonly Wire wire = new();

    public void Dispose() => round.Dispose();

    [Fact]
    public void TheBarriersWaitForTheGuestAndOneWhoStopsAnsweringIsHandedToABot()
    {
        Join();
        round.Stage.Run(3);
        Assert.Equal(GameState.Ready, round.Controller.state);
        wire.Say(GameEvent.Wait);
        round.Stage.Run(10);
        Assert.Equal(GameState.Intro, round.Controller.state);
        wire.Say(GameEvent.IntroOver);
        round.RunUntil(GameState.Play, 0.1f);

        round.Controller.sniper!.Enabled = false;
        GamePlayer seat = GamePlayer.FindPlayerWithPlayerID(Guest)!;
        Thief thief = Thief.FindWithPawnID(seat.pawnID)!;
        round.Stage.Run(10);
        Assert.Equal((GamePlayerWho.Human, false), (seat.who, thief.isLocal));

        wire.Answers = false;
        round.Stage.RunUntil(() => seat.didDisconnect, 8);
        round.Stage.RunUntil(() => thief.escaped, 90);
        Assert.True(seat.isAI && seat.dropTime > 10);
    }

    [Fact]
    public void AConnectionChangesToTheModeThatWasLastAskedFor()
    {
        foreach (bool offline in (bool[])[false, true, false])
        {
            Connect(offline);
            Assert.Equal((true, offline), (RealtimeNetwork.IsConnected, RealtimeNetwork.OfflineMode));
        }
    }

    private NetworkController Connect(bool offline)
    {
        RealtimeNetwork.Transport = wire;
        NetworkController network = NetworkController.FindOrCreate();
        network.Connect(offline);
        round.Stage.RunUntil(() => network.connectionState == NetworkConnectionState.ConnectedAndReady);
        return network;
    }

    private void Join()
    {
        NetworkController network = Connect(offline: false);
        network.JoinOrCreateRoom("match", 5, true, null);
        round.Stage.RunUntil(() => network.inRoom);

        MatchResponse match = round.AskForLineUp(TestRound.Order(GameRole.Thief) with { Outfit = TestRound.Unarmed });
        match.personas[0] = match.personas[0] with { publicID = "guest", cookie = 7, ai = false, botDef = null };
        Matchmaking.PresentTicket(match.personas[1]);
        Assert.True(GamePlayer.AssemblePlayerList(match));
        Matchmaking.matchScene = GreyLevel.Name;
        network.LoadAdditiveScenes([new(SceneDesc.THIEF_HUD, SceneType.HUD), new(GreyLevel.Name, SceneType.Main)]);
    }

    private sealed class Wire : IRoomTransport
    {
        private readonly Queue<RoomMessage> inbox = [];

        public bool Answers { get; set; } = true;

        public RoomStatistics Statistics => default;

        public void Say(GameEvent code, object? data = null) => inbox.Enqueue(new RoomMessage.Event((byte)code, data) { Sender = Guest });

        public void Connect(RoomSettings settings, string version)
        {
            inbox.Enqueue(new RoomMessage.Connected());
            inbox.Enqueue(new RoomMessage.MasterServerReached());
        }

        public void Send(RoomMessage message, RoomSendOptions? receivers = null, bool reliable = true)
        {
            switch (message)
            {
                case RoomMessage.Enter enter:
                    var guest = new RoomPlayer(Guest) { CustomProperties = { ["uid"] = "guest", ["kuki"] = 7 } };
                    inbox.Enqueue(new RoomMessage.Entered(new Room(enter.Name, enter.Options), true, 1, 1, [guest]));
                    break;
                case RoomMessage.Event { Code: (byte)GameEvent.Ping } ping when Answers:
                    Say(GameEvent.Pong, ping.Data);
                    break;
                case RoomMessage.Event when receivers == NetworkController.BROADCAST:
                    inbox.Enqueue(message with { Sender = 1 });
                    break;
                case RoomMessage.Disconnect:
                    inbox.Enqueue(new RoomMessage.Closed(null));
                    break;
                case RoomMessage.Expel expel:
                    inbox.Enqueue(new RoomMessage.PlayerWent(expel.Actor, MasterActor: 1));
                    break;
            }
        }

        public bool TryReceive(out RoomMessage message) => inbox.TryDequeue(out message!);
    }
}
