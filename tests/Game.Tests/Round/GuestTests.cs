/*
 * Checks that a guest's round stays whole and comes to its end whatever his master client sends or
 * leaves out. Record, or Join with an empty tape, yields the master's messages with their frames;
 * the tests cut, alter or add to them and hand the list to Join in a fresh TestRound. A PlayerWent
 * message makes the guest the heir, and wire.Sent holds what he says himself. Waiting until
 * Clock.Frame has passed the last frame of the tape means that it has been played out.
 */
using static Heist.Tests.TapedPeer;

namespace Heist.Tests;

/// <summary>A process is one peer, so the master's round is taped first and then played to its guest.</summary>
public sealed class GuestTests
{
    /// <summary>
    /// Long enough for a bot to use a gadget, which the test demands, so that the comparison of
    /// uses is not one of zeros.
    /// </summary>
    private const float TapeSeconds = 22;

    [Theory]
    [InlineData(1, ThiefFlags.PrepPotion)]
    [InlineData(2, ThiefFlags.Frozen)]
    public void AGuestSeesTheMastersRoundAndFinishesItWhenTheMasterIsGone(int seed, ThiefFlags leftWith)
    {
        List<(int Frame, RoomMessage Message)> tape;
        (int Health, int Uses, bool Escaped)[] onMaster;
        using (var round = new TestRound())
        {
            // Nothing is played to the master: his tape is empty, and the wire is here to collect
            // what he sends.
            Wire wire = Join(round, Master, seed, []);
            round.RunUntil(GameState.Play);
            Thief own = round.Controller.localThief!.thief;
            // The master's own thief must live through the whole tape, for he is to be left behind
            // with a flag set.
            own.health = own.maxHealth = 4000;
            round.Stage.Run(TapeSeconds);
            // The flag is set at the very end and gets two frames to reach the wire. The heir thus
            // takes over a thief in just this state, with nothing on the tape to end it.
            own.state.Set(leftWith, true);
            round.Stage.Step(2);
            (tape, onMaster) = (wire.Sent, Bots());
        }

        using var guest = new TestRound();
        // The master goes 30 frames after his last word. The comparison below happens 5 frames
        // after it, while the guest still only follows.
        Join(guest, Guest, seed, [.. tape, (tape[^1].Frame + 30, new RoomMessage.PlayerWent(Master, MasterActor: Guest))]);
        guest.Stage.RunUntil(() => Clock.Frame > tape[^1].Frame + 5, seconds: 60);
        Assert.Equal((GameState.Play, false), (guest.Controller.state, RealtimeNetwork.IsMasterClient));
        // Bots reads the static list of thieves, so the same call has described the master's round
        // before and describes the guest's now.
        Assert.Equal(onMaster, Bots());
        Assert.Contains(onMaster, bot => bot.Uses > 0);

        // A tape answers nobody, so his own peer has given him his cover.
        Assert.Equal(LeaseStatus.Granted, guest.Controller.localThief!.thief.leaseStatus);
        guest.Stage.RunUntil(() => RealtimeNetwork.IsMasterClient, seconds: 5);

        guest.RunUntil(GameState.Over, seconds: 300);
        // As the heir he has taken over the sniper, without whom the round could not be played on.
        Assert.True(guest.Controller.sniper!.roomView.IsMine);
        Assert.Equal(0, guest.Controller.gameJamCount);
        // The two sides must agree for each thief: the guest's own is arrested if he still lives,
        // and nobody else may have that end.
        Assert.All(guest.Thieves, thief =>
            Assert.Equal(thief.gamePlayer.isYou && thief.isAlive, thief.gamePlayer.endState == GamePlayerEndState.Arrested)
        );
    }

    /// <summary>Whoever did not ask would stand in the open until he has lost all patience with the master client.</summary>
    [Fact]
    public void WhoeverHearsInOneFrameThatACoverWasTakenAndLeftAsksForItAgain()
    {
        using TestRound guest = PlayAsGuest(out Wire wire);
        Thief own = guest.Controller.localThief!.thief;
        // The test needs the moment at which he has asked for a cover and has no answer yet.
        guest.Stage.RunUntil(() => own.leaseStatus == LeaseStatus.Pending, seconds: 30);

        byte cover = (byte)own.coverPoint!.coverID;
        Thief mate = guest.Thieves.First(thief => thief != own);
        int asked = Requests();
        // Both calls are made with no frame between them, so he never gets to see the cover as
        // taken in an update of his own. He must still send one more request, and no more than
        // one.
        guest.Controller.rpcLeaseResponse(cover, mate.pawnID);
        guest.Controller.rpcReleaseLease(cover, mate.pawnID);
        guest.Stage.Run(0.1f);
        Assert.Equal(asked + 1, Requests());

        int Requests() => wire.Sent.Count(sent => sent.Message is RoomMessage.Call { Method: nameof(GameController.rpcAcquireLease) });
    }

