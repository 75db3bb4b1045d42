/*
 * Tests how pieces of music follow one another by recording the mixer's output and noting when its
 * level changes. The constructor fills the music list with tracks whose parts have a constant
 * level of their own, and the recorder turns the output into pairs of time and level. A test then
 * asks for music, runs the stage and compares the pairs, so a gap, a repeat or a wrong order would
 * show as an extra or misplaced change.
 */
namespace Heist.Tests;

public sealed class MusicTests : AudioFixture
{
    // Every piece is one steady level, so the recording tells what played when: track 1 is 11, 12 and 13 for intro, loop and outro.
    private readonly List<(double Time, int Level)> changes = [];
    /// <summary>
    /// Counting starts below zero because the limiter delays the output; the recorded times are
    /// thus those at which the music entered it.
    /// </summary>
    private int frame = -Limiter.Delay;

    public MusicTests()
    {
        Audio.musicList = new MusicList
        {
            menus = Track(1),
            menus2 = Track(2),
            gameOver = Track(3),
            credits = Track(4),
        };
        Mixer.Recorder = block =>
        {
            // Samples lie in pairs, left and right; the left one is enough because both are equal.
            for (int i = 0; i < block.Length; i += 2, frame++)
            {
                int level = (int)MathF.Round(block[i] * 32768);
                // An empty list yields level 0 here, so the silence before the first note is not
                // noted as a change.
                if (level != changes.LastOrDefault().Level)
                    changes.Add((Math.Round((double)frame / Mixer.Rate, 6), level));
            }
        };
    }

    [Fact]
    public void TheLoopFollowsTheIntroWithoutAGapAndTheStoreDoesNotRestartIt()
    {
        Audio.PlayMusic(MusicTag.Menus2, MusicCue.Intro);
        Stage.Run(5);
        Audio.PlayMusic(MusicTag.Store, MusicCue.Intro);
        Audio.PlayMusic(MusicTag.Menus, MusicCue.Intro);
        // None of these three requests leaves a trace: in 40 seconds the only changes are the
        // start, 0.1 seconds after the request, and the move to the loop once the two-second intro
        // is over.
        Audio.PlayMusic(MusicTag.GameOver, MusicCue.Outro);
        Stage.Run(40);
        Assert.Equal([(0.1, 21), (2.1, 22)], changes);
    }

    /// <summary>
    /// The loop begins at 2.1 and lasts four seconds, so its passes end at 6.1 and 10.1. A request
    /// at 3 waits for the first of these, one at 9.5 for the second.
    /// </summary>
    [Theory]
    [InlineData(3, 6.1)]
    [InlineData(9.5f, 10.1)]
    public void AChangeWaitsForTheBoundaryAndPlaysOneOutro(float asked, double boundary)
    {
        Audio.PlayMusic(MusicTag.Menus, MusicCue.Intro);
        Stage.Run(asked);
        // A query only tells how long the wait would be.
        Assert.Equal(boundary - asked, Audio.PlayMusic(MusicTag.Menus, MusicCue.Outro, query: true), 0.001);
        Audio.PlayMusic(MusicTag.GameOver, MusicCue.Intro);
        // The later request replaces the waiting one, so level 31 is never heard, and the outro at
        // 13 is played once for both.
        Audio.PlayMusic(MusicTag.Credits, MusicCue.Intro);
        Stage.Run(10);
        Assert.Equal([(0.1, 11), (2.1, 12), (boundary, 13), (boundary + 2, 41), (boundary + 4, 42)], changes);
    }

    [Fact]
    public void AFadeThatMeetsAJoinStillEndsTheMusic()
    {
        Audio.PlayMusic(MusicTag.Menus, MusicCue.Intro);
        Stage.Run(1);
        // The fade runs from 1 to 3 seconds and so spans the join of intro and loop at 2.1.
        Audio.StopMusic(2);
        Stage.Run(20);
        Assert.Equal(0, changes[^1].Level);
        // Level 11 rounds to zero slightly before the fade is complete, hence a range that begins
        // below 3.
        Assert.InRange(changes[^1].Time, 2.8, 3.1);
        Assert.Empty(Audio.musicRequests);
    }

    /// <summary>
    /// The request for another track comes at 4.5 and its boundary is 6.1. The delays therefore put
    /// the fast transition right after the request, in the wait, just before the boundary at 6.0
    /// and inside the outro at 7.5.
    /// </summary>
    [Theory]
    [InlineData(0.0f)]
    [InlineData(0.5f)]
    [InlineData(1.5f)]
    [InlineData(3.0f)]
    public void AFastTransitionWinsOverWhateverIsUnderWay(float afterAnotherChange)
    {
        Audio.PlayMusic(MusicTag.Menus, MusicCue.Intro);
        Stage.Run(4.5f);
        Audio.PlayMusic(MusicTag.GameOver, MusicCue.Intro);
        Stage.Run(afterAnotherChange);
        Audio.PlayMusicFastTransition(0.8f, MusicTag.Credits, MusicCue.Intro);
        Stage.Run(0.8f);
        Assert.Equal((MusicTag.Credits, 41), (Audio.currentRequest.tag, changes[^1].Level));
        Stage.Run(10);
        Assert.Equal([41, 42], changes.TakeLast(2).Select(change => change.Level));
    }

    [Fact]
    public void WhoeverAsksForMusicLastHasHisWay()
    {
        Audio.PlayMusic(MusicTag.Menus, MusicCue.Intro);
        Stage.Run(4.5f);
        Audio.PlayMusicFastTransition(2, MusicTag.Credits, MusicCue.Intro);
        Stage.Run(0.5f);
        // The fast transition has 1.5 of its 2 seconds still to go when the first track is asked
        // for again.
        Audio.PlayMusic(MusicTag.Menus, MusicCue.Intro);
        Stage.Run(20);
        Assert.Equal((MusicTag.Menus, 12), (Audio.currentRequest.tag, changes[^1].Level));
    }

    /// <summary>
    /// Registers a track under a name and returns the name, which is how the music list refers to
    /// it. The arguments of Part are the digit added to ten times the track number, the length in
    /// seconds and the number of segments.
    /// </summary>
    private static string Track(int number)
    {
        MusicWaveform Part(int part, int seconds, int segments) =>
            new(
                SoundClip.Music(seconds * Mixer.Rate, segments, _ =>
                    [.. Enumerable.Repeat((short)(10 * number + part), 2 * seconds * Mixer.Rate)]
                ),
                segments
            );

        Resources.Register($"test track {number}", () => new MusicTrack
            {
                intro = Part(1, 2, 1),
                loop = Part(2, 4, 2),
                outro = Part(3, 2, 1),
            });
        return $"test track {number}";
    }
}
