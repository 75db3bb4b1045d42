namespace Stage;

/// <summary>The files shipped in the data folder, by paths such as "tables/maps.csv". Case counts on every file system.</summary>
public static class DataFiles
{
    public static string Root { get; set; } = Path.Combine(AppContext.BaseDirectory, "data");

    public static bool Exists(string path) => Locate(path) is not null;

    /// <summary>Read afresh, without byte-order mark, line ends as they are; none when the file is missing.</summary>
    public static string? ReadText(string path) => Locate(path) is { } file ? File.ReadAllText(file) : null;

    public static byte[]? ReadBytes(string path) => Locate(path) is { } file ? File.ReadAllBytes(file) : null;

    /// <summary>The paths of the files in one folder, sorted.</summary>
    public static string[] List(string folder, string pattern = "*")
    {
        string full = Path.Combine(Root, folder);
        return Directory.Exists(full)
            ?
            [
                .. Directory
                    .EnumerateFiles(full, pattern)
                    .Select(file => $"{folder}/{Path.GetFileName(file)}")
                    .Order(StringComparer.Ordinal),
            ]
            : [];
    }

    private static string? Locate(string path)
    {
        // Names come from tables, which the server can tune: they must not lead out of the folder.
        if (Path.IsPathRooted(path) || path.Split('/', '\\').Contains(".."))
            return null;
        string file = Path.Combine(Root, path);
        if (!File.Exists(file))
            return null;
        var exactCase = new EnumerationOptions { MatchCasing = MatchCasing.CaseSensitive };
        return OperatingSystem.IsLinux()
            ? file
            : Directory.EnumerateFiles(Path.GetDirectoryName(file)!, Path.GetFileName(file), exactCase).FirstOrDefault();
    }
}
