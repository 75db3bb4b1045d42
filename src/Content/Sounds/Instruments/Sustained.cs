/*
 * Builds held notes by additive synthesis. Each instrument works out fixed partial strengths with
 * Spectrum, then hands Partials two functions of time: one that fills in the current strengths and
 * one that gives the pitch offset in semitones. Partials renders the samples, after which breath
 * noise, clicks or further players may be mixed in and Finish closes the chain. Brass serves the
 * trumpets and horns, BowedPlayer the strings. Time functions hold filters and running values
 * between samples, so they count on being called in order of time.
 */
namespace Content.Sounds;

/// <summary>The instruments that are blown, bowed or held: sums of partials whose strengths change while the note lasts.</summary>
internal static class Sustained
{
    private const double HighestPartial = 15000;

    /// <summary>
    /// Strengths for multiples of half the note's frequency: index 0 is the octave below, index 1
    /// the note itself, index 3 the octave above.
    /// </summary>
    private static readonly double[] DrawBars = [0.55, 0.8, 0.35, 0.28, 0, 0.12, 0, 0.1];

    /// <summary>Fills in the strength of each partial at a time.</summary>
    private delegate void Weigh(double time, double[] strengths);

    public static float[] MutedTrumpet(Stroke note) =>
        Brass(note, hertz => 0.5 * (0.1 + Hill(hertz, 1450, 0.55) + 0.75 * Hill(hertz, 2900, 0.35) + 0.25 * Hill(hertz, 620, 0.5)));

    /// <summary>One hill that the hand opens and closes again.</summary>
    public static float[] WahTrumpet(Stroke note) => Brass(note, hertz => 0.5 * (0.12 + 0.35 * Hill(hertz, 2600, 0.4)), wah: 0.6);

    /// <summary>
    /// Two separate Brass takes, the second 7 ms late. Each draws its own vibrato, scoop and
    /// detuning from the same Chance, which makes them sound like two players.
    /// </summary>
    public static float[] Horns(Stroke note)
    {
        float[] Horn() => Brass(note, hertz => 0.32 * (0.5 + 0.7 * Hill(hertz, 1150, 0.9)));
        return Horn().With(Horn(), 1, delay: Signal.Frames(0.007)).Finish(0.7);
    }

    /// <summary>A bass clarinet: in its low register the odd partials rule.</summary>
    public static float[] Reed(Stroke note)
    {
        double off = note.Chance.Between(-0.03, 0.03);
        // Odd partials keep their full weight; even ones rise from 0.1 of it at the bottom to 0.6
        // from 2500 Hz upwards.
        double[] bore = Spectrum(note.Hertz, 36, (number, hertz) =>
            0.42
            * (number % 2 == 1 ? 1 : 0.1 + 0.5 * Math.Min(hertz / 2500, 1))
            / Math.Pow(number, 0.75)
            * (1 + 0.8 * Hill(hertz, 1300, 0.5))
        );
        return Partials(
                note.Hertz,
                note.Seconds + 0.12,
                bore.Length,
                (time, strengths) =>
                {
                    // The swell also moves the cut-off below, so the tone dulls as it fades. The
                    // 0.12 s added to the note is twice the release, which leaves e^-10 at the end
                    // of the buffer.
                    double swell = Swell(time, 0.045, note.Seconds, 0.06);
                    for (int n = 0; n < strengths.Length; n++)
                        strengths[n] = swell * bore[n] * Below(note.Hertz * (n + 1), 700 + 1300 * note.Force * swell);
                },
                time => off + 0.05 * Signal.Sine(4.6 * time) * Math.Clamp(time * 2 - 0.4, 0, 1)
            )
            .WithBreath(note.Chance, 1800, 0.01 * note.Force)
            .Finish(note.Force);
    }

    /// <summary>Draw bars, a knock of the octave, and a turning horn whose angle belongs to the clock, not to the note.</summary>
    public static float[] Organ(Stroke note)
    {
        const double HornSpeed = 5.9;
        const double ClickSeconds = 0.00625;
        const int KnockBar = 3;
        double lowest = note.Hertz / 2;
        // Asking for at most as many partials as there are draw bars keeps the index into DrawBars
        // in range; very high notes get fewer.
        double[] speaker = Spectrum(lowest, DrawBars.Length, (_, hertz) => 0.3 / (1 + Math.Pow(hertz / 3600, 2)));
        var click = new Filter(2600, 0.8);
        return Partials(
                lowest,
                note.Seconds + 0.05,
                speaker.Length,
                (time, strengths) =>
                {
                    // Adding the clock to the time lets the horn's angle run on from one note to
                    // the next. Loudness here and pitch below turn at the same speed.
                    double swell = Swell(time, 0.012, note.Seconds, 0.03) * (1 + 0.16 * Signal.Sine(HornSpeed * (note.Clock + time)));
                    // The knock lifts the octave bar from 0.28 to 0.78 at the start; after 0.1 s
                    // it is back to about 0.48.
                    for (int n = 0; n < strengths.Length; n++)
                        strengths[n] = swell * speaker[n] * (DrawBars[n] + (n == KnockBar ? 0.5 * Math.Exp(-time * 9) : 0));
                },
                time => 0.038 * Math.Cos(Math.Tau * HornSpeed * (note.Clock + time))
            )
            .With(Signal.Draw(ClickSeconds, time => click.Band(note.Chance.Signed()) * (1 - time / ClickSeconds)), 0.05f)
            .Finish(0.5 + 0.5 * note.Force);
    }

