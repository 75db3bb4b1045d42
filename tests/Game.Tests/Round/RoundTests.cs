/*
 * Runs rounds through their states, Ready, Wait, Intro, Play, Over and Raze, and checks what they
 * do and what they leave. TestRound starts them, RunUntil advances to a state within a time limit,
 * and Finish plays the rest and returns the result by seats. Some tests let the round play itself;
 * others use PlayStill and then cause each event by hand. Scenes, handlers and object lists are
 * static, so a round that fails to clear them would affect the next one, which Leftovers is there
 * to detect.
 */
namespace Heist.Tests;

/// <summary>Whole rounds, from the order to the front end.</summary>
public sealed class RoundTests : IDisposable
{
    private readonly TestRound round = new();

    public void Dispose() => round.Dispose();

    [Fact]
    public void RoundsInARowPassAllStatesAndLeaveNothingBehind()
    {
        // Three rounds follow each other on one stage, so anything left by the first shows up in
        // the second. The log is cleared each time to count only the states of the current round.
        foreach (int seed in (int[])[1, 2, 3])
        {
            round.Stage.Lines.Clear();
            Rehearsal.Start(TestRound.Order(seed: seed) with { Outfit = TestRound.Armed });
            RoundResult result = round.Finish();

            Assert.Equal(
                ["Ready", "Wait", "Intro", "Play", "Over", "Raze"],
                round.Stage.Lines.Where(line => line.Contains("Round state")).Select(line => line.Split(' ')[^1])
            );
            Assert.Equal("bank", Assert.Single(Scenes.Open).Name);
            Assert.All(result.Seats.Where(seat => seat.isThief), seat => Assert.True(seat.hasEndState));
            Assert.Empty(Leftovers());
        }
    }

    /// <summary>
    /// Here the room is lost while the players are still being waited for. The controller must be
    /// gone within 30 seconds, and nothing may be logged as an error.
    /// </summary>
    [Fact]
    public void AThiefWhoLosesTheRoomBeforeTheIntroIsSentHomeWithoutAnError()
    {
        Rehearsal.Start(TestRound.Order(GameRole.Thief));
        round.RunUntil(GameState.Wait);
        round.Stage.Run(0.5f);

        RealtimeNetwork.LeaveRoom();
        round.Stage.RunUntil(() => round.Controller == null, 30);

        Assert.Equal(0, Log.ErrorCount);
    }

    [Fact]
    public void TheIntroWaitsShowsThreeViewsAndSetsTheThievesOffAtItsSecondSecond()
    {
        Rehearsal.Start(TestRound.Order());
        round.RunUntil(GameState.Wait);
        float waitingSince = Clock.Time;
        round.RunUntil(GameState.Intro);
        Assert.InRange(Clock.Time - waitingSince, 1.5f, 1.6f);

        Thief thief = round.Thieves[0];
        Vector3 start = thief.Object.Position;
        foreach (IntroCamView view in round.Controller.introCam!.views)
        {
            // This is checked as each view begins, at 0, 1 and 2 seconds, so the thief must still
            // stand at his start when the third view opens.
            Assert.True(Vector3.Distance(start, thief.Object.Position) < 0.1f);
            round.Stage.Run(0.5f);
            // Halfway through its second the camera has moved off the view's position, but by no
            // more than its parallax.
            Assert.InRange(Vector3.Distance(round.Controller.gameCamera.Object.Position, view.position), 0.1f, view.parallax);
            round.Stage.Run(0.5f);
        }
        round.RunUntil(GameState.Play, 1);
        // The thief has had only the last second of the intro to get more than one unit away.
        Assert.True(Vector3.Distance(start, thief.Object.Position) > 1);
    }

