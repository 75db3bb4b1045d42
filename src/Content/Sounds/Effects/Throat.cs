/*
 * Builds a voice frame by frame: Folds gives the buzz, breath noise is added, the sum passes the
 * resonances one after another, and the highs are lifted at the end. Every 32 frames Speak takes a
 * new pitch, has MouthAt blend the neighbouring mouths of the path, and lets Form tune the
 * resonances to the result. The settings and the path are read when the object is built, so the
 * take's Length must be set before that. Phase and resonances live in the object, so each Throat
 * should speak once.
 */
namespace Content.Sounds;

/// <summary>A voice without words: vocal folds and breath through nine resonances in a row, of which the mouth moves three.</summary>
internal sealed class Throat(LayerTake take, Func<double, double> pitch)
{
    private const int Resonances = 9;
    private const int Stretch = 32;
    private const int Oversampling = 4;

    // The share of each period in which the folds are open.
    private const double Open = 0.62;

    /// <summary>
    /// Their number also decides how many resonances follow the mouth; it cannot exceed the three
    /// components of Mouth.Hertz.
    /// </summary>
    private static readonly double[] MouthBandwidths = [70, 95, 130];

    /// <summary>
    /// Three resonances in hertz, then the share of voice and the share of breath. Names differ by
    /// case: "h" is breath alone, while "H" keeps some voice. "." has neither and serves as a
    /// pause.
    /// </summary>
    private static readonly Dictionary<string, Mouth> Mouths = new()
    {
        ["a"] = new(new(760, 1180, 2550), 1, 0.05),
        ["A"] = new(new(680, 1700, 2500), 1, 0.05),
        ["e"] = new(new(480, 1850, 2550), 1, 0.05),
        ["i"] = new(new(300, 2250, 3000), 0.9, 0.05),
        ["o"] = new(new(480, 860, 2500), 1, 0.05),
        ["u"] = new(new(330, 780, 2300), 1, 0.05),
        ["x"] = new(new(500, 1450, 2500), 1, 0.06),
        ["m"] = new(new(250, 1000, 2200), 0.45, 0.01),
        ["n"] = new(new(250, 1500, 2500), 0.45, 0.01),
        ["l"] = new(new(350, 1100, 2700), 0.7, 0.02),
        ["y"] = new(new(270, 2300, 3000), 0.6, 0.04),
        ["w"] = new(new(290, 620, 2200), 0.6, 0.03),
        ["h"] = new(new(560, 1450, 2500), 0, 1),
        ["H"] = new(new(700, 1250, 2500), 0.35, 0.8),
        ["."] = new(new(350, 1200, 2400), 0, 0),
    };

    // A size of 1 is a grown man, 1.4 a toy.
    private readonly double size = take.Value("size", 1);
    private readonly double breathiness = take.Value("breath", 1);
    private readonly double roughness = take.Value("rough", 0.02);
    private readonly (double[] Times, Mouth[] Shapes) path = take.Path(take.Layer.Text("v", "a"), name =>
        SoundText.Pick(Mouths, name, "mouth")
    );
    private readonly Resonance[] tract = new Resonance[Resonances];
    /// <summary>
    /// Place in the folds' period, from 0 to 1. Folds moves it on, and Speak reads it to time the
    /// breath.
    /// </summary>
    private double phase;
    /// <summary>
    /// Strength of the current period, drawn anew at each wrap; this is what makes a voice rough.
    /// </summary>
    private double slack = 1;