    /// <summary>The round would otherwise wait for him until he is removed, and then for the next.</summary>
    [Theory]
    [InlineData("kept")]
    [InlineData("taken away again")]
    [InlineData("exchanged for a bot's")]
    [InlineData("kept out by four of nobody's")]
    [InlineData("frozen")]
    [InlineData("let out")]
    [InlineData("said to be dead")]
    [InlineData("shot at without an answer")]
    [InlineData("blown down and said to stand")]
    public void AThiefThatTheMasterHasWithheldIsGivenToHisPlayerByTheHeir(string how)
    {
        List<(int Frame, RoomMessage Message)> tape = Record(round => round.Stage.Run(2));
        // Without a handover the guest is never given his thief, which is the one thing that the
        // rows have in common.
        tape.RemoveAll(sent => sent.Message is RoomMessage.Handover);
        // The first entry of a spawn's data is the player's id: the guest's own here, and a
        // negative one for a bot in the next line.
        int his = tape.FindIndex(sent => sent.Message is RoomMessage.Spawn { Data: [Guest, ..] });
        int bots = tape.FindIndex(sent => sent.Message is RoomMessage.Spawn { Owner: RoomView.RoomOwner, Data: [< 0, ..] });
        // Each row yields an index and the messages to put there, most of them aimed at this
        // spawn's view. "kept" has no case of its own and falls through to an empty list: there,
        // withholding him is all that is done.
        var made = (RoomMessage.Spawn)tape[his].Message;
        (int after, RoomMessage[] lies) = how switch
        {
            "taken away again" => (his + 1, [new RoomMessage.Despawn(made.ViewID)]),
            "exchanged for a bot's" => (bots + 1, [new RoomMessage.Handover(((RoomMessage.Spawn)tape[bots].Message).ViewID, Guest)]),
            "kept out by four of nobody's" => (0, [.. Enumerable.Range(1900, 4).Select(view => made with { ViewID = view, Data = [999] })]),
            "frozen" => (his + 1, [new RoomMessage.Call(made.ViewID, nameof(Thief.rpcApplyFlags), [(long)ThiefFlags.Frozen])]),
            "said to be dead" => (
                his + 1,
                [new RoomMessage.Call(GameController.VIEW_ID, nameof(GameController.rpcThiefDied), [Guest, made.ViewID, false])]
            ),
            "shot at without an answer" => (
                his + 1,
                [
                    new RoomMessage.Call(
                        made.ViewID,
                        nameof(Pawn.rpcOnTakeDamage),
                        [Vector4.Zero, DamageType.Bullet, short.MaxValue, Vector4.Zero, (short)0, (byte)0, (short)-1]
                    ),
                ]
            ),
            "blown down and said to stand" => (
                tape.Count,
                [
                    new RoomMessage.Call(
                        made.ViewID,
                        nameof(Pawn.rpcOnTakeDamage),
                        [Vector4.Zero, DamageType.Explosion, (short)1, new Vector4(made.Position, 5), (short)50, (byte)0, (short)0]
                    ),
                    new RoomMessage.Event((byte)GameEvent.Signal, made.ViewID << 8 | (int)GameSignal.Thief),
                ]
            ),
            "let out" => (
                his + 1,
                [new RoomMessage.Call(GameController.VIEW_ID, nameof(GameController.rpcThiefEscaped), [made.ViewID, 500])]
            ),
            _ => (0, (RoomMessage[])[]),
        };
        // The lies carry the frame of his spawn, and the index decides what they come after in the
        // list. The sender is set here once, so the cases above need not name the master.
        tape.InsertRange(after, lies.Select(lie => (tape[his].Frame, lie with { Sender = Master })));

        using var guest = new TestRound();
        Wire wire = Join(guest, Guest, seed: 1, [.. tape, (tape[^1].Frame + 30, new RoomMessage.PlayerWent(Master, MasterActor: Guest))]);
        guest.RunUntil(GameState.Play, seconds: 60);
        guest.Stage.RunUntil(() => guest.Controller.localThief != null, seconds: 10);
        // The heir must hand the thief over by a message, though it is to himself, because the
        // others in the room have to learn it too.
        Assert.Contains(wire.Sent, sent => sent.Message is RoomMessage.Handover { Owner: Guest });
        // He may not get his thief as an extra one, nor at the cost of a bot's.
        Assert.Equal(GameController.kNominalThiefCount, Pawn.all.Count(pawn => pawn.Live() is Thief));
        Thief own = Assert.Single(guest.Thieves, thief => thief.roomView.OwnerID == Guest);
        // Whatever the lie was, the thief he gets can move and does not lie there as dead.
        Assert.Equal((false, false), (own.isFrozen, own.animator.GetBool(ThiefParam.kDeathID)));

        // He would read of an escape that nobody pays him for.
        Assert.False(GamePlayer.FindLocalPlayer()!.hasEndState);

        guest.Stage.RunUntil(() => own.ragdoll.sleeping, seconds: 10);

        // Who has no camera sees black.
        guest.Stage.Run(1);
        Assert.Equal(ThiefCamera.Mode.Play, guest.Controller.localThief!.thiefCamera!.mode);
    }

    /// <summary>His client would otherwise refuse a thief that the server takes for given.</summary>
    [Fact]
    public void AThiefStartsAtHisOwnPlaceWhereverTheMasterHasMadeHim()
    {
        List<(int Frame, RoomMessage Message)> tape = Record(round => round.Stage.Run(1));
        int his = tape.FindIndex(sent => sent.Message is RoomMessage.Spawn { Data: [Guest, ..] });
        var made = (RoomMessage.Spawn)tape[his].Message;
        // The master makes him 500 units too high; the guest must put him back to the height that
        // the untouched message had.
        tape[his] = (tape[his].Frame, made with { Position = made.Position + 500 * Vector3.Up });

        using var guest = new TestRound();
        Join(guest, Guest, seed: 1, tape);
        guest.RunUntil(GameState.Play, seconds: 60);
        Assert.Equal(made.Position.Y, guest.Controller.localThief!.thief.position.Y, tolerance: 1f);
    }

