/*
 * Plays gadgets through a simulated round and measures what they do. Try is the core: it brings
 * the thief back to a known state, loads the gadget into slot 0, builds its promises, uses it, and
 * then waits for the spent charge, the cooldown and the settled promises before checking them. The
 * promises field links this to Step, which watches them before every frame, so waiting inside Try
 * has to go through Await or Run and not straight through the stage. Separate tests cover level
 * texts, head shots on disguises and a mine's damage by distance.
 */
namespace Heist.Tests;

/// <summary>
/// Uses each gadget of both tables the way a player does, in one long round, and holds it to every number that the store shows of it.
/// </summary>
public sealed partial class EveryGadgetTests : IDisposable
{
    /// <summary>
    /// Two, so that one use leaves a charge and the slot goes on to cool down.
    /// </summary>
    private const int Charges = 2;
    /// <summary>
    /// Full health during a trial. Rest starts the thieves at a quarter of it, 500, which leaves
    /// room both to heal and to be hurt.
    /// </summary>
    private const int Sturdy = 2000;

    private readonly QuietRound round = new(GameRole.Sniper);
    /// <summary>
    /// Empty outside a trial, so that recovery between gadgets is not measured.
    /// </summary>
    private Promise[] promises = [];

    private GameController Game => round.Game;
    private Thief Thief => round.First;

    public void Dispose() => round.Dispose();

    [Fact]
    public void EachKeepsItsTextsWordSpendsAChargeCoolsDownAndLeavesNothingBehind()
    {
        // Keeps the clock from ending the round, as all gadgets share it. The pool and the pawns
        // are counted before the first use, for comparison at the end.
        GameController.parameters.duration = float.MaxValue;
        (int pooled, int pawns) = (Game.lively.Count, Pawn.all.Count);

        // A series with a single level comes up twice, once as its first and once as its best.
        foreach (GadgetData gadget in FirstAndBest(Constants.Thief.gadgetSeries))
            Try(gadget, Thief.gadgetWheel, () => Thief.thiefController!.PrepareGadget(0));
        foreach (GadgetData gadget in FirstAndBest(Constants.Sniper.gadgetSeries))
            Try(gadget, Game.sniper!.gadgetWheel, Snipe);
        // Time for the last effects to end and return to the pool before the counts are compared.
        round.Stage.Run(30);

        Assert.Equal(pawns, Pawn.all.Count);
        Assert.True(pooled == Game.lively.Count, $"Still out of the pool: {string.Join(", ", Game.lively.Keys)}");
        Assert.All(Thief.thieves, thief => Assert.True(thief.inGame && !thief.AnyAffliction));
    }

    /// <summary>
    /// Compares the finished texts, so an improvement that rounding hides counts as none. One
    /// differing line is enough, and a last level passes for want of a next.
    /// </summary>
    [Fact]
    public void EachLevelShowsWhatItImproves() =>
        Assert.All(
            Constants.Thief.gadgetSeries.Values.Concat(Constants.Sniper.gadgetSeries.Values).SelectMany(series => series.levels.Values),
            gadget =>
                Assert.True(
                    gadget.NextLevel is not { } next
                        || Enumerable
                            .Range(0, next.statParams.Count)
                            .Any(i => next.GetParamDescription(i) != gadget.GetParamDescription(i)),
                    $"{gadget.productID} after level {gadget.level}"
                )
        );

    [Theory]
    [InlineData("t_bucket", 1)]
    [InlineData("t_barrel", 0)]
    public void OnlyABucketTakesAHeadShotForItsWearer(string gadget, float spared)
    {
        QuietRound.Use(Thief, 0, gadget);
        // Gives the disguise time to appear before it is looked up.
        round.Stage.Run(1);
        (int health, int prop) = (Thief.health, Scenes.Find<DisguiseGadget>()!.health);

        // Straight down through the head, so that the shot meets the disguise on its way.
        Ray fromAbove = new(Thief.headBone.Position + Vector3.Up * 10, Vector3.Down);
        int damage = Game.sniper!.Shoot(fromAbove, Game.sniper.rifle, Shooter.PLAIN_BULLET).damage;
        round.Stage.Run(0.5f);

        // With 1 spared the wearer loses nothing, with 0 the whole damage. The prop pays in either
        // case, down to 0 at the least.
        Assert.Equal(damage * (1 - spared), health - Thief.health);
        Assert.Equal(Math.Max(prop - damage, 0), Scenes.Find<DisguiseGadget>()!.health);
    }

