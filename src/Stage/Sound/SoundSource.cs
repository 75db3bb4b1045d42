namespace Stage;

/// <summary>Plays one clip at a time from its object's place. Times are seconds on <see cref="Mixer.Time"/>.</summary>
public sealed class SoundSource : Component
{
    private const float ClearAir = 6;

    // Nearer than this a sound moves to the middle, so that one that passes through the listener does not jump across.
    private const float FullyToOneSide = 3;

    /// <summary>Takes effect with the next play.</summary>
    public SoundClip? Clip { get; set; }

    public float Volume { get; set; } = 1;

    public float Pitch { get; set; } = 1;

    public bool Loop { get; set; }

    /// <summary>Lower is more important; it decides who is dropped when the mixer is full.</summary>
    public int Priority { get; set; } = 128;

    /// <summary>0 is heard alike everywhere, 1 comes from its place.</summary>
    public float SpatialBlend { get; set; }

    /// <summary>At full level up to here.</summary>
    public float NearDistance { get; set; } = 1;

    /// <summary>Grows no quieter beyond here.</summary>
    public float FarDistance { get; set; } = 500;

    public SoundGroup Group { get; set; }

    /// <summary>Plays whenever it is enabled.</summary>
    public bool PlayOnStart { get; set; }

    /// <summary>From the call, even of a play that lies ahead, until the last sample.</summary>
    public bool IsPlaying => Mixer.IsPlaying(this);

    internal Voice? Voice { get; set; }

    public void Play() => PlayAt(Mixer.Time);

    public void PlayAfter(float seconds) => PlayAt(Mixer.Time + seconds);

    /// <summary>Starts on the very sample of that time. When it has passed, an effect starts at once and music where it would be by now.</summary>
    /// <param name="time">Seconds on the mixer's clock.</param>
    /// <param name="piece">The piece of a music clip to begin with.</param>
    public void PlayAt(double time, int piece = 0)
    {
        Stop();
        if (IsRunning && Clip != null)
            Mixer.Start(this, Clip, time, piece % Clip.PieceCount);
    }

    /// <summary>Ends an effect on the very sample of that time; music starts no piece from then on. It can be moved until then.</summary>
    public void EndAt(double time) => Mixer.End(this, time);

    public void Stop() => Mixer.Release(this);

    protected override void OnEnable()
    {
        if (PlayOnStart)
            Play();
    }

    protected override void OnDisable() => Stop();

    /// <summary>The level in each ear, and how much of the highs gets through the air: the step of a one-pole filter, 1 for all.</summary>
    internal (Vector2 Gains, float Clearness) Hearing()
    {
        const float Width = 0.7f;
        if (SpatialBlend <= 0 || SoundListener.Current is not { } listener)
            return (new Vector2(Volume), 1);
        Vector3 offset = listener.Object.ToLocalDirection(Object.Position - listener.Object.Position);
        float distance = offset.Length();
        // One position that is not a number would silence the whole mix for good.
        if (!float.IsFinite(distance))
            return (Vector2.Zero, 1);

        float near = MathF.Max(NearDistance, 0.01f);
        float level = near / Maths.Clamp(distance, near, MathF.Max(FarDistance, near));
        float side = offset.X / MathF.Max(distance, FullyToOneSide) * Width;
        Vector2 placed = new Vector2(MathF.Sqrt(1 - side), MathF.Sqrt(1 + side)) * level;
        return (Vectors.Lerp(Vector2.One, placed, SpatialBlend) * Volume, Maths.Lerp(1, ClearnessAt(distance), SpatialBlend));
    }

    /// <summary>Everything up to 6 m, 5 kHz at 30 m, 3 kHz at 60 m.</summary>
    private static float ClearnessAt(float distance) =>
        distance <= ClearAir ? 1 : 1 - MathF.Exp(-MathF.Tau * 20000 * MathF.Pow(ClearAir / distance, 0.83f) / Mixer.Rate);
}