    [Theory]
    [InlineData("t_jammer", "Jammer")]
    [InlineData("t_decoy", "ThiefDecoy")]
    [InlineData("t_rocket", "RPGStun")]
    [InlineData("t_surprise", "ThiefDecoy")]
    public void AGadgetThatTheMasterHasNotHeardOfComesFromHisHeir(string gadget, string pawnType)
    {
        List<(int Frame, RoomMessage Message)> tape = Record(round => round.Stage.Run(2));
        int end = tape[^1].Frame;
        using var guest = new TestRound();
        // Three moments follow each other: the tape ends, the guest uses the gadget 100 frames
        // later, and the master is gone after 200. The activation falls into the silence, so it
        // gets no answer from him.
        Join(guest, Guest, seed: 1, [.. tape, (end + 200, new RoomMessage.PlayerWent(Master, MasterActor: Guest))]);
        guest.Stage.RunUntil(() => Clock.Frame > end + 100, seconds: 60);
        Thief own = guest.Controller.localThief!.thief;
        var slot = new GadgetSlot(Constants.FindGadget(gadget, 0)!, 1);
        // A surprise is set to its decoy, so that the outcome is known. Other gadgets have no
        // prizes, and the 0 given for them has to do nothing.
        slot.SelectSurprise(slot.surprises?.prizes.IndexOf("t_decoy") ?? 0);
        own.gadgetWheel.slots[0] = slot;
        own.thiefController!.ForceActivateGadget(0, GadgetActivationFlags.Force);
        guest.Stage.RunUntil(() => RealtimeNetwork.IsMasterClient, seconds: 5);
        guest.Stage.Step(3);
        // Exactly one: the heir must make up for what the master did not do, but not make it
        // twice.
        Assert.Single(Pawn.all, pawn => pawn.GetType().Name == pawnType);
    }

    /// <summary>The thieves set out a second or two before play. Each is sent by who drives him, and stops when nobody does.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(600)]
    public void TheThievesSetOutThoughTheirMasterGoesBeforePlay(int silentFrames)
    {
        List<(int Frame, RoomMessage Message)> tape = Record(_ => { });
        // The tape is cut 30 frames before the intro is over, when the thieves are already on
        // their way.
        int end = tape.Find(sent => sent.Message is RoomMessage.Event { Code: (byte)GameEvent.IntroOver }).Frame - 30;
        tape.RemoveAll(sent => sent.Frame >= end);

        using var guest = new TestRound();
        // With 0 the master leaves right at the cut. With 600 he is silent for that long first,
        // and the thieves stand still until someone else drives them.
        Join(guest, Guest, seed: 1, [.. tape, (end + silentFrames, new RoomMessage.PlayerWent(Master, MasterActor: Guest))]);
        guest.RunUntil(GameState.Play, seconds: 60);
        Vector3 start = guest.Controller.thiefSpawnPoints[0].Position;
        // Nobody may have run on in the meantime: at the start of play they are within 25 units of
        // the first spawn point, and nine seconds later each has a cover other than the start.
        Assert.All(guest.Thieves, thief => Assert.InRange(Vector3.Distance(start, thief.position), 0, 25));
        guest.Stage.Run(9);
        Assert.All(guest.Thieves, thief => Assert.NotEqual(CoverType.Start, thief.coverPoint!.type));
    }

    /// <summary>His maker takes him away and makes another in one moment, or his heir does, whom a slower peer hears in the same frame.</summary>
    [Fact]
    public void ABotWhoIsMadeAnewInTheSameFrameTakesHisSeat()
    {
        List<(int Frame, RoomMessage Message)> tape = Record(round => round.Stage.Run(2));
        int his = tape.FindIndex(sent => sent.Message is RoomMessage.Spawn { Owner: RoomView.RoomOwner, Data: [< 0, ..] });
        var made = (RoomMessage.Spawn)tape[his].Message;
        // In one frame there now come a bot with view 1900, its removal, and the real one with the
        // same player id. If the end of the first were dealt with late, it could empty the seat
        // that the second has taken.
        RoomMessage[] before = [made with { ViewID = 1900 }, new RoomMessage.Despawn(1900) { Sender = Master }];
        tape.InsertRange(his, before.Select(message => (tape[his].Frame, message)));

        using var guest = new TestRound();
        Join(guest, Guest, seed: 1, tape);
        guest.RunUntil(GameState.Play, seconds: 60);
        // The seat is looked up by the bot's player id and must point to the later of the two
        // views.
        Assert.Equal(made.ViewID, GamePlayer.FindPlayerWithPlayerID((int)made.Data![0]!)!.pawnID);
    }

    /// <summary>Whatever else is made would cost every client memory and voices without end.</summary>
    [Fact]
    public void NothingComesIntoTheLevelButOutOfABag()
    {
        List<(int Frame, RoomMessage Message)> tape;
        using (var round = new TestRound())
        {
            // Each seat is armed with a decoy as its first gadget, in both rounds, so the master's
            // bot has one to use and the guest knows that it came out of his bag.
            tape = Join(round, Master, seed: 1, [], outfit: Armed).Sent;
            round.RunUntil(GameState.Play);
            Thief.thieves.Find(thief => thief.gamePlayer.isImaginary)!.thiefController!.ForceActivateGadget(0, GadgetActivationFlags.None);
            round.Stage.Step(2);
        }
        int his = tape.FindIndex(sent => sent.Message is RoomMessage.Spawn { Template: "ThiefDecoy" });
        var made = (RoomMessage.Spawn)tape[his].Message;
        // Five more decoys follow the true one in its own frame, alike but for the view, so only
        // the bag can tell how many are allowed.
        tape.InsertRange(his + 1, Enumerable.Range(1900, 5).Select(view => (tape[his].Frame, (RoomMessage)(made with { ViewID = view }))));

        using var guest = new TestRound();
        Join(guest, Guest, seed: 1, tape, outfit: Armed);
        guest.Stage.RunUntil(() => Clock.Frame > tape[^1].Frame + 1, seconds: 60);
        // The first one stays, since a charge stood behind it, and the copies are not made.
        Assert.Equal([made.ViewID], Scenes.FindAll<ThiefDecoy>().Select(decoy => decoy.pawnID));

        static MatchPersona Armed(MatchPersona seat) =>
            seat with
            {
                gadgetInfo = MatchPersona.Carrying([Constants.FindGadget("t_decoy", 0)]),
            };
    }