    [Fact]
    public void ALaidMineTakesAllAtOneMetreThreeQuartersAtThreeHalfAtFiveAndNothingUnderground()
    {
        Thief[] crew = [.. Thief.thieves];
        // Goes first, since digging in takes a while and he must be underground before the blast.
        QuietRound.Use(crew[3], 0, "t_burrow");
        round.Stage.RunUntil(() => crew[3].isUnderground, 5);
        // Level with the thief's centre of mass, so that the offsets below are the true distances.
        Vector3 centre = TestRound.Spot(1).WithY(Thief.centerOfMassApprox.Y);
        GadgetData gadget = Constants.FindGadget("s_mine", 0)!;
        gadget.WarmUp();
        SniperTrap mine = Airdrop.Spawn(gadget.asset, Airdrop.CargoBlock(gadget, netID: 100, gadget.duration), centre)!.Get<SniperTrap>()!;
        // The crew is brought near only once the mine can no longer be defused.
        round.Stage.RunUntil(() => !mine.canDefuse, 3);

        foreach ((Thief thief, Vector3 offset) in crew.Zip([Vector3.Right, Vector3.Left * 3, Vector3.Back * 5, Vector3.Forward]))
        {
            // Navigation and controller are switched off, or they could move him from the spot he
            // is set on.
            thief.thiefController!.SetAgentMode(AgentMode.Disabled);
            thief.thiefController.Enabled = false;
            // Moves the root by whatever brings the centre of mass, not the feet, to the chosen
            // offset.
            thief.Object.Position += centre + offset - thief.centerOfMassApprox;
        }
        round.Stage.RunUntil(() => Thief.health < Thief.maxHealth, 1);

        // The shares fall by an eighth per metre beyond the first: 1, 0.75 and 0.5 at 1, 3 and 5
        // metres. The fourth stands as near as the first and is spared only by being underground.
        foreach ((Thief thief, float share) in crew.Zip([1, 0.75f, 0.5f, 0]))
            Assert.InRange(thief.maxHealth - thief.health - mine.areaEffect!.def!.damage * share, -1.5f, 1.5f);
    }

    /// <summary>Each at its first level, and then each at its best.</summary>
    private static IEnumerable<GadgetData> FirstAndBest(Dictionary<string, GadgetSeries> table) =>
        table.Values.Select(series => series.levels.Values.First()).Concat(table.Values.Select(series => series.levels.Values.Last()));

    private static void Require(bool holds, GadgetData gadget, string what) =>
        Assert.True(holds, $"{gadget.productID}, level {gadget.level}: {what}");

    private void Try(GadgetData gadget, GadgetWheel wheel, Action use)
    {
        Rest(gadget);
        GadgetSlot slot = wheel.slots[0] = new GadgetSlot(gadget, Charges);
        slot.WarmUp();
        round.Stage.Step();
        // The slot may hold another gadget's data after this, so the promises are built from
        // constData and not from the gadget passed in.
        slot.SelectSurprise(-1);
        GadgetData used = slot.constData;
        // Before use(), as the promises take their baselines now.
        promises = PromisesOf(used);
        // Fails both for a number in the store that no promise covers and for a promise whose
        // number is not shown. Sights have no number and drop out.
        Assert.Equal(NumbersOf(used).Order(), promises.Select(promise => promise.Number).OfType<string>().Order());

        use();
        Await(() => !slot.isActive && slot.remainingCountToDisplay == Charges - 1, 60, gadget, "no charge is spent");
        float left = slot.coolDownTimer;
        Run(1);
        Require(left > 0 && slot.coolDownTimer < left, gadget, "no cooldown runs");
        // Has to come before the wait for the promises, because the sniper's airdrop hurts the
        // second thief only when he treads on its mines.
        CollectWhatWasLeft(gadget);
        Await(() => promises.All(promise => promise.IsSettled), 60, gadget, "a promise is not kept");
        foreach (Promise promise in promises)
            promise.Check(used);
        // Cleared before the next Rest sets health and stamina by hand, which would otherwise pass
        // for an effect.
        promises = [];
    }

    private void Snipe()
    {
        Shooter sniper = Game.sniper!;
        GadgetSlot slot = sniper.GetGadget(0)!;
        sniper.ActivateGadget(0, GadgetActivationFlags.None);
        // The thumper is measured by driving a thief out of the ground, so he has to be in it
        // first.
        if (slot.tag == GadgetTags.Thumper)
            QuietRound.Use(Thief, 1, "t_burrow");
        // The shot needs a disguise to go through, sturdy enough to show the whole damage.
        if (slot.constData is ArmourPiercingGadgetData)
        {
            QuietRound.Use(Thief, 1, "t_barrel");
            Scenes.Find<DisguiseGadget>()!.health = Sturdy;
        }
        // All other kinds work from their activation alone, without a shot.
        if (slot.type is not (GadgetType.Ammo or GadgetType.Trap))
            return;

        // From straight above, so that no cover is in the way: rounds at the thief, traps on the free ground beside him.
        Run(2);
        Vector3 mark = Thief.GetAITarget().Position;
        Ray From(Vector3 beside) => new(mark + beside * 1.2f + Vector3.Up * 10, Vector3.Down);
        Vector3[] around = [Vector3.Forward, Vector3.Right, Vector3.Back, Vector3.Left];
        // Free means that the first thing hit is floor. If none of the four sides is, First
        // throws.
        bool IsFree(Vector3 side) => sniper.ShootRaycast(From(side), out RayHit hit) && Game.floorLayers.Has(hit.Object.Layer);
        sniper.Shoot(From(slot.type == GadgetType.Trap ? around.First(IsFree) : Vector3.Zero), sniper.rifle, 0);
    }

