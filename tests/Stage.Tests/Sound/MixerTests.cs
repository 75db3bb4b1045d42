/*
 * Checks the mixer by its output, frame by frame. Recorder hands over the mixed blocks, and heard
 * gathers them as pairs of left and right. A test starts sources made by Source, runs the stage
 * for some seconds and then looks up single frames through At. The clips hold constant levels, so
 * the loudness at a frame tells which sounds were playing and how loud.
 */
using System.Runtime.InteropServices;

namespace Stage.Tests.Sound;

public sealed class MixerTests : IDisposable
{
    /// <summary>
    /// A quarter of full scale: 8192 / 32768 = 0.25.
    /// </summary>
    private const short Quarter = 8192;
    private const int PieceFrames = 4 * Mixer.Rate;

    private readonly TestStage stage = new();
    private readonly List<Vector2> heard = [];

    /// <summary>
    /// The samples come interleaved, so each two floats are one frame. AddRange copies them out of
    /// the block.
    /// </summary>
    public MixerTests() => Mixer.Recorder = block => heard.AddRange(MemoryMarshal.Cast<float, Vector2>(block));

    public void Dispose() => stage.Dispose();

    [Fact]
    public void EffectsJoinOnTheSample()
    {
        SoundSource first = Source(Steady(Quarter));
        SoundSource second = Source(Steady(2 * Quarter));
        first.PlayAt(0.01);
        first.EndAt(0.02);
        second.PlayAt(0.02);
        // A sound that is planned but not yet heard already counts as playing.
        Assert.True(second.IsPlaying);
        stage.Run(1.1f);

        // At 48,000 frames a second, 0.01 seconds is frame 480 and 0.02 is frame 960, where one
        // sound takes over from the other without a gap or an overlap.
        Assert.Equal([0, 0.25f, 0.25f, 0.5f], new[] { 479, 480, 959, 960 }.Select(frame => At(frame).X));
        Assert.False(first.IsPlaying || second.IsPlaying);
    }

    [Fact]
    public void ManyLoudSoundsAreLimitedWithoutAJump()
    {
        Source(Steady(Quarter)).Play();
        // Twenty clips share five start times 2 milliseconds apart, so loud peaks pile up on the
        // steady quarter.
        foreach (int n in Enumerable.Range(1, 20))
            Source(new SoundClip([0, 30000, -30000])).PlayAt(0.2 + n % 5 * 0.002);
        stage.Run(0.9f);

        Assert.InRange(heard.Max(frame => MathF.Abs(frame.X)), 0.8f, Mixer.Ceiling + 1e-5f);
        // The first peak starts at 0.2 seconds, frame 9600. Up to then the level may only sink,
        // and by tiny steps: the limiter turns down ahead of the peak instead of cutting at it.
        Assert.All(Enumerable.Range(1, 9599), frame => Assert.InRange(At(frame - 1).X - At(frame).X, 0, 0.002f));
        Assert.Equal(0.25f, heard[^1].X, 0.001f);
    }

    [Fact]
    public void MusicIsTheSumOfItsPiecesAndRingsOutWhenItIsEnded()
    {
        SoundSource music = Source(Counting(pieces: 6));
        music.Loop = true;
        // Starts at the fifth piece of six and loops, so the pieces heard are those with 500, 600
        // and then 100. The end at 12 seconds falls after these three.
        music.PlayAt(0, piece: 4);
        music.EndAt(12);
        stage.Run(12.5f);
        // The source has stopped here, though the last piece rings on until second 13.
        Assert.False(music.IsPlaying);
        stage.Run(4);

        int[] frames =
        [
            PieceFrames - 1,
            PieceFrames,
            2 * PieceFrames,
            2 * PieceFrames + Mixer.Rate,
            3 * PieceFrames,
            3 * PieceFrames + Mixer.Rate,
        ];
        // At a change the new piece adds to the ringing of the old one, as in 600 + 500; a second
        // later the old one has died away.
        Assert.Equal([500, 600 + 500, 100 + 600, 100, 100, 0], frames.Select(frame => (int)MathF.Round(At(frame).X * 32768)));
        // The pieces that were played are not kept, except the first.
        Assert.Equal([true, false, false, false, false, false], Enumerable.Range(0, 6).Select(music.Clip!.IsReady));
    }

