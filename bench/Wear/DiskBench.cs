namespace Bench;

/// <summary>The scripts of tests/Play/disk, each on a small disk that they fill; with a cache elsewhere, and with none in a window.</summary>
internal static class DiskBench
{
    [Bench("wear-disk")]
    private static void Run()
    {
        List<Trial> trials =
        [
            .. from isCold in (bool[])[false, true]
            from script in Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "disk")).Order()
            let name = $"disk-{Path.GetFileNameWithoutExtension(script)}{(isCold ? "-cold" : "")}"
            select new Trial(name, Trials.FirstSeed, "customer", [Trial.Include(script)])
            {
                OnSmallDisk = true,
                IsCold = isCold,
                InWindow = isCold,
            },
        ];
        Trials.Play(trials.Take(Trials.Share(trials.Count)));
    }
}
