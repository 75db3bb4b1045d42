namespace Content.Sounds;

/// <summary>Units, and small operations on one channel of samples.</summary>
internal static class Signal
{
    public const int Rate = Mixer.Rate;

    /// <summary>The exponent of a fall by 60 dB.</summary>
    public const double FullDecay = 6.9;

    private const int ClosingFade = 240;

    private static readonly int[] LetterSteps = [9, 11, 0, 2, 4, 5, 7];

    public static double Gain(double decibels) => Math.Pow(10, decibels / 20);

    public static double Decibels(double gain) => 20 * Math.Log10(Math.Max(1e-9, gain));

    public static int Frames(double seconds) => (int)Math.Round(seconds * Rate);

    public static double Seconds(int frames) => (double)frames / Rate;

    public static double Semitones(double steps) => Math.Pow(2, steps / 12);

    public static bool IsNoteName(string text) => text is [>= 'A' and <= 'G', ..];

    /// <summary>"D4", "F#3" or "Bb5" as a number of semitones; A4 is 69.</summary>
    public static int NoteNumber(string name)
    {
        if (!IsNoteName(name))
            throw new FormatException($"\"{name}\" is no note");
        int accidental =
            name is [_, '#', ..] ? 1
            : name is [_, 'b', ..] ? -1
            : 0;
        return LetterSteps[name[0] - 'A'] + accidental + 12 * (SoundText.Whole(name[(accidental == 0 ? 1 : 2)..]) + 1);
    }

    public static double Hertz(double note) => 440 * Semitones(note - 69);

    public static double Sine(double turns) => Math.Sin(Math.Tau * turns);

    /// <summary>Sets a note's level and closes it softly.</summary>
    public static float[] Finish(this float[] samples, double gain)
    {
        int fade = Math.Min(ClosingFade, samples.Length);
        for (int i = 0; i < samples.Length; i++)
            samples[i] *= (float)gain * Math.Min(1, (samples.Length - 1f - i) / fade);
        return samples;
    }

    /// <summary>Adds as much of another sound as fits.</summary>
    public static float[] With(this float[] samples, float[] other, float gain, int delay = 0)
    {
        for (int i = 0; i < Math.Min(other.Length, samples.Length - delay); i++)
            samples[i + delay] += other[i] * gain;
        return samples;
    }

    /// <summary>Replaces each sample by what the shape makes of it and its time.</summary>
    public static float[] Shape(this float[] samples, Func<double, double, double> shape)
    {
        for (int i = 0; i < samples.Length; i++)
            samples[i] = (float)shape(samples[i], Seconds(i));
        return samples;
    }

    public static float[] Draw(double seconds, Func<double, double> sampleAt) =>
        new float[Frames(seconds)].Shape((_, time) => sampleAt(time));
}