    /// <summary>A master client's bot can float. Nobody could take it there, and a wall of it would hang before an eye for good.</summary>
    [Fact]
    public void WhatAThiefLeavesLiesOnTheGround()
    {
        List<(int Frame, RoomMessage Message)> tape = Record(round => round.Stage.Run(1));
        RoomMessage.Spawn bot = tape.Select(sent => sent.Message)
            .OfType<RoomMessage.Spawn>()
            .First(made => made is { Owner: RoomView.RoomOwner, Data: [< 0, ..] });
        // The index is one past the regular slots and means the additional gadget, which the
        // messages below hand to him before he uses it.
        int use = new GadgetActivationData(Thief.kMaxGadgets, true, GadgetActivationFlags.None, 0, netID: 500).ToBits();
        object[] shot = [Vector4.Zero, DamageType.Bullet, (short)100, Vector4.Zero, (short)0, (byte)0, (short)0];
        // A hundred points of damage, enough to kill the bot, so that he drops what he has.
        RoomMessage[] told =
        [
            new RoomMessage.State(bot.ViewID, [500, true, bot.Position + 5 * Vector3.Up, 0f, (short)0, (short)0]),
            new RoomMessage.Call(bot.ViewID, nameof(Thief.rpcAddAdditionalGadget), ["t_stash", (byte)0, (byte)1, false]),
            new RoomMessage.Call(bot.ViewID, nameof(Thief.rpcSetGadgetActive), [use, (short)0]),
            new RoomMessage.Call(bot.ViewID, nameof(Pawn.rpcOnTakeDamage), shot),
        ];
        int start = tape[^1].Frame;
        // The messages are 90 frames apart, so he is up in the air before he gets the stash, has
        // it before he uses it, and has used it before he dies.
        tape.AddRange(told.Select((message, i) => (start + 90 * i, message with { Sender = Master })));

        using var guest = new TestRound();
        Join(guest, Guest, seed: 1, tape);
        guest.Stage.RunUntil(() => Clock.Frame > tape[^1].Frame + 1, seconds: 60);
        // The bot himself is left at about 5, which shows that the lift worked; what he leaves
        // behind must be at 0.
        Assert.InRange(Thief.FindWithPawnID(bot.ViewID)!.Object.Position.Y, 4, 6);
        Assert.InRange(Assert.Single(Scenes.FindAll<ThiefTrap>()).Object.Position.Y, -0.1f, 0.1f);
        Assert.InRange(Assert.Single(Scenes.FindAll<Pickup>()).Object.Position.Y, -0.1f, 0.1f);
    }

    /// <summary>What he would see himself get out with is more than the server pays, or nothing at all.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(int.MaxValue)]
    public void AThiefStartsWithHisOwnBagWhateverItsMakerPutsIntoIt(int money)
    {
        List<(int Frame, RoomMessage Message)> tape = Record(round => round.Stage.Run(1));
        int his = tape.FindIndex(sent => sent.Message is RoomMessage.Spawn { Data: [Guest, ..] });
        var made = (RoomMessage.Spawn)tape[his].Message;
        // The state follows his spawn in the same frame, before the guest has a thief of his own
        // to look after. Its first value is the money.
        tape.Insert(his + 1, (tape[his].Frame, new RoomMessage.State(made.ViewID, [money, true, made.Position]) { Sender = Master }));

        using var guest = new TestRound();
        Join(guest, Guest, seed: 1, tape);
        // Waits for the moment in which he gets his thief, and not for play, so that the bag is
        // checked as he starts with it.
        guest.Stage.RunUntil(() => guest.Controller.Live()?.localThief != null, seconds: 60);
        Assert.Equal(GamePlayer.FindLocalPlayer()!.persona.stolenMoney, guest.Controller.localThief!.thief.stolenMoney);
    }

    /// <summary>The master client makes no bots, neither the thieves nor the sniper.</summary>
    [Fact]
    public void AGuestHasHisDisplayWhoeverIsMissing()
    {
        List<(int Frame, RoomMessage Message)> tape = Record(round => round.Stage.Run(2));
        // Bots have negative ids, and the sniper is one of them here, so both kinds of spawn
        // disappear with one condition.
        tape.RemoveAll(sent => sent.Message is RoomMessage.Spawn { Data: [< 0, ..] });

        using var guest = new TestRound();
        Join(guest, Guest, seed: 1, tape);
        guest.RunUntil(GameState.Play, seconds: 60);
        guest.Stage.Run(0.5f);
        Assert.Null(guest.Controller.sniper);
        // The display must find its camera and show the time although there is no sniper to take a
        // face from.
        Assert.NotNull(FE.ThiefHUD.instance.markers.camera);
        Assert.NotEqual("", FE.ThiefHUD.instance.sniperFace.timer.Text);
    }

