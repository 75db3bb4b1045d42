using System.Text.Json;

namespace Stage;

/// <summary>Secrets, in a file of their own that only its owner can read and of which no copy is kept. Never log a value.</summary>
public static class KeyStore
{
    public const string FileName = "keys.json";

    private static Dictionary<string, string>? entries;
    private static bool isShut;
    private static bool isUnsaved;

    public static string FilePath => Path.Combine(Folders.Persistent, FileName);

    /// <summary>
    /// The file is there, and the game may not read it. Until the next start all keys count as missing and none is saved: whoever goes on
    /// as somebody new must not replace who he is.
    /// </summary>
    public static bool IsShut => Entries is not null && isShut;

    private static Dictionary<string, string> Entries => entries ??= Load();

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
        (entries, isShut, isUnsaved) = (null, false, false);
    }

    private static Dictionary<string, string> Load()
    {
        isShut = AtomicFile.IsShut(FilePath);
        if (!isShut)
            return AtomicFile.Read(FilePath, Parse, Report) ?? [];
        Report($"{FilePath} cannot be read, so no key will be saved.");
        return [];
    }

    private static void Save()
    {
        if (isShut)
            return;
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

    // The first key may be wanted by another thread.
    private static void Report(string problem) => World.Post(() => Log.Error(problem));

    /// <summary>A name is there twice when an older key was given it by hand. That one comes first and counts; both are kept.</summary>
    private static Dictionary<string, string> Parse(byte[] bytes)
    {
        Dictionary<string, string> keys = [];
        foreach (JsonProperty key in JsonSerializer.Deserialize<JsonElement>(bytes).EnumerateObject())
        {
            string name = key.Name;
            while (!keys.TryAdd(name, key.Value.GetString()!))
                name += " (unused)";
        }
        return keys;
    }
}
