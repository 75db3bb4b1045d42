using Content;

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
        var thief = Play(level);
        var door = Scenes.Find(name)!;
        var shut = door.LocalRotation;
        bool IsOpen() => Rotations.Angle(door.LocalRotation, shut) > 90;

        var goal = CoverPoint.Find(cover)!;
        Assert.False(IsOpen());
        thief.agent.Warp(goal.previous![0].GroundPosition);
        thief.TravelTo(goal.coverTag == "vault" ? goal : goal.destinations[0]);
        stage.RunUntil(IsOpen, seconds: 20);
        if (goal.coverTag == "vault")
        {
            stage.RunUntil(() => Scenes.Find("Alarm") != null);
            thief.TravelTo(goal.destinations[0].destinations[0]);
        }
        stage.RunUntil(() => Rotations.Angle(door.LocalRotation, shut) < 0.1f, seconds: 15);
    }

    [Fact]
    public void PigeonsFlyUpBeforeAThief()
    {
        var thief = Play("court");
        var flock = Scenes.Find("Flock")!;
        var bird = flock.Children[0];
        thief.agent.Warp(flock.Position);

        stage.RunUntil(() => bird.Position.Y > 4, seconds: 3);
    }

    [Fact]
    public void TheSignalsAreRedWhileTheTrainIsInTheYard()
    {
        Play("yard");
        SceneObject train = Scenes.Find("Goods train")!,
            red = Scenes.Find("Signals at stop", includeInactive: true)!;

        stage.RunUntil(() => train.Position.X is > -30 and < 0, seconds: 31);
        Assert.True(red.Active);
        stage.RunUntil(() => !red.Active, seconds: 21);
        Assert.True(train.Position.X > 55);
    }

    /// <summary>A round in which nobody but the player's thief does anything.</summary>
    private ThiefPlayer Play(string level)
    {
        Recipes.RegisterAll(typeof(GameController).Assembly, typeof(Level).Assembly);
        Rehearsal.Start(new RoundOrder(level, GameRole.Thief, BotStrength.Easy) { Seed = 1 });
        stage.RunUntil(() => GameController.instance.Live()?.state == GameState.Play, seconds: 30);
        Scenes.Find<SniperBot>()!.Enabled = false;
        foreach (var bot in Scenes.FindAll<ThiefBot>())
            bot.Shutdown();
        return GameController.instance.localThief!;
    }
}
