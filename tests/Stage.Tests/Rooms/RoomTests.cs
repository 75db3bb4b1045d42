/*
 * Checks RealtimeNetwork in its two modes. Offline, GoOffline opens a room for one and calls take
 * effect before they return. Online, JoinAsSecond puts in the fake transport Wire and plays the
 * server's part, and Deliver queues messages and runs the stage so that they are handled. Diary
 * writes down the room callbacks in order, and Walker is the networked component on the spawned
 * pawns. The network is static, so the constructor registers listener and pawn afresh for each
 * test, and the stage is disposed after it.
 */
namespace Stage.Tests;

public sealed class RoomTests : IDisposable
{
    private readonly TestStage stage = new();
    private readonly Diary diary = new();

    public RoomTests()
    {
        RealtimeNetwork.AddListener(diary);
        // Instantiate and incoming spawn messages find the pawn by this name, and the factory
        // builds a new object per call.
        Resources.Register("RoomTestPawn", () =>
        {
            var pawn = new SceneObject("RoomTestPawn");
            pawn.Add<Walker>();
            pawn.Add<RoomView>();
            return pawn;
        });
    }

    /// <summary>
    /// Based on byte, and sent as one: the byte 1 arrives in rpcShout as Angry.
    /// </summary>
    private enum Mood : byte
    {
        Calm,
        Angry,
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AnOfflineRoomAnswersInsideEveryCall()
    {
        Assert.Equal(1, Assert.Single(RealtimeNetwork.Players).ActorNumber);

        GoOffline();
        Assert.True(RealtimeNetwork.InRoom && RealtimeNetwork.IsMasterClient);
        RealtimeNetwork.LeaveRoom();
        RealtimeNetwork.Disconnect();

        // The stage has not been run, so these callbacks came from inside the calls. Disconnecting
        // also ends the offline mode.
        Assert.Equal(["ready", "created", "joined", "left", "disconnected"], diary.Lines);
        Assert.False(RealtimeNetwork.OfflineMode);
    }

    [Fact]
    public void WithoutATransportConnectingFails()
    {
        RealtimeNetwork.Connect("1");
        Assert.False(RealtimeNetwork.JoinRoom("bank"));
        Assert.Equal(["failed ServerUnreachable", "refused"], diary.Lines);
    }

    [Fact]
    public void ASpawnedObjectKnowsIdOwnerAndDataWhenItIsCreated()
    {
        GoOffline();
        // The id is the actor number times 1000 plus a running number, so 1001 is the first object
        // of actor 1. The text is written in OnCreate, which proves that id, owner and data are
        // set before it runs.
        Assert.Equal("1001 True 7", Spawn().SeenAtCreation);
        Assert.Null(RealtimeNetwork.Instantiate("NoSuchThing", default, Quaternion.Identity));
    }

    [Theory]
    [InlineData(RoomTargets.All, 1)]
    [InlineData(RoomTargets.AllViaServer, 1)]
    [InlineData(RoomTargets.Master, 1)]
    [InlineData(RoomTargets.Others, 0)]
    public void OfflineCallsRunAtOnceAlsoOnInactiveObjects(RoomTargets targets, int calls)
    {
        GoOffline();
        Walker walker = Spawn();
        // An inactive object must still get its calls, or its state would drift from that of the
        // other players.
        walker.Object.Active = false;
        walker.roomView.Call("rpcShout", targets, (byte)1);
        Assert.Equal(Enumerable.Repeat("Angry #1", calls), walker.Heard);
    }

    [Fact]
    public void UnmarkedMethodsWrongArgumentsAndDeadObjectsGetNoCall()
    {
        GoOffline();
        Walker walker = Spawn();
        RoomView view = walker.roomView;
        // Destroy carries no RemoteCall mark, so a message must not reach it by name. The next
        // call names a marked method, but a string does not fit Mood.
        view.Call("Destroy", RoomTargets.All);
        view.Call("rpcShout", RoomTargets.All, "loud");
        Assert.True(walker.IsAlive);

        RealtimeNetwork.Destroy(walker.Object);
        // The view outlives its object as a C# reference, and calling through it must do nothing
        // instead of throwing.
        view.Call("rpcShout", RoomTargets.All, Mood.Calm);
        Assert.Empty(walker.Heard);
    }

