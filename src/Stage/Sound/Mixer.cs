using System.Runtime.InteropServices;

namespace Stage;

/// <summary>Mixes all sources into one stereo stream. Its clock is the number of frames mixed, so pieces can join on the sample.</summary>
public static class Mixer
{
    public const int Rate = 48000;

    /// <summary>One decibel below full scale.</summary>
    public const float Ceiling = 0.891f;

    private const int MostVoices = 64;
    private const float RecoverySeconds = 0.5f;

    // The lock is let go after so many frames, so the main thread never waits long for it.
    private const int Stretch = 256;
    private const float DuckRecoveryPerStretch = 20f * Stretch / Rate;

    private static readonly Lock Gate = new();
    private static readonly Voice[] Voices = [.. Enumerable.Range(0, MostVoices).Select(_ => new Voice())];
    private static Limiter limiter = new(Ceiling, RecoverySeconds);
    private static float[] recording = [];
    private static long mixedFrames;
    private static double owedFrames;
    private static float duckDecibels;

    /// <summary>Gets every mixed block of a run whose host plays no sound. Without a recorder such a run only counts samples.</summary>
    public static Action<ReadOnlySpan<float>>? Recorder { get; set; }

    /// <summary>Raised on the main thread for every play that gets a voice.</summary>
    public static event Action<SoundSource>? Started;

    /// <summary>Seconds mixed so far.</summary>
    public static double Time => (double)Interlocked.Read(ref mixedFrames) / Rate;

    /// <summary>Somebody hears or records, so samples are worth making.</summary>
    public static bool IsHeard => World.Host.PlaysSound || Recorder is not null;

    /// <summary>For the host's sound thread: fills the block with the next frames, left and right interleaved.</summary>
    public static void Mix(Span<float> block)
    {
        Span<Vector2> frames = MemoryMarshal.Cast<float, Vector2>(block);
        frames.Clear();
        for (int at = 0; at < frames.Length; at += Stretch)
        {
            int count = Math.Min(Stretch, frames.Length - at);
            Advance(frames.Slice(at, count), count);
        }
        foreach (ref Vector2 frame in frames)
            frame = limiter.Pass(frame);
    }

    internal static void Step(float seconds)
    {
        lock (Gate)
        {
            foreach (Voice voice in Voices)
            {
                if (!voice.IsSounding)
                    continue;
                voice.Follow();
                voice.Supply(mixedFrames);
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

    internal static void Start(SoundSource source, SoundClip clip, double time, int piece)
    {
        lock (Gate)
        {
            source.Voice = VoiceFor(source.Priority);
            source.Voice?.Begin(source, clip, FrameAt(time), piece, mixedFrames);
            if (source.Voice is not null && !FindsRoom(source.Voice))
                source.Voice = null;
        }
        if (source.Voice is not null)
            Started?.Invoke(source);
    }

    internal static bool IsPlaying(SoundSource source)
    {
        lock (Gate)
            return VoiceOf(source)?.IsPlaying(mixedFrames) ?? false;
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
            VoiceOf(source)?.Release(mixedFrames);
            source.Voice = null;
        }
    }

    internal static void Reset()
    {
        SoundWorkshop.Reset();
        lock (Gate)
        {
            for (int i = 0; i < Voices.Length; i++)
                Voices[i] = new Voice();
            mixedFrames = 0;
            owedFrames = 0;
            duckDecibels = 0;
            Recorder = null;
            Started = null;
            limiter = new Limiter(Ceiling, RecoverySeconds);
        }
    }

    private static Voice? VoiceOf(SoundSource source) =>
        source.Voice is { IsSounding: true } voice && ReferenceEquals(voice.Source, source) ? voice : null;

    private static long FrameAt(double time) => (long)Math.Round(time * Rate);

    /// <summary>Of one more than its family may have, the quietest gives way. A newcomer that is no louder than any other is that one.</summary>
    private static bool FindsRoom(Voice newcomer)
    {
        Voice quietest = newcomer;
        int playing = 0;
        foreach (Voice voice in Voices)
        {
            if (!voice.IsSounding || voice.Clip.Rule != newcomer.Clip.Rule || voice.Source == null || voice.Loops)
                continue;
            playing++;
            if (voice.Presence < quietest.Presence)
                quietest = voice;
        }
        if (newcomer.Loops || !(playing > newcomer.Clip.Rule?.Most))
            return true;
        quietest.Release(mixedFrames);
        return quietest != newcomer;
    }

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

    private static void Advance(Span<Vector2> block, int frames)
    {
        lock (Gate)
        {
            duckDecibels = MathF.Max(0, duckDecibels - DuckRecoveryPerStretch);
            foreach (Voice voice in Voices)
            {
                if (voice.IsSounding)
                    duckDecibels = MathF.Max(duckDecibels, voice.Ducking(mixedFrames));
            }
            foreach (Voice voice in Voices)
            {
                if (voice.IsSounding)
                    voice.Advance(block, mixedFrames, frames, duckDecibels);
            }
            Interlocked.Add(ref mixedFrames, frames);
        }
    }
}
