namespace Stage;

public enum SoundGroup
{
    /// <summary>Positional effects.</summary>
    Effects,
    Music,

    /// <summary>Voices and the interface, in plain stereo.</summary>
    Stereo,
}

/// <summary>Plays one clip at a time from its object's place. Times are seconds on <see cref="Mixer.Time"/>.</summary>
public sealed class SoundSource : Component
{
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

    public void Play() => PlayAt(0);

    public void PlayAfter(float seconds) => PlayAt(Mixer.Time + seconds);

    /// <summary>Starts on the very sample of that time, or at once when it has passed.</summary>
    public void PlayAt(double time)
    {
        Stop();
        if (IsRunning && Clip != null)
            Mixer.Start(this, Clip, time);
    }

    /// <summary>Ends what is playing on the very sample of that time; it can be moved until then.</summary>
    public void EndAt(double time) => Mixer.End(this, time);

    public void Stop() => Mixer.Release(this);

    protected override void OnEnable()
    {
        if (PlayOnStart)
            Play();
    }

    protected override void OnDisable() => Stop();

    /// <summary>The level in each ear.</summary>
    internal Vector2 Gains()
    {
        const float Width = 0.7f;
        if (SpatialBlend <= 0 || SoundListener.Current is not { } listener)
            return new Vector2(Volume);
        Vector3 offset = listener.Object.ToLocalDirection(Object.Position - listener.Object.Position);
        float near = MathF.Max(NearDistance, 0.01f);
        float distance = MathF.Max(offset.Length(), near);
        float level = near / Maths.Clamp(distance, near, MathF.Max(FarDistance, near));
        float side = offset.X / distance * Width;
        var placed = new Vector2(MathF.Sqrt(1 - side), MathF.Sqrt(1 + side)) * level;
        return Vectors.Lerp(Vector2.One, placed, SpatialBlend) * Volume;
    }
}
