using System.Runtime;

namespace Desktop;

/// <summary>
/// The runtime notes which methods a run needs, and in the next one compiles them on another thread before they are called. A list ends
/// after some 16,000, so each part of the game has its own, taken up while the player is still busy with the part before.
/// </summary>
internal static class CompiledAhead
{
    private static readonly HashSet<string> Begun = [];

    public static void Begin(string firstPart)
    {
        try
        {
            string folder = FolderOfThisBuild();
            foreach (string list in Directory.GetFiles(folder, "*.methods"))
                KeepLongest(list);
            ProfileOptimization.SetProfileRoot(folder);
            ProfileOptimization.StartProfile(FileOf(firstPart));
            Scenes.Loaded += (scene, _) => NoticeScene(scene.Name);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"There is no cache in {Folders.Cache}: {error.Message}");
        }
    }

    /// <summary>A list of another build is of no use.</summary>
    private static string FolderOfThisBuild()
    {
        long built = Directory.GetFiles(AppContext.BaseDirectory, "*.dll").Max(file => File.GetLastWriteTimeUtc(file).Ticks);
        string all = Path.Combine(Folders.Cache, "compiled");
        string own = Path.Combine(all, $"{built:x}");
        if (Directory.Exists(all) && !Directory.Exists(own))
            Directory.Delete(all, recursive: true);
        return Directory.CreateDirectory(own).FullName;
    }

    /// <summary>Each run writes its lists anew, with no more in them than it has called itself: a short visit would forget the rest.</summary>
    private static void KeepLongest(string list)
    {
        string longest = Path.ChangeExtension(list, "longest");
        long known = File.Exists(longest) ? new FileInfo(longest).Length : 0;
        if (new FileInfo(list).Length >= known)
            File.Copy(list, longest, overwrite: true);
        else
            File.Copy(longest, list, overwrite: true);
    }

    /// <summary>
    /// Once a process, for a second list would lack what is compiled already. Writing the last one takes longer than a frame has.
    /// </summary>
    private static void NoticeScene(string name)
    {
        string? part = name switch
        {
            "fecore" => "title",
            "vault_outside" => "menus",
            "mm_van" or "sniper_room" => "round",
            _ => null,
        };
        if (part is not null && Begun.Add(part))
            Task.Run(() => ProfileOptimization.StartProfile(FileOf(part)));
    }

    private static string FileOf(string part) => $"{part}.methods";
}
