/*
 * Thieves in a QuietRound are put through blasts, frost, poison, disguises, burrows, taunts and
 * contested covers, and must come out able to play on. Most tests act on the round's first thief
 * through Send, Use and Afflict, which come from QuietRound by static import, and then run the
 * stage until a state is reached. The second thief serves as a rival or as the untouched model for
 * comparison. AssertWhole is the common closing check; it sends the thief out through the exit, so
 * nothing that needs him in play can follow it.
 */
using static Heist.Tests.QuietRound;
using static Heist.ThiefAffliction;

namespace Heist.Tests;

/// <summary>What befalls a thief, and how it gets over it.</summary>
public sealed class ThiefTests : IDisposable
{
    private readonly QuietRound round = new();

    private TestStage Stage => round.Stage;

    /// <summary>
    /// Shares its name with its type. The compiler picks the property or the class by the member
    /// used, so Thief.health means this thief.
    /// </summary>
    private Thief Thief => round.First;

    public void Dispose() => round.Dispose();

    /// <summary>As the store says of a bush. The slippers change nothing that a sniper sees.</summary>
    [Theory]
    [InlineData("t_slippers", true)]
    [InlineData("t_bush", false)]
    public void ABotSniperShootsAtARunningThiefButNeverAtARunningBush(string gadget, bool isShotAt)
    {
        // Enough to survive the bot's fire for both legs, so that an early death does not cut the
        // trial short.
        Thief.maxHealth = Thief.health = 10_000;
        Use(Thief, 0, gadget);
        Stage.Run(1);
        // QuietRound has left the bot switched off. It is woken only after the gadget has been in
        // use for a second, so that no shot at him undisguised can count.
        round.Game.sniper!.Enabled = true;
        // Each leg picks the farthest cover anew from where he is by then, which keeps him in the
        // open for most of the time.
        for (int leg = 0; leg < 2; leg++)
        {
            SendFar(Thief);
            Stage.Run(4.5f);
        }
        Assert.Equal(isShotAt, round.Game.sniper.totalShotsFired > 0);
    }

    /// <summary>
    /// The sniffles come first, so that the blast meets a thief who is already ill; AssertWhole
    /// then requires the disease to be gone.
    /// </summary>
    [Fact]
    public void ABlastThrowsHimDownAndHeGetsUpDazedAndRunsForCover()
    {
        round.SetRunning(Thief);
        Afflict(Thief, "sniffles_0");
        Stage.Step();
        Afflict(Thief, "blast_0");
        Assert.True(Thief.ragdoll.awake && Thief.isAlive);

        List<(Affliction, bool)> phases = [];
        Stage.RunUntil(
            () =>
            {
                // Recorded before the test for cover, so that the phase in which he arrives is in
                // the list too.
                phases.Add((Thief.affliction.Current, Thief.isInjured));
                return Thief.inCover;
            },
            30
        );

        // Distinct keeps the first sighting of each pair in order, so a phase lasting a hundred
        // frames counts once. He may be injured only while he recovers, neither when he lies nor
        // when he stands up.
        Assert.Equal(
            [(Affliction.Down, false), (Affliction.Recover, true), (Affliction.StandUp, false), (Affliction.None, false)],
            phases.Distinct()
        );
        AssertWhole();
    }

    /// <summary>
    /// The loop waits for afflictions and frost to pass but not for gadgets, so a later ordeal may
    /// begin while an earlier gadget is still at work. With knockedOut, a blast strikes in the
    /// middle of each.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FrozenShrunkDisguisedAndBuriedHeComesOutWhole(bool knockedOut)
    {
        Thief.health = 10_000;
        // The gadgets take separate slots, so that one still running is not overwritten by the
        // next.
        Action[] ordeals =
        [
            () => Afflict(Thief, "freeze_0"),
            () => Use(Thief, 0, "t_shrink"),
            () => Use(Thief, 1, "t_bush"),
            () => Use(Thief, 2, "t_burrow"),
        ];
        foreach (Action ordeal in ordeals)
        {
            ordeal();
            Stage.Run(1);
            // Makes sure that something has hold of him, or the test could pass because nothing
            // had happened.
            Assert.True(Thief.isFrozen || Thief.activeGadgets != 0);
            if (knockedOut)
                Afflict(Thief, "blast_0");
            Stage.RunUntil(() => !Thief.AnyAffliction && !Thief.isFrozen, 20);
        }

        Stage.RunUntil(() => Thief.activeGadgets == 0, 60);
        Stage.Run(3);
        AssertWhole();
    }

