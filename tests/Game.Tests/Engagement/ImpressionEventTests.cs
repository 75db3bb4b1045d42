/*
 * Follows ad impressions from the facade's push calls through the cache file to the server and to
 * outside addresses. Load and See push events that share all details except those a test names, so
 * pushes with equal details add up in one event. Tests then read the file as text, read it back
 * through a cache, or run the stage until the facade sends and answer through the rig.
 */
using CorvaneVantorSDK;

namespace Heist.Tests;

public sealed class ImpressionEventTests : IDisposable
{
    private const string Pixel = "https://ads.example/seen";

    private readonly FacadeRig rig = new();

    private static string Path => VantorInGameAdImpressionEventHandler.CacheFilePath;

    public void Dispose() => rig.Dispose();

    [Fact]
    public void EventsAreWrittenLineByLineAndNoTextCanForgeOne()
    {
        // Two equal loads become one event with a count of 2. The line break in the name would
        // start a false "uid" line, so it must turn into a space; so must the tab in the session
        // below. Empty values, such as the session here and the surface, get no line.
        Load(session: "", name: "Level/Board\nuid\tthief");
        Load(session: "", name: "Level/Board\nuid\tthief");
        See(100, 250, session: "s\t9");
        rig.Facade.WritePendingInGameAdImpressionEventsToDisk();

        Assert.Matches(
            "^uid\tu-17\neid\t[0-9]{13}_[0-9A-Za-z]{32}\ntid\tt\ngon\tLevel/Board uid\tthief\ncid\tc\naiu\tpicture\nldc\t2\n"
                + "eid\t100_[0-9A-Za-z]{32}\nses\ts 9\ntid\tt\ngon\tBoard\ncid\tc\naiu\tpicture\nldc\t0\nsct\t100\t250\n$",
            File.ReadAllText(Path)
        );
    }

    /// <summary>
    /// "a:1x2+1" stands for user a, event 1, load count 2 and one screen time. A damaged or
    /// repeated "eid" line leaves no current event, so the lines after it are dropped until the
    /// next good one; a damaged "uid" line does the same for the user. That is why "ldc 9" never
    /// shows up in a result.
    /// </summary>
    [Theory]
    [InlineData("uid a\r\neid 1\rldc 2\nsct 5 6", "a:1x2+1", null)]
    [InlineData("uid a\nsid x\neid 1\nldc 2", "a:1x2+0", "Ignoring line, because there is no current event.")]
    [InlineData("uid a\neid 1\nldc 2\nldc x", "a:1x2+0", "Incorrect load count string format: x")]
    [InlineData("uid a\neid 1\nsct 5\nsct 5 6", "a:1x0+1", "Incorrect screen time string format: 5")]
    [InlineData("uid a\neid 1\nxyz 5", "a:1x0+0", "Incorrect event data line format: xyz\t5")]
    [InlineData("uid a\neid 1\nldc 2\neid 1\nldc 9", "a:1x2+0", "Event ID 1 already encountered. Ignoring...")]
    [InlineData("uid a\neid 1\nldc 2\neid\nldc 9\neid 2", "a:1x2+0 a:2x0+0", "Incorrect event ID line format: eid")]
    [InlineData("uid a\neid 1\nuid\neid 2\nldc 9\nuid b\neid 3", "a:1x0+0 b:3x0+0", "Incorrect user ID line format: uid")]
    [InlineData("eid 1\nldc 9\nuid a\neid 2", "a:2x0+0", "Ignoring line, because there is no current user.")]
    public void ADamagedLineCostsNoOtherEvent(string file, string expected, string? warning)
    {
        // The cases are written with blanks for legibility, but the file separates its fields with
        // tabs.
        File.WriteAllText(Path, file.Replace(' ', '\t'));
        var cache = new VantorInGameAdImpressionEventCache();
        cache.Init(Path);

        IEnumerable<string> read = cache.PendingEventsByUserId.SelectMany(user =>
            user.Value.Select(each => $"{user.Key}:{each.EventId}x{each.LoadCount}+{each.ScreenTimes.Count}")
        );
        Assert.Equal(expected, string.Join(' ', read));
        if (warning is not null)
            Assert.Contains(warning, rig.Stage.Lines);
    }

