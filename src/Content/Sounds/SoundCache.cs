using System.Runtime.InteropServices;

namespace Content.Sounds;

/// <summary>Samples on disk, so that each sound is made once. Whatever goes wrong with the disk, the sound is simply made again.</summary>
internal sealed class SoundCache(string cacheFolder, string edition)
{
    private readonly string folder = Path.Combine(cacheFolder, "sounds", edition);

    /// <summary>From any thread.</summary>
    public short[] Get(string name, Func<short[]> make)
    {
        string path = Path.Combine(folder, name + ".pcm");
        short[]? samples = null;
        Attempt(() => samples = Read(path));
        if (samples is not null)
            return samples;
        samples = make();
        Attempt(() => Write(path, samples));
        return samples;
    }

    /// <summary>A file ends with the number of its samples, which one that was cut short does not.</summary>
    private static short[]? Read(string path)
    {
        if (!File.Exists(path))
            return null;
        using var file = new BinaryReader(File.OpenRead(path));
        short[] samples = new short[Math.Max(0, file.BaseStream.Length - sizeof(int)) / sizeof(short)];
        file.ReadExactly(MemoryMarshal.AsBytes(samples.AsSpan()));
        return file.ReadInt32() == samples.Length ? samples : null;
    }

    private void Write(string path, short[] samples)
    {
        if (!Directory.Exists(folder))
        {
            foreach (
                DirectoryInfo outdated in Directory.CreateDirectory(folder).Parent!.GetDirectories().Where(other => other.Name != edition)
            )
            {
                outdated.Delete(recursive: true);
            }
        }
        using var file = new BinaryWriter(File.Create(path));
        file.Write(MemoryMarshal.AsBytes(samples.AsSpan()));
        file.Write(samples.Length);
    }

    private static void Attempt(Action work)
    {
        try
        {
            work();
        }
        catch (Exception e) when (AtomicFile.IsStorageFailure(e))
        {
            Vq8.Debug.ILog($"The sound cache was passed over: {e.Message}");
        }
    }
}