    /// <summary>Four players who never quite agree.</summary>
    public static float[] Strings(Stroke note, bool trembling)
    {
        // All four players share these strengths; only tuning, vibrato, attack and phase differ. A
        // forceful note moves the upper roll-off from 1800 towards 4400 Hz.
        double[] body = Spectrum(note.Hertz, 30, (number, hertz) =>
            0.13
            / Math.Pow(number, 1.05)
            * (0.7 + 0.6 * Hill(hertz, 480, 0.4) + 0.5 * Hill(hertz, 1100, 0.4) + 0.4 * Hill(hertz, 2700, 0.5))
            / (1 + Math.Pow(hertz / (1800 + 2600 * note.Force), 2))
        );
        float[] section = BowedPlayer(note, body, trembling);
        // The result of With is not used, so this relies on the mix being written into section
        // itself.
        for (int player = 1; player < 4; player++)
            section.With(BowedPlayer(note, body, trembling), 1);
        return section.WithBreath(note.Chance, 3000, 0.004).Finish(note.Force);
    }

    /// <summary>
    /// Renders one player. A trembling one takes a fixed attack and skips that draw, and is
    /// afterwards shaped by bow strokes.
    /// </summary>
    private static float[] BowedPlayer(Stroke note, double[] body, bool trembling)
    {
        Chance chance = note.Chance;
        double off = chance.Between(-0.07, 0.07);
        double vibrato = chance.Between(4.8, 6.1);
        double phase = chance.Fraction();
        double attack = trembling ? 0.16 : chance.Between(0.24, 0.4);
        // The random starting phase keeps the players from beginning in step, and vibrato reaches
        // its full 0.14 semitones after a third of a second.
        float[] samples = Partials(
            note.Hertz,
            note.Seconds + 0.4,
            body.Length,
            (time, strengths) =>
            {
                double swell = Swell(time, attack, note.Seconds, 0.25);
                for (int n = 0; n < strengths.Length; n++)
                    strengths[n] = swell * body[n];
            },
            time => off + 0.14 * Math.Min(1, time * 3) * Signal.Sine(vibrato * time + phase),
            chance.Between(0, 6.2)
        );
        if (!trembling)
            return samples;

        double bow = 1;
        double aim = 1;
        double nextTurn = 0;
        double speed = chance.Between(11.5, 13.5);
        return samples.Shape(
            (tone, time) =>
            {
                // Half a stroke cycle lasts about 0.5 / speed, or 0.04 s at 12.5. The two ranges
                // for aim lie on either side of 0.7, so that test alone makes loud and soft
                // alternate; the first turn comes at time 0 and goes to soft.
                if (time >= nextTurn)
                {
                    (nextTurn, aim) = (
                        time + chance.Between(0.47, 0.53) / speed,
                        aim > 0.7 ? chance.Between(0.25, 0.45) : chance.Between(0.85, 1.15)
                    );
                }

                // Moving 0.22% of the way per sample rounds off the jumps in aim, which would
                // click otherwise.
                return tone * (bow += (aim - bow) * 0.0022);
            }
        );
    }

    /// <summary>It gets brighter as it gets louder, and the brightness comes after the tone.</summary>
    private static float[] Brass(Stroke note, Func<double, double> bell, double wah = 0)
    {
        double vibrato = note.Chance.Between(4.9, 5.5);
        double scoop = note.Chance.Between(0.2, 0.5);
        double off = note.Chance.Between(-0.04, 0.04);
        double[] still = Spectrum(note.Hertz, 40, (_, hertz) => bell(hertz));
        return Partials(
                note.Hertz,
                note.Seconds + 0.16,
                still.Length,
                (time, strengths) =>
                {
                    double swell = Swell(time, 0.04 + 0.02 * (1 - note.Force), note.Seconds, 0.07) * (0.86 + 0.14 * Math.Exp(-time * 6));
                    // The cut-off follows the swell but starts at 40% of its range and opens with
                    // a time constant of 45 ms, so brightness lags behind loudness.
                    double brightness = 500 + 3100 * note.Force * Math.Min(1, swell * 1.05) * (1 - 0.6 * Math.Exp(-time / 0.045));
                    // The hand's hill climbs from 500 Hz to 1700 Hz halfway through the note and
                    // comes back. The added 0.05 s also keeps the divisor above zero for a note of
                    // no length.
                    double hand = 500 * Math.Pow(3.4, Math.Sin(Math.PI * Math.Min(time / (note.Seconds + 0.05), 1)));
                    for (int n = 0; n < strengths.Length; n++)
                    {
                        double hertz = note.Hertz * (n + 1);
                        strengths[n] =
                            swell * Below(hertz, brightness) * (still[n] + (wah > 0 ? wah * Hill(hertz, hand, 0.6) : 0)) / Math.Sqrt(n + 1);
                    }
                },
                time => off - scoop * Math.Exp(-time * 38) + Math.Clamp((time - 0.22) * 2.5, 0, 1) * 0.16 * Signal.Sine(vibrato * time)
            )
            .WithBreath(note.Chance, note.Hertz * 3, 0.012 * note.Force)
            .Finish(note.Force);
    }

