/*
 * Plays rounds in which this process is the master, actor 1, while the guest, actor 2, exists only
 * as messages from the nested Wire. Join brings both into a room and starts the loading; Play goes
 * on through the two barriers, answering each in the guest's name, and switches the sniper off. A
 * test then queues what the guest or the server says, or calls a handler directly. What is queued
 * takes effect as the stage runs, so frames must pass before the result is checked. The Wire
 * answers entering, leaving, expelling and pings by itself.
 */
using System.Reflection;
using Content.Round;

namespace Heist.Tests;

/// <summary>This peer is the master of a room with one other player, whose side the test plays.</summary>
public sealed class TwoPeerTests : IDisposable
{
    private const int Guest = 2;

    private readonly TestRound round = new();
    private readonly Wire wire = new();

    /// <summary>
    /// Found anew at each use, from actor to seat to pawn. It can be used once the thieves are
    /// spawned; before that the lookup fails.
    /// </summary>
    private static Thief GuestsThief => Thief.FindWithPawnID(GamePlayer.FindPlayerWithPlayerID(Guest)!.pawnID)!;

    public void Dispose() => round.Dispose();

    [Fact]
    public void TheBarriersWaitForTheGuestAndOneWhoStopsAnsweringIsHandedToABot()
    {
        Join();
        // The guest has not said Wait, so three seconds do not lead past Ready. In the same way
        // ten seconds do not lead past Intro without his IntroOver.
        round.Stage.Run(3);
        Assert.Equal(GameState.Ready, round.Controller.state);
        wire.Say(GameEvent.Wait);
        round.Stage.Run(10);
        Assert.Equal(GameState.Intro, round.Controller.state);
        wire.Say(GameEvent.IntroOver);
        round.RunUntil(GameState.Play, 0.1f);

        round.Controller.sniper!.Enabled = false;
        GamePlayer seat = GamePlayer.FindPlayerWithPlayerID(Guest)!;
        Thief thief = Thief.FindWithPawnID(seat.pawnID)!;
        // As long as the pings are answered, the seat stays human, though the guest says nothing
        // else.
        round.Stage.Run(10);
        Assert.Equal((GamePlayerWho.Human, false), (seat.who, thief.isLocal));

        wire.Answers = false;
        // The test reports no departure. The missing pongs alone must cost him the seat within 8
        // seconds, and the bot then has 90 to bring the thief out.
        round.Stage.RunUntil(() => seat.didDisconnect, 8);
        round.Stage.RunUntil(() => thief.escaped, 90);
        // The drop time lies after the ten seconds in which he still answered.
        Assert.True(seat.isAI && seat.dropTime > 10);
    }

    [Fact]
    public void AConnectionChangesToTheModeThatWasLastAskedFor()
    {
        // The three turns cover the change in both directions, on the same wire.
        foreach (bool offline in (bool[])[false, true, false])
        {
            Connect(offline);
            Assert.Equal((true, offline), (RealtimeNetwork.IsConnected, RealtimeNetwork.OfflineMode));
        }
    }

    [Fact]
    public void AThiefWhosePlayerLeftBeforeItWasSpawnedIsPlayedByABot()
    {
        Join();
        // He goes before he has answered either barrier, so his leaving must also free the round
        // to go on to play.
        wire.Arrive(new RoomMessage.PlayerWent(Guest, MasterActor: 1));
        round.RunUntil(GameState.Play);
        Assert.IsType<ThiefBot>(GuestsThief.thiefController);
    }

    [Fact]
    public void SetPiecesGoByTheSharedClockHoweverLongThisPeerWasHeldUp()
    {
        Play();
        const float Period = 100;
        float seconds = 0;
        // Pose gets the share of the period that has passed; times 100 it is seconds again.
        round.Stage.Add().Add(new Content.Levels.Clockwork { Period = Period, Pose = (_, share) => seconds = share * Period });
        round.Stage.Step();

        float before = seconds;
        // The timestamp starts 1000 below int.MaxValue, so these 7000 ms carry it past the wrap.
        // The set piece must still go on by seven seconds, and the two frames that pass add
        // nothing of their own.
        wire.Timestamp += 7000;
        round.Stage.Step(2);
        Assert.Equal(7, seconds - before, tolerance: 0.001f);
    }

