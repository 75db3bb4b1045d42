using System.Text.Json;

namespace Stage;

/// <summary>Secrets, in a file of their own that only its owner can read and of which no copy is kept. Never log a value.</summary>
public static class KeyStore
{
    public const string FileName = "keys.json";

    private static Dictionary<string, string>? entries;
    private static bool isUnsaved;

    private static string FilePath => Path.Combine(Folders.Persistent, FileName);

    private static Dictionary<string, string> Entries =>
        entries ??= AtomicFile.Read(FilePath, Parse, problem => World.Post(() => Log.Error(problem))) ?? [];

    public static string Get(string key, string fallback = "") => Entries.GetValueOrDefault(key) ?? fallback;

    /// <summary>The value is on disk when this returns. When the disk refuses, that is logged, and it is tried again at the end.</summary>
    public static void Set(string key, string value)
    {
        if (Entries.GetValueOrDefault(key) == value)
            return;
        Entries[key] = value;
        Save();
    }

    internal static void Close()
    {
        if (isUnsaved)
            Save();
        (entries, isUnsaved) = (null, false);
    }

    private static void Save()
    {
        try
        {
            AtomicFile.Write(FilePath, JsonSerializer.SerializeToUtf8Bytes(Entries), ownerOnly: true);
            isUnsaved = false;
        }
        catch (Exception e) when (AtomicFile.IsStorageFailure(e))
        {
            isUnsaved = true;
            Log.Error($"The key store could not be saved: {e.Message}");
        }
    }

    private static Dictionary<string, string> Parse(byte[] bytes) =>
        JsonSerializer.Deserialize<Dictionary<string, string>>(bytes) ?? throw new JsonException();
}
