namespace Stage;

/// <summary>Mixes all sources into one stereo stream. Its clock is the number of frames mixed, so pieces can join on the sample.</summary>
public static class Mixer
{
    public const int Rate = 48000;

    private const int MostVoices = 64;
    private const float Ceiling = 0.97f;
    private const float Recovery = 1f / (0.15f * Rate);

    private static readonly Lock Gate = new();
    private static readonly Voice[] Voices = [.. Enumerable.Range(0, MostVoices).Select(_ => new Voice())];
    private static readonly float[] GroupVolumes = [1, 1, 1];
    private static float[] recording = [];
    private static long mixedFrames;
    private static double owedFrames;
    private static float limit = 1;

    /// <summary>Gets every mixed block of a run whose host plays no sound. Without a recorder such a run only counts samples.</summary>
    public static Action<ReadOnlySpan<float>>? Recorder { get; set; }

    /// <summary>Seconds mixed so far.</summary>
    public static double Time => (double)Interlocked.Read(ref mixedFrames) / Rate;

    /// <summary>Somebody hears or records, so samples are worth making.</summary>
    public static bool IsHeard => World.Host.PlaysSound || Recorder is not null;

    public static float VolumeOf(SoundGroup group) => GroupVolumes[(int)group];

    public static void SetVolume(SoundGroup group, float volume) => GroupVolumes[(int)group] = volume;

    /// <summary>For the host's sound thread: fills the block with the next frames, left and right interleaved.</summary>
    public static void Mix(Span<float> block)
    {
        block.Clear();
        Advance(block, block.Length / 2);
        for (int i = 0; i < block.Length; i += 2)
        {
            // Ducks at once under a peak and comes back slowly, so many loud sounds together never clip.
            float peak = MathF.Max(MathF.Abs(block[i]), MathF.Abs(block[i + 1]));
            limit = MathF.Min(limit + (1 - limit) * Recovery, peak > Ceiling ? Ceiling / peak : 1);
            block[i] *= limit;
            block[i + 1] *= limit;
        }
    }

    internal static void Step(float seconds)
    {
        lock (Gate)
        {
            foreach (Voice voice in Voices)
            {
                if (voice.IsSounding)
                    voice.Follow();
            }
        }
        if (World.Host.PlaysSound)
            return;

        owedFrames += (double)seconds * Rate;
        int frames = (int)Math.Round(owedFrames);
        owedFrames -= frames;
        if (Recorder is null)
        {
            Advance([], frames);
            return;
        }
        if (recording.Length < 2 * frames)
            recording = new float[2 * frames];
        Mix(recording.AsSpan(0, 2 * frames));
        Recorder(recording.AsSpan(0, 2 * frames));
    }

    internal static void Start(SoundSource source, SoundClip clip, double time)
    {
        lock (Gate)
        {
            source.Voice = VoiceFor(source.Priority);
            source.Voice?.Begin(source, clip, Math.Max(FrameAt(time), mixedFrames));
        }
    }

    internal static bool IsPlaying(SoundSource source)
    {
        lock (Gate)
            return source.Voice is { IsSounding: true } voice && ReferenceEquals(voice.Source, source);
    }

    internal static void End(SoundSource source, double time)
    {
        lock (Gate)
        {
            if (IsPlaying(source))
                source.Voice!.EndFrame = FrameAt(time);
        }
    }

    internal static void Release(SoundSource source)
    {
        lock (Gate)
        {
            if (IsPlaying(source))
                source.Voice!.Release(mixedFrames);
            source.Voice = null;
        }
    }

    internal static void Reset()
    {
        lock (Gate)
        {
            for (int i = 0; i < Voices.Length; i++)
                Voices[i] = new Voice();
            Array.Fill(GroupVolumes, 1);
            (mixedFrames, owedFrames, limit, Recorder) = (0, 0, 1, null);
        }
    }

    private static long FrameAt(double time) => (long)Math.Round(time * Rate);

    /// <summary>A free voice, else the least important one that matters less than the newcomer.</summary>
    private static Voice? VoiceFor(int priority)
    {
        Voice? weakest = null;
        foreach (Voice voice in Voices)
        {
            if (!voice.IsSounding)
                return voice;
            if ((voice.Source.Live()?.Priority ?? int.MaxValue) is int rank && rank > priority)
                (weakest, priority) = (voice, rank);
        }
        return weakest;
    }

    private static void Advance(Span<float> block, int frames)
    {
        lock (Gate)
        {
            foreach (Voice voice in Voices)
            {
                if (voice.IsSounding)
                    voice.Advance(block, mixedFrames, frames);
            }
            Interlocked.Add(ref mixedFrames, frames);
        }
    }
}
