/*
 * Fills one queue with trials and lets several workers empty it, each waiting for its game to end
 * before it takes the next. Results gather in a second queue and faults are told as they happen.
 * Benches size their work with Share and number their trials from FirstSeed, both read from the
 * environment.
 */
using System.Collections.Concurrent;
using System.Diagnostics;

namespace Bench;

/// <summary>
/// Plays trials side by side and prints their faults. WEAR is the share of the full size in per cent, WEAR_SEED the first seed, and
/// WEAR_JOBS how many games run at once.
/// </summary>
internal static class Trials
{
    private const int LinesOfAFault = 4;
    private const int LongestLine = 300;

    public static int FirstSeed => Setting("WEAR_SEED", 1);

    /// <summary>
    /// Rounded down, but at least 1: at the usual 1 per cent, 1000 becomes 10 and 40 becomes 1.
    /// </summary>
    public static int Share(int fullSize) => Math.Max(1, fullSize * Setting("WEAR", 1) / 100);

    public static List<TrialResult> Play(IEnumerable<Trial> trials)
    {
        var watch = Stopwatch.StartNew();
        var waiting = new ConcurrentQueue<Trial>(trials);
        var results = new ConcurrentQueue<TrialResult>();
        // A worker spends its time blocked on a child process, hence a long-running task. Its
        // number names its cache folder, so no two games of this call use one cache at the same
        // time.
        Task.WaitAll(
            Enumerable
                .Range(1, Setting("WEAR_JOBS", 3))
                .Select(job => Task.Factory.StartNew(() => Work(job), TaskCreationOptions.LongRunning))
        );
        Console.WriteLine(
            $"{results.Count} trials in {watch.Elapsed.TotalMinutes:0.0} min; {results.Count(result => !result.IsFine)} with a fault"
        );
        // In the order in which the games ended, which need not be that of the trials.
        return [.. results];

        void Work(int job)
        {
            while (waiting.TryDequeue(out Trial? trial))
            {
                TrialResult result = trial.Play(Path.Combine(Folders.Persistent, "wear", $"cache-{job}"));
                results.Enqueue(result);
                if (!result.IsFine)
                    Tell(result);
            }
        }
    }

    private static void Tell(TrialResult fault)
    {
        Trial trial = fault.Trial;
        Console.WriteLine(
            $"FAULT in {trial.Name}, seed {trial.Seed}: {(trial.OnSmallDisk ? "unshare -rm " : "")}sh {trial.Command}"
                + string.Concat(fault.Lines.TakeLast(LinesOfAFault).Select(line => $"\n    {string.Concat(line.Take(LongestLine))}"))
        );
    }

    /// <summary>
    /// An unset variable, or one that is not a whole number, gives the usual value.
    /// </summary>
    private static int Setting(string name, int usual) =>
        int.TryParse(Environment.GetEnvironmentVariable(name), out int value) ? value : usual;
}
