/*
 * Renders the shipped sound book and prints where its written values disagree with the result.
 * Effects are rendered take by take in parallel through Measure, which gives size, loudness error
 * and loop seam; then ReportSong checks each song's gain and ReportLength the length of each
 * effect that does not loop. It only prints suggestions and changes nothing in the book.
 */
using System.Diagnostics;
using Content.Sounds;

namespace Bench;

/// <summary>Makes every effect and every song, and holds the lengths and gains that are written down against what comes out.</summary>
internal static class SoundBookBench
{
    private const double Inaudible = -58;
    private const double LongestSilence = 0.3;
    private const double GainTolerance = 0.5;

    [Bench("sounds")]
    private static void Run()
    {
        SoundBook book = SoundBook.Shipped;
        // Time over all threads, so the work reported does not shrink because three takes are made
        // at once.
        TimeSpan start = Process.GetCurrentProcess().TotalProcessorTime;
        var takes = (from effect in book.Effects.Values from take in Enumerable.Range(0, effect.Takes) select (effect, take)).ToList();
        var made = takes.AsParallel().WithDegreeOfParallelism(3).Select(job => Measure(book, job.effect, job.take)).ToList();
        TimeSpan effectsDone = Process.GetCurrentProcess().TotalProcessorTime;
        Console.WriteLine(
            $"{book.Effects.Count} effects in {takes.Count} takes: {takes.Sum(job => Signal.Seconds(job.effect.Frames)):0} s of sound, "
                + $"{made.Sum(one => one.Bytes) / 1e6:0} MB, {(effectsDone - start).TotalSeconds:0.0} s of work; "
                + $"the largest step at the seam of a loop is {made.Max(one => one.Seam):0.00} of those around it"
        );
        // One line for each effect, however many of its takes are off by more than 1.5 dB.
        foreach ((Effect effect, _, double error, _) in made.Where(one => Math.Abs(one.Error) > 1.5).DistinctBy(one => one.Effect))
            Console.WriteLine($"  {effect.Name}: {error:+0.0;-0.0} dB from its loudness, for the limiter's sake");

        foreach (Song song in book.Score.Songs.Values)
            ReportSong(song);
        foreach (Effect effect in book.Effects.Values.Where(effect => !effect.Loops))
            ReportLength(book, effect);
    }

    /// <summary>
    /// A positive error means louder than written down. A loop is held to its loudness over the
    /// whole, any other effect to its loudest moment.
    /// </summary>
    private static (Effect Effect, int Bytes, double Error, double Seam) Measure(SoundBook book, Effect effect, int take)
    {
        int channels = book.ChannelsOf(effect);
        short[] samples = book.Renderer.Render(effect, take, channels).ToSamples(channels);
        Vector2[] frames = Stereo.FromSamples(samples, channels);
        var loudness = Loudness.Of(frames);
        // Puts the end of the loop before its beginning, so that the frame at index Surroundings
        // is the first of the loop and the step into it is the seam. An effect that does not loop
        // gets 0 and cannot raise the maximum.
        double seam = effect.Loops
            ? Recording.StepAt([.. frames[^Recording.Surroundings..], .. frames[..Recording.Surroundings]], Recording.Surroundings)
            : 0;
        return (effect, samples.Length * sizeof(short), (effect.Loops ? loudness.Integrated : loudness.Loudest) - effect.Loudness, seam);
    }

    private static void ReportSong(Song song)
    {
        var watch = Stopwatch.StartNew();
        // Only the pieces of take 0 are rendered, so the loudness and gain reported rest on those
        // alone.
        Vector2[] ring = PieceRenderer.RenderRing(song, [.. song.Loop.Where(piece => piece.Take == 0)]);
        double speed = Signal.Seconds(ring.Length) / watch.Elapsed.TotalSeconds;
        var loudness = Loudness.Of(ring);
        // What has to be added to reach the wanted loudness. A song meant for -16 that comes out
        // at -17.2 lacks 1.2; if its gain is 3 now, the line asks for 4.2.
        double missing = song.Loudness - loudness.Integrated;
        Console.WriteLine(
            $"{song.Name, -8} {Signal.Seconds(ring.Length), 4:0} s, {loudness.Integrated:0.0} LUFS, loudest {loudness.Loudest:0.0}, "
                + $"peak {Signal.Decibels(ring.Max(frame => frame.Peak())):0.0} dB, made {speed:0} times as fast as it plays"
                + (Math.Abs(missing) > GainTolerance ? $"; it wants gain={song.Decibels + missing:0.0}" : "")
        );
    }

    private static void ReportLength(SoundBook book, Effect effect)
    {
        // The take that stays audible longest decides, as one length serves all takes of an
        // effect.
        double needed = Enumerable
            .Range(0, effect.Takes)
            .Max(take =>
            {
                // Rendered a second longer than written down, so that a tail that would be cut off
                // shows.
                Vector2[] frames = book.Renderer.RenderRaw(effect, take, effect.Frames + Signal.Rate);
                // The threshold lies 58 dB below the take's own peak, so a quiet effect is not
                // taken to end sooner than a loud one.
                return Signal.Seconds(frames.AudibleLength(frames.Max(frame => frame.Peak()) * (float)Signal.Gain(Inaudible)));
            });
        double spare = Signal.Seconds(effect.Frames) - needed;
        // Speaks up when sound is cut off or more than 0.3 s is silent. The advice adds 0.02 s and
        // rounds up to the next twentieth: 0.51 becomes 0.53 and then 0.55.
        if (spare is < 0 or > LongestSilence)
            Console.WriteLine($"  {effect.Name} wants lasts={Math.Ceiling((needed + 0.02) * 20) / 20}");
    }
}
