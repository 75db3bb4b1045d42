/*
 * Synthesises struck sounds as sums of decaying sine waves. A table holds the materials; Strike
 * works out pitch, strength and life for the partials of one of them, and Ring adds each into a
 * shared buffer. Vibraphone and Celesta look up materials, strike them and shape or mix the
 * samples before finishing them. The three arrays of a material are read by one index, so they
 * must be equally long and in the same order. Random draws come from the note's Chance as the code
 * runs, so moving a call changes which draw it gets.
 */
namespace Content.Sounds;

/// <summary>A material that is struck: partials that die away, each with its ratio to the first, its share of the life, and its strength.</summary>
internal sealed record Struck(double[] Ratios, double[] Lives, double[] Strengths)
{
    private const double HighestPartial = 18000;

    /// <summary>
    /// The first partial need not have ratio 1: a "bell" struck at 400 Hz also sounds at 200 Hz,
    /// and that partial lives 1.4 times the seconds asked for.
    /// </summary>
    public static IReadOnlyDictionary<string, Struck> Bodies { get; } =
        new Dictionary<string, Struck>
        {
            ["bar"] = new([1, 2.756, 5.404, 8.933, 13.34], [1, 0.5, 0.3, 0.18, 0.1], [1, 0.6, 0.4, 0.25, 0.15]),
            ["vibe"] = new([1, 3.99, 9.9, 16.2], [1, 0.32, 0.1, 0.05], [1, 0.22, 0.07, 0.03]),
            ["wood"] = new([1, 2.32, 3.63, 4.9, 6.8, 8.7], [1, 0.7, 0.5, 0.4, 0.3, 0.22], [1, 0.75, 0.5, 0.4, 0.25, 0.15]),
            ["plank"] = new([1, 1.42, 1.93, 2.71, 3.4, 4.6, 6.1], [1, 0.9, 0.7, 0.6, 0.45, 0.3, 0.2], [1, 0.8, 0.8, 0.6, 0.5, 0.3, 0.2]),
            ["stone"] = new([1, 1.57, 2.3, 3.1, 4.3, 5.9], [1, 0.8, 0.6, 0.5, 0.3, 0.2], [1, 0.9, 0.8, 0.6, 0.5, 0.3]),
            ["plate"] = new(
                [1, 1.31, 1.74, 2.09, 2.61, 3.32, 3.9, 4.73, 5.8, 7.2, 8.9],
                [1, 0.95, 0.9, 0.8, 0.75, 0.6, 0.55, 0.45, 0.4, 0.3, 0.2],
                [0.7, 0.9, 1, 0.7, 0.9, 0.7, 0.6, 0.6, 0.45, 0.4, 0.3]
            ),
            ["drum"] = new([1, 1.51, 1.98, 2.44, 2.9], [1, 0.8, 0.6, 0.4, 0.3], [1, 0.7, 0.6, 0.4, 0.3]),
            ["skin"] = new(
                [1, 1.594, 2.136, 2.296, 2.653, 2.918, 3.5],
                [1, 0.7, 0.5, 0.45, 0.35, 0.3, 0.2],
                [1, 0.55, 0.35, 0.3, 0.2, 0.15, 0.1]
            ),
            ["coin"] = new([1, 1.67, 2.24, 2.58, 3.02, 3.9], [1, 0.8, 0.7, 0.6, 0.4, 0.3], [1, 0.9, 0.7, 0.8, 0.5, 0.4]),
            ["bell"] = new(
                [0.5, 1, 1.183, 1.506, 2, 2.514, 2.662, 3.011, 4.166, 5.433],
                [1.4, 1, 0.75, 0.6, 0.55, 0.35, 0.3, 0.25, 0.15, 0.1],
                [0.5, 0.8, 0.55, 0.35, 1, 0.35, 0.3, 0.35, 0.25, 0.15]
            ),
            ["glass"] = new([1, 2.32, 4.25, 6.63, 9.38], [1, 0.7, 0.5, 0.35, 0.2], [1, 0.7, 0.5, 0.3, 0.2]),
            ["tube"] = new([1, 2.76, 5.4, 8.9, 1.006], [1, 0.7, 0.5, 0.3, 0.9], [1, 0.8, 0.6, 0.4, 0.6]),
            ["spring"] = new(
                [1, 1.13, 1.29, 1.48, 1.7, 1.96, 2.25, 2.6],
                [1, 1, 0.9, 0.9, 0.8, 0.7, 0.6, 0.5],
                [1, 0.9, 0.9, 0.8, 0.7, 0.6, 0.5, 0.4]
            ),
        };

