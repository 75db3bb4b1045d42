/*
 * Changes a layer's samples in place, in two independent passes that read their settings from the
 * LayerTake. Colour drives the sound and then sends it through whichever filters the layer names;
 * Envelop sets the level over time. Since a take draws its ranges anew at each reading, single
 * values are read once before the loops and then held for the whole sound. Oscillator turns and
 * filter memory run from frame to frame, so the samples must be handled in order.
 */
namespace Content.Sounds;

/// <summary>What a layer does to its raw sound: drive, filters, and the course of its level.</summary>
internal static class Shaping
{
    public const double DefaultAttack = 0.0008;

    /// <summary>
    /// Frames between two tunings of a moving filter; a smaller number follows the glide more
    /// finely but costs more.
    /// </summary>
    private const int Stretch = 32;

    /// <summary>
    /// The order here is the order of filtering, whatever order the layer names them in.
    /// </summary>
    private static readonly string[] FilterKeys = ["hp", "lp", "bp", "pk"];

    public static void Colour(float[] samples, LayerTake take)
    {
        if (take.Layer.Has("drive"))
        {
            double drive = take.Value("drive", 1);
            // Brings a full sample back to 1 after the curve: a drive of 3 gives tanh 3 = 0.995
            // and a level of 1.005. Below a drive of 1 the level stays at 1/tanh 1 = 1.31, so 0.5
            // leaves a full sample at about 0.61.
            double level = 1 / Math.Tanh(Math.Max(1, drive));
            samples.Shape((sample, _) => Math.Tanh(sample * drive) * level);
        }
        foreach (string key in FilterKeys)
            ApplyFilter(samples, take, key);
    }

    /// <param name="samples">Changed in place.</param>
    /// <param name="take">Gives the envelope, or attack and hold, and what moves the level besides.</param>
    /// <param name="decay">Seconds for the fall after the hold; 0 for a sound that dies away by itself.</param>
    public static void Envelop(float[] samples, LayerTake take, double decay)
    {
        (double attack, double hold) = (take.Value("a", DefaultAttack), take.Value("h", 0));
        // Never more than half the length, so that the closing fade cannot swallow a short sound
        // whole.
        double release = Math.Min(take.Value("r", 0.004), take.Length / 2);
        Glide? envelope = take.Layer.Has("e") ? take.Glide("e", 1) : null;
        GlideParts? flutter = take.Parts("am", 0.5);
        GlideParts? gust = take.Parts("gust", 0.5);
        var wind = new Drift(take.Chance, gust?.Glide.First ?? 1);
        double flutterTurns = 0;
        samples.Shape(
            (sample, time) =>
            {
                // An envelope takes the place of attack, hold and decay alike; the release,
                // flutter and gusts still apply on top of it.
                double level = envelope?.At(time) ?? (time < attack ? time / attack : 1);
                if (envelope is null && decay > 0 && time > attack + hold)
                    level *= Math.Exp(-Signal.FullDecay * (time - attack - hold) / decay);
                // Turns are added up frame by frame, so a gliding rate bends the flutter without a
                // jump in phase. The level goes from 1 down to 1 - depth: with the default 0.5 it
                // halves at each half turn.
                if (flutter is var (rate, depth, _))
                    level *= 1 - depth * (0.5 - 0.5 * Math.Cos(Math.Tau * (flutterTurns += rate.At(time) / Signal.Rate)));
                if (gust is var (_, decibels, _))
                    level *= Signal.Gain(decibels * wind.At(time));
                return sample * level * Math.Clamp((take.Length - time) / release, 0, 1);
            }
        );
    }

    private static void ApplyFilter(float[] samples, LayerTake take, string key)
    {
        // An absent key ends the work here. The third part, the height, counts only for "pk".
        if (take.Parts(key, key == "bp" ? 1 : 0.7, 2) is not var (hertz, quality, height))
            return;
        // The high-pass never sways. The sway's second part is its reach in octaves: 0.5 with the
        // drift at 1 raises the centre by 2^0.5 = 1.41.
        GlideParts? sway = key == "hp" ? null : take.Parts("sway", 0.5);
        var drift = new Drift(take.Chance, sway?.Glide.First ?? 1);
        Filter filter = new(hertz.First, quality);
        Filter again = new(hertz.First, quality);
        Func<double, double> pass = key switch
        {
            "hp" => filter.High,
            "lp" => filter.Low,
            "pk" => sample => filter.Peak(sample, height),
            // Twice, or noise stays hissy.
            _ => sample => again.Band(filter.Band(sample)),
        };
        for (int i = 0; i < samples.Length; i++)
        {
            // A filter with a still pitch and no sway keeps the tuning it was built with.
            if (i % Stretch == 0 && (!hertz.IsStill || sway is not null))
            {
                double centre = hertz.At(Signal.Seconds(i)) * Math.Pow(2, (sway?.Second ?? 0) * drift.At(Signal.Seconds(i)));
                filter.Tune(centre, quality);
                again.Tune(centre, quality);
            }
            samples[i] = (float)pass(samples[i]);
        }
    }
}