    [Fact]
    public void MessagesWaitInOrderWhileDispatchIsPaused()
    {
        Wire wire = JoinAsSecond();
        var codes = new List<byte>();
        RealtimeNetwork.EventReceived += (code, _, _) => codes.Add(code);
        RealtimeNetwork.IsDispatching = false;
        // The stage runs here as well, so the messages had their chance to be handled and were
        // held back.
        Deliver(wire, new RoomMessage.Event(4, null) { Sender = 1 }, new RoomMessage.Event(2, null) { Sender = 3 });
        Assert.Empty(codes);

        RealtimeNetwork.IsDispatching = true;
        // Delivers nothing new and just lets time pass. The order 4, 2 is that of arrival, not of
        // the codes or senders.
        Deliver(wire);
        Assert.Equal([4, 2], codes);
    }

    [Fact]
    public void StateFlowsFromTheOwnerOnly()
    {
        Wire wire = JoinAsSecond();
        Spawn().Speed = 3;
        Deliver(wire, RemoteSpawn(1001, owner: 1), new RoomMessage.State(1001, [5f]) { Sender = 1 });

        Assert.Equal(5, RealtimeNetwork.FindView(1001)!.Object.Get<Walker>()!.Speed);
        // As actor 2 the local player owns 2001 and must send states for that object alone, not
        // for the received 1001.
        Assert.All(wire.Sent.OfType<RoomMessage.State>(), state => Assert.Equal((2001, 3f), (state.ViewID, (float)state.Values[0])));
        // Needed because the check above also passes when no state was sent at all.
        Assert.Contains(wire.Sent, message => message is RoomMessage.State);
    }

    [Fact]
    public void NobodyFillsTheLevelWithHisThings()
    {
        Wire wire = JoinAsSecond();
        // Sends 900 spawns at once, all from actor 1 and given to the room. Only a few dozen may
        // come to life, so naming the room as owner is no way round the limit.
        Deliver(wire, [.. Enumerable.Range(1001, 900).Select(view => RemoteSpawn(view, RoomView.RoomOwner))]);
        Assert.InRange(Enumerable.Range(1001, 900).Count(view => RealtimeNetwork.FindView(view) != null), 20, 40);
    }

    [Fact]
    public void ALeavingMasterTakesItsOwnObjectsAndLeavesThoseOfTheRoom()
    {
        Wire wire = JoinAsSecond();
        // Object 1002 belongs to the room and is handed to actor 1 for a while. When he goes, his
        // own 1001 vanishes, but 1002 stays and falls to the new master, who is the local player.
        Deliver(wire, RemoteSpawn(1001, owner: 1), RemoteSpawn(1002, RoomView.RoomOwner), new RoomMessage.Handover(1002, 1) { Sender = 1 });
        Deliver(wire, new RoomMessage.PlayerWent(Actor: 1, MasterActor: 2));

        Assert.True(RealtimeNetwork.FindView(1001) == null);
        Assert.True(RealtimeNetwork.FindView(1002)!.IsMine);
        // The new master is announced before the departure.
        Assert.Equal(["master #2", "went #1"], diary.Lines.TakeLast(2));
    }

    [Fact]
    public void WhatIsHandedToSomebodyWhoHasLeftStaysWithTheRoom()
    {
        Wire wire = JoinAsSecond();
        // Actor 3 is gone before the handover arrives, so 1002 would otherwise belong to nobody
        // who could move it.
        Deliver(wire, new RoomMessage.PlayerWent(Actor: 3, MasterActor: 1));
        Deliver(wire, RemoteSpawn(1002, RoomView.RoomOwner), new RoomMessage.Handover(1002, 3) { Sender = 1 });

        Assert.True(RealtimeNetwork.FindView(1002)!.IsRoomOwned);
    }

    [Fact]
    public void NumbersThatNoRoundHoldsAreReadAsSomeThatItDoes()
    {
        // NaN is read as 0, and numbers that are too large are held at a million either way, also
        // inside a vector. A quaternion of zeros is no rotation and becomes the identity.
        object[] sent = [float.NaN, float.PositiveInfinity, new Vector3(1, -1e30f, float.NaN), default(Quaternion)];
        var arrived = (RoomMessage.State)RoomCodec.Decode(RoomCodec.Encode(new RoomMessage.State(1, sent)));
        Assert.Equal([0f, 1e6f, new Vector3(1, -1e6f, 0), Quaternion.Identity], arrived.Values);
    }

