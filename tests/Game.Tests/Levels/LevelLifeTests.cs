/*
 * Plays whole levels in simulated rounds and checks that their scripted doors, trains, birds and
 * cameras react as a player would see it. Begin registers the recipes, installs the player and
 * runs the stage until the round is in play; Play builds on it and silences the bots, so that what
 * happens comes from the level or the local thief. The tests then warp the thief to a cover near
 * the action, send him on and run the stage until a condition holds within a time limit. Cover
 * numbers and object names must match the level data.
 */
using Content;
using Server;

namespace Heist.Tests;

/// <summary>The scripted things of the levels, in real rounds.</summary>
public sealed class LevelLifeTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("court", 60, "Vault door")]
    [InlineData("harbour", 60, "Vault door")]
    [InlineData("roofs", 60, "Vault door")]
    [InlineData("yard", 60, "Vault door")]
    [InlineData("garden", 28, "Gate leaf")]
    public void ADoorOpensForAThiefAndClosesAgain(string level, int cover, string name)
    {
        // The door is measured against the rotation it has when the round begins, so the level
        // must start with it shut. More than 90 degrees away from that counts as open, less than
        // 0.1 as closed again.
        ThiefPlayer thief = Play(level);
        SceneObject door = Scenes.Find(name)!;
        Quaternion shut = door.LocalRotation;
        bool IsOpen() => Rotations.Angle(door.LocalRotation, shut) > 90;

        CoverPoint goal = CoverPoint.Find(cover)!;
        Assert.False(IsOpen());
        thief.agent.Warp(goal.previous![0].GroundPosition);
        // At a vault the cover itself is the goal. At the garden gate the thief is sent one cover
        // further, so that his way leads on past cover 28.
        thief.TravelTo(goal.coverTag == "vault" ? goal : goal.destinations[0]);
        stage.RunUntil(IsOpen, seconds: 20);
        if (goal.coverTag == "vault")
        {
            // The thief leaves the vault only once the Alarm object exists, and goes two covers on
            // from the goal so that the door can close behind him.
            stage.RunUntil(() => Scenes.Find("Alarm") != null);
            thief.TravelTo(goal.destinations[0].destinations[0]);
        }
        stage.RunUntil(() => Rotations.Angle(door.LocalRotation, shut) < 0.1f, seconds: 15);
    }

    /// <summary>They have sources of their own.</summary>
    [Fact]
    public void TheSignalsBellsAreSilentWhileSoundsAreOff()
    {
        Play("yard");
        PlayerProfile.instance.SetSfxEnabled(false);
        SoundSource[] bells = [.. Scenes.FindAll<SoundSource>().Where(source => source.Object.Name == "Bell")];
        // Without this the loop would prove nothing, since DoesNotContain passes on an empty list.
        Assert.NotEmpty(bells);
        // 400 slices of 0.1 seconds watch the bells for 40 seconds. They are looked at after each
        // slice, not only at the end, because a bell may ring and stop in between.
        for (int i = 0; i < 400; i++)
        {
            stage.Run(0.1f);
            Assert.DoesNotContain(bells, bell => bell.IsPlaying);
        }
    }

    [Fact]
    public void PigeonsFlyUpBeforeAThief()
    {
        ThiefPlayer thief = Play("court");
        SceneObject flock = Scenes.Find("Flock")!;
        SceneObject bird = flock.Children[0];
        thief.agent.Warp(flock.Position);

        stage.RunUntil(() => bird.Position.Y > 4, seconds: 3);
    }

    [Fact]
    public void TheSignalsAreRedWhileTheTrainIsInTheYard()
    {
        Play("yard");
        SceneObject train = Scenes.Find("Goods train")!;
        // The red signals may be switched off when the round starts, so inactive objects have to
        // be searched too.
        SceneObject red = Scenes.Find("Signals at stop", includeInactive: true)!;

        stage.RunUntil(() => train.Position.X is > -30 and < 0, seconds: 31);
        Assert.True(red.Active);
        // The red must hold until the train is well past: when it goes out, the train has to be
        // beyond X 55.
        stage.RunUntil(() => !red.Active, seconds: 21);
        Assert.True(train.Position.X > 55);
    }

    [Fact]
    public void AClickOnTheLureSendsTheBirdsUpAndTheSignComesBack()
    {
        ThiefPlayer thief = Play("court");
        ScriptTriggerMarker lure = Scenes.Find<ScriptTriggerMarker>()!;
        // The birds are reached through the lure's place in the scene tree: two parents up, then
        // the first child. Moving the lure in the level breaks this lookup.
        SceneObject bird = lure.Object.Parent!.Parent!.Children[0];
        Arrive(thief, cover: 32);

        Click(thief, lure.icon!);

        stage.RunUntil(() => bird.Position.Y > 4, seconds: 3);
        // The sign rests while the birds are up and must run again within 21 seconds.
        Assert.False(lure.IsRunning);
        stage.RunUntil(() => lure.IsRunning, seconds: 21);
    }

    [Fact]
    public void TheLaundryBasketCarriesOneThiefOverTheAvenue()
    {
        ThiefPlayer thief = Play("roofs");
        CoverPoint start = CoverPoint.Find(23)!;
        thief.agent.Warp(CoverPoint.Find(22)!.GroundPosition);
        thief.TravelTo(start);

        stage.RunUntil(() => thief.thief.inTeleport, seconds: 10);
        // The ride ends in cover 34, not just near it; both the cover state and the cover are
        // checked, as inCover alone could still mean another cover.
        stage.RunUntil(() => thief.thief.inCover && thief.thief.coverPoint == CoverPoint.Find(34), seconds: 8);

        Assert.True(Vector3.Distance(thief.Object.Position, CoverPoint.Find(34)!.GroundPosition) < 1);
        // The basket takes one thief, so after the ride its starting cover may no longer offer the
        // action sign.
        Assert.NotEqual(CoverMarker.CoverIcon.Action, CoverMarker.GetIconType(start));
    }

    [Fact]
    public void TheCutAtTheVaultGivesTheCameraBack()
    {
        ThiefPlayer thief = Play("court");
        thief.agent.Warp(CoverPoint.Find(23)!.GroundPosition);
        thief.TravelTo(CoverPoint.Find(60)!);

        // The wait for the cut scene comes first. Otherwise the next condition would already hold,
        // as the thief's camera owns the view before the cut.
        stage.RunUntil(() => SnatchGameCamera.Operational, seconds: 10);
        stage.RunUntil(() => GameController.instance.gameCameraOwner == thief.thiefCamera!.Object, seconds: 2);
    }

    [Fact]
    public void TheCatDoesItsRoundAndBatsItsWool()
    {
        Play("court");
        SceneObject cat = Scenes.Find("Cat")!;
        SceneObject wool = Scenes.Find("Ball of wool")!;
        (Vector3 catBefore, Vector3 woolBefore) = (cat.Position, wool.Position);

        stage.RunUntil(() => Vector3.Distance(cat.Position, catBefore) > 2, seconds: 15);
        stage.RunUntil(() => Vector3.Distance(wool.Position, woolBefore) > 1, seconds: 90);
    }

    [Theory]
    [InlineData("court")]
    [InlineData("harbour")]
    [InlineData("garden")]
    [InlineData("roofs")]
    [InlineData("yard")]
    public void ABeginnersSniperShootsAtThePracticeTargetAndAtNobodyElse(string level)
    {
        // Begin is used and not Play, because Play would disable the very sniper that has to shoot
        // here.
        Begin(level, PracticePlayer.Fixture with { Tutorial = 0 });
        SoundJammer target = Scenes.Find<SoundJammer>()!;

        stage.Run(25);

        Assert.True(target.health < target.maxHealth);
        Assert.True(GameController.instance.localThief!.thief.bulletHits == 0);
    }

    private void Arrive(ThiefPlayer thief, int cover)
    {
        thief.agent.Warp(CoverPoint.Find(cover)!.previous![0].GroundPosition);
        thief.TravelTo(CoverPoint.Find(cover)!);
        stage.RunUntil(() => thief.thief.inCover, seconds: 10);
        // Two more seconds after reaching cover let the view and the signs settle before a click
        // is aimed.
        stage.Run(2);
    }

    private static void Click(ThiefPlayer thief, SceneObject sign)
    {
        // The viewport position is a fraction of the screen, so multiplying by its size gives
        // pixels: (0.5, 0.25) on 1000 by 800 is (500, 200).
        Vector2 pixel = thief.viewCamera!.WorldToViewport(sign.Position).XY * Screen.Size;
        Assert.True(Screen.SafeArea.Contains(pixel));
        // Began and Ended come at the same pixel with no frame between them, which makes a tap and
        // not a drag.
        thief.HandleTouch(0, TouchPhase.Began, pixel);
        thief.HandleTouch(0, TouchPhase.Ended, pixel);
    }

    private void Begin(string level, PlayerFixture player)
    {
        // Recipes and player must be in place before the rehearsal starts. The fixed seed keeps
        // rounds repeatable, and a round that is not live yet gives null, which simply keeps the
        // wait going.
        Recipes.RegisterAll(typeof(GameController).Assembly, typeof(Level).Assembly);
        BuiltInConnection.Install(player);
        Rehearsal.Start(new RoundOrder(level, GameRole.Thief, BotStrength.Easy) { Seed = 1, Outfit = TestRound.Unarmed });
        stage.RunUntil(() => GameController.instance.Live()?.state == GameState.Play, seconds: 30);
    }

    /// <summary>A round in which nobody but the player's thief does anything.</summary>
    private ThiefPlayer Play(string level)
    {
        Begin(level, PracticePlayer.Fixture);
        // Bots can be looked up only now that Begin has brought the round into play.
        Scenes.Find<SniperBot>()!.Enabled = false;
        foreach (ThiefBot bot in Scenes.FindAll<ThiefBot>())
            bot.Shutdown();
        return GameController.instance.localThief!;
    }
}