    /// <summary>
    /// A player who quits gives the round to the other side: the thieves are arrested when a thief
    /// quits and escape when the sniper does.
    /// </summary>
    [Theory]
    [InlineData(GameRole.Thief, FE.Noteable.PlayedThiefRound, GamePlayerEndState.Arrested)]
    [InlineData(GameRole.Sniper, FE.Noteable.PlayedSniperRound, GamePlayerEndState.Escaped)]
    public void QuittingEndsTheRoundAtOnce(GameRole role, FE.Noteable entry, GamePlayerEndState thievesEnd)
    {
        round.Play(TestRound.Order(role)).Controller.QuitGame();
        // The limit of 0.1 seconds leaves no room for the usual ending between Play and Raze.
        round.RunUntil(GameState.Raze, 0.1f);
        RoundResult result = round.Finish();

        Assert.Equal(entry, FE.Director.entryEvent);
        Assert.True(result.LocalSeat!.didQuit);
        Assert.All(result.Seats.Where(seat => seat.isThief), seat => Assert.Equal(thievesEnd, seat.endState));
        Assert.Empty(Leftovers());
    }

    /// <param name="out">So many thieves have got away before, the player first.</param>
    [Theory]
    [InlineData(GameRole.Thief, 1, false, FE.Noteable.PlayedThiefRound)]
    [InlineData(GameRole.Thief, 1, true, FE.Noteable.PlayedThiefRound)]
    [InlineData(GameRole.Sniper, 4, false, FE.Noteable.PlayedSniperRound)]
    [InlineData(GameRole.Sniper, 3, true, FE.Noteable.RoundNetworkError)]
    public void WhoeverGoesAfterHisPartIsDecidedHasNotLeft(GameRole role, int @out, bool loses, FE.Noteable entry)
    {
        round.PlayStill(TestRound.Order(role));
        // The player's own thief sorts first, so with one escape it is his fate that is decided.
        // ToArray fixes the choice before SetEscaped changes anything.
        foreach (Thief thief in round.Thieves.OrderByDescending(thief => thief.isLocalPlayer).Take(@out).ToArray())
            thief.SetEscaped();
        round.Stage.Run(0.5f);
        if (loses)
            RealtimeNetwork.LeaveRoom();
        else
            round.Controller.QuitGame();
        RoundResult result = round.Finish();

        // A thief's part is decided by his own escape, the sniper's only when all four thieves are
        // out. With three out he still has one to deal with, so losing the room then is a network
        // error and counts as quitting.
        Assert.Equal((entry, entry == FE.Noteable.RoundNetworkError), (FE.Director.entryEvent, result.LocalSeat!.didQuit));
        // Thieves who were still in play have an unknown fate: with one out that is 4 - 1 = 3,
        // with all four out none.
        Assert.Equal(4 - @out, result.Seats.Count(seat => seat.isFateUnknown));
    }

    /// <param name="between">None when a stall has held both escapes up.</param>
    [Theory]
    [InlineData(3)]
    [InlineData(0)]
    public void WhoGetsAwayFirstHasTheShortestTimeAlsoWhenHeThenLeaves(float between)
    {
        round.PlayStill();
        GamePlayer[] seats = [.. round.Thieves.Take(2).Select(thief => thief.gamePlayer)];
        // Seat 0 gets an ID of its own, so that the departure of player 7 below concerns this seat
        // alone.
        seats[0].playerID = 7;
        foreach (GamePlayer seat in seats)
        {
            // Player 7 is reported gone after each escape, so his first departure comes when his
            // time is already fixed and must not replace it. With no time between the escapes, the
            // order alone has to make the first time shorter.
            Thief.FindWithPawnID(seat.pawnID)!.SetEscaped();
            round.Stage.Run(between);
            ((IRoomListener)NetworkController.instance!).OnPlayerWent(new RoomPlayer(7));
        }
        round.Controller.GameOver(4);
        Assert.True(seats[0].playTime < seats[1].playTime);
    }