    [Fact]
    public void AServerThatNeverAnswersTheFarewellDoesNotHoldUpTheNextRound()
    {
        NetworkController network = Connect(offline: false);
        // The wire does nothing on Disconnect, so the farewell stays without an answer.
        network.Disconnect();
        RealtimeNetwork.IsDispatching = false;
        // No frame runs between this call and the check: the offline connection must be ready on
        // return.
        network.Connect(offline: true);
        Assert.Equal(NetworkConnectionState.ConnectedAndReady, network.connectionState);
    }

    [Fact]
    public void ARoomThatIsLostBeforeTheLevelStandsEndsTheRound()
    {
        // This runs when the players are assembled but no scene is loading yet. The room closes in
        // that gap, and the wire is silent to any new attempt to connect.
        Join(beforeLoading: () =>
        {
            wire.IsReachable = false;
            wire.Arrive(new RoomMessage.Closed(DisconnectCause.ClosedByServer));
            round.Stage.Step();
        });
        round.RunUntil(GameState.Over, 10);
        Assert.True(round.Controller.userEjectedFromRoom);
    }

    /// <summary>His own peer knows that he is dead when the answer comes, and never takes or gives back the cover.</summary>
    [Fact]
    public void WhoDiesWhileHeAsksForACoverKeepsNobodyOutOfIt()
    {
        Play();
        int view = round.Controller.roomView.ViewID;
        int pawn = GuestsThief.pawnID;
        wire.Arrive(new RoomMessage.Call(view, nameof(GameController.rpcAcquireLease), [(byte)200, pawn]) { Sender = Guest });
        round.Stage.Step(2);
        // The lease must be seen to exist first, or its absence below would prove nothing about
        // the death.
        Assert.True(round.Controller.GetLease(200, out _));
        wire.Arrive(new RoomMessage.Call(view, nameof(GameController.rpcThiefDied), [Guest, pawn, false]) { Sender = Guest });
        round.Stage.Step(2);
        Assert.False(round.Controller.GetLease(200, out _));
    }

    /// <summary>Others near it would stop short of a cover that is free, and he would take it back without asking.</summary>
    [Fact]
    public void WhoGoesElsewhereBeforeTheAnswerKeepsNobodyOutOfACover()
    {
        Play();
        Thief own = round.Controller.localThief!.thief;
        // Once he is in a cover, another one can be picked that is surely not his.
        round.Stage.RunUntil(() => own.inCover, 20);
        CoverPoint left = CoverPoint.all.Find(cover => cover != own.coverPoint)!;
        // The answer grants a cover in which he is not. It must leave no entry in the leases, as
        // he would have no reason to give it back.
        round.Controller.rpcLeaseResponse((byte)left.coverID, own.pawnID);
        Assert.DoesNotContain((byte)left.coverID, round.Controller.leases.Keys);
    }

