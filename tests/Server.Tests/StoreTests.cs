/*
 * Runs a real server on a folder of its own and does harm to its files, its clock and its
 * accounts, then checks that players keep what they had. The constructor signs ann up and lets her
 * spend 1 gold, and Gold reads back what the server says is left, so 99 means that nothing was
 * lost and nothing done twice. Most harm to the files goes through Do, often inside the action
 * given to Restart, which lets a test reach the files between two runs of the server. Tests that
 * expect an alarm look for it in the server's alarms and then take it out.
 */
namespace Server.Tests;

/// <summary>What is done to the files, the clock and the accounts, and must cost nobody his player.</summary>
public sealed class StoreTests : IDisposable
{
    /// <summary>
    /// Five sign-ups an hour is a number that the tests count with: ann's own, made in the
    /// constructor, is already one of them.
    /// </summary>
    private readonly TestServer test = new(signUpsPerHour: 5);
    private readonly RawClient ann;

    public StoreTests()
    {
        // The order gives every test its starting point: a signed-up player whose record has been
        // written once more since, with 99 gold in it.
        ann = test.SignUp();
        ann.Command("spend", "\"price\":1");
    }

    private string Store => Path.Combine(test.Folder, Vault.FileName);

    private string Backup => Path.Combine(test.Folder, Vault.BackupName);

    public void Dispose() => test.Dispose();

    /// <summary>
    /// The last two cases leave a sound database with wrong contents: one has lost its user
    /// records, the other holds 19 gold where 99 was saved. The start must notice those as well as
    /// a file that cannot be opened.
    /// </summary>
    [Theory]
    [InlineData("delete the file")]
    [InlineData("cut the file")]
    [InlineData("scribble in the file")]
    [InlineData("scribble in both files")]
    [InlineData("DELETE FROM records WHERE model = 'user'")]
    [InlineData("""UPDATE records SET body = CAST(replace(CAST(body AS TEXT), '"gold":99', '"gold":19') AS BLOB)""")]
    public void WhatIsDamagedFallsBackOnItsBackupAloudAndIsMended(string harm)
    {
        test.Restart(ann, () => Do(harm));
        Assert.Equal(99, Gold());
        Assert.Contains(test.Alarms, alarm => alarm.Contains("backup"));
        test.Alarms.Clear();

        // With the backup gone there is nothing left to fall back on, so 99 here proves that the
        // store itself was mended by the start before.
        test.Restart(ann, () => File.Delete(Backup));
        Assert.Equal(99, Gold());
    }

    /// <summary>
    /// The second case does no harm at all and shows that an old backup alone is no reason to go
    /// back to it.
    /// </summary>
    [Theory]
    [InlineData("miscount the free pages")]
    [InlineData("SELECT 1")]
    public void AnOldBackupReplacesNothingThatCanStillBeRead(string harm)
    {
        byte[] old = [];
        // The copy is taken while ann has 99 gold. She then spends 50, so 49 tells the store's own
        // state from the backup's.
        test.Restart(ann, () => old = File.ReadAllBytes(Backup));
        ann.Command("spend", "\"price\":50");
        test.Restart(ann, () =>
        {
            File.WriteAllBytes(Backup, old);
            Do(harm);
        });

        Assert.Equal(49, Gold());
        test.Alarms.Clear();
    }

    /// <summary>
    /// Nine more spends give the store here a longer past than the one copied over it. The start
    /// must still take the copied file as it is, and not prefer what it knows from its own folder.
    /// </summary>
    [Fact]
    public void ASaveThatIsCopiedInIsPlayedOnHoweverLongTheOldOneWas()
    {
        using var elsewhere = new TestServer();
        RawClient robin = elsewhere.SignUp();
        elsewhere.Edit(robin, player => player["profile"]["gold"] = 7);
        for (int i = 0; i < 9; i++)
            ann.Command("spend", "\"price\":1");

        // The restarts are nested so that neither server is running while the file is copied from
        // one folder to the other.
        elsewhere.Restart(robin, () =>
            test.Restart(ann, () => File.Copy(Path.Combine(elsewhere.Folder, Vault.FileName), Store, overwrite: true))
        );

        // Robin's line belongs to the other server, so his record is read directly from this one.
        test.Server.Change(records => Assert.Equal(7, records.Find(RecordKey.User(robin.Uid))!.Balance(Currency.Gold)));
    }