    public static float[] Vibraphone(Stroke note)
    {
        const double Damper = 0.1;
        // Low bars ring longer: 4.6 s at 350 Hz, about 3.1 s at 700 Hz. The buffer ends five
        // damper constants after the release, when the damping below has brought the tone under
        // 1%.
        float[] bar = Bodies["vibe"]
            .Strike(
                note.Hertz,
                4.6 * Math.Pow(350 / note.Hertz, 0.55),
                0.3 + 0.35 * note.Force,
                note.Chance,
                longest: note.Seconds + 5 * Damper
            );
        var felt = new Filter(900, 0.8);
        double fan = note.Chance.Between(0, 0.8);
        return bar.Shape(
                (ring, time) =>
                {
                    // Swings between 0.66 and 1, so it only ever takes loudness away.
                    double tremolo = 1 - 0.17 * (1 - Math.Cos(Math.Tau * 4.3 * time + fan));
                    // By 0.05 s the noise has decayed to e^-8, so cutting it there is not heard
                    // and spares the filter's work.
                    double mallet = time < 0.05 ? felt.Band(note.Chance.Signed()) * 0.05 * Math.Exp(-time * 160) : 0;
                    return ring * tremolo * (time > note.Seconds ? Math.Exp((note.Seconds - time) / Damper) : 1) + mallet;
                }
            )
            .Finish(0.8 * note.Force);
    }

    public static float[] Celesta(Stroke note) =>
        Bodies["bar"]
            .Strike(note.Hertz, 1.5 * Math.Pow(900 / note.Hertz, 0.5), 0.35 + 0.2 * note.Force, note.Chance)
            .With(Bodies["vibe"].Strike(note.Hertz, 1.9, 0.3, note.Chance), 1)
            .Finish(0.35 * note.Force);

    /// <param name="hertz">Of the partial whose ratio is 1.</param>
    /// <param name="seconds">For that partial's fall by 60 dB.</param>
    /// <param name="hardness">From 0 (felt) to 1 (steel): how high the blow reaches.</param>
    /// <param name="chance">For the straying.</param>
    /// <param name="looseness">How far the partials stray, so that no two stones are alike.</param>
    /// <param name="bend">How much sharper it begins, as a skin does.</param>
    /// <param name="longest">Seconds after which nothing more is wanted.</param>
    public float[] Strike(
        double hertz,
        double seconds,
        double hardness,
        Chance chance,
        double looseness = 0,
        double bend = 0,
        double longest = 60
    )
    {
        // The longest-lived partial sets the length, with 2% to spare, unless the caller wants
        // less.
        float[] samples = new float[Signal.Frames(Math.Min(longest, seconds * 1.02 * Lives.Max()))];
        // Gives 500 Hz at hardness 0, 3000 Hz at 0.5 and 18000 Hz at 1. A partial lying right at
        // the reach is weakened to about 0.37.
        double reach = 500 * Math.Pow(36, hardness);
        // Dividing by this sum evens out loudness between soft and hard blows. The floor keeps a
        // soft blow on a high note, which excites almost nothing, from being scaled up to full
        // strength.
        double total = Math.Max(0.05, Ratios.Zip(Strengths, (ratio, strength) => strength * Math.Exp(-hertz * ratio / reach)).Sum());
        for (int n = 0; n < Ratios.Length; n++)
        {
            // The first partial strays far less than the rest, which keeps the pitch recognisable.
            double partial = hertz * Ratios[n] * chance.Stray(looseness * (n > 0 ? 0.06 : 0.01));
            if (partial > HighestPartial)
                continue;
            double strength = Strengths[n] * Math.Exp(-partial / reach) / total * chance.Stray(looseness * 0.4);
            Ring(samples, partial, seconds * Lives[n], strength, bend);
        }
        return samples;
    }

    /// <summary>
    /// Adds to what earlier partials left in the buffer. One complex number is turned and shrunk by
    /// a single multiplication per sample, in place of a sine and an exponential each time.
    /// </summary>
    private static void Ring(float[] samples, double hertz, double seconds, double strength, double bend)
    {
        const int Stretch = 32;
        const double BendSeconds = 0.012;
        // A fade-in of 15% of one period, but at least 4 samples, softens the onset.
        double rise = Math.Max(4, Signal.Rate / hertz * 0.15);
        double keep = Math.Exp(-Signal.FullDecay / (seconds * Signal.Rate));
        (Complex phasor, Complex turn) = (strength, default);
        for (int i = 0, end = Math.Min(samples.Length, Signal.Frames(seconds)); i < end; i++)
        {
            // Without a bend one step serves the whole partial. With one, the pitch starts at 1 +
            // bend times its value and is renewed every 32 samples; the phasor carries the phase
            // over, so the steps do not click.
            if (i == 0 || (bend != 0 && i % Stretch == 0))
            {
                turn = Complex.FromPolarCoordinates(
                    keep,
                    Math.Tau * hertz / Signal.Rate * (1 + bend * Math.Exp(-Signal.Seconds(i) / BendSeconds))
                );
            }

            samples[i] += (float)(i < rise ? phasor.Imaginary * i / rise : phasor.Imaginary);
            phasor *= turn;
        }
    }
}
