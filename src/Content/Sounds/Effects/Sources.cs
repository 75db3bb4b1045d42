/*
 * Makes the starting samples of a layer, as one channel as long as the take: coloured noise, a
 * pitched wave played by one or more detuned voices, or an engine. Each method reads its settings
 * from the LayerTake and builds its own filters and running sums, so calls share no state of their
 * own. Those sums advance once per frame, which is why the wave and colour functions must be
 * called once for each frame, in order. Tone gets its wave function from Wave, whose edges are
 * softened by RoundedEdge.
 */
namespace Content.Sounds;

/// <summary>The raw sounds that a layer can start from. A pitch is given as hertz over time.</summary>
internal static class Sources
{
    /// <summary>
    /// Frames for which pitch and vibrato are held still; the phase itself moves at every frame.
    /// </summary>
    private const int Stretch = 16;

    public static float[] Noise(LayerTake take)
    {
        Chance chance = take.Chance;
        double slow = 0;
        double middle = 0;
        double fast = 0;
        double clicksPerFrame = take.Value("rate", 800) / Signal.Rate;
        // Only one arm runs in a take, so brown and pink can share the variable slow. Brown is a
        // leaky sum: the factor 0.997 lets old noise fade, without which the level would wander
        // off.
        Func<double, double> colour = take.Layer.Text("c", "white") switch
        {
            "white" => white => white,
            "brown" => white => slow = 0.997 * slow + 0.06 * white,
            "dust" => _ => chance.Happens(clicksPerFrame) ? chance.Signed() * 2.5 : 0,
            "pink" => Pink,
            string other => throw new FormatException($"there is no noise \"{other}\""),
        };
        return Signal.Draw(take.Length, _ => colour(chance.Signed()));

        // Three leaky sums with short, middling and long memory, plus some plain white, together
        // approximate a spectrum that falls evenly with each octave.
        double Pink(double white)
        {
            slow = 0.99765 * slow + 0.099046 * white;
            middle = 0.963 * middle + 0.2965164 * white;
            fast = 0.57 * fast + 1.0526913 * white;
            return (slow + middle + fast + 0.1848 * white) * 0.22;
        }
    }

    public static float[] Tone(LayerTake take, Func<double, double> pitch)
    {
        float[] samples = new float[take.Frames];
        // Cut down to a whole number, so 2.7 gives two players; below 1 the loop never runs and
        // the result is silence.
        int players = (int)take.Value("uni", 1);
        GlideParts? vibrato = take.Parts("vib", 0.3);
        for (int player = 0; player < players; player++)
        {
            // Made anew for each player, because the bent sine and the triangle keep a running
            // state inside the function.
            Func<double, double, double, double> wave = Wave(take);
            double phase = players > 1 ? take.Chance.Fraction() : 0;
            // Spreads the players evenly about the true pitch, in semitones: three players with a
            // width of 0.3 get -0.15, 0 and 0.15. A lone player is not detuned, which also avoids
            // dividing by zero.
            double off = players > 1 ? (player / (players - 1.0) - 0.5) * take.Value("wide", 0.3) : 0;
            double step = 0;
            double vibratoTurns = 0;
            for (int i = 0; i < samples.Length; i++, phase = Wrap(phase + step))
            {
                double time = Signal.Seconds(i);
                if (i % Stretch == 0)
                {
                    vibratoTurns += Signal.Seconds(Stretch) * (vibrato?.Glide.At(time) ?? 0);
                    step = pitch(time) * Signal.Semitones(off + (vibrato?.Second ?? 0) * Signal.Sine(vibratoTurns)) / Signal.Rate;
                }
                // Voices with unrelated phases add up in power, so the square root keeps the
                // loudness about the same for any number of them.
                samples[i] += (float)(wave(phase, step, time) / Math.Sqrt(players));
            }
        }
        return samples;
    }

    /// <summary>Cylinders of unequal strength that fire in turn, heard through pipe and bonnet.</summary>
    public static float[] Motor(LayerTake take, Func<double, double> firingsPerSecond)
    {
        Chance chance = take.Chance;
        // Must come to at least 1, because the firing count is taken modulo this number.
        int count = (int)take.Value("cyl", 4);
        double unevenness = take.Value("odd", 0.25);
        double pipeHertz = take.Value("pipe", 130);
        double[] cylinders = [.. Enumerable.Range(0, count).Select(_ => chance.Stray(unevenness))];
        Filter pipe = new(pipeHertz, 2.2);
        Filter bonnet = new(pipeHertz * 3.3, 2);
        Filter air = new(1400);
        double phase = 0;
        double power = 1;
        int firing = 0;
        return Signal.Draw(take.Length, time =>
        {
            // One unit of phase is one firing. At the wrap the next cylinder's strength is taken,
            // with a little stray of its own; until the first wrap the power is 1.
            phase += firingsPerSecond(time) / Signal.Rate;
            if (phase >= 1)
                (phase, power) = (phase - 1, cylinders[++firing % count] * chance.Stray(0.12));
            // Rises over the first sixteenth of the phase, so that a firing does not click, and
            // has fallen to about 0.08 of its power halfway through.
            double blow = power * Math.Exp(-phase * 5) * Math.Min(1, phase * 16);
            // The 0.19 takes off roughly the mean of a blow, about 0.17 at a power of 1, which
            // would otherwise push the curve to one side. The air noise is scaled by the blow, so
            // it puffs with each firing.
            return Math.Tanh(bonnet.Peak(pipe.Peak(blow - 0.19 + air.Band(chance.Signed()) * 0.35 * blow, 3), 2.2) * 0.9);
        });
    }

    /// <summary>A function of phase, step and time.</summary>
    private static Func<double, double, double, double> Wave(LayerTake take)
    {
        double ratio = take.Value("fm", 0);
        Glide depth = take.Glide("fmi", 1);
        double state = 0;
        // The triangle is the sum of a square: a half period of +1 adds 4 * step * 0.5 / step = 2,
        // the whole way from -1 to 1. Its small leak slowly draws the sum back to the middle. Only
        // the sine heeds "fm".
        return take.Layer.Text("w", "sine") switch
        {
            "sine" when ratio > 0 => (phase, step, time) =>
                Math.Sin(Math.Tau * phase + depth.At(time) * Signal.Sine(state += step * ratio)),
            "sine" => (phase, _, _) => Signal.Sine(phase),
            "saw" => (phase, step, _) => 2 * phase - 1 - RoundedEdge(phase, step),
            "square" => (phase, step, _) => Square(phase, step),
            "tri" => (phase, step, _) => state += (Square(phase, step) - state * 0.002) * 4 * step,
            string other => throw new FormatException($"there is no wave \"{other}\""),
        };
    }

    /// <summary>
    /// The jump up at phase 0 and the jump down at 0.5 are each rounded over one step on either
    /// side. With a step of 0.01, phase 0.005 gives 1 - 0.25 = 0.75.
    /// </summary>
    private static double Square(double phase, double step) =>
        (phase < 0.5 ? 1 : -1) + RoundedEdge(phase, step) - RoundedEdge(Wrap(phase + 0.5), step);

    /// <summary>What a jump at phase 0 must lose, so that its highest partials do not fold back as false tones.</summary>
    private static double RoundedEdge(double phase, double step) =>
        phase < step ? -Math.Pow(1 - phase / step, 2)
        : phase > 1 - step ? Math.Pow(1 + (phase - 1) / step, 2)
        : 0;

    /// <summary>
    /// Brings any phase into 0 up to, but not including, 1, also from below: -0.25 becomes 0.75.
    /// </summary>
    private static double Wrap(double phase) => phase - Math.Floor(phase);
}
