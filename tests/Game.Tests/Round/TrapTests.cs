/*
 * Tests mines, traps, bombs, parachutes, gifts and put-up gadgets on thieves whose controllers are
 * switched off. The test framework makes a new instance for each case, so each has a round of its
 * own, already in play and stilled by PlayStill. Nothing moves a thief but the test, which sets
 * his position by hand, lays a trap with Lay or a bomb with Stick, and lets time pass with
 * Stage.Run before it checks. The times on both sides of a limit are therefore part of what is
 * tested.
 */
namespace Heist.Tests;

/// <summary>Explosions, traps, bombs and what falls from the sky, among thieves who stand still.</summary>
public sealed class TrapTests : IDisposable
{
    /// <summary>
    /// Spot(0) is at x -15, so this is 17 metres from the nearest thief.
    /// </summary>
    private static readonly Vector3 Away = new(-32, 0, 14);

    private readonly TestRound round = new TestRound().PlayStill();

    private List<Thief> Thieves => round.Thieves;

    public void Dispose() => round.Dispose();

    [Fact]
    public void AMineTakesAllAtOneMetreHalfAtFiveAndNothingUnderground()
    {
        Constants.AreaEffectDef mine = Constants.areaEffects[NameHash.Of("mine_0")];
        // The trigger is made as wide as the effect, so that those further out are within it too.
        mine.triggerRadius = mine.effectRadius;
        Vector3 centre = Away.WithY(Thieves[0].centerOfMassApprox.Y);
        // Distances count from the centre of mass and not from the feet. Adding the difference
        // puts each thief's centre exactly at its offset.
        foreach ((Thief thief, Vector3 offset) in Thieves.Zip([Vector3.Right, Vector3.Left * 3, Vector3.Back * 5, Vector3.Forward]))
            thief.Object.Position += centre + offset - thief.centerOfMassApprox;
        Thieves[3].groundhogIndex = 0;
        Thieves[3].SetThiefFlags(ThiefFlags.UsingGroundhog, true);
        Thieves[3].ApplyFlags();

        var burst = new SceneObject("burst");
        burst.Add(new AreaTrigger { areaEffect = burst.Add<AreaEffect>(), cascadeMask = LayerMask.Of(Layers.Pawn) });
        round.Spawn(
            burst,
            centre,
            new SpawnBlock
            {
                AreaEffectHash = mine.hash,
                Multiplier = 1,
                Link = null,
            }
        );

        // Beyond the first metre an eighth is lost per metre: 1 at one metre, 0.75 at three, 0.5
        // at five. The fourth stands at one metre but underground, and loses nothing. A loss may
        // be up to one point too small, but not too large.
        foreach ((Thief thief, float share) in Thieves.Zip([1, 0.75f, 0.5f, 0]))
            Assert.InRange(mine.damage * share - (thief.maxHealth - thief.health), 0, 1);
    }