    [Fact]
    public void AStartGoesOnWithAnEarlierOnesSalvage()
    {
        test.Restart(ann, () =>
        {
            Do("scribble in the file");
            File.Delete(Backup);
            // A directory in the backup's place keeps a file from being written there, so the
            // inner start fails halfway with an IOException. Once it is removed, the outer restart
            // has to finish from what that attempt left behind.
            Directory.CreateDirectory(Backup);
            Assert.Throws<IOException>(() => test.Restart(ann));
            Directory.Delete(Backup);
        });

        Assert.Equal(99, Gold());
        // The damaged file must still lie beside the mended one, under its name with the suffix
        // added.
        Assert.Contains(Path.GetFileName(Store) + AtomicFile.DamagedSuffix, Directory.GetFiles(test.Folder).Select(Path.GetFileName));
        test.Alarms.Clear();
    }

    /// <summary>
    /// The server made for this test already holds the folder, so a second one on it must be turned
    /// away at construction.
    /// </summary>
    [Fact]
    public void OneFolderHasOneServer() => Assert.Throws<StoreInUseException>(() => new GameServer(new ServerSettings(test.Folder)));

    /// <summary>
    /// The third case writes one row's body and checksum over every row, so the pair agrees with
    /// itself but belongs to another uid. The fourth changes the body and leaves the checksum. Both
    /// must be noticed, or ann would see a wrong nick.
    /// </summary>
    [Theory]
    [InlineData("SELECT 1")]
    [InlineData("DROP TABLE summaries")]
    [InlineData("UPDATE summaries SET (body, checksum) = (SELECT body, checksum FROM summaries WHERE uid = '1000001')")]
    [InlineData("UPDATE summaries SET body = CAST(replace(CAST(body AS TEXT), 'Bob', 'Rob') AS BLOB)")]
    public void AListShowsAStrangerAsHeLastWasWhateverBecameOfHisSummary(string harm)
    {
        RawClient bob = test.SignUp();
        test.Edit(bob, player => player["profile"]["nick"] = "Bob");
        test.Restart(ann, () => Do(harm));

        JsonNode friends = ann.Command("get friends", $"\"friendIDs\":[\"{bob.Uid}\"]")["payload"]!["_custom"]!["friends"]!;
        Assert.Equal("Bob", friends[0]!["profile"]!["nick"].AsText());
    }

    /// <summary>
    /// The trigger makes each update of a record fail while the server runs. The command must
    /// answer with an error, and the 50 gold must not be missing from what the server holds in
    /// memory either: once the trigger is gone, 99 are left.
    /// </summary>
    [Fact]
    public void WhatCannotBeSavedHasNotHappened()
    {
        Do("CREATE TRIGGER full_disk BEFORE UPDATE ON records BEGIN SELECT raise(ABORT, 'the disk is full'); END");
        Assert.Equal("ERR_UNKNOWN", ann.Command("spend", "\"price\":50")["error"].AsText());
        // RemoveAll both counts and clears: exactly one alarm must name the cause.
        Assert.Equal(1, test.Alarms.RemoveAll(alarm => alarm.Contains("the disk is full")));

        Do("DROP TRIGGER full_disk");
        Assert.Equal(99, Gold());
    }

