/*
 * Tests the sound service through its public calls and the handles they return: how slots are
 * shared out, reused and given up, how volume follows fades and settings, and which cues are let
 * through. Most tests start sounds, let the stage run and then check either the list of started
 * clip names from the fixture or the state of a handle. Clips last one second, so a run of 1.1
 * seconds is enough for anything that does not loop to end.
 */
namespace Heist.Tests;

public sealed class AudioControllerTests : AudioFixture
{
    private readonly SoundClip clip = new(new short[Mixer.Rate]);

    [Fact]
    public void AStaleHandleDoesNothingToTheSoundThatHasItsSlot()
    {
        (int first, int second) = (Play(), Play());
        // A handle is 32 times a running number plus the slot: 32 is the first sound in slot 0, 65
        // the second in slot 1. The third sound reuses slot 0 and gets 96, so the old handle 32 no
        // longer matches it.
        Assert.Equal((32, 65), (first, second));
        Audio.Stop(first);
        int third = Play();
        Audio.Stop(first);
        Audio.SetVolume(first, 0);
        Audio.Stop(AudioController.NO_SOUND);
        Assert.Equal((96, 1f, 0f, true), (third, Audio.GetVolume(third), Audio.GetVolume(first), Audio.GetSource(first) == null));

        // Both remaining sounds have run out by now, so the slots must have come back without a
        // call to stop them.
        Stage.Run(1.1f);
        Assert.Equal((AudioController.kMaxSources, 0), (Audio.freeSources.Count, Audio.activeMask));
    }

    [Fact]
    public void AFullPoolGivesUpTheQuietestLesserSoundButNeverALoop()
    {
        int loop = Play(129, 0.1f, loop: true);
        int quiet = Play(129, 0.3f);
        int loud = Play(129, 0.6f);
        // The fillers are quieter than the three sounds above but have a lower priority number,
        // which ranks them higher. They show that rank is weighed before volume.
        while (Audio.freeSources.Count > 0)
            Play(128, 0.01f);

        // The pool is full, so this one takes the place of "quiet": of the two sounds ranked 129
        // that do not loop, it is the softer. The loop is softer still and is passed over.
        Assert.NotEqual(AudioController.NO_SOUND, Play(128));
        Assert.Equal([true, false, true], new[] { loop, quiet, loud }.Select(handle => Audio.GetSource(handle) != null));
        Play(128);
        // The call before took the place of "loud". Now only the loop ranks below 128, and since
        // it may not be taken the new sound is refused; one of priority 100 can still push out a
        // filler.
        Assert.Equal(AudioController.NO_SOUND, Play(128));
        Assert.NotEqual(AudioController.NO_SOUND, Play(100));
        Assert.True(Audio.GetSource(loop) != null);
    }

    [Fact]
    public void ALoopEndsWithWhatItFollows()
    {
        SceneObject followed = Stage.Add();
        int[] sounds = [PlayOn(loop: true), PlayOn(loop: false)];
        followed.Destroy();
        Stage.Step();
        // The loop would otherwise go on for ever with nothing to follow, whereas the single sound
        // may finish by itself.
        Assert.Equal([false, true], sounds.Select(handle => Audio.GetSource(handle) != null));

        int PlayOn(bool loop) => Audio.PlayOn(Audio.foleyBus, clip, followed, 0, 0, 1, 1, loop, 128);
    }

    [Fact]
    public void MutedEffectsAreSilentInTheNextFrame()
    {
        // The profile that holds the sound setting exists only once the game data has been
        // started.
        GameData.StartOffline();
        SoundSource source = Audio.GetSource(Play(volume: 0.5f, loop: true))!;
        Audio.SetSfxFade(0.5f, 0);
        Stage.Step();
        // The source's own volume of 0.5 times the fade of 0.5.
        Assert.Equal(0.25f, source.Volume);
        PlayerProfile.instance.SetSfxEnabled(false);
        Stage.Step();
        // The loop keeps its source while it is muted; only the volume drops.
        Assert.Equal(0, source.Volume);
    }

    [Fact]
    public void ASceneThatReplacesTheLoadingPictureOrASafesShowIsHeard()
    {
        Audio.SetSfxFade(0, 0.1f);
        Audio.SetMusicFade(0.1f, 1);
        Stage.Load("sparks", SceneMode.Additive);
        // An additive load leaves the running fades alone; a load that replaces the scene sends
        // both targets back to 1.
        Assert.Equal((0, 0.1f), (Audio.sfxFadeTarget, Audio.musFadeTarget));
        Stage.Load("sparks");
        Assert.Equal((1, 1), (Audio.sfxFadeTarget, Audio.musFadeTarget));
    }

