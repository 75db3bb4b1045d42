/*
 * Tests Dataset, the client's mirror of a user kept on the server, over a scripted connection.
 * Expect yields a command the client has sent, Answer replies to it, Push delivers a payload
 * nobody asked for, and Stage lets frames pass. The constructor signs in before it attaches the
 * listener, so each test starts with the sections profile and gadget_17 and an empty heard list,
 * whose order the tests then compare.
 */
namespace Framework.Tests;

public sealed class DatasetTests : LinkFixture
{
    private readonly List<string> heard = [];
    private readonly Dataset user;

    public DatasetTests()
    {
        user = Services.Add(new Dataset { model = "user" });
        Welcome();
        Answer(Expect("vq8new"), """ "uid":"7","token":"secret","created":5,"profile":{"gold":5},"gadget_17":{"old":0} """);
        // Finish comes without a section, and Trim removes the space left behind.
        user.onSectionChange += (change, section) => heard.Add($"{change} {section?.name}".Trim());
    }

    private DataSection Profile => user.GetSection("profile")!;

    /// <summary>
    /// A new section is announced as Added and then Modified. A fullSync deletes sections the
    /// payload leaves out, and $delete removes one even as it arrives. "17" makes a section of its
    /// own instead of changing gadget_17. Members that are no sections, and payloads for another
    /// uid, are silent.
    /// </summary>
    [Theory]
    [InlineData("\"stats\":{\"a\":1},\"profile\":{\"gold\":6}", "Added stats, Modified stats, Modified profile, Finish")]
    [InlineData("\"fullSync\":1,\"profile\":{}", "Modified profile, Deleted gadget_17, Finish")]
    [InlineData("\"x\":{\"$delete\":1,\"a\":1}", "Added x, Deleted x, Finish")]
    [InlineData("\"17\":{\"old\":1}", "Added 17, Modified 17, Finish")]
    [InlineData("\"_custom\":{\"a\":1},\"n\":5,\"list\":[1]", "")]
    [InlineData("\"uid\":\"8\",\"profile\":{\"gold\":6}", "")]
    public void ListenersHearWhatAPayloadChanged(string members, string notifications)
    {
        Push(members);
        Assert.Equal(notifications, string.Join(", ", heard));
    }

    [Fact]
    public void TheIdentityIsKeptAndANewListenerIsToldEverything()
    {
        // The assist id joins the uid and the first three characters of the token.
        Assert.Equal(("7", "secret", "7:sec"), (Keychain.Get("uid"), Keychain.Get("token"), Dataset.userAssistId));
        // Either half of "gadget_17" finds the section.
        Assert.True(user.GetSection("17") == user.GetSection("gadget") && user.GetSection("17")!.name == "gadget_17");
        List<SectionChange> replay = [];
        user.Subscribe((change, _) => replay.Add(change));
        // Two sections give two pairs and one Finish. Only the new listener hears them, so heard
        // stays empty.
        Assert.Equal("Added Modified Added Modified Finish", string.Join(' ', replay));
        Assert.Empty(heard);
    }

    [Fact]
    public void CommandsGoOneAtATimeAndCarryTheChangesMadeBefore()
    {
        // Gold is 5 already, so this is no change: the command below carries k alone.
        Profile.Set("gold", 5.0);
        Profile.Set("k", [1, 2]);
        user.Execute(
            "first",
            json => json.Name("n").Value(1),
            (_, result, changes) => heard.Add($"{result["r"].Text} {Dataset.FindChange("profile", "gold", changes)!.oldv}")
        );
        user.Execute("second", null, null);
        string first = Expect("first");
        Assert.Contains(""":{"_custom":{"n":1},"uid":"7","model":"user","token":"secret","profile":{"k":[1,2]}}}""", first);

        // Set after the first command has left, so it must wait for the second; nothing is sent
        // while the first is unanswered.
        Profile.Set("nick", "newer");
        Stage.Run(3);
        Assert.Empty(Line.Frames);
        // The reply brings an older nick, which must not replace the unsent "newer". In "x 5", x
        // is the result and 5 the gold before the reply.
        Answer(first, """ "profile":{"gold":4,"nick":"older"},"_custom":{"r":"x"} """);
        Assert.Equal(["Modified profile", "Finish", "x 5"], heard);
        Assert.False(user.isAtRest);
        Assert.Contains(""","profile":{"nick":"newer"}}}""", Expect("second"));
    }