    /// <summary>All partials come from one turning phasor, by sin (n + 1)x = 2 cos x sin nx - sin (n - 1)x.</summary>
    private static float[] Partials(
        double hertz,
        double seconds,
        int count,
        Weigh weigh,
        Func<double, double> semitonesOff,
        double phase = 0
    )
    {
        // Strengths and pitch are worked out once per 64 samples, since doing so for each sample
        // would be costly.
        const int Stretch = 64;
        float[] samples = new float[Signal.Frames(seconds)];
        (double[] before, double[] after) = (new double[count], new double[count]);
        // The arrays swap after each stretch, so the strengths reached at its end begin the next.
        // Because old values stay in the reused array, weigh must write every entry.
        weigh(0, before);
        var phasor = Complex.FromPolarCoordinates(1, phase);
        for (int start = 0; start < samples.Length; start += Stretch, (before, after) = (after, before))
        {
            weigh(Signal.Seconds(start + Stretch), after);
            var turn = Complex.FromPolarCoordinates(
                1,
                Math.Tau * hertz * Signal.Semitones(semitonesOff(Signal.Seconds(start))) / Signal.Rate
            );
            for (int i = start; i < Math.Min(start + Stretch, samples.Length); i++, phasor *= turn)
            {
                // These start the recurrence: sin 0 is 0 and the phasor's imaginary part is sin x.
                // The first pass then yields 2 cos x sin x, which is sin 2x, the second partial.
                double previous = 0;
                double current = phasor.Imaginary;
                double twiceCos = 2 * phasor.Real;
                double sumBefore = 0;
                double sumAfter = 0;
                for (int n = 0; n < count; n++)
                {
                    (sumBefore, sumAfter) = (sumBefore + before[n] * current, sumAfter + after[n] * current);
                    (previous, current) = (current, twiceCos * current - previous);
                }
                // Gliding between the two sums avoids a step in loudness at the edge of each
                // stretch.
                samples[i] = (float)double.Lerp(sumBefore, sumAfter, (double)(i - start) / Stretch);
            }
        }
        return samples;
    }

    /// <summary>
    /// Keeps partials at or under 15000 Hz where it can: 440 Hz gets 34 of them if most allows it.
    /// There is at least one, however high the note, so callers never get an empty array.
    /// </summary>
    private static double[] Spectrum(double hertz, int most, Func<int, double, double> strength) =>
        [.. Enumerable.Range(1, Math.Clamp((int)(HighestPartial / hertz), 1, most)).Select(number => strength(number, hertz * number))];

    /// <summary>
    /// Noise follows a smoothed loudness of the tone and reaches its full level once that passes
    /// 1/12, so breath comes and goes with the note.
    /// </summary>
    private static float[] WithBreath(this float[] samples, Chance chance, double hertz, double level)
    {
        var band = new Filter(hertz);
        double loudness = 0;
        return samples.Shape(
            (tone, _) => tone + band.Band(chance.Signed()) * level * Math.Min(1, 12 * (loudness += (Math.Abs(tone) - loudness) * 0.002))
        );
    }

    /// <summary>
    /// Is 1 at the centre and about 0.37 at the given number of octaves to either side.
    /// </summary>
    private static double Hill(double hertz, double centre, double octaves) => Math.Exp(-Math.Pow(Math.Log2(hertz / centre) / octaves, 2));

    /// <summary>
    /// Is 0.5 at the edge and 1/9 an octave above it.
    /// </summary>
    private static double Below(double hertz, double edge) => 1 / (1 + hertz * hertz * hertz / (edge * edge * edge));

    /// <summary>
    /// Starts at 0, which lets a note begin without a click, and reaches 0.97 after the attack
    /// time. Once held has passed, the release brings it to e^-5, under 1%.
    /// </summary>
    private static double Swell(double time, double attack, double held, double release) =>
        (1 - Math.Exp(-3.5 * time / attack)) * (time < held ? 1 : Math.Exp(-5 * (time - held) / release));
}