    [Fact]
    public void AnEventIsSentUntilConfirmedAndWhatCameMeanwhileIsKeptUnderANewId()
    {
        Load();
        See(1, 2);
        // The first attempt is refused, so the event has to stay and go out again under this same
        // id.
        string id = NextSend()["event_id"].AsText();
        rig.Answer("{'response_code':'E_SERVICE_UNAVAILABLE','message':'Closed.'}");
        Assert.Contains(rig.Stage.TakeErrors(), error => error.StartsWith("Closed."));

        // No request is open now, so this interval joins the waiting event, and the second attempt
        // carries both.
        See(3, 4);
        string times = "{'start_timestamp':1,'end_timestamp':2},{'start_timestamp':3,'end_timestamp':4}";
        string whole =
            $"{{'event_id':'{id}','session_id':'s','texture_id':'t','surface_id':'','game_object_name':'Board','campaign_id':'c','asset_image':'picture','load_count':1,'screen_times':[{times}]}}";
        Assert.Equal(whole.Replace('\'', '"'), NextSend().ToJsonString());

        // This one comes while the second attempt is open. The confirmation covers only what was
        // sent, so the rest must get a new id and a load count of 0, as the load has been
        // reported.
        See(5, 6);
        rig.AnswerOk("null");
        VantorInGameAdImpressionEvent rest = Assert.Single(AdRig.EventsInFile());
        Assert.NotEqual(id, rest.EventId);
        Assert.Equal((0, new ScreenTime(5, 6)), (rest.LoadCount, Assert.Single(rest.ScreenTimes)));

        NextSend();
        rig.AnswerOk("null");
        Assert.Empty(File.ReadAllText(Path));
    }

    [Fact]
    public void AnotherServerIsSentNone()
    {
        Load();
        rig.Facade.WritePendingInGameAdImpressionEventsToDisk();
        Assert.Single(AdRig.EventsInFile());
        // The events written before belong to the former address, and with another one set the
        // reader must not find them.
        Vq8.ServerMessenger.requestedAddress = "ws://127.0.0.1:7777";
        Assert.Empty(AdRig.EventsInFile());
    }

    [Fact]
    public void AnOutsideAddressIsCalledAtEveryLoadAndOnceASessionForBeingSeen()
    {
        Load(urls: [Pixel]);
        Load(urls: [Pixel]);
        // Filtered by address, because the facade's own reports land in Sent too. Both loads are
        // called although their details are equal.
        rig.Stage.Run(31);
        Assert.Equal(2, rig.Sent.Count(request => request.Url == Pixel));

        See(1, 2, urls: [Pixel]);
        // Being seen adds one call to the two before, and the further minute adds no more.
        rig.Stage.Run(61);
        Assert.Equal(3, rig.Sent.Count(request => request.Url == Pixel));
    }

    private void Load(string session = "s", string name = "Board", string[]? urls = null) =>
        rig.Facade.PushInGameAdLoadImpression(AdRig.User, session, "t", "", name, "c", "picture", urls ?? []);

    private void See(long from, long to, string session = "s", string[]? urls = null) =>
        rig.Facade.PushInGameAdScreenTimeImpression(AdRig.User, session, "t", "", "Board", "c", "picture", urls ?? [], from, to);

    /// <summary>
    /// Runs the stage until one more request goes out, within a limit of 31, and insists that it
    /// holds exactly one event. It looks at the last request sent, so it does not suit events with
    /// outside addresses.
    /// </summary>
    private System.Text.Json.Nodes.JsonNode NextSend()
    {
        int before = rig.Sent.Count;
        rig.Stage.RunUntil(() => rig.Sent.Count > before, 31);
        return Assert.Single(rig.LastBody["events"].Elements())!;
    }
}