    [Fact]
    public void WhatMustWaitForAnotherProgramIsDoneWhenItIsAskedAgain()
    {
        // The frame is built once and kept, because the second attempt must be the very same
        // request as the first.
        string frame = ann.Frame("spend", $$"""{"_custom":{"price":50},"uid":"{{ann.Uid}}","model":"user","token":"{{ann.Token}}"}""");
        using (var other = new Database(Store, durable: false))
        {
            // BEGIN IMMEDIATE takes SQLite's write lock without changing anything, and closing the
            // connection gives it up. Meanwhile the server can't save, so ann gets no answer and
            // is cut off, which leaves her free to ask again, where an error would have settled
            // the matter.
            other.Run("BEGIN IMMEDIATE");
            Assert.Equal((null, true), (ann.Send(frame), ann.IsCutOff));
        }
        Assert.Equal(1, test.Alarms.RemoveAll(alarm => alarm.Contains("must wait")));

        // Whoever would have to sign in is told to wait.
        Assert.Equal(1, new RawClient(test.Server).Connect(test.Server)["maintenance"].AsLong());

        ann.Connect(test.Server);
        Assert.Null(ann.Send(frame)!["error"]);
        // 99 less 50 is 49, so the first attempt left nothing behind and the second was carried
        // out once.
        Assert.Equal(49, Gold());
    }

    /// <summary>
    /// Attempt has to take back whatever was done inside it when a Refusal is thrown, while the
    /// score of x, set before it in the same transaction, stays.
    /// </summary>
    [Fact]
    public void ARefusalUndoesBoardsNamesAndDeletionsToo()
    {
        test.Server.Change(records =>
        {
            records.Board("b").Set("x", 1);
            Assert.Throws<Refusal>(() =>
                records.Attempt(() =>
                {
                    records.Board("b").Set("y", 2);
                    records.Register("r").Claim("Robin'); --", "y");
                    records.Delete(RecordKey.User(ann.Uid));
                    throw new Refusal(Errors.Limit);
                })
            );
        });
        // Deleting the store makes the next start read the backup, so the checks below hold for
        // that copy too.
        test.Restart(ann, () => Do("delete the file"));
        test.Alarms.Clear();

        test.Server.Change(records =>
        {
            Assert.Equal([("x", 1)], records.Board("b").Slice(0, 9));
            // The tuple is evaluated from left to right. First x gets the name, which shows that
            // y's claim was undone. Then y is refused the same name in capitals, since x now has
            // it. The quote in the name would break a statement that was put together as text.
            Assert.Equal((true, false), (records.Register("r").Claim("Robin'); --", "x"), records.Register("r").Claim("ROBIN'); --", "y")));
            Assert.Contains(ann.Uid, records.Ids(Models.User));
        });
    }

    [Fact]
    public void LookingChangesNothingAndNoNameStopsTheStore()
    {
        // A quote, braces, a backslash and a control character all need care in JSON, and the name
        // must come back unchanged after a restart.
        const string Odd = "\"}{\\\u0001";
        // Reading a key of a section that doesn't exist must not create the section. Find returns
        // null for it at the end, after a restart.
        test.Edit(ann, player => (player[Odd][Odd], _) = (Odd, player["absent"]["key"]));
        Assert.Throws<ArgumentException>(() =>
            test.Server.Change(records => records.FindOrCreate(new RecordKey("user", "../X"))["a"]["b"] = 1)
        );
        ann.Command("get my rank and total", "\"tableName\":\"HeadShots\"");
        // Counted after a first command about the same table, so that only receipts left by the
        // fifty lists could change the number. A list changes nothing and so must leave none.
        long receipts = Number("SELECT count(*) FROM receipts");
        for (int i = 0; i < 50; i++)
            ann.Command("list ranking table", """ "mode":"Top","tableName":"HeadShots","maxResults":50,"getRelatedClans":true """);
        Assert.Equal(receipts, Number("SELECT count(*) FROM receipts"));

        test.Restart(ann);
        test.Edit(ann, player => Assert.Equal((Odd, null), (player[Odd][Odd].AsText(), player.Find("absent"))));
    }

