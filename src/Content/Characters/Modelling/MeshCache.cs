/*
 * Fetch returns the meshes of a figure from a file if its seal fits the recipe, and otherwise
 * sculpts them and writes the file. The file starts with an HMAC, keyed by edition and recipe,
 * over the content: the number of levels, then for each level its vertices and indices, each array
 * led by its length. Read and Write must keep to the same layout. Trouble with the disk costs time
 * but never the figure, since both catch it and Fetch still returns what was sculpted.
 */
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Content.Characters;

/// <summary>Keeps sculpted meshes in the cache folder. A file that is missing, stale or damaged is simply made again.</summary>
internal static class MeshCache
{
    /// <summary>Counted up whenever the code sculpts the same recipe differently.</summary>
    private const int Edition = 3;

    /// <summary>
    /// The name picks the file and the recipe decides whether it still holds. Two recipes under one
    /// name would therefore replace each other's file in turn.
    /// </summary>
    public static MeshData[] Fetch(string folder, string name, string recipe, Func<MeshData[]> sculpt)
    {
        string file = Path.Combine(folder, "figures", name + ".mesh");
        // The arrays are stored as raw memory, so a new field order in Vertex also needs a new
        // Edition: the seal of an old file would still match.
        byte[] stamp = Encoding.UTF8.GetBytes($"{Edition} {recipe}");
        if (Read(file, stamp) is { } kept)
            return kept;
        MeshData[] levels = sculpt();
        Write(file, stamp, levels);
        return levels;
    }

    /// <summary>One sum over recipe and content tells stale and damaged files alike.</summary>
    private static byte[] Seal(byte[] stamp, ReadOnlySpan<byte> content) => HMACSHA256.HashData(stamp, content);

    private static MeshData[]? Read(string file, byte[] stamp)
    {
        const int SealSize = HMACSHA256.HashSizeInBytes;
        try
        {
            byte[] bytes = File.Exists(file) ? File.ReadAllBytes(file) : [];
            // The seal is compared before any length is read, so a damaged count is not used to
            // size an array. A file no longer than the seal has no content and counts as missing.
            if (bytes.Length <= SealSize || !bytes.AsSpan(0, SealSize).SequenceEqual(Seal(stamp, bytes.AsSpan(SealSize))))
                return null;
            using var reader = new BinaryReader(new MemoryStream(bytes, SealSize, bytes.Length - SealSize));
            var levels = new MeshData[reader.ReadInt32()];
            for (int i = 0; i < levels.Length; i++)
                levels[i] = new MeshData(ReadArray<Vertex>(reader), ReadArray<int>(reader));
            return levels;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    private static void Write(string file, byte[] stamp, MeshData[] levels)
    {
        using var content = new MemoryStream();
        using var writer = new BinaryWriter(content);
        writer.Write(levels.Length);
        foreach (MeshData level in levels)
        {
            WriteArray(writer, level.Vertices);
            WriteArray(writer, level.Indices);
        }
        try
        {
            byte[] bytes = content.ToArray();
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            // A write that breaks off halfway leaves a file whose seal does not fit, and the next
            // Fetch makes it again.
            File.WriteAllBytes(file, [.. Seal(stamp, bytes), .. bytes]);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Vq8.Debug.LogWarning($"The figure cannot be kept in {file}: {exception.Message}");
        }
    }

    private static T[] ReadArray<T>(BinaryReader reader)
        where T : unmanaged
    {
        var items = new T[reader.ReadInt32()];
        // The bytes come straight from the stream beneath the reader, which works because
        // ReadInt32 leaves the stream just after the length.
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(items.AsSpan()));
        return items;
    }

    private static void WriteArray<T>(BinaryWriter writer, T[] items)
        where T : unmanaged
    {
        writer.Write(items.Length);
        writer.Write(MemoryMarshal.AsBytes(items.AsSpan()));
    }
}
