namespace Stage;

/// <summary>Samples in memory, one or two channels interleaved. Its length is known at once; the samples may come later.</summary>
public sealed class SoundClip : Asset
{
    private volatile float[]? samples;

    public SoundClip(float[] samples, int channels = 1, int rate = Mixer.Rate) : this(samples.Length / channels, channels, rate) =>
        this.samples = samples;

    /// <summary>A clip that is silent until <see cref="Samples"/> is set, which any thread may do.</summary>
    public SoundClip(int frames, int channels = 1, int rate = Mixer.Rate) => (Frames, Channels, Rate) = (frames, channels, rate);

    public int Frames { get; }

    public int Channels { get; }

    public int Rate { get; }

    public double Seconds => (double)Frames / Rate;

    public float[]? Samples
    {
        get => samples;
        set => samples = value is null || value.Length >= Frames * Channels ? value : throw new ArgumentException($"Too few samples for {Name}.");
    }
}
