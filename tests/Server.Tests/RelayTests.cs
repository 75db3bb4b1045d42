using System.Text.Json.Nodes;
using static Server.Tests.Line;
using static Stage.RoomMessage;

namespace Server.Tests;

/// <summary>Three people have been given one match; the master and a guest are in its room.</summary>
public sealed class RelayTests : IDisposable
{
    private const int Bag = 500;

    private readonly Lobby lobby = new();
    private readonly RawClient[] people;
    private readonly RoomRelay relay;
    private string match;
    private readonly Line master;
    private readonly Line guest;
    private long now = 1_000_000;

    public RelayTests()
    {
        string bag = $",\"mony\":{Bag}";
        people = [lobby.Ask(GameRole.Sniper), lobby.Ask(GameRole.Thief, bag), lobby.Ask(GameRole.Thief, bag)];
        lobby.Host.Tick(Lobby.QueueSeconds);
        match = Lobby.MatchOf(people[0]);
        relay = new RoomRelay(lobby.Host.Server.Tickets, new ServerSettings(""), () => now);
        (master, guest) = (Enter(people[0].Secret), Enter(people[1].Secret));
        now += PatienceWithLatecomers;
        relay.Tick();
    }

    private static long PatienceWithLatecomers => (long)(1000 * Constants.GameGlobals.waitPlayersTimeout);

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
        now -= hasWaited ? 0 : PatienceWithLatecomers;
        master.Say(new Leave(false));
        guest.Say(new Leave(false));
        Line back = Enter(people[0].Secret);
        if (thirdComes)
            Enter(people[2].Secret);
        back.Say(
            namesTheLevel ? new Event(NetworkController.MAGIC_ROOM_LOCKING_CODE, Level) : new Door(IsOpen: false, IsVisible: true),
            ToAll
        );

        Assert.Equal(isRemoved, back.IsCutOff);
        Assert.Equal(isRemoved, Enter(people[2].Secret).Heard<Entered>() is [_]);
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
        Play(lines);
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
        guest.Say(new Beat(0, 7000, IsLoading: true));
        master.Say(new Expel(2));
        Assert.False(guest.IsCutOff);

        Play(master, guest);
        for (int i = 0; i < 1000; i++, now += 250)
            master.Say(new Event((byte)GameEvent.Ping, (float)i), new RoomSendOptions(TargetActors: [2]));
        guest.Say(new Beat(0, 0, IsLoading: false));
        master.Say(new Expel(2));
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
            lines[word[0] - '1'].Say(new Event(byte.Parse(word[2..]), Level), ToAll);
        Assert.Equal(said.Where(word => word[0] != '!'), guest.Heard<Event>().Select(word => $"{word.Sender}:{word.Code}"));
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
        if (thief == "given")
            master.Say(new Handover(1001, player), ToAll);
        else if (thief.EndsWith("given", StringComparison.Ordinal))
            Give(master, 1002, player);

