/*
 * Makes one channel of sound for each stroke on an unpitched instrument. Drums and wood come from
 * Struck bodies, brushes and shaker from filtered noise, and cymbals from slices of one shared
 * bronze recording that Metal filters and fades. Cymbal, Block and HandDrum take the build of an
 * instrument and return the function that plays it. Filters and running sums are made inside each
 * stroke, so strokes share nothing but the bronze, and each sound ends in Finish with a gain that
 * grows with the force.
 */
namespace Content.Sounds;

/// <summary>Skins, brushes, wood and bronze.</summary>
internal static class Drums
{
    private const double KettledrumHertz = 73.4;

    // Four pairs of sines, each bending the other out of any common ratio: the wash of thin bronze. Made once, read from anywhere.
    private static readonly (double Tone, double Bender)[] Alloy = [(534.1, 815.5), (856.5, 1060.3), (1339.6, 1594.2), (2098.4, 2450.4)];
    /// <summary>
    /// Lazy lets one thread make the wash while others wait for it. Afterwards it must only be
    /// read, since every cymbal draws on the same array.
    /// </summary>
    private static readonly Lazy<float[]> Bronze = new(() => Signal.Draw(6, BronzeAt));

    private static Struck Wood => Struck.Bodies["wood"];

    private static Struck Skin => Struck.Bodies["skin"];

    public static float[] Kick(Stroke beat)
    {
        var beater = new Filter(900);
        // Adds up the turns, because the pitch falls during the stroke: from 107 hertz at the
        // start to about 72 after 1/45 second, and on towards 52. Multiplying time by the current
        // pitch would bend it wrongly.
        double turns = 0;
        return Signal
            .Draw(0.34, time =>
                Signal.Sine(turns += (52 + 55 * Math.Exp(-time * 45)) / Signal.Rate) * Math.Exp(-time * 15) * Math.Min(1, time * 700)
                + beater.Band(beat.Chance.Signed()) * 0.22 * Math.Exp(-time * 180)
            )
            .Finish(beat.Force * 0.9);
    }

    /// <summary>
    /// A soft stroke dies sooner: the decay is 30 a second at full force and 50 at none.
    /// </summary>
    public static float[] BrushTap(Stroke beat) =>
        Burst(beat.Chance, 0.19, new Filter(1900, 0.55), rise: 0.0015, decay: 30 + 20 * (1 - beat.Force))
            .With(Skin.Strike(188 * beat.Chance.Stray(0.03), 0.13, 0.25, beat.Chance), 0.53f)
            .Finish(beat.Force * 0.68);