    /// <summary>
    /// Knowing bob's session id gives another connection no rights. A command on it is refused for
    /// want of a token, and bob's own last frame, sent again there, brings back neither his uid nor
    /// his token.
    /// </summary>
    [Fact]
    public void ASessionsIdOpensNothing()
    {
        RawClient bob = test.SignUp();
        var eve = new RawClient(test.Server, claimedSessionId: bob.SessionId);

        Assert.Equal("ERR_TOKEN", eve.CommandOn(RecordKey.Clan($"{Ids.FirstClan}"), "vq8sync")["error"].AsText());
        JsonNode answer = new RawClient(test.Server, claimedSessionId: bob.SessionId).Send(bob.LastFrame)!["payload"]!;
        Assert.NotEqual(bob.Uid, answer["uid"].AsText());
        Assert.NotEqual(bob.Token, answer["token"].AsText());
    }

    /// <summary>
    /// In an empty folder the numbering starts afresh, so bob, who returns first, is given the
    /// number that ann had. Ann then comes with a number that is taken, and must be let in under
    /// another instead of being refused.
    /// </summary>
    [Fact]
    public void AfterALostStoreReturningPlayersDoNotLockEachOtherOut()
    {
        RawClient bob = test.SignUp();
        test.Restart(bob, () => Directory.Delete(test.Folder, recursive: true));
        bob.Command("vq8sync");
        Assert.Equal(ann.Uid, bob.Uid);

        ann.Connect(test.Server);
        Assert.Null(ann.Command("vq8sync")["error"]);
        Assert.NotEqual(ann.Uid, bob.Uid);
    }

    /// <summary>
    /// The copy knows only ann. Bob and cid signed up after it was made, so cid, who returns first,
    /// gets bob's old number, and bob must be given a new one.
    /// </summary>
    [Fact]
    public void NeitherDoThoseWhoCameAfterACopyThatWasPutBack()
    {
        byte[] copy = [];
        test.Restart(ann, () => copy = File.ReadAllBytes(Store));
        (RawClient bob, RawClient cid) = (test.SignUp(), test.SignUp());
        test.Restart(cid, () =>
        {
            File.WriteAllBytes(Store, copy);
            // Otherwise the backup could still tell of bob and cid, and the store would not be as
            // old as the copy.
            File.Delete(Backup);
        });
        cid.Command("vq8sync");
        Assert.Equal(bob.Uid, cid.Uid);

        bob.Connect(test.Server);
        Assert.Null(bob.Command("vq8sync")["error"]);
        Assert.NotEqual(bob.Uid, cid.Uid);
    }

    [Fact]
    public void SignUpsGoOnPastTheIdsOfGeneratedPlayersClansAndParties()
    {
        // Brings the numbering to the last number before the generated ids. The next sign-up must
        // leap over the reserved ones and get 10000001.
        test.Server.Change(records => records.NextNumber(Models.User, Ids.FirstGenerated - 1));
        Assert.Equal("10000001", test.SignUp().Uid);
    }

    [Fact]
    public void NeitherOneConnectionNorOneAddressMakesPlayersWithoutEnd()
    {
        // Ann's connection made one player in the constructor, so two more make three and the next
        // is refused. That is three of the five allowed in an hour. Fresh connections get the
        // remaining two, and then the address is refused, until an hour has passed. A reply
        // without an error reads as an empty text.
        Assert.Equal(["", "", "ERR_DEVICELIMIT"], Enumerable.Range(0, 3).Select(_ => SignUpOn(ann)));
        Assert.Equal(["", "", "ERR_DEVICELIMIT"], Enumerable.Range(0, 3).Select(_ => SignUpOn(new RawClient(test.Server))));
        test.Now += TimeSpan.FromHours(1);
        Assert.Equal("", SignUpOn(new RawClient(test.Server)));

        static string SignUpOn(RawClient client) => client.CommandOn(RecordKey.User(""), "vq8new")["error"].AsText();
    }

