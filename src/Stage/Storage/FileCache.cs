using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Stage;

/// <summary>
/// Keeps on disk what takes long to make, one file a thing. A file that is missing, damaged, of another origin or of another build is
/// simply made again.
/// </summary>
public static class FileCache
{
    private const int SumSize = HMACSHA256.HashSizeInBytes;

    // Whoever wants a file that is being made waits for it, and does not make it a second time.
    private static readonly ConcurrentDictionary<string, Lock> InUse = [];

    // A folder that refuses one file refuses the next hundred as well.
    private static bool hasWarned;

    static FileCache() => World.ShuttingDown += () => hasWarned = false;

    /// <summary>From any thread.</summary>
    /// <param name="origin">Whatever the thing depends on besides the code that stands beside <paramref name="make"/>.</param>
    public static T Fetch<T>(string path, string origin, Func<T> make, Func<BinaryReader, T> read, Action<BinaryWriter, T> write)
        where T : class
    {
        byte[] stamp = Encoding.UTF8.GetBytes($"{Hashes.OfCode(make.Method.Module)} {origin}");
        lock (InUse.GetOrAdd(path, static _ => new Lock()))
        {
            if (Read(path, stamp, read) is { } kept)
                return kept;
            T made = make();
            Write(path, stamp, file => write(file, made));
            return made;
        }
    }

    public static T[] ReadArray<T>(this BinaryReader file)
        where T : unmanaged
    {
        T[] items = GC.AllocateUninitializedArray<T>(file.ReadInt32());
        file.BaseStream.ReadExactly(MemoryMarshal.AsBytes(items.AsSpan()));
        return items;
    }

    public static void WriteArray<T>(this BinaryWriter file, T[] items)
        where T : unmanaged
    {
        file.Write(items.Length);
        file.Write(MemoryMarshal.AsBytes(items.AsSpan()));
    }

    /// <summary>A file begins with one sum over its stamp and content, which tells stale and damaged ones alike.</summary>
    private static T? Read<T>(string path, byte[] stamp, Func<BinaryReader, T> read)
        where T : class
    {
        try
        {
            byte[] bytes = File.ReadAllBytes(path);
            if (bytes.Length < SumSize || !HMACSHA256.HashData(stamp, bytes.AsSpan(SumSize)).SequenceEqual(bytes[..SumSize]))
                return null;
            using var file = new BinaryReader(new MemoryStream(bytes, SumSize, bytes.Length - SumSize));
            return read(file);
        }
        catch (Exception error) when (AtomicFile.IsStorageFailure(error))
        {
            return null;
        }
    }

    private static void Write(string path, byte[] stamp, Action<BinaryWriter> write)
    {
        using var bytes = new MemoryStream();
        using var file = new BinaryWriter(bytes);
        file.Write(new byte[SumSize]);
        write(file);
        Span<byte> content = bytes.GetBuffer().AsSpan(0, (int)bytes.Length);
        HMACSHA256.HashData(stamp, content[SumSize..], content);
        try
        {
            AtomicFile.Write(path, content, waitsForDisk: false);
        }
        catch (Exception error) when (AtomicFile.IsStorageFailure(error))
        {
            if (!Interlocked.Exchange(ref hasWarned, true))
                Log.Warning($"The cache cannot keep {path}, which will be made again next time: {error.Message}");
        }
    }
}