    /// <summary>
    /// The thumper drives him out of the first burrow, and the second is used while he is still
    /// climbing out, so that the end of one and the start of the other overlap.
    /// </summary>
    [Fact]
    public void DiggingInAgainWhileHeEmergesDoesNotRootHimToTheSpot()
    {
        Use(Thief, 0, "t_burrow");
        Stage.RunUntil(() => Thief.isUsingGroundhog);
        Afflict(Thief, "thumper_0");
        Stage.RunUntil(() => Thief.isExitingGroundhog);
        Use(Thief, 1, "t_burrow");

        Stage.RunUntil(() => Thief.activeGadgets == 0, 30);
        Stage.Run(3);
        // Looked at before AssertWhole sets him moving again.
        Assert.Equal(AgentMode.Disabled, Thief.thiefController!.agentMode);
        AssertWhole();
    }

    /// <summary>
    /// The thumper comes when the oil has less than 0.2 seconds left, so that it runs out during
    /// his climb. He gets no new order after SetRunning; reaching the exit shows that he took up
    /// his old way by himself.
    /// </summary>
    [Fact]
    public void HeRunsOnWhenTheOilLetsGoOfHimWhileHeEmerges()
    {
        round.SetRunning(Thief);
        Use(Thief, 0, "t_burrow");
        Stage.RunUntil(() => Thief.isUsingGroundhog);
        Afflict(Thief, "oil_0");
        Stage.RunUntil(() => Thief.thiefController!.effects[0].remainingTime < 0.2f);
        Afflict(Thief, "thumper_0");

        Stage.RunUntil(() => Thief.escaped, 90);
    }

    /// <summary>
    /// After the first Send he is told nothing more, so he must find the last steps to the exit
    /// himself. The high health keeps the two blasts from killing him.
    /// </summary>
    [Fact]
    public void HeGetsOutThoughHeIsBlownDownFrozenAndBlownDownAgainRightBesideTheExit()
    {
        CoverPoint exit = CoverPoint.exits[0];
        Thief.health = 10_000;
        Send(Thief, exit);
        Stage.RunUntil(() => Vector3.Distance(Thief.position, exit.Object.Position) < 2.3f, 90);
        Afflict(Thief, "blast_0");
        Stage.RunUntil(() => Thief.isInjured, 10);
        Afflict(Thief, "freeze_0");
        Stage.RunUntil(() => Thief.isFrozen);
        Stage.RunUntil(() => !Thief.isFrozen, 10);
        // A moment after the thaw, so that the second blast catches him when he has barely begun
        // to move again.
        Stage.Run(0.2f);
        Afflict(Thief, "blast_0");

        Stage.RunUntil(() => Thief.escaped, 20);
    }

    /// <summary>
    /// All sounds are stopped and every source is then filled with another clip, so whichever
    /// source the taunt had used now plays something else. Ending the taunt must not silence it.
    /// </summary>
    [Fact]
    public void TheEndOfATauntLeavesOtherSoundsAlone()
    {
        AudioController audio = round.Game.audio;
        Thief.thiefController!.Taunt(true, false);
        Stage.RunUntil(() => Thief.isTaunting);
        audio.StopAll();
        // Mixer.Rate samples last one second, well beyond the 0.2 seconds run below, so a source
        // missing by then was stopped and had not simply finished.
        var second = new SoundClip(new short[Mixer.Rate]);
        int[] hums =
        [
            .. Enumerable
                .Range(0, AudioController.kMaxSources)
                .Select(_ => audio.PlayAt(audio.dubBus, second, Vector3.Zero, 0, 0, 1, 1, loop: false, 0)),
        ];

        Thief.thiefController.Taunt(false, false);
        Stage.Run(0.2f);
        Assert.All(hums, hum => Assert.NotNull(audio.GetSource(hum)));
    }

    /// <summary>
    /// Two kinds of poison must leave a single effect, or slowness and damage would add up. The
    /// antidote ends it and also wards off the dose that follows 0.2 seconds later.
    /// </summary>
    [Fact]
    public void PoisonSlowsAndHurtsOnceHoweverOftenItIsMetUntilAnAntidoteEndsIt()
    {
        Afflict(Thief, "poison_0");
        Afflict(Thief, "poison_1");
        Stage.Run(2);
        Assert.True(Thief.isPoisoned && Thief.travelSlow && Thief.health < Thief.maxHealth);
        Assert.Single(Thief.thiefController!.effects);

        Use(Thief, 0, "t_antidote");
        Stage.Run(0.2f);
        Afflict(Thief, "poison_0");
        Stage.Run(0.2f);
        Assert.False(Thief.isPoisoned || Thief.travelSlow);
    }

