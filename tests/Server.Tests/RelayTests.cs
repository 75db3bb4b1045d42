/*
 * Checks whom the relay lets into a room, whose messages it passes on, and whom it removes. The
 * inherited match has the master in the room as actor 1 and the guest as actor 2, while the seat
 * of people[2] is still empty. A test lets a Line say something and then looks at what the other
 * lines have heard and at who is cut off. Time is the number now, in milliseconds, and moves only
 * when a test moves it. Whoever speaks of thieves must first have called Play, and a player speaks
 * for his thief only after the handover.
 */
using System.Text.Json.Nodes;
using static Server.Tests.Line;
using static Stage.RoomMessage;

namespace Server.Tests;

/// <summary>Who is in a room, and who is heard there.</summary>
public sealed class RelayTests : RelayedMatch
{
    [Fact]
    public void OnlyTheSessionWithTheSeatGetsInAndOnlyUntilTheRoomIsLocked()
    {
        // The master came first, so the guest is the one arrival he hears of. The properties
        // asserted next are those of the guest's seat.
        RoomPlayer came = Assert.Single(master.Heard<PlayerCame>()).Player;
        Assert.Equal((people[1].Uid, Lobby.Cookie), ((string)came.CustomProperties["uid"]!, (int)came.CustomProperties["kuki"]!));
        // None of the three is the secret of a seat: a newcomer has no seat here, a session id is
        // not the secret, and an empty pass names nobody.
        Assert.All([lobby.Arrive().Secret, people[2].SessionId, ""], pass => Assert.Single(Enter(pass).Heard<Refused>()));

        // Only the master's word shuts the door. The guest's reaches nobody, and the same word
        // from the master then locks the room for good: even when both have left, the holder of
        // the third seat is refused.
        guest.Say(new Door(IsOpen: false, IsVisible: true));
        Assert.Empty(master.Heard<Door>());
        master.Say(new Door(IsOpen: false, IsVisible: true));
        master.Say(new Leave(false));
        guest.Say(new Leave(false));
        Assert.Single(Enter(people[2].Secret).Heard<Refused>());
    }

    /// <summary>The third is still to come. Who has lost his line, and everybody with it, has waited all the same.</summary>
    [Theory]
    [InlineData(false, false, false, true)]
    [InlineData(true, false, false, true)]
    [InlineData(false, false, true, false)]
    [InlineData(true, false, true, false)]
    [InlineData(false, true, false, false)]
    [InlineData(true, true, false, false)]
    public void WhoBeginsBeforeAllHaveComeIsNoMaster(bool namesTheLevel, bool hasWaited, bool thirdComes, bool isRemoved)
    {
        // Turning the clock back by the whole patience undoes the wait for latecomers. In the rows
        // that have waited the clock stays as it is.
        now -= hasWaited ? 0 : PatienceWithLatecomers;
        master.Say(new Leave(false));
        guest.Say(new Leave(false));
        // The room is empty at this point, so he who comes back is its master again, and the right
        // to begin is his to misuse.
        Line back = Enter(people[0].Secret);
        if (thirdComes)
            Enter(people[2].Secret);
        // Naming the level and shutting the door both count as beginning, so each row about
        // waiting is there once for either.
        back.Say(
            namesTheLevel ? new Event(NetworkController.MAGIC_ROOM_LOCKING_CODE, Level) : new Door(IsOpen: false, IsVisible: true),
            ToAll
        );

        Assert.Equal(isRemoved, back.IsCutOff);
        // Where he was removed, his beginning has not counted and the third still gets in. In the
        // other rows the third is either shut out or in the room already, and this second try
        // brings no Entered.
        Assert.Equal(isRemoved, Enter(people[2].Secret).Heard<Entered>() is [_]);
    }

    /// <summary>
    /// A list of actors goes before the group: All with 3 listed reaches 3 alone, and with 99, whom
    /// nobody is, it reaches no one. All includes the speaker himself, Others leaves him out.
    /// </summary>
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
        Play(lines);
        // The guest is actor 2 but signs as 1. The pattern below wants exactly one call from
        // sender 2, so a signature taken at its word would fail, and so would a call delivered
        // twice.
        var call = new RoomMessage.Call(2, nameof(Scriptable.rpcScriptEvent), [Scriptable.OnAction]) { Sender = 1 };
        guest.Say(call, new RoomSendOptions(group, listed is { } actor ? [actor] : null));

