/*
 * Runs 100,000 commands from a seeded storm in a scratch folder, then prints how many were
 * accepted, which never were, and at most 20 of the faults.
 */
using System.Diagnostics;
using Server.Tests;

namespace Bench;

internal static class StormBench
{
    private const int Commands = 100_000;

    [Bench("storm")]
    private static void Run()
    {
        using var folder = new ScratchFolder("storm");
        var watch = Stopwatch.StartNew();
        // This block ends before the method does, so the storm is disposed before its folder.
        using (var storm = new CommandStorm(folder.Path, seed: 2))
        {
            storm.Run(Commands);
            Console.WriteLine(
                $"{Commands} commands of {storm.CommandCount} kinds in {watch.Elapsed.TotalSeconds:0} s; {storm.Accepted} were accepted"
            );
            Console.WriteLine($"never accepted: {string.Join(", ", storm.NeverAccepted)}");
            Console.WriteLine($"{storm.Faults.Count} faults");
            storm.Faults.Take(20).ToList().ForEach(Console.WriteLine);
        }
    }
}