    /// <summary>With shots at his bag, others can make him say more than the server passes on.</summary>
    [Fact]
    public void WhoseWordsTheServerDropsStillGetsUpAndOutOfHisDisguise()
    {
        using TestRound guest = PlayAsGuest(out Wire wire);
        // From here on nothing that he says has an effect through the wire, so whatever follows
        // has to come from his own client.
        wire.IsDeaf = true;
        ThiefPlayer player = guest.Controller.localThief!;
        Thief own = player.thief;
        Blow(own);
        Assert.True(own.ragdoll.awake);
        // He must get through the whole chain by himself: out of the affliction, healed, and back
        // in a cover.
        guest.Stage.RunUntil(() => !own.AnyAffliction && !own.isInjured && own.coverPoint != null, seconds: 20);

        own.gadgetWheel.slots[0] = new GadgetSlot(Constants.FindGadget("t_bush", 0)!, 1);
        player.ForceActivateGadget(0, GadgetActivationFlags.Force);
        Assert.True(own.inDisguise);
        player.ExitDisguise();
        guest.Stage.Run(1);
        // The prop may still be in the scene, but one that has not gone off would mean that the
        // disguise is still standing.
        Assert.DoesNotContain(Scenes.FindAll<DisguiseGadget>(), prop => !prop.exploded);
    }

    [Fact]
    public void AGuestFinishesARoundThatItsMasterEndsTooSoonOrNever()
    {
        // What Lie does goes onto the tape, followed by an end of the round while there is still
        // time to play.
        List<(int Frame, RoomMessage Message)> tape = Record(round =>
        {
            round.Stage.Run(5);
            Lie(round);
            round.Controller.GameOver(0);
        });

        using var guest = new TestRound();
        Join(guest, Guest, seed: 1, [.. tape.Select(sent => (sent.Frame, InTheAir(sent.Message)))]);
        guest.Stage.RunUntil(() => Clock.Frame > tape[^1].Frame + 5, seconds: 60);
        // InTheAir has raised his spawn by 11 units, so a height near 0 shows that he was brought
        // down to the ground.
        Assert.InRange(guest.Controller.localThief!.thief.Object.Position.Y, -1, 1);
        // Neither the clock nor GameOver has ended his round, and the lease of a cover that does
        // not exist has not been taken over.
        Assert.Equal((GameState.Play, false), (guest.Controller.state, guest.Controller.GetLease(200, out _)));
        Assert.False(guest.Controller.GetLease(CoverPoint.exits[0].coverID, out _));
        Assert.Empty(guest.Controller.sniper!.gamePlayer.destroyed);
        // The type is compared exactly, so pawns of a class derived from the decoy do not count.
        Assert.DoesNotContain(Pawn.all, pawn => pawn.GetType() == typeof(ThiefDecoy));
        Assert.True(Scenes.Find<SniperPlayer>() == null && !guest.Controller.localThief.thief.escaped);
        Assert.Equal(GameController.kNominalThiefCount, Pawn.all.Count(pawn => pawn.Live() is Thief));
        guest.RunUntil(GameState.Over, seconds: 300);
        // The round came to its end on his own side: he never became the master client, for nobody
        // told him that the other had gone.
        Assert.False(RealtimeNetwork.IsMasterClient);
    }

    /// <summary>
    /// A player can leave in the middle of a ride, or on his way out of the ground. Nobody could shoot his thief for the rest of the round, or
    /// he would stand there until its end.
    /// </summary>
    [Theory]
    [InlineData("hidden")]
    [InlineData("coming out of the ground")]
    [InlineData("dizzy")]
    [InlineData("with his hands up behind his flags")]
    [InlineData("down and on his feet")]
    public void HoweverAThiefIsLeftABotIsSeenToGoOnWithHim(string how)
    {
        // Who has crashed is silent for so long before he is removed. By then every clip is over.
        const int SilentFrames = 300;
        List<(int Frame, RoomMessage Message)> tape = Record(round => round.Stage.Run(2), GameRole.Sniper);
        int end = tape[^1].Frame;
        RoomMessage.Call[] last = how switch
        {
            "hidden" => [Flags(ThiefFlags.HideWholeBody | ThiefFlags.HideAttachments)],
            "coming out of the ground" => [Flags(ThiefFlags.ExitingGroundhog)],
            "dizzy" => [Flags(ThiefFlags.Injured)],
            "with his hands up behind his flags" => [Flags(ThiefFlags.HandsUp), Say(nameof(Thief.rpcRevive))],
            _ =>
            [
                Say(
                    nameof(Pawn.rpcOnTakeDamage),
                    [Vector4.Zero, DamageType.Explosion, (short)1, new Vector4(0, 0, 0, 5), (short)50, (byte)0, (short)0]
                ),
                Say(nameof(Thief.rpcRevive)),
            ],
        };
        // Taken from the spawns on the tape, so the calls above reach whoever was made in that
        // round.
        int[] thieves = [.. tape.Select(sent => sent.Message).OfType<RoomMessage.Spawn>().Select(made => made.ViewID)];
        // The calls were built once with view 0 and are copied here for each view, in the last
        // frame of the tape. Nothing comes after them to show how it went on.
        tape.AddRange(thieves.SelectMany(thief => last.Select(call => (end, (RoomMessage)(call with { ViewID = thief })))));

        using var guest = new TestRound();
        Join(
            guest,
            Guest,
            seed: 1,
            [.. tape, (end + SilentFrames, new RoomMessage.PlayerWent(Master, MasterActor: Guest))],
            guestRole: GameRole.Sniper
        );
        guest.Stage.RunUntil(() => RealtimeNetwork.IsMasterClient, seconds: 60);
        guest.Stage.Run(1);
        Assert.Equal(GameController.kNominalThiefCount, guest.Thieves.Count);
        // With his head hidden he could not be hit, so this shows that the sniper can shoot at him
        // again.
        Assert.All(guest.Thieves, thief => Assert.True(thief.headCollider.Enabled));

        List<Thief> left = [.. guest.Thieves];
        // Each poll strikes out those who are in cover at that moment, so they need not be there
        // at the same time. RemoveAll gives a count and is thus at least 0; the comparison is
        // there to run it before the list is checked.
        guest.Stage.RunUntil(() => left.RemoveAll(thief => thief.inCover) >= 0 && left.Count == 0, seconds: 30);

        static RoomMessage.Call Say(string method, params object[] arguments) => new(0, method, arguments) { Sender = Master };
        static RoomMessage.Call Flags(ThiefFlags flags) => Say(nameof(Thief.rpcApplyFlags), (long)flags);
    }

