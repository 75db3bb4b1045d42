namespace Stage;

/// <summary>One clip on its way through the mixer. Touched only under the mixer's lock.</summary>
internal sealed class Voice
{
    // Levels glide instead of jumping, which would click: most of the way in 4 ms.
    private const float Glide = 1f / 96;
    private const int FadeFrames = 768;

    private SoundClip clip = null!;
    private double cursor;
    private double stride;
    private bool loops;
    private Vector2 gains;
    private Vector2 targetGains;
    private long startFrame;

    /// <summary>None once it is let go and only fades.</summary>
    public SoundSource? Source { get; private set; }

    public bool IsSounding { get; private set; }

    public long EndFrame { get; set; }

    public void Begin(SoundSource source, SoundClip sound, long frame)
    {
        (Source, clip, cursor, startFrame, EndFrame, IsSounding) = (source, sound, 0, frame, long.MaxValue, true);
        Follow();
    }

    /// <summary>Takes over the source's settings of this frame.</summary>
    public void Follow()
    {
        if (Source == null)
            return;
        stride = Math.Max(Source.Pitch, 0.01) * clip.Rate / Mixer.Rate;
        loops = Source.Loop;
        targetGains = Source.Gains() * Mixer.VolumeOf(Source.Group);
        if (cursor == 0)
            gains = targetGains;
    }

    public void Release(long now)
    {
        Source = null;
        targetGains = Vector2.Zero;
        EndFrame = Math.Min(EndFrame, now + FadeFrames);
        IsSounding &= cursor > 0;
    }

    /// <summary>Adds its part to a block of stereo frames that begins at <paramref name="now"/>; with no block it only moves on.</summary>
    public void Advance(Span<float> block, long now, int frames)
    {
        int first = (int)Math.Clamp(startFrame - now, 0, frames);
        int last = (int)Math.Clamp(EndFrame - now, first, frames);
        if (block.IsEmpty || clip.Samples is not { } samples)
            cursor += (last - first) * stride;
        else
            Render(block[(2 * first)..(2 * last)], samples);
        IsSounding = EndFrame > now + frames && clip.Frames > 0 && (loops || cursor < clip.Frames);
        if (IsSounding && cursor > clip.Frames)
            cursor %= clip.Frames;
    }

    private void Render(Span<float> block, float[] samples)
    {
        (int length, int channels) = (clip.Frames, clip.Channels);
        for (int i = 0; i < block.Length && length > 0; i += 2)
        {
            if (cursor >= length && !loops)
                return;
            if (cursor >= length)
                cursor %= length;
            int at = (int)cursor;
            int next = at + 1 < length ? at + 1 : loops ? 0 : at;
            var here = new Vector2(samples[at * channels], samples[at * channels + channels - 1]);
            var there = new Vector2(samples[next * channels], samples[next * channels + channels - 1]);
            gains += (targetGains - gains) * Glide;
            Vector2 value = Vector2.Lerp(here, there, (float)(cursor - at)) * gains;
            block[i] += value.X;
            block[i + 1] += value.Y;
            cursor += stride;
        }
    }
}