    /// <summary>
    /// The pool's values are compared by reference with the loaded template, not by name.
    /// </summary>
    private bool IsOut(string template) => Game.lively.Values.Any(used => ReferenceEquals(used, Resources.Load<SceneObject>(template)));

    /// <summary>Has a second thief take the gifts and tread on the dropped mines, and the first one walk off his motion bomb.</summary>
    private void CollectWhatWasLeft(GadgetData gadget)
    {
        Await(() => SignalGrid.List<GadgetChute>().Count == 0, 15, gadget, "a parachute does not land");
        // Copied, since a gift may leave the grid while the loop is under way.
        foreach (ThiefTrap gift in SignalGrid.List<ThiefTrap>().ToArray())
            Await(() => HoldSecondThiefOn(gift.Object) && !gift.IsRunning, 3, gadget, "its gift cannot be taken");

        foreach (SniperTrap mine in SignalGrid.List<SniperTrap>().FindAll(trap => trap.isActive && trap.Name == "Mine"))
        {
            // The thief is put back on the mine each frame because the left operand is evaluated
            // first. The pause afterwards keeps one blast's effects apart from the next.
            Await(() => HoldSecondThiefOn(mine.Object) && (mine.triggered || !mine.IsRunning), 25, gadget, "its mine does not go off");
            Run(6);
        }
    }

    /// <summary>Some things happen only to a thief on his way.</summary>
    private void KeepMoving()
    {
        // Index 0 is the burrow under test. One dug from slot 1 for the thumper does not count,
        // and that thief is not sent on.
        bool tunnels = Thief.isUsingGroundhog && Thief.groundhogIndex == 0;
        // Within 6 metres of his goal he gets a new one, so that the tunnel does not end before
        // its time is up.
        bool arrives = Thief.coverPoint.Live() is { } cover && Vector3.Distance(Thief.position, cover.GroundPosition) < 6;
        bool isHeldStill = Thief.isCaltropped || Thief.detonator.Live() is { isArmed: true, detectMotion: true };
        if (tunnels ? arrives : Thief.inCover && isHeldStill)
            QuietRound.SendFar(Thief);
    }

    private void Rest(GadgetData next)
    {
        // Alone, so that what lies beside him is for nobody else.
        if (Thief.thieves.Exists(other => other != Thief && Vector3.Distance(other.position, Thief.position) < 6))
            QuietRound.SendFar(Thief);
        Await(
            () =>
                Thief.inCover && !Thief.AnyAffliction && !Thief.isPoisoned && !Thief.isDiseased && !Thief.isBigheaded && !Thief.inGroundhog,
            40,
            next,
            "the thief has not recovered from the gadget before"
        );
        round.Stage.Run(2.5f);
        // Every thief is reset, as team gadgets and blasts reach the others too.
        foreach (Thief thief in Thief.thieves)
        {
            thief.maxHealth = Sturdy;
            thief.health = Sturdy / 4;
            thief.stamina = thief.maxStamina;
            thief.adrenaline = 0;
        }
    }

    /// <summary>For every frame, since a thief in cover glides back to it at once.</summary>
    private bool HoldSecondThiefOn(SceneObject thing) => round.Second.Object.Get<NavAgent>()!.Warp(thing.Position);

    private void Await(Func<bool> condition, float seconds, GadgetData gadget, string otherwise)
    {
        // The time limit is judged by the clock alone: a condition that comes true only as the
        // time runs out still fails. One that holds at the start costs no frame.
        float end = Clock.Time + seconds;
        while (!condition() && Clock.Time < end)
            Step();
        Require(Clock.Time < end, gadget, otherwise);
    }

    /// <summary>
    /// Like the stage's own Run, but with promises watched and the thief kept moving.
    /// </summary>
    private void Run(float seconds)
    {
        for (float end = Clock.Time + seconds; Clock.Time < end; )
            Step();
    }

    private void Step()
    {
        // Watching comes before the step, so each promise sees the state that the previous frame
        // left, together with that frame's duration.
        foreach (Promise promise in promises)
            promise.Watch();
        KeepMoving();
        round.Stage.Step();
    }
}