        Assert.Equal(
            expected,
            string.Join(' ', Enumerable.Range(1, 3).Where(n => lines[n - 1].Heard<RoomMessage.Call>() is [{ Sender: 2 }]))
        );
    }

    [Fact]
    public void NoPingIsLostAndTheMasterCannotExpelSomebodyWhoIsThere()
    {
        // Seven seconds of stall are forgiven while he loads. Without loading, the last loop finds
        // the limit between 4500 and 5500 milliseconds.
        guest.Say(new Beat(0, 7000, IsLoading: true));
        master.Say(new Expel(2));
        Assert.False(guest.IsCutOff);

        Play(master, guest);
        // A thousand pings at 250 milliseconds take 250 seconds of the clock. The numbers must
        // come out complete and in order, from 0 to 999.
        for (int i = 0; i < 1000; i++, now += 250)
            master.Say(new Event((byte)GameEvent.Ping, (float)i), new RoomSendOptions(TargetActors: [2]));
        // The clock has run on without a word from the guest. This beat shows that he is there, so
        // that the master's Expel has no ground.
        guest.Say(new Beat(0, 0, IsLoading: false));
        master.Say(new Expel(2));
        // The guest has heard other events as well since play began. Only the pings carry a float,
        // and so the type sorts them out.
        Assert.Equal(Enumerable.Range(0, 1000), guest.Heard<Event>().Select(ping => ping.Data).OfType<float>().Select(clock => (int)clock));
        Assert.False(guest.IsCutOff);

        foreach ((int stall, bool isGone) in new[] { (4500, false), (5500, true) })
        {
            guest.Say(new Beat(0, stall, IsLoading: false));
            master.Say(new Expel(2));
            Assert.Equal(isGone, guest.IsCutOff);
        }
    }

    [Theory]
    [InlineData("silent", 6, true)]
    [InlineData("hangs", 9, false)]
    [InlineData("hangs", 11, true)]
    [InlineData("loads", 59, false)]
    [InlineData("loads", 61, true)]
    public void AFrozenMasterIsRemovedButOneWhoLoadsIsWaitedFor(string state, int seconds, bool removed)
    {
        // The guest beats every second so that his own silence plays no part. A master who hangs
        // or loads beats too, but reports a stall that grows with the clock: after 9 seconds it is
        // 9000. Hanging is borne for 9 seconds but not for 11, loading for 59 but not for 61, and
        // silence not for 6.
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
        // The mark is taken off before a word is said, and the marked words are left out of what
        // the guest should hear. So "!1:3" is sent as code 3 by the master and must not arrive.
        string[] said = words.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Line[] lines = [master, guest];
        foreach (string word in said.Select(word => word.TrimStart('!')))
            lines[word[0] - '1'].Say(new Event(byte.Parse(word[2..]), Level), ToAll);
        // Everything goes to all, so the guest hears his own words too, and one list shows both
        // speakers in their order.
        Assert.Equal(said.Where(word => word[0] != '!'), guest.Heard<Event>().Select(word => $"{word.Sender}:{word.Code}"));
        // The guest gets his thief, so that nobody is removed for keeping one from him. What is
        // left to wait for is the next word. After "1:180 1:0 2:0 1:1 1:2" that is the guest's 2,
        // so he is the one removed, although the master spoke too early.
        Give(master, 1001, guest.Guest.Actor);

        Wait(62, lines);
        Assert.Equal([removed == 1, removed == 2], lines.Select(line => line.IsCutOff));
        Assert.Equal(words != "", Enter(people[2].Secret).Heard<Refused>() is [_]);
    }

    /// <summary>His player would sit in the dark. The clients take no second one while the first is there.</summary>
    [Theory]
    [InlineData("given", false)]
    [InlineData("not made", true)]
    [InlineData("kept", true)]
    [InlineData("kept, and another given", true)]
    public void WhoKeepsAThiefFromHisPlayerIsRemoved(string thief, bool isRemoved)
    {
        int player = guest.Guest.Actor;
        Play(master, guest);
        if (thief != "not made")
            Make(master, 1001, player);
        // Three rows leave the guest without a thief he can play. In the last of them 1001 was
        // made for him and kept, so the 1002 that is handed over is no use to him.
        if (thief == "given")
            master.Say(new Handover(1001, player), ToAll);
        else if (thief.EndsWith("given", StringComparison.Ordinal))
            Give(master, 1002, player);

        // The heir gives him out, and stays.
        Assert.Equal(isRemoved, IsRemoved(master));
        if (isRemoved)
        {
            // The guest is now both master and the player who waits. If there was no thief he
            // makes one, under an id from his own range of 2000. Otherwise 1001 is still there and
            // needs only the handover.
            if (thief == "not made")
                Make(guest, 2001, player);
            else
                guest.Say(new Handover(1001, player), ToAll);
            Assert.False(IsRemoved(guest));
        }

        // Each call lets another 22 seconds pass, so the heir gets a wait of his own after he has
        // acted.
        bool IsRemoved(Line line)
        {
            Wait(22, master, guest);
            return line.IsCutOff;
        }
    }

    /// <summary>No client takes such a thief, and the master would be removed because his player has yet to get him.</summary>
    [Fact]
    public void NoSniperMakesAThiefInTheMastersPlace()
    {
        master.Say(new Leave(false));
        Line sniper = Enter(people[0].Secret);
        Play(guest, sniper);
        // An id is a thousand times its maker's actor number and a count. This one is within the
        // sniper's own range, so the id cannot be why the thief is turned away.
        Make(sniper, 1000 * sniper.Guest.Actor + 1, guest.Guest.Actor);
        Assert.Empty(guest.Heard<Spawn>());
    }

    [Fact]
    public void AMasterWaitsForLatecomersAsLongAsTheHostLikes()
    {
        // The value is in seconds and the patience in milliseconds, so 100 becomes 100,000. A
        // beginning after 95 seconds is then still in time.
        const string Tuning = """{"game_globals":{"index":"index","rows":{"1":{"value":"100"}}}}""";
        File.WriteAllText(Path.Combine(lobby.Host.Folder, "tuning.json"), Tuning);
        lobby.Host.Server.LoadTuning();
        (_, Line[] lines) = PlayAsFive(afterSeconds: 95);
        Assert.Equal((100_000, false), (PatienceWithLatecomers, lines[0].IsCutOff));
        // The constants are loaded anew so that the tuned patience does not stay behind for other
        // tests.
        Constants.Load();
    }

    [Fact]
    public void ARowOfSilentMastersDoesNotBeginTheWaitAnewEachTime()
    {
        // Nobody begins. In the row without words above, 62 seconds cost the first master his
        // place but not his heir. By 91 the heir has gone too, and the third, who has only just
        // inherited, is still there.
        Line[] lines = [master, guest, Enter(people[2].Secret)];
        Wait(91, lines);
        Assert.Equal([true, true, false], lines.Select(line => line.IsCutOff));
    }

    /// <summary>Seconds between two of the master's words. The guest says his at once.</summary>
    [Theory]
    [InlineData(10, false)]
    [InlineData(29, true)]
    public void WhoIsLateWithEveryWordIsNotWaitedForEachTimeAnew(int pause, bool isRemoved)
    {
        // The master speaks only after each pause, while the guest has said his ready and his end
        // before it, so all the delay is the master's. Five pauses of 10 seconds make 50 and are
        // borne, five of 29 make 145 and are not.
        foreach (byte word in (byte[])[NetworkController.MAGIC_ROOM_LOCKING_CODE, 0, 1, 2, 3])
        {
            if (word is 0 or 2)
                guest.Say(new Event(word, null), ToAll);
            Wait(pause, master, guest);
            master.Say(new Event(word, Level), ToAll);
        }
        Assert.Equal((isRemoved, false), (master.IsCutOff, guest.IsCutOff));
    }

    [Fact]
    public void AMatchThatNobodyPlaysIsNotRemembered()
    {
        // Before play the server's tickets hold no witness for the match. Once play has begun
        // there is one, even though the round has not ended.
        Assert.False(IsRemembered());
        Play(master, guest);
        Assert.True(IsRemembered());

        bool IsRemembered() =>
            lobby.Host.Server.Tickets.HasWitnessed(match, long.MaxValue, out RoundWitness? witness) && witness is not null;
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("huge")]
    [InlineData("forged")]
    [InlineData("flood")]
    public void ABadFrameCostsOnlyItsSender(string kind)
    {
        // One frame lacks its body, one is longer than the longest allowed, one claims a departure
        // that is for the relay to announce, and the last is well formed but comes too often.
        byte[] frame = kind switch
        {
            "cut" => [(byte)RoomFrameKind.Call],
            "huge" => RoomCodec.Encode(new Event(6, new string('x', RoomCodec.LongestFrame))),
            "forged" => RoomCodec.Encode(new PlayerWent(1, MasterActor: 2)),
            _ => RoomCodec.Encode(new Despawn(1)),
        };
        // The bytes go straight to the relay, since a cut frame cannot be said as a message. Only
        // the flood needs repeating, with twice the burst that is allowed.
        for (int i = 0; i < (kind == "flood" ? 2 * Limits.RoomFrameBurst : 1); i++)
            relay.Receive(guest.Guest, frame);

        Assert.Equal((true, false), (guest.IsCutOff, master.IsCutOff));
        Assert.Equal([new PlayerWent(2, MasterActor: 1)], master.Heard<PlayerWent>());
    }

    /// <summary>Of the sender's thief, unless it says otherwise. The master is the sniper too.</summary>
    [Theory]
    [InlineData("the most runs", 2, 10, 10, false)]
    [InlineData("runs without end", 2, 2600, 10, false)]
    [InlineData("a burst of looks", 2, 100, 100, false)]
    [InlineData("gadgets without end", 2, 1500, 20, false)]
    [InlineData("an escape that one alone hears of", 2, 1, 0, false)]
    [InlineData("a wish to get out that one alone hears of", 2, 1, 1, false)]
    [InlineData("his laugh", 2, 1, 1, false)]
    [InlineData("his disguise is off", 2, 1, 1, false)]
    [InlineData("a balloon is gone", 1, 1, 1, false)]
    [InlineData("the level is gone", 1, 1, 0, false)]
    [InlineData("the level is gone", 1, 200, 0, false)]
    [InlineData("shots", 1, 400, 50, false)]
    [InlineData("bombs", 1, 100, 6, false)]
    [InlineData("thieves for one player", 1, 2, 0, false)]
    [InlineData("a thing of another's", 1, 1, 0, false)]
    [InlineData("a thing under another's id", 1, 1, 0, false)]
    [InlineData("two things under one id", 1, 2, 1, false)]
    [InlineData("a thief of his own", 1, 1, 0, false)]
    [InlineData("no such call", 1, 1, 0, false)]
    [InlineData("no such event", 1, 1, 0, false)]
    public void NobodySendsMoreThanWhoeverPlays(string what, int sender, int times, int heard, bool isRemoved)
    {
        // The master makes 1001 for himself but never takes it over, the guest gets 1002, and 1003
        // is a balloon of the room's. The rows lean on these: a second thief for player 2 is
        // refused because he has 1002, and 2004 is an id from the guest's range.
        Play(master, guest);
        Make(master, 1001, player: 1);
        Give(master, 1002, 2);
        master.Say(new Spawn(1003, Owner: 0, "ThiefDecoy", default, default, null), ToAll);
        RoomMessage message = what switch
        {
            "the most runs" or "runs without end" => Call(nameof(Thief.rpcMoveSpeed), 3f, 5f),
            "a burst of looks" => Call(nameof(Thief.rpcApplyFlags), 1L),
            "gadgets without end" => Call(nameof(Thief.rpcSetGadgetActive), 0x80, (short)0),
            "an escape that one alone hears of" => Call(nameof(Thief.rpcSetEscaped)),
            "a wish to get out that one alone hears of" => Call(nameof(Thief.rpcTryToEscape), 7),
            "his laugh" => new Event(
                (byte)GameEvent.Signal,
                Emote.GetNetID(SeatOf(people[1]), GameRole.Thief) << 8 | (int)GameSignal.Emote
            ),
            "his disguise is off" => new Event((byte)GameEvent.Signal, 0x2005 << 8 | (int)GameSignal.Disguise),
            "a balloon is gone" => new Despawn(1003),
            "the level is gone" => new Despawn(1),
            "shots" => Call(nameof(Shooter.rpcDamageFx), Vector3.Zero, Vector3.Up, (byte)0, 255, (short)0),
            "bombs" => Call(nameof(BombDetonator.rpcOnBombTrapTrigger), 1, 1),
            "thieves for one player" => new Spawn(1004, Owner: 0, Constants.ThiefAvatarList[0].prefab, default, default, [2]),
            "a thing of another's" => new Spawn(1004, Owner: 2, "ThiefDecoy", default, default, null),
            "a thing under another's id" => new Spawn(2004, Owner: 0, "ThiefDecoy", default, default, null),
            "two things under one id" => new Spawn(1004, Owner: 0, "ThiefDecoy", default, default, null),
            "a thief of his own" => new Spawn(1004, Owner: 1, Constants.ThiefAvatarList[0].prefab, default, default, [2]),
            "no such event" => new Event(77, null),
            _ => Call("Destroy"),
        };
        // With two lines, 2 - sender is the index of the one who listens. What he heard during the
        // setup is counted first and skipped below.
        Line[] lines = [master, guest];
        int before = lines[2 - sender].Heard<RoomMessage>().Length;
        // The rows with "one alone" send to actor 1 only, who is the master. An escape told that
        // way is dropped, but the wish for one gets through.
        for (int i = 0; i < times; i++)
            lines[sender - 1].Say(message, what.Contains("one alone") ? new RoomSendOptions(TargetActors: [1]) : ToAll);

        // Excess is dropped in silence: of 2600 runs 10 arrive, and the sender stays. A departure
        // is not counted here, as the next line checks for it.
        Assert.Equal(heard, lines[2 - sender].Heard<RoomMessage>().Skip(before).Count(each => each is not PlayerWent));
        Assert.Equal(isRemoved, lines[sender - 1].IsCutOff);

        RoomMessage Call(string method, params object[] arguments) => new RoomMessage.Call(1000 + sender, method, arguments);

        static int SeatOf(RawClient person) =>
            (int)Lobby.Seats(person).Single(seat => seat!["uid"].AsText() == person.Uid)!["idx"].AsLong();
    }

    /// <summary>All three tell the same of a thief who is a fourth's, or of a balloon.</summary>
    [Theory]
    [InlineData("how he looks", "")]
    [InlineData("where he is", "")]
    [InlineData("that he takes a cover", "")]
    [InlineData("that he is dead", "")]
    [InlineData("that he stands", "")]
    [InlineData("that he is in a trap", "master sniper")]
    [InlineData("that he is shot at", "master sniper")]
    [InlineData("what the shot has done", "")]
    [InlineData("what the shot has done to a balloon", "master sniper")]
    [InlineData("that he drops his disguise", "master sniper")]
    [InlineData("that he laughs", "master sniper")]
    [InlineData("that he has reached a cover", "master guest sniper")]
    [InlineData("that he has touched a sign", "master guest sniper")]
    [InlineData("that a trap goes off", "master sniper")]
    [InlineData("that a trap is defused", "master guest sniper")]
    [InlineData("that a rocket has hit the sniper", "sniper")]
    [InlineData("that a decoy is broken", "master sniper")]
    [InlineData("that the round is over", "master")]
    public void OnlyThoseAreHeardWhoseItIsToSay(string what, string heard)
    {
        // The constant hides the type of the same name, which is why the type is written as
        // Heist.Thief below.
        const int Thief = 1003;
        const int Balloon = 1009;
        const int Trap = 0x4005;
        (_, Line[] lines) = PlayAsFive();
        // Actors 1 to 4 each get the thief with their number, so 1003 belongs to the third, who
        // listens and never speaks. The fifth is the sniper.
        for (int actor = 1; actor <= 4; actor++)
            Give(lines[0], 1000 + actor, actor);
        lines[0].Say(new Spawn(Balloon, Owner: 0, "LureBalloon", default, default, null), ToAll);
        RoomMessage message = what switch
        {
            "how he looks" => new RoomMessage.Call(Thief, nameof(Heist.Thief.rpcApplyFlags), [1L]),
            "where he is" => new State(Thief, [1f]),
            "that he takes a cover" => Tell(nameof(GameController.rpcAcquireLease), (byte)5, Thief),
            "that he is dead" => Tell(nameof(GameController.rpcThiefDied), 3, Thief, false),
            "that he stands" => Signal(GameSignal.Thief, Thief, (int)ThiefAffliction.Affliction.StandUp),
            "that he is in a trap" => Signal(GameSignal.Thief, Thief, (int)ThiefAffliction.Affliction.TriggeredTrap),
            "that he is shot at" => Hit(Thief, cookie: -1),
            "what the shot has done" => Hit(Thief, cookie: 0),
            "what the shot has done to a balloon" => Hit(Balloon, cookie: 0),
            "that he drops his disguise" => Signal(GameSignal.Disguise, 0x3005, DisguiseGadget.EXPLODE),
            "that he laughs" => Signal(GameSignal.Emote, Emote.GetNetID(lines[2].Guest.Seat.Index, GameRole.Thief), 1),
            "that he has reached a cover" => new RoomMessage.Call(2, nameof(Scriptable.rpcScriptEventInt), ["CoverReached", 4]),
            "that he has touched a sign" => new RoomMessage.Call(2, nameof(Scriptable.rpcScriptEvent), ["OnWhateverItSays"]),
            "that a trap goes off" => Signal(GameSignal.SniperTrap, Trap, SniperTrap.TRIGGER),
            "that a trap is defused" => Signal(GameSignal.SniperTrap, Trap, SniperTrap.DEFUSE),
            "that a rocket has hit the sniper" => Signal(GameSignal.Sniper, (int)Shooter.SignalCode.Stunned, 0),
            "that a decoy is broken" => Signal(GameSignal.Sniper, (int)Shooter.SignalCode.DecoyDestroyed, 0),
            _ => Tell(nameof(GameController.rpcGameOver), 0f),
        };
        (string Name, Line Line)[] speakers = [("master", lines[0]), ("guest", lines[1]), ("sniper", lines[4])];
        // The speaking happens inside the filter, while Join runs through the query. Running
        // through it a second time would say everything again. The names come out in the order of
        // the speakers, which is the order the rows use.
        IEnumerable<string> passed = speakers
            .Where(speaker =>
            {
                int before = lines[2].Heard<RoomMessage>().Length;
                speaker.Line.Say(message, ToAll);
                return lines[2].Heard<RoomMessage>().Length > before;
            })
            .Select(speaker => speaker.Name);
        Assert.Equal(heard, string.Join(' ', passed));

        static RoomMessage Tell(string method, params object[] arguments) =>
            new RoomMessage.Call(GameController.VIEW_ID, method, arguments);

        // The kind takes the lowest 8 bits, whom the next 16, and what is told the rest. For thief
        // 1003, which is 0x3EB, and a told of 1 the number is 0x103EB00 plus the kind, so whom
        // must stay below 0x10000.
        static RoomMessage Signal(GameSignal kind, int whom, int told) =>
            new Event((byte)GameEvent.Signal, (told << 16 | whom) << 8 | (int)kind);

        static RoomMessage Hit(int whom, short cookie) =>
            new RoomMessage.Call(
                whom,
                nameof(Pawn.rpcOnTakeDamage),
                [Vector4.Zero, DamageType.Bullet, (short)100, Vector4.Zero, (short)0, (byte)0, cookie]
            );
    }

    /// <summary>A master who goes may have left more things behind than anybody can report, and thieves who do not exist.</summary>
    [Fact]
    public void AnHeirReportsWhatHeCanAndGivesTheThievesOutAnew()
    {
        Line last = Enter(people[2].Secret);
        Play(master, guest, last);
        master.Say(new Handover(1002, 2), ToAll);
        master.Say(new Handover(1003, 3), ToAll);
        master.Say(new Leave(false));
        // Nothing was ever made under 1004. As a flood, twice the burst would cost a sender his
        // place, but an heir who reports on what was left behind keeps his.
        for (int i = 0; i < 2 * Limits.RoomFrameBurst; i++)
            guest.Say(new State(1004, [1f]), ToAll);
        // The old master had already promised actor 3 a thief who was never made. That must not
        // stand in the way of the new one, so the last handover heard has to be 2005.
        Give(guest, 2005, 3);

        Assert.False(guest.IsCutOff);
        Assert.Equal(2005, last.Heard<Handover>()[^1].ViewID);
    }

    /// <summary>What has been done to a thief before his player has him would stay with him for the whole round.</summary>
    [Theory]
    [InlineData(nameof(Thief.rpcBigHead), 1, true)]
    [InlineData(nameof(Thief.rpcSetGadgetActive), 0x80, (short)0)]
    [InlineData(nameof(Thief.rpcSetEscaped))]
    public void NobodyPlaysAThiefWhomHeKeepsFromHisPlayer(string method, params object[] arguments)
    {
        Play(master, guest);
        Make(master, 1002, player: 2);
        var said = new RoomMessage.Call(1002, method, arguments);
        master.Say(said, ToAll);
        // Said before the handover, the call reaches nobody. All includes the speaker, so the
        // single call that the master hears later is the guest's, and his own was dropped for him
        // as well.
        Assert.Empty(guest.Heard<RoomMessage.Call>());

        master.Say(new Handover(1002, 2), ToAll);
        guest.Say(said, ToAll);
        Assert.Single(master.Heard<RoomMessage.Call>());
        // When the player has gone, the master may speak for his thief without being removed for
        // it.
        guest.Say(new Leave(false));
        master.Say(said, ToAll);
        Assert.False(master.IsCutOff);
    }

    /// <summary>The master has begun with the door open, and all have gone.</summary>
    [Fact]
    public void NobodyOpensTheRoomOfARoundThatWasPlayed()
    {
        // No Door is said here. That the round was played is enough to keep the third seat out,
        // though the room is empty.
        Play(master, guest);
        guest.Say(new Leave(false));
        master.Say(new Leave(false));
        Assert.Single(Enter(people[2].Secret).Heard<Refused>());
    }

    [Fact]
    public void WhoNamesALevelThatDoesNotExistIsRemovedAndNobodyHearsOfIt()
    {
        master.Say(new Event(NetworkController.MAGIC_ROOM_LOCKING_CODE, "nix"), ToAll);
        Assert.True(master.IsCutOff);
        Assert.Empty(guest.Heard<Event>());
        // The guest has inherited the room. His valid level comes back to him as the only event,
        // so the failed word has left nothing behind that would block it.
        guest.Say(new Event(NetworkController.MAGIC_ROOM_LOCKING_CODE, Level), ToAll);
        Assert.Single(guest.Heard<Event>());
    }

    /// <summary>
    /// Goes through the public methods that carry the attribute themselves and asks the relay's
    /// rules about each by name. A new remote call for which the rules let nobody speak fails here.
    /// </summary>
    [Fact]
    public void EveryRemoteCallHasSomebodyWhoMayMakeIt() =>
        Assert.All(
            typeof(GameController)
                .Assembly.GetTypes()
                .SelectMany(type => type.GetMethods())
                .Where(method => method.IsDefined(typeof(RemoteCallAttribute), inherit: false)),
            method =>
            {
                // The only guest is also the master, and the stage is play, so each call is tried
                // by the one who may say the most. The arguments are left empty, as the name is
                // what is tested.
                var things = new RoomThings { Guests = { new RoomGuest(_ => { }, () => { }) { Player = new RoomPlayer(1) } } };
                var call = new RoomMessage.Call(2, method.Name, []);
                var header = RoomHeader.Of(RoomFrameKind.Call, 1, ToAll);
                Assert.True(new RoomConduct().TryPass(call, header, things.Master, RoomStage.Play, things));
            }
        );
}
