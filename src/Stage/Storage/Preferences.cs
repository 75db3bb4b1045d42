using System.Text.Json;

namespace Stage;

/// <summary>
/// Integers, floats and texts that outlive the program. They are read from memory; changes reach the disk within a second, or at once
/// by <see cref="Flush"/>. A key that is missing or holds another type gives the default.
/// </summary>
public static class Preferences
{
    public const string FileName = "preferences.json";

    private const double WriteDelay = 1;

    private static Content? content;
    private static string path = "";
    private static double? changedAt;
    private static Task<bool> writing = Task.FromResult(true);

    private static Content Values => content ??= Load();

    public static int GetInt(string key, int fallback = 0) => Values.Ints.GetValueOrDefault(key, fallback);

    public static float GetFloat(string key, float fallback = 0) => Values.Floats.GetValueOrDefault(key, fallback);

    public static string GetText(string key, string fallback = "") => FindText(key) ?? fallback;

    public static string? FindText(string key) => Values.Texts.GetValueOrDefault(key);

    public static void SetInt(string key, int value) => Set(Values.Ints, key, value);

    public static void SetFloat(string key, float value) => Set(Values.Floats, key, value);

    public static void SetText(string key, string? value) => Set(Values.Texts, key, value ?? "");

    public static bool Has(string key) => Values.Ints.ContainsKey(key) || Values.Floats.ContainsKey(key) || Values.Texts.ContainsKey(key);

    public static void Delete(string key)
    {
        if (Values.Ints.Remove(key) || Values.Floats.Remove(key) || Values.Texts.Remove(key))
            changedAt ??= Clock.ExactRealTime;
    }

    /// <summary>True when every change is on disk; a failure is logged, and the changes are tried again with the next one.</summary>
    public static bool Flush()
    {
        if (!writing.Result || changedAt != null)
            writing = Task.FromResult(Write(path, TakeSnapshot()));
        return writing.Result;
    }

    /// <summary>The disk is waited for on another thread, so that a changed preference never costs a frame.</summary>
    internal static void Step()
    {
        if (Clock.ExactRealTime - changedAt >= WriteDelay && writing.IsCompleted)
            writing = WriteInBackground(path, TakeSnapshot());
    }

    internal static void Close()
    {
        Flush();
        content = null;
        writing = Task.FromResult(true);
    }

    private static void Set<T>(Dictionary<string, T> table, string key, T value)
        where T : IEquatable<T>
    {
        if (table.TryGetValue(key, out T? current) && value.Equals(current))
            return;
        Delete(key);
        table[key] = value;
        changedAt ??= Clock.ExactRealTime;
    }

    private static Content Load()
    {
        path = Path.Combine(Folders.Persistent, FileName);
        return AtomicFile.Read(path, Parse, problem => World.Post(() => Log.Error(problem))) ?? new Content();
    }

    private static Content Parse(byte[] bytes) =>
        JsonSerializer.Deserialize<Content>(bytes, JsonRecords.Options) is { Ints: not null, Floats: not null, Texts: not null } read
            ? read
            : throw new JsonException();

    private static byte[] TakeSnapshot()
    {
        changedAt = null;
        return JsonSerializer.SerializeToUtf8Bytes(Values, JsonRecords.Options);
    }

    private static Task<bool> WriteInBackground(string to, byte[] snapshot) => Task.Run(() => Write(to, snapshot));

    private static bool Write(string to, byte[] snapshot)
    {
        try
        {
            AtomicFile.Write(to, snapshot, keepBackup: true);
            return true;
        }
        catch (Exception e) when (AtomicFile.IsStorageFailure(e))
        {
            Log.Error($"The preferences could not be saved: {e.Message}");
            return false;
        }
    }

    private sealed class Content
    {
        public Dictionary<string, int> Ints { get; init; } = [];

        public Dictionary<string, float> Floats { get; init; } = [];

        public Dictionary<string, string> Texts { get; init; } = [];
    }
}
