/*
 * Shots by the human sniper are fired in a QuietRound, and what they do to thieves, disguises,
 * rockets, balloons, the rifle's clip and the hit mark is compared with numbers read beforehand.
 * ClearShotAt supplies most of the rays by asking the sniper's own raycast which side of a target
 * is open. ShootAt sends a plain bullet along such a ray, while ShootLoaded first puts a gadget
 * into slot 0 and fires that. Burrow buries a thief and returns the collider of his mound as a
 * target. Every test case gets a fresh round, because xunit creates the class anew for it and
 * disposes of it afterwards.
 */
namespace Heist.Tests;

/// <summary>The human sniper's bullets, and what comes back at him.</summary>
public sealed class ShotTests : IDisposable
{
    /// <summary>
    /// Rays start this far out from the target and point back at it, so anything standing in
    /// between is struck first and rules that side out.
    /// </summary>
    private const float Range = 60;

    private readonly QuietRound round = new(GameRole.Sniper);

    private SniperPlayer Sniper => round.Game.localSniper!;

    public void Dispose() => round.Dispose();

    /// <summary>
    /// A body shot costs the rifle's damage, a headshot that damage times a multiplier, and a bag
    /// shot no health but money. The same tolls must hold for a thief in cover and one on the run.
    /// </summary>
    [Theory]
    [InlineData(DamageType.Bullet, false)]
    [InlineData(DamageType.Bullet, true)]
    [InlineData(DamageType.HeadShot, false)]
    [InlineData(DamageType.HeadShot, true)]
    [InlineData(DamageType.BagShot, false)]
    [InlineData(DamageType.BagShot, true)]
    [InlineData(DamageType.BagShot, false, true)]
    public void BodyHeadAndBagEachTakeTheirOwnToll(DamageType part, bool running, bool inHeatView = false)
    {
        Thief thief = round.First;
        thief.ShowHeat(inHeatView);
        if (running)
            round.SetRunning(thief);
        // Set only after the run-up, and high enough that even the headshot leaves him alive and
        // the toll can be read as a difference.
        thief.health = 1000;
        int money = thief.stolenMoney;
        int bullet = Sniper.rifle.damage;
        float leak = thief.moneyLeakRate;

        ShootResult result = ShootAt(thief, part);

        // The cast cuts off the fraction: a damage of 45 with a multiplier of 1.5 would give 67.5
        // and so a toll of 67.
        int toll = part switch
        {
            DamageType.Bullet => bullet,
            DamageType.HeadShot => (int)(bullet * Constants.GameGlobals.headshotMultiplier),
            _ => 0,
        };
        Assert.Equal((true, false, part), (result.hit, result.miss, result.damageType));
        Assert.Equal(1000 - toll, thief.health);
        // A thief outside cover loses money even when nobody shoots him, so less money alone
        // proves nothing. Only a bag shot must both lower the sum and raise the leak rate.
        Assert.Equal(part == DamageType.BagShot, thief.stolenMoney < money && thief.moneyLeakRate > leak);
    }

    /// <summary>
    /// The heir is sent to the victim's own cover, so that his way leads him over the loot lying
    /// there.
    /// </summary>
    [Fact]
    public void ADeadThiefLeavesHisMoneyToTheNextWhoComesBy()
    {
        (Thief victim, Thief heir) = (round.First, round.Second);
        CoverPoint place = victim.coverPoint!;
        // With one point of health left, a single headshot is sure to kill and to count as both a
        // kill and a headshot.
        victim.health = 1;
        ShootAt(victim, DamageType.HeadShot);
        int left = victim.stolenMoney;
        Assert.Equal((false, 1, 1), (victim.isAlive, Sniper.gamePlayer.kills, Sniper.gamePlayer.headShots));

        // The sign over it can be clicked before anybody runs over it.
        Pickup loot = Scenes.Find<Pickup>()!;
        Assert.True(loot.Object.GetInChildren<SphereCollider>()!.Radius > loot.Object.Get<ThiefTrigger>()!.triggerRadius);

        QuietRound.Send(heir, place);
        int before = 0;
        // The right-hand side runs only while no gift has arrived, and is there for its
        // assignment. A sum of money is not below zero, so the wait goes on and before ends up as
        // the last sum seen ahead of the gift.
        round.Stage.RunUntil(() => heir.cashGiftsReceived == 1 || (before = heir.stolenMoney) < 0, 30);

        // The heir may leak money of his own in the frame of the gift. With 500 left behind and a
        // leak rate of 20, a gain from 480 to 500 passes.
        Assert.InRange(heir.stolenMoney - before, left - heir.moneyLeakRate, left);
        Assert.Equal(0, victim.stolenMoney);
        GameController.instance.GameOver(1);
        Assert.Equal(1, victim.gamePlayer!.cashGiftsMade);
    }

