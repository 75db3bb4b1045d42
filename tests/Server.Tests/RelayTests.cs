using static Stage.RoomMessage;

namespace Server.Tests;

/// <summary>Three people have been given one match; the master and a guest are in its room.</summary>
public sealed class RelayTests : IDisposable
{
    private readonly Lobby lobby = new();
    private readonly RawClient[] people;
    private readonly RoomRelay relay;
    private readonly string match;
    private readonly Line master;
    private readonly Line guest;
    private long now = 1_000_000;

    public RelayTests()
    {
        people = [lobby.Ask(GameRole.Sniper), lobby.Ask(GameRole.Thief), lobby.Ask(GameRole.Thief)];
        lobby.Host.Tick(Lobby.QueueSeconds);
        match = Lobby.MatchOf(people[0]);
        relay = new RoomRelay(lobby.Host.Server.Tickets, new ServerSettings(""), () => now);
        (master, guest) = (Enter(people[0].Secret), Enter(people[1].Secret));
    }

    public void Dispose() => lobby.Dispose();

    [Fact]
    public void OnlyTheSessionWithTheSeatGetsInAndOnlyUntilTheRoomIsLocked()
    {
        RoomPlayer came = Assert.Single(master.Heard<PlayerCame>()).Player;
        Assert.Equal((people[1].Uid, Lobby.Cookie), ((string)came.CustomProperties["uid"]!, (int)came.CustomProperties["kuki"]!));
        Assert.All([lobby.Arrive().Secret, people[2].SessionId, ""], pass => Assert.Single(Enter(pass).Heard<Refused>()));

        guest.Say(new Door(IsOpen: false, IsVisible: true));
        Assert.Empty(master.Heard<Door>());
        master.Say(new Door(IsOpen: false, IsVisible: true));
        master.Say(new Leave(false));
        guest.Say(new Leave(false));
        Assert.Single(Enter(people[2].Secret).Heard<Refused>());
    }

    [Theory]
    [InlineData(RoomTargets.All, null, "1 2 3")]
    [InlineData(RoomTargets.AllViaServer, null, "1 2 3")]
    [InlineData(RoomTargets.Others, null, "1 3")]
    [InlineData(RoomTargets.Master, null, "1")]
    [InlineData(RoomTargets.All, 3, "3")]
    [InlineData(RoomTargets.All, 99, "")]
    public void AMessageReachesItsReceiversUnderItsTrueSender(RoomTargets group, int? listed, string expected)
    {
        Line[] lines = [master, guest, Enter(people[2].Secret)];
        guest.Say(new Event(6, 1) { Sender = 1 }, new RoomSendOptions(group, listed is { } actor ? [actor] : null));

        Assert.Equal(expected, string.Join(' ', Enumerable.Range(1, 3).Where(n => lines[n - 1].Heard<Event>() is [{ Sender: 2 }])));
    }

    [Fact]
    public void NoPingIsLostAndTheMasterCannotExpelSomebodyWhoIsThere()
    {
        for (int i = 0; i < 1000; i++)
            master.Say(new Event(4, (float)i), new RoomSendOptions(TargetActors: [2]));
        master.Say(new Expel(2));
        Assert.Equal(Enumerable.Range(0, 1000), guest.Heard<Event>().Select(ping => (int)(float)ping.Data!));
        Assert.False(guest.IsCutOff);

        guest.Say(new Beat(0, StalledFor: 4000, IsLoading: false));
        master.Say(new Expel(2));
        Assert.True(guest.IsCutOff);
    }

    [Theory]
    [InlineData("silent", 6, true)]
    [InlineData("hangs", 9, false)]
    [InlineData("hangs", 11, true)]
    [InlineData("loads", 59, false)]
    [InlineData("loads", 61, true)]
    public void AFrozenMasterIsRemovedButOneWhoLoadsIsWaitedFor(string state, int seconds, bool removed)
    {
        for (int second = 1; second <= seconds; second++)
        {
            now += 1000;
            guest.Say(new Beat(0, 0, false));
            if (state != "silent")
                master.Say(new Beat(0, second * 1000, IsLoading: state == "loads"));
            relay.Tick();
        }
        Assert.Equal(removed ? [new PlayerWent(1, MasterActor: 2)] : [], guest.Heard<PlayerWent>());
    }

