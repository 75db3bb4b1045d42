namespace Content.Sounds;

/// <summary>Operations on two channels, left in X and right in Y.</summary>
internal static class Stereo
{
    // Peaks between the samples, and those that a change of pitch makes, need a little room.
    private const float Ceiling = 0.84f;
    private const float RecoverySeconds = 0.03f;

    /// <summary>The levels of a place from -1 (left) to 1; the middle gives 1 on both sides.</summary>
    public static Vector2 Pan(double side)
    {
        (double right, double left) = Math.SinCos((Math.Clamp(side, -1, 1) + 1) * Math.PI / 4);
        return new Vector2((float)left, (float)right) * MathF.Sqrt(2);
    }

    public static float Peak(this Vector2 frame) => MathF.Max(MathF.Abs(frame.X), MathF.Abs(frame.Y));

    public static float Middle(this Vector2 frame) => (frame.X + frame.Y) / 2;

    public static void Scale(this Span<Vector2> frames, double gain)
    {
        foreach (ref Vector2 frame in frames)
            frame *= (float)gain;
    }

    public static void CutBelow(this Span<Vector2> frames, double hertz)
    {
        (Filter left, Filter right) = (new(hertz), new(hertz));
        foreach (ref Vector2 frame in frames)
            frame = new Vector2((float)left.High(frame.X), (float)right.High(frame.Y));
    }

    public static void FadeOut(this Span<Vector2> frames)
    {
        for (int i = 0; i < frames.Length; i++)
            frames[i] *= 0.5f + 0.5f * MathF.Cos(MathF.PI * (i + 1) / frames.Length);
    }

    /// <summary>The number of frames up to the last one above the floor.</summary>
    public static int AudibleLength(this Span<Vector2> frames, float floor)
    {
        int length = frames.Length;
        while (length > 0 && frames[length - 1].Peak() < floor)
            length--;
        return length;
    }

    /// <summary>Limited, dithered and rounded. One channel is the left one.</summary>
    public static short[] ToSamples(this Span<Vector2> frames, int channels)
    {
        var limiter = new Limiter(Ceiling, RecoverySeconds);
        var dither = new Chance(1);
        short[] samples = new short[frames.Length * channels];
        for (int i = -Limiter.Delay; i < frames.Length; i++)
        {
            Vector2 frame = limiter.Pass(i + Limiter.Delay < frames.Length ? frames[i + Limiter.Delay] : default) * short.MaxValue;
            for (int channel = 0; channel < channels && i >= 0; channel++)
                samples[i * channels + channel] = (short)MathF.Round(frame[channel] + (dither.Fraction() - dither.Fraction()) / 2);
        }
        return samples;
    }

    public static Vector2[] FromSamples(short[] samples, int channels)
    {
        var frames = new Vector2[samples.Length / channels];
        for (int i = 0; i < frames.Length; i++)
            frames[i] = new Vector2(samples[i * channels], samples[i * channels + channels - 1]) / short.MaxValue;
        return frames;
    }
}
