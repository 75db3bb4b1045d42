/*
 * Runs the server as a process of its own and attacks it over real sockets. One test seats a full
 * match, lets one player send a broken or forged frame, and checks that he alone is dropped while
 * the others can still talk. The other floods the web side with questions until it refuses. The
 * order of entering matters in the first, since the expected actor numbers follow from it.
 */
using System.Diagnostics;
using System.Net.WebSockets;
using static Server.Tests.RawPeer;
using static Stage.RoomMessage;

namespace Server.Tests;

/// <summary>The server program, against a peer who means harm.</summary>
public sealed class RoomSocketTests : IDisposable
{
    private readonly ScratchFolder folder = new("test");
    private readonly Process program;
    private readonly Uri address;

    public RoomSocketTests()
    {
        Constants.Load();
        string fixture = Path.Combine(folder.Path, "player.json");
        File.WriteAllText(fixture, """{"tutorial": 1}""");

        // Whoever waits in vain is hung up on in the end.
        (program, address) = ServerProgram.Start(folder.Path, "--player", fixture, "--patience", "600");
    }

    public void Dispose()
    {
        // Ends before its folder is deleted, because it keeps its data there.
        ServerProgram.Kill(program);
        folder.Dispose();
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("huge")]
    [InlineData("forged")]
    [InlineData("torn")]
    public async Task AStrangerStaysOutAndABadFrameCostsOnlyItsSender(string kind)
    {
        (string Pass, string Room)[] seats = await Task.WhenAll(Enumerable.Range(0, 5).Select(n => GetSeat(address, snipes: n == 0)));
        // WhenAll keeps the order of the tasks, so seats[0] belongs to the one who snipes.
        string room = seats[0].Room;
        using ClientWebSocket master = await EnterRoom(address, seats[0].Pass, room);
        await Hear<Entered>(master);
        using ClientWebSocket stranger = await EnterRoom(address, "guessed", room);
        // The refusal is awaited before the culprit enters, so that his list of others shows
        // whether the stranger got in.
        await Hear<Refused>(stranger);
        using ClientWebSocket culprit = await EnterRoom(address, seats[1].Pass, room);
        // The master is the one other. The stranger has taken no number, which makes the culprit
        // actor 2 and the bystander actor 3.
        Assert.Single((await Hear<Entered>(culprit)).Others);
        using ClientWebSocket bystander = await EnterRoom(address, seats[2].Pass, room);
        await Hear<Entered>(bystander);
        ClientWebSocket[] others = await Task.WhenAll(seats[3..].Select(seat => EnterRoom(address, seat.Pass, room)));
        await Task.WhenAll(others.Select(Hear<Entered>));

        // A call with nothing after its kind, an event far above the longest frame, a notice that
        // only the server may give, and a good event that is never finished.
        byte[] frame = kind switch
        {
            "cut" => [(byte)RoomFrameKind.Call],
            "huge" => RoomCodec.Encode(new Event(6, new string('x', 4 * RoomCodec.LongestFrame))),
            "forged" => RoomCodec.Encode(new PlayerWent(1, MasterActor: 2)),
            _ => RoomCodec.Encode(new Event(6, 1)),
        };
        await culprit.SendAsync(frame, WebSocketMessageType.Binary, endOfMessage: kind != "torn", default);
        if (kind == "torn")
            culprit.Abort();

        // The forged notice said that actor 1 went and 2 is master. Hearing the reverse shows that
        // the server spoke for itself.
        Assert.Equal(new PlayerWent(2, MasterActor: 1), await Hear<PlayerWent>(bystander));
        var toOthers = new RoomSendOptions(RoomTargets.Others);
        // The bystander waits for this event before he sends his own, so the two cannot overtake
        // each other.
        await Send(master, RoomCodec.Encode(new Event(NetworkController.MAGIC_ROOM_LOCKING_CODE, Constants.Maps[0].SceneFile), toOthers));
        await Hear<Event>(bystander);
        // He claims to be actor 1, and the master must hear it from 3: the server puts in the true
        // sender.
        await Send(bystander, RoomCodec.Encode(new Event((byte)GameEvent.Wait, 77) { Sender = 1 }, toOthers));
        Assert.Equal(new Event((byte)GameEvent.Wait, 77) { Sender = 3 }, await Hear<Event>(master));
    }

    /// <summary>Further questions would wait behind a refusal, which takes its time.</summary>
    [Fact]
    public async Task WhoAsksWithoutEndLosesHisConnection()
    {
        using var web = new HttpClient { BaseAddress = new Uri($"http://{address.Authority}") };
        HttpResponseMessage[] answers = await Task.WhenAll(
            Enumerable.Range(0, 400).Select(_ => web.GetAsync("/terms", TestContext.Current.CancellationToken))
        );
        // Both outcomes must occur and no third: an answer that keeps the connection, or a refusal
        // that closes it. Sorting makes the result independent of which came first.
        Assert.Equal(
            [(System.Net.HttpStatusCode.OK, false), (System.Net.HttpStatusCode.TooManyRequests, true)],
            answers.Select(answer => (answer.StatusCode, answer.Headers.ConnectionClose == true)).Distinct().Order()
        );
    }

    private static async Task Hear<T>(RoomSocket line)
    {
        RoomMessage heard;
        // Closed ends the loop as well, so a lost line fails at the assertion instead of being
        // polled forever.
        while (!line.TryReceive(out heard) || heard is not (T or Closed))
            await Task.Delay(10);
        Assert.IsType<T>(heard);
    }

    private async Task<T> Hear<T>(WebSocket socket)
    {
        // Messages of other kinds are skipped, so a test names only what it waits for. If the
        // socket ends first, this throws.
        await foreach (byte[] frame in SocketFrames.ReceiveAll(socket, WebSocketMessageType.Binary, RoomCodec.LongestFrame, default))
        {
            if (RoomCodec.Decode(frame) is T awaited)
                return awaited;
        }
        throw new IOException($"The line has closed before {typeof(T).Name} came.");
    }
}