    [Fact]
    public void ATrapCanBeDefusedOnlyWhileItArmsAndThenFiresOnWhoStandsInIt()
    {
        SniperTrap defused = Lay("s_mine", Away);
        SniperTrap trap = Lay("s_mine", TestRound.Spot(0));
        defused.Defuse();
        // At 1.9 seconds the trap is still arming, at 2.2 it has fired on the thief who stood in
        // it all the time.
        round.Stage.Run(1.9f);
        Assert.Equal((true, false, false), (trap.canDefuse, trap.triggered, defused.IsRunning));

        round.Stage.Run(0.3f);
        Assert.Equal((false, true), (trap.canDefuse, trap.triggered));
        Assert.True(Thieves[0].health < Thieves[0].maxHealth);
        // By now the defused trap and the fired one have both left the grid.
        round.Stage.Run(5);
        Assert.Empty(SignalGrid.List<SniperTrap>());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnImmuneThiefFiresATrapOnlyWhenTheImmunityEndsInsideIt(bool stays)
    {
        Thief thief = Thieves[0];
        thief.SetThiefFlags(ThiefFlags.TrapImmune, true);
        SniperTrap trap = Lay("s_timebomb", TestRound.Spot(0));
        // Long enough for the trap to arm, so that the immunity alone keeps it from firing.
        round.Stage.Run(3);
        thief.Object.Position = stays ? thief.Object.Position : Away;
        round.Stage.Run(0.2f);
        Assert.False(trap.triggered);

        thief.SetThiefFlags(ThiefFlags.TrapImmune, false);
        round.Stage.Run(0.2f);
        // Who stayed has set off the trap and carries its bomb. Who left first has done neither.
        Assert.Equal((stays, stays), (trap.triggered, thief.detonator!.isArmed));
    }

    [Fact]
    public void AThiefOnTiptoesFiresATrapByStandingStillAndSoUsesItUp()
    {
        SniperTrap trap = Lay("s_timebomb", TestRound.Spot(0) - Thieves[0].Object.Forward * 0.5f);
        Thieves[0].SetTipToe(true);
        for (int frame = 0; frame < 150; frame++)
        {
            // He is held on the spot while his speed says that he walks, since it is standing
            // still that fires the trap.
            Thieves[0].Object.Position = TestRound.Spot(0);
            Thieves[0].speed = (Vq8.Fixed16)1f;
            round.Stage.Step();
        }
        // It can no longer be defused, so it has armed, and yet it has not fired.
        Assert.False(trap.canDefuse || trap.triggered);

        Thieves[0].speed = default;
        round.Stage.Run(0.2f);
        // The second thief steps right onto the trap, but the first has used it up, so he gets no
        // bomb.
        Thieves[1].Object.Position = trap.Object.Position;
        round.Stage.Run(0.2f);
        Assert.Equal([true, false], Thieves.Take(2).Select(thief => thief.detonator!.isArmed));
    }

    [Fact]
    public void BombsOfOneKindExplodeAsOneWhenTheirTimeIsUp()
    {
        Thief thief = Thieves[0];
        // With so much health he outlives both bombs and the loss can be measured.
        thief.health = thief.maxHealth = 1000;
        Stick("timed");
        Stick("timed");
        round.Stage.Run(Constants.bombs[NameHash.Of("timed")].lifeTime - 0.1f);
        Assert.Equal(1000, thief.health);

        round.Stage.Run(0.2f);
        Assert.False(thief.detonator!.isArmed);
        // The loss is that of two bombs, at most two points less.
        Assert.InRange(2 * Constants.areaEffects[NameHash.Of("bomb_0")].damage - (1000 - thief.health), 0, 2);
    }

    [Fact]
    public void AMotionBombWaitsForAStillThiefAndTwoFriendsCanShareItsDefusing()
    {
        BombDetonator bomb = Thieves[0].detonator!;
        Stick("motion");
        round.Stage.Run(10);
        // Ten seconds have taken nothing from the bomb's time while its thief stood still.
        Assert.Equal(1, bomb.fractionalTimeLeft);

        foreach (int friend in (int[])[1, 2])
        {
            Assert.True(bomb.isArmed && !bomb.isDefusing);
            Thieves[friend].Object.Position = TestRound.Spot(0) + Vector3.Right;
            // Each friend gives 0.55 of the disarming time. One is not enough, two make 1.1, so
            // the first one's share must outlast the 0.2 seconds in which nobody is near.
            round.Stage.Run(Constants.bombs[NameHash.Of("motion")].disarmTime * 0.55f);
            Thieves[friend].Object.Position = TestRound.Spot(friend);
            round.Stage.Run(0.2f);
        }
        Assert.Equal((false, Thieves[0].maxHealth), (bomb.isArmed, Thieves[0].health));
    }

    [Fact]
    public void DroppedTrapsFallOnDifferentCoversCanBeShotDownAndArmAfterLanding()
    {
        var gadget = (ParachuteGadgetData)Constants.FindGadget("s_airdrop", 0)!;
        (gadget.numLaunched, gadget.betweenCovers) = (3, false);
        round.Controller.StartRoutine(Airdrop.Run(gadget, netID: 100, seed: 5, round.Controller.gameTimer, Drop));
        round.Stage.Run(1.2f);
        GadgetChute[] chutes = [.. SignalGrid.List<GadgetChute>()];
        Assert.Equal(3, chutes.Select(chute => chute.Object.Position.Flat).Distinct().Count());

        // The trap under a chute that is shot goes with it at once, which leaves two of three.
        chutes[0].OnTakeDamage(DamageType.Bullet, 1000, default);
        List<SniperTrap> traps = SignalGrid.List<SniperTrap>();
        Assert.Equal(2, traps.Count);
        round.Stage.RunUntil(() => traps.Exists(trap => !trap.isCarried), 30);
        SniperTrap landed = traps.Find(trap => !trap.isCarried)!;
        Assert.Equal(0, CoverPoint.FindClosestDistance(landed.Object.Position));

        Thieves[0].Object.Position = landed.Object.Position;
        // Arming counts from the landing and not from the drop: it goes on 1.8 seconds later and
        // is over at 2.2.
        round.Stage.Run(1.8f);
        Assert.True(landed.canDefuse && !landed.triggered);
        round.Stage.Run(0.4f);
        Assert.True(landed.triggered);

        static void Drop(ParachuteGadgetData gadget, ref short netID, int seed, float time, Vector3 spot) =>
            Airdrop.Drop(
                gadget,
                Airdrop.CargoBlock(gadget, netID, gadget.duration),
                GameController.assets.trapParachuteTemplate,
                ref netID,
                seed,
                new Vector4(spot, time)
            );
    }

    [Fact]
    public void AGiftGoesToTheNextThiefAndNotToTheOneWhoLaidIt()
    {
        var block = new SpawnBlock
        {
            NetID = 9,
            ItemLevel = 1,
            Link = Thieves[0],
        };
        SceneObject gift = round.Spawn(Constants.FindGadget("t_stash", 0)!.asset!, TestRound.Spot(0), block);
        round.Stage.Run(1);
        Assert.True(gift.Active);
        Assert.False(gift.GetInChildren<MeshRenderer>()!.Bounds.Contains(TestRound.Spot(0) + Vector3.Up * 0.5f), "It sticks in its giver.");

        Thieves[1].Object.Position = TestRound.Spot(0) + Vector3.Right * 0.3f;
        round.Stage.Run(0.2f);
        // The gift lies in the slot behind his own gadgets, at index kMaxGadgets.
        Assert.Equal((false, 1), (gift.Active, Thieves[1].gadgetWheel.slots[Thief.kMaxGadgets]!.constData.level));
        Assert.Null(Thieves[0].gadgetWheel.slots[Thief.kMaxGadgets]);
    }

    [Theory]
    [InlineData("t_jammer")]
    [InlineData("t_decoy")]
    public void WhatAThiefPutsUpCanBeShotOrGoesByItself(string id)
    {
        GadgetData gadget = Constants.FindGadget(id, 0)!;
        object[] data = id == "t_decoy" ? [50, 3f, 1, "mask_1"] : [3f, 1];
        Pawn PutUp(Vector3 place) => round.Controller.SpawnInScene(gadget.assetName!, place, Quaternion.Identity, data)!.Get<Pawn>()!;
        Pawn[] pawns = [PutUp(Away), PutUp(Away + Vector3.Back * 5)];
        round.Stage.Step();
        pawns[0].OnTakeDamage(DamageType.Explosion, 1000, default);
        round.Stage.Run(2);
        // After two seconds the one that was shot has also given back its jam, so the count is 1
        // and not 2. The other goes without being hit in the next three.
        Assert.Equal((false, true, id == "t_jammer" ? 1 : 0), (pawns[0].IsAlive, pawns[1].IsAlive, round.Controller.gameJamCount));

        round.Stage.Run(3);
        Assert.Equal((false, 0), (pawns[1].IsAlive, round.Controller.gameJamCount));
    }

    private SniperTrap Lay(string id, Vector3 place)
    {
        // The trap is spawned with the same kind of block as the cargo of an airdrop, and with a
        // net ID of its own, so that several can lie at once.
        GadgetData gadget = Constants.FindGadget(id, 0)!;
        return round
            .Spawn(gadget.asset!, place, Airdrop.CargoBlock(gadget, round.Controller.AllocNetID(), gadget.duration))
            .Get<SniperTrap>()!;
    }

    /// <summary>
    /// Calls the handler of the remote call directly, so the first thief gets a bomb without any
    /// trap. The explosion is that of bomb_0 for each kind.
    /// </summary>
    private void Stick(string bomb) => Thieves[0].detonator!.rpcOnBombTrapTrigger(NameHash.Of(bomb), NameHash.Of("bomb_0"));
}
