/*
 * Drives a GameServer with raw text frames and compares its replies, pushes and stored files with
 * what the protocol promises. The constructor signs up Ann, who gets uid 1000001 and 100 gold, and
 * many expected numbers below start from there. Further RawClients play strangers, second devices
 * and other players on the same server. A reply is returned by the call that caused it, while
 * pushes to a client gather in its Inbox, so an assertion on an Inbox concerns what the server
 * sent unasked. Restart, Tick and Now let a test replace the server, run its periodic work and
 * move its clock.
 */
namespace Server.Tests;

public sealed class ProtocolTests : IDisposable
{
    private readonly TestServer test = new();
    private readonly RawClient ann;

    public ProtocolTests() => ann = test.SignUp();

    private GameServer Server => test.Server;

    public void Dispose() => test.Dispose();

    [Fact]
    public void OnlyAProvedIdentityGetsTheTokensOfItsOwnAccounts()
    {
        // The identity is derived from the code, so knowing the id alone proves nothing; the first
        // login with both ties it to Ann's account.
        string code = new('a', 64);
        string identity = $"\"gpsid\":\"{Heist.GameServices.IdProvedBy(code)}\"";
        string annsToken = $"\"userId\":\"{ann.Uid}\"";
        ann.Command("vq8gpslogin", $"{identity},\"code\":\"{code}\"");

        var thief = new RawClient(Server);
        thief.Command("vq8new");
        Assert.Contains(Errors.Token, thief.Command("vq8gpslogin", $"{identity},\"code\":\"{new string('b', 64)}\"").ToJsonString());
        Assert.Contains(Errors.Token, thief.Command("vq8gettoken", annsToken).ToJsonString());
        // The thief now holds a properly proved identity of his own, which must still open neither
        // Ann's token nor a link to her account with a guessed one.
        thief.Command("vq8gpslogin", $"\"gpsid\":\"{Heist.GameServices.IdProvedBy(code + "x")}\",\"code\":\"{code}x\"");
        Assert.Contains(Errors.Token, thief.Command("vq8setdefgpsid", $"\"refUid\":\"{ann.Uid}\",\"refToken\":\"guess\"").ToJsonString());
        Assert.Contains(Errors.Token, thief.Command("vq8gettoken", annsToken).ToJsonString());

        var annElsewhere = new RawClient(Server);
        annElsewhere.Command("vq8gpslogin", $"{identity},\"code\":\"{code}\"");
        // The new client began with an empty Uid; CommandOn took this one over from a login reply
        // that carried a token.
        Assert.Equal(ann.Uid, annElsewhere.Uid);
        string token = annElsewhere.Command("vq8gettoken", annsToken)["payload"]!["_custom"]!["userToken"].AsText();
        // The files may hold neither the token nor the code in readable form, so a copy of them
        // does not let anyone log in.
        string stored = test.ReadFiles();
        Assert.DoesNotContain(token, stored);
        Assert.DoesNotContain(code, stored);
    }

    [Fact]
    public void ANewPlayerGetsTheWholeRecordAndAfterwardsOnlyNews()
    {
        var bob = new RawClient(Server);
        JsonNode image = bob.Command("vq8new")["payload"]!;
        // Ann took 1000001, so the next account is 1000002. The count of stats changes whenever a
        // statistic is added to or dropped from the new record.
        Assert.Equal(("1000002", 32, 1, 103), (bob.Uid, bob.Token.Length, image["fullSync"].AsLong(), image["stats"]!.AsObject().Count));
        // The order of members in the payload is part of the check: profile has to come before
        // clan.
        Assert.Equal(
            ["profile", "clan"],
            image.AsObject().Where(member => member.Value is JsonObject).Take(2).Select(member => member.Key)
        );

        // Bob's client now sends the uid and token it was given, so the same command finds his
        // account and has nothing new to report.
        Assert.Equal("""{"_custom":{}}""", News(bob.Command("vq8new")));
        // 100 gold less 3 leaves 97, seen once as a changed field and once as the command's own
        // result.
        Assert.Equal("""{"profile":{"gold":97},"_custom":{"left":97}}""", News(bob.Command("spend", "\"price\":3")));
        Assert.DoesNotContain(bob.Token, test.ReadFiles());
    }