    [Fact]
    public void AHitOnAnInheritedThiefCountsThoughTheSniperSawItAStrideBehind()
    {
        Play();
        Thief thief = GuestsThief;
        Tell(thief, money: 500, rests: true);
        // With the guest gone, his thief belongs to this peer, which now judges the hits on him.
        wire.Arrive(new RoomMessage.PlayerWent(Guest, MasterActor: 1));
        round.Stage.Run(1);

        // The sniper's picture is a metre off and a tenth of a second old.
        var seen = new Vector4(thief.Object.Position + Vector3.UnitX, round.Controller.gameTimer - 0.1f);
        thief.rpcOnTakeDamage(seen, DamageType.Bullet, Vq8.Health16.Encode(10), default, Vq8.Health16.Encode(thief.health), 0, cookie: -1);
        // The hit counts in full in spite of the metre.
        Assert.Equal(thief.maxHealth - 10, thief.health);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ACopyHoldsTheMoneyThatItsOwnerCounts(bool rests)
    {
        Play();
        Tell(GuestsThief, money: 396, rests);
        round.Stage.Run(4);
        // The money stays exactly at what the owner told, also after four seconds. While he does
        // not rest, the copy still shows a leak, but must not take it off the sum.
        Assert.Equal((396, rests), (GuestsThief.stolenMoney, GuestsThief.GetMoneyFxLeakRate() == 0));
    }

    /// <summary>The server pays for his own bag and those of the dead. He would see himself get out with more.</summary>
    [Fact]
    public void WhoTakesAFallenGuestsMoneyGetsNoMoreThanHeCanHaveHad()
    {
        const short Cookie = 100;
        Play();
        Thief own = round.Controller.localThief!.thief;
        int before = own.stolenMoney;
        // The damage is enough to kill him, and the cookie names the bag that he drops. The pickup
        // below must use the same one.
        object[] fall = [default(Vector4), DamageType.Bullet, short.MaxValue, default(Vector4), (short)0, (byte)0, Cookie];
        wire.Arrive(new RoomMessage.Call(GuestsThief.pawnID, nameof(Pawn.rpcOnTakeDamage), fall) { Sender = Guest });
        // He claims the largest sum there is, which must not be paid out.
        Tell(GuestsThief, money: int.MaxValue, rests: true);
        // The number holds the action above the lowest six bits and the taker's ID in them, so
        // player 1 adds 1 to the action times 64.
        round.Controller.Signal(GameSignal.Pickup, Cookie, (int)PickupAction.Pickup << 6 | own.gamePlayer.playerID);
        round.Stage.Step(2);
        // Only what the guest's persona was given in the line-up is added.
        Assert.Equal(before + GuestsThief.gamePlayer.persona.stolenMoney, own.stolenMoney);
    }

    /// <summary>He says himself how much health he has. His bag would count among those of the dead, which the server does not.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    public void NobodyIsDeadBeforeHeFalls(int health)
    {
        // This is set after the line-up and before the loading, while his thief does not exist
        // yet.
        Play(() => GamePlayer.FindPlayerWithPlayerID(Guest)!.persona.health = health);
        Thief own = round.Controller.localThief!.thief;
        int before = own.stolenMoney;
        // A bot is the one who is truly dead here. He offers as much as WithinLoot allows.
        Thief bot = round.Thieves.First(thief => thief.gamePlayer.isAI);
        (bot.health, bot.stolenMoney) = (0, GameController.WithinLoot(int.MaxValue));
        bot.GiveMoneyTo(own);
        // The gain is the bot's share alone. If the guest counted as dead, his share would raise
        // what can be had.
        Assert.Equal(before + bot.gamePlayer.persona.stolenMoney, own.stolenMoney);
        Assert.True(GuestsThief.health > 0);
    }

    /// <summary>A master client can take the bodies away. Nobody knows then how many bags lay there.</summary>
    [Fact]
    public void WhoTakesMoreMoneyLosesNoneThatHeHas()
    {
        Play();
        Thief own = round.Controller.localThief!.thief;
        Thief[] bots = [.. round.Thieves.Where(thief => thief.gamePlayer.isAI)];
        foreach (Thief bot in bots)
            Rob(bot);
        // Noted after the bots were robbed and before their bodies go.
        int before = own.stolenMoney;
        // Without the bodies, what the dead can have carried comes to less than he already holds.
        // That smaller sum must not become his new total.
        Array.ForEach(bots, bot => round.Controller.Despawn(bot.Object));
        round.Stage.Step(2);
        // The guest has nothing to give, so the second robbery can only leave the money alone or
        // lower it.
        GuestsThief.stolenMoney = 0;
        Rob(GuestsThief);
        Assert.Equal(before, own.stolenMoney);

        void Rob(Thief fallen)
        {
            fallen.health = 0;
            fallen.GiveMoneyTo(own);
        }
    }

    [Theory]
    [InlineData("sniffles_0", true)]
    [InlineData("bomb_4", false)]
    public void WhatAGuestSaysThatHeHasIsCatchingIfItIsAnIllness(string effect, bool isCatching)
    {
        Play();
        // The flag says diseased in both cases. The effect decides: sniffles_0 gives a disease,
        // bomb_4 none.
        object[] look = [(long)ThiefFlags.Diseased, (byte)0, NameHash.Of(effect)];
        wire.Arrive(new RoomMessage.Call(GuestsThief.pawnID, nameof(GuestsThief.rpcApplyFlags3), look) { Sender = Guest });
        round.Stage.Step(2);
        Assert.Equal(isCatching, GuestsThief.disease != null);
    }

    /// <summary>Nobody could draw the hundreds that a master client may have a thief put on.</summary>
    [Fact]
    public void AThiefWearsOneDisguiseAtATime()
    {
        Play();
        // With 200 in the extra slot, an empty bag cannot be the reason that only one disguise is
        // worn.
        GuestsThief.rpcAddAdditionalGadget("t_bush", level: 0, count: 200, activate: false);
        for (int i = 0; i < 20; i++)
        {
            // Even turns put the disguise on, odd ones take it off.
            var use = new GadgetActivationData(Thief.kMaxGadgets, active: i % 2 == 0, GadgetActivationFlags.None, salt: 0, netID: (short)i);
            wire.Arrive(
                new RoomMessage.Call(GuestsThief.pawnID, nameof(Thief.rpcSetGadgetActive), [use.ToBits(), (short)0]) { Sender = Guest }
            );
            round.Stage.Step(2);
            // Checked after each turn, so neither a second disguise nor one left over from the
            // turn before goes unseen.
            Assert.Equal(use.active ? 1 : 0, Scenes.FindAll<DisguiseGadget>().Count(prop => !prop.exploded));
        }
    }

    [Fact]
    public void AThiefBringsNoMines()
    {
        Play();
        GamePlayer seat = GuestsThief.gamePlayer;
        seat.persona.TakeGadgets([Constants.FindGadget("s_airdrop", 4), Constants.FindGadget("t_decoy", 0)]);
        GuestsThief.SetupGadgetWheel();
        // The sniper's gadget leaves its slot empty, and the decoy keeps the second place instead
        // of moving up.
        Assert.Equal([null, "t_decoy", null], GuestsThief.gadgetWheel.slots.Take(3).Select(slot => slot?.productID));
    }

    /// <summary>Hit as it lands, its cargo would otherwise lie there for those only who hear of it too late, and nobody could take it.</summary>
    [Fact]
    public void AParachuteFallsForEverybodyOrForNobody()
    {
        Play();
        var gadget = (ParachuteGadgetData)Constants.FindGadget("t_airdrop", 0)!;
        gadget.WarmUp();
        round.Controller.StartRoutine(Airdrop.Run(gadget, netID: 100, seed: 5, round.Controller.gameTimer, GuestsThief.DropParachute));
        round.Stage.RunUntil(() => SignalGrid.List<GadgetChute>().Count == 1, 5);

        SignalGrid.List<GadgetChute>()[0].OnTakeDamage(DamageType.Bullet, 1000, default);
        // The cargo is still there right after the hit. It goes within the next two frames, not in
        // the call itself.
        Assert.Single(SignalGrid.List<ThiefTrap>());
        round.Stage.Step(2);
        Assert.Empty(SignalGrid.List<ThiefTrap>());
    }

    [Fact]
    public void NoEffectThatAMateTellsOfStaysForEver()
    {
        Play();
        // Goes through the whole enum, so a new effect is tested without a change here.
        foreach (EffectType effect in Enum.GetValues<EffectType>())
            GuestsThief.rpcPlayEffect((int)effect);
        round.Stage.Run(10);
        // Only what hangs within the guest's thief counts; the comparison with true turns a null
        // into a no.
        Assert.DoesNotContain(round.Controller.lively.Keys, effect => (effect as SceneObject).Live()?.IsWithin(GuestsThief.Object) == true);
    }

    [Fact]
    public void WhoLeavesFirstAfterTheRoundHasNotDroppedOut()
    {
        Play();
        round.Controller.GameOver(4);
        wire.Arrive(new RoomMessage.PlayerWent(Guest, MasterActor: 1));
        round.Stage.Run(1);
        GamePlayer seat = GuestsThief.gamePlayer;
        // He left when the round was over, so his seat must neither go to a bot nor be marked as
        // disconnected.
        Assert.False(seat.isAI || seat.persona.ai || seat.didDisconnect);
    }

    [Fact]
    public void WhoGetsOutBeforeHeHearsOfTheEndIsNotArrested()
    {
        Play();
        round.Controller.GameOver(4);
        // The controller's view must keep its ID after the end, since the late call below is
        // addressed to it.
        Assert.Equal(GameController.VIEW_ID, round.Controller.roomView.ViewID);
        object[] escape = [GuestsThief.pawnID, 5];
        wire.Arrive(new RoomMessage.Call(GameController.VIEW_ID, nameof(GameController.rpcThiefEscaped), escape) { Sender = Guest });
        round.Stage.Run(1);
        // The escape came after GameOver and still counts, with the 5 that he reported as his
        // cash.
        Assert.Equal((GamePlayerEndState.Escaped, 5), (GuestsThief.gamePlayer.endState, GuestsThief.gamePlayer.cash));
    }

    /// <summary>The first level does not exist; in the other, the guest is never ready, or never through with the introduction.</summary>
    [Theory]
    [InlineData("nix", false)]
    [InlineData(GreyLevel.Name, false)]
    [InlineData(GreyLevel.Name, true)]
    public void EscapeLeadsOutOfARoundThatDoesNotBegin(string level, bool isGuestReady)
    {
        Join(level: level);
        if (isGuestReady)
            wire.Say(GameEvent.Wait);
        round.Stage.Run(20);
        // The round hangs by now in each of the three cases, and Escape is the one way out that is
        // tried.
        round.Stage.Press(Key.Escape);
        round.Stage.RunUntil(() => NetworkController.loadedLevelName == GameController.FRONT_END_SCENE, 10);
        Assert.Equal((FE.Noteable.EjectedFromRound, false), (FE.Director.entryEvent, RealtimeNetwork.InRoom));
        // The sound must be faded in again, or the front end would stay mute.
        Assert.Equal(1, AudioController.FindOrLoad().sfxFadeTarget);
        // The level that does not exist costs exactly one error. The other two cases must log
        // none.
        Assert.Equal(level == "nix" ? 1 : 0, round.Stage.TakeErrors().Length);
    }

    [Fact]
    public void AGuestHasNoMoreThanHisBagHoldsAndHisRunsFitTheReport()
    {
        Play();
        Thief thief = GuestsThief;
        // He has a single jammer, so the thousand uses below can be worth only one.
        thief.gadgetWheel.slots[0] = new GadgetSlot(Constants.FindGadget("t_jammer", 0)!, 1);
        // All of it is queued before a frame runs, so it arrives in one burst.
        for (int i = 0; i < 1000; i++)
        {
            wire.Arrive(new RoomMessage.Call(thief.pawnID, nameof(thief.rpcSetGadgetActive), [0x80, (short)0]) { Sender = Guest });
            wire.Arrive(new RoomMessage.Call(thief.pawnID, nameof(thief.rpcMoveSpeed), [-2e9f, -2e9f]) { Sender = Guest });
        }
        round.Stage.Step(3);
        Assert.Equal((1, 1), (thief.gamePlayer.gadgetsUsed, round.Controller.gameJamCount));
        // Some of his speeds are kept, but not a thousand of them.
        Assert.InRange(thief.gamePlayer.moveSpeeds.Count, 1, 200);
    }

    [Fact]
    public void NoCrewFillsTheLevelWithGifts()
    {
        Play();
        Thief thief = GuestsThief;
        // His bag would last for all the 100 uses. The 50 that are found below thus come from a
        // limit on gifts and not from an empty bag.
        thief.gadgetWheel.slots[0] = new GadgetSlot(Constants.FindGadget("t_stash", 0)!, 1000);
        for (int i = 0; i < 100; i++)
            wire.Arrive(new RoomMessage.Call(thief.pawnID, nameof(thief.rpcSetGadgetActive), [0x80, (short)0]) { Sender = Guest });
        round.Stage.Step(3);
        Assert.Equal(50, SignalGrid.List<ThiefTrap>().Count);
    }

    [Fact]
    public void AJammerThatNobodySwitchesOffDoesNotKeepTheRoundFromEnding()
    {
        Play();
        // No JamTimer(false) follows. The round must still be over at most 160 seconds after its
        // set duration.
        round.Controller.JamTimer(true);
        round.RunUntil(GameState.Over, GameController.parameters.duration + 160);
    }

    /// <summary>The others play on meanwhile, or wait for the end of the jammer.</summary>
    [Theory]
    [InlineData(false, 4)]
    [InlineData(true, 0)]
    public void AMasterWhoseGameHasStoodStillIsNotBehindForTheRestOfTheRound(bool isJammed, float played)
    {
        Play();
        round.Controller.gameJamCount = isJammed ? 1 : 0;
        round.Stage.Step();
        float before = round.Controller.gamePlayTimer;
        // A single step of four seconds stands for the pause. The play timer must take in all
        // four, or none of them while a jammer is on.
        World.Step(4);
        Assert.Equal(played, round.Controller.gamePlayTimer - before, tolerance: 0.01f);
    }

    [Theory]
    [InlineData("t_jammer", 3f, 1)]
    [InlineData("t_decoy", 50, 3f, 1, "mask_1")]
    public void WhatIsOverWhileItsOwnersLineIsDeadGoesWithHim(string id, params object[] data)
    {
        Play();
        Vector3 away = Vector3.Up * 50;
        Pawn thing = round.Controller.SpawnInScene(Constants.FindGadget(id, 0)!.assetName!, away, Quaternion.Identity, data)!.Get<Pawn>()!;
        thing.roomView.TransferOwnership(Guest);
        round.Stage.Run(5);
        // While the guest owns it, this peer does not end it, however long it has lasted.
        Assert.True(thing.IsAlive);

        wire.Arrive(new RoomMessage.PlayerWent(Guest, MasterActor: 1));
        round.Stage.Run(2);
        // With its owner gone the thing ends here, and a jammer gives back its jam as well.
        Assert.Equal((false, 0), (thing.IsAlive, round.Controller.gameJamCount));
    }

    [Fact]
    public void NotEvenTheSniperTakesSomebodyElsesSeat()
    {
        Play();
        // His seat now says sniper, so the role alone would not speak against the second spawn.
        GamePlayer.FindPlayerWithPlayerID(Guest)!.persona.role = GameRole.Sniper;
        Shooter? sniper = round.Controller.sniper;
        // Index counts from 0, so the thief comes as view 2001 and the sniper as 2002.
        foreach ((int view, string pawn) in new[] { Constants.ThiefAvatarList[0].prefab, GameController.assets.sniper }.Index())
            wire.Arrive(new RoomMessage.Spawn(2001 + view, Guest, pawn, default, Quaternion.Identity, [1]) { Sender = Guest });
        round.Stage.Run(1);
        // The number of thieves is unchanged and the sniper is the same object as before.
        Assert.Equal((GameController.kNominalThiefCount, sniper), (round.Controller.thieves.Count, round.Controller.sniper));
    }

    [Fact]
    public void AnothersBalloonRisesFromTheGroundAndFloatsAwayHereToo()
    {
        Play();
        GamePlayer.FindPlayerWithPlayerID(Guest)!.persona.role = GameRole.Sniper;
        // 2007, in the guest's thousand of view IDs.
        const int View = Guest * 1000 + 7;
        Vector3 ground = GuestsThief.Object.Position;
        Vector3 high = ground + Vector3.Up * 40;
        round.Controller.AwaitGadget("LureBalloon", static () => { });
        wire.Arrive(new RoomMessage.Spawn(View, Guest, "LureBalloon", ground, Quaternion.Identity, [0.1f, 0]) { Sender = Guest });
        // Each message names the final height, 40 metres up, from the start. The copy has three
        // seconds to rise there and may be a metre off.
        for (int i = 0; i < 30; i++)
        {
            wire.Arrive(new RoomMessage.State(View, [high, 0f, (short)0, (short)0]) { Sender = Guest });
            round.Stage.Run(0.1f);
        }
        Assert.Equal(high.Y, Scenes.Find<PopupGadget>()!.balloon.Object.Position.Y, tolerance: 1);
    }

    [Theory]
    [InlineData(500f)]
    [InlineData(-513f)]
    public void NoRocketBlindsASniperForTheWholeRound(float effect)
    {
        Play();
        Shooter sniper = round.Controller.sniper!;
        // Play has switched him off, and he must be active to be stunned.
        sniper.Enabled = true;
        round.Controller.SpawnInScene(
            "StunRocket",
            sniper.Object.Position + Vector3.UnitX,
            Quaternion.Identity,
            [20f, 20f, 0f, effect, 0f]
        );
        round.Stage.RunUntil(() => sniper.isStunned, seconds: 5);
        // Whatever the rocket says about its effect, the stun is over 16 seconds later.
        round.Stage.Run(16);
        Assert.False(sniper.isStunned);
    }

    [Fact]
    public void ARocketStaysForASniperWhoWasHeldUp()
    {
        Play();
        round.Controller.SpawnInScene("StunRocket", GuestsThief.Object.Position, Quaternion.Identity, [20f, 20f, 0f, 3f, 0f]);
        // The sniper now belongs to the guest, so it is his peer that may be behind.
        round.Controller.sniper!.roomView.TransferOwnership(Guest);
        round.Stage.RunUntil(() => Scenes.Find<RPG>() is { exploded: true }, seconds: 20);
        round.Stage.Run(9);
        // Nine seconds after the explosion the rocket is still there for him; at thirteen it must
        // be gone.
        Assert.NotNull(Scenes.Find<RPG>());
        round.Stage.Run(4);
        Assert.Null(Scenes.Find<RPG>());
    }

    [Fact]
    public void EveryRemoteCallComesOutOfTheWireAsItWentIn()
    {
        RoomTypeExtension.Register();
        // The calls are found by reflection, so a new one is tested without a change here.
        // GetMethods gives public methods, inherited ones too, and some may be tried twice.
        IEnumerable<MethodInfo> calls = typeof(GameController)
            .Assembly.GetTypes()
            .SelectMany(type => type.GetMethods())
            .Where(method => method.IsDefined(typeof(RemoteCallAttribute), inherit: false));
        Assert.All(calls, method =>
        {
            // A RoomMessageInfo is not among the arguments that are sent, so no sample is made for
            // it.
            object?[] sent =
            [
                .. method.GetParameters().Where(p => p.ParameterType != typeof(RoomMessageInfo)).Select(p => Sample(p.ParameterType)),
            ];
            var arrived = (RoomMessage.Call)RoomCodec.Decode(RoomCodec.Encode(new RoomMessage.Call(1, method.Name, sent)));
            Assert.Equal(sent, arrived.Arguments);
        });

        // 77 fits into a byte as well as into larger numbers, and turns into true for a bool.
        // Enums travel as their underlying number. A type that Convert cannot make throws here and
        // needs a branch of its own.
        static object Sample(Type type) =>
            type == typeof(Vector3) ? new Vector3(1, -2, 0.5f)
            : type == typeof(Vector4) ? new Vector4(1, -2, 0.5f, 1000)
            : Convert.ChangeType(77, type.IsEnum ? type.GetEnumUnderlyingType() : type, provider: null);
    }

    private void Tell(Thief thief, int money, bool rests)
    {
        // His position is sent as it is, so the state changes only his money and whether he rests.
        wire.Arrive(new RoomMessage.State(thief.pawnID, [money, rests, thief.Object.Position]) { Sender = Guest });
        round.Stage.Run(0.2f);
    }

    private void Play(Action? beforeLoading = null)
    {
        Join(beforeLoading);
        // The master waits for the guest at both barriers, so each needs its answer. The second is
        // said when the intro has begun.
        wire.Say(GameEvent.Wait);
        round.RunUntil(GameState.Intro);
        wire.Say(GameEvent.IntroOver);
        round.RunUntil(GameState.Play);
        // A sniper who shoots would change the health and money that the tests compare.
        round.Controller.sniper!.Enabled = false;
    }

    private NetworkController Connect(bool offline) => round.Connect(wire, offline);

    private void Join(Action? beforeLoading = null, string level = GreyLevel.Name) => round.Join(wire, beforeLoading, level);

    /// <summary>
    /// Stands for the server and for the guest at once. Answers are put into the inbox and not
    /// handled within Send, so the peer gets them when it next asks.
    /// </summary>
    private sealed class Wire : IRoomTransport
    {
        private readonly Queue<RoomMessage> inbox = [];

        /// <summary>
        /// When false, pings get no pong, but what the test queues still arrives.
        /// </summary>
        public bool Answers { get; set; } = true;

        public RoomStatistics Statistics => default;

        public bool IsReachable { get; set; } = true;

        /// <summary>It is about to wrap.</summary>
        public int Timestamp { get; set; } = int.MaxValue - 1000;

        public void Arrive(RoomMessage message) => inbox.Enqueue(message);

        public void Disconnect() { }

        public void Say(GameEvent code, object? data = null) => inbox.Enqueue(new RoomMessage.Event((byte)code, data) { Sender = Guest });

        public void Connect(RoomSettings settings, string version)
        {
            // A server out of reach sends no refusal; the caller just hears nothing.
            if (!IsReachable)
                return;
            inbox.Enqueue(new RoomMessage.Connected());
            inbox.Enqueue(new RoomMessage.MasterServerReached());
        }

        public void Send(RoomMessage message, RoomSendOptions? receivers = null, bool reliable = true)
        {
            // What matches no case, such as a remote call or a state, is dropped.
            switch (message)
            {
                case RoomMessage.Enter enter:
                    var guest = new RoomPlayer(Guest) { CustomProperties = { ["uid"] = "guest", ["kuki"] = 7 } };
                    // This peer enters as actor 1 and master, with the guest already there. His
                    // uid and kuki are the publicID and cookie that TestRound.Join gives the first
                    // seat.
                    inbox.Enqueue(new RoomMessage.Entered(new Room(enter.Name, enter.Options), true, 1, 1, [guest]));
                    break;
                // This case must come before the next one: an answered ping does not return to its
                // sender, an unanswered one does if it was a broadcast.
                case RoomMessage.Event { Code: (byte)GameEvent.Ping } ping when Answers:
                    Say(GameEvent.Pong, ping.Data);
                    break;
                // A broadcast reaches its sender too, marked as coming from actor 1.
                case RoomMessage.Event when receivers == NetworkController.BROADCAST:
                    inbox.Enqueue(message with { Sender = 1 });
                    break;
                case RoomMessage.Leave:
                    inbox.Enqueue(new RoomMessage.Left());
                    break;
                case RoomMessage.Expel expel:
                    // An expelled guest is reported like one who left by himself, so both end in
                    // the same message.
                    inbox.Enqueue(new RoomMessage.PlayerWent(expel.Actor, MasterActor: 1));
                    break;
            }
        }

        public bool TryReceive(out RoomMessage message) => inbox.TryDequeue(out message!);
    }
}
