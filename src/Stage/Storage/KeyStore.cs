using System.Text.Json;

namespace Stage;

/// <summary>Secrets, in a file of their own that only its owner can read and of which no copy is kept. Never log a value.</summary>
public static class KeyStore
{
    public const string FileName = "keys.json";

    private static Dictionary<string, string>? entries;

    private static string FilePath => Path.Combine(Folders.Persistent, FileName);

    private static Dictionary<string, string> Entries =>
        entries ??= AtomicFile.Read(FilePath, Parse, problem => World.Post(() => Log.Error(problem))) ?? [];

    public static string Get(string key, string fallback = "") => Entries.GetValueOrDefault(key) ?? fallback;

    /// <summary>The value is on disk when this returns. When the disk refuses, that is logged and the value lasts for this run.</summary>
    public static void Set(string key, string value)
    {
        if (Entries.GetValueOrDefault(key) == value)
            return;
        Entries[key] = value;
        try
        {
            AtomicFile.Write(FilePath, JsonSerializer.SerializeToUtf8Bytes(Entries), ownerOnly: true);
        }
        catch (Exception e) when (AtomicFile.IsStorageFailure(e))
        {
            Log.Error($"The key store could not be saved: {e.Message}");
        }
    }

    internal static void Close() => entries = null;

    private static Dictionary<string, string> Parse(byte[] bytes) =>
        JsonSerializer.Deserialize<Dictionary<string, string>>(bytes) ?? throw new JsonException();
}