    /// <summary>A brush drawn round the snare: the band moves with the speed of the hand.</summary>
    public static float[] BrushSwish(Stroke beat)
    {
        const int Stretch = 32;
        // A short note still gets 0.18 seconds, or the sweep would be too brief to hear as a
        // stroke.
        float[] samples = new float[Signal.Frames(Math.Max(0.18, beat.Seconds))];
        Filter band = new(2200);
        Filter low = new(1300);
        Filter top = new(6500, 0.6);
        double speed = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            if (i % Stretch == 0)
            {
                // The inner power puts the fastest moment at about 15% of the length, with a long
                // slowing after it. The share stays below 1, so the sine is not negative and the
                // outer power is defined.
                speed = Math.Pow(Math.Sin(Math.PI * Math.Pow((double)i / samples.Length, 0.36)), 1.4);
                band.Tune(2200 + 3600 * speed, 0.9);
            }
            samples[i] = (float)(top.Low(low.High(band.Band(beat.Chance.Signed()))) * speed * beat.Chance.Between(0.8, 1));
        }
        return samples.Finish(beat.Force * 0.38);
    }

    /// <summary>
    /// Force lengthens the ring and slows its fall: 1.4 seconds and a decay of 5 at full force,
    /// against 0.9 and 7 at none. The struck bar adds the ping of the stick.
    /// </summary>
    public static float[] Ride(Stroke beat) =>
        Metal(beat.Chance, 0.9 + 0.5 * beat.Force, 5200, 7 - 2 * beat.Force)
            .With(Struck.Bodies["bar"].Strike(1130 * beat.Chance.Stray(0.005), 0.3, 0.8, beat.Chance), 0.12f)
            .Finish(beat.Force * 0.42);

    public static Func<Stroke, float[]> Cymbal(double seconds, double lowest, double decay, double gain) =>
        beat => Metal(beat.Chance, seconds, lowest, decay).Finish(beat.Force * gain);

    /// <summary>A cymbal under soft sticks, rising up to the next beat.</summary>
    public static float[] Swell(Stroke beat) =>
        Metal(beat.Chance, beat.Seconds + 0.5, 3600, decay: 0)
            .Shape((wash, time) => wash * (time < beat.Seconds ? Math.Pow(time / beat.Seconds, 2.4) : Math.Exp((beat.Seconds - time) * 9)))
            .Finish(beat.Force * 0.5);

    /// <summary>
    /// Two wooden bodies an octave or so apart, the lower one shorter and weaker, give the click
    /// some weight.
    /// </summary>
    public static float[] Rim(Stroke beat) =>
        Wood.Strike(820 * beat.Chance.Stray(0.015), 0.07, 0.8, beat.Chance, looseness: 0.3)
            .With(Wood.Strike(410, 0.05, 0.5, beat.Chance, looseness: 0.2), 0.6f)
            .Finish(beat.Force * 0.7);

    public static Func<Stroke, float[]> Block(double hertz, double seconds, double hardness, double gain) =>
        beat => Wood.Strike(hertz * beat.Chance.Stray(0.01), seconds, hardness, beat.Chance, looseness: 0.1).Finish(beat.Force * gain);

    /// <summary>
    /// Two bursts in one: a sharp start, then a smaller bump centred 11 milliseconds later.
    /// </summary>
    public static float[] Snap(Stroke beat)
    {
        Filter palm = new(1750 * beat.Chance.Stray(0.06), 2.6);
        Filter finger = new(3100, 1.6);
        return Signal
            .Draw(0.16, time =>
            {
                // Drawn once for both filters, so that palm and finger colour the same noise.
                float noise = beat.Chance.Signed();
                return (palm.Band(noise) * 1.6 + finger.Band(noise) * 0.6)
                    * (Math.Exp(-time * 85) + 0.5 * Math.Exp(-Math.Pow((time - 0.011) * 700, 2)));
            })
            .Finish(beat.Force * 0.9);
    }

    /// <summary>
    /// The slow rise of 28 milliseconds makes the grains swell, where the brush tap's 1.5 strikes
    /// at once.
    /// </summary>
    public static float[] Shaker(Stroke beat) =>
        Burst(beat.Chance, 0.11, new Filter(6800, 0.9), rise: 0.028, decay: 55).Finish(beat.Force * 0.4);

    /// <summary>
    /// A harder hit is brighter and bends further: hardness goes from 0.3 to 0.55 and bend from
    /// 0.09 to 0.17. The short noise burst is the slap of the hand.
    /// </summary>
    public static Func<Stroke, float[]> HandDrum(double hertz, double seconds) =>
        beat =>
            Skin.Strike(
                    hertz * beat.Chance.Stray(0.015),
                    seconds,
                    0.3 + 0.25 * beat.Force,
                    beat.Chance,
                    looseness: 0.05,
                    bend: 0.09 + 0.08 * beat.Force
                )
                .With(Burst(beat.Chance, 0.03, new Filter(1300, 0.8), rise: 0.0008, decay: 260), 0.28f)
                .Finish(beat.Force * 0.8);

    public static float[] Kettledrum(Stroke beat) =>
        Struck.Bodies["drum"].Strike(KettledrumHertz, 1.6, 0.12, beat.Chance, looseness: 0.02, bend: 0.03).Finish(beat.Force);

    public static float[] Triangle(Stroke beat) =>
        Struck.Bodies["tube"].Strike(3520, 1.6, 0.95, beat.Chance, looseness: 0.2).Finish(beat.Force * 0.25);

    /// <summary>
    /// Rises in a straight line and then falls; both halves give 1 at the joint, so there is no
    /// step. The filter carries memory, so each burst needs a fresh one.
    /// </summary>
    private static float[] Burst(Chance chance, double seconds, Filter band, double rise, double decay) =>
        Signal.Draw(seconds, time => band.Band(chance.Signed()) * (time < rise ? time / rise : Math.Exp((rise - time) * decay)));

    /// <summary>
    /// Depends on time alone and draws no chance, so the recording is the same in each run; variety
    /// comes later, in Metal. Four sines scaled by 0.3 stay within 1.2.
    /// </summary>
    private static double BronzeAt(double time)
    {
        double sum = 0;
        foreach ((double tone, double bender) in Alloy)
            sum += Math.Sin(Math.Tau * tone * time + 2.6 * Signal.Sine(bender * time));
        return sum * 0.3;
    }

    /// <summary>
    /// Cuts a slice from a random place in the bronze, so repeated strokes differ. Length is capped
    /// at the recording's 6 seconds.
    /// </summary>
    private static float[] Metal(Chance chance, double seconds, double lowest, double decay)
    {
        int frames = Math.Min(Signal.Frames(seconds), Bronze.Value.Length);
        Filter first = new(lowest);
        Filter second = new(lowest * 0.8);
        Filter top = new(10500, 0.6);
        // Two falls that start at 1 together: the smaller part dies five times as fast and gives
        // the stroke its edge. A decay of 0 keeps both steady, which Swell needs because it shapes
        // the level itself.
        double slow = 0.55;
        double fast = 0.45;
        double keepSlow = Math.Exp(-decay / Signal.Rate);
        double keepFast = Math.Exp(-5 * decay / Signal.Rate);
        // The copy is essential: Shape changes its array in place and would otherwise spoil the
        // shared bronze for later strokes.
        return Bronze
            .Value.AsSpan(chance.Below(Bronze.Value.Length - frames), frames)
            .ToArray()
            .Shape(
                (wash, time) =>
                    top.Low(second.High(first.High(wash + chance.Signed() * 0.55)))
                    * Math.Min(1, time * 2000)
                    * ((slow *= keepSlow) + (fast *= keepFast))
            );
    }
}