    [Fact]
    public void MusicThatIsStartedOrEndedTooLateKeepsTheBeatAndDoesNotClick()
    {
        stage.Run(1);
        SoundSource music = Source(Counting(pieces: 3, step: 4000));
        // Half a second late. The music joins as if it had begun at 0.5, so its second piece still
        // comes at 4.5.
        music.PlayAt(0.5);
        stage.Run(3.6f);
        // The clock is at 4.6, so the end is late too. The second piece, 8000, has already sounded
        // on top of the ringing 4000; by second 5 it is gone and only the ringing is left.
        music.EndAt(4.5);
        stage.Run(1);

        Assert.Equal(4000, At((int)(4.5 * Mixer.Rate) - 1).X * 32768, 1f);
        Assert.Equal(12000, At((int)(4.5 * Mixer.Rate)).X * 32768, 1f);
        Assert.Equal(4000, At(5 * Mixer.Rate).X * 32768, 1f);
        // Looks at about 1000 frames around the late start and the late end. A bare cut would jump
        // by 0.12 or more, so both must be faded.
        Assert.All(new[] { 1.0, 4.6 }.SelectMany(time => Enumerable.Range((int)(time * Mixer.Rate) - 10, 1000)), frame =>
            Assert.InRange(MathF.Abs(At(frame).X - At(frame - 1).X), 0, 0.001f)
        );
    }

    [Fact]
    public void MusicAndBackgroundStepBackUnderAShotAndReturn()
    {
        // Music sounds on the left alone and the background on the right alone, so one recording
        // shows both levels separately.
        Source(new SoundClip(Mixer.Rate, 2, () => Frames(Quarter, 0)), SoundGroup.Music, loop: true).Play();
        Source(new SoundClip(Mixer.Rate, 2, () => Frames(0, Quarter)) { Rule = new MixRule { IsBackground = true } }, loop: true).Play();
        Source(
                new SoundClip(new short[2 * Mixer.Rate])
                {
                    Rule = new MixRule { DuckDecibels = 6, DuckSeconds = 1 },
                }
            )
            .PlayAt(0.1);
        stage.Run(2);

        Vector2 under = At(Mixer.Rate / 4) / 0.25f;
        // Music drops by the 6 decibels of the rule and the background by 9. Both are back at the
        // end, although the silent clip itself still runs until 2.1 seconds.
        Assert.Equal((-6, -9), (MathF.Round(20 * MathF.Log10(under.X)), MathF.Round(20 * MathF.Log10(under.Y))));
        Assert.Equal(new Vector2(0.25f), heard[^1]);

        static short[] Frames(short left, short right) => [.. Enumerable.Range(0, 2 * Mixer.Rate).Select(i => i % 2 == 0 ? left : right)];
    }

    /// <summary>
    /// With 1 a sound that is already playing is stopped for the third; with 2 the newcomer itself
    /// stays silent.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void OfOneMoreThanItsFamilyAllowsTheQuietestGivesWay(int quietest)
    {
        var step = new SoundClip(new short[Mixer.Rate]) { Rule = new MixRule { Most = 2 } };
        SoundSource[] sources = [Source(step), Source(step), Source(step)];
        sources[quietest].Volume = 0.1f;
        Array.ForEach(sources, source => source.Play());
        Assert.Equal(quietest, Array.FindIndex(sources, source => !source.IsPlaying));
    }

    /// <summary>
    /// The level is the near distance divided by the distance: 4 / 16 = 0.25, full inside 4, and no
    /// lower than 4 / 40 = 0.1 beyond the far distance. To the side the power is kept: 0.274² +
    /// 0.652² is about 0.5, the same as twice 0.5². A position that is not a number gives silence.
    /// </summary>
    [Theory]
    [InlineData(0, 2, 1, 1)]
    [InlineData(0, 16, 0.25f, 0.25f)]
    [InlineData(8, 0, 0.274f, 0.652f)]
    [InlineData(0, 400, 0.1f, 0.1f)]
    [InlineData(float.NaN, 0, 0, 0)]
    public void APlacedSoundFallsWithDistanceAndComesFromItsSide(float x, float z, float left, float right)
    {
        stage.Add().Add<SoundListener>();
        SoundSource source = Source(Steady(Quarter));
        source.SpatialBlend = 1;
        source.NearDistance = 4;
        source.FarDistance = 40;
        source.Object.Position = new Vector3(x, 0, z);
        source.Play();
        stage.Run(0.1f);
        Assert.InRange(Vector2.Distance(heard[^1] / 0.25f, new Vector2(left, right)), 0, 0.002f);
    }

    private static SoundClip Steady(short level) => new([.. Enumerable.Repeat(level, Mixer.Rate)]);

    /// <summary>Each piece holds its number, and rings on for a second.</summary>
    private static SoundClip Counting(int pieces, int step = 100) =>
        SoundClip.Music(PieceFrames, pieces, piece => [.. Enumerable.Repeat((short)(step * (piece + 1)), 2 * (PieceFrames + Mixer.Rate))]);

    /// <summary>
    /// The limiter delays its output, so the frame asked for is found that much later in the
    /// recording.
    /// </summary>
    private Vector2 At(int frame) => heard[frame + Limiter.Delay];

    private SoundSource Source(SoundClip clip, SoundGroup group = SoundGroup.Effects, bool loop = false) =>
        stage
            .Add()
            .Add(
                new SoundSource
                {
                    Clip = clip,
                    Group = group,
                    Loop = loop,
                }
            );
}
