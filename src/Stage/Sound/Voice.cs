namespace Stage;

/// <summary>One clip on its way through the mixer. Touched only under the mixer's lock.</summary>
internal sealed partial class Voice
{
    // Levels glide instead of jumping, which would click: most of the way in 4 ms.
    private const float Glide = 1f / 96;
    private const int FadeFrames = 768;
    private const float SampleScale = 1f / 32768;

    private double cursor;
    private double stride;
    private bool loops;
    private SoundGroup group;
    private Vector2 gains;
    private Vector2 targetGains;
    private float clearness;
    private Vector2 muffled;
    private long startFrame;
    private long silentFrame;
    private bool hasBegun;

    public SoundClip Clip { get; private set; } = null!;

    /// <summary>None once it is let go and only fades.</summary>
    public SoundSource? Source { get; private set; }

    /// <summary>From its scheduling until nothing more can be heard of it, which for music is later than its end.</summary>
    public bool IsSounding { get; private set; }

    public long EndFrame { get; set; }

    public bool Loops => loops;

    /// <summary>How loud it still is, roughly: effects die away.</summary>
    public float Presence => Level * (float)(1 - cursor / Math.Max(Clip.Frames, 1));

    private float Level => MathF.Min(1, MathF.Max(targetGains.X, targetGains.Y));

    public void Begin(SoundSource source, SoundClip sound, long frame, int piece, long now)
    {
        // Music that is scheduled too late keeps its place on the beat; an effect must not lose its attack.
        startFrame = sound.IsMusic ? frame : Math.Max(frame, now);
        Source = source;
        Clip = sound;
        cursor = 0;
        muffled = default;
        hasBegun = false;
        IsSounding = true;
        EndFrame = silentFrame = long.MaxValue;
        BeginMusic(piece, late: startFrame < now);
        Follow();
    }

    public bool IsPlaying(long now) => IsSounding && Math.Max(now, startFrame) < (Clip.IsMusic ? MusicEnd : EndFrame);

    /// <summary>Takes over the source's settings of this frame.</summary>
    public void Follow()
    {
        if (Source == null)
            return;
        stride = Math.Max(Source.Pitch, 0.01);
        loops = Source.Loop;
        group = Source.Group;
        (targetGains, clearness) = Source.Hearing();
        if (!hasBegun)
            gains = targetGains;
    }

    public void Release(long now)
    {
        Source = null;
        targetGains = Vector2.Zero;
        silentFrame = now + FadeFrames;
        IsSounding &= hasBegun;
    }

    /// <summary>The decibels by which it asks music and background to step back at this moment.</summary>
    public float Ducking(long now)
    {
        if (Clip.Rule is not { DuckDecibels: > 0 } rule || now < startFrame)
            return 0;
        float elapsed = (float)(now - startFrame) / Mixer.Rate / rule.DuckSeconds;
        return rule.DuckDecibels * Level * Maths.Clamp01(1.5f - elapsed);
    }

    /// <summary>Adds its part to a block of frames that begins at <paramref name="now"/>; with no block it only moves on.</summary>
    public void Advance(Span<Vector2> block, long now, int frames, float duckDecibels)
    {
        float depth =
            Clip.Rule is { IsBackground: true } ? 1.5f
            : group == SoundGroup.Music ? 1
            : 0;
        Vector2 goal = depth * duckDecibels > 0 ? targetGains * MathF.Pow(10, -depth * duckDecibels / 20) : targetGains;
        if (Clip.IsMusic)
            AdvanceMusic(block, now, frames, goal);
        else
            AdvanceEffect(block, now, frames, goal);
        hasBegun |= now + frames > startFrame;
        IsSounding &= now + frames < silentFrame;
        if (!IsSounding && Clip.IsMusic)
            DropPiecesBefore(heldUntil);
    }

    private void AdvanceEffect(Span<Vector2> block, long now, int frames, Vector2 goal)
    {
        int first = (int)Math.Clamp(startFrame - now, 0, frames);
        int last = (int)Math.Clamp(EndFrame - now, first, frames);
        if (!block.IsEmpty && Clip.Samples(0) is { Length: > 0 } samples)
        {
            Render(block[first..last], samples, goal);
        }
        else if (last > first)
        {
            // Samples that come late are faded in.
            cursor += (last - first) * stride;
            gains = Vector2.Zero;
        }
        IsSounding = EndFrame > now + frames && Clip.Frames > 0 && (loops || cursor < Clip.Frames);
        if (IsSounding && cursor >= Clip.Frames)
            cursor %= Clip.Frames;
    }

    private void Render(Span<Vector2> block, short[] samples, Vector2 goal)
    {
        int length = samples.Length / Clip.Channels;
        foreach (ref Vector2 frame in block)
        {
            if (loops && cursor >= Clip.Frames)
                cursor %= Clip.Frames;
            int at = (int)cursor;
            if (at < length)
            {
                int next =
                    at + 1 < length ? at + 1
                    : loops ? 0
                    : at;
                muffled += (Vector2.Lerp(FrameOf(samples, at), FrameOf(samples, next), (float)(cursor - at)) - muffled) * clearness;
                gains += (goal - gains) * Glide;
                frame += muffled * gains * SampleScale;
            }
            cursor += stride;
        }
        SettleTinyValues(goal);
    }

    private Vector2 FrameOf(short[] samples, int frame) =>
        Clip.Channels == 1 ? new Vector2(samples[frame]) : new Vector2(samples[2 * frame], samples[2 * frame + 1]);

    /// <summary>Values that only ever near zero would end up too small for the processor's fast path.</summary>
    private void SettleTinyValues(Vector2 goal)
    {
        const float Negligible = 1e-10f;
        if (Vector2.DistanceSquared(gains, goal) < Negligible)
            gains = goal;
        if (muffled.LengthSquared() < Negligible)
            muffled = Vector2.Zero;
    }
}
