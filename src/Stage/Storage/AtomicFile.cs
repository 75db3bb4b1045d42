namespace Stage;

/// <summary>Files that are either wholly old or wholly new, whenever the program or the machine stops.</summary>
public static class AtomicFile
{
    public const string DamagedSuffix = ".damaged";

    private const string BackupSuffix = ".bak";
    private const string PartSuffix = ".part";

    /// <summary>Writes beside the file and renames; the bytes are on disk when this returns.</summary>
    /// <param name="keepBackup">Keeps what the file held before, for <see cref="Read"/> to fall back on.</param>
    /// <param name="ownerOnly">Other users of the machine may not read the file.</param>
    /// <param name="waitsForDisk">Off for what can be fetched again: only a power cut can then leave the file damaged.</param>
    public static void Write(
        string path,
        ReadOnlySpan<byte> content,
        bool keepBackup = false,
        bool ownerOnly = false,
        bool waitsForDisk = true
    )
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (ownerOnly && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;

        try
        {
            using var part = new FileStream(path + PartSuffix, options);
            part.Write(content);
            part.Flush(flushToDisk: waitsForDisk);
        }
        catch (IOException e) when (IsDiskFull(e))
        {
            // Or the fragment would keep the last of the room for itself.
            File.Delete(path + PartSuffix);
            throw;
        }

        if (keepBackup && File.Exists(path))
            File.Replace(path + PartSuffix, path, path + BackupSuffix);
        else
            File.Move(path + PartSuffix, path, overwrite: true);
    }

    /// <summary>
    /// Reads a file. One that cannot be read, or that <paramref name="parse"/> throws on, is set aside and reported, and its backup takes
    /// its place. Null when there is nothing to read; a file that was deleted is not brought back.
    /// </summary>
    public static T? Read<T>(string path, Func<byte[], T> parse, Action<string> report)
        where T : class
    {
        if (!Path.Exists(path))
            return null;

        try
        {
            return parse(File.ReadAllBytes(path));
        }
        catch (Exception e) when (e is not OutOfMemoryException)
        {
            if (!TrySetAside(path))
            {
                report($"{path} can be neither read nor set aside: {e.Message}");
                return null;
            }
            bool hasBackup = File.Exists(path + BackupSuffix);
            if (hasBackup)
                File.Move(path + BackupSuffix, path);
            report($"{path} is damaged and was set aside; {(hasBackup ? "its backup is read instead" : "there is no backup")}.");
        }
        return Read(path, parse, report);
    }

    /// <summary>Whether something is there that the system does not let the game read: a file of somebody else, or a folder.</summary>
    public static bool IsShut(string path)
    {
        try
        {
            if (Path.Exists(path))
                File.OpenRead(path).Dispose();
            return false;
        }
        catch (Exception e) when (IsStorageFailure(e))
        {
            return true;
        }
    }

    /// <summary>Whether the file system refused, as opposed to the program being wrong.</summary>
    public static bool IsStorageFailure(Exception e) => e is IOException or UnauthorizedAccessException;

    // The codes for "no space left" on Unix and on Windows.
    public static bool IsDiskFull(Exception e) => e is IOException && (e.HResult & 0xFFFF) is 28 or 39 or 112;

    private static bool TrySetAside(string path)
    {
        try
        {
            if (Directory.Exists(path))
                Directory.Move(path, path + DamagedSuffix);
            else
                File.Move(path, path + DamagedSuffix, overwrite: true);
            return true;
        }
        catch (Exception e) when (IsStorageFailure(e))
        {
            return false;
        }
    }
}