    /// <summary>
    /// An IPv4 address counts by itself, also when it is written as IPv6. For IPv6 only the front
    /// part counts: 1:2 and 1:3 differ in bit 64 and are one home, 1:2 and 1:102 differ in bit 56
    /// and are two.
    /// </summary>
    [Theory]
    [InlineData("203.0.113.7", "203.0.113.8", false)]
    [InlineData("203.0.113.7", "::ffff:203.0.113.7", true)]
    [InlineData("2001:db8:1:2::1", "2001:db8:1:2:3:4:5:6", true)]
    [InlineData("2001:db8:1:2::1", "2001:db8:1:3::1", true)]
    [InlineData("2001:db8:1:2::1", "2001:db8:1:102::1", false)]
    public void AllAddressesOfAHomeCountAsOne(string one, string other, bool areOne) =>
        Assert.Equal(areOne, Household.Of(one) == Household.Of(other));

    [Fact]
    public void AClockThatIsSetBackStopsNeitherPushesNorTheAllowance()
    {
        // One tick at the right time comes first, so that the server has a later moment on record
        // when the clock drops by an hour.
        test.Tick();
        test.Tick(seconds: -3600);
        test.Edit(ann, player => player["profile"]["xp"] = 5);
        test.Tick();
        Assert.Contains("\"xp\":5", Assert.Single(ann.Inbox));

        // Twice the burst can only pass if the allowance fills up again at ten frames a second,
        // and it must do so although the clock stands before the time it last saw.
        for (int i = 0; i < 2 * Limits.FrameBurst; i++)
        {
            test.Tick(seconds: 0.1);
            test.Server.Receive(ann.Peer, "vq8ping");
        }
        Assert.False(ann.IsCutOff);
    }

    [Fact]
    public void TheOperatorDisablesAccountsAndLimitsDevices()
    {
        RawClient bob = test.SignUp();
        // An entry that is not a number is reported and passed over, while the rest of the file
        // takes effect: ann is disabled, and the limit of one account hits bob.
        File.WriteAllText(Path.Combine(test.Folder, "access.json"), $$"""{"disabled":["{{ann.Uid}}","Robin"],"accountsPerDevice":1}""");
        test.Server.LoadAccess();
        Assert.Contains("no player has the number Robin", Assert.Single(test.Alarms));
        test.Alarms.Clear();

        JsonNode refused = ann.Command("spend", "\"price\":1");
        // The default of -1 keeps a missing field from passing for the 0 that is expected.
        Assert.Equal(("ERR_DISABLED", 0), (refused["error"].AsText(), refused["payload"]!["profile"]!["enabled"].AsLong(-1)));
        Assert.Equal("ERR_DEVICELIMIT", bob.Command("vq8sync")["error"].AsText());
        test.Server.Access = new AccessRules();
        Assert.Equal(1, ann.Command("vq8sync")["payload"]!["profile"]!["enabled"].AsLong());
    }

    /// <summary>
    /// Each new nick must be logged once the player is seen with it. The first line has his uid
    /// where the name belongs, as he had no nick yet. The name is taken as the last word of the
    /// line, so the nicks here have no spaces.
    /// </summary>
    [Fact]
    public void TheLogTellsAPlayersNumberByEachOfHisNames()
    {
        RawClient bob = test.SignUp();
        foreach (string name in (string[])["Robin", "Magpie"])
        {
            test.Edit(bob, player => player["profile"]["nick"] = name);
            bob.Command("vq8sync");
        }
        IEnumerable<string> lines = File.ReadLines(Path.Combine(test.Folder, ServerLog.FileName));
        Assert.Equal(
            [bob.Uid, "Robin", "Magpie"],
            lines.Where(line => line.Contains($"client {bob.Uid} is ")).Select(line => line.Split(' ')[^1])
        );
    }

