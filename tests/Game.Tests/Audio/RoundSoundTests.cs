namespace Heist.Tests;

public sealed class RoundSoundTests : AudioFixture
{
    [Theory]
    [InlineData("court", "step-stone")]
    [InlineData("harbour", "step-stone")]
    [InlineData("garden", "step-gravel")]
    [InlineData("roofs", "step-stone")]
    [InlineData("yard", "step-snow")]
    public void ARoundIsHeardFromItsPrologueToItsEnd(string level, string step)
    {
        Rehearsal.Start(new RoundOrder(level, GameRole.None, BotStrength.Hard) { Seed = 1 });
        Stage.RunUntil(() => GameController.instance.Live()?.state == GameState.Play, 30);
        SpotEffectWithFade ambience = Audio.ambience!.Get<SpotEffectWithFade>()!;
        Stage.RunUntil(() => !GameController.instance.inPlay || Audio.GetSource(ambience.cues[0].cookie) == null, 300);
        Assert.False(GameController.instance.inPlay);

        Assert.Superset(
            new HashSet<string> { "waiting", "alarm", "explosion", "amb-" + level, "calm", "shot-far", step },
            Started.ToHashSet()
        );
        Assert.InRange(Started.Count(name => name.StartsWith("step-")), 100, int.MaxValue);
    }
}
