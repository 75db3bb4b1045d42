namespace Bench;

/// <summary>Each file of a well-used data folder is cut or deleted in turn. Of the many that are alike, one stands for all.</summary>
internal static class FilesBench
{
    private const int MostFilesAlike = 6;

    [Bench("wear-files")]
    private static void Run()
    {
        // A kill leaves more files behind than a good end.
        var used = new Trial("files", Trials.FirstSeed, "customer", [Trial.Include("steps/wear-use.steps"), "kill", "quit"])
        {
            IsCold = true,
        };
        if (!Trials.Play([used])[0].IsFine)
            return;

        string work = Path.Combine(used.Folder, "work");
        List<string> files = FilesOf(Path.Combine(work, "data"));
        files = files[..Trials.Share(files.Count)];
        List<TrialResult> results = Trials.Play(
            from file in files
            from harm in (string[])["cut", "delete"]
            select new Trial(
                $"{harm}-{file.Replace('/', '-')}",
                Trials.FirstSeed,
                "customer",
                [$"file {harm} \"{file}\"", Trial.Include("steps/wear-harmed.steps"), Trial.Include("steps/wear-thief.steps")]
            )
            {
                Inheritance = work,
                Date = Trial.UsualDate.AddHours(1),
            }
        );
        results.Where(result => result.IsFine).ToList().ForEach(result => Directory.Delete(result.Trial.Folder, recursive: true));
        Console.WriteLine($"{files.Count} files: {string.Join(", ", files)}");
    }

    private static List<string> FilesOf(string data) =>
        [
            .. Directory
                .GetFiles(data, "*", SearchOption.AllDirectories)
                .Select(file => Path.GetRelativePath(data, file))
                .Order(StringComparer.Ordinal)
                .GroupBy(file => (Path.GetDirectoryName(file), Path.GetExtension(file)))
                .SelectMany(alike => alike.Count() > MostFilesAlike ? alike.Take(1) : alike),
        ];
}