    [Fact]
    public void SoundsVaryByTheSharedSeedAndASoloSilencesTheOtherLayers()
    {
        // 0.5214 is 2 * 0.76069 - 1: the first draw from seed 0, stretched from the range 0 to 1
        // over -1 to 1. The volume thus strays from 1 by at most 0.05.
        Assert.Equal(1 + 0.05f * 0.5214f, Audio.GetVolume(Audio.PlayDub(Sound("plain"))), 0.0001f);
        FoleyCue[] cues = [new() { foley = Sound("first") }, new() { foley = Sound("muted"), mute = true }];
        // A sequence gives back no handle although its unmuted layer is heard: "first" in the list
        // of started sounds comes from this call.
        Assert.Equal(AudioController.NO_SOUND, Audio.PlayDub(new FoleySequence { cues = cues }));
        // Solo outweighs mute on the same cue, so the second call starts "muted" and leaves
        // "first" out.
        cues[1].solo = true;
        Audio.PlayDub(new FoleySequence { cues = cues });
        Assert.Equal(["plain", "first", "muted"], Started);
    }

    [Fact]
    public void ALayerGetsItsPlacesBack()
    {
        SpotEffectOnCue[] birds =
        [
            .. "abcd".Select(name =>
                Stage.Add().Add(new SpotEffectOnCue { foley = Sound($"{name}", loop: name != 'c'), layer = SpotEffectLayer.Birds })
            ),
        ];
        Array.ForEach(birds, bird => bird.Cue());
        // Bird c is the only one that does not loop, so its place in the layer falls free by
        // itself in this run.
        Stage.Run(1.1f);
        birds[3].Cue();
        birds[2].Cue();
        // A looping bird gives up its place by being disabled, after which c can be heard a second
        // time.
        birds[0].Enabled = false;
        birds[2].Cue();
        Assert.Equal(["a", "b", "c", "d", "c"], Started);
    }

    [Fact]
    public void AFadingLoopComesBackWithoutASecondSoundAndEndsBelowNothing()
    {
        SpotEffectWithFade hum = Stage
            .Add()
            .Add(
                new SpotEffectWithFade
                {
                    autoPlay = true,
                    cues =
                    [
                        new()
                        {
                            foley = Sound("hum", loop: true),
                            minVolume = -0.1f,
                            maxVolume = 1,
                            fadeInTime = 0.1f,
                            fadeOutTime = 0.5f,
                        },
                    ],
                }
            );
        Stage.Run(1);
        // The star addresses the cues whatever their names, and the result is the time that the
        // fade-out will take.
        Assert.Equal(0.5f, hum.CueOutWithName("*"));
        // 0.3 seconds lie within the fade-out of 0.5, so the loop is still sounding when it is
        // called back and has to be raised, not started anew.
        Stage.Run(0.3f);
        hum.CueIn();
        Stage.Run(1);
        // The range leaves room for the random variation of the volume.
        Assert.InRange(Audio.GetVolume(hum.cues[0].cookie), 0.9f, 1.1f);
        hum.CueOut();
        // The lowest volume is -0.1, so the fade passes through zero, and that is what ends the
        // loop and frees its slot.
        Stage.Run(2);
        Assert.Equal(("hum", 0), (Assert.Single(Started), Audio.activeMask));
    }

    /// <summary>
    /// Within 0.1 seconds onChange yields to onClick but not the other way round, and equals both
    /// play. After 0.35 seconds rank no longer matters. A name on no list holds back even onError.
    /// </summary>
    [Theory]
    [InlineData("onClick", 0.1f, "onChange", false)]
    [InlineData("onChange", 0.1f, "onClick", true)]
    [InlineData("onClick", 0.1f, "onClick", true)]
    [InlineData("onError", 0.35f, "onMessage", true)]
    [InlineData("unlisted", 0.1f, "onError", false)]
    public void OfTwoInterfaceCuesCloseTogetherTheLesserIsDropped(string first, float pause, string second, bool bothPlay)
    {
        // The two cues sit on separate objects, so the comparison has to reach across components.
        Stage.Add().Add(new UISpotEffectOnCue { cueName = first, foley = Sound(first) }).CueWithName(first);
        Stage.Run(pause);
        Stage.Add().Add(new UISpotEffectOnCue { cueName = second, foley = Sound(second) }).CueWithName(second);
        Assert.Equal(bothPlay ? [first, second] : [first], Started);
    }

    private int Play(int prio = 128, float volume = 1, bool loop = false) =>
        Audio.PlayAt(Audio.foleyBus, clip, default, 0, 0, volume, 1, loop, prio);
}