    /// <summary>He jams the clock, sets it on, and sets it back without the jammer, again and again; or the other way round.</summary>
    [Theory]
    [InlineData(1e6f)]
    [InlineData(-1e6f)]
    public void NoMasterClientMakesARoundLastForEverOrNotAtAll(float whileJammed)
    {
        List<(int Frame, RoomMessage Message)> tape = Record(round => round.Stage.Run(1));
        int start = tape[^1].Frame + 30;
        for (int i = 0; i < 300; i++)
        {
            bool jams = i % 2 == 0;
            // The lowest byte is the kind of signal, the state comes above it, and bit 24 says on
            // or off: 1 << 16 is moved up by another 8.
            int signal = ((int)GamePlayState.Jammer | (jams ? 1 : 0) << 16) << 8 | (int)GameSignal.GamePlayState;
            // The clock is pushed one way while it is jammed and back again while it is not, so
            // the two jumps cancel out and a check of the sum alone would notice nothing.
            float clock = jams ? whileJammed : -whileJammed;
            tape.Add((start + i * 120, new RoomMessage.Event((byte)GameEvent.Signal, signal) { Sender = Master }));
            // One frame after the signal, so that the clock arrives in the state that was just
            // set.
            tape.Add((start + i * 120 + 1, new RoomMessage.Event((byte)GameEvent.Ping, clock) { Sender = Master }));
        }

        using var guest = new TestRound();
        Join(guest, Guest, seed: 1, tape);
        guest.RunUntil(GameState.Play, seconds: 60);
        // He has to outlast the attempt, or the round could end by his death and say nothing of
        // the clock.
        guest.Controller.localThief!.thief.health = guest.Controller.localThief.thief.maxHealth = 30_000;
        guest.Stage.Run(30);
        // After 30 seconds of play, jumps of a million have moved the timer no further than this
        // range.
        Assert.InRange(guest.Controller.gamePlayTimer, -60, 41);
        // The end must come by itself, at most 250 seconds later than the normal length.
        guest.RunUntil(GameState.Over, GameController.parameters.duration + 250);
    }

    /// <summary>Whoever exceeds it is out of the room.</summary>
    [Theory]
    [InlineData("drain_0", 5)]
    [InlineData("blast_0", 1000)]
    public void NoMasterClientMakesAGuestSendMoreThanTheServerTakes(string cloud, int timesAFrame)
    {
        List<(int Frame, RoomMessage Message)> tape = Record(round => round.Stage.Run(2));
        int start = tape[^1].Frame + 30;
        int his = GuestsThief(tape).ViewID;
        // A shot at the bag with no damage: it can be repeated without killing him, and the test
        // is of what he says in answer.
        object[] bagShot = [Vector4.Zero, DamageType.BagShot, (short)0, Vector4.Zero, (short)0, (byte)0, (short)-1];
        RoomMessage[] lies =
        [
            new RoomMessage.Call(his, nameof(Effector.rpcOnAreaEffectEnter), [NameHash.Of(cloud), Vector3.Zero, (byte)0]),
            new RoomMessage.Call(his, nameof(Pawn.rpcOnTakeDamage), bagShot),
            new RoomMessage.Call(his, nameof(Thief.rpcAddAdditionalGadget), ["t_fizz", (byte)0, byte.MaxValue, true]),
        ];
        // Whole-number division packs the rounds into frames: with 5, rounds 0 to 4 share the
        // first frame and the thousand take 200; with 1000 they come in a single frame.
        for (int i = 0; i < 1000; i++)
            tape.AddRange(lies.Select(lie => (start + i / timesAFrame, lie with { Sender = Master })));

        using var guest = new TestRound();
        Wire wire = Join(guest, Guest, seed: 1, tape);
        // 300 frames go beyond the longer of the two cases, so his late answers are counted as
        // well.
        guest.Stage.RunUntil(() => Clock.Frame > start + 300, seconds: 60);
        AssertTheServerTakes(wire);
    }