    [Fact]
    public void AChangeIsSyncedByItselfUnlessSyncingIsPaused()
    {
        user.PauseSyncing();
        Profile.Set("title", true);
        Stage.Run(3);
        Assert.Empty(Line.Frames);
        user.ResumeSyncing();
        // The change made during the pause is not lost but goes out after it, with true written as
        // 1.
        Assert.Contains(""","profile":{"title":1}""", Expect("vq8sync", seconds: 1.1f));
    }

    [Fact]
    public void APushBehindAReplyIsNotOverwrittenByIt()
    {
        user.Sync();
        // Four dollar signs make four braces the interpolation, so the braces of the JSON stand as
        // text. The reply says 6 and the push behind it 7; the later one must win.
        Line.Say($$$$"""{"index":{{{{Read(Expect("vq8sync"))["index"]}}}},"payload":{"profile":{"gold":6}}}""");
        Push("\"profile\":{\"gold\":7}");
        Stage.Step();
        Assert.Equal(7, Profile.Get("gold")!.i);
    }

    [Fact]
    public void ValuesAreReadAsTheKindAskedFor()
    {
        // 4294967297 is 2^32 + 1, so its low 32 bits read as 1. In the list, 3.9 is cut to 3 and
        // true reads as 0, and the items are appended to the 9 already there. The "b" without a
        // value makes odd an invalid map.
        Push(""" "profile":{"wide":4294967297,"n":42,"flag":true,"list":[1,"2",3.9,true],"map":{"1":1,"2":"2"},"odd":{"a":1,"b"}} """);
        List<int> list = [9];
        Dictionary<string, int> map = [];
        Dictionary<int, string> texts = [];
        // The single & runs all three calls, so every out variable is assigned. The same number
        // reads as "42" with the default "" and as null with the default null.
        Assert.True(Profile.Get("wide", out int low) & Profile.Get("n", out string? text, "") & Profile.Get("n", out string? none, null));
        Assert.Equal((1, "42", null, true), (low, text, none, Profile.IsEmpty("flag")));
        Assert.True(Profile.Get("list", list) && Profile.Get("map", map) && Profile.Get("map", texts));
        Assert.Equal([9, 1, 2, 3, 0], list);
        Assert.Equal((2, "1"), (map["2"], texts[1]));
        Assert.False(Profile.Get("odd", map));
        Assert.Contains("Invalid MAP", Assert.Single(Stage.TakeErrors()));
    }

    [Fact]
    public void SwitchingTheIdentityEmptiesTheMirrorOnlyWhenTheServerAgrees()
    {
        user.SetIdAndToken("8", "other", error => heard.Add(error!));
        Answer(Expect("vq8close"), error: "ERR_UNKNOWN");
        // The refused close leaves the old identity in place and ends the closing state.
        Assert.Equal(("7", false), (user.uniqueId, user.closing));
        Stage.TakeErrors();

        user.SetIdAndToken("8", "other", error => heard.Add(error ?? "switched"));
        // Queued during the switch, it is discarded with the old identity: its callback must never
        // run.
        user.Execute("dropped", null, (_, _, _) => heard.Add("never"));
        Answer(Expect("vq8close"));
        // ERR_UNKNOWN on the sync is not final: the client sends it again, and "switched" is heard
        // once that succeeds.
        Answer(Expect("vq8sync"), error: "ERR_UNKNOWN");
        Answer(Expect("vq8sync"));
        Assert.Equal(["ERR_UNKNOWN", "Deleted profile", "Deleted gadget_17", "switched"], heard);
        Assert.Equal(("8", "other"), (Keychain.Get("uid"), Dataset.userToken));
        Stage.TakeErrors();
    }