    [Theory]
    [InlineData("spend", "\"price\":101", "ERR_FUNDS", "{}")]
    [InlineData("spend", "\"price\":101,\"softly\":true", "", "{\"errCode\":\"ERR_FUNDS\"}")]
    [InlineData("spend", "\"price\":-1", "ERR_PARAM", """{"parameter":"price","expected":"Integer"}""")]
    [InlineData("spend", "\"price\":\"1\"", "ERR_PARAM", """{"parameter":"price","expected":"Integer"}""")]
    [InlineData("donate", "", "ERR_UNKNOWN", "{}")]
    [InlineData("stumble", "", "ERR_UNKNOWN", "{}")]
    public void AFailedCommandIsUndoneButTheClientsOwnValuesAreKept(string command, string parameters, string error, string result)
    {
        // The section travels in the same frame as the command. It starts with a comma because
        // CommandOn splices it in directly behind the token.
        JsonNode reply = ann.Command(command, parameters, ""","profile":{"curEvt":4}""");
        Assert.Equal((error, $$"""{"profile":{"curEvt":4},"_custom":{{result}}}"""), (reply["error"].AsText(), News(reply)));
        // RemoveAll both counts and clears the alarms. Of these commands just stumble raises one;
        // a refused price or a command unknown to this record does not.
        Assert.Equal(command == "stumble" ? 1 : 0, test.Alarms.RemoveAll(_ => true));

        // Reading the values back from a restarted server shows that the kept curEvt and the
        // untouched 100 gold were stored, not merely reported.
        test.Restart(ann);
        JsonNode profile = ann.Command("vq8sync")["payload"]!["profile"]!;
        Assert.Equal((100, 4), (profile["gold"].AsLong(), profile["curEvt"].AsLong()));
    }

    /// <summary>
    /// The second value lists what the server sends back as a correction. Gold 999 returns as 100
    /// and a volume of 7 as 1, whereas an accepted 0.25 returns nothing, and neither do the unknown
    /// field, the gadget amount or the deletion. The text ends in a comma because _custom follows
    /// it.
    /// </summary>
    [Theory]
    [InlineData("\"profile\":{\"gold\":999,\"invented\":1}", "\"profile\":{\"gold\":100},")]
    [InlineData("\"profile\":{\"title\":3,\"thief_gadget_1\":0}", "\"profile\":{\"title\":0,\"thief_gadget_1\":0},")]
    [InlineData("\"device_1\":{\"sfxVolume\":0.25}", "")]
    [InlineData("\"device_1\":{\"sfxVolume\":7}", "\"device_1\":{\"sfxVolume\":1},")]
    [InlineData("\"devSettings\":{\"noTimeLimit\":1}", "\"devSettings\":{\"noTimeLimit\":0},")]
    [InlineData("\"gadget_9\":{\"amount\":5},\"reviews\":{\"$delete\":1}", "")]
    public void WhatAClientMayNotWriteGoesBackAsItTrulyIs(string written, string returned) =>
        Assert.Equal($$$"""{{{{returned}}}"_custom":{}}""", News(ann.Command("vq8sync", sections: "," + written)));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARepeatedRequestNeverActsTwice(bool serverRestarts)
    {
        // LastFrame is set by CommandOn alone, so this is still the last command of the sign-up,
        // kept before spend replaces it.
        string creation = ann.LastFrame;
        ann.Command("spend", "\"price\":3");
        if (serverRestarts)
            test.Restart(ann);
        test.Now += TimeSpan.FromMinutes(1);

        // The very same text goes out again, index and hash included. Acting twice would leave 94
        // gold; the stored answer says 97 and only its time is new.
        JsonNode again = ann.Send(ann.LastFrame)!;
        Assert.Equal((97, 97), (again["payload"]!["_custom"]!["left"].AsLong(), again["payload"]!["profile"]!["gold"].AsLong()));
        Assert.Equal(TimeHelper.ToMillisecondsSinceEpoch(test.Now), again["ts"].AsLong());
        // An older frame is answered too: no second account appears and the login count stays at
        // 1.
        JsonNode reborn = ann.Send(creation)!["payload"]!;
        Assert.Equal((ann.Uid, ann.Token, 1), (reborn["uid"].AsText(), reborn["token"].AsText(), reborn["stats"]!["timesLogin"].AsLong()));

        // Overwriting the end of the frame spoils the hash that Frame appended, which costs the
        // client its connection instead of earning an error reply.
        Assert.Null(ann.Send(ann.LastFrame[..^8] + "00000000"));
        Assert.True(ann.IsCutOff);
    }

