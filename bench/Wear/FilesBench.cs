namespace Bench;

/// <summary>Each file of a well-used data folder is cut or deleted in turn; those of one cache all at once, so that one in use is among them.</summary>
internal static class FilesBench
{
    private const string Player = "customer";

    [Bench("wear-files")]
    private static void Run()
    {
        // A kill leaves more files behind than a good end, and the life after it starts no server that would tidy up.
        string[] use = [Trial.Include("steps/wear-use.steps"), "kill", "server down", "quit"];
        var used = new Trial("files", Trials.FirstSeed, Player, use) { IsCold = true, InWindow = true };
        if (!Trials.Play([used])[0].IsFine)
            return;

        string work = Path.Combine(used.Folder, "work");
        string data = Path.Combine(work, "data");
        List<IGrouping<string, string>> victims =
        [
            .. Directory
                .GetFiles(data, "*", SearchOption.AllDirectories)
                .Select(file => Path.GetRelativePath(data, file))
                .Order(StringComparer.Ordinal)
                .GroupBy(file => IsCached(file) ? Path.GetDirectoryName(file)! : file),
        ];
        victims = victims[..Trials.Share(victims.Count)];
        List<TrialResult> results = Trials.Play(
            from files in victims
            from harm in (string[])["cut", "delete"]
            where harm == "delete" || new FileInfo(Path.Combine(data, files.First())).Length > 0
            select TrialOf(harm, files) with
            {
                Inheritance = work,
            }
        );
        foreach (TrialResult sound in results.Where(result => result.IsFine))
            Directory.Delete(sound.Trial.Folder, recursive: true);
        Console.WriteLine($"{victims.Sum(files => files.Count())} files: {string.Join(", ", victims.Select(files => files.Key))}");
    }

    private static bool IsCached(string file) => file.StartsWith("cache", StringComparison.Ordinal);

    private static Trial TrialOf(string harm, IGrouping<string, string> files) =>
        new(
            $"{harm}-{files.Key.Replace('/', '-')}",
            Trials.FirstSeed,
            Player,
            [
                .. files.Select(file => $"file {harm} \"{file}\""),
                Trial.Include("steps/wear-harmed.steps"),
                Trial.Include("steps/wear-thief.steps"),
            ]
        )
        {
            InWindow = IsCached(files.Key),
            Date = Trial.UsualDate.AddHours(1),
        };
}