    [Fact]
    public void ASwitchWaitsForTheOneUnderWay()
    {
        // Requested back to back, the three switches finish in order. "disbanded" ends the second
        // for good, unlike ERR_UNKNOWN above, and the third still goes ahead.
        user.SetIdAndToken("", "", _ => heard.Add("left"));
        user.SetIdAndToken("8", "other", error => heard.Add($"gone: {error}"));
        user.SetIdAndToken("9", "third", _ => heard.Add("there"));
        Answer(Expect("vq8close"));
        Answer(Expect("vq8sync"), error: "disbanded");
        Answer(Expect("vq8close"));
        Answer(Expect("vq8sync"));
        Assert.Equal(["left", "gone: disbanded", "there"], heard.Where(line => !line.StartsWith("Deleted")));
        Stage.TakeErrors();
    }

    [Fact]
    public void AnotherDeviceIsReportedUnlessTheDeviceLimitIsReached()
    {
        Messenger.onPlayingOnAnotherDevice += () => heard.Add("elsewhere");
        // The first seven characters of this device's own hash raise no report; the foreign hash
        // below does. With ERR_DEVICELIMIT the same foreign hash is not reported again, but the
        // limit is noted and the connection dropped.
        Push($"\"devhash\":\"{DeviceHelper.GetDeviceHash("")[..7]}\"");
        Push("\"devhash\":\"0000000\"");
        user.Sync();
        Answer(Expect("vq8sync"), "\"devhash\":\"0000000\"", "ERR_DEVICELIMIT");
        Assert.Equal(["elsewhere"], heard);
        Assert.Equal((true, false), (Messenger.deviceLimit, Messenger.connected));
        Stage.TakeErrors();
    }

    [Fact]
    public void ACallbackThatThrowsBlocksNothing()
    {
        user.onSectionChange += (_, _) => throw new InvalidOperationException();
        user.Execute("unwritable", _ => throw new FormatException(), (error, _, _) => heard.Add($"unwritable {error}"));
        user.Execute("first", null, (_, _, _) => throw new ArgumentException());
        user.Execute("second", null, null);
        Answer(Expect("first"), "\"profile\":{\"gold\":1}");
        Expect("second");
        Assert.Equal(1, Profile.Get("gold")!.i);
        Assert.Contains("unwritable ERR_PARAM", heard);
        // One error from the writer, one from the callback of "first", and two from the listener,
        // which throws at Modified and again at Finish.
        Assert.Equal(4, Stage.TakeErrors().Length);
    }

    [Fact]
    public void AChannelShakesHandsAndDeliversChunksInOrder()
    {
        WTChannel channel = WTChannel.CreateChannel(Messenger, "3", binary: false)!;
        channel.onTransmissionStarted += ours => heard.Add($"begin {ours}");
        channel.onTransmissionData += (_, data) => heard.Add(data);
        channel.OpenChannel();
        // The empty uid2 leaves the second place free, so this side may accept.
        Answer(Expect("vq8 wtchannel open"), """ "config":{"session":1,"from":"3"},"s_1":{"uid1":"3","data1":"hi","uid2":""} """);
        Assert.True(channel.ready && channel.ShouldAcceptSession());

        channel.AcceptSession("ho");
        string accept = Expect("vq8 wtchannel send");
        Assert.Contains("""{"acceptSession":1,"data":"ho"},"uid":"wt1-3-7""", accept);
        // Packets arrive as 10, 1, 2 and are delivered by number: trbegin, a, b. Sorting the names
        // as text would put p_10 before p_2.
        Answer(accept, """ "s_1":{"uid2":"7"},"p_10":{"data":"b"},"p_1":{"data":"trbegin"},"p_2":{"data":"a"} """);
        Assert.Equal(["begin False", "a", "b"], heard);
        Assert.Equal(["a", "b"], channel.GetData()!);

        // Sending needs BeginTransmission first; otherwise the error goes both to the callback and
        // to the log.
        channel.Send("too early", error => heard.Add(error!));
        Assert.Contains(heard[^1], Assert.Single(Stage.TakeErrors()));
        channel.BeginTransmission();
        channel.Send("x");
        Assert.Contains("""{"newMessage":true,"data":"x"}""", Expect("vq8 wtchannel send"));
    }
}