    [Theory]
    [InlineData("user", "1000001", "vq8sync", "ERR_TOKEN")]
    [InlineData("user", "../user/1000001", "spend", "ERR_TOKEN")]
    [InlineData("clan", "6000001", "vq8sync", "ERR_TOKEN")]
    [InlineData("clan", "", "vq8new", "ERR_PARAM")]
    [InlineData("session", "1", "vq8sync", "ERR_PARAM")]
    public void AStrangerIsShownNothing(string model, string uid, string command, string error)
    {
        // The clan has to exist, so that its refusal below comes from the token and not from a
        // missing record.
        Server.Change(records => records.FindOrCreate(TestCommands.Clan)["profile"]["gold"] = 0);
        JsonNode reply = new RawClient(Server) { Token = "guess" }.CommandOn(new RecordKey(model, uid), command);
        Assert.Equal((error, "{}"), (reply["error"].AsText(), reply["payload"]!.ToJsonString()));
    }

    [Fact]
    public void ACommandOnTwoRecordsReachesAllWhoFollowEither()
    {
        // Until the record is created in the next step, a sync on the clan is answered as if it
        // had been disbanded.
        Assert.Equal("disbanded", ann.CommandOn(TestCommands.Clan, "vq8sync")["error"].AsText());
        Server.Change(records => records.FindOrCreate(TestCommands.Clan)["profile"]["gold"] = 0);
        var bob = new RawClient(Server);
        bob.Command("vq8new");
        // A sync also makes the client a follower of that record; Bob needs it to receive the
        // donation's push.
        bob.CommandOn(TestCommands.Clan, "vq8sync");

        ann.CommandOn(TestCommands.Clan, "donate");
        // One donation moves 1 gold from 100 to 99 on Ann's side and from 0 to 1 in the clan. Each
        // client is told of the record it follows.
        Assert.EndsWith("""{"uid":"1000001","profile":{"gold":99}}}""", Assert.Single(ann.Inbox));
        Assert.EndsWith("""{"uid":"6000001","profile":{"gold":1}}}""", Assert.Single(bob.Inbox));

        bob.CommandOn(TestCommands.Clan, "vq8close");
        ann.CommandOn(TestCommands.Clan, "donate");
        // After vq8close the second donation adds nothing, so the single push is still the first
        // one. Following again starts with a full record.
        Assert.Single(bob.Inbox);
        Assert.True(bob.CommandOn(TestCommands.Clan, "vq8sync")["payload"].HasMember("fullSync"));
    }

