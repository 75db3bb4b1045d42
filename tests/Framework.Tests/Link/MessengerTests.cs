/*
 * Tests how the messenger opens a session, orders and repeats requests, and copes with bad frames,
 * maintenance, version refusals and silence. A typical test answers the session request with
 * Welcome, sends requests with Hear as callback, meets them with Expect and Answer, and compares
 * what was heard. Stage time stands in for real waiting, so the seconds passed to Run and Welcome
 * bracket the messenger's timeouts. The last tests add a LogCollector, whose log lines travel as
 * further frames on the same line.
 */
using System.Text.Json.Nodes;

namespace Framework.Tests;

public sealed class MessengerTests : LinkFixture
{
    /// <summary>
    /// Callbacks and events write here in the order they come; xUnit builds the class anew for each
    /// case, so it starts empty.
    /// </summary>
    private readonly List<string> heard = [];

    [Theory]
    [InlineData("""{"id":"mm","index":1,"payload":{"a":1}}""", "9f0eb568")]
    [InlineData("é", "d75ca10f")]
    public void TheRequestHashIsTheStartOfASaltedDigest(string frame, string hash) =>
        Assert.Equal(hash, ServerMessenger.GetRequestHash(frame));

    [Fact]
    public void NothingGoesBeforeTheSessionAndThenAllByPriority()
    {
        Messenger.Send("mm", """{"a":1}""", 35000, Hear);
        Messenger.Send("note", null, null);
        Stage.Step();
        // The priority is raised while all three still wait for the session, so cm overtakes the
        // two sent before it.
        Messenger.SetMessagePriority(Messenger.Send("cm", null, Hear), 100);
        Stage.Run(1);
        // The one frame is the session request; the three others are held back.
        Assert.Single(Line.Frames);

        Assert.Equal(1, Welcome()["connectcnt"].AsLong());
        Assert.Equal((true, "345", "1.2"), (Messenger.connected, Messenger.serverBuild, Messenger.serverVersionMajorMinor));
        Expect("cm");
        // Indexes follow the order of the Send calls, not of departure: mm keeps 1 and note keeps
        // 2 although cm left first. Only a frame that wants a reply has the hash behind it.
        Assert.Matches("""^\{"id":"mm","index":1,"payload":\{"a":1\}\}[0-9a-f]{8}$""", Expect("mm"));
        Assert.Equal("""{"id":"note","index":2,"noreply":true}""", Expect("note"));
        // cm and mm await answers; note, sent without a callback, isn't counted.
        Assert.Equal(2, Messenger.GetPendingMessagesCount());
    }