    /// <summary>
    /// Besides broken JSON this covers a key given twice, half a surrogate pair, values of the
    /// wrong type and a misspelt key. Such a file is refused as a whole, since taking part of it
    /// could quietly let a disabled player back in.
    /// </summary>
    [Theory]
    [InlineData("""{"disabled":[],"disabled":["1"]}""")]
    [InlineData("""{"disabled":["\ud800"]}""")]
    [InlineData("""{"disabled":"1"}""")]
    [InlineData("""{"disabled":null}""")]
    [InlineData("""{"disabled":[null]}""")]
    [InlineData("""{"accountsPerDevice":"3"}""")]
    [InlineData("""{"disabeld":["1"]}""")]
    [InlineData("[]")]
    [InlineData("null")]
    [InlineData("")]
    public void AFileThatCannotBeReadLeavesTheLastGoodOneInForce(string text)
    {
        string path = Path.Combine(test.Folder, "access.json");
        File.WriteAllText(path, $$"""{"disabled":["{{ann.Uid}}"]}""");
        test.Server.LoadAccess();
        File.WriteAllText(path, text);
        // The restart comes while the bad file is in place, so the last good rules must have been
        // kept somewhere other than in memory and access.json.
        test.Restart(ann);
        test.Server.LoadAccess();

        Assert.Equal("ERR_DISABLED", ann.Command("spend", "\"price\":1")["error"].AsText());
        Assert.Contains(path, Assert.Single(test.Alarms));
        test.Alarms.Clear();
    }

    /// <summary>
    /// A cell must have the form of the value it replaces, or the whole tuning is refused. A table,
    /// row or column that doesn't exist is only complained of, and the tuning is taken all the
    /// same.
    /// </summary>
    [Theory]
    [InlineData("levels", "17", "xp", "250", true, null)]
    [InlineData("levels", "17", "xp", "abc", false, "not written like")]
    [InlineData("game_globals", "22", "value", "many", false, "not written like")]
    [InlineData("game_globals", "21", "value", "gold:7", true, null)]
    [InlineData("game_globals", "21", "value", "500", false, "not written like \"cash:5000\"")]
    [InlineData("bags", "b_basket", "available", "FALSE", true, null)]
    [InlineData("event_season", "1", "start", "2027/01/15-1200", true, null)]
    [InlineData("inbox_text", "ADMIN", "text", "Head Office", true, null)]
    [InlineData("levles", "17", "xp", "250", true, "no table")]
    [InlineData("levels", "170", "xp", "250", true, "no row")]
    [InlineData("levels", "17", "px", "abc", true, "no column")]
    public void ATuningIsRefusedForACellOfAnotherFormAndElseTaken(
        string table,
        string row,
        string column,
        string value,
        bool isTaken,
        string? complaint
    )
    {
        // The spaces between the last braces matter: three in a row would be read as the end of an
        // interpolation in this kind of literal.
        File.WriteAllText(
            Path.Combine(test.Folder, "tuning.json"),
            $$$"""{"{{{table}}}":{"index":"id","rows":{"{{{row}}}":{"{{{column}}}":"{{{value}}}"} } } }"""
        );
        test.Server.LoadTuning();

        test.Server.Change(records => Assert.Equal(isTaken, records.Find(TuningRecord.Key) != null));
        // Where no complaint is expected there must be no alarm at all, because Contains would
        // throw on the null.
        Assert.Equal(complaint != null, test.Alarms.Exists(alarm => alarm.Contains(complaint!)));
        test.Alarms.Clear();
    }