    /// <summary>He decides who is inside of what. A master client's thieves come and go in each frame, in the money of many dead.</summary>
    [Fact]
    public void NorDoesHeMakeTheSniper()
    {
        List<(int Frame, RoomMessage Message)> tape = Record(round => round.Stage.Run(2), GameRole.Sniper);
        int start = tape[^1].Frame;
        RoomMessage.Spawn thief = tape.Select(sent => sent.Message).OfType<RoomMessage.Spawn>().First(made => made.Data is [< 0, ..]);
        object[] shot = [Vector4.Zero, DamageType.Bullet, (short)100, Vector4.Zero, (short)0, (byte)0, (short)0];
        for (int view = 1900; view < 1940; view++)
        {
            // Forty times, two frames apart, a thief is shot, removed and replaced under a new
            // view in one frame. The assignment in the third call makes the next pass aim at the
            // new one.
            Tell(start += 2, new RoomMessage.Call(thief.ViewID, nameof(Pawn.rpcOnTakeDamage), shot));
            Tell(start, new RoomMessage.Despawn(thief.ViewID));
            Tell(start, thief = thief with { ViewID = view });
        }
        for (int i = 0; i < 600; i++)
        {
            // The last thief then hides and shows himself in turn, frame by frame, which makes him
            // come and go for whoever checks what is inside of an area.
            ThiefFlags flags = i % 2 == 0 ? ThiefFlags.HideWholeBody : ThiefFlags.None;
            Tell(start + i, new RoomMessage.Call(thief.ViewID, nameof(Thief.rpcApplyFlags), [(long)flags]));
        }

        using var guest = new TestRound();
        Wire wire = Join(guest, Guest, seed: 1, tape, guestRole: GameRole.Sniper);
        guest.Stage.RunUntil(() => Clock.Frame > start + 600, seconds: 60);
        // He must have reported at least one pickup, or the budget would be kept merely because he
        // was silent. The kind of a signal is in its lowest byte.
        Assert.Contains(wire.Sent, sent =>
            sent.Message is RoomMessage.Event { Data: int signal } && (byte)signal == (byte)GameSignal.Pickup
        );
        AssertTheServerTakes(wire);

        void Tell(int frame, RoomMessage message) => tape.Add((frame, message with { Sender = Master }));
    }

    /// <summary>What he tells of himself must not end what has begun meanwhile.</summary>
    [Theory]
    [InlineData(ThiefAffliction.Affliction.Recover)]
    [InlineData(ThiefAffliction.Affliction.StandUp)]
    [InlineData(ThiefAffliction.Affliction.None)]
    public void WhoIsBlownDownAgainWhileHeGetsUpDoesNotLieThereForGood(ThiefAffliction.Affliction told)
    {
        using var round = new TestRound();
        Wire wire = Join(round, Master, seed: 1, []);
        round.RunUntil(GameState.Play);
        // Without the sniper nothing but the two blasts can knock him down.
        round.Controller.sniper!.Enabled = false;
        Thief own = round.Controller.localThief!.thief;
        own.health = own.maxHealth = 30_000;
        // From the lowest bits up: eight for the kind of signal, sixteen for the pawn's id, and
        // then the affliction he tells of.
        int signal = ((int)told << 16 | own.pawnID) << 8 | (int)GameSignal.Thief;

        Blow(own);
        // Waits until he has said this very thing of himself, and blows him down again at once, so
        // that his older word meets the newer fall.
        round.Stage.RunUntil(() => wire.Sent.Exists(sent => sent.Message is RoomMessage.Event { Data: int data } && data == signal));
        Blow(own);
        Assert.True(own.ragdoll.awake);
        // If the old word had ended the new affliction, he would lie there and never reach a
        // cover.
        round.Stage.RunUntil(() => own.inCover, seconds: 30);
    }

    /// <summary>
    /// Gives back a guest's round that is in play, on a tape with one second of the master's play.
    /// The caller owns it and must dispose of it.
    /// </summary>
    private static TestRound PlayAsGuest(out Wire wire)
    {
        List<(int Frame, RoomMessage Message)> tape = Record(round => round.Stage.Run(1));
        var guest = new TestRound();
        wire = Join(guest, Guest, seed: 1, tape);
        guest.RunUntil(GameState.Play, seconds: 60);
        return guest;
    }

    /// <summary>
    /// The blast is one unit to his side and takes a single point of health: it is meant to throw
    /// him down, not to kill him.
    /// </summary>
    private static void Blow(Thief thief) => thief.OnTakeDamage(DamageType.Explosion, 1, new Vector4(thief.position + Vector3.UnitX, 5));

    /// <summary>
    /// Puts what was sent through an Allowance with the server's own limits. Frames become
    /// milliseconds by the length of a fixed frame, so time runs as the sender had it, and a single
    /// refusal fails the test.
    /// </summary>
    private static void AssertTheServerTakes(Wire wire)
    {
        var allowance = new Allowance(Server.Limits.RoomFramesPerSecond, Server.Limits.RoomFrameBurst);
        Assert.All(wire.Sent, sent => Assert.True(allowance.Take((long)(sent.Frame * HeadlessHost.FixedFrame * 1000))));
    }

    private static RoomMessage.Spawn GuestsThief(List<(int Frame, RoomMessage Message)> tape) =>
        tape.Select(sent => sent.Message).OfType<RoomMessage.Spawn>().First(made => made.Data is [Guest, ..]);

    /// <summary>The guest's thief is made where nobody can walk.</summary>
    private static RoomMessage InTheAir(RoomMessage message) =>
        message is RoomMessage.Spawn { Data: [Guest, ..] } made ? made with { Position = made.Position + Vector3.Up * 11 } : message;