    public float[] Speak()
    {
        float[] samples = new float[take.Frames];
        Mouth mouth = default;
        double step = 0;
        double wander = 0;
        // Voice and air start at 0 and go a hundredth of the way to the mouth's values in each
        // frame, about 63% in 100 frames, so neither sets in with a click.
        double voiced = 0;
        double air = 0;
        double breath = 0;
        double dark = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            // Also true at frame 0, so the resonances are tuned and the mouth is set before the
            // first sample passes.
            if (i % Stretch == 0)
            {
                // Goes a twentieth of the way to a fresh draw each time, so the pitch drifts
                // instead of jittering.
                wander += (take.Chance.Signed() - wander) * 0.05;
                step = pitch(Signal.Seconds(i)) * (1 + wander * 0.03) / Signal.Rate;
                Form(mouth = MouthAt(Signal.Seconds(i)));
            }
            (voiced, air) = (double.Lerp(voiced, mouth.Voiced, 0.01), double.Lerp(air, mouth.Air, 0.01));
            double sound = Folds(step) * voiced;
            breath += (take.Chance.Signed() - breath) * 0.6;
            // Breath is stronger while the folds are open. Folds must run first, as it moves the
            // phase that is tested here.
            sound += breath * air * breathiness * (phase < Open ? 0.5 : 0.3);
            // By reference, because Resonance is a struct: a copy would lose the outputs that Pass
            // has to remember.
            foreach (ref Resonance resonance in tract.AsSpan())
                sound = resonance.Pass(sound);

            // Toys speak a little brighter than people.
            dark += 0.21 * (sound - dark);
            samples[i] = (float)(sound + 1.3 * (sound - dark));
        }
        return samples;
    }

    /// <summary>The change of the flow p²(open - p).</summary>
    private double Folds(double step)
    {
        double sum = 0;
        for (int n = 0; n < Oversampling; n++)
        {
            // Four small steps are averaged into one frame. The flow's change leaps from about
            // -1.23 to 0 when the folds close, and the averaging softens the false tones of that
            // leap.
            phase += step / Oversampling;
            if (phase >= 1)
                (phase, slack) = (phase - 1, take.Chance.Stray(roughness * 6));
            if (phase < Open)
                sum += (2 * phase * Open - 3 * phase * phase) * 3.2 * slack;
        }
        return sum / Oversampling;
    }

    private Mouth MouthAt(double time)
    {
        int from = 0;
        while (from + 1 < path.Times.Length && path.Times[from + 1] <= time)
            from++;
        int to = Math.Min(from + 1, path.Times.Length - 1);
        // The floor of 0.001 keeps two stations with the same time from dividing by zero. Before
        // the first station and after the last, that mouth is simply held.
        double share = Math.Clamp((time - path.Times[from]) / Math.Max(0.001, path.Times[to] - path.Times[from]), 0, 1);
        // Eases in and out, so the mouth does not turn sharply at a station: a quarter of the way
        // becomes 0.16, half stays half.
        share = share * share * (3 - 2 * share);
        (Mouth a, Mouth b) = (path.Shapes[from], path.Shapes[to]);
        return new Mouth(
            Vector3.Lerp(a.Hertz, b.Hertz, (float)share),
            double.Lerp(a.Voiced, b.Voiced, share),
            double.Lerp(a.Air, b.Air, share)
        );
    }

    /// <summary>
    /// The upper six stay at 3500 to 8500 hertz before scaling, whatever the mouth does. Size
    /// shifts all nine: 760 hertz becomes 1064 at a size of 1.4.
    /// </summary>
    private void Form(Mouth mouth)
    {
        for (int n = 0; n < Resonances; n++)
        {
            (double hertz, double bandwidth) =
                n < MouthBandwidths.Length ? ((double)mouth.Hertz[n], MouthBandwidths[n]) : (500 + 1000 * n, 70 * n);
            tract[n].Tune(hertz * size, bandwidth * (1 + size * 0.2));
        }
    }

    private readonly record struct Mouth(Vector3 Hertz, double Voiced, double Air);

    private struct Resonance
    {
        private double first;
        private double second;
        private double last;
        private double beforeLast;

        /// <summary>
        /// Changes only the factors and keeps the last outputs, so a moving mouth does not break
        /// the sound. A positive bandwidth keeps the radius below 1, so the ringing dies away.
        /// </summary>
        public void Tune(double hertz, double bandwidth)
        {
            double radius = Math.Exp(-Math.PI * bandwidth / Signal.Rate);
            (first, second) = (2 * radius * Math.Cos(Math.Tau * hertz / Signal.Rate), -radius * radius);
        }

        /// <summary>
        /// The input factor gives a gain of 1 at zero hertz, so nine in a row do not shift the
        /// level of the lowest tones.
        /// </summary>
        public double Pass(double input)
        {
            (beforeLast, last) = (last, (1 - first - second) * input + first * last + second * beforeLast);
            return last;
        }
    }
}
