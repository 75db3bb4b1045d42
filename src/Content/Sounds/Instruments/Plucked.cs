namespace Content.Sounds;

/// <summary>A plucked string: a wave that runs round a delay line and loses a little at every turn.</summary>
/// <param name="DecaySeconds">For the ground note's fall by 60 dB.</param>
/// <param name="Dullness">The loss of the high partials in each turn.</param>
/// <param name="Place">Where it is plucked, as a share of its length.</param>
/// <param name="Softness">From 0 (a nail) to 0.95 (a thumb).</param>
/// <param name="DampedSeconds">The decay once it is let go.</param>
internal sealed record Plucked(double DecaySeconds, double Dullness, double Place, double Softness, double DampedSeconds = 0.12)
{
    public static float[] Bass(Stroke note)
    {
        var cord = new Plucked(3.2 * Math.Pow(80 / note.Hertz, 0.5), 0.35, note.Chance.Between(0.17, 0.23), 0.93 - 0.12 * note.Force, 0.16);
        Filter belly = new(98, 1.6);
        Filter wood = new(215, 2);
        Filter top = new(1500 + 1300 * note.Force, 0.6);
        Filter thumb = new(320, 0.9);
        Filter floor = new(34);
        return cord.Pluck(note.Hertz, note.Seconds + 0.2, note.Seconds, note.Chance)
            .Shape(
                (wave, time) =>
                {
                    double touch =
                        time < 0.15 ? thumb.Band(note.Chance.Signed()) * 0.5 * Math.Exp(-time * 70) * Math.Min(1, time * 900) : 0;
                    return floor.High(Math.Tanh(top.Low(wood.Peak(belly.Peak(wave, 1.5), 1.7) + touch) * 1.3)) * Math.Min(1, time * 500);
                }
            )
            .Finish(0.75 * note.Force);
    }

    public static float[] Pizzicato(Stroke note)
    {
        var cord = new Plucked(0.75 * Math.Pow(300 / note.Hertz, 0.4), 0.42, 0.22, 0.8 - 0.2 * note.Force);
        Filter air = new(290, 2);
        Filter wood = new(470, 2.5);
        Filter top = new(3800);
        return cord.Pluck(note.Hertz, 0.9, Math.Max(note.Seconds, 0.35), note.Chance)
            .Shape((wave, time) => top.Low(wood.Peak(air.Peak(wave, 1.6), 1.7)) * Math.Min(1, time * 800))
            .Finish(0.7 * note.Force);
    }

    public static float[] Guitar(Stroke note)
    {
        var cord = new Plucked(2.4 * Math.Pow(200 / note.Hertz, 0.4), 0.22, 0.14, 0.6 - 0.2 * note.Force, 0.1);
        Filter body = new(400, 1);
        Filter top = new(3000, 0.9);
        return cord.Pluck(note.Hertz, note.Seconds + 0.25, note.Seconds, note.Chance)
            .Shape((wave, time) => top.Low(body.Peak(wave, 1.3)) * Math.Min(1, time * 700))
            .Finish(0.6 * note.Force);
    }

    public float[] Pluck(double hertz, double seconds, double heldSeconds, Chance chance)
    {
        // The loop's filter delays and weakens the ground note; both are made good, and an all-pass supplies the fraction of a frame.
        (double sin, double cos) = Math.SinCos(Math.Tau * hertz / Signal.Rate);
        double period = Signal.Rate / hertz * (1 - Math.Atan(Dullness * sin / (1 - Dullness * cos)) / Math.Tau);
        double[] line = StartingShape((int)(period - 0.3), chance);
        double allPass = (1 - (period - line.Length)) / (1 + (period - line.Length));
        double filterLoss = Math.Sqrt(1 + Dullness * Dullness - 2 * Dullness * cos) / (1 - Dullness);
        double keepHeld = Math.Min(0.9999, Math.Pow(10, -3 / (hertz * DecaySeconds)) * filterLoss);
        double keepDamped = Math.Pow(10, -3 / (hertz * DampedSeconds));

        float[] samples = new float[Signal.Frames(seconds)];
        double dulled = 0;
        double lastIn = 0;
        double lastOut = 0;
        for (int i = 0, at = 0, held = Signal.Frames(heldSeconds); i < samples.Length; i++, at = at + 1 < line.Length ? at + 1 : 0)
        {
            samples[i] = (float)line[at];
            dulled = double.Lerp(line[at], dulled, Dullness);
            double kept = dulled * (i < held ? keepHeld : keepDamped);
            (lastIn, lastOut) = (kept, allPass * (kept - lastOut) + lastIn);
            line[at] = lastOut;
        }
        return samples;
    }

    /// <summary>A step at the plucking place, rounded by the finger. Drawn twice round, so that it has no seam.</summary>
    private double[] StartingShape(int length, Chance chance)
    {
        double[] line = new double[length];
        double rounded = 0;
        for (int i = 0; i < 2 * length; i++)
        {
            double step = ((double)(i % length) / length < Place ? 1 - Place : -Place) + chance.Signed() * 0.06;
            line[i % length] = rounded += (1 - Softness) * (step - rounded);
        }
        double mean = line.Average();
        return [.. line.Select(value => value - mean)];
    }
}