    /// <summary>
    /// What was taken while the clock ran a year ahead must not block the same offers once it is
    /// right again, so the second round has to go like the first. The third, a minute later, has to
    /// differ, which shows that the waiting times do work.
    /// </summary>
    [Fact]
    public void AClockThatWasAYearAheadLocksNothingAfterwards()
    {
        test.Edit(ann, player => player.GainXp(Heist.Constants.GetExperienceForPlayerLevel(10)));
        test.Now += TimeSpan.FromDays(365);
        string[] then = TakeAll();
        Assert.Equal(then, TakeAll(after: TimeSpan.FromDays(-365)));
        Assert.NotEqual(then, TakeAll(after: TimeSpan.FromMinutes(1)));

        string[] TakeAll(TimeSpan after = default)
        {
            test.Now += after;
            test.Restart(ann);
            ann.Command("request rewarded ad", "\"context\":\"RV_MainScreenBoost\"");
            // Each reply is cut down to two truths, whether it has an error and whether it holds
            // "fg", because whole replies would differ in their amounts and times.
            return
            [
                .. new[] { "open daily bonus case", "request free gold", "complete offerwall task", "claim main video ad bonus" }
                    .Select(command => ann.Command(command, "\"tag\":\"\"").ToJsonString())
                    .Select(reply => $"{reply.Contains("ERR_")} {reply.Contains("\"fg\"")}"),
            ];
        }
    }

    /// <summary>
    /// The codes are 40 to 69 letters long, so each of the thirty logins proves a different
    /// identity. No more than ten may stay in the store.
    /// </summary>
    [Fact]
    public void NoAccountFillsTheStoreWithIdentities()
    {
        for (int i = 10; i < 40; i++)
        {
            string code = new('a', i + 30);
            ann.Command("vq8gpslogin", $"\"gpsid\":\"{Heist.GameServices.IdProvedBy(code)}\",\"code\":\"{code}\"");
        }
        Assert.InRange(Number("SELECT count(*) FROM records WHERE model = 'identity'"), 1, 10);
    }

    [Fact]
    public void AnAccountLeavesOnlyItsLatestSessionsAndAnswers()
    {
        for (int session = 0; session < 30; session++)
        {
            var line = new RawClient(test.Server) { Uid = ann.Uid, Token = ann.Token };
            // Twice as many spends as a session may keep receipts for, so the older ones have to
            // go. The tick after each one gives the allowance time to fill up.
            for (int i = 0; i < 2 * Limits.ReceiptsPerSession; i++, test.Tick())
                line.Command("spend", $"\"price\":{i % 2}");
            // The list alone would leave no receipt. A setting that differs from the session
            // before goes along with it, so that a long answer has to be dealt with too.
            line.Command(
                "list ranking table",
                """ "mode":"Top","tableName":"HeadShots","maxResults":100,"getRelatedClans":true """,
                $$""","device_1":{"sfxVolume":0.{{session + 1}}}"""
            );
        }
        Assert.InRange(Number("SELECT count(*) FROM records WHERE model = 'session'"), 1, 10);
        Assert.InRange(Number("SELECT count(*) FROM receipts"), 1, 10 * (Limits.ReceiptsPerSession + 1));
        Assert.InRange(Number("SELECT max(length(result)) FROM receipts"), 1, Limits.ReceiptLength);
    }

    /// <summary>The store deals in play money.</summary>
    [Fact]
    public void HoweverMuchAPlayerBuysHisRecordStaysSmall()
    {
        // The finish must quote the evid that its own begin handed out, so each purchase takes two
        // commands.
        for (int i = 0; i < 250; i++, test.Tick())
        {
            string purchase = ann.Command("vq8 iap begin", "\"sku\":\"gold_pinch\"")["payload"]!["_custom"]!["evid"].AsText();
            string receipt = $"\"evid\":\"{purchase}\",\"sku\":\"gold_pinch\",\"receipt\":\"r\",\"price\":1,\"currency\":\"GBP\"";
            Assert.Null(ann.Command("vq8 iap finish", receipt)["error"]);
        }
        test.Edit(ann, player =>
        {
            // All 250 purchases are counted in the profile, but only 100 keep a section of their
            // own.
            Assert.Equal((250, 100), (player["profile"]["iaps"].AsLong(), player.SectionsNamed("iap_").Count()));
            Assert.Equal(2, player["monetizedAds"]["spenderType"].AsLong());
        });
    }

    /// <summary>
    /// The lines become ann's in two ways, by signing in with her uid and token or by her secret
    /// when they connect, and the allowance must be shared in both.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AllLinesOfAnAccountShareItsAllowance(bool signIn)
    {
        RawClient bob = test.SignUp();
        string secret = signIn ? "" : ann.Secret;
        RawClient[] lines =
        [
            .. Enumerable.Range(0, 5).Select(_ => new RawClient(test.Server, claimedSecret: secret) { Uid = ann.Uid, Token = ann.Token }),
        ];
        if (signIn)
            Array.ForEach(lines, line => line.Command("vq8sync"));
        // The burst is spread over five lines, so none comes near it alone. The last five pings go
        // to each line once, after the shared allowance is used up, so each one is cut off. No
        // tick comes between, as that could fill it up again.
        for (int i = 0; i < Limits.FrameBurst + lines.Length; i++)
            test.Server.Receive(lines[i % lines.Length].Peer, "vq8ping");
        Assert.All(lines, line => Assert.True(line.IsCutOff));
        Assert.Null(bob.Command("vq8sync")["error"]);
    }

    /// <summary>
    /// Two players with the same past on two new servers must not throw the same five numbers, or
    /// one could be used to learn the other's.
    /// </summary>
    [Fact]
    public void NobodyCanForetellAStrangersLuck()
    {
        using var other = new TestServer();
        RawClient twin = other.SignUp();
        Assert.NotEqual(Throws(test, ann), Throws(other, twin));

        static int[] Throws(TestServer server, RawClient client)
        {
            int[] throws = [];
            server.Edit(client, player => throws = [.. Enumerable.Range(0, 5).Select(_ => player.NextDice().Next())]);
            return throws;
        }
    }

    /// <summary>
    /// A spend of 0 is answered with what is left and takes nothing, so it can be asked at any time
    /// while ann's line is open.
    /// </summary>
    private long Gold() => ann.Command("spend", "\"price\":0")["payload"]!["_custom"]!["left"].AsLong();

    /// <summary>
    /// Reads the file over a connection of its own beside the running server, so it sees only what
    /// has been saved. A query without a number, such as max over no rows, throws.
    /// </summary>
    private long Number(string sql)
    {
        using var file = new Database(Store, durable: false);
        return file.Number(sql)!.Value;
    }

    /// <summary>
    /// Overwrites 8192 bytes from the given fraction on and throws if the file ends sooner. In
    /// 65,536 bytes, 0.5 spoils 32,768 to 40,959.
    /// </summary>
    private static void Scribble(string path, double place)
    {
        byte[] bytes = File.ReadAllBytes(path);
        bytes.AsSpan((int)(bytes.Length * place), 8192).Fill(0x55);
        File.WriteAllBytes(path, bytes);
    }

    /// <summary>
    /// Whatever is not one of the named harms is run as SQL on the store, so a misspelt name fails
    /// as a bad statement instead of doing nothing.
    /// </summary>
    private void Do(string harm)
    {
        switch (harm)
        {
            case "delete the file":
                File.Delete(Store);
                break;
            case "cut the file":
                // Forty bytes are less than SQLite's header of 100, so nothing can be read from
                // what remains.
                File.WriteAllBytes(Store, File.ReadAllBytes(Store)[..40]);
                break;
            case "scribble in the file":
                Scribble(Store, place: 0.5);
                break;
            case "scribble in both files":
                // The places differ so that what is lost in one file can survive in the other: for
                // files of equal length the two gaps lie apart from 40,960 bytes upwards.
                Scribble(Store, place: 0.5);
                Scribble(Backup, place: 0.7);
                break;
            case "miscount the free pages":
                byte[] bytes = File.ReadAllBytes(Store);
                // Bytes 36 to 39 of an SQLite header count the free pages, highest byte first.
                // Raising the last one makes the count wrong and leaves the records untouched.
                bytes[39]++;
                File.WriteAllBytes(Store, bytes);
                break;
            default:
                using (var file = new Database(Store, durable: false))
                    file.RunScript(harm);
                break;
        }
    }
}