    /// <summary>
    /// A word is its speaker and its code: 180 names the level, 0 is ready, 1 the introduction, 2 its end, 3 play. The marked come early.
    /// The door stays open, and yet nobody comes in after the first word.
    /// </summary>
    [Theory]
    [InlineData("", 1)]
    [InlineData("1:180", null)]
    [InlineData("1:180 1:0 !2:2", 2)]
    [InlineData("1:180 2:0 !1:1", 1)]
    [InlineData("1:180 1:0 2:0 !2:1", 1)]
    [InlineData("1:180 1:0 2:0 1:1 1:2 !1:3", 2)]
    [InlineData("1:180 1:0 2:0 1:1 1:2 2:2", 1)]
    [InlineData("1:180 1:0 2:0 1:1 1:2 2:2 1:3", null)]
    public void WhoKeepsTheOthersFromPlayingIsRemovedAndHisEarlyWordsReachNobody(string words, int? removed)
    {
        string[] said = words.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Line[] lines = [master, guest];
        foreach (string word in said.Select(word => word.TrimStart('!')))
            lines[word[0] - '1'].Say(new Event(byte.Parse(word[2..]), null), new RoomSendOptions(RoomTargets.All));
        Assert.Equal(said.Where(word => word[0] != '!'), guest.Heard<Event>().Select(word => $"{word.Sender}:{word.Code}"));

        for (int second = 0; second <= 61; second++)
        {
            now += 1000;
            Array.ForEach(lines, line => line.Say(new Beat(0, 0, IsLoading: false)));
            relay.Tick();
        }
        Assert.Equal([removed == 1, removed == 2], lines.Select(line => line.IsCutOff));
        Assert.Equal(words != "", Enter(people[2].Secret).Heard<Refused>() is [_]);
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("huge")]
    [InlineData("forged")]
    [InlineData("flood")]
    public void ABadFrameCostsOnlyItsSender(string kind)
    {
        byte[] frame = kind switch
        {
            "cut" => [(byte)RoomFrameKind.Call],
            "huge" => RoomCodec.Encode(new Event(6, new string('x', RoomCodec.LongestFrame))),
            "forged" => RoomCodec.Encode(new PlayerWent(1, MasterActor: 2)),
            _ => RoomCodec.Encode(new Despawn(1)),
        };
        for (int i = 0; i < (kind == "flood" ? Limits.RoomFrameBurst : 1); i++)
            relay.Receive(guest.Guest, frame);

        Assert.Equal((true, false), (guest.IsCutOff, master.IsCutOff));
        Assert.Equal([new PlayerWent(2, MasterActor: 1)], master.Heard<PlayerWent>());
    }

    private Line Enter(string pass)
    {
        var line = new Line(relay);
        line.Say(new Hello(RoomCodec.Edition, "1", pass));
        line.Say(new Enter(RoomEntry.JoinOrCreate, match, new RoomOptions(5), new RoomPlayer(0)));
        return line;
    }

    private sealed class Line
    {
        private readonly RoomRelay relay;
        private readonly List<RoomMessage> inbox = [];

        public Line(RoomRelay relay)
        {
            this.relay = relay;
            relay.Admit(Guest = new RoomGuest(frame => inbox.Add(RoomCodec.Decode(frame)), () => IsCutOff = true));
        }

        public RoomGuest Guest { get; }

        public bool IsCutOff { get; private set; }

        public void Say(RoomMessage message, RoomSendOptions? receivers = null) =>
            relay.Receive(Guest, RoomCodec.Encode(message, receivers));

        public T[] Heard<T>() => [.. inbox.OfType<T>()];
    }
}
