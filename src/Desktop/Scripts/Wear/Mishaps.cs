/*
 * Damages the data folder on request, by cutting or deleting a file, filling the disk, or barring
 * the saves. Filling and barring each have a step that undoes them.
 */
using Server;

namespace Desktop;

/// <summary>What can befall the data folder.</summary>
internal static class Mishaps
{
    /// <summary>
    /// In bytes, 512 MiB; on anything larger the filling step refuses to start.
    /// </summary>
    private const long LargestDisk = 512 << 20;

    private static string Ballast => Path.Combine(Folders.Persistent, "ballast");

    private static string Saves => Path.Combine(Folders.Persistent, BuiltInConnection.FolderName);

    private static string SavesAside => Saves + " aside";

    [Step("file cut _", Prepares = true)]
    private static void Cut(string name)
    {
        using FileStream file = File.OpenWrite(Existing(name));
        // Keeps the first half, rounded down: 5 bytes become 2.
        file.SetLength(file.Length / 2);
    }

    [Step("file delete _", Prepares = true)]
    private static void Delete(string name) => File.Delete(Existing(name));

    [Step("disk full", Prepares = true)]
    private static void Fill()
    {
        if (new DriveInfo(Folders.Persistent).TotalSize > LargestDisk)
            throw new StepFailure("the data folder must have a small disk of its own");
        byte[] block = new byte[4096];
        // Unbuffered, so that a full disk shows at the write inside the try.
        using var ballast = new FileStream(Ballast, FileMode.Append, FileAccess.Write, FileShare.None, bufferSize: 0);
        try
        {
            while (true)
                ballast.Write(block);
        }
        catch (IOException e) when (AtomicFile.IsDiskFull(e)) { }
    }

    [Step("disk free", Prepares = true)]
    private static void Free() => File.Delete(Ballast);

    /// <summary>The built-in server's folder, and an unreadable one in its place: who plays as the system's administrator could write to any other.</summary>
    [Step("saves shut", Prepares = true)]
    private static void Shut()
    {
        // The folder must move first, as the file takes its name.
        Directory.Move(Saves, SavesAside);
        File.WriteAllText(Saves, "");
    }

    [Step("saves open", Prepares = true)]
    private static void Open()
    {
        // The file must go first, or the folder could not return to its name.
        File.Delete(Saves);
        Directory.Move(SavesAside, Saves);
    }

    /// <summary>
    /// Deleting a missing file would pass silently, so a mistyped name is caught here.
    /// </summary>
    private static string Existing(string name) =>
        Path.Combine(Folders.Persistent, name) is var path && File.Exists(path) ? path : throw new StepFailure("there is no such file");
}
