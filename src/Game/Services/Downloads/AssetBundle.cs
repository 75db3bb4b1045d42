using System.IO.Compression;
using System.Text;
using System.Text.Json;

namespace Vq8;

/// <summary>A zip file of assets. Nothing in it is ever written to disk under its own name, or run.</summary>
public static class AssetBundle
{
    public const int LARGEST = 64 << 20;

    public static byte[] Pack(IEnumerable<(string Name, byte[] Content)> assets)
    {
        using var packed = new MemoryStream();
        using (var zip = new ZipArchive(packed, ZipArchiveMode.Create))
        {
            foreach ((string name, byte[] content) in assets)
            {
                ZipArchiveEntry entry = zip.CreateEntry(name);

                // The same assets must give the same hash.
                entry.LastWriteTime = new DateTimeOffset(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
                using Stream into = entry.Open();
                into.Write(content);
            }
        }
        return packed.ToArray();
    }

    /// <summary>Finds the first asset of a type: bytes, a text or a manifest. Answers what is wrong with the bundle, or null.</summary>
    public static string? TryFirst<T>(byte[] bundle, out T? asset)
        where T : class
    {
        asset = null;
        try
        {
            using var zip = new ZipArchive(new MemoryStream(bundle));
            asset = zip.Entries.Where(entry => entry.Length is > 0 and <= LARGEST).Select(Read<T>).FirstOrDefault(read => read != null);
            return asset == null ? "No assets in bundle" : null;
        }
        catch (Exception e) when (e is InvalidDataException or IOException or JsonException)
        {
            return "Empty bundle";
        }
    }

    private static T? Read<T>(ZipArchiveEntry entry)
        where T : class
    {
        if (typeof(T) == typeof(byte[]))
            return BytesOf(entry) as T;
        if (typeof(T) == typeof(string) && Path.GetExtension(entry.Name) is ".txt" or ".csv" or ".json")
            return Encoding.UTF8.GetString(BytesOf(entry)) as T;
        if (typeof(T) == typeof(AssetBundleManifest) && entry.Name == AssetBundleManifest.FILE_NAME)
            return JsonRecords.Read<T>(Encoding.UTF8.GetString(BytesOf(entry)));
        return null;
    }

    private static byte[] BytesOf(ZipArchiveEntry entry)
    {
        using Stream content = entry.Open();
        byte[] bytes = new byte[entry.Length];
        content.ReadExactly(bytes);
        return bytes;
    }
}