    [Fact]
    public void ACutOrGarbledFrameIsRefusedInOneWay()
    {
        // The data mixes an int, a string beyond ASCII, a null, a long and a float, so the cuts
        // fall inside different kinds of values.
        byte[] frame = RoomCodec.Encode(new RoomMessage.Spawn(1001, 1, "Pawn", Vector3.One, Quaternion.Identity, [7, "é", null, 2L, 1f]));
        for (int length = 0; length < frame.Length; length++)
            Assert.Throws<InvalidDataException>(() => RoomCodec.Decode(frame[..length]));

        var dice = new Random(1);
        for (int i = 0; i < 5000; i++)
        {
            // About one byte in twelve is replaced. The result may still be readable, so decoding
            // may succeed, but InvalidDataException is the one exception allowed. The fixed seed
            // makes a failure repeatable.
            byte[] garbled = [.. frame.Select(value => dice.Next(12) == 0 ? (byte)dice.Next(256) : value)];
            Assert.True(Record.Exception(() => RoomCodec.Decode(garbled)) is null or InvalidDataException);
        }
    }

    private static void GoOffline()
    {
        // Has to come before CreateRoom, which would otherwise have no connection to work with.
        RealtimeNetwork.OfflineMode = true;
        RealtimeNetwork.CreateRoom("bank", new RoomOptions(1));
    }

    private static Walker Spawn() => RealtimeNetwork.Instantiate("RoomTestPawn", default, Quaternion.Identity, [7])!.Get<Walker>()!;

    /// <summary>
    /// The sender is actor 1 whoever the owner is. The data needs at least one element, because
    /// Walker reads the first in OnCreate.
    /// </summary>
    private static RoomMessage RemoteSpawn(int viewID, int owner) =>
        new RoomMessage.Spawn(viewID, owner, "RoomTestPawn", default, Quaternion.Identity, [0]) { Sender = 1 };

    private Wire JoinAsSecond()
    {
        var wire = new Wire();
        // Set before Connect, which fails at once when there is no transport.
        RealtimeNetwork.Transport = wire;
        RealtimeNetwork.Connect("1");
        var room = new Room("bank", new RoomOptions(5));
        // The local player enters as actor 2 while actor 1 is master and actor 3 is also present.
        Deliver(wire, new RoomMessage.Connected(), new RoomMessage.Entered(room, false, 2, 1, [new RoomPlayer(1), new RoomPlayer(3)]));
        return wire;
    }

    private void Deliver(Wire wire, params RoomMessage[] messages)
    {
        foreach (RoomMessage message in messages)
            wire.Arrived.Enqueue(message);
        // A quarter of a second of stage time, in which the network empties the queue and sends
        // its own states.
        stage.Run(0.25f);
    }

    private sealed class Walker : RoomBehaviour, IRoomObservable
    {
        public List<string> Heard = [];
        public string SeenAtCreation = "";
        public float Speed;

        /// <summary>
        /// One line for both directions: the stream writes Speed for the owner and overwrites it
        /// for the others. Speed is a field because a property cannot be passed by ref.
        /// </summary>
        public void OnSerializeView(RoomStream stream, RoomMessageInfo info) => stream.Serialize(ref Speed);

        protected override void OnCreate() => SeenAtCreation = $"{roomView.ViewID} {roomView.IsMine} {roomView.InstantiationData![0]}";

        /// <summary>
        /// Callers name the method by text, so renaming it breaks them without a compiler error.
        /// They pass the mood alone; the network adds the info.
        /// </summary>
        [RemoteCall]
        private void rpcShout(Mood mood, RoomMessageInfo info) => Heard.Add($"{mood} {info.Sender}");
    }

    /// <summary>
    /// Answers nothing by itself: Connect is empty, so the server's replies have to be queued in
    /// Arrived by the test. What the network sends is kept in Sent for checking.
    /// </summary>
    private sealed class Wire : IRoomTransport
    {
        public Queue<RoomMessage> Arrived { get; } = [];

        public List<RoomMessage> Sent { get; } = [];

        public RoomStatistics Statistics => default;

        public int Timestamp => 0;

        public void Disconnect() { }

        public void Connect(RoomSettings settings, string version) { }

        public void Send(RoomMessage message, RoomSendOptions? receivers, bool reliable) => Sent.Add(message);

        public bool TryReceive(out RoomMessage message) => Arrived.TryDequeue(out message!);
    }

    private sealed class Diary : IRoomListener
    {
        public List<string> Lines { get; } = [];

        public void OnMasterServerReached() => Lines.Add("ready");

        public void OnConnectingFailed(DisconnectCause cause) => Lines.Add($"failed {cause}");

        public void OnRoomCreated() => Lines.Add("created");

        public void OnRoomJoined() => Lines.Add("joined");

        public void OnJoiningFailed(short code, string text) => Lines.Add("refused");

        public void OnRoomLeft() => Lines.Add("left");

        public void OnDisconnected() => Lines.Add("disconnected");

        public void OnMasterChanged(RoomPlayer master) => Lines.Add($"master {master}");

        public void OnPlayerWent(RoomPlayer player) => Lines.Add($"went {player}");
    }
}
