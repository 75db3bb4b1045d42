namespace Stage;

/// <summary>Where the player's files live. The folders are made by whoever first writes into them.</summary>
public static class Folders
{
    private const string Name = "heist";

    /// <summary>What must not be lost: preferences, the key store, the server's records.</summary>
    public static string Persistent { get; set; } = Path.Combine(Special(Environment.SpecialFolder.ApplicationData), Name);

    /// <summary>What can be made again; it may be deleted at any time.</summary>
    public static string Cache { get; set; } = Path.Combine(Special(Environment.SpecialFolder.LocalApplicationData), Name, "cache");

    /// <summary>Keeps everything under one folder.</summary>
    public static void Use(string folder)
    {
        Persistent = Path.GetFullPath(folder);
        Cache = Path.Combine(Persistent, "cache");
    }

    /// <summary>Keeps other processes out of a folder until the claim is disposed or this process ends. Null when another has it.</summary>
    public static IDisposable? Claim(string folder)
    {
        Directory.CreateDirectory(folder);
        string path = Path.Combine(folder, "lock");
        try
        {
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(path))
        {
            // A disk that has become read-only holds a lock that is nobody's, and this says so.
            TryWritingTo(folder);
            return null;
        }
    }

    /// <summary>Throws what the system answers when no file can be made there.</summary>
    public static void TryWritingTo(string folder)
    {
        Directory.CreateDirectory(folder);
        File.Create(Path.Combine(folder, "trial"), bufferSize: 1, FileOptions.DeleteOnClose).Dispose();
    }

    /// <summary>The bytes that can still be written there; as good as endless when the system does not tell.</summary>
    public static long RoomIn(string folder)
    {
        try
        {
            return new DriveInfo(folder).AvailableFreeSpace;
        }
        catch (Exception e) when (e is ArgumentException || AtomicFile.IsStorageFailure(e))
        {
            return long.MaxValue;
        }
    }

    private static string Special(Environment.SpecialFolder folder) =>
        Environment.GetFolderPath(folder, Environment.SpecialFolderOption.DoNotVerify) is { Length: > 0 } path ? path : Path.GetTempPath();
}