    [Fact]
    public void TheEndOfARoundIsShortWhateverTheMasterClientSays()
    {
        // A delay of a million seconds is asked for, yet Raze must come within 30, so the value
        // received has to be capped.
        round.PlayStill().Controller.GameOver(1e6f);
        round.RunUntil(GameState.Raze, 30);
    }

    [Fact]
    public void ALostRoomEndsTheRoundAsANetworkError()
    {
        round.Play();
        RealtimeNetwork.LeaveRoom();
        // As with quitting, the round goes to Raze at once, but the front end is told of a network
        // error.
        round.RunUntil(GameState.Raze, 0.1f);
        round.Finish();
        Assert.Equal(FE.Noteable.RoundNetworkError, FE.Director.entryEvent);
    }

    [Fact]
    public void ASnatchedCameraStandsStillAndGoesBackToTheThief()
    {
        GameController controller = round.Play(TestRound.Order(GameRole.Thief)).Controller;
        SceneObject owner = controller.gameCameraOwner!;
        SceneObject stand = round.Stage.Add();
        stand.Position = new Vector3(3, 20, 3);
        stand.Add<Camera>();
        SnatchGameCamera snatcher = stand.Add<SnatchGameCamera>();

        snatcher.Activate(stand);
        round.Stage.Run(1);
        // The camera must be exactly on the stand after a second of play, so nothing else may move
        // it while it is snatched.
        Assert.Equal((true, stand.Position), (SnatchGameCamera.Operational, controller.gameCamera.Object.Position));
        snatcher.RestoreGameCamera();
        Assert.Equal((false, owner), (SnatchGameCamera.Operational, controller.gameCameraOwner));
    }

    /// <summary>
    /// Sounds are judged by what can be heard: a source counts only if it is playing one of the
    /// sound's clips above a volume of 0.01, so one that has faded out counts as silent.
    /// </summary>
    [Fact]
    public void TheAlarmRingsThroughTheIntroAndTheSirensOnlyAtTheEnd()
    {
        round.PlayStill();
        Assert.Equal((true, false), (IsHeard("alarm"), IsHeard("siren")));
        round.Stage.Run(15);
        Assert.Equal((false, false), (IsHeard("alarm"), IsHeard("siren")));
        // This leaves 15 seconds on the play clock. After 12 of them, with 3 to go, the sirens
        // must be heard.
        GameController.parameters.duration = round.Controller.gamePlayTimer + 15;
        round.Stage.Run(12);
        Assert.Equal((false, true), (IsHeard("alarm"), IsHeard("siren")));

        static bool IsHeard(string sound) =>
            Scenes
                .FindAll<SoundSource>()
                .Exists(source =>
                    source.IsPlaying && source.Volume > 0.01f && Resources.Load<FoleySound>(sound)!.audioClips.Contains(source.Clip)
                );
    }

    [Fact]
    public void JammersStopThePlayClockAndWhenItRunsOutEverybodyIsArrested()
    {
        GameController controller = round.PlayStill(TestRound.Order(GameRole.Thief)).Controller;
        // With 16 seconds left, 0.9 later there are 15.1 and no signal yet; another 0.2 brings it
        // to 14.9, and the game over signal has appeared. It starts when 15 seconds remain.
        GameController.parameters.duration = controller.gamePlayTimer + 16;
        round.Stage.Run(0.9f);
        Assert.Null(controller.gameOverSignal);
        round.Stage.Run(0.2f);

        float stopped = controller.gamePlayTimer;
        // Jammers are counted: on, on and off leave one running, so the clock stays stopped. The
        // shift puts on or off in the upper 16 bits and leaves the lower ones 0.
        foreach (int on in (int[])[1, 1, 0])
            controller.Signal(GameSignal.GamePlayState, on << 16);
        round.Stage.Run(20);
        Assert.Equal((stopped, 0), (controller.gamePlayTimer, controller.gameOverSignal!.timeScale));

        // The second off brings the count to zero, and the 14.9 seconds that were left run out
        // within the limit of 15.
        controller.Signal(GameSignal.GamePlayState, 0);
        round.RunUntil(GameState.Over, 15);
        Assert.All(round.Finish().Seats.Where(seat => seat.isThief), seat =>
            Assert.Equal((GamePlayerEndState.Arrested, false, false), (seat.endState, seat.isFateUnknown, seat.didQuit))
        );
    }