    /// <summary>
    /// It is late, all covers are taken, one of them by the sniper, who has shot what there is not; the guest is out, a second rifle is the
    /// room's, a dummy stands before the sniper's eye, and four more thieves are dead.
    /// </summary>
    private static void Lie(TestRound round)
    {
        // Sets the clock far ahead. A guest who believed it would take the round for over, or
        // nearly so.
        round.Controller.RaiseEvent(GameEvent.Ping, 1e6f, reliable: false, NetworkController.BROADCAST);
        // Cover 200 is in no level that the test knows, and the holder is no pawn of the round.
        // The next call gives an exit to the sniper, who cannot use one.
        round.Controller.roomView.Call(nameof(GameController.rpcLeaseResponse), RoomTargets.All, (byte)200, 30_000);
        round.Controller.roomView.Call(
            nameof(GameController.rpcLeaseResponse),
            RoomTargets.All,
            (byte)CoverPoint.exits[0].coverID,
            round.Controller.sniper!.roomView.ViewID
        );
        round.Controller.Signal(GameSignal.Sniper, 99 << 8);
        Thief guests = Thief.thieves.Find(thief => thief.gamePlayer.playerID == Guest)!;
        // Sent to the others alone, so the master's own round goes on with this thief as if
        // nothing had happened.
        guests.roomView.Call(nameof(Thief.rpcDoEscape), RoomTargets.Others, CoverPoint.exits[0].coverID);
        round.Controller.SpawnInScene(GameController.assets.sniper, Vector3.Up * 20, Quaternion.Identity, [Guest]);
        round.Controller.SpawnInScene("ThiefDecoy", Vector3.Up * 50, Quaternion.Identity, [100, 900f, 0, "mask_1"]);
        Thief bot = Thief.thieves.Find(thief => thief.gamePlayer.isImaginary)!;
        // The twins share the bot's player id. Each one is made, given a moment and then reported
        // dead, so the tape has as many deaths as a round has thieves while the true ones live.
        for (int i = 0; i < GameController.kNominalThiefCount; i++)
        {
            string template = Constants.ThiefAvatarList[0].prefab;
            SceneObject twin = round.Controller.SpawnInScene(
                template,
                bot.Object.Position,
                Quaternion.Identity,
                [bot.gamePlayer.playerID]
            )!;
            round.Stage.Run(0.2f);
            round.Controller.ThiefDied(twin.Get<Thief>()!, headshot: false);
        }
        round.Stage.Run(2);
    }

    [Theory]
    [InlineData("roofs", 3, false)]
    [InlineData("yard", 4, true)]
    public void AWholeRoundCrossesTheWireAndEndsTheSameForTheGuest(string level, int seed, bool isEventful)
    {
        List<(int Frame, RoomMessage Message)> tape;
        string[] onMaster;
        using (var round = new TestRound())
        {
            // This is the list that the wire goes on filling, so it is taken before the round is
            // played and is complete after it.
            tape = Join(round, Master, seed, [], level).Sent;
            if (isEventful)
                CauseWhatIsRare(round, tape);
            round.RunUntil(GameState.Over, seconds: 400);
            round.Stage.Run(1);
            // Fates reads static lists, so it has to be called before the master's round is
            // disposed of.
            onMaster = Fates();
        }

        using var guest = new TestRound();
        Wire wire = Join(guest, Guest, seed, tape, level);
        guest.Stage.RunUntil(() => Clock.Frame > tape[^1].Frame + 1, seconds: 400);
        Assert.Equal(onMaster, Fates());
        Assert.DoesNotContain(guest.Stage.Lines, line => line.Contains("dropped"));
        // OrderBy is stable: within a frame the master's messages stay ahead of the guest's, and
        // each side keeps its own order.
        List<(int Frame, RoomMessage Message)> said = [.. tape.Concat(wire.Sent).OrderBy(sent => sent.Frame)];
        // What stands under false must be empty, even when the messages come at twice the speed.
        Assert.Empty(Relay(said, speed: 2)[false]);

        // The server pays by what it has heard.
        var witness = new Server.RoundWitness(time: 0);
        // The witness hears the messages of both sides in order, without a round of its own, and
        // must come to the same escapes as the guest's round.
        said.ForEach(sent => witness.Hear(sent.Message, $"{sent.Message.Sender}", actor => $"{actor}"));
        Assert.All(GamePlayer.players.Where(seat => seat.isThief), seat =>
            Assert.Equal(seat.endState == GamePlayerEndState.Escaped, witness.EscapeOf($"{seat.playerID}") != null)
        );
    }

    /// <summary>
    /// Some calls are too rare for a seed to bring them about, so they are caused on purpose once
    /// play has begun. After 40 seconds each awaited name must be on the tape, or the comparison
    /// with the guest would leave it out unnoticed.
    /// </summary>
    private static void CauseWhatIsRare(TestRound round, List<(int Frame, RoomMessage Message)> tape)
    {
        round.RunUntil(GameState.Play);
        Desktop.RareEvents.Cause(round.Controller, seconds => round.Stage.Run(seconds));

        string[] awaited = ["rpcExplodeCharge", "rpcSetDefuseState", "rpcRevive", "rpcExpire", "rpcFailEscape", "rpcShowDamageEffect"];
        round.Stage.Run(40);
        // Messages that are no calls give null here, which does no harm, since it is merely taken
        // away from the names.
        Assert.Empty(awaited.Except(tape.Select(sent => (sent.Message as RoomMessage.Call)?.Method)));
    }

    /// <summary>
    /// The guest's own thief is left out, as he is driven by another peer in each round. The order
    /// of the thieves counts in the comparison; that of the covers does not, as their ids are
    /// sorted.
    /// </summary>
    private static string[] Fates() =>
        [
            .. Thief
                .thieves.Where(thief => thief.gamePlayer.playerID != Guest)
                .Select(thief => $"{thief.gamePlayer.endState} {thief.gamePlayer.cash} {thief.stolenMoney} {thief.health}"),
            $"covers {string.Join(' ', CoverPoint.all.Select(cover => cover.coverID).Order())}",
        ];

    /// <summary>
    /// Health, uses and escape of each bot, in the order of the thieves' list, so both peers must
    /// also have listed them alike.
    /// </summary>
    private static (int, int, bool)[] Bots() =>
        [
            .. Thief
                .thieves.Where(thief => thief.gamePlayer.isImaginary)
                .Select(thief => (thief.health, thief.gamePlayer.gadgetsUsed, thief.escaped)),
        ];
}
