namespace Heist.Tests;

/// <summary>Uses each gadget of both tables the way a player does, in one long round.</summary>
public sealed class EveryGadgetTests : IDisposable
{
    private const int Charges = 2;
    private const int Sturdy = 2000;

    private readonly QuietRound round = new(GameRole.Sniper);

    private GameController Game => round.Game;
    private Thief Thief => round.First;

    public void Dispose() => round.Dispose();

    [Fact]
    public void EachSpendsAChargeCoolsDownShowsItsEffectAndLeavesNothingBehind()
    {
        GameController.parameters.duration = float.MaxValue;
        (int pooled, int pawns) = (Game.lively.Count, Pawn.all.Count);

        foreach (GadgetData gadget in Constants.Thief.gadgetList)
            Try(gadget, Thief.gadgetWheel, () => Thief.thiefController!.PrepareGadget(0));
        foreach (GadgetData gadget in Constants.Sniper.gadgetList)
            Try(gadget, Game.sniper!.gadgetWheel, Snipe);
        round.Stage.Run(30);

        Assert.Equal(pawns, Pawn.all.Count);
        Assert.True(pooled == Game.lively.Count, $"Still out of the pool: {string.Join(", ", Game.lively.Keys)}");
        Assert.All(Thief.thieves, thief => Assert.True(thief.inGame && !thief.AnyAffliction));
    }

    [Fact]
    public void ALaidMineTakesAllAtOneMetreThreeQuartersAtThreeHalfAtFiveAndNothingUnderground()
    {
        Thief[] crew = [.. Thief.thieves];
        QuietRound.Use(crew[3], 0, "t_burrow");
        round.Stage.RunUntil(() => crew[3].isUnderground, 5);
        Vector3 centre = TestRound.Spot(1).WithY(Thief.centerOfMassApprox.Y);
        GadgetData gadget = Constants.FindGadget("s_mine", 0)!;
        gadget.WarmUp();
        SniperTrap mine = Airdrop.Spawn(gadget.asset, Airdrop.CargoBlock(gadget, netID: 100, gadget.duration), centre)!.Get<SniperTrap>()!;
        round.Stage.RunUntil(() => !mine.canDefuse, 3);

        foreach ((Thief thief, Vector3 offset) in crew.Zip([Vector3.Right, Vector3.Left * 3, Vector3.Back * 5, Vector3.Forward]))
        {
            thief.thiefController!.SetAgentMode(AgentMode.Disabled);
            thief.thiefController.Enabled = false;
            thief.Object.Position += centre + offset - thief.centerOfMassApprox;
        }
        round.Stage.RunUntil(() => Thief.health < Thief.maxHealth, 1);

        foreach ((Thief thief, float share) in crew.Zip([1, 0.75f, 0.5f, 0]))
            Assert.InRange(thief.maxHealth - thief.health - mine.areaEffect!.def!.damage * share, -1.5f, 1.5f);
    }

    private static void Require(bool holds, GadgetData gadget, string what) => Assert.True(holds, $"{gadget.productID}: {what}");

    private void Try(GadgetData gadget, GadgetWheel wheel, Action use)
    {
        Rest(gadget);
        GadgetSlot slot = wheel.slots[0] = new GadgetSlot(gadget, Charges);
        slot.WarmUp();
        round.Stage.Step();
        slot.SelectSurprise(-1);
        Func<bool> shows = Effect(slot.constData);
        use();
        Await(shows, 20, gadget, "its effect is not seen");
        Await(() => !slot.isActive && slot.remainingCountToDisplay == Charges - 1, 60, gadget, "no charge is spent");
        float left = slot.coolDownTimer;
        round.Stage.Run(1);
        Require(left > 0 && slot.coolDownTimer < left, gadget, "no cooldown runs");
        CollectWhatWasLeft(gadget);
    }

    private void Snipe()
    {
        Shooter sniper = Game.sniper!;
        GadgetSlot slot = sniper.GetGadget(0)!;
        sniper.ActivateGadget(0, GadgetActivationFlags.None);
        if (slot.tag == GadgetTags.Thumper)
            QuietRound.Use(Thief, 1, "t_burrow");
        if (slot.type is not (GadgetType.Ammo or GadgetType.Trap))
            return;

        // From straight above, so that no cover is in the way: rounds at the thief, traps beside him.
        round.Stage.Run(2);
        Vector3 mark = Thief.GetAITarget().Position + (slot.type == GadgetType.Trap ? Vector3.Forward * 1.2f : Vector3.Zero);
        sniper.Shoot(new Ray(mark + Vector3.Up * 10, Vector3.Down), sniper.rifle!, 0);
    }