    /// <summary>
    /// The point to be hit is found first, by turning with the flick, casting a ray and turning
    /// back by the same amount. The mine then marks where the real shot landed.
    /// </summary>
    [Fact]
    public void AFlickAndItsShotInOneFrameHitWhatTheFlickLedTo()
    {
        var flick = new Vector2(400, -200);
        Look(flick);
        Sniper.ShootRaycast(new Ray(Sniper.shootingPosition, Sniper.LookDir()), out RayHit aimed);
        Look(-flick);
        Sniper.gadgetWheel.slots[0] = new GadgetSlot(Constants.FindGadget("s_mine", 0)!, 1);
        Sniper.gadgetWheel.slots[0]!.WarmUp();
        Sniper.ActivateGadget(0, GadgetActivationFlags.None);

        // This goes straight to Input and not through the stage as in Look, so that the movement
        // and the button press belong to one frame. A shot along the old direction would leave the
        // mine far from the aimed point.
        Input.Feed(InputEvent.Move(Input.PointerPosition, flick));
        round.Stage.Button(true);

        Assert.InRange(Vector3.Distance(aimed.Point, Scenes.Find<SniperTrap>()!.Object.Position), 0, 0.5f);

        void Look(Vector2 way) => round.Stage.Feed(InputEvent.Move(Input.PointerPosition, way));
    }