    [Fact]
    public void AFaultyPeerCostsOneLogLineForEachFaultAndTheRoundGoesOn()
    {
        GameController controller = round.Play().Controller;
        controller.sniper!.Enabled = false;
        RoomView thief = round.Thieves[0].roomView;
        RoomView dead = round.Stage.Add().Add<RoomView>();
        // The view is destroyed before it is called, which gives the third fault its missing
        // target.
        dead.Object.Destroy();
        (Action Fault, string Line)[] faults =
        [
            (() => thief.Call("rpcOnAreaEffectEnter", RoomTargets.All, 12345, Vector3.Zero, (byte)1), "Bad area effect hash"),
            (() => thief.Call("rpcOnBombTrapTrigger", RoomTargets.All, 12345, 1), "bad bomb hash"),
            (() => dead.Call("rpcExpire", RoomTargets.All), "is gone"),
            (() => controller.ThiefEscaped(999, 5000), "unknown pawn 999"),
        ];
        foreach ((Action fault, string line) in faults)
        {
            round.Stage.Lines.Clear();
            fault();
            // A valid signal follows each fault. If the laser comes on, the fault has not stopped
            // later messages from being handled.
            controller.Signal(GameSignal.GamePlayState, (short)GamePlayState.Laser, 1);
            round.Stage.Run(2.1f);

            Assert.Contains(line, Assert.Single(round.Stage.Lines, logged => !logged.Contains("Analytics")));
            Assert.True(controller.isShooterLaserActive);
            controller.isShooterLaserActive = false;
        }
        // Of the four faults, two are logged as errors and two as plain lines.
        Assert.Equal(2, round.Stage.TakeErrors().Length);
        RoundResult result = round.Finish();
        Assert.Equal(4, result.Escaped + result.Died);
    }

    [Fact]
    public void ACoverIsLeasedToOnePawnAtATime()
    {
        GameController controller = round.PlayStill().Controller;
        (int first, int second) = (round.Thieves[0].pawnID, round.Thieves[1].pawnID);
        controller.AcquireLease(200, first);
        controller.AcquireLease(200, second);
        // The second pawn does not hold cover 200, so neither its request nor its release may
        // touch the first pawn's lease. FindLease gives -1 for a pawn without one.
        controller.ReleaseLease(200, second);
        Assert.Equal((200, -1), (controller.FindLease(first), controller.FindLease(second)));

        controller.AcquireLease(201, first);
        // A response for 202 replaces what the pawn held before, so one pawn never keeps two
        // covers.
        controller.rpcLeaseResponse(202, first);
        Assert.Equal([202], controller.leases.Where(lease => lease.Value == first).Select(lease => (int)lease.Key));
    }

    [Fact]
    public void ACoverThatIsShotAwaySendsItsThiefToTheNearestOther()
    {
        round.Play(TestRound.Order() with { Level = "court" });
        Destructible piece = Scenes.Find<Destructible>()!;
        CoverPoint cover = piece.scripted!.links[1].Get<CoverPoint>()!;
        Thief thief = round.Thieves[0];
        thief.thiefController!.TravelTo(cover);

        // One point of health is left, and the cover must still be on offer. The next point takes
        // the piece away, its cover with it, and moves the thief who was heading there.
        piece.OnTakeDamage(DamageType.Bullet, piece.health - 1, default);
        Assert.Contains(cover, CoverPoint.all);
        piece.OnTakeDamage(DamageType.Bullet, 1, default);
        Assert.False(piece.Object.Active || CoverPoint.all.Contains(cover));
        Assert.Same(CoverPoint.FindClosest(thief.Object.Position), thief.coverPoint);
    }

