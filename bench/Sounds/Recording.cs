/*
 * Collects the mixer's output as stereo frames and judges it. The constructor makes this object
 * the mixer's recorder, so a newer Recording takes over from an older one. Report measures
 * loudness, clicks and the longest gap on the frames in memory, then saves them as a 16-bit WAV
 * file and prints a line. StepAt is static, so that it can also judge frames that were never
 * recorded.
 */
using System.Runtime.InteropServices;
using Content.Sounds;

namespace Bench;

/// <summary>What the mixer gave, and what can be measured on it.</summary>
internal sealed class Recording
{
    /// <summary>The 50 ms on either side against which a step is judged.</summary>
    public const int Surroundings = Mixer.Rate / 20;

    private readonly List<Vector2> frames = [];

    public Recording() => Mixer.Recorder = block => frames.AddRange(MemoryMarshal.Cast<float, Vector2>(block));

    /// <summary>
    /// A view of the list's own storage, not a copy. Take it anew after more sound has been mixed,
    /// because a growing list moves to other storage.
    /// </summary>
    public Span<Vector2> Frames => CollectionsMarshal.AsSpan(frames);

    /// <summary>The step into a frame, as a share of the largest other step around it. Above 1 it stands out.</summary>
    public static double StepAt(ReadOnlySpan<Vector2> frames, int at)
    {
        // Starts above zero so that silence all around does not divide by zero.
        float largest = 1e-4f;
        for (int i = Math.Max(1, at - Surroundings + 1); i < Math.Min(frames.Length, at + Surroundings); i++)
            largest = MathF.Max(largest, i == at ? 0 : (frames[i] - frames[i - 1]).Peak());
        return (frames[at] - frames[at - 1]).Peak() / largest;
    }

    /// <summary>A cut or a jump is a bend in the wave that nothing within 5 ms comes near; an attack is followed by more like it.</summary>
    public List<double> Clicks()
    {
        const int Reach = Mixer.Rate / 200;
        const float Audible = 0.004f;
        const float StandsOut = 4;
        // The second difference: 0.1, 0.2, 0.3 gives 0 because the slope is steady, while 0, 0,
        // 0.5 gives 0.5.
        float Bend(int i) => (frames[i] - 2 * frames[i - 1] + frames[i - 2]).Peak();
        List<double> times = [];
        // The margins keep the furthest bend looked at, with the two frames before it, inside the
        // recording.
        for (int i = Reach + 2; i < frames.Count - Reach; i++)
        {
            float bend = Bend(i);
            bool alone = bend > Audible;
            // The nearest two frames on either side are skipped, because a single jump bends the
            // wave in neighbouring frames too and would hide itself.
            for (int away = 3; alone && away < Reach; away++)
                alone = bend > StandsOut * MathF.Max(Bend(i - away), Bend(i + away));
            // Bends within 5 ms of the last click noted are taken as part of it.
            if (alone && (times.Count == 0 || Signal.Seconds(i - Reach) > times[^1]))
                times.Add(Signal.Seconds(i));
        }
        return times;
    }

    /// <summary>The longest stretch below -70 dB after the first sound.</summary>
    public (double Start, double Seconds) LongestGap()
    {
        float floor = (float)Signal.Gain(-70);
        int start = 0;
        int length = 0;
        int run = 0;
        for (int i = frames.FindIndex(frame => frame.Peak() > floor); i < frames.Count; i++)
        {
            run = frames[i].Peak() > floor ? 0 : run + 1;
            if (run > length)
                (start, length) = (i - run, run);
        }
        return (Signal.Seconds(start), Signal.Seconds(length));
    }

    public void Report(string name)
    {
        var loudness = Loudness.Of(Frames);
        (List<double> clicks, (double Start, double Seconds) gap) = (Clicks(), LongestGap());
        string path = Path.Combine(Folders.Persistent, name + ".wav");
        Save(path);
        // Clipped frames are counted as those not below 1, so that a frame that is not a number is
        // counted too.
        Console.WriteLine(
            $"{name}: {Signal.Seconds(frames.Count):0} s, {loudness.Integrated:0.0} LUFS, loudest {loudness.Loudest:0.0}, "
                + $"peak {Signal.Decibels(frames.Max(frame => frame.Peak())):0.0} dB, {frames.Count(frame => !(frame.Peak() < 1))} frames clipped, "
                + $"{clicks.Count} clicks{string.Concat(clicks.Take(5).Select(time => $" {time:0.000}"))}, "
                + $"longest silence {gap.Seconds * 1000:0} ms at {gap.Start:0.0} s; {path}"
        );
    }

    private void Save(string path)
    {
        const short Channels = 2;
        const short Bits = 16;
        const short FrameBytes = Channels * Bits / 8;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var file = new BinaryWriter(File.Create(path));
        file.Write("RIFF"u8);
        // The size of all that follows this field: 4 bytes for WAVE, 24 for the format chunk, 8
        // for the head of the data chunk, then the samples.
        file.Write(36 + frames.Count * FrameBytes);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        // Format 1 is plain PCM.
        file.Write(MemoryMarshal.AsBytes<short>([1, Channels]));
        file.Write(MemoryMarshal.AsBytes<int>([Mixer.Rate, Mixer.Rate * FrameBytes]));
        file.Write(MemoryMarshal.AsBytes<short>([FrameBytes, Bits]));
        file.Write("data"u8);
        file.Write(frames.Count * FrameBytes);
        foreach (float sample in MemoryMarshal.Cast<Vector2, float>(Frames))
            file.Write((short)MathF.Round(sample * short.MaxValue));
    }
}
