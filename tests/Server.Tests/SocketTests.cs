/*
 * Lets a real client play against the server process through a line that can delay replies or cut
 * the connection. The tests break the link, or kill the server, at chosen moments and then check
 * that each command took effect exactly once. The client does nothing by itself: it moves on when
 * its stage is stepped, which the waiting helper does until a condition holds. The line keeps its
 * address while servers come and go, and each new server finds the data of the one before.
 */
using System.Diagnostics;

namespace Server.Tests;

/// <summary>The client's real link against the real server program, over a real socket.</summary>
public sealed class SocketTests : IDisposable
{
    // Of the client's seconds, however long those take.
    private const float LongestWait = 3600;

    private readonly ScratchFolder folder = new("test");
    private readonly FaultyLine line = new();
    private readonly GameClient client;
    /// <summary>
    /// Replaced whenever a test restarts the server, so that Dispose ends the one now running.
    /// </summary>
    private Process program;

    public SocketTests()
    {
        program = StartProgram();
        // The client is sent to the line, not to the server, whose port changes with every start.
        client = new GameClient(Path.Combine(folder.Path, "client"), () => ServerMessenger.requestedAddress = line.Address);
    }

    private string ServerFolder => Path.Combine(folder.Path, "server");

    public void Dispose()
    {
        // The folder goes last, since both programs keep their files in it.
        KillProgram();
        line.Dispose();
        client.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void ACutBetweenRequestAndReplyMakesOnePlayerAndOneEffect()
    {
        // The condition is asked for each reply and looks at the cuts so far: first the reply to
        // signing up is lost, then one to a counted command, then none. The server has acted by
        // then, so a repeated request must not act again.
        line.CutsAt = reply =>
            reply.Contains(
                line.Cuts switch
                {
                    0 => "vq8new",
                    1 => "on open faq",
                    _ => "nothing more",
                }
            );
        PlayUntil(() => client.User.lastSync != 0);
        CountAndCheck(3);
        Assert.Equal(2, line.Cuts);
        // A second player made by the repeated request would show in the id.
        Assert.Equal($"{Ids.FirstPlayer}", client.User.uniqueId);
    }

    [Fact]
    public void LateRepliesAndDroppedConnectionsLoseNothing()
    {
        PlayUntil(() => client.User.lastSync != 0);
        int replies = 0;
        line.Delay = TimeSpan.FromMilliseconds(20);
        // The counter moves only for replies to counted commands, because the left side is tested
        // first. Forty of them give cuts at 8, 16, 24, 32 and 40, which is the five expected
        // below.
        line.CutsAt = reply => reply.Contains("on open faq") && ++replies % 8 == 0;
        CountAndCheck(40);
        Assert.True(line.Cuts >= 5);

        // So late that the client gives the connection up.
        int sessions = client.Messenger.timesConnected;
        line.Delay = TimeSpan.FromHours(1);
        client.Count(1);
        PlayUntil(() => !client.Messenger.connected);
        line.Delay = TimeSpan.Zero;
        // 40 from before, the one that was stuck and this one make 42.
        CountAndCheck(1, total: 42);
        Assert.True(client.Messenger.timesConnected > sessions);
    }

    [Fact]
    public void AServerThatIsKilledBeforeItsReplyArrivesRemembersHavingActed()
    {
        PlayUntil(() => client.User.lastSync != 0);
        string uid = client.User.uniqueId;
        line.CutsAt = reply => reply.Contains("on open faq");
        client.Count(2);
        // The cut proves that the server has answered, and so has acted, before it is killed.
        PlayUntil(() => line.Cuts > 0);
        KillProgram();
        // Lets the client try in vain while no server is there.
        PlayUntil(() => client.Messenger.connectionAttempts >= 2);

        line.CutsAt = _ => false;
        program = StartProgram();
        CountAndCheck(1, total: 3);
        Assert.Equal((uid, 1), (client.User.uniqueId, client.Number("stats", "timesLogin")));
    }

    [Fact]
    public void TheOperatorPublishesTuningAndCallsMaintenanceByFiles()
    {
        PlayUntil(() => client.User.lastSync != 0 && client.Tuning.lastSync != 0);
        var tuning = new TuningHelper(client.Tuning);
        Assert.Equal("0", tuning.GetSignature());

        // Written in one piece, so the running server cannot read half a file.
        AtomicFile.Write(Path.Combine(ServerFolder, "tuning.json"), """{"levels":{"index":"index","rows":{"17":{"xp":"250"}}}}"""u8);
        PlayUntil(() => tuning.GetSignature() != "0");
        Assert.Equal("250", new CsvTuner(client.Tuning, "levels").data["17"]["xp"]);

        string notice = Path.Combine(ServerFolder, "maintenance");
        // The file is empty, as it is enough that it exists. Deleting it ends the maintenance.
        File.WriteAllText(notice, "");
        PlayUntil(() => client.Messenger.maintenance && !client.Messenger.connected);
        File.Delete(notice);
        CountAndCheck(1);
        Assert.False(client.Messenger.maintenance);
    }

    [Fact]
    public void KilledInTheMiddleOfCommandsTheServerLosesAndDoublesNothing()
    {
        const int Commands = 150;
        PlayUntil(() => client.User.lastSync != 0);
        client.Count(Commands);
        for (int kills = 1; kills <= 3; kills++)
        {
            // The kills fall after 40, 80 and 120 answers, all before the 150 are done, so
            // commands are under way each time.
            PlayUntil(() => client.Answered >= 40 * kills);
            client.Stage.Step(kills);
            KillProgram();
            program = StartProgram();
        }
        // Sends nothing new and only waits for the rest: fewer than 150 would be a loss, more a
        // doubling.
        CountAndCheck(0, total: Commands);
    }

    [Fact]
    public void TheProgramChargesWhatItsTuningSays()
    {
        PlayUntil(() => client.User.lastSync != 0);
        // Taken before the purchase; the price of a clan is then set to 7.
        long cash = client.Number("profile", "cash");
        AtomicFile.Write(
            Path.Combine(ServerFolder, "tuning.json"),
            """{"game_globals":{"index":"index","rows":{"21":{"value":"cash:7"}}}}"""u8
        );
        PlayUntil(() => new TuningHelper(client.Tuning).GetSignature() != "0");

        client.User.Execute(
            "create clan",
            json =>
            {
                json.Name("clanName").Value("Cheap").Name("private").Value(false);
                Array.ForEach(["clanTag", "clanDescription", "region"], name => json.Name(name).Value(""));
                Array.ForEach(["minLevel", "motif", "pattern", "colour"], name => json.Name(name).Value(0));
            },
            null
        );
        // The clan's own answer is not listened for, so a counted command sent after it shows when
        // to look.
        CountAndCheck(1);
        Assert.Equal(cash - 7, client.Number("profile", "cash"));
    }

    [Fact]
    public void AWebPageIsTurnedAway()
    {
        using var page = new System.Net.WebSockets.ClientWebSocket();
        // Browsers name the page's origin in this header, and the server refuses by it.
        page.Options.SetRequestHeader("Origin", "https://example.org");
        // Without this the socket does not keep the status of a failed handshake.
        page.Options.CollectHttpResponseDetails = true;
        Task connecting = page.ConnectAsync(new Uri(line.Address), TestContext.Current.CancellationToken);
        PlayUntil(() => connecting.IsCompleted);
        Assert.Equal(System.Net.HttpStatusCode.Forbidden, page.HttpStatusCode);
    }

    /// <summary>
    /// Answers and views add up over a whole test, so the total must be given once something has
    /// been counted before.
    /// </summary>
    private void CountAndCheck(int times, int? total = null)
    {
        client.Count(times);
        PlayUntil(() => client.Answered == (total ?? times));
        Assert.Equal(total ?? times, client.Number("profile", "faqViews"));
    }

    /// <summary>The client's seconds pass about ten times as fast as real ones, which keeps its waiting times short.</summary>
    private void PlayUntil(Func<bool> condition)
    {
        // The condition is tested before each step, so one that already holds costs no time. On a
        // hang the failure shows the lines the stage has gathered.
        for (double end = Clock.ExactTime + LongestWait; !condition(); Thread.Sleep(1))
        {
            Assert.True(Clock.ExactTime < end, string.Join('\n', client.Stage.Lines.Prepend("The link hangs.")));
            client.Stage.Step();
        }
    }

    private Process StartProgram()
    {
        (Process started, Uri address) = ServerProgram.Start(ServerFolder);
        // Points the line at the new port, so the client finds the server at the old address.
        line.ServerPort = address.Port;
        return started;
    }

    private void KillProgram() => ServerProgram.Kill(program);
}