    [Theory]
    [InlineData("")]
    [InlineData("s_pierce")]
    [InlineData("s_blast")]
    [InlineData("s_mine")]
    public void BulletsBlastsAndAMineThatIsLaidOnItBringACoverDown(string loaded)
    {
        round.Play(TestRound.Order() with { Level = "court" });
        Shooter sniper = round.Controller.sniper!;
        sniper.Enabled = false;
        BreakableCover piece = Scenes.Find<BreakableCover>()!;
        Vector3 mark = piece.Object.Get<Collider>()!.Bounds.Centre;
        // Each pass must lower the health, so the loop ends when the piece is switched off.
        for (int health = piece.health; piece.Object.Active; health = piece.health)
        {
            // A loaded shot gets a fresh slot each time, so the gadget used up by one shot is
            // there for the next. With nothing loaded, a plain bullet is fired.
            if (loaded != "")
                sniper.gadgetWheel.slots[0] = new GadgetSlot(Constants.FindGadget(loaded, 0)!, 1);
            sniper.gadgetWheel.slots[0]?.WarmUp();
            byte impact = loaded == "" ? Shooter.PLAIN_BULLET : (byte)0;
            ShootResult result = sniper.Shoot(new Ray(mark + Vector3.Up * 10, Vector3.Down), sniper.rifle!, impact);
            Assert.Equal(loaded == "s_mine", result.trap);
            // A mine does no damage by being laid. A thief is made to step on it, which sets it
            // off; for the other loads the list is empty.
            SignalGrid.List<SniperTrap>().ForEach(mine => mine.TriggerEnter(round.Thieves[0].Object));
            round.Stage.Step(3);
            Assert.True(piece.health < health);
        }
    }

    [Fact]
    public void ATrapFallsToTheGroundWithTheCrateOnWhichItLay()
    {
        round.Play(TestRound.Order() with { Level = "court" });
        BreakableCover crate = Scenes.Find<BreakableCover>()!;
        // The bounds are taken while the crate stands, since its top and bottom are needed after
        // it has gone.
        Bounds bounds = crate.Object.Get<Collider>()!.Bounds;
        GadgetData mine = Constants.FindGadget("s_mine", 0)!;
        mine.WarmUp();
        SceneObject trap = Airdrop.Spawn(
            mine.asset,
            Airdrop.CargoBlock(mine, netID: 100, mine.duration),
            bounds.Centre.WithY(bounds.Max.Y)
        )!;
        round.Stage.Run(0.5f);
        // Half a second passes without the trap sinking, so its fall below comes from the crate's
        // loss.
        Assert.Equal(bounds.Max.Y, trap.Position.Y);

        crate.OnTakeDamage(DamageType.Bullet, crate.health, default);
        round.Stage.Run(0.5f);
        Assert.Equal(bounds.Min.Y, trap.Position.Y, tolerance: 0.1f);
    }

    /// <summary>
    /// Gathers the static lists and network handlers in which round objects register themselves. An
    /// object that fails to take itself out appears here, and in a later round it would be found
    /// again.
    /// </summary>
    private static IEnumerable<object> Leftovers() =>
        [
            .. Thief.thieves,
            .. Pawn.all,
            .. CoverPoint.all,
            .. CoverPoint.exits,
            .. Targetable.targets,
            .. NetworkController.instance!.handlers,
            .. SignalGrid.List<Thief>(),
            .. SignalGrid.List<SniperTrap>(),
            .. SignalGrid.List<ThiefTrap>(),
            .. SignalGrid.List<DisguiseGadget>(),
            .. SignalGrid.List<GadgetChute>(),
            .. SignalGrid.List<Pickup>(),
            .. SignalGrid.List<Scriptable>(),
            .. SignalGrid.List<Emote>(),
        ];
}