    /// <summary>
    /// The setters only note what is wanted; animator, link and disease change when ApplyFlags
    /// runs.
    /// </summary>
    [Fact]
    public void FlagsShowOnlyOnceTheyAreSentAndAFlushShowsThemAllAgain()
    {
        Thief.SetHandsUp(true);
        Thief.SetOffMeshLinkType(OffMeshLinkCurvesType.Vault1m);
        Thief.SetDiseased(true, NameHash.Of("sniffles_0"));
        Assert.False(Thief.state.HandsUp || Thief.inOffMeshLink || Thief.isDiseased);

        Thief.ApplyFlags();
        Assert.True(Thief.animator.GetBool("HandsUp") && Thief.disease != null);
        Assert.Equal((3, NameHash.Of("sniffles_0")), (Thief.animator.GetInt("LinkType"), Thief.diseaseHash));

        // The short call leaves link and disease alone, and touches only what has changed.
        Thief.animator.SetBool("HandsUp", false);
        // HandsUp was cleared in the animator alone, so the flags sent differ from the last ones
        // only by Panic. That HandsUp stays false shows that unchanged flags are not written
        // again.
        Thief.rpcApplyFlags((long)(Thief.state.flags | ThiefFlags.Panic));
        Assert.Equal((true, false, true), (Thief.animator.GetBool("Panic"), Thief.animator.GetBool("HandsUp"), Thief.inOffMeshLink));

        SceneObject? cloud = Thief.disease;
        // With the flush asked for, the next call writes unchanged flags as well and so restores
        // HandsUp. The disease must keep its cloud and not grow a second one.
        Thief.state.flushFlags = true;
        Thief.ApplyFlags();
        Assert.True(Thief.animator.GetBool("HandsUp") && Thief.disease == cloud);
    }

    /// <summary>
    /// Each of the four calls must log exactly one error: one that passed in silence, or logged
    /// twice, would upset the count.
    /// </summary>
    [Fact]
    public void CallsThatNameNoGadgetOrEffectAreLoggedAndChangeNothing()
    {
        Thief.rpcSetGadgetActive(new GadgetActivationData(15, true, GadgetActivationFlags.None, 0).ToBits(), 0);
        Thief.rpcSelectSurprise(0, 99);
        Thief.rpcBigHead(12345, true);
        round.Game.sniper!.rpcDamageFx(Vector3.Zero, Vector3.Up, 0, 77, 1);

        Assert.Equal(4, Stage.TakeErrors().Length);
        AssertWhole();
    }

    /// <summary>
    /// The scale is checked after every call, because growth that multiplied each time would pass
    /// the limit only after several.
    /// </summary>
    [Fact]
    public void NoNumberOfBigHeadsHidesTheLevel()
    {
        for (int i = 0; i < 12; i++)
        {
            Thief.rpcBigHead(NameHash.Of("bighead_0"), true);
            Assert.InRange(Thief.headBone.LocalScale.X, 1, 5);
        }
    }

    /// <summary>
    /// While the lease is denied he stands between 1.5 and 4 away from the cover. He is not sent
    /// again when it falls free, so moving in within the time allowed must be his own doing.
    /// </summary>
    [Fact]
    public void HeWaitsInPanicBeforeATakenCoverAndMovesInWhenItIsLeft()
    {
        CoverPoint taken = round.Second.coverPoint!;
        Send(Thief, taken);
        Stage.RunUntil(() => Thief.isInPanic, 30);
        Stage.Run(2);
        Assert.Equal((LeaseStatus.Denied, false), (Thief.leaseStatus, Thief.inCover));
        Assert.InRange(Vector3.Distance(Thief.position, taken.GroundPosition), 1.5f, 4);

        Send(round.Second, CoverPoint.exits[0]);
        Stage.RunUntil(() => Thief.inCover, 5);
        Assert.True(taken.leaser == Thief.thiefController && !Thief.isInPanic);
    }

    [Fact]
    public void ABotAvoidsTheCoverThatAnotherWantsAndLooksBeyondThoseThatHaveFallen()
    {
        var bot = (ThiefBot)Thief.thiefController!;
        // Without fuzz the choice follows the bot's own ranking, so the first pick can serve as
        // the best one in what follows.
        bot.SetThiefBotDef(new ThiefBotDef { destinationFuzz = 0 });
        CoverPoint[] ways = Thief.coverPoint!.destinations;
        bot.SelectNextCoverPoint();
        CoverPoint best = bot.botNextCover!;

        // The table is shared by all bots. This entry makes it look as if the second thief were
        // heading for the same cover, so the bot must settle for another of its ways.
        ThiefBot.thiefDesiredDestinations[round.Second] = best;
        bot.SelectNextCoverPoint();
        Assert.Contains(bot.botNextCover, ways.Except([best]));

        // With every direct way gone, the search has to go one step further, to the destinations
        // of those destinations.
        Array.ForEach(ways, way => way.Object.Active = false);
        bot.SelectNextCoverPoint();
        Assert.Contains(bot.botNextCover, ways.SelectMany(way => way.destinations));
    }

