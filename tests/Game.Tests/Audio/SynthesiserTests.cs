/*
 * Tests the synthesiser by measuring what it renders: pitch, loudness, peaks and the ends of each
 * sound. Further tests cover the messages for faulty recipes and the cache of rendered sounds on
 * disk. Apart from the cache test, which needs a folder, they run without a stage and work
 * directly on arrays of samples.
 */
using Content.Sounds;

namespace Heist.Tests;

public sealed class SynthesiserTests
{
    [Theory]
    [InlineData("bass", "E1")]
    [InlineData("guitar", "F5")]
    [InlineData("pizz", "A4")]
    [InlineData("vibes", "D5")]
    [InlineData("mute", "A4")]
    [InlineData("reed", "D3")]
    [InlineData("organ", "F4")]
    [InlineData("strings", "B5")]
    public void TheBandIsInTune(string player, string note)
    {
        double hertz = Signal.Hertz(Signal.NoteNumber(note));
        float[] samples = Player.Band[player].Play(new Stroke(hertz, 1, 0.8, new Chance(1), 0));
        // Tries pitches from 60 cents below the note to 60 above in steps of 2, and takes the one
        // most strongly present. It may lie no more than 10 cents, a tenth of a semitone, from the
        // note.
        Assert.InRange(
            Enumerable.Range(-30, 61).Select(step => 2 * step).MaxBy(cents => Strength(samples, hertz * Signal.Semitones(cents / 100.0))),
            -10,
            10
        );
    }

    /// <summary>
    /// An amplitude of 0.1 is -20 dB. A sine in one channel alone would read about 3 dB lower; the
    /// same sine in both channels makes up for that.
    /// </summary>
    [Fact]
    public void TheMeterReadsTheStandardsTone() =>
        Assert.Equal(
            -20,
            Loudness.Of([.. Signal.Draw(2, time => 0.1 * Signal.Sine(997 * time)).Select(sample => new Vector2(sample))]).Integrated,
            0.1
        );

    [Theory]
    [InlineData("shot")]
    [InlineData("step-snow")]
    [InlineData("hurt-dusk")]
    [InlineData("reload")]
    [InlineData("alarm")]
    [InlineData("engine")]
    public void AnEffectHasItsLoudnessAndNeitherEndClicks(string name)
    {
        Effect effect = SoundBook.Shipped.Effects[name];
        Vector2[] frames = Stereo.FromSamples(SoundBook.Shipped.Renderer.Render(effect, 0, channels: 2).ToSamples(2), 2);
        var loudness = Loudness.Of(frames);
        // A loop is judged by its average over the whole length, a single sound by its loudest
        // stretch, because the silence in its tail would pull an average down.
        Assert.Equal(effect.Loudness, effect.Loops ? loudness.Integrated : loudness.Loudest, 1.5);
        Assert.InRange(frames.Max(frame => frame.Peak()), 0, 0.85f);
        // The largest jump between neighbouring frames near the start is the measure for the seam:
        // a loop may jump no further from its last frame to its first. A single sound has no seam,
        // and its two ends must nearly agree.
        float usualStep = Enumerable.Range(1, 2000).Max(i => (frames[i] - frames[i - 1]).Peak());
        Assert.InRange((frames[0] - frames[^1]).Peak(), 0, effect.Loops ? usualStep : 0.001f);
    }

    [Fact]
    public void APieceOfEverySongIsHeardAndRingsOutWithoutAClick() => Assert.All(SoundBook.Shipped.Score.Songs.Values, song =>
        {
            // The first piece of the loop is taken, or one of the intro or outro if a song has no
            // loop.
            Piece piece = song.Loop.Concat(song.Intro).Concat(song.Outro).First();
            int body = piece.Beats * song.FramesPerBeat;
            Vector2[] frames = Stereo.FromSamples(PieceRenderer.Render(song, piece).ToSamples(2), 2);
            // The notes may ring on past the last beat, but only for as long as a clip allows.
            Assert.InRange(frames.Length, body, body + SoundClip.LongestRing);
            Assert.InRange(frames.Max(frame => frame.Peak()), 0.02f, 0.85f);
            Assert.InRange(frames[^1].Peak(), 0, 0.001f);
        });

    [Theory]
    [InlineData("bang lasts=1\n  noise d=.1 colour=red", "x.txt:2: \"colour=red\"")]
    [InlineData("bang lasts=1\n\n  hit m=jelly", "x.txt:3: there is no material \"jelly\"")]
    [InlineData("bang lasts=1\n  tone f=90>low", "x.txt:2: \"low\" is no number")]
    [InlineData("bang loud=-3", "x.txt:1: a sound needs its length")]
    public void AFaultyRecipeIsReportedWithItsLine(string recipe, string complaint) =>
        Assert.Contains(
            complaint,
            Assert.Throws<InvalidDataException>(() => SoundBook.Shipped.Renderer.Rehearse(Effect.ReadAll("x.txt", recipe)["bang"])).Message
        );

    [Fact]
    public void TheSoundsOfEarlierRecipesLeaveTheDisk()
    {
        using var stage = new TestStage();
        File.WriteAllText(
            Path.Combine(Directory.CreateDirectory(Path.Combine(stage.Folder, "sounds", "earlier")).FullName, "beep.pcm"),
            ""
        );
        // "beep" is asked for twice, so that its own fresh file is met as well as the outdated
        // one.
        foreach (string name in (string[])["beep", "boop", "beep"])
            Assert.Equal([1, 2], SoundBook.Shipped.Fetch(stage.Folder, name, () => [1, 2]));

        string[] kept = Directory.GetFiles(stage.Folder, "*.pcm", SearchOption.AllDirectories);
        // Had the file in the "earlier" folder survived, "beep.pcm" would be listed twice.
        Assert.Equal(["beep.pcm", "boop.pcm"], kept.Select(Path.GetFileName).Order());
    }

    /// <summary>
    /// The magnitude of the Fourier sum at a single frequency. The first 0.2 seconds are skipped to
    /// keep the attack out, and the sum ends after one second or with the samples if they are
    /// shorter.
    /// </summary>
    private static double Strength(float[] samples, double hertz)
    {
        Complex sum = 0;
        for (int i = Signal.Frames(0.2); i < Math.Min(samples.Length, Signal.Rate); i++)
            sum += Complex.FromPolarCoordinates(samples[i], Math.Tau * hertz * Signal.Seconds(i));
        return sum.Magnitude;
    }
}