    [Fact]
    public void PushesAreMergedAndWaitWithTheTuningForTheEndOfARound()
    {
        ann.CommandOn(TuningRecord.Key, "vq8sync");
        // From this frame until cm the server holds back pushes, though the changes below take
        // effect at once.
        ann.Send(ann.Frame("bmm", """{"role":2,"kuki":1,"name":"Ann","mask":"mask_1"}"""));
        Server.Change(records => records.Find(RecordKey.User(ann.Uid))!["profile"]["xp"] = 5);
        // Two separate changes to one record, which must arrive later as a single push.
        Server.Change(records => records.Find(RecordKey.User(ann.Uid))!.Delete("reviews"));
        File.WriteAllText(Path.Combine(test.Folder, "tuning.json"), """{"ranks":{"index":"index","rows":{"7":{"icon":"rank_gold:0"}}}}""");
        Server.LoadTuning();
        test.Tick();
        Assert.Empty(ann.Inbox);

        ann.Send(ann.Frame("cm", """{"kuki":1}"""));
        test.Tick();
        // Loading the unchanged file again must cause no second push; Assert.Collection fails on
        // anything beyond the three entries, in this order.
        Server.LoadTuning();
        test.Tick();
        Assert.Collection(
            ann.Inbox,
            push => Assert.EndsWith("""{"uid":"1000001","profile":{"xp":5},"reviews":{"$delete":1}}}""", push),
            push => Assert.Contains("""{"uid":"tuning","tun_1":{"file":"ranks",""", push),
            signal => Assert.Equal("tuning", signal)
        );
    }

    [Fact]
    public void WhoLosesHisLineInARoundHearsOfNewTuningWhenTheRoundIsOver()
    {
        ann.Send(ann.Frame("bmm", """{"role":2,"kuki":1,"name":"Ann","mask":"mask_1"}"""));
        File.WriteAllText(Path.Combine(test.Folder, "tuning.json"), """{"ranks":{"index":"index","rows":{"7":{"icon":"rank_gold:0"}}}}""");
        // The new connection has to inherit the unfinished round, or the tuning would show up in
        // the sync below while the round still runs.
        test.Restart(ann);
        Server.LoadTuning();
        Assert.False(ann.CommandOn(TuningRecord.Key, "vq8sync")["payload"].HasMember("tun_1"));
        test.Tick();
        Assert.Empty(ann.Inbox);

        ann.Send(ann.Frame("cm", """{"kuki":1}"""));
        test.Tick();
        // The signal comes without the data, which the client then fetches with its own sync.
        Assert.Equal(["tuning"], ann.Inbox);
        Assert.True(ann.CommandOn(TuningRecord.Key, "vq8sync")["payload"].HasMember("tun_1"));
    }

    /// <summary>
    /// Exponents are written out, 3.0 becomes 3, a null in a list becomes an empty text, a null
    /// member vanishes, and -1e300 is held at -9000000000000000.
    /// </summary>
    [Theory]
    [InlineData("1E-05", "0.00001")]
    [InlineData("[3.0,true,null,-1e300]", "[3,1,\"\",-9000000000000000]")]
    [InlineData("{\"a\\\"\":\"\\/\",\"none\":null}", "{\"a\\\"\":\"/\"}")]
    public void RepliesHoldOnlyWhatTheClientCanRead(string said, string heard)
    {
        // Receive is called directly because Send would take the reply out of the Inbox and parse
        // it, hiding the exact text under test.
        Server.Receive(ann.Peer, ann.Frame("echo", $$"""{"say":{{said}}}"""));
        Assert.EndsWith(
            $$$"""
            "payload":{"said":{{{heard}}}}}
            """,
            Assert.Single(ann.Inbox)
        );
    }