    /// <summary>
    /// Both run for an exit with room for one. Whoever comes late asks once more and must be turned
    /// away into a cover, still in the game, while the exit is closed and the count stays at one.
    /// </summary>
    [Fact]
    public void AnExitLetsOutNoMoreThanItHasRoomFor()
    {
        CoverPoint exit = CoverPoint.exits[0];
        exit.escapesRemaining = 1;
        Send(Thief, exit);
        Send(round.Second, exit);
        Stage.RunUntil(() => Thief.escaped || round.Second.escaped, 90);
        Thief late = Thief.escaped ? round.Second : Thief;

        late.rpcTryToEscape(exit.coverID);
        Stage.RunUntil(() => late.inCover, 60);
        Assert.Equal((false, true, 1), (exit.Object.Active, late.inGame, round.Game.thievesEscaped));
    }

    /// <summary>Of a sprint, in seconds, for a mask without the dodge bonus and one with it.</summary>
    [Theory]
    [InlineData("mask_1", 0, 0.1f)]
    [InlineData("mask_10", 0.5f, 1)]
    public void ADodgeBuysSoMuch(string mask, float least, float most)
    {
        // He has to be running before the dodge. Adrenaline is emptied only afterwards, so that
        // what is found at the end comes from the dodge.
        round.SetRunning(Thief);
        (Thief.maskInfo, Thief.adrenaline) = (Constants.FindMask(mask), 0);
        Thief.thiefController!.DoDodge();
        Stage.RunUntil(() => Thief.isInDodgeAnim, 1);
        Thief.EndDodge();
        Stage.RunUntil(() => !Thief.isInDodgeAnim, 2);

        // Dividing by what a sprint drains in a second turns adrenaline into seconds: 30 at a
        // drain of 40 gives 0.75, which suits the mask with the bonus and is too much for the
        // other.
        Assert.InRange(Thief.adrenaline / GameController.parameters.adrenalineRunDrain, least, most);
    }

    /// <summary>
    /// The stages build on one another: in cover the money stays, the taunt brings him out where it
    /// drips and fills his adrenaline, and the sprint uses that up until he can sprint no more.
    /// </summary>
    [Fact]
    public void TauntingFillsTheAdrenalineThatASprintSpendsAndMoneyDripsOnlyOutsideCover()
    {
        int money = Thief.stolenMoney;
        Stage.Run(2);
        Assert.Equal(money, Thief.stolenMoney);

        Thief.thiefController!.Taunt(true, false);
        Stage.RunUntil(() => Thief.adrenaline >= Thief.maxAdrenaline);
        Assert.True(Thief.stolenMoney < money && Vector3.Distance(Thief.position, Thief.coverPoint!.GroundPosition) > 0.5f);

        round.SetRunning(Thief);
        Assert.True(Thief.sprinting && Thief.adrenaline < Thief.maxAdrenaline);
        Stage.RunUntil(() => Thief.adrenaline == 0);
        Stage.Run(1);
        Assert.False(Thief.sprinting);
    }

    /// <summary>
    /// Both are requested with no frame between them, so the second comes while his hands are full.
    /// It must be dropped and not queued, which leaves its count at one.
    /// </summary>
    [Fact]
    public void OfTwoGadgetsAtOnceHeReadiesTheFirstAndThenHasHisHandsFree()
    {
        GadgetSlot[] slots = [new(Constants.FindGadget("t_fizz", 0)!, 1), new(Constants.FindGadget("t_pulse", 0)!, 1)];
        // The wheel receives the same slot objects that the array holds, so the counts read below
        // are the wheel's own.
        slots.CopyTo(Thief.gadgetWheel.slots, 0);
        Thief.thiefController!.PrepareGadget(0);
        Thief.thiefController.PrepareGadget(1);
        Stage.Run(5);

        Assert.Equal((0, 1, false), (slots[0].numRemaining, slots[1].numRemaining, Thief.isWorking));
    }