    [Fact]
    public void AStalledRequestIsSentAgainByteForByteAndAnsweredOnce()
    {
        Welcome();
        Messenger.Send("buy", null, Hear);
        string first = Expect("buy");
        // Just short of the limit: the line still counts as connected here, and the next session
        // request has to come within the 6 seconds that Welcome allows.
        Stage.Run(14.9f);
        Assert.True(Messenger.connected);

        JsonNode session = Welcome();
        // The second session request repeats the sid and ip given in the first welcome, and its
        // connectcnt has risen from 1 to 2.
        Assert.Equal(("s1", "10.0.0.1", 2), (session["sid"].AsText(), session["ip"].AsText(), session["connectcnt"].AsLong()));
        Assert.Equal(first, Expect("buy"));
        Answer(first, error: "ERR_FUNDS");
        // The request was settled by the first answer, so this one finds no request, reaches no
        // callback and is only logged.
        Answer(first);
        Assert.Equal(["ERR_FUNDS"], heard);
        Assert.Collection(
            Stage.TakeErrors(),
            line => Assert.StartsWith("[ERROR]error for message buy - ERR_FUNDS", line),
            line => Assert.StartsWith("[ERROR]message not found :2", line)
        );
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASessionThatIsLostOrRefusedIsAskedForAgain(bool refused)
    {
        string frame = Expect("vq8session");
        if (refused)
            Answer(frame, error: "ERR_UNKNOWN");
        // Left unanswered or refused with an unknown error, the session is requested anew within
        // 21 seconds; only the refusal leaves an error in the log.
        Welcome(seconds: 21);
        Assert.True(Messenger.connected);
        Assert.Equal(refused ? 1 : 0, Stage.TakeErrors().Length);
    }

    /// <summary>
    /// The first three frames have no payload member and are dropped silently. The others have one
    /// that is null, not an object, cut short, wrongly escaped or too deeply nested, and each is
    /// logged.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("[1,2]", false)]
    [InlineData("""{"index":2,"ts":5}""", false)]
    [InlineData("""{"index":2,"ts":5,"payload":null}""", true)]
    [InlineData("""{"index":2,"ts":5,"payload":[1]}""", true)]
    [InlineData("""{"index":2,"ts":5,"payload":{"fullSync":1,"profile":{"gold":1""", true)]
    [InlineData("""{"index":2,"ts":5,"payload":{"name":"\uZZZZ"}}""", true)]
    [InlineData("""{"index":2,"ts":5,"payload":{"a":DEEP}}""", true)]
    public void ABadFrameIsDroppedAndTheNextOneWorks(string bad, bool isLogged)
    {
        Welcome();
        Messenger.Send("buy", null, Hear);
        string request = Expect("buy");
        // The nesting is built here because 100,000 brackets are too many for an attribute.
        Line.Say(bad.Replace("DEEP", new string('[', 100_000) + new string(']', 100_000)));
        Stage.Step();
        Assert.Empty(heard);
        // The bad frames carry a ts of 5; had it been taken over, the clocks would now be far
        // apart.
        Assert.Equal(TimeHelper.clientTime, TimeHelper.now, tolerance: 100.0);
        Assert.Equal(isLogged, Stage.TakeErrors() is [var line] && line.StartsWith("[ERROR]frame :2 of "));

        // The same request can still be answered, so the bad frame with its index has not used it
        // up.
        Answer(request);
        Assert.Equal(["ok"], heard);
    }

    [Fact]
    public void MaintenanceWaitsForOpenRequestsAndEndsByItself()
    {
        Messenger.onMaintenance += on => heard.Add($"maintenance {on}");
        Welcome();
        Messenger.Send("buy", null, Hear);
        string open = Expect("buy");
        // The bare word announces maintenance. The open request may still finish, while the one
        // sent after it waits for a later session.
        Line.Say("maintenance");
        Messenger.Send("later", null, Hear);
        Stage.Run(1);
        Assert.True(Messenger.connected);
        Answer(open);
        Stage.Run(20);
        // With the last answer in, the line is given up, and 20 seconds later it hasn't been
        // opened again.
        Assert.Equal((false, 1), (Messenger.connected, Line.Openings));

        // A session whose answer says maintenance doesn't count as connected; the event is raised
        // again and another attempt follows within 26 seconds.
        Welcome(WelcomeMembers + ",\"maintenance\":1");
        Assert.False(Messenger.connected);
        Welcome(seconds: 26);
        Answer(Expect("later"));
        Assert.Equal(["maintenance True", "ok", "maintenance True", "maintenance False", "ok"], heard);
    }

    /// <summary>
    /// The required version is taken from upgrade, with or without an error. A refusal that names
    /// none gives "?", and a server ver of 1.0.1 is itself reported as the required version.
    /// </summary>
    [Theory]
    [InlineData(null, "\"_custom\":{\"upgrade\":\"2.0.0\"}", "2.0.0")]
    [InlineData("ERR_DOWNGRADE_NEEDED", "\"_custom\":{\"upgrade\":\"3.0.0\"}", "3.0.0")]
    [InlineData("ERR_DOWNGRADE_NEEDED", "", "?")]
    [InlineData(null, "\"_custom\":{\"ver\":\"1.0.1\"}", "1.0.1")]
    public void AClientThatIsTooOldOrTooNewNeverConnectsAgain(string? error, string members, string required)
    {
        Messenger.onUpgradeClient += () => heard.Add(Messenger.minimumRequiredVersion!);
        Answer(Expect("vq8session"), members, error);
        // A minute is far longer than the pauses after which other tests see a new attempt, yet
        // there is one opening and one event.
        Stage.Run(60);
        Assert.Equal([required], heard);
        Assert.Equal((1, false), (Line.Openings, Messenger.connected));
        Assert.Equal(error is null ? 0 : 1, Stage.TakeErrors().Length);
    }

    [Fact]
    public void PingsStartWithTheClockAndFiguresRideOnOneRequest()
    {
        Messenger.clientStats = Services.Add<ClientStats>();
        Stage.Run(1);
        Assert.Equal(0, Line.Pings);
        Welcome();
        Stage.Run(0.1f);
        Line.Say("vq8pong");
        // This pong has no ping of its own to answer and adds no latency: the mean below is (100 +
        // 1084) / 2 = 592.
        Line.Say("vq8pong");
        Stage.Run(46);
        Assert.Equal(2, Line.Pings);
        Line.Say("vq8pong");

        Messenger.Send("a", null, Hear);
        Messenger.Send("b", null, Hear);
        // Of 100 and 1084: whoever asks for nothing all evening piles up none.
        Assert.Matches(
            """^\[\["client_latency",592,""\],\["client_fps",(59|60)[.0-9]*,"main"\]\]$""",
            Read(Expect("a"))["stats"]!.ToJsonString()
        );
        // The figures left with the first request, so the second has none to carry.
        Assert.False(Read(Expect("b")).HasMember("stats"));
    }

    [Fact]
    public void ALineThatIsSilentAfterAWordWithoutReplyIsGivenUp()
    {
        Welcome();
        Stage.Run(0.1f);
        Line.Say("vq8pong");
        Stage.Run(20);
        Messenger.Send("chat", null, null);
        // The wait runs from the chat message, not from the last word heard: after 20 silent
        // seconds and 14 more the line still holds, and it falls within the next 2.
        Stage.Run(14);
        Assert.True(Messenger.connected);
        Stage.Run(2);
        Assert.False(Messenger.connected);
    }

    [Fact]
    public void LogLinesAreForwardedOnceAndOnlySoManyWait()
    {
        Services.Add<LogCollector>();
        for (int i = 0; i < 500; i++)
            Debug.LogWarning($"flood {i}");
        Debug.LogError("two\nlines");
        Debug.LogError("two\nlines");
        // Neither a line that starts with a slash nor an untagged one is forwarded; otherwise the
        // last frame below would not be the error.
        Debug.LogWarning("/private");
        Debug.ILog("untagged");
        Welcome();
        Stage.Step();

        Assert.Equal(50, Line.Frames.Count);
        JsonNode last = Read(Line.Frames.Last())["payload"]!;
        // The line break arrives as a backslash and an n, two characters.
        Assert.Equal(("Error", "two\\nlines", false), (last["type"].AsText(), last["text"].AsText(), last["tpError"].AsBool()));
        Assert.StartsWith("Framework.Tests.MessengerTests:", last["stack"].AsText());

        Line.Say("vq8pong");
        Debug.LogWarning("one more");
        Stage.Step();
        Assert.Equal((51, 1), (Line.Frames.Count, Line.Pings));

        // Another player has it log something new in each frame.
        for (int i = 0; i < 600; i++)
        {
            Debug.LogWarning($"whine {i}");
            Stage.Step();
        }
        // With 51 frames there before, only 49 to 79 of the 600 new lines got through.
        Assert.InRange(Line.Frames.Count, 100, 130);
        Stage.TakeErrors();
    }

    [Fact]
    public void AnExceptionThatComesAgainIsForwardedAgainUnlessItFollowsItself()
    {
        Services.Add<LogCollector>();
        Welcome();
        for (int i = 0; i < 3; i++)
        {
            if (i == 2)
                Debug.LogWarning("between");
            // The second throw directly follows an equal one and isn't forwarded; the third has a
            // warning in between and is. The local log keeps all three.
            World.Guard(static () => throw new InvalidOperationException("broken"));
        }
        Stage.Step();

        Assert.Equal(["Exception", "Warning", "Exception"], Line.Frames.Select(frame => Read(frame)["payload"]!["type"].AsText()));
        Assert.Equal(3, Stage.TakeErrors().Length);
    }

    private void Hear(string? error, List<ParseNode> payload) => heard.Add(error ?? "ok");
}