        // The heir gives him out, and stays.
        Assert.Equal(isRemoved, IsRemoved(master));
        if (isRemoved)
        {
            if (thief == "not made")
                Make(guest, 2001, player);
            else
                guest.Say(new Handover(1001, player), ToAll);
            Assert.False(IsRemoved(guest));
        }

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
        Make(sniper, 1000 * sniper.Guest.Actor + 1, guest.Guest.Actor);
        Assert.Empty(guest.Heard<Spawn>());
    }

    [Fact]
    public void AMasterWaitsForLatecomersAsLongAsTheHostLikes()
    {
        const string Tuning = """{"game_globals":{"index":"index","rows":{"1":{"value":"100"}}}}""";
        File.WriteAllText(Path.Combine(lobby.Host.Folder, "tuning.json"), Tuning);
        lobby.Host.Server.LoadTuning();
        (_, Line[] lines) = PlayAsFive(afterSeconds: 95);
        Assert.Equal((100_000, false), (PatienceWithLatecomers, lines[0].IsCutOff));
        Constants.Load();
    }

    [Fact]
    public void ARowOfSilentMastersDoesNotBeginTheWaitAnewEachTime()
    {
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
        byte[] frame = kind switch
        {
            "cut" => [(byte)RoomFrameKind.Call],
            "huge" => RoomCodec.Encode(new Event(6, new string('x', RoomCodec.LongestFrame))),
            "forged" => RoomCodec.Encode(new PlayerWent(1, MasterActor: 2)),
            _ => RoomCodec.Encode(new Despawn(1)),
        };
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
    public void NobodySendsMoreThanWhoeverPlays(string what, int sender, int times, int heard, bool isRemoved)
    {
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
            _ => Call("Destroy"),
        };
        Line[] lines = [master, guest];
        int before = lines[2 - sender].Heard<RoomMessage>().Length;
        for (int i = 0; i < times; i++)
            lines[sender - 1].Say(message, what.Contains("one alone") ? new RoomSendOptions(TargetActors: [1]) : ToAll);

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
    [InlineData("that the level falls apart", "master sniper")]
    [InlineData("that a trap goes off", "master sniper")]
    [InlineData("that a trap is defused", "master guest sniper")]
    [InlineData("that a rocket has hit the sniper", "sniper")]
    [InlineData("that a decoy is broken", "master sniper")]
    [InlineData("that the round is over", "master")]
    public void OnlyThoseAreHeardWhoseItIsToSay(string what, string heard)
    {
        const int Thief = 1003;
        const int Balloon = 1009;
        const int Trap = 0x4005;
        (_, Line[] lines) = PlayAsFive();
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
            "that he has reached a cover" => new RoomMessage.Call(2, nameof(Scriptable.rpcScriptEventInt), [Scriptable.CoverReached, 4]),
            "that the level falls apart" => new RoomMessage.Call(2, nameof(Scriptable.rpcScriptEvent), ["Destruct"]),
            "that a trap goes off" => Signal(GameSignal.SniperTrap, Trap, SniperTrap.TRIGGER),
            "that a trap is defused" => Signal(GameSignal.SniperTrap, Trap, SniperTrap.DEFUSE),
            "that a rocket has hit the sniper" => Signal(GameSignal.Sniper, (int)Shooter.SignalCode.Stunned, 0),
            "that a decoy is broken" => Signal(GameSignal.Sniper, (int)Shooter.SignalCode.DecoyDestroyed, 0),
            _ => Tell(nameof(GameController.rpcGameOver), 0f),
        };
        (string Name, Line Line)[] speakers = [("master", lines[0]), ("guest", lines[1]), ("sniper", lines[4])];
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
        for (int i = 0; i < 2 * Limits.RoomFrameBurst; i++)
            guest.Say(new State(1004, [1f]), ToAll);
        Give(guest, 2005, 3);

        Assert.False(guest.IsCutOff);
        Assert.Equal(2005, last.Heard<Handover>()[^1].ViewID);
    }

    [Fact]
    public void ABotsThiefThatAnHeirHandsOverCostsNobodyHisEscape()
    {
        Line last = Enter(people[2].Secret);
        Play(master, guest, last);
        Make(master, 1003, player: -22);
        Give(master, 1002, 3);
        master.Say(new Leave(false));
        guest.Say(new Handover(1003, 3), ToAll);
        last.Say(new RoomMessage.Call(1, nameof(GameController.rpcThiefDied), [-21, 1003, false]), ToAll);
        last.Say(Escape(1002, Bag), ToAll);

        lobby.Host.Tick(60);
        Assert.Equal(Bag, Settle(people[2], _ => "\"endState\":\"Escaped\",\"cashStolen\":999999")["personalCash"].AsLong());
    }

    /// <summary>He has given him a second one, whom no client lets in, and lets that one out when he has gone.</summary>
    [Fact]
    public void NoHeirTakesAnEscapeAway()
    {
        Line last = Enter(people[2].Secret);
        Play(master, guest, last);
        Give(master, 1002, 3);
        master.Say(new Leave(false));
        Give(guest, 2001, 3);
        last.Say(Escape(1002, Bag), ToAll);
        last.Say(new Leave(false));
        guest.Say(Escape(2001, 2 * Bag), ToAll);

        lobby.Host.Tick(60);
        Assert.Equal(Bag, Settle(people[2], _ => "\"endState\":\"Escaped\"")["personalCash"].AsLong());
    }

    /// <summary>The master has first taken the thief for himself, and boasts of the bots' bags. The third person never enters the room.</summary>
    /// <param name="dead">So many bots have left their money.</param>
    [Theory]
    [InlineData(1, Bag, 0, Bag)]
    [InlineData(1, 999_999, 0, Bag)]
    [InlineData(1, 2 * Bag, 1, 2 * Bag)]
    [InlineData(1, null, 0, Bag / 10)]
    [InlineData(2, null, 0, 0)]
    public void AThiefIsPaidForTheEscapeThatAllHaveHeardOfWhateverAnybodyReports(int person, int? heard, int dead, int paid)
    {
        Play(master, guest);
        master.Say(new Handover(1002, 1), ToAll);
        Give(master, 1002, 2);
        master.Say(new State(1003, [int.MaxValue, true]), ToAll);
        for (int bot = 0; bot < dead; bot++)
        {
            Make(master, 1004 + bot, player: -21);
            master.Say(new RoomMessage.Call(1, nameof(GameController.rpcThiefDied), [-21, 1004 + bot, false]), ToAll);
        }
        if (heard is { } money)
            guest.Say(Escape(1002, money), ToAll);

        lobby.Host.Tick(60);
        Assert.Equal(paid, Settle(people[person], _ => "\"endState\":\"Escaped\",\"cashStolen\":999999")["personalCash"].AsLong());
    }

    /// <summary>He is the only one who gets out, and the sniper has stopped three: 20 points of experience, and 40 for each.</summary>
    [Theory]
    [InlineData("stays", Bag)]
    [InlineData("leaves", 0)]
    [InlineData("has never had him and leaves", 0)]
    [InlineData("never comes", 0)]
    public void AThiefWhomABotBringsOutIsNoCatchAndNoPrizeForWhoHasLeftHim(string player, int ownPay)
    {
        Play(master, guest);
        RawClient runner = people[player == "never comes" ? 2 : 1];
        Make(master, 1002, player: player == "never comes" ? 3 : 2);
        if (player is "stays" or "leaves")
            master.Say(new Handover(1002, 2), ToAll);
        if (player.EndsWith("leaves", StringComparison.Ordinal))
            guest.Say(new Leave(false));
        Line speaker = player == "stays" ? guest : master;
        speaker.Say(Escape(1002, Bag), ToAll);

        lobby.Host.Tick(60);
        string Fate(string uid) => $"\"endState\":\"{(uid == runner.Uid ? "Escaped" : "Killed")}\"";
        Assert.Equal(140, Settle(people[0], Fate)["xpChange"].AsLong());
        Assert.Equal(ownPay, Settle(runner, uid => Fate(uid) + ",\"didQuit\":1")["personalCash"].AsLong());
    }

    [Theory]
    [InlineData(DamageType.Bullet, 0, 2 * Bag)]
    [InlineData(DamageType.Bullet, 0x1000, 2 * Bag)]
    [InlineData(DamageType.BagShot, 0, Bag)]
    public void WhoTakesTheMoneyOfOneWhomAllHaveSeenFallIsPaidForIt(DamageType hit, short health, int pay)
    {
        Line last = Enter(people[2].Secret);
        Play(master, guest, last);
        Give(master, 1002, 2);
        Give(master, 1003, 3);
        last.Say(Death(1003, hit, health), ToAll);
        guest.Say(Escape(1002, 2 * Bag), ToAll);

        lobby.Host.Tick(60);
        Assert.Equal(pay, Settle(people[1], _ => "\"endState\":\"Escaped\"")["personalCash"].AsLong());
    }

    /// <summary>The master says nothing of the death, but the money lies there.</summary>
    [Theory]
    [InlineData(true, 2 * Bag)]
    [InlineData(false, Bag)]
    public void WhoTakesTheMoneyOfAFallenBotIsPaidForItButABalloonHasNone(bool isThief, int pay)
    {
        Play(master, guest);
        string template = isThief ? Constants.ThiefAvatarList[0].prefab : "ThiefDecoy";
        master.Say(new Spawn(1003, Owner: 0, template, default, default, null), ToAll);
        Give(master, 1002, 2);
        master.Say(Death(1003), ToAll);
        guest.Say(Escape(1002, 2 * Bag), ToAll);

        lobby.Host.Tick(60);
        Assert.Equal(pay, Settle(people[1], _ => "\"endState\":\"Escaped\"")["personalCash"].AsLong());
    }

    /// <summary>No client takes another's thief, nor one who is still to be made, so he is a bot's.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoTakesTheMoneyOfAFallenBotIsPaidForItThoughTheMasterHasGivenTheBotAway(bool isMade)
    {
        Play(master, guest, Enter(people[2].Secret));
        if (!isMade)
            master.Say(new Handover(1003, 3), ToAll);
        Make(master, 1003, player: -22);
        Give(master, 1002, 2);
        if (isMade)
            master.Say(new Handover(1003, 3), ToAll);
        master.Say(Death(1003), ToAll);
        guest.Say(Escape(1002, 2 * Bag), ToAll);

        lobby.Host.Tick(60);
        Assert.Equal(2 * Bag, Settle(people[1], _ => "\"endState\":\"Escaped\"")["personalCash"].AsLong());
    }

    /// <summary>
    /// The master is a thief, and falls, or lets a bot fall, or goes and his heir's bot falls. It was said before that he is out, or the thief
    /// was made by a longer name.
    /// </summary>
    [Theory]
    [InlineData(true, true, "")]
    [InlineData(true, true, "", true)]
    [InlineData(false, true, "")]
    [InlineData(false, false, "x/")]
    public void WhoTakesTheMoneyOfOneWhoWasSaidToBeOutIsPaidForIt(bool isPersons, bool isSaidToBeOut, string path, bool isHeirs = false)
    {
        master.Say(new Leave(false));
        guest.Say(new Leave(false));
        Line[] lines = [Enter(people[2].Secret), Enter(people[1].Secret), Enter(people[0].Secret)];
        Play(lines);
        object[] seat = [isPersons ? lines[0].Guest.Actor : -22];
        lines[0].Say(new Spawn(1003, Owner: 0, path + Constants.ThiefAvatarList[0].prefab, default, default, seat), ToAll);
        if (!isPersons)
            Give(lines[0], 1001, lines[0].Guest.Actor);
        Give(lines[0], 1002, lines[1].Guest.Actor);
        if (isSaidToBeOut)
            lines[0].Say(Escape(1003, Bag), ToAll);
        if (isHeirs)
            lines[0].Say(new Leave(false));
        lines[isHeirs ? 1 : 0].Say(Death(1003), ToAll);
        lines[1].Say(Escape(1002, 2 * Bag), ToAll);

        lobby.Host.Tick(60);
        Assert.Equal(2 * Bag, Settle(people[1], _ => "\"endState\":\"Escaped\"")["personalCash"].AsLong());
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
        Assert.Empty(guest.Heard<RoomMessage.Call>());

        master.Say(new Handover(1002, 2), ToAll);
        guest.Say(said, ToAll);
        Assert.Single(master.Heard<RoomMessage.Call>());
        guest.Say(new Leave(false));
        master.Say(said, ToAll);
        Assert.False(master.IsCutOff);
    }

    [Theory]
    [InlineData("dead")]
    [InlineData("out")]
    [InlineData("shot")]
    public void WhatTheMasterTellsOfAThiefBeforeHisPlayerHasHimIsNoFate(string told)
    {
        Play(master, guest);
        Make(master, 1002, player: 2);
        RoomMessage lie = told switch
        {
            "dead" => new RoomMessage.Call(GameController.VIEW_ID, nameof(GameController.rpcThiefDied), [2, 1002, false]),
            "out" => Escape(1002, 0),
            _ => Death(1002),
        };
        master.Say(lie, ToAll);
        master.Say(new Handover(1002, 2), ToAll);
        guest.Say(Escape(1002, Bag), ToAll);

        lobby.Host.Tick(60);
        Assert.Equal(Bag, Settle(people[1], _ => "\"endState\":\"Escaped\"")["personalCash"].AsLong());
    }

    /// <summary>No client has taken that one. The heir then makes the bot who was missing.</summary>
    [Fact]
    public void WhoTakesTheMoneyOfAnHeirsBotIsPaidForItThoughTheMasterHasGivenAwayAThiefUnderItsId()
    {
        Line last = Enter(people[2].Secret);
        Play(master, guest, last);
        Make(master, 1003, player: 3);
        Give(master, 2001, 3);
        master.Say(new Leave(false));
        guest.Say(new Handover(1003, 3), ToAll);
        Make(guest, 2001, player: -22);
        guest.Say(Death(2001), ToAll);
        last.Say(Escape(1003, 2 * Bag), ToAll);

        lobby.Host.Tick(60);
        Assert.Equal(2 * Bag, Settle(people[2], _ => "\"endState\":\"Escaped\"")["personalCash"].AsLong());
    }

    /// <summary>The master is a thief, and has given himself another whom no client knows. All five are people.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoTakesTheMoneyOfTheFallenMasterIsPaidForItWhateverElseHeHasTaken(bool takesAnother)
    {
        (RawClient[] crew, Line[] lines) = PlayAsFive();
        for (int actor = 1; actor <= 4; actor++)
        {
            Make(lines[0], 1000 + actor, actor);
            if (actor > 1 || !takesAnother)
                lines[0].Say(new Handover(1000 + actor, actor), ToAll);
        }
        if (takesAnother)
            Give(lines[0], 1005, 1);
        lines[0].Say(Death(1001), ToAll);
        lines[1].Say(Escape(1002, 2 * Bag), ToAll);

        lobby.Host.Tick(60);
        Assert.Equal(2 * Bag, Settle(crew[1], _ => "\"endState\":\"Escaped\"")["personalCash"].AsLong());
    }

    /// <summary>
    /// The master has given himself a thief whom no client lets in, and tells at once that he is out. Or somebody tells it when the time is up
    /// and the others have left the room.
    /// </summary>
    [Theory]
    [InlineData(1999, false, "Killed")]
    [InlineData(1001, true, "Arrested")]
    public void NobodyWhomAllHaveSeenCaughtTakesThePrizesOfWhoGetsOut(int caught, bool isLate, string end)
    {
        master.Say(new Leave(false));
        guest.Say(new Leave(false));
        Line[] lines = [Enter(people[1].Secret), Enter(people[2].Secret), Enter(people[0].Secret)];
        Play(lines);
        Give(lines[0], caught, lines[0].Guest.Actor);
        Give(lines[0], 1002, lines[1].Guest.Actor);
        if (!isLate)
            lines[0].Say(Escape(caught, Bag), ToAll);
        lines[1].Say(Escape(1002, Bag - 1), ToAll);
        lines[1].Say(new Leave(false));
        if (isLate)
            lines[0].Say(Escape(caught, Bag), ToAll);

        lobby.Host.Tick(60);
        string honest = people[2].Uid;
        JsonNode reply = Settle(people[2], uid => $"\"playTime\":30,\"endState\":\"{(uid == honest ? "Escaped" : end)}\"");
        JsonNode own = reply["thiefRewards"]!.AsArray().Single(thief => thief!["playerId"].AsText() == honest)!;
        Assert.All(["fastestThiefReward", "mostCashReward"], prize => Assert.Single(own[prize]!.AsObject()));
    }

    /// <summary>He was shot before everybody's eyes, or arrested when the time was up. Who is out may be a thief whom no client knows.</summary>
    [Theory]
    [InlineData(GameController.VIEW_ID, false)]
    [InlineData(GameController.VIEW_ID + 1, false)]
    [InlineData(GameController.VIEW_ID, true)]
    public void NoThiefGetsOutBehindTheSnipersBack(int view, bool sniperHasGone)
    {
        Play(master, guest);
        Give(master, 1002, 2);
        if (sniperHasGone)
            master.Say(new Leave(false));
        guest.Say(new RoomMessage.Call(view, nameof(GameController.rpcThiefEscaped), [1002, Bag]), ToAll);

        lobby.Host.Tick(60);
        Assert.Equal(180, Settle(people[0], _ => "\"endState\":\"Killed\"")["xpChange"].AsLong());
    }

    /// <summary>The master has them all fall as soon as play begins, and again in the next round.</summary>
    [Fact]
    public void ASniperIsPaidHoweverSoonAMasterHasTheThievesFall()
    {
        for (int round = 0; round < 4; round++)
        {
            foreach (RawClient person in people)
            {
                person.Inbox.Clear();
                person.Send(Lobby.Request(person, person == people[0] ? GameRole.Sniper : GameRole.Thief));
            }
            lobby.Host.Tick(Lobby.QueueSeconds);
            match = Lobby.MatchOf(people[0]);
            Play([.. people.Reverse().Select(person => Enter(person.Secret))]);

            lobby.Host.Tick(17);
            Assert.Equal(180, Settle(people[0], _ => "\"endState\":\"Killed\"")["xpChange"].AsLong());
        }
    }

    /// <summary>The master has him blown right to an exit, and again in the next round.</summary>
    [Fact]
    public void AThiefIsPaidHoweverSoonHeIsOut()
    {
        for (int round = 0; round < 4; round++)
        {
            foreach (RawClient person in people)
            {
                person.Inbox.Clear();
                person.Send(Lobby.Request(person, person == people[0] ? GameRole.Sniper : GameRole.Thief, $",\"mony\":{Bag}"));
            }
            lobby.Host.Tick(Lobby.QueueSeconds);
            match = Lobby.MatchOf(people[0]);
            Line[] lines = [.. people.Select(person => Enter(person.Secret))];
            Play(lines);
            Give(lines[0], 1002, 2);
            lines[1].Say(Escape(1002, Bag), ToAll);

            lobby.Host.Tick(17);
            Assert.Equal(Bag, Settle(people[1], _ => "\"endState\":\"Escaped\"")["personalCash"].AsLong());
        }
    }

    /// <summary>By his own client's clock, each was the first.</summary>
    [Fact]
    public void OfTwoWhoGetOutAtOnceOneIsTheFastest()
    {
        Line last = Enter(people[2].Secret);
        Play(master, guest, last);
        foreach ((int n, Line thief) in new[] { guest, last }.Index())
        {
            Give(master, 1002 + n, 2 + n);
            thief.Say(Escape(1002 + n, Bag), ToAll);
        }

        lobby.Host.Tick(60);
        Assert.All(people, person =>
        {
            JsonNode reply = Settle(person, uid => $"\"endState\":\"Escaped\",\"playTime\":{(uid == person.Uid ? 30 : 30.1)}");
            JsonNode? fastest = Assert.Single(reply["thiefRewards"]!.AsArray(), thief =>
                thief!["fastestThiefReward"]!.AsObject().Count > 0
            );
            Assert.Equal(people[1].Uid, fastest!["playerId"].AsText());
        });
    }

    /// <summary>The master has begun with the door open, and all have gone.</summary>
    [Fact]
    public void NobodyOpensTheRoomOfARoundThatWasPlayed()
    {
        Play(master, guest);
        guest.Say(new Leave(false));
        master.Say(new Leave(false));
        Assert.Single(Enter(people[2].Secret).Heard<Refused>());
    }

    /// <summary>The master has said that he is out, and then falls.</summary>
    [Fact]
    public void TheFirstIsTheFastestThoughAnotherWasNeverOut()
    {
        (RawClient[] crew, Line[] lines) = PlayAsFive();
        for (int actor = 1; actor <= 4; actor++)
            Give(lines[0], 1000 + actor, actor);
        lines[0].Say(Escape(1001, Bag), ToAll);
        lines[2].Say(Escape(1003, Bag), ToAll);
        lines[0].Say(Death(1001), ToAll);
        lines[1].Say(Escape(1002, Bag), ToAll);

        lobby.Host.Tick(60);
        var times = new Dictionary<string, int>
        {
            [crew[0].Uid] = 20,
            [crew[1].Uid] = 40,
            [crew[2].Uid] = 30,
        };
        JsonNode reply = Settle(crew[2], uid =>
            times.TryGetValue(uid, out int time) ? $"\"endState\":\"Escaped\",\"playTime\":{time}" : "\"endState\":\"Killed\""
        );
        JsonNode? fastest = Assert.Single(reply["thiefRewards"]!.AsArray(), thief => thief!["fastestThiefReward"]!.AsObject().Count > 0);
        Assert.Equal(crew[2].Uid, fastest!["playerId"].AsText());
    }

    /// <summary>He goes without asking for his pay. Until he is back, others have been given matches.</summary>
    /// <param name="toldEarly">How the round stood when it began is all that his client has told; or not even that.</param>
    [Theory]
    [InlineData(true, true, 0, Bag, 2)]
    [InlineData(true, false, 0, Bag, 2)]
    [InlineData(true, true, 10, Bag, 2)]
    [InlineData(false, true, 0, 0, -1)]
    [InlineData(false, false, 0, 0, -1)]
    [InlineData(false, true, 0, 0, 0, true)]
    public void WhoGoesWithoutAWordGetsWhatAllHaveHeardOf(
        bool escapes,
        bool toldEarly,
        int daysAway,
        int cash,
        int stars,
        bool serverSleeps = false
    )
    {
        RawClient thief = people[1];
        lobby.Host.Server.Change(records =>
            new PlayerFixture
            {
                Level = 10,
                Customers = 150,
                InSeason = true,
            }.Apply(records, records.Find(RecordKey.User(thief.Uid))!)
        );
        (long Cash, long Stars) before = Wealth();
        Play(master, guest);
        Give(master, 1002, 2);
        lobby.Host.Tick(60);
        string seats = string.Join(',', Lobby.Seats(people[0]).Select(seat => $$"""{"publicId":"{{seat!["uid"]}}","didQuit":1}"""));
        if (toldEarly)
            thief.Command("note round", $"\"matchId\":\"{match}\",\"players\":[{seats}]");
        if (escapes)
            guest.Say(Escape(1002, Bag), ToAll);
        if (serverSleeps)
            lobby.Host.Now += TimeSpan.FromHours(1);

        lobby.Host.Tick(TimeSpan.FromDays(daysAway).TotalSeconds);
        lobby.Ask(GameRole.Thief);
        lobby.Ask(GameRole.Thief);
        lobby.Host.Tick(Lobby.QueueSeconds);
        thief.Connect(lobby.Host.Server);
        thief.Command("close round");
        thief.Command("close round");
        Assert.Equal((before.Cash + cash, before.Stars + stars), Wealth());

        (long, long) Wealth()
        {
            (long, long) read = default;
            lobby.Host.Edit(thief, player => read = (player.Cash, player.Customers));
            return read;
        }
    }

    [Fact]
    public void WhoNamesALevelThatDoesNotExistIsRemovedAndNobodyHearsOfIt()
    {
        master.Say(new Event(NetworkController.MAGIC_ROOM_LOCKING_CODE, "nix"), ToAll);
        Assert.True(master.IsCutOff);
        Assert.Empty(guest.Heard<Event>());
        guest.Say(new Event(NetworkController.MAGIC_ROOM_LOCKING_CODE, Level), ToAll);
        Assert.Single(guest.Heard<Event>());
    }

    [Fact]
    public void EveryRemoteCallHasSomebodyWhoMayMakeIt() =>
        Assert.All(
            typeof(GameController)
                .Assembly.GetTypes()
                .SelectMany(type => type.GetMethods())
                .Where(method => method.IsDefined(typeof(RemoteCallAttribute), inherit: false)),
            method => Assert.Contains((int[])[GameController.VIEW_ID, 2, 1002], view =>
                {
                    var things = new RoomThings { Guests = { new RoomGuest(_ => { }, () => { }) { Player = new RoomPlayer(1) } } };
                    var call = new RoomMessage.Call(view, method.Name, []);
                    var header = RoomHeader.Of(RoomFrameKind.Call, 1, ToAll);
                    return new RoomConduct().Allows(call, header, things.Master, RoomStage.Play, things);
                })
        );

    /// <summary>Four thieves and the sniper, all people.</summary>
    private void Wait(int seconds, params Line[] lines)
    {
        for (int second = 0; second < seconds; second++)
        {
            now += 1000;
            Array.ForEach(lines, line => line.Say(new Beat(0, 0, IsLoading: false)));
            relay.Tick();
        }
    }

    /// <param name="afterSeconds">In the van.</param>
    private (RawClient[] Crew, Line[] Lines) PlayAsFive(int afterSeconds = 0)
    {
        string bag = $",\"mony\":{Bag}";
        RawClient[] crew = [.. Enumerable.Range(0, 4).Select(_ => lobby.Ask(GameRole.Thief, bag)), lobby.Ask(GameRole.Sniper)];
        lobby.Host.Tick(Lobby.QueueSeconds);
        match = Lobby.MatchOf(crew[0]);
        Line[] lines = [.. crew.Select(person => Enter(person.Secret))];
        Wait(afterSeconds, lines);
        Play(lines);
        return (crew, lines);
    }

    private static RoomMessage Escape(int thief, int money) =>
        new RoomMessage.Call(GameController.VIEW_ID, nameof(GameController.rpcThiefEscaped), [thief, money]);

    private static RoomMessage Death(int thief, DamageType hit = DamageType.Bullet, short health = 0) =>
        new RoomMessage.Call(
            thief,
            nameof(Pawn.rpcOnTakeDamage),
            [Vector4.Zero, hit, (short)100, Vector4.Zero, health, (byte)0, (short)77]
        );

    private static void Give(Line master, int thief, int player)
    {
        Make(master, thief, player);
        master.Say(new Handover(thief, player), ToAll);
    }

    private static void Make(Line master, int thief, int player) =>
        master.Say(new Spawn(thief, Owner: 0, Constants.ThiefAvatarList[0].prefab, default, default, [player]), ToAll);

    /// <param name="fate">What he reports of the player with this id.</param>
    private JsonNode Settle(RawClient person, Func<string, string> fate)
    {
        IEnumerable<string> ids = Lobby.Seats(person).Select(seat => seat!["uid"].AsText());
        string seats = string.Join(',', ids.Select(uid => $$"""{"publicId":"{{uid}}",{{fate(uid)}}}"""));
        return person.Command("resolve eor", $"\"matchId\":\"{match}\",\"players\":[{seats}]")["payload"]!["_custom"]!;
    }

    private Line Enter(string pass) => new(relay, pass, match);
}
