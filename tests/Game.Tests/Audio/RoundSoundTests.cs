/*
 * Tests the sound of a whole round by playing one with bots, or by starting only its ambience, and
 * watching what is heard. The round tests run the stage until play has begun, let the round end by
 * itself or by a call, and hand over to one shared check that the music fades out properly. That
 * check must begin right after the end, because it counts its seconds from there.
 */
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
        Rehearsal.Start(new RoundOrder(level, GameRole.None, BotStrength.Hard) { Seed = 3, Outfit = TestRound.Unarmed });
        Stage.RunUntil(() => GameController.instance.Live()?.state == GameState.Play, 30);
        SpotEffectWithFade ambience = Audio.ambience!.Get<SpotEffectWithFade>()!;
        // Stops early if the ambience falls silent; the next assertion then fails, because the
        // round is still in play.
        Stage.RunUntil(() => !GameController.instance.inPlay || Audio.GetSource(ambience.cues[0].cookie) == null, 300);
        Assert.False(GameController.instance.inPlay);

        // The first set is the one that must be contained in the second, so further sounds do no
        // harm.
        Assert.Superset(
            new HashSet<string> { "waiting", "alarm", "explosion", "amb-" + level, "calm", "shot-far", step },
            Started.ToHashSet()
        );
        Assert.InRange(Started.Count(name => name.StartsWith("step-")), 100, int.MaxValue);
        ExpectOneTrackToFade();
    }

    /// <summary>The last thief's fate may come while the music is changing.</summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(3)]
    [InlineData(12)]
    public void MusicFadesWhereverItIsWhenTheRoundEnds(float afterAFright)
    {
        Rehearsal.Start(TestRound.Order());
        Stage.RunUntil(() => GameController.instance.Live()?.state == GameState.Play, 30);
        Stage.Run(5);
        Scenes.FindAll<RoundMusic>().Single().Startle();
        // The delays catch the music at different points after the fright, from its first moment
        // to long afterwards.
        Stage.Run(afterAFright);
        GameController.instance.GameOver(4);
        ExpectOneTrackToFade();
    }

    /// <summary>Wherever its volume stands, a loop begins and ends with its cause.</summary>
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void ALoopKeepsToItsCauseThoughSoundsAreSwitchedMeanwhile(bool heardAtFirst, bool heardLater)
    {
        GameData.StartOffline();
        PlayerProfile.instance.SetSfxEnabled(heardAtFirst);
        Audio.PlayAmbience(Content.Round.RoundTemplates.Ambience("amb-yard"));
        Stage.Run(2);
        PlayerProfile.instance.SetSfxEnabled(heardLater);
        // The loop is started even while sounds are off, only without volume; otherwise switching
        // them on later would leave the yard silent.
        Assert.Contains("amb-yard", Started);
        Audio.StopAmbience();
        Stage.Run(8);
        // An empty mask means that the loop has given its slot back, whichever way the setting was
        // changed.
        Assert.Equal(0, Audio.activeMask);
    }

    private void ExpectOneTrackToFade()
    {
        // Fetched while the round's music is still there, since the checks below go on asking this
        // same object.
        RoundMusic music = Scenes.FindAll<RoundMusic>().Single();
        bool Plays(string clip) => music.Object.GetAll<SoundSource>().Exists(source => source.IsPlaying && source.Clip!.Name == clip);
        Stage.Run(2.2f);
        // The two truth values must differ: exactly one of the tracks plays, so neither a doubled
        // track nor early silence passes.
        Assert.NotEqual(Plays("calm"), Plays("tense"));

        // Nothing is cut off with the level.
        Stage.RunUntil(() => GameController.instance.state == GameState.Raze, 10);
        Stage.Run(0.3f);
        Assert.False(Plays("calm") || Plays("tense"));
    }
}