    /// <summary>
    /// Firing the last round starts the reload. Calling DoReload and DoFire during it must neither
    /// restart it nor add a shot, hence one reload and exactly ammoClip shots at the end.
    /// </summary>
    [Fact]
    public void TheLastRoundBlocksTheRifleUntilItHasReloadedByItself()
    {
        for (int shots = 0; shots < Sniper.rifle.ammoClip; shots++)
        {
            round.Stage.RunUntil(() => Sniper.canFire);
            Sniper.DoFire(out _);
        }

        Sniper.DoReload();
        // Stops a tenth of a second short of the reload's end; the 0.2 seconds further down then
        // carry it a tenth past.
        round.Stage.Run(Sniper.rifle.reloadTime - 0.1f);
        Sniper.DoFire(out _);
        Assert.Equal((true, 0, (int)Sniper.rifle.ammoClip), (Sniper.firing, Sniper.ammoCount, Sniper.totalShotsFired));

        round.Stage.Run(0.2f);
        Assert.Equal((false, (int)Sniper.rifle.ammoClip, 1), (Sniper.firing, Sniper.ammoCount, Sniper.gamePlayer.reloads));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARocketBlursTheScopeForItsTimeUnlessItIsShotDown(bool shotDown)
    {
        QuietRound.Use(round.First, 0, "t_mosaic");
        round.Stage.Run(3);
        RPG rocket = Scenes.Find<RPG>()!;
        // Read now, because the rocket is destroyed by the time the wait below needs the number.
        float duration = rocket.duration;
        // The loop is skipped when the rocket is to get through. Otherwise it ends with the
        // explosion, or once the count of shots has reached five.
        while (shotDown && !rocket.exploded && Sniper.totalShotsFired < 5)
        {
            Sniper.Shoot(
                ClearShotAt(collider => collider.Object.IsWithin(rocket.Object), rocket.Object.Position),
                Sniper.rifle,
                Shooter.PLAIN_BULLET
            );
        }

        round.Stage.RunUntil(() => rocket.exploded, 60);
        Assert.Equal((!shotDown, shotDown ? 1 : 0), (Sniper.inSixteen || Sniper.inEight, Sniper.gamePlayer.rpgsShotDown));

        // Waits for the longer of the two times and a little more: a duration of 1.5 gives 2.2
        // seconds, one of 4 gives 4.1.
        round.Stage.Run(MathF.Max(duration, 2.1f) + 0.1f);
        Assert.Equal(ShooterConditionFlags.None, Sniper.flags);
        // The variable still holds its reference, so this relies on a destroyed object comparing
        // equal to null. Assert.Null would look at the bare reference and fail.
        Assert.True(rocket == null);
    }

    /// <summary>
    /// Ownership passes to player 2 before the explosion, so the balloon is no longer local, yet
    /// the sniper's count must still rise.
    /// </summary>
    [Fact]
    public void ABalloonCountsWhenItIsShotDownWhoeverOwnsIt()
    {
        QuietRound.Use(round.First, 0, "t_jammer");
        round.Stage.Run(1);
        Jammer balloon = Scenes.Find<Jammer>()!;
        balloon.roomView.TransferOwnership(2);
        balloon.Explode(shotDown: true);
        Assert.Equal((false, 1), (balloon.isLocal, Sniper.gamePlayer.jammersShotDown));
    }

    /// <summary>
    /// One piercing round takes three times the bullet's damage from the barrel and once that from
    /// the thief inside: at 50 a bullet, 850 and 950 remain of 1000. A plain bullet into the mound
    /// comes first, to show that it is the piercing round that reaches the buried thief.
    /// </summary>
    [Fact]
    public void ArmourPiercingRoundsTearADisguiseAndFindAThiefUnderground()
    {
        QuietRound.Use(round.First, 0, "t_barrel");
        round.Stage.Run(1);
        DisguiseGadget barrel = Scenes.Find<DisguiseGadget>()!;
        barrel.health = round.First.health = 1000;
        int bullet = Sniper.rifle.damage;
        ShootLoaded("s_pierce", barrel.collision);
        Assert.Equal((1000 - 3 * bullet, 1000 - bullet), (barrel.health, round.First.health));

        Collider mound = Burrow(round.Second);
        int health = round.Second.health;
        Sniper.Shoot(ClearShotAt(mound), Sniper.rifle, Shooter.PLAIN_BULLET);
        Assert.Equal(health, round.Second.health);
        ShootLoaded("s_pierce", mound);
        Assert.Equal(health - bullet, round.Second.health);
    }

    [Fact]
    public void TheScopeMarksNoHitOnTheDeadNorOnAMound()
    {
        Collider body = round.First.GetAITarget().Get<Collider>()!;
        Assert.True(Marks(body));
        Assert.False(Marks(Burrow(round.Second)));

        round.First.OnTakeDamage(DamageType.Bullet, 1000, default);
        round.Stage.Run(2);
        Assert.False(Marks(body));

        bool Marks(Collider target)
        {
            // A frame must pass first, or the mark of an earlier hit would still read zero seconds
            // and pass for a new one.
            round.Stage.Step();
            Sniper.Shoot(ClearShotAt(target), Sniper.rifle, Shooter.PLAIN_BULLET);
            return Sniper.secondsSinceHit == 0;
        }
    }

    /// <summary>
    /// The thumper counts as a trap and not as a hit. It must lie at the buried thief's own height,
    /// and then drive him out.
    /// </summary>
    [Fact]
    public void AThumperShotAtAMoundIsLaidBeneathIt()
    {
        Collider mound = Burrow(round.Second);
        ShootResult result = ShootLoaded("s_thumper", mound);
        Assert.Equal((true, false), (result.trap, result.hit));
        Assert.Equal(round.Second.position.Y, Scenes.Find<Thumper>()!.Object.Position.Y, tolerance: 0.1f);

        round.Stage.RunUntil(() => !round.Second.inGroundhog, 5);
    }

    /// <summary>
    /// A mine fired at the ground is used up and entered among the round's consumed gadgets. One
    /// fired into a thief stays in the slot, with nothing entered.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ATrapRestsAfterTheRoundOnlyWhenItWasLaid(bool isLaid)
    {
        Sniper.gadgetWheel.slots[0] = new GadgetSlot(Constants.FindGadget("s_mine", 0)!, 1);
        Sniper.gadgetWheel.slots[0]!.WarmUp();
        Sniper.ActivateGadget(0, GadgetActivationFlags.None);
        Collider thief = round.First.GetAITarget().Get<Collider>()!;
        Ray shot = isLaid ? new Ray(TestRound.Spot(0) + Vector3.Up * 10, Vector3.Down) : ClearShotAt(thief);
        Sniper.Shoot(shot, Sniper.rifle, 0);
        Assert.Equal((isLaid ? 0 : 1, isLaid ? 1 : 0), (Sniper.GetGadget(0)!.numRemaining, round.Game.consumedGadgets.Values.Sum()));
    }

    /// <summary>
    /// Activation replaces the slot's product with one of the prizes. Which one is left open, so
    /// the last check accepts any of the effects that a prize may have.
    /// </summary>
    [Fact]
    public void ASurpriseIsOpenedWhenItIsLoadedAndGoesOffAsWhatWasInIt()
    {
        var slot = new GadgetSlot(Constants.FindGadget("s_surprise", 0)!, 1);
        Sniper.gadgetWheel.slots[0] = slot;
        Sniper.ActivateGadget(0, GadgetActivationFlags.None);
        Assert.Contains(slot.productID, slot.surprises!.prizes);
        Sniper.Shoot(ClearShotAt(round.First.GetAITarget().Get<Collider>()!), Sniper.rifle, 0);
        round.Stage.Run(1);
        Thief thief = round.First;
        Assert.True(thief.isFrozen || thief.isPoisoned || thief.isBigheaded || thief.health < thief.maxHealth);
    }

    /// <summary>
    /// Returns only once the thief is below ground and two more frames have passed. The mound is
    /// looked up by type in the whole scene, so only one thief should be buried at a time.
    /// </summary>
    private Collider Burrow(Thief thief)
    {
        QuietRound.Use(thief, 0, "t_burrow");
        round.Stage.RunUntil(() => thief.isUsingGroundhog);
        round.Stage.Step(2);
        return Scenes.Find<GroundhogGadget>()!.Object.Get<Collider>()!;
    }

    /// <summary>
    /// Overwrites slot 0 with a single warmed-up gadget; the last argument of Shoot names that
    /// slot, where ShootAt passes PLAIN_BULLET.
    /// </summary>
    private ShootResult ShootLoaded(string gadget, Collider target)
    {
        Sniper.gadgetWheel.slots[0] = new GadgetSlot(Constants.FindGadget(gadget, 0)!, 1);
        Sniper.gadgetWheel.slots[0]!.WarmUp();
        return Sniper.Shoot(ClearShotAt(target), Sniper.rifle, 0);
    }

    private ShootResult ShootAt(Thief thief, DamageType part)
    {
        // The bag is the last of the thief's colliders, so their order matters here. Any other
        // part falls back to the body that bots aim at.
        Collider target = part switch
        {
            DamageType.HeadShot => thief.headCollider,
            DamageType.BagShot => thief.colliders[^1].collider,
            _ => thief.GetAITarget().Get<Collider>()!,
        };
        return Sniper.Shoot(ClearShotAt(target), Sniper.rifle, Shooter.PLAIN_BULLET);
    }

    /// <summary>
    /// Accepts only this very collider, struck first on the way to the middle of its bounds. Sides
    /// are drawn at random and tested one by one until one fits; should all thousand fail, First
    /// throws and the test ends there.
    /// </summary>
    private Ray ClearShotAt(Collider target) => ClearShotAt(collider => collider == target, target.Bounds.Centre);

    /// <summary>From whichever side nothing is in the way.</summary>
    private Ray ClearShotAt(Predicate<Collider> wanted, Vector3 place) =>
        Enumerable
            .Range(0, 1000)
            .Select(_ => Dice.OnSphere())
            .Select(side => new Ray(place + side * Range, -side))
            .First(ray => Sniper.ShootRaycast(ray, out RayHit hit) && wanted(hit.Collider));
}