    [Theory]
    [InlineData("{\"say\":NaN}", "ERR_PARAM")]
    [InlineData("{\"say\":\"\\ud83d\"}", "ERR_PARAM")]
    [InlineData("{\"\\ud83d\":1}", "ERR_PARAM")]
    [InlineData("{\"say\":1,\"say\":2}", "ERR_PARAM")]
    [InlineData("[1]", "ERR_PARAM")]
    [InlineData("{\"say\":[[[[[[[[[[[[[[[[[[1]]]]]]]]]]]]]]]]]]}", "ERR_PARAM")]
    [InlineData("{\"say\":\"LONG\"}", "ERR_LIMIT")]
    public void ARequestThatCannotBeReadIsStillAnswered(string payload, string error)
    {
        // LONG stands for 1001 characters, since an attribute argument must be a constant.
        Assert.Equal(error, ann.Send(ann.Frame("echo", payload.Replace("LONG", new string('x', 1001))))!["error"].AsText());
        // A command that still succeeds shows that the connection survived the unreadable request.
        Assert.Equal(100, Gold());
    }

    [Fact]
    public void WhoSendsRubbishOrTooMuchIsCutOffAlone()
    {
        RawClient noisy = new(Server);
        RawClient hasty = new(Server);
        RawClient chatty = new(Server);
        noisy.Send("}{");
        var wordy = new RawClient(Server);
        Assert.Null(wordy.Send(wordy.Frame(new string('x', 5000), "{}")));
        // Both clients have already sent their session frame, so the loop brings each to
        // FrameBurst + 1. Pings beyond the burst cost the connection, log frames do not.
        for (int i = 0; i < Limits.FrameBurst; i++)
        {
            Server.Receive(hasty.Peer, "vq8ping");
            Server.Receive(
                chatty.Peer,
                """{"id":"vq8log","index":2,"noreply":true,"payload":{"uid":"1000001","type":"Log","text":"one\ntwo"}}"""
            );
        }
        Assert.Equal((true, true, true, false, 100), (noisy.IsCutOff, wordy.IsCutOff, hasty.IsCutOff, chatty.IsCutOff, Gold()));
        // The line break is flattened to a space, keeping one message on one line, and the uid
        // claimed in the payload is not believed: chatty never signed in.
        Assert.Contains("client unknown Log: one two", File.ReadAllText(Path.Combine(test.Folder, ServerLog.FileName)));
    }

    [Fact]
    public void TheOlderOfTwoDevicesIsTold()
    {
        new RawClient(Server, device: "9999999999") { Uid = ann.Uid, Token = ann.Token }.Command("vq8sync");
        // Devices are reported by the first seven characters of their ten.
        Assert.Equal("9999999", ann.Command("vq8sync")["payload"]!["devhash"].AsText());
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void ACopyThatCannotPlayWithTheOthersIsTurnedAway(int ahead)
    {
        ann.EngineVersion = $"1.0.{RoomCodec.Edition + ahead}";
        Assert.Equal($"1.0.{RoomCodec.Edition}", ann.Connect(Server)["upgrade"].AsText());
        // Connect resets IsCutOff, and the tuple is evaluated from left to right, so the flag is
        // read after the attempt to send.
        Assert.Equal((null, true), (ann.Send(ann.LastFrame), ann.IsCutOff));
    }

    [Fact]
    public void WhoMovesToAnotherAccountOnHisConnectionIsItsNewestDevice()
    {
        var bob = new RawClient(Server, device: "9999999999");
        bob.Command("vq8new");
        (bob.Uid, bob.Token) = (ann.Uid, ann.Token);

        // Bob's connection was opened for another account, so the server must note the device when
        // the account changes and not just at connecting.
        Assert.Equal("9999999", bob.Command("vq8sync")["payload"]!["devhash"].AsText());
    }

    /// <summary>
    /// Drops the two members that would clutter the comparisons. It removes them from the reply
    /// itself, so read uid or devhash before calling it.
    /// </summary>
    private static string News(JsonNode reply)
    {
        JsonObject payload = reply["payload"]!.AsObject();
        payload.Remove("uid");
        payload.Remove("devhash");
        return payload.ToJsonString();
    }

    /// <summary>
    /// Spending nothing reports the balance without changing it.
    /// </summary>
    private long Gold() => ann.Command("spend", "\"price\":0")["payload"]!["_custom"]!["left"].AsLong();
}