    /// <summary>
    /// Taunting in the frame of arrival must not jerk him to another spot. No frame may move him by
    /// more than 0.25.
    /// </summary>
    [Fact]
    public void WhoeverMocksTheSniperOnArrivalStepsOutFromWhereHeIs()
    {
        round.SetRunning(Thief);
        Send(Thief, CoverPoint.FindClosest(Thief.position)!);
        Stage.RunUntil(() => Thief.inCover);
        Thief.thiefController!.Taunt(true, false);
        for (int frame = 0; frame < 30; frame++)
        {
            Vector3 before = Thief.Object.Position;
            Stage.Step();
            Assert.InRange(Vector3.Distance(before, Thief.Object.Position), 0, 0.25f);
        }
    }

    [Fact]
    public void WhoeverSetsOutRightAfterATauntTurnsNoFasterThanHisLegs()
    {
        Thief.thiefController!.Taunt(true, false);
        Stage.Run(1);
        Thief.thiefController.Taunt(false, false);
        Stage.Run(0.08f);
        // The cover facing most nearly the opposite way forces the greatest turn. Snapping round
        // by 170 degrees in one frame would fail, where 15 degrees a frame takes twelve frames.
        Send(Thief, CoverPoint.all.MaxBy(cover => Rotations.Angle(cover.Object.Rotation, Thief.Object.Rotation))!);
        for (int frame = 0; frame < 10; frame++)
        {
            Quaternion before = Thief.Object.Rotation;
            Stage.Step();
            Assert.InRange(Rotations.Angle(before, Thief.Object.Rotation), 0, 15);
        }
    }

    /// <summary>
    /// A disguise and a burrow both interfere with a thief's colliders; afterwards the trigger must
    /// still notice him come and go.
    /// </summary>
    [Theory]
    [InlineData("t_barrel")]
    [InlineData("t_burrow")]
    public void AnAreaKnowsWhoIsInsideWhateverHeHasBeenThere(string gadget)
    {
        // With his controller off he does not walk away, so only the moving area decides whether
        // he is inside.
        Thief.thiefController!.Enabled = false;
        SceneObject area = Stage.Add();
        area.Position = Thief.position;
        area.Add(new SphereCollider { IsTrigger = true, Radius = 4 });
        Doorman doorman = area.Add<Doorman>();
        area.Add(
            new AreaTrigger
            {
                expectAgentParam = false,
                triggerLimit = -1,
                listener = doorman,
            }
        );
        Stage.Run(0.2f);

        Use(Thief, 0, gadget);
        Stage.Run(3);
        // Both exits are called in either case, though only one matches the gadget in use.
        Thief.thiefController.ExitDisguise();
        Thief.thiefController.ExitGroundhog();
        Stage.Run(8);
        foreach (bool isInside in (bool[])[true, false, true])
        {
            // The area moves and not the thief. Lifted by 50 with a radius of 4 it is well clear
            // of him, and the last round shows that he can be noticed again after leaving.
            area.Position = Thief.position + (isInside ? default : Vector3.Up * 50);
            Stage.Run(0.1f);
            Assert.Equal(isInside, doorman.Inside.Contains(Thief.Object));
        }
    }

    /// <summary>Looks as the others do, and can still run.</summary>
    private void AssertWhole()
    {
        Assert.Equal((Vector3.One, Vector3.One, 1f), (Thief.Object.LocalScale, Thief.headBone.LocalScale, Thief.walkRunMultiplier));
        // Crouching and exhaustion are left out, because a healthy thief in cover may show either.
        Assert.Equal(ThiefFlags.None, Thief.state.GetMaskedValue(~(ThiefFlags.Crouch | ThiefFlags.Exhausted)));
        Assert.All(Thief.colliders, part => Assert.True(part.collider.Enabled));
        Assert.True(Thief.maskRenderer!.Enabled && Thief.animator.Enabled && Thief.ragdoll.sleeping && Thief.disease == null);
        // The second thief has been through nothing, so his shader is the one that the first must
        // have got back.
        Assert.Equal(round.Second.characterRenderer.Material!.Shader, Thief.characterRenderer.Material!.Shader);
        Assert.Equal(new Vector4(0, 0, 1, 0), Thief.characterRenderer.Properties.GetVector("_ConcealmentMask"));
        // Escaping is the proof that he can still move, and it takes him out of the game.
        Send(Thief, CoverPoint.exits[0]);
        Stage.RunUntil(() => Thief.escaped, 90);
    }

    private sealed class Doorman : GameAgent
    {
        /// <summary>
        /// As a set it ignores a repeated entry, and a single exit removes him.
        /// </summary>
        public HashSet<SceneObject> Inside { get; } = [];

        public override void OnAreaTriggerEnter(SceneObject other) => Inside.Add(other);

        public override void OnAreaTriggerExit(SceneObject other) => Inside.Remove(other);
    }
}