    /// <summary>What must come true once the gadget has been used.</summary>
    private Func<bool> Effect(GadgetData gadget)
    {
        int health = Thief.health;
        (float accuracy, float fireRate) = (Game.sniper!.rifle!.accuracy, Game.sniper.rifle.fireRate);
        bool wasUnderground = false;
        return gadget.tag switch
        {
            "disguise" => () => Thief.inDisguise && Scenes.Find<DisguiseGadget>().Live() is { exploded: false },
            "staminaboost" => () => IsOut("StaminaFx") && Thief.stamina > Thief.maxStamina,
            "health" => () => IsOut("HealFx") && Thief.health > health,
            "healthboost" => () => IsOut("HealthBoostFx") && Thief.health > Thief.maxHealth,
            "adrenaline" => () => IsOut("AdrenalineFx") && Thief.adrenaline > 0,
            "staminease" => () => IsOut("NimbleFx") && Thief.staminaDrainModifier < 1,
            "dodgeease" => () => Thief.jumpStaminaDrainModifier < 1,
            "minime" => () => IsOut("ShrinkFx") && Thief.Object.LocalScale.Y < 1,
            "boost" => () => IsOut("SpeedFx") && (!gadget.everyone || round.Second.gadgetWheel.slots[3]?.isActive == true),
            "antidote" => () => IsOut("AntidoteFx") && Thief.health > health,
            "hotpants" => () => Thief.isTrapImmune,
            "trapdetect" => () => Thief.IsGadgetActive(0),
            "emp" => () => IsOut("PulseFx"),
            "decoy" => () => Scenes.Find<ThiefDecoy>() != null,
            "jammer" or "soundjammer" => () => Scenes.Find<PopupGadget>().Live() is { } gadget && gadget.balloon.Object.Position.Y > 3.5f,
            "launch" => () => Scenes.Find<RPG>().Live() is { exploded: true },
            "groundhog" => () => Thief.isUsingGroundhog && IsOut("GroundhogMound"),
            "parachute" => () => SignalGrid.List<GadgetChute>().Count == ((ParachuteGadgetData)gadget).numLaunched,
            "buddy" => () => IsOut(gadget.assetName!),
            "callout" => () => Thief.calloutsDetected > 0,
            "thermal" => () => Thief.useHeatShader,
            "laser" => () => Game.sniper.rifle.useLaser && Game.sniper.rifle.accuracy > accuracy,
            "rapid" => () => Game.sniper.rifle.fireRate > fireRate,
            "blast" or "mine" => () => IsOut(gadget.assetName!) && Thief.health < health,
            "dumdum" => () => Thief.health < health,
            "freeze" => () => IsOut("FreezeBurst") && Thief.isFrozen,
            "poison" => () => IsOut("PoisonFx") && Thief.isPoisoned,
            "disease" => () => IsOut("DiseaseCloud") && Thief.isDiseased,
            "bighead" => () => IsOut("InflateFx") && Thief.isBigheaded,
            "caltrops" => () => Thief.isCaltropped,
            "oil" => () => Thief.thiefController!.inOilSlick,
            "boogie" => () => IsOut("BoogieFx") && Thief.isBoogieing,
            "drain" => () => Thief.stamina < Thief.maxStamina * 0.9f,
            "timebomb" => () => Thief.isBombed && IsOut(Constants.bombs[gadget.bombHash].prefabName),
            "thumper" => () => (wasUnderground |= Thief.isUnderground) && !Thief.inGroundhog && IsOut("ThumperTrap"),
            "listener" => () => Thief.soundsDetected > 0,
            _ => () => false,
        };
    }

    private bool IsOut(string template) => Game.lively.Values.Any(used => ReferenceEquals(used, Resources.Load<SceneObject>(template)));

    /// <summary>Has a second thief take the gifts and tread on the dropped mines, and the first one walk off his motion bomb.</summary>
    private void CollectWhatWasLeft(GadgetData gadget)
    {
        Await(() => SignalGrid.List<GadgetChute>().Count == 0, 15, gadget, "a parachute does not land");
        foreach (ThiefTrap gift in SignalGrid.List<ThiefTrap>().ToArray())
            Await(() => HoldSecondThiefOn(gift.Object) && !gift.IsRunning, 3, gadget, "its gift cannot be taken");

        foreach (SniperTrap mine in SignalGrid.List<SniperTrap>().FindAll(trap => trap.isActive && trap.Name == "Mine"))
        {
            Await(() => HoldSecondThiefOn(mine.Object) && (mine.triggered || !mine.IsRunning), 25, gadget, "its mine does not go off");
            round.Stage.Run(6);
        }

        if (Thief.isBombed)
        {
            if (Thief.detonator!.detectMotion)
                QuietRound.Send(Thief, Farthest());
            Await(() => IsOut("BombExplosion"), 20, gadget, "its bomb does not go off");
        }
    }

    private CoverPoint Farthest() =>
        CoverPoint
            .all.Where(cover => cover.type == CoverType.Normal)
            .MaxBy(cover => Vector3.Distance(cover.GroundPosition, Thief.position))!;

    private void Rest(GadgetData next)
    {
        Await(
            () =>
                Thief.inCover && !Thief.AnyAffliction && !Thief.isPoisoned && !Thief.isDiseased && !Thief.isBigheaded && !Thief.inGroundhog,
            40,
            next,
            "the thief has not recovered from the gadget before"
        );
        round.Stage.Run(2.5f);
        foreach (Thief thief in Thief.thieves)
            (thief.maxHealth, thief.health, thief.stamina, thief.adrenaline) = (Sturdy, Sturdy / 2, thief.maxStamina, 0);
    }

    /// <summary>For every frame, since a thief in cover glides back to it at once.</summary>
    private bool HoldSecondThiefOn(SceneObject thing) => round.Second.Object.Get<NavAgent>()!.Warp(thing.Position);

    private void Await(Func<bool> condition, float seconds, GadgetData gadget, string otherwise)
    {
        float end = Clock.Time + seconds;
        while (!condition() && Clock.Time < end)
            round.Stage.Step();
        Require(Clock.Time < end, gadget, otherwise);
    }
}
